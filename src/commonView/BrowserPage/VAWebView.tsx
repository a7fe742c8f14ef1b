import {NavigationContext} from '@react-navigation/native';
import {Component, createRef} from 'react';
import {requireNativeComponent} from 'react-native';
import {WebView} from 'react-native-webview';
import {openUrl} from '../../core/addresses';
import type {HostViews} from '../../core/native/host.types';
import {isIPhone} from '../../tessara/ScreenMetrics';
import {LAYER_TYPE_NONE} from './pageSettings';
import {webAddress} from './pageTrust';
import type {VAWebViewProps} from './VAWebView.types';
import {watchPage} from './watchPage';

const HostWebView = requireNativeComponent<any>('HostWebView');

/** The platform's names for the `LAYER_TYPE_*` numbers. */
const LAYERS = ['none', 'software', 'hardware'] as const;

/**
 * Links of this kind open the app's own screens, with any parameters. In a web view they open nothing. Nobody could tell whose link
 * it is: a strange server can redirect to one as well, and so can a frame within our page. Our pages ask by a message
 * ("goToAppPage") instead, and the web view itself names its sender.
 */
const OWN_SCHEME = 'zeda:';

/** Has the phone open the address, such as a phone number. */
const openOutside = (url: string) => {
  if (!url.startsWith(OWN_SCHEME)) {
    openUrl(url);
  }
};

/** The app's web view: the platform's, with the app's own native component inside. */
export class VAWebView extends Component<VAWebViewProps, {page: number}> {
  static override contextType = NavigationContext;
  override state = {page: 0};

  private webView = createRef<WebView>();
  private endWatch?: () => void;

  override componentDidMount() {
    this.endWatch = watchPage(this, this.context);
  }

  override componentWillUnmount() {
    this.endWatch?.();
  }

  /** The page receives the text as a message event. */
  postMessage(text: string) {
    this.webView.current?.postMessage(text);
  }

  injectJavaScript(script: string) {
    this.webView.current?.injectJavaScript(script);
  }

  reload() {
    this.webView.current?.reload();
  }

  stopLoading() {
    this.webView.current?.stopLoading();
  }

  goBack() {
    this.webView.current?.goBack();
  }

  goForward() {
    this.webView.current?.goForward();
  }

  /** Always false, because Android's web view can't be asked. `onNavigationStateChange` tells it. */
  canGoBack() {
    return false;
  }

  canGoForward() {
    return false;
  }

  getWebViewRef() {
    return this.webView.current;
  }

  /**
   * When memory runs short, as during a call, the system ends the process behind all web views. None of them can show anything again, so
   * the page gets a new one. Screens whose page may hold what the user has done tell them instead.
   */
  private startAgain = () => {
    this.hasPage = false;
    this.setState(({page}) => ({page: page + 1}));
  };

  /** Where the page last wanted to go, if it may not. */
  private refused?: string;

  /** False until the first page is there. If that one only leads to another app, there is nothing to go back to. */
  private hasPage = false;

  private mayLoad: NonNullable<VAWebViewProps['onShouldStartLoadWithRequest']> = (request) => {
    const {url} = request;
    const isPage = webAddress(url) !== '' || url === 'about:blank';
    if (!isPage) {
      openOutside(url);
    }
    const may = isPage && (this.props.onShouldStartLoadWithRequest?.(request) ?? true);
    this.refused = may || !this.hasPage ? undefined : url;
    return may;
  };

  /**
   * Android waits a quarter of a second for `mayLoad`. If the app is busy for longer, the web view follows the link all the same, and
   * has to go back. It can do so only once the refused page has taken the other one's place, which this event reports.
   */
  private leaveRefused: VAWebViewProps['onLoadStart'] = (event) => {
    if (event.nativeEvent.url === this.refused) {
      this.refused = undefined;
      this.goBack();
    }
    this.hasPage = true;
    this.props.onLoadStart?.(event);
  };

  /** A refused page that can't be loaded, such as a phone number, is no failure of the page that the user reads. */
  private fail: VAWebViewProps['onError'] = (event) => {
    if (event.nativeEvent.url === this.refused) {
      event.preventDefault();
    } else {
      this.props.onError?.(event);
    }
  };

  private failHttp: VAWebViewProps['onHttpError'] = (event) => {
    if (event.nativeEvent.url !== this.refused) {
      this.props.onHttpError?.(event);
    }
  };

  private openWindow = ({nativeEvent: {targetUrl}}: {nativeEvent: {targetUrl: string}}) => {
    if (this.props.interceptUrl && webAddress(targetUrl)) {
      this.props.onNavigationStateChange?.({url: targetUrl, newWebView: true});
    } else {
      openOutside(targetUrl);
    }
  };

  override render() {
    const {
      openWebViewJsBridge,
      layerType = LAYER_TYPE_NONE,
      interceptUrl,
      onScroll,
      onRenderProcessGone = this.startAgain,
      ...props
    } = this.props;
    const ownProps: HostViews['HostWebView']['props'] = {openWebViewJsBridge};
    return (
      <WebView
        key={this.state.page}
        ref={this.webView}
        {...props}
        onRenderProcessGone={onRenderProcessGone}
        // `GestureRoot` ignores a quick second tap, but only if a view has taken the first one. So this view takes it.
        onStartShouldSetResponder={() => true}
        onScroll={onScroll as undefined}
        // The web view has the phone open any address that isn't listed here, without asking `mayLoad`.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={this.mayLoad}
        onLoadStart={this.leaveRefused}
        onError={this.fail}
        onHttpError={this.failHttp}
        // Without this, Android has the phone open each link for a new window, again without asking `mayLoad`. An iPhone shows
        // the link in this view instead, which is right unless the screen opens new windows itself.
        onOpenWindow={isIPhone && !interceptUrl ? undefined : this.openWindow}
        androidLayerType={LAYERS[layerType]}
        nativeConfig={{component: HostWebView, props: ownProps}}
      />
    );
  }
}
