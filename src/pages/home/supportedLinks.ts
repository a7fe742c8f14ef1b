import {recordClipDataItem} from '../../core/native/UserModule';
import settings from '../../core/settings';
import {isAndroid} from '../../tessara/ScreenMetrics';

/** The addresses where articles begin that `ForwardFairyMainPage` can copy for the manager to edit. */
export const hosts = [
  `${settings.articlesWechat}/`,
  `${settings.articlesPublisher}/page/`,
  `${settings.apiHostProduction}/finance/#/showpage/`,
  `${settings.articlesCommunity}/m/post/articleShare/articleshare.html?`,
  `${settings.articlesNews}/`,
];

/** Whether the text is the link of such an article. If it is, the host won't report the copied text again. */
export const isSupportZfjlUrl = (text: string) => {
  const address = /^http[^:]*:..(.*)/s.exec(text)?.[1];
  const isSupported = address !== undefined && hosts.some((host) => address.startsWith(host));
  if (isSupported && isAndroid) {
    recordClipDataItem();
  }
  return isSupported;
};

/** Whether the article comes from the chat app's publisher. */
export const isWeixinUrl = (url: string) => {
  const host = /^https?:\/\/([a-z.]+)\//.exec(url)?.[1];
  return host !== undefined && `.${host}`.endsWith(`.${settings.publisherDomain}`);
};
