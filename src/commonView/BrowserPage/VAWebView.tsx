import {Component, createRef} from 'react';
import {requireNativeComponent} from 'react-native';
import {WebView} from 'react-native-webview';
import type {VAWebViewProps} from './VAWebView.types';

const HostWebView = requireNativeComponent<any>('HostWebView');

/** The app's web view: the platform's, with the app's own native component inside. */
export class VAWebView extends Component<VAWebViewProps> {
  private webView = createRef<WebView>();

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

  override render() {
    const {openWebViewJsBridge, layerType, interceptUrl, onScroll, ...props} = this.props;
    return (
      <WebView
        ref={this.webView}
        {...props}
        // What is tapped in the page counts as a tap of the app's.
        onStartShouldSetResponder={() => true}
        onScroll={onScroll as undefined}
        nativeConfig={{component: HostWebView, props: {openWebViewJsBridge, layerType, interceptUrl}}}
      />
    );
  }
}
