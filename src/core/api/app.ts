import {getPushAppId, isDev, isPro} from '../environment';
import {GlobalData} from '../GlobalData';
import {ERROR_TYPE_NETWORK, report, sendGetRequest} from '../NetWorkUtils';
import {getDeviceId} from '../native/DeviceInfo';
import {isIPhone} from '../ScreenMetrics';
import settings from '../settings';
import {type Callback, get, post} from './request';

/** The newest version of the app. */
export type VersionInfo = {
  versionCode: number;
  versionName?: string;
  description?: string;
  /** The installation package. */
  url?: string;
};

export const fetchVersionInfo = (callback?: Callback<VersionInfo | null>) =>
  get('/bank/app/get_system_update_config', {system_type: isIPhone ? 'IOS' : 'ANDROID'}, callback);

/** The code of the version that a store is reviewing. */
export const fetchExaminInfo = (callback?: Callback<number>) => get('/bank/app/get_version', undefined, callback);

/** The id under which a phone without a signed-in user is known. */
export const requestTempUserid = (callback?: Callback<{userid?: string}>) =>
  get('/bank/visitor/query_visitor_id', {udid: getDeviceId()}, callback);

export type H5Route = {page_id: string; url: string};

/** Where the server keeps its web pages. */
export const getH5RouterConfig = (callback?: Callback<H5Route[]>) => post('/bank/route_config/get_route', {}, callback);

export type CenterMessage = {
  title: string;
  /** Seconds since 1970. */
  time: number;
  /** The push message it came with, as JSON text. */
  protocol: string;
};

/**
 * Messages of the message centre, newest first: "new" for the newest, "old" for those before `time`. The service doesn't
 * know the development environment.
 */
export const queryMessageCenter = (
  time: number | string | null | undefined,
  count: number,
  type: 'new' | 'old',
  callback?: Callback<{list?: CenterMessage[]}>,
) => {
  if (isDev()) {
    setTimeout(() => report(callback, false, '假数据', null, ERROR_TYPE_NETWORK), 500);
    return;
  }
  const address = isPro()
    ? `https://${settings.pushHost}/interface/main.php`
    : `http://${settings.pushTestHost}//push/interface/main.php`;
  sendGetRequest(
    address,
    {
      appid: getPushAppId(),
      userid: GlobalData.userInfo.userId,
      time,
      count,
      type,
      req: 'common',
      mod: 'msgCenter',
      platform: isIPhone ? 'iphone' : 'gphone',
      cate: 1,
    },
    null,
    callback,
  );
};

/** Registers the device for push messages. */
export const registLoginPush = (params: Record<string, unknown>, callback?: Callback) =>
  sendGetRequest(`https://${isPro() ? settings.pushHost : settings.pushTestHost}/register`, params, null, callback);
