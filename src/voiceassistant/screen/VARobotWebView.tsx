import {useEffect, useRef} from 'react';
import {useDispatch, useSelector} from 'react-redux';
import {isFromServerOf} from '../../commonView/BrowserPage/pageTrust';
import {VAWebView} from '../../commonView/BrowserPage/VAWebView';
import type {NavState, PageMessageEvent, VAWebViewProps} from '../../commonView/BrowserPage/VAWebView.types';
import {DEFAULT_WEB_VIEW_PROPS} from '../../commonView/BrowserPage/webViewProps';
import {Logger} from '../../core/Logger';
import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';
import {OPERATION_APP_INIT_COMEFROM, OPERATION_PAGE_LOADED, type RobotMessage} from '../language/RobotOperations';
import {jumpBrowser} from '../services/VAHostBridge';
import {doOnMessage} from '../services/VARobotMessageBridge';
import type {VADispatch, VAState} from '../state/reducers';
import {doForgetPage, doTakeMessages} from '../state/VARobotReducer';

/** A script's own separators would end the text that they stand in. */
const scriptText = (text: string) =>
  JSON.stringify(text).replace(/[\u2028\u2029]/g, (mark) => `\\u${mark.charCodeAt(0).toString(16)}`);

/** The page's answer to each message: that it has taken it. */
const OPERATION_TAKEN = 'taken';

/**
 * A page may be replaced at any moment, and the next can take nothing until it has its configuration. So each says what it has
 * taken, before it does anything about it.
 */
const callPage = (message: RobotMessage, content: number) => `(function (page) {
  window.isConfigured = window.isConfigured || ${message.operation === OPERATION_APP_INIT_COMEFROM};
  if (page && window.isConfigured) {
    ReactNativeWebView.postMessage(${scriptText(JSON.stringify({operation: OPERATION_TAKEN, content}))});
    page.appCallWebview(${scriptText(JSON.stringify(message))});
  }
})(typeof sn === 'object' && sn.yuyinzhushou); true;`;

/** A page that says nothing for so long isn't the robot's (a hotel's login, say), or its server is silent. */
const SILENCE_MS = 10_000;

const withoutQuery = (address: string) => address.split(/[?#]/)[0];
const withoutPlace = (address: string) => address.split('#')[0];

/** The signature is for the page alone. */
const loggedText = ({operation, content}: RobotMessage) =>
  JSON.stringify({operation, content: isRecord(content) ? {...content, secret: undefined} : content});

type Props = {
  /** The page can't be loaded, has died, or takes nothing any more. */
  onFailure: () => void;
};

/**
 * The robot's page, and the only way for messages to it and from it. It speaks for the user and gets their signature, so only a
 * page of the robot's own server is heard and told anything, wherever a link has led.
 */
export const VARobotWebView = ({onFailure}: Props) => {
  const dispatch = useDispatch<VADispatch>();
  const address = useSelector(({VAURLReducer}: VAState) => VAURLReducer.va_robot_url);
  const {messages, isReady} = useSelector(({VARobotReducer}: VAState) => VARobotReducer);
  const webView = useRef<VAWebView>(null);
  const shown = useRef(address);
  /** What this page was told, whether or not it could take it. */
  const told = useRef<RobotMessage[]>([]);
  /** The page loads anew, and still stands there: its links go on to open screens of their own. */
  const isLeaving = useRef(false);

  useEffect(() => {
    if (!isReady || !isFromServerOf(address, shown.current)) {
      return;
    }
    for (const message of messages.filter((one) => !told.current.includes(one))) {
      Logger.log('**通知到网页**', loggedText(message));
      webView.current?.injectJavaScript(callPage(message, told.current.push(message) - 1));
    }
  }, [messages, isReady, address]);

  /** What the page owes: that it speaks at all, then that it takes the oldest message. */
  const awaited = isReady ? messages[0] : OPERATION_PAGE_LOADED;
  useEffect(() => {
    if (awaited) {
      const timer = setTimeout(onFailure, SILENCE_MS);
      return () => clearTimeout(timer);
    }
    return undefined;
  }, [awaited, onFailure]);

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

  /** Until it speaks, a page may lead on to the robot's; and that may load itself anew. Other pages would take its place. */
  const mayLoad: VAWebViewProps['onShouldStartLoadWithRequest'] = ({url, isTopFrame = true, navigationType}) => {
    if (!isTopFrame || !(isReady || isLeaving.current)) {
      return true;
    }
    if (![address, shown.current].map(withoutQuery).includes(withoutQuery(url))) {
      jumpBrowser(url);
      return false;
    }
    // It goes on listening until the next is there, and would take questions with it. A place within it is no load.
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
      // Its server isn't among those that get the session's cookies.
      isOwnPage={(page) => isFromServerOf(address, page)}
      onShouldStartLoadWithRequest={mayLoad}
      onNavigationStateChange={follow}
      onError={onFailure}
      onHttpError={onFailure}
      onRenderProcessGone={onFailure}
      onContentProcessDidTerminate={onFailure}
    />
  );
};
