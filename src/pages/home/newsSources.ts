import {Images} from '../../core/Images';
import settings from '../../core/settings';
import {isWeixinUrl} from './supportedLinks';

/** An app with articles that can be edited and forwarded. */
export type NewsSourceApp = {appIcon: keyof typeof Images; appName: string; packageName: string; scheme: string};

const CHAT: NewsSourceApp = {
  appIcon: 'zfjl_wx_icon',
  appName: '微信',
  packageName: 'com.tencent.mm',
  scheme: 'weixin://',
};

const TRADING: NewsSourceApp = {
  appIcon: 'zfjl_qrk_icon',
  appName: '朔岚',
  packageName: settings.tradingAppPackage,
  scheme: settings.tradingAppScheme,
};

export const newsSources = [CHAT, TRADING];

/** The app that an article comes from. */
export const sourceOf = (url: string) => {
  const {appIcon, appName} = isWeixinUrl(url) ? CHAT : TRADING;
  return {icon: Images[appIcon], name: appName};
};
