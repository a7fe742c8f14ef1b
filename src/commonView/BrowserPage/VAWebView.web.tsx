import {NavigationContext} from '@react-navigation/native';
import {Component, createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {webAddress} from './pageTrust';
import type {VAWebViewProps} from './VAWebView.types';
import {watchPage} from './watchPage';

/** Gives every page the object through which it sends messages, as the phone's web view does. */
const MESSAGES = `window.ReactNativeWebView = {postMessage: (text) => parent.postMessage(text, '*')};`;

/** All that a page may do in a window of its own, but for one thing: no link or script of it may replace the app around the frame. */
const PAGE_RIGHTS =
  'allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-popups allow-popups-to-escape-sandbox';

/**
 * In a browser, a frame stands in for the phone's web view. It can read pages from the app's own address and run scripts in
 * them. Other pages it can only show, and receive their messages. HTML text in place of an address is treated as such another
 * page, as on the phone. It may come from anyone, and must not get the app's cookies and storage.
 */
export class VAWebView extends Component<VAWebViewProps, {hasFailed: boolean}> {
  static override contextType = NavigationContext;
  override state = {hasFailed: false};

  private endWatch?: () => void;
  private frame = createRef<HTMLIFrameElement>();
  /** Whether the app has set the address that is loading. If not, a link in the page has led there. */
  private isOpening = false;

  override componentDidMount() {
    window.addEventListener('message', this.hear);
    this.endWatch = watchPage(this, this.context);
    this.open();
  }

  override componentDidUpdate({source}: VAWebViewProps) {
    if (JSON.stringify(source) !== JSON.stringify(this.props.source)) {
      this.open();
    }
  }

  override componentWillUnmount() {
    window.removeEventListener('message', this.hear);
    this.endWatch?.();
  }

  /** The page's document, or null if the page comes from another address: browsers don't let us read it then. */
  private get page() {
    return this.frame.current?.contentDocument ?? null;
  }

  private get address() {
    const {source} = this.props;
    if (!source || !('uri' in source)) {
      return '';
    }
    const url = new URL(source.uri, location.href);
    // Some addresses always begin with "https:", but the server that this app was loaded from may not speak HTTPS.
    if (url.host === location.host) {
      url.protocol = location.protocol;
    }
    return url.href;
  }

  private open() {
    const {source} = this.props;
    const frame = this.frame.current;
    if (!frame || !source) {
      return;
    }
    if ('html' in source) {
      // As on the phone, a link such as "#rules" leads to a place in this text, and not to the app's address.
      frame.srcdoc = `<base href="about:srcdoc"><script>${MESSAGES}</script>${source.html}`;
    } else if (this.page?.URL !== this.address) {
      this.isOpening = true;
      frame.src = this.address;
    }
  }

  private hear = ({source, data, origin}: MessageEvent) => {
    if (source && source === this.frame.current?.contentWindow && typeof data === 'string') {
      this.props.onMessage?.({nativeEvent: {data, url: origin}});
    }
  };

  private loaded = () => {
    const {page} = this;
    if (page?.URL === 'about:blank') {
      return;
    }
    // If one of the app's own pages can't be reached, the browser shows an error page, which we can't read.
    const hasFailed = !page && this.isOpening && this.address.startsWith(`${location.origin}/`);
    const url = page?.URL ?? (this.isOpening ? this.address : '');
    this.isOpening = false;
    this.setState({hasFailed});
    if (hasFailed) {
      this.props.onError?.({nativeEvent: {url: this.address}} as never);
      return;
    }
    this.injectJavaScript(this.props.injectedJavaScript ?? '');
    const inside = page?.defaultView;
    inside?.addEventListener('scroll', () =>
      this.props.onScroll?.({nativeEvent: {contentOffset: {y: inside.scrollY}}}),
    );
    // The back key must reach the app even if the page has the focus. Taps are passed on as well, so that the app can ignore a
    // quick second one. It could hit a screen that the first one has opened.
    inside?.addEventListener('keyup', ({key}) => window.dispatchEvent(new KeyboardEvent('keyup', {key})));
    inside?.addEventListener('pointerdown', this.tellTouch, true);
    inside?.addEventListener('click', this.tellTouch, true);
    inside?.addEventListener('click', this.askForWindow);
    this.history?.addEventListener('navigate', this.askForLoad);
    this.props.onNavigationStateChange?.({
      url,
      title: page?.title,
      loading: false,
      canGoBack: this.history?.canGoBack ?? false,
    });
    this.props.onLoad?.({nativeEvent: {url}} as never);
  };

  /** Whether the screen lets the page go there. */
  private mayLoad(url: string, navigationType?: string) {
    return webAddress(url) === '' || this.props.onShouldStartLoadWithRequest?.({url, navigationType}) !== false;
  }

  /** A link to a new window; the page itself may have dealt with the tap. */
  private askForWindow = (event: MouseEvent) => {
    const url = (event.target as Element).closest<HTMLAnchorElement>('a[href][target]')?.href ?? '';
    if (!event.defaultPrevented && !this.mayLoad(url)) {
      event.preventDefault();
    }
  };

  /**
   * Runs when a link or a script in the page leads to another page. As on the phone, the screen isn't asked when the app itself
   * sets an address or goes back, nor when a form is posted.
   */
  private askForLoad = (event: NavigateEvent) => {
    const {navigationType, destination, formData} = event;
    const isLoad = !destination.sameDocument && navigationType !== 'traverse' && !formData;
    if (isLoad && !this.isOpening && !this.mayLoad(destination.url, navigationType)) {
      event.preventDefault();
    }
  };

  private tellTouch = ({type, detail, clientX, clientY}: MouseEvent) => {
    const {left = 0, top = 0} = this.frame.current?.getBoundingClientRect() ?? {};
    this.frame.current?.dispatchEvent(
      new PointerEvent(type, {detail, clientX: left + clientX, clientY: top + clientY}),
    );
  };

  /** The frame's own history; the window's would lead out of the app. */
  private get history() {
    return this.page ? (this.frame.current?.contentWindow as {navigation?: Navigation} | null)?.navigation : undefined;
  }

  postMessage(text: string) {
    this.frame.current?.contentWindow?.postMessage(text, '*');
  }

  injectJavaScript(script: string) {
    const {page} = this;
    // The page may be an SVG picture. It has no head, and only runs scripts that are made as HTML elements.
    const element = page?.createElementNS('http://www.w3.org/1999/xhtml', 'script') as HTMLScriptElement | undefined;
    if (element) {
      // `MESSAGES` comes first, because this may be the first script that the page gets.
      element.text = `${MESSAGES}${script}`;
      page?.documentElement?.append(element);
      element.remove();
    }
  }

  reload() {
    if (this.page) {
      this.page.location.reload();
    } else if (this.frame.current) {
      this.isOpening = true;
      this.frame.current.src = this.address;
    }
  }

  stopLoading() {
    if (this.page) {
      this.frame.current?.contentWindow?.stop();
    }
  }

  goBack() {
    this.history?.back();
  }

  goForward() {
    this.history?.forward();
  }

  canGoBack() {
    return false;
  }

  canGoForward() {
    return false;
  }

  getWebViewRef() {
    return this.frame.current;
  }

  override render() {
    const {source, containerStyle} = this.props;
    const sandbox = source && 'html' in source ? 'allow-scripts' : PAGE_RIGHTS;
    return (
      <View style={[styles.container, containerStyle]}>
        <iframe ref={this.frame} title="网页" style={frameStyle} sandbox={sandbox} onLoad={this.loaded} />
        {this.state.hasFailed ? this.props.renderError?.(undefined, 0, '') : null}
      </View>
    );
  }
}

// Without `minHeight`, a frame would be at least 150 high.
const frameStyle = {flex: 1, minHeight: 0, width: '100%', border: 'none'} as const;

const styles = StyleSheet.create({container: {flex: 1, overflow: 'hidden'}});
