import {useEffect, useRef} from 'react';
import {useDispatch, useSelector} from 'react-redux';
import {isFromServerOf} from '../../commonView/BrowserPage/pageTrust';
import {VAWebView} from '../../commonView/BrowserPage/VAWebView';
import type {PageMessageEvent} from '../../commonView/BrowserPage/VAWebView.types';
import {DEFAULT_WEB_VIEW_PROPS} from '../../commonView/BrowserPage/webViewProps';
import {Logger} from '../../core/Logger';
import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';
import type {RobotMessage} from '../language/RobotOperations';
import {doOnMessage} from '../services/VARobotMessageBridge';
import type {VADispatch, VAState} from '../state/reducers';
import {doTakeMessages} from '../state/VARobotReducer';

/** A script's own separators would end the text that they stand in. */
const scriptText = (text: string) =>
  JSON.stringify(text).replace(/[\u2028\u2029]/g, (mark) => `\\u${mark.charCodeAt(0).toString(16)}`);

const callPage = (message: RobotMessage) =>
  `sn.yuyinzhushou.appCallWebview(${scriptText(JSON.stringify(message))}); true;`;

/** The signature is for the page alone. */
const loggedText = ({operation, content}: RobotMessage) =>
  JSON.stringify({operation, content: isRecord(content) ? {...content, secret: undefined} : content});

type Props = {
  onLoad?: () => void;
  /** The page can't be loaded, or has died. */
  onFailure: () => void;
};

/**
 * The robot's page, and the only way for messages to it and from it. It speaks for the user and gets their signature, so only a
 * page of the robot's own server is heard and told anything, wherever a link has led.
 */
export const VARobotWebView = ({onLoad, onFailure}: Props) => {
  const dispatch = useDispatch<VADispatch>();
  const address = useSelector(({VAURLReducer}: VAState) => VAURLReducer.va_robot_url);
  const {messages, isReady} = useSelector(({VARobotReducer}: VAState) => VARobotReducer);
  const webView = useRef<VAWebView>(null);
  const shown = useRef(address);

  useEffect(() => {
    if (!isReady || messages.length === 0 || !isFromServerOf(address, shown.current)) {
      return;
    }
    for (const {operation, content} of messages) {
      Logger.log('**通知到网页**', loggedText({operation, content}));
      webView.current?.injectJavaScript(callPage({operation, content}));
    }
    dispatch(doTakeMessages(messages));
  }, [dispatch, messages, isReady, address]);

  const hear = ({nativeEvent: {data, url}}: PageMessageEvent) => {
    const message = parseStored(data);
    if (isRecord(message) && isFromServerOf(address, url ?? shown.current)) {
      Logger.log('**通知到本地**', data);
      dispatch(doOnMessage(message as RobotMessage));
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
      onNavigationStateChange={({url}) => {
        shown.current = url;
      }}
      onLoad={onLoad}
      onError={onFailure}
      onHttpError={onFailure}
      onRenderProcessGone={onFailure}
    />
  );
};
