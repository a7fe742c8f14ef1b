import {isIPhone} from '../../tessara/ScreenMetrics';
import {getPushAppId, isDev, isPro} from '../environment';
import {GlobalData} from '../GlobalData';
import {getDeviceId} from '../native/DeviceInfo';
import settings from '../settings';
import {ERROR_TYPE_NETWORK, report, sendGetRequest} from './NetWorkUtils';
import {get, post, readAndReport} from './request';
import type {Callback} from './requestTypes';
import {list, maybe, number, type Of, orNull, record, recordOrNothing, text} from './shapes';

/** The newest version of the app. */
const versionInfo = record({
  versionCode: number,
  versionName: maybe(text),
  description: maybe(text),
  /** The installation package. */
  url: maybe(text),
});
export type VersionInfo = Of<typeof versionInfo>;

/** Null means that there is no update. */
export const fetchVersionInfo = (callback?: Callback<VersionInfo | null>) =>
  get('/bank/app/get_system_update_config', {system_type: isIPhone ? 'IOS' : 'ANDROID'}, orNull(versionInfo), callback);

/** The code of the version that a store is reviewing. */
export const fetchExaminInfo = (callback?: Callback<number>) =>
  get('/bank/app/get_version', undefined, number, callback);

const visitorId = record({userid: maybe(text)});

/** The id under which a phone without a signed-in user is known. */
export const requestTempUserid = (callback?: Callback<Of<typeof visitorId>>) =>
  get('/bank/visitor/query_visitor_id', {udid: getDeviceId()}, visitorId, callback);

const h5Route = record({page_id: text, url: text});
export type H5Route = Of<typeof h5Route>;

/** Where the server keeps its web pages. */
export const getH5RouterConfig = (callback?: Callback<H5Route[]>) =>
  post('/bank/route_config/get_route', {}, list(h5Route), callback);

const centerMessage = record({
  title: text,
  /** Seconds since 1970. */
  time: number,
  /** The push message it came with, as JSON text. */
  protocol: text,
});
export type CenterMessage = Of<typeof centerMessage>;

const centerMessages = recordOrNothing({list: maybe(list(centerMessage))});

/**
 * Messages of the message centre, newest first: "new" for the newest, "old" for those before `time`. The service doesn't
 * know the development environment.
 */
export const queryMessageCenter = (
  time: number | string | null | undefined,
  count: number,
  type: 'new' | 'old',
  callback?: Callback<Of<typeof centerMessages>>,
) => {
  if (isDev()) {
    setTimeout(() => report(callback, false, '假数据', null, ERROR_TYPE_NETWORK), 500);
    return;
  }
  const address = isPro()
    ? `https://${settings.pushHost}/interface/main.php`
    : `http://${settings.pushTestHost}//push/interface/main.php`;
  const sent = sendGetRequest(address, {
    appid: getPushAppId(),
    userid: GlobalData.userInfo.userId,
    time,
    count,
    type,
    req: 'common',
    mod: 'msgCenter',
    platform: isIPhone ? 'iphone' : 'gphone',
    cate: 1,
  });
  readAndReport(address, sent, centerMessages, callback);
};

/** Registers the device for push messages. */
export const registLoginPush = (params: Record<string, unknown>, callback?: Callback) =>
  sendGetRequest(`https://${isPro() ? settings.pushHost : settings.pushTestHost}/register`, params, null, callback);
