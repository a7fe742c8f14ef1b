import {PixelRatio} from 'react-native';
import {isIPhone, windowHeight, windowWidth} from '../../tessara/ScreenMetrics';
import {isDev, RAZOR_URL, UMS_PATH_CLIENT, UMS_PATH_EVENT, WEBLOG_URL} from '../environment';
import {GlobalData} from '../GlobalData';
import {
  getCarrier,
  getDeviceId,
  getLocale,
  getManufacturer,
  getModel,
  getSystemVersion,
  VersionName,
} from '../native/DeviceInfo';
import settings from '../settings';
import {writeDate} from '../texts/dates';
import {md5str} from '../texts/md5str';
import {sendGetRequest, sendPostTextRequest} from './NetWorkUtils';

/** The build's name for the statistics service has two parts, "channel_appkey". */
const readChannel = () => {
  const [channel = '', appkey = ''] = settings.channel.split('_');
  Object.assign(GlobalData, {channel, appkey});
};

export const RAZOR_APP_KEY = () => {
  if (!GlobalData.appkey) {
    readChannel();
  }
  return GlobalData.appkey;
};

export const CHANNEL = () => {
  if (!GlobalData.channel) {
    readChannel();
  }
  return GlobalData.channel;
};

const now = () => writeDate(new Date(), 'yyyy-MM-dd hh:mm:ss');

const actingUserId = () => GlobalData.userInfo.userId || GlobalData.tempUid || '';

/** One session lasts from the first event to the end of the process. */
const sessionId = () => {
  GlobalData.sessionId ||= md5str(RAZOR_APP_KEY() + now());
  return GlobalData.sessionId;
};

const postRecord = (path: string, record: object) => {
  if (!isDev()) {
    sendPostTextRequest(RAZOR_URL() + path, `content=${JSON.stringify(record)}`);
  }
};

/** Tells the statistics which device the app has started on, or who has signed in. */
export const postClient = () => {
  const ratio = PixelRatio.get();
  const userId = actingUserId();
  postRecord(UMS_PATH_CLIENT, {
    platform: 'android',
    os_version: getSystemVersion(),
    language: getLocale(),
    deviceid: getDeviceId(),
    devicename: getManufacturer(),
    resolution: `${Math.floor(windowWidth() * ratio)}x${Math.floor(windowHeight() * ratio)}`,
    havegps: true,
    havebt: true,
    havewifi: true,
    ismobiledevice: true,
    appkey: RAZOR_APP_KEY(),
    phonetype: '',
    network: getCarrier(),
    version: VersionName(),
    imsi: getDeviceId(),
    time: now(),
    modulename: getModel(),
    wifimac: '02:00:00:00:00:00',
    iid: getDeviceId(),
    ...(userId && {user_id: userId, logmap: `userid:${userId}`}),
  });
};

type EventDetails = Record<string, string | number | null | undefined>;

const describe = (details: EventDetails) =>
  Object.entries(details)
    .filter(([, value]) => value != null)
    .map(([name, value]) => `${name}:${value}`)
    .join(',');

/** Counts an event: a tap on a page, or without `pageId` the view of a page. */
export const postEvent = (eventId: string, pageId = '', extra?: EventDetails | null) => {
  if (!eventId) {
    return;
  }
  const userId = actingUserId();
  const {institution_name: orgName, institution_id: orgId} = GlobalData.institution;
  const logmap = describe({
    ...extra,
    ...(userId && {userid: userId, ...(orgName && {orgName}), ...(orgId && {orgId})}),
  });
  postRecord(UMS_PATH_EVENT, {
    time: now(),
    seesion_id: sessionId(),
    event_identifier: pageId ? `${pageId}.${eventId}` : eventId,
    acc: '1',
    version: VersionName(),
    activity: pageId,
    appkey: RAZOR_APP_KEY(),
    ...(logmap && {logmap}),
    iid: getDeviceId(),
  });
};

/** Counts that an article was opened. */
export const postNewsEvent = (newsId: string) => {
  if (!newsId) {
    return;
  }
  const seconds = Math.floor(Date.now() / 1000);
  sendGetRequest(WEBLOG_URL(), {
    ts: seconds,
    ld: 'mobile',
    platform: isIPhone ? 'iphone' : 'gphone',
    client_userid: actingUserId(),
    opentime: seconds,
    id: newsId,
    to_resourcesid: newsId,
    statType: 'jumpWeb',
    isclick: 1,
    device_id: getDeviceId(),
    imei: '',
    imsi: '',
    live_app: 'qrk_21',
  });
};

/** Screens say here how long they were open. The service doesn't take it yet. */
export const postActivity = (_pageId: string, _startTime: number) => {};
