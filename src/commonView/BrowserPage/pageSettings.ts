import type {WebViewProps} from 'react-native-webview';
import {getUrlParam} from '../../core/addresses';
import {buildGetUrl} from '../../core/texts/buildGetUrl';
import {IOSBottomBarHeight, statusBarHeight} from '../../tessara/ScreenMetrics';

/** No title bar: the page has one of its own, or none. */
export const TITLE_BAR_HIDE = 0;
export const TITLE_BAR_SHOW_DEF = 1;
/**
 * The bar is transparent at first, above a page that begins at the top of the screen, and turns white when the page scrolls.
 * While it is transparent, its texts are white or black.
 */
export const TITLE_BAR_SHOW_TRANS_WHITE = 2;
export const TITLE_BAR_SHOW_TRANS_BLACK = 3;

export const LAYER_TYPE_NONE = 0;
export const LAYER_TYPE_SOFTWARE = 1;
export const LAYER_TYPE_HARDWARE = 2;

export type BrowserPageParams = {
  url?: string;
  /** Also the title of what is shared, unless `shareTitle` is given. */
  title?: string;
  subTitle?: string;
  hideHead?: boolean;
  /** The page reaches up under the status bar. */
  hideStatus?: boolean;
  /** Whether the title bar offers to share the page. */
  showShare?: number | boolean;
  shareTitle?: string;
  shareSummary?: string;
  sharePicUrl?: string;
  layerType?: number;
  /** Shown instead of an address. */
  source?: WebViewProps['source'];
  /** Closing the page leads to the home tab. */
  gobackToFirstPage?: boolean;
  /** Called when the screen closes itself. */
  callback?: ((result?: any) => void) | null;
};

export type PageSettings = {
  url: string;
  hideHead: boolean;
  hideStatus: boolean;
  showShare: number | boolean;
  appTitleBarSet: number;
};

/** How a page is shown: as the opener wants it, unless the address itself says something else. */
export const pageSettings = ({url = '', ...params}: BrowserPageParams): PageSettings => {
  let {hideHead = false, hideStatus = false, showShare = 1} = params;
  let appTitleBarSet = hideHead ? TITLE_BAR_HIDE : TITLE_BAR_SHOW_DEF;
  if (!url) {
    return {url, showShare, hideHead: false, hideStatus: false, appTitleBarSet: TITLE_BAR_SHOW_DEF};
  }
  const query = getUrlParam(url) ?? {};
  if (query.appTitleBarSet !== undefined) {
    appTitleBarSet = Number.parseInt(query.appTitleBarSet, 10);
    hideHead = appTitleBarSet === TITLE_BAR_HIDE;
    hideStatus ||= isClear(appTitleBarSet);
  }
  if (query.sysStatusBarSet !== undefined) {
    hideStatus = Number.parseInt(query.sysStatusBarSet, 10) === 0;
  }
  if (query.showShare !== undefined) {
    showShare = Number.parseInt(query.showShare, 10);
  }
  const heights = {
    statusHeight: hideStatus && query.statusHeight === undefined ? statusBarHeight() : undefined,
    bottomBarHeight: query.bottomBarHeight === undefined ? IOSBottomBarHeight : undefined,
  };
  const needsHeights = heights.statusHeight !== undefined || heights.bottomBarHeight !== undefined;
  return {
    url: needsHeights ? buildGetUrl(url, heights) : url,
    hideHead,
    hideStatus: hideStatus && appTitleBarSet !== TITLE_BAR_SHOW_DEF,
    showShare,
    appTitleBarSet,
  };
};

/** Whether the title bar lies clear above the page until it scrolls. */
export const isClear = (appTitleBarSet: number) =>
  appTitleBarSet === TITLE_BAR_SHOW_TRANS_WHITE || appTitleBarSet === TITLE_BAR_SHOW_TRANS_BLACK;

/** Removes "noShare=1", with which a page offers no sharing. That is only meant for app stores that review the app. */
export const withoutShareMarker = (url: string) =>
  url.replace(/([?&])noShare=1(&|(?=#|$))/, (_, before: string, after: string) => (after ? before : ''));
