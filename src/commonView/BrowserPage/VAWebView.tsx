import {NavigationContext} from '@react-navigation/native';
import {Component, createRef} from 'react';
import {requireNativeComponent} from 'react-native';
import {WebView} from 'react-native-webview';
import type {WebViewNavigationEvent} from 'react-native-webview/lib/WebViewTypes';
import {openUrl} from '../../core/addresses';
import type {HostViews} from '../../core/native/host.types';
import type {Navigation} from '../../core/navigation';
import {isIPhone} from '../../tessara/ScreenMetrics';
import {LAYER_TYPE_NONE} from './pageSettings';
import {isOwnAddress, isOwnSender, webAddress} from './pageTrust';
import type {NavState, VAWebViewProps} from './VAWebView.types';
import {watchPage} from './watchPage';

const HostWebView = requireNativeComponent<any>('HostWebView');

/** The platform's names for the `LAYER_TYPE_*` numbers. */
const LAYERS = ['none', 'software', 'hardware'] as const;

/** Links of this kind open the app's own screens, with any parameters. */
const OWN_SCHEME = 'zeda:';

/** The app's web view: the platform's, with the app's own native component inside. */
export class VAWebView extends Component<VAWebViewProps> {
  static override contextType = NavigationContext;

  private webView = createRef<WebView>();
  private endWatch?: () => void;
  /** The address of the page that the view shows, once there is one. */
  private shown?: string;
  /** The address that began to load last. */
  private begun?: string;
  /**
   * Foreign addresses that a link has led to and that haven't begun to load yet. Their servers may still redirect to one of our
   * screens, which must not open then.
   */
  private awaited: string[] = [];
  /** The view is on its way to an earlier or later page of its history. That page's server may redirect in the same way. */
  private isTurningBack = false;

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
    this.isTurningBack = true;
    this.webView.current?.goBack();
  }

  goForward() {
    this.isTurningBack = true;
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

  private begin = (event: WebViewNavigationEvent) => {
    this.begun = event.nativeEvent.url;
    this.isTurningBack = false;
    // A step within the page, such as to "#list", begins a load as well. The awaited addresses are then still awaited.
    if (this.awaited.includes(this.begun)) {
      this.awaited = [];
    }
    this.props.onLoadStart?.(event);
  };

  private follow = (state: NavState) => {
    // Android also reports the end of a load that never began, such as a download. The view still shows the same page then.
    const isDownload = !isIPhone && state.url !== this.begun;
    if (isDownload) {
      // After two taps on a link, its address is awaited twice. This is the end of the first load, so the second entry stays.
      this.awaited = this.awaited.slice(this.awaited.indexOf(state.url) + 1 || this.awaited.length);
    } else if (!(state.loading && isOwnAddress(state.url))) {
      // While one of our pages is loading, the page before it still runs. It must not get the rights of ours.
      this.shown = state.url;
    }
    this.props.onNavigationStateChange?.(state);
  };

  /**
   * Has the phone open a link in the app that it belongs to. A link to one of our own screens only works on our own pages, and
   * only while the page is in sight.
   */
  private leaveFor(address: string) {
    const {source, isOwnPage = isOwnSender} = this.props;
    const opened = source && 'uri' in source ? source.uri : '';
    const sender = this.awaited.at(-1) ?? this.shown ?? opened;
    const isInSight = (this.context as Navigation | undefined)?.isFocused() !== false;
    if (!address.startsWith(OWN_SCHEME) || (isInSight && !this.isTurningBack && isOwnPage(sender, opened))) {
      openUrl(address);
    }
  }

  private mayLoad: NonNullable<VAWebViewProps['onShouldStartLoadWithRequest']> = (request) => {
    if (request.url.startsWith(OWN_SCHEME)) {
      this.leaveFor(request.url);
      // This link was the answer of the awaited server, so nothing is awaited any more.
      this.awaited = [];
      this.isTurningBack = false;
      return false;
    }
    const isLetThrough = this.props.onShouldStartLoadWithRequest?.(request) ?? true;
    if (isLetThrough && request.isTopFrame !== false) {
      this.awaited = isOwnAddress(request.url) ? [] : [...this.awaited, request.url];
    }
    return isLetThrough;
  };

  private openWindow = ({nativeEvent: {targetUrl}}: {nativeEvent: {targetUrl: string}}) => {
    if (this.props.interceptUrl && webAddress(targetUrl)) {
      this.props.onNavigationStateChange?.({url: targetUrl, newWebView: true});
    } else {
      this.leaveFor(targetUrl);
    }
  };

  override render() {
    const {openWebViewJsBridge, layerType = LAYER_TYPE_NONE, interceptUrl, isOwnPage, onScroll, ...props} = this.props;
    const ownProps: HostViews['HostWebView']['props'] = {openWebViewJsBridge};
    return (
      <WebView
        ref={this.webView}
        {...props}
        // `GestureRoot` ignores a quick second tap, but only if a view has taken the first one. So this view takes it.
        onStartShouldSetResponder={() => true}
        onScroll={onScroll as undefined}
        onNavigationStateChange={this.follow}
        // The web view has the phone open any address that isn't listed here, without asking `mayLoad`.
        originWhitelist={['http://*', 'https://*', `${OWN_SCHEME}*`]}
        onLoadStart={this.begin}
        onShouldStartLoadWithRequest={this.mayLoad}
        // Without this, Android has the phone open each link for a new window, again without asking `mayLoad`. An iPhone shows
        // the link in this view instead, which is right unless the screen opens new windows itself.
        onOpenWindow={isIPhone && !interceptUrl ? undefined : this.openWindow}
        androidLayerType={LAYERS[layerType]}
        nativeConfig={{component: HostWebView, props: ownProps}}
      />
    );
  }
}
