import {Image} from 'react-native';
import {fetchUserInfo} from '../core/api/account';
import {requestTempUserid} from '../core/api/app';
import {eachOf, flag, mapOf, maybe, record, text} from '../core/api/shapes';
import {postClient} from '../core/api/statistics';
import {keepAsking} from '../core/asking/keepAsking';
import {API, API_DOMAINS, isPro, staticPicture} from '../core/environment';
import {GlobalData, isLogin, type UserInfo} from '../core/GlobalData';
import {getH5RouterAndSet} from '../core/getH5RouterAndSet';
import {Logger} from '../core/Logger';
import {getImsAndLoginMQTT} from '../core/messages/MqttMgr';
import {PATIENCE} from '../core/native/askHost';
import {cookiesValid, setCookies} from '../core/native/UserModule';
import {
  getLastServer,
  getTempUid,
  getThemeName,
  getTuwenNewestTime,
  getValue,
  KEY_LAST_TOOLS,
  KEY_LOCAL_DATA,
  KEY_ORG_FUNCTIONS,
  parseStored,
  saveValueWithTime,
  setLastServer,
  setTempUid,
  USER_INFO_KEY,
} from '../core/StorageUtils';
import {getDingTouConfig, initInstPermission, obtainTypes, setLogout} from '../core/session';
import settings from '../core/settings';
import {readTime} from '../core/texts/dates';

/** Restores the stored settings and the signed-in user. What is missing or damaged gets its default. */
export const restoreSession = async () => {
  restoreDisplay();
  const [storedUser, themeName, tempUid, lastTools, lastServer, lastRights] = await Promise.all([
    loadUser().catch(() => null),
    getThemeName(),
    getTempUid(),
    getValue(KEY_LAST_TOOLS).then(parseStored),
    getLastServer(),
    getValue(KEY_ORG_FUNCTIONS).then(parseStored),
  ]);
  GlobalData.themeName = themeName;
  GlobalData.tempUid = tempUid ?? '';
  GlobalData.lastTools = Array.isArray(lastTools) ? lastTools : [];

  const server = String(API.domain_index);
  if (lastServer !== server) {
    setLastServer(server);
  }
  // A user who signed in on another server is unknown on this one. A damaged `lastServer` doesn't count as another server.
  const isOfAnother = lastServer !== server && API_DOMAINS.some((_, index) => String(index) === lastServer);
  const user = isOfAnother ? null : storedUser;

  if (user) {
    GlobalData.userInfo = user;
    const rights = orgFunctions(lastRights);
    GlobalData.orgFuctionList = rights?.userId === user.userId ? rights.functions : null;
  } else {
    setLogout(false);
  }
};

const againTempUserid = keepAsking(() => askTempUserid());

const askTempUserid = () => {
  if (GlobalData.tempUid) {
    return;
  }
  requestTempUserid(
    againTempUserid((isSucc, visitor) => {
      if (isSucc && visitor.userid && !GlobalData.tempUid) {
        GlobalData.tempUid = visitor.userid;
        setTempUid(visitor.userid);
      }
    }),
  );
};

/** Tells the servers who uses the app, and loads what may have changed about the user. The first screen doesn't wait for it. */
export const greetServers = () => {
  getH5RouterAndSet();
  postClient();
  askTempUserid();
  if (isLogin()) {
    obtainTypes();
    getImsAndLoginMQTT();
    fetchUserInfo();
    initInstPermission();
  }
  if (GlobalData.localData.is_first_open_zfjl) {
    Image.prefetch(staticPicture('zfjl_01.gif')).catch(() => {});
  }
};

/** Restores the settings that no screen has to wait for. */
const restoreDisplay = async () => {
  getDingTouConfig();
  const newestTime = (await getTuwenNewestTime()) ?? '';
  if (newestTime && !Number.isNaN(readTime(newestTime))) {
    GlobalData.tuwenNewestTime = Number(newestTime) || newestTime;
  }
  const localData = parseStored(await getValue(KEY_LOCAL_DATA));
  Object.assign(GlobalData.localData, localData);
};

const hasValidCookies = () =>
  new Promise<boolean>((resolve) => {
    cookiesValid(API.baseUrl, resolve);
    // If the host doesn't answer, the user stays signed in. Should the session be over, the next request tells.
    setTimeout(() => resolve(true), PATIENCE.atOnce);
  });

const TEXTS = [
  'cookie',
  'nickName',
  'telPhone',
  'imgKey',
  'real_name',
  'title',
  'company',
  'avatar',
  'qrCodeImage',
] as const satisfies (keyof UserInfo)[];

const userInfo = record({userId: text, userName: text, ...eachOf(TEXTS, maybe(text))});

const orgFunctions = record({userId: text, functions: mapOf(flag)});

const loadUser = async (): Promise<UserInfo | null> => {
  const [isValid, stored] = await Promise.all([hasValidCookies(), getValue(USER_INFO_KEY)]);
  Logger.log('LaunchScreen', 'cookies valid', isValid);
  const user: UserInfo | undefined = userInfo(parseStored(stored)?.value);
  if (!user?.userId || (!isValid && !user.cookie)) {
    return null;
  }
  const {cookie, ...known} = user;
  if (!isValid && cookie) {
    setCookies(API.baseUrl, cookieTexts(cookie));
  }
  if (cookie) {
    saveValueWithTime(USER_INFO_KEY, known);
  }
  return known;
};

/** Older versions stored the session's cookies together with the user. This makes cookies of them again, for twelve hours. */
const cookieTexts = (cookies: string) => {
  const attributes = `Max-Age=43200; path=/; domain=${settings.cookieDomain}${isPro() ? '; Secure' : ''}`;
  return cookies
    .replaceAll(' ', '')
    .split(';')
    .filter(Boolean)
    .map((cookie) => `${cookie}; ${attributes}`);
};
