import {useEffect, useRef} from 'react';
import {useDispatch, useSelector} from 'react-redux';
import {isFromServerOf} from '../../commonView/BrowserPage/pageTrust';
import {VAWebView} from '../../commonView/BrowserPage/VAWebView';
import type {NavState, PageMessageEvent, VAWebViewProps} from '../../commonView/BrowserPage/VAWebView.types';
import {DEFAULT_WEB_VIEW_PROPS} from '../../commonView/BrowserPage/webViewProps';
import {noteWebPage} from '../../core/api/foreignSession';
import {Logger} from '../../core/Logger';
import {useScreen} from '../../core/navigation';
import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';
import {waitInSight} from '../../core/whileInSight';
import {OPERATION_APP_INIT_COMEFROM, OPERATION_PAGE_LOADED, type RobotMessage} from '../language/RobotOperations';
import {jumpBrowser} from '../services/VAHostBridge';
import {doOnMessage} from '../services/VARobotMessageBridge';
import type {VADispatch, VAState} from '../state/reducers';
import {doForgetPage, doTakeMessages} from '../state/VARobotReducer';

/** The text as it is written in a script. Two characters that JSON allows would end a line there, so they are escaped. */
const scriptText = (text: string) =>
  JSON.stringify(text).replace(/[\u2028\u2029]/g, (mark) => `\\u${mark.charCodeAt(0).toString(16)}`);

/** With this operation the page confirms each message that it takes. */
const OPERATION_TAKEN = 'taken';

/**
 * The script that hands a message to the page. `content` is the message's place in `told`.
 *
 * A new page may replace this one at any moment, and takes nothing before its configuration. So the script confirms each message
 * that the page takes. Only then does the page act on it.
 */
const callPage = (message: RobotMessage, content: number) => `(function (page) {
  window.isConfigured = window.isConfigured || ${message.operation === OPERATION_APP_INIT_COMEFROM};
  if (page && window.isConfigured) {
    ReactNativeWebView.postMessage(${scriptText(JSON.stringify({operation: OPERATION_TAKEN, content}))});
    page.appCallWebview(${scriptText(JSON.stringify(message))});
  }
})(typeof sn === 'object' && sn.yuyinzhushou); true;`;

/**
 * The page is given up if it stays silent for this time while the user looks at it. Its server is down, or another page came, such as a
 * hotel's login.
 */
const SILENCE_MS = 10_000;

const withoutQuery = (address: string) => address.split(/[?#]/)[0];
const withoutPlace = (address: string) => address.split('#')[0];

/** The message without the user's signature (`secret`), which must not be logged. */
const loggedText = ({operation, content}: RobotMessage) =>
  JSON.stringify({operation, content: isRecord(content) ? {...content, secret: undefined} : content});

type Props = {
  /** The page can't be loaded, has died, or takes nothing any more. */
  onFailure: () => void;
};

/**
 * Shows the robot's page, and exchanges all messages with it. The page acts for the user and gets their signature. But a link may
 * lead to some other page. So only pages from the robot's own server get messages, and only they are listened to.
 */
export const VARobotWebView = ({onFailure}: Props) => {
  const dispatch = useDispatch<VADispatch>();
  const screen = useScreen();
  const address = useSelector(({VAURLReducer}: VAState) => VAURLReducer.va_robot_url);
  const {messages, isReady} = useSelector(({VARobotReducer}: VAState) => VARobotReducer);
  const webView = useRef<VAWebView>(null);
  const shown = useRef(address);
  /** All messages that were handed to this page, even if it couldn't take them. */
  const told = useRef<RobotMessage[]>([]);
  /** The page loads anew, but the old one is still shown. Its links must go on opening screens of their own. */
  const isLeaving = useRef(false);

  useEffect(noteWebPage, []);

  useEffect(() => {
    if (!isReady || !isFromServerOf(address, shown.current)) {
      return;
    }
    for (const message of messages.filter((one) => !told.current.includes(one))) {
      Logger.log('**通知到网页**', loggedText(message));
      webView.current?.injectJavaScript(callPage(message, told.current.push(message) - 1));
    }
  }, [messages, isReady, address]);

  /** What the page must do next: first say that it has loaded, and then take the oldest message. */
  const awaited = isReady ? messages[0] : OPERATION_PAGE_LOADED;
  useEffect(() => (awaited ? waitInSight(screen, onFailure, SILENCE_MS) : undefined), [awaited, onFailure, screen]);

  const hear = ({nativeEvent: {data, url}}: PageMessageEvent) => {
    const message = parseStored(data);
    if (!isRecord(message) || !isFromServerOf(address, url ?? shown.current)) {
      return;
    }
    if (message.operation === OPERATION_TAKEN) {
      dispatch(doTakeMessages(told.current.filter((_, i) => i === message.content)));
    } else {
      if (message.operation === OPERATION_PAGE_LOADED) {
        told.current = [];
      }
      Logger.log('**通知到本地**', data);
      dispatch(doOnMessage(message as RobotMessage));
    }
  };

  /**
   * Until the robot's page has loaded, any address may load, as it may lead there. After that, the page may only load itself
   * anew. Other addresses open in a screen of their own.
   */
  const mayLoad: VAWebViewProps['onShouldStartLoadWithRequest'] = ({url, isTopFrame = true, navigationType}) => {
    if (!isTopFrame || !(isReady || isLeaving.current)) {
      return true;
    }
    if (![address, shown.current].map(withoutQuery).includes(withoutQuery(url))) {
      jumpBrowser(url);
      return false;
    }
    // The old page listens until the new one is there. Questions that it took until then would be lost, so they wait. A link to a
    // place within the page loads nothing.
    const isPlace = url.includes('#') && withoutPlace(url) === withoutPlace(shown.current);
    if (!isPlace || navigationType === 'reload') {
      isLeaving.current = true;
      dispatch(doForgetPage());
    }
    return true;
  };
  const follow = ({url, newWebView}: NavState) => {
    if (newWebView) {
      jumpBrowser(url);
    } else {
      shown.current = url;
      isLeaving.current = false;
    }
  };

  Logger.log('***url***', address);
  return (
    <VAWebView
      {...DEFAULT_WEB_VIEW_PROPS}
      ref={webView}
      source={{uri: address}}
      style={{flex: 1, backgroundColor: '#f5f5f5'}}
      onMessage={hear}
      interceptUrl={1}
      onShouldStartLoadWithRequest={mayLoad}
      onNavigationStateChange={follow}
      onError={onFailure}
      onHttpError={onFailure}
      onRenderProcessGone={onFailure}
      onContentProcessDidTerminate={onFailure}
    />
  );
};
