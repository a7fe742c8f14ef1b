import {queryType} from './api/account';
import {checkModuleAuthority, getInstPermission} from './api/institution';
import {ERROR_TYPE_USER_GONE} from './api/NetWorkUtils';
import {askUntilKnown} from './asking/askUntilKnown';
import {keepAsking} from './asking/keepAsking';
import {MSG_LOGOUT, ORG_POWER_CHANGE, ORG_STATUS_CHANGE} from './EventNames';
import {raiseEvent} from './events';
import {
  forgetUserData,
  GlobalData,
  isLogin,
  keyValueMap,
  type LocalData,
  resetInstitution,
  type UserInfo,
} from './GlobalData';
import {nameTools} from './HomeToolCatalog';
import {Logger} from './Logger';
import {outbox} from './messages/Outbox';
import {logoutMQTT} from './native/TLIMModule';
import {clearWebviewCookies, logout} from './native/UserModule';
import {
  getUserShowTogether,
  getUserStartDateFirstPay,
  KEY_LAST_TOOLS,
  KEY_LOCAL_DATA,
  KEY_ORG_FUNCTIONS,
  saveValue,
  setUserShowTogether,
  setUserStartDateFirstPay,
  USER_INFO_KEY,
} from './StorageUtils';

type Permissions = Record<string, unknown>;
type PermissionsCallback = (isSucc: boolean, permissions: Permissions | [] | string) => void;

/** The user who was signed in last. Their screens may still be open. */
let lastUserId = '';

/** Whether another user was signed in before this one, since the app's process began. */
export const hasTakenOver = () => Boolean(lastUserId) && lastUserId !== GlobalData.userInfo.userId;

/**
 * The tools of the home tab and the choice of news stay when their user signs out, but not for another one. After a restart it isn't
 * known whose the stored tools are. The servers know each user's own.
 */
export const forgetChoicesOfOther = () => {
  if (lastUserId !== GlobalData.userInfo.userId) {
    GlobalData.lastTools = [];
    saveValue(KEY_LAST_TOOLS, '');
  }
  if (hasTakenOver()) {
    // The new user's tabs load it again.
    GlobalData.zixunFilterData = [];
  }
};

/**
 * Forgets all that belongs to the user. What the screens hold stays, in case the same user signs in again; another one gets new
 * screens (`LoginPage`).
 */
export const initGlobalValues = () => {
  if (isLogin()) {
    lastUserId = GlobalData.userInfo.userId;
    // The home grid has read them already. They are for a start of the app.
    GlobalData.lastTools = [];
    logoutMQTT();
  }
  for (const key of keyValueMap.keys()) {
    keyValueMap.set(key, false);
  }
  const userInfo = GlobalData.userInfo as Record<keyof UserInfo, string>;
  for (const field of Object.keys(userInfo) as (keyof UserInfo)[]) {
    userInfo[field] = '';
  }
  forgetUserData();
  outbox.endSession();
  forgetDingTouConfig();
  resetInstitution();
  nameTools();
  raiseEvent(ORG_STATUS_CHANGE);
};

/** Ends the session. `withIm` is false at the start of the app, when there is neither a chat link nor a screen to tell. */
export const setLogout = (withIm = true) => {
  initGlobalValues();
  saveValue(USER_INFO_KEY, '');
  clearWebviewCookies(() => {
    if (withIm) {
      raiseEvent(MSG_LOGOUT);
    }
  });
};

/** For a user who chooses to sign out. Unlike `setLogout` alone, it makes the host forget them as well. */
export const signOut = () => {
  setLogout();
  logout();
};

/** The callbacks that wait for the permissions of one user. One request serves them all. */
let waiting: {userId: string; callbacks: Set<PermissionsCallback>} | null = null;

const againAuthority = keepAsking(() => checkModuleAuthorityAll());

/**
 * Loads the permissions of the user's institution. Calls made while a request is running share its answer. After a failure the
 * known permissions stay as they are, and the request is repeated. The event `ORG_POWER_CHANGE` follows each answer.
 */
export const checkModuleAuthorityAll = (callback?: PermissionsCallback) => {
  if (!isLogin()) {
    if (callback) {
      GlobalData.orgFuctionList = {};
      callback(true, []);
      raiseEvent(ORG_POWER_CHANGE);
    }
    return;
  }
  const {userId} = GlobalData.userInfo;
  if (waiting?.userId === userId) {
    if (callback) {
      waiting.callbacks.add(callback);
    }
    return;
  }
  const ours = {userId, callbacks: new Set(callback ? [callback] : [])};
  waiting = ours;
  checkModuleAuthority(
    againAuthority((isSucc, data, _code, errorType) => {
      // Emptied before the callbacks run: if one of them asks again, that must start a new request.
      if (waiting === ours) {
        waiting = null;
      }
      if (isSucc) {
        GlobalData.orgFuctionList = data;
        saveValue(KEY_ORG_FUNCTIONS, JSON.stringify({userId, functions: data}));
      }
      for (const answer of ours.callbacks) {
        try {
          answer(isSucc, data);
        } catch (error) {
          Logger.error('GlobalData', `exception ${error}`);
        }
      }
      // If the user has changed meanwhile, nothing is known yet about the new one.
      if (errorType !== ERROR_TYPE_USER_GONE) {
        raiseEvent(ORG_POWER_CHANGE);
      }
    }),
  );
};

/**
 * Asks what the institution permits, and takes over which contact fields its client forms show: all of them, unless it says
 * otherwise.
 */
export const askInstPermission = async () => {
  const answer = await getInstPermission();
  if (answer.isSucc) {
    const shown = answer.data.client_config;
    GlobalData.showWeixin = !shown || shown.wx_number === 'Y';
    GlobalData.showTelphone = !shown || shown.mobile === 'Y';
  }
  return answer;
};

const loadInstPermission = askUntilKnown(askInstPermission, () => {}, isLogin);

/** Calls `askInstPermission` if somebody is signed in, and repeats it after a failure. */
export const initInstPermission = () => {
  if (isLogin()) {
    loadInstPermission();
  }
};

const againTypes = keepAsking(() => obtainTypes());

/** Answers whether the user has confirmed a one-time prompt. Without arguments it only loads what the server knows. */
export const obtainTypes = (key?: string, callback?: (isConfirmed: boolean | undefined) => void) => {
  const answer = () => {
    if (key && callback) {
      callback(keyValueMap.get(key));
    }
  };
  if (keyValueMap.get('hasInit')) {
    answer();
    return;
  }
  if (!isLogin()) {
    return;
  }
  const types = [...keyValueMap.keys()].map((type) => `${type},`).join('');
  queryType(
    types,
    againTypes((isSucc, confirmed, _code, errorType) => {
      if (errorType === ERROR_TYPE_USER_GONE) {
        return;
      }
      if (isSucc) {
        keyValueMap.set('hasInit', true);
        for (const type of confirmed) {
          if (type && type !== 'null') {
            keyValueMap.set(type, true);
          }
        }
      }
      answer();
    }),
  );
};

/** Reads how the user wants the calculator of periodic investment to show. */
export const getDingTouConfig = async () => {
  const [showTogether, startDateFirstPay] = await Promise.all([getUserShowTogether(), getUserStartDateFirstPay()]);
  GlobalData.dingTouShowTogether = showTogether || null;
  GlobalData.dingTouStartDateFirstpay = startDateFirstPay || null;
};

/** Each user has their own settings. The server keeps them, so nothing is lost here. */
const forgetDingTouConfig = () => {
  setUserShowTogether('');
  setUserStartDateFirstPay('');
};

type FirstOpenTag = {[Key in keyof LocalData]: LocalData[Key] extends boolean ? Key : never}[keyof LocalData];

const saveLocalData = () => saveValue(KEY_LOCAL_DATA, JSON.stringify(GlobalData.localData));

/** The feature has been opened on this phone. */
export const modifyLocalFirstOpenTag = (key: FirstOpenTag) => {
  if (GlobalData.localData[key]) {
    GlobalData.localData[key] = false;
    saveLocalData();
  }
};

export const modifyLocalDataTag = <Key extends keyof LocalData>(key: Key, value: LocalData[Key]) => {
  if (key in GlobalData.localData) {
    GlobalData.localData[key] = value;
    saveLocalData();
  }
};
