import {DeviceEventEmitter} from 'react-native';
import {isIPhone} from '../../tessara/ScreenMetrics';
import {getIMSUserInfo} from '../api/account';
import {getVisitorImage} from '../api/clients';
import {keepAsking} from '../asking/keepAsking';
import {forSameUser, GlobalData, isLogin} from '../GlobalData';
import type {Conversation} from '../native/host.types';
import {type KnownConversation, MqttData} from '../native/MqttData';
import {CONNECT_FAIL, CONNECT_ING, CONNECT_SUCC} from '../native/NativeResultCodes';
import {EVENT_STATUS_CHANGE, getConersationList, loginMQTT} from '../native/TLIMModule';
import {watchPeople} from '../people/people';
import {registerForPush} from './registerForPush';

export const isConnected = () => MqttData.connectStatus === CONNECT_SUCC;
export const isConnecting = () => MqttData.connectStatus === CONNECT_ING;
export const isConnectFail = () => MqttData.connectStatus === CONNECT_FAIL;

/** The user for whom credentials are being fetched. */
let fetchingFor = '';

const again = keepAsking(() => getImsAndLoginMQTT());

/** Links the signed-in user to the chat. Whether it worked comes as the event "status_change", from the host most often. */
export const getImsAndLoginMQTT = () => {
  const {userId} = GlobalData.userInfo;
  if (!isLogin()) {
    return;
  }
  MqttData.connectStatus = CONNECT_ING;
  if (fetchingFor === userId) {
    return;
  }
  if (MqttData.userId === userId && MqttData.loginName) {
    login();
    return;
  }
  MqttData.loginName = '';
  MqttData.loginPwd = '';
  fetchingFor = userId;
  getIMSUserInfo(
    userId,
    'APP',
    again((isSucc, credentials) => {
      if (fetchingFor === userId) {
        fetchingFor = '';
      }
      // Another user may have signed in meanwhile, and waits for credentials of their own.
      if (GlobalData.userInfo.userId !== userId) {
        return;
      }
      if (!isSucc || !credentials.ims_id) {
        MqttData.connectStatus = CONNECT_FAIL;
        DeviceEventEmitter.emit(EVENT_STATUS_CHANGE, CONNECT_FAIL);
        return;
      }
      MqttData.loginName = credentials.ims_id;
      MqttData.loginPwd = credentials.ims_token;
      MqttData.userId = userId;
      MqttData.version = credentials.version ?? 1;
      login();
    }),
  );
};

/** Links the user unless that was tried before: whoever asks while it connects would only begin anew. */
export const linkUnlessTried = () => {
  const {userId} = GlobalData.userInfo;
  if (isConnecting() && MqttData.userId !== userId) {
    getImsAndLoginMQTT();
  }
};

const login = () => {
  const {userId, userName} = GlobalData.userInfo;
  loginMQTT(userId, MqttData.loginName, MqttData.loginPwd, userName, MqttData.version === 1);
  if (isIPhone) {
    registerForPush();
  }
};

export const hasInCurrData = (list: Conversation[], rid: string) => list.some((one) => one.rid === rid);

/** How often people may have got another name or standing. */
let changes = 0;

/** Another phone may have changed anybody. */
export const doubtPeople = () => {
  changes += 1;
};

watchPeople(doubtPeople);

/** Whether the person behind a talk may have changed since they were looked up. */
export const isInDoubt = ({lookedUpAt}: KnownConversation) => lookedUpAt !== changes;

/**
 * The host's conversations with the people behind them. Looked up are those who aren't in `knownList` and, of those in doubt,
 * whom `asksAgain` picks: all of them together are a large answer. A conversation with nobody known behind it is left out.
 * `isLookedUp` tells whether that went well; what was known stays where the host doesn't tell.
 */
export const getConersationListAndUserInfo = (
  knownList: KnownConversation[] | null | undefined,
  callback: (list: KnownConversation[], isLookedUp: boolean) => void,
  asksAgain: (talk: KnownConversation) => boolean = () => false,
) => {
  const known = new Map((knownList ?? []).map((one) => [one.rid, one]));
  const now = changes;

  getConersationList(
    forSameUser((conversations?: Conversation[]) => {
      if (conversations === undefined) {
        callback(knownList ?? [], false);
        return;
      }
      const asked = new Set(
        conversations.flatMap(({rid}) => {
          const talk = known.get(rid);
          return rid && (!talk || (isInDoubt(talk) && asksAgain(talk))) ? [rid] : [];
        }),
      );
      const answer = (found: Partial<Record<string, Partial<KnownConversation>>>, isLookedUp = true) => {
        const list = conversations.flatMap((conversation) => {
          const {rid} = conversation;
          const person = found[rid] ?? known.get(rid);
          if (!person) {
            return [];
          }
          const {name, image, visitor_id, client_id, is_visitor} = person;
          const lookedUpAt = isLookedUp && asked.has(rid) ? now : known.get(rid)?.lookedUpAt;
          return [{...conversation, name, image, visitor_id, client_id, is_visitor, lookedUpAt}];
        });
        MqttData.currConersationList = list;
        callback(list, isLookedUp);
      };
      if (asked.size === 0) {
        answer({});
        return;
      }
      const ids = [...asked].map((rid) => `${rid},`).join('');
      getVisitorImage(ids, (isSucc, people) => answer((isSucc && people) || {}, isSucc));
    }),
  );
};
