import type {Terminology} from '../../../core/api/lifeCurve';
import {shareCallBack} from '../../../core/api/news';
import {askBlocking} from '../../../core/asking/askBlocking';
import type {BasePage} from '../../../core/BasePage';
import {getH5Url, staticPicture} from '../../../core/environment';
import {getNativeResultMsg} from '../../../core/native/getNativeResultMsg';
import {SHARE_TO_FRIEND} from '../../../core/native/NativeResultCodes';
import {shareUrlWithPic} from '../../../core/native/NativeShareManager';
import type {PlanningClientInfo} from '../../../core/people/planningClient';
import {Toast} from '../../../tessara/Toast';
import type {LifeCurveResult} from '../simulation/computeLifeCurve';
import {getCryptoJSCode} from './getCryptoJSCode';

/** The client's name with "先生" or "女士". */
export const salutationOf = ({client_name, client_sex}: PlanningClientInfo) =>
  `${client_name}${client_sex === 'M' ? '先生' : '女士'}`;

type Shared = {
  client: PlanningClientInfo;
  run: LifeCurveResult;
  topics: Terminology[] | null;
  /** Whether the shared page shows the manager's business card. */
  hasUserCard: boolean;
};

/** With these the service follows how visitors pass a page on. The first to share it is always the manager. */
const TRACER_ID = '0'.repeat(32);
const DEGREE = 1;

/** Registers the data that the page shows to its visitors, and hands the page's address to the chat app. */
export const shareDiagnosis = (page: BasePage, {client, run, topics, hasUserCard}: Shared, channel: number) => {
  const card = hasUserCard ? {hasUserCard} : null;
  askBlocking(
    page,
    () =>
      shareCallBack({
        content_title: '财富管理',
        content_type: 'CFQX',
        url: getH5Url('wealthcurve', {name: salutationOf(client), ...card}),
        interfaces: [
          {
            address: '/bank/asset_monitor/life_curve/get_life_curve_data',
            param: null,
            content: {drawData: run.drawData, pointData: run.result, index: run.index, result: topics},
          },
        ],
      }),
    ({version_id, token}) => {
      if (page.isUnmount || !page.isResume) {
        // The chat app would open over whatever the user is looking at now.
        return;
      }
      const address = getH5Url('wealthcurve', {
        version_id,
        token,
        name: client.client_name,
        pre_tracer_id: TRACER_ID,
        source: 'wx',
        degree: DEGREE,
        check_code: getCryptoJSCode(token, TRACER_ID, version_id, DEGREE),
        ...card,
      });
      shareUrlWithPic(
        channel,
        `${address}&state=${channel === SHARE_TO_FRIEND ? 'friend' : 'circle'}&force_auth=1`,
        staticPicture('wealthcurve.png'),
        '财务诊断',
        '您的好友向您推荐了财务诊断资料，请点击查看',
        // By then the user is back from the chat app.
        (code) => setTimeout(() => Toast.show(getNativeResultMsg(code)), 1000),
      );
    },
  );
};
