import {isIPhone} from '../../tessara/ScreenMetrics';
import {getIMSUserInfo} from '../api/account';
import {getVisitorImage} from '../api/clients';
import {ERROR_TYPE_USER_GONE} from '../api/NetWorkUtils';
import {keepAsking} from '../asking/keepAsking';
import {raiseEvent} from '../events';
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

/**
 * Connects the signed-in user to the chat. Whether that has worked is told by the event `EVENT_STATUS_CHANGE`. The host sends it;
 * only if there are no credentials it comes from here.
 */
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
        raiseEvent(EVENT_STATUS_CHANGE, CONNECT_FAIL);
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

/**
 * Connects the user to the chat if that hasn't been tried yet. The status is "connecting" before the first try, too;
 * `MqttData.userId` tells the two apart. Another try while the chat is connecting would only start over.
 */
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

/** Counts the events after which a person may have another name, or be a client instead of a visitor. */
let changes = 0;

/**
 * Makes everybody who was looked up before count as outdated. For changes made on another phone, of which this one hears nothing.
 */
export const doubtPeople = () => {
  changes += 1;
};

watchPeople(doubtPeople);

/** Whether the person behind a talk may have changed since they were looked up. */
export const isInDoubt = ({lookedUpAt}: KnownConversation) => lookedUpAt !== changes;

/**
 * The host's conversations, each with the name, picture and ids of the person behind it.
 *
 * The servers are asked about people who aren't in `knownList`. Of those who may have changed since (`isInDoubt`), they are asked
 * only about the ones for whom `asksAgain` returns true, since the answer about all would be large. A conversation is left out if
 * nobody knows the person. `isLookedUp` is false if the host or the servers haven't answered; then what was known is used.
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
      getVisitorImage(ids, (isSucc, people, _code, errorType) => {
        if (errorType === ERROR_TYPE_USER_GONE) {
          callback([], false);
        } else {
          answer((isSucc && people) || {}, isSucc);
        }
      });
    }),
  );
};
