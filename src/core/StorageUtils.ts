import AsyncStorage from '@react-native-async-storage/async-storage';
import {GlobalData} from './GlobalData';
import {getCurrentDate} from './texts/dates';

export const KEY_LAST_SERVER = 'lastServer';
export const KEY_OPEN_LOG = 'openLog';
export const KEY_CONFIG_SERVER = 'configServer';
export const KEY_PRAVACY_STATUS = 'PravacyStatus';
export const KEY_TEMP_USERID = 'tempUserId';
export const KEY_TUWEN_NEWEST_TIME = 'TuwenNewestTime';
export const KEY_LOCAL_DATA = 'localData';
export const KEY_SHOW_VCONSOLE = 'showConsole';
const KEY_SHOW_TOGETHER = 'showTogether';
const KEY_START_DATE_FIRST_PAY = 'startDateFirstPay';
export const KEY_LAST_TOOLS = 'newLastTools';
/** What the institution of a user may use, with that user's id. */
export const KEY_ORG_FUNCTIONS = 'orgFunctions';
/** The words that were searched last. What a signed-in user searches is stored with their id. */
export const KEY_GLOBAL_SEARCH = 'GlobalSearch';
export const KEY_TOPIC_SEARCH = 'TopicSearch';
/** The signed-in user, with the time of saving. */
export const USER_INFO_KEY = 'userInfo';
/** The ids of the users who have opened an article with questions. */
export const USER_FIRST_KYC = 'first_kyc_scan';

/** Most callers don't wait until the value is written. What is needed again at once is kept in `GlobalData` as well. */
export const saveValue = (key: string, text: string): Promise<void> => AsyncStorage.setItem(key, text).catch(() => {});

/** The stored text, or null where there is none or the store can't be read. */
export const getValue = (key: string): Promise<string | null> => AsyncStorage.getItem(key).catch(() => null);

/** Stored JSON as a value; text that isn't JSON counts as nothing stored. */
export const parseStored = (text: string | null): any => {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    return null;
  }
};

export const getConfigServer = () => getValue(KEY_CONFIG_SERVER);
export const setConfigServer = (text: string) => saveValue(KEY_CONFIG_SERVER, text);
export const getOpenLog = () => getValue(KEY_OPEN_LOG);
export const setOpenLog = (text: string) => saveValue(KEY_OPEN_LOG, text);
export const getshowConsole = () => getValue(KEY_SHOW_VCONSOLE);
export const setshowConsole = (text: string) => saveValue(KEY_SHOW_VCONSOLE, text);
export const getLastServer = () => getValue(KEY_LAST_SERVER);
export const setLastServer = (text: string) => saveValue(KEY_LAST_SERVER, text);
export const setPravacyStatus = (text: string) => saveValue(KEY_PRAVACY_STATUS, text);
export const getTempUid = () => getValue(KEY_TEMP_USERID);
export const setTempUid = (text: string) => saveValue(KEY_TEMP_USERID, text);
export const getTuwenNewestTime = () => getValue(KEY_TUWEN_NEWEST_TIME);
export const setTuwenNewestTime = (text: string) => saveValue(KEY_TUWEN_NEWEST_TIME, text);

export const getUserShowTogether = () => getValue(KEY_SHOW_TOGETHER);
export const setUserShowTogether = (text: string) => {
  GlobalData.dingTouShowTogether = text;
  saveValue(KEY_SHOW_TOGETHER, text);
};

export const getUserStartDateFirstPay = () => getValue(KEY_START_DATE_FIRST_PAY);
export const setUserStartDateFirstPay = (text: string) => {
  GlobalData.dingTouStartDateFirstpay = text;
  saveValue(KEY_START_DATE_FIRST_PAY, text);
};

/** Every start is blue, whatever theme was chosen before. */
export const getThemeName = () => Promise.resolve('blue');

export const saveValueWithTime = (key: string, value: unknown) =>
  saveValue(key, JSON.stringify({value, saveTime: Date.now()}));

/** What `saveValueWithTime` stored, while it is younger than `maxAgeMs`. */
export const getValueIfValid = async <Value>(key: string, defaultValue: Value | null, maxAgeMs: number) => {
  const record = parseStored(await getValue(key));
  const isValid = Boolean(record?.saveTime) && Date.now() - record.saveTime < maxAgeMs;
  return isValid ? (record.value as Value) : defaultValue || null;
};

/** Keeps a filter table for the rest of the day. Readers must check that what comes back is such a table. */
export const saveFundSearchFiltrateData = (key: string, value: unknown) =>
  saveValue(key, JSON.stringify({date: getCurrentDate(), value}));

export const getFundSearchFiltrateData = async (key: string): Promise<unknown> => {
  const record = parseStored(await getValue(key));
  return record?.date === getCurrentDate() ? record.value : null;
};
