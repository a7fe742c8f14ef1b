import {DeviceEventEmitter} from 'react-native';
import {queryType} from './api/account';
import {checkModuleAuthority, getInstPermission} from './api/institution';
import {ERROR_TYPE_USER_GONE} from './api/NetWorkUtils';
import {keepAsking} from './asking/keepAsking';
import {need} from './asking/need';
import {COOKIE_INVALID, MSG_LOGOUT, ORG_POWER_CHANGE, ORG_STATUS_CHANGE} from './EventNames';
import {API} from './environment';
import {
  forSameUser,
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
import {clearWebviewCookies, getCookies, logout, syncCookies} from './native/UserModule';
import type {Navigation} from './navigation';
import {
  getUserShowTogether,
  getUserStartDateFirstPay,
  KEY_GLOBAL_SEARCH,
  KEY_LOCAL_DATA,
  KEY_ORG_FUNCTIONS,
  KEY_TOPIC_SEARCH,
  saveValue,
  setUserShowTogether,
  setUserStartDateFirstPay,
  USER_INFO_KEY,
} from './StorageUtils';

type Permissions = Record<string, unknown>;
type PermissionsCallback = (isSucc: boolean, permissions: Permissions | [] | string) => void;

/** Who was here last. Their screens may still be open. */
let lastUserId = '';

/** Whether the present user has taken the phone over from another one. */
export const hasTakenOver = () => Boolean(lastUserId) && lastUserId !== GlobalData.userInfo.userId;

/** Forgets whoever was here, so that nothing of theirs counts for the next. */
export const initGlobalValues = () => {
  lastUserId = GlobalData.userInfo.userId || lastUserId;
  for (const key of keyValueMap.keys()) {
    keyValueMap.set(key, false);
  }
  const userInfo = GlobalData.userInfo as Record<keyof UserInfo, string>;
  for (const field of Object.keys(userInfo) as (keyof UserInfo)[]) {
    userInfo[field] = '';
  }
  GlobalData.showAIMP = false;
  GlobalData.showWeixin = true;
  GlobalData.showTelphone = true;
  GlobalData.orgFuctionList = null;
  GlobalData.examResultCookie = {};
  GlobalData.examSubjects = {};
  outbox.endSession();
  forgetDingTouConfig();
  resetInstitution();
  nameTools();
  DeviceEventEmitter.emit(ORG_STATUS_CHANGE);
};

/** Ends the session. Without `withIm` nobody was signed in: searches and the chat link are left alone, and nobody is told. */
export const setLogout = (withIm = true) => {
  initGlobalValues();
  saveValue(USER_INFO_KEY, '');
  if (withIm) {
    saveValue(KEY_GLOBAL_SEARCH, '');
    saveValue(KEY_TOPIC_SEARCH, '');
    logoutMQTT(() => {});
  }
  clearWebviewCookies(() => {
    if (withIm) {
      DeviceEventEmitter.emit(MSG_LOGOUT);
    }
  });
};

/**
 * Web pages share the cookies of requests, and on one of them somebody may have signed in with another account. What the user
 * saves from then on would be stored there: their session is over.
 */
export const endForeignSession = () => {
  if (!isLogin()) {
    return;
  }
  const {userId} = GlobalData.userInfo;
  syncCookies();
  getCookies(
    API.baseUrl,
    forSameUser((cookies) => {
      if (cookies.userid && cookies.userid !== userId) {
        DeviceEventEmitter.emit(COOKIE_INVALID);
      }
    }),
  );
};

/** Does so for a screen of web pages: when another one covers it, which may save something, and once it is gone. Gives its end. */
export const watchForeignSession = (navigation: Navigation | undefined) => {
  const release = navigation?.addListener('blur', endForeignSession);
  return () => {
    release?.();
    Promise.resolve().then(endForeignSession);
  };
};

/** The user leaves by their own will: the host forgets them as well. */
export const signOut = () => {
  setLogout();
  logout();
};

/** Those who wait for the permissions of one user, served by one request. */
let waiting: {userId: string; callbacks: Set<PermissionsCallback>} | null = null;

const againAuthority = keepAsking(() => checkModuleAuthorityAll());

/**
 * Loads what the institution may use. Everyone who asks meanwhile shares the answer. A failure refuses nothing: what was known
 * holds, and whoever follows `ORG_POWER_CHANGE` hears of a later answer.
 */
export const checkModuleAuthorityAll = (callback?: PermissionsCallback) => {
  if (!isLogin()) {
    if (callback) {
      GlobalData.orgFuctionList = {};
      callback(true, []);
      DeviceEventEmitter.emit(ORG_POWER_CHANGE);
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
      // Whoever asks from inside a callback waits for a new answer.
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
      // Of the next user nothing is known yet.
      if (errorType !== ERROR_TYPE_USER_GONE) {
        DeviceEventEmitter.emit(ORG_POWER_CHANGE);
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

const loadInstPermission = need(askInstPermission, () => {}, isLogin);

/** Does so for whoever has signed in. */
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

/** The next user has their own, and the server knows them. */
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
