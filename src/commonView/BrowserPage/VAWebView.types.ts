import type {WebViewNavigation, WebViewProps} from 'react-native-webview';

/** What a page says of itself when it begins to load and when it is done. */
export type NavState = Partial<WebViewNavigation> & {
  url: string;
  /** The page asks for a new window, with `interceptUrl`. */
  newWebView?: boolean;
};

/** `url` is the address, or the origin, of the page or frame that speaks, where the web view names it. */
export type PageMessageEvent = {nativeEvent: {data: string; url?: string}};

export type ScrollEvent = {nativeEvent: {contentOffset: {y: number}}};

type OwnTypes = 'onNavigationStateChange' | 'onMessage' | 'onScroll' | 'onShouldStartLoadWithRequest';

/** The platform web view's properties, and some of our own. */
export type VAWebViewProps = Omit<WebViewProps, OwnTypes> & {
  onNavigationStateChange?: (state: NavState) => void;
  /**
   * Whether a web page that a link leads to may take this one's place. Android names no frame: it asks for whole pages only. The
   * type is "reload" for a page that loads itself anew.
   */
  onShouldStartLoadWithRequest?: (request: {url: string; isTopFrame?: boolean; navigationType?: string}) => boolean;
  onMessage?: (event: PageMessageEvent) => void;
  /** Every scroll of the page. */
  onScroll?: (event: ScrollEvent) => void;
  /** Opens a second channel: its messages are a JSON array of records with `handlerName` and `data`. */
  openWebViewJsBridge?: boolean;
  /** Android's drawing layer: 0 none, 1 software, 2 hardware. */
  layerType?: number;
  /** With 1, a link for a new window isn't opened. `onNavigationStateChange` is told of it instead. */
  interceptUrl?: number;
};
