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

/** Leads to the app's own screens, with any parameters. */
const OWN_SCHEME = 'zeda:';

/** The app's web view: the platform's, with the app's own native component inside. */
export class VAWebView extends Component<VAWebViewProps> {
  static override contextType = NavigationContext;

  private webView = createRef<WebView>();
  private endWatch?: () => void;
  /** The address of the page that the view shows, once there is one. */
  private shown?: string;
  /** Of the load that has begun last. */
  private begun?: string;
  /** Where the page leads, while that has shown nothing yet. A strange server may answer with a link to one of our screens. */
  private awaited: string[] = [];
  /** So may the server of a page that was here before. */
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

  /** The navigation state tells it; the view itself can't be asked on Android. */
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
    // A step within the page can begin meanwhile.
    if (this.awaited.includes(this.begun)) {
      this.awaited = [];
    }
    this.props.onLoadStart?.(event);
  };

  private follow = (state: NavState) => {
    // Android also tells the end of what never began, such as a download: the page is the same as before.
    const isDownload = !isIPhone && state.url !== this.begun;
    if (isDownload) {
      // A second tap ends what the first one asked for, and awaits it again.
      this.awaited = this.awaited.slice(this.awaited.indexOf(state.url) + 1 || this.awaited.length);
    } else if (!(state.loading && isOwnAddress(state.url))) {
      // Until one of ours is there, the page before it still runs.
      this.shown = state.url;
    }
    this.props.onNavigationStateChange?.(state);
  };

  /** Hands a link to the app that it belongs to. Ours opens its screens for our own pages only, and while they are looked at. */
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
      // It took the place of whatever was awaited.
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
        // What is tapped in the page counts as a tap of the app's.
        onStartShouldSetResponder={() => true}
        onScroll={onScroll as undefined}
        onNavigationStateChange={this.follow}
        // The platform hands on what isn't listed here, whichever page it comes from.
        originWhitelist={['http://*', 'https://*', `${OWN_SCHEME}*`]}
        onLoadStart={this.begin}
        onShouldStartLoadWithRequest={this.mayLoad}
        // So does Android with a link that wants a new window. An iPhone shows it here, unless somebody takes it.
        onOpenWindow={isIPhone && !interceptUrl ? undefined : this.openWindow}
        androidLayerType={LAYERS[layerType]}
        nativeConfig={{component: HostWebView, props: ownProps}}
      />
    );
  }
}
