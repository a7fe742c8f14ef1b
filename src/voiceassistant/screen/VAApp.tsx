import {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Provider, useDispatch, useSelector} from 'react-redux';
import {postEvent} from '../../core/api/statistics';
import {MSG_LOGIN, MSG_LOGOUT, ORG_STATUS_CHANGE} from '../../core/EventNames';
import {hearEvent, hostEvent} from '../../core/events';
import {type Navigation, openers, type Route, showTab} from '../../core/navigation';
import {addOpenPage} from '../../core/openPages';
import {PAGE_VENTARO_JQR} from '../../core/StatIds';
import {isScreen} from '../../core/screens';
import {VAModalHost} from '../chat/modals/VAModalHost';
import {ShootingStar} from '../chat/ShootingStar';
import {doChangePicture, doChangeUser, doOpenAssistant, doUpdateInit} from '../services/NativeInitActions';
import {EVENTCONFIG} from '../services/VAHostBridge';
import {JUMP_BROWSER} from '../state/chatEvents';
import type {VADispatch, VAState} from '../state/reducers';
import {store} from '../state/store';
import type {HostConfig} from '../state/VAGlobalStatus';
import {DebugMenuBall} from './DebugMenuBall';
import {LogConsole} from './LogConsole';
import {VARobotMain} from './VARobotMain';
import {VATopBar} from './VATopBar';

type Props = {navigation: Navigation; route: Route<{gobackToFirstPage?: boolean}>};

/** The assistant's screen. The robot's page answers the questions. Everything around that page is drawn by the app. */
export const VAApp = (props: Props) => (
  <Provider store={store}>
    <Assistant {...props} />
  </Provider>
);

const Assistant = ({navigation, route}: Props) => {
  const dispatch = useDispatch<VADispatch>();
  const [isOpen, setIsOpen] = useState(false);

  // The views are drawn only after this. An opening begins without messages, so what they had posted before would be lost.
  useEffect(() => {
    const close = dispatch(doOpenAssistant());
    setIsOpen(true);
    postEvent(PAGE_VENTARO_JQR, '');
    return close;
  }, [dispatch]);

  useEffect(() => {
    const subscriptions = [
      hearEvent(EVENTCONFIG, (record) => dispatch(doUpdateInit(record as HostConfig))),
      ...[MSG_LOGOUT, MSG_LOGIN].map((event) => hearEvent(event, () => dispatch(doChangeUser()))),
      hearEvent(ORG_STATUS_CHANGE, () => dispatch(doChangePicture())),
    ];
    return () => {
      for (const subscription of subscriptions) {
        subscription.remove();
      }
    };
  }, [dispatch]);

  // A push message doesn't end the conversation.
  useEffect(() => addOpenPage(route.key, {props: {navigation, route}, isHalfDone: () => true}), [navigation, route]);

  usePages(navigation);

  const goBack = () => {
    if (route.params?.gobackToFirstPage) {
      showTab('FirstPage');
    } else {
      navigation.goBack();
    }
  };

  return (
    <View style={styles.screen}>
      {isOpen ? (
        <>
          <VATopBar backCallback={goBack} />
          <VARobotMain navigation={navigation} />
          <VAModalHost backCallback={goBack} />
          <ShootingStar />
          <DebugTools />
        </>
      ) : null}
    </View>
  );
};

/** Shown by the event "console", for developers. */
const DebugTools = () => {
  const [isShown, setIsShown] = useState(false);
  const [hasConsole, setHasConsole] = useState(false);
  useEffect(() => {
    const subscription = hearEvent(hostEvent('console'), (wanted?: {showConsole?: unknown}) => {
      setIsShown(Boolean(wanted?.showConsole));
      setHasConsole(Boolean(wanted?.showConsole));
    });
    return () => subscription.remove();
  }, []);
  const toggle = () => setHasConsole((has) => !has);
  return (
    <>
      {hasConsole ? (
        <View style={styles.console}>
          <LogConsole onPressHide={toggle} />
        </View>
      ) : null}
      {isShown ? <DebugMenuBall onPress={toggle} /> : null}
    </>
  );
};

/** Opens the pages that answers lead to, while the assistant is what the user looks at. */
const usePages = (navigation: Navigation) => {
  const {pageName, url, currentTime, extraData} = useSelector(({PageJumpReducer}: VAState) => PageJumpReducer);
  useEffect(() => {
    const subscription = hearEvent(JUMP_BROWSER, (page) => {
      if (navigation.isFocused()) {
        openers(navigation).push('BrowserPage', {url: page.url, title: '详情'});
      }
    });
    return () => subscription.remove();
  }, [navigation]);

  const handled = useRef(currentTime);
  useEffect(() => {
    if (currentTime === handled.current) {
      return;
    }
    handled.current = currentTime;
    if (!navigation.isFocused()) {
      return;
    }
    if (url) {
      openers(navigation).push('BrowserPage', {url, title: '详情'});
    } else if (isScreen(pageName)) {
      openers(navigation).push(pageName, {extraData});
    }
  }, [navigation, pageName, url, currentTime, extraData]);
};

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: '#f5f5f5'},
  console: {position: 'absolute', top: '50%', left: 0, right: 0, bottom: 0},
});
