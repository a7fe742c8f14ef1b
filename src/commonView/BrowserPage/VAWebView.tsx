import {NavigationContext} from '@react-navigation/native';
import {Component, createRef} from 'react';
import {requireNativeComponent} from 'react-native';
import {WebView} from 'react-native-webview';
import {openUrl} from '../../core/addresses';
import type {HostViews} from '../../core/native/host.types';
import {isIPhone} from '../../tessara/ScreenMetrics';
import {LAYER_TYPE_NONE} from './pageSettings';
import {isOwnAddress, isOwnSender, webAddress} from './pageTrust';
import {pauseUnseen} from './pauseUnseen';
import type {NavState, VAWebViewProps} from './VAWebView.types';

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

  override componentDidMount() {
    this.endWatch = pauseUnseen(this, this.context);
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

  private follow = (state: NavState) => {
    // A page that is to have a window of its own isn't shown here. And until one of ours is there, the page before it still runs.
    if (!state.newWebView && !(state.loading && isOwnAddress(state.url))) {
      this.shown = state.url;
    }
    this.props.onNavigationStateChange?.(state);
  };

  /** Hands a link to the app that it belongs to. Ours opens its screens for our own pages only. */
  private leaveFor(address: string) {
    const {source} = this.props;
    const opened = source && 'uri' in source ? source.uri : '';
    if (!address.startsWith(OWN_SCHEME) || isOwnSender(this.shown ?? opened, opened)) {
      openUrl(address);
    }
  }

  private openWindow = ({nativeEvent: {targetUrl}}: {nativeEvent: {targetUrl: string}}) => {
    if (this.props.interceptUrl && webAddress(targetUrl)) {
      this.follow({url: targetUrl, newWebView: true});
    } else {
      this.leaveFor(targetUrl);
    }
  };

  override render() {
    const {openWebViewJsBridge, layerType = LAYER_TYPE_NONE, interceptUrl, onScroll, ...props} = this.props;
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
        onShouldStartLoadWithRequest={(request) => {
          if (request.url.startsWith(OWN_SCHEME)) {
            this.leaveFor(request.url);
            return false;
          }
          return props.onShouldStartLoadWithRequest?.(request) ?? true;
        }}
        // So does Android with a link that wants a new window. An iPhone shows it here, unless somebody takes it.
        onOpenWindow={isIPhone && !interceptUrl ? undefined : this.openWindow}
        androidLayerType={LAYERS[layerType]}
        nativeConfig={{component: HostWebView, props: ownProps}}
      />
    );
  }
}
