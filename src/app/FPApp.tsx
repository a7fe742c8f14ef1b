import NetInfo from '@react-native-community/netinfo';
import {createNavigationContainerRef, type ParamListBase} from '@react-navigation/native';
import {Component, createRef} from 'react';
import {StatusBar, StyleSheet} from 'react-native';
import {initialWindowMetrics, SafeAreaProvider} from 'react-native-safe-area-context';
import {addressIn} from '../core/addresses';
import {parseH5UrlTitle} from '../core/api/news';
import {postEvent} from '../core/api/statistics';
import {askAgainNow} from '../core/asking/keepAsking';
import {onlyNewest} from '../core/asking/onlyNewest';
import {FIND_NEW_EDITABLE_NEWS, MSG_HAS_NEW_VERSION_APP, MSG_LOGIN} from '../core/EventNames';
import {type AppEvent, hearEvent, type Listener, raiseEvent} from '../core/events';
import {isLogin} from '../core/GlobalData';
import {Logger} from '../core/Logger';
import {getImsAndLoginMQTT, isConnected} from '../core/messages/MqttMgr';
import {MqttData} from '../core/native/MqttData';
import {EVENT_STATUS_CHANGE, MSG_BACK_TO_FRONT} from '../core/native/TLIMModule';
import {MSG_PASTEBOARDURL} from '../core/native/UserModule';
import type {Navigation, ScreenName} from '../core/navigation';
import {watchDay} from '../core/newDay';
import {ID_WAILIAN, PAGE_VENTARO_ZHUANFA} from '../core/StatIds';
import type {ForwardFairyLinkDialog} from '../pages/home/ForwardFairyLinkDialog';
import {isSupportZfjlUrl} from '../pages/home/supportedLinks';
import {CommonDialog} from '../tessara/CommonDialog';
import {GestureRoot} from '../tessara/GestureRoot';
import {KeyboardSpace} from '../tessara/KeyboardSpace';
import {Overlay} from '../tessara/Overlay';
import {retryFailures} from '../tessara/renderEmptyComponent';
import {statusBarHeight, windowHeight, windowWidth} from '../tessara/ScreenMetrics';
import {StatusBarWatch} from '../tessara/systemBars';
import {AppWatch} from './AppWatch';
import {type FirstScreen, FPStackNavigator} from './FPStackNavigator';

const NEW_VERSION_DELAY_MS = 3000;

/** A phone knows its screen's size from the start, a browser doesn't. Without a size nothing is drawn until it is measured. */
const {frame, insets} = initialWindowMetrics ?? {
  frame: {x: 0, y: 0, width: windowWidth(), height: windowHeight()},
  insets: {top: 0, right: 0, bottom: 0, left: 0},
};

type State = {
  /** True once the tabs are shown. Before that the user may not have agreed to the privacy terms, and no data may be sent. */
  isStarted: boolean;
  /** Its code is loaded when the first link is copied. */
  LinkDialog?: typeof ForwardFairyLinkDialog;
};

/** The frame around every screen. It answers to what happens outside the app: copied links, a lost chat link, a new version. */
export class FPApp extends Component<{firstScreen: FirstScreen}, State> {
  override state: State = {isStarted: false};

  /**
   * Each frame has its own: Android can start the app again in the same process, and may unmount the old frame after the new one
   * is mounted. That would empty a `navigator` that both share.
   */
  private navigator = createNavigationContainerRef<ParamListBase>();
  private dialog = createRef<CommonDialog>();
  /** The package only knows the status bar from the first start in this process. It may have been hidden then. */
  private initialMetrics = {frame, insets: {...insets, top: statusBarHeight()}};
  private newestLink = onlyNewest();
  private linkDialog = createRef<ForwardFairyLinkDialog>();
  private timers: ReturnType<typeof setTimeout>[] = [];
  private removers: (() => void)[] = [];

  override componentDidMount() {
    const on = <Event extends AppEvent>(event: Event, handler: Listener<Event>) => {
      const subscription = hearEvent(event, handler);
      this.removers.push(() => subscription.remove());
    };
    this.removers.push(watchDay());
    on(MSG_HAS_NEW_VERSION_APP, () => {
      this.timers.push(setTimeout(() => this.offerNewVersion(), NEW_VERSION_DELAY_MS));
    });
    // The screens hear of the login first: what they load again has no failure to retry.
    on(MSG_LOGIN, () => queueMicrotask(retryFailures));
    on(MSG_PASTEBOARDURL, (text) => this.takeCopiedLink(text));
    on(MSG_BACK_TO_FRONT, () => {
      if (!isConnected()) {
        Logger.log('FPApp', '自动重联');
        getImsAndLoginMQTT();
      }
      askAgainNow();
    });
    on(EVENT_STATUS_CHANGE, (code: unknown) => {
      Logger.log('FPApp', 'code', code);
      if (typeof code === 'number') {
        MqttData.connectStatus = code;
      }
    });
    // By default NetInfo also sends a request every minute, to see whether the internet can be reached.
    NetInfo.configure({reachabilityShouldRun: () => false});
    this.removers.push(
      NetInfo.addEventListener(({isConnected: hasNetwork}) => {
        Logger.log('FPApp', 'networkChange');
        // This is only for a user whose chat credentials are missing. With them, `MSG_BACK_TO_FRONT` above links the chat again.
        if (!MqttData.loginName && isLogin()) {
          getImsAndLoginMQTT();
        }
        if (hasNetwork) {
          askAgainNow();
        }
      }),
    );
  }

  override componentWillUnmount() {
    Logger.log('FPApp', 'destroyed');
    this.timers.forEach(clearTimeout);
    for (const remove of this.removers) {
      remove();
    }
  }

  private async offerNewVersion() {
    const {showNewVersionAppDialog} = await import('../pages/mine/showNewVersionAppDialog');
    showNewVersionAppDialog(this.dialog.current);
  }

  private takeCopiedLink(text: string) {
    const url = addressIn(text);
    if (!this.state.isStarted || !isSupportZfjlUrl(url)) {
      return;
    }
    parseH5UrlTitle(
      url,
      this.newestLink((isSucc, article) => {
        if (!isSucc || !article) {
          return;
        }
        if (this.navigator.getCurrentRoute()?.name === ('ForwardFairyMainPage' satisfies ScreenName)) {
          raiseEvent(FIND_NEW_EDITABLE_NEWS, {...article, url});
          return;
        }
        postEvent(ID_WAILIAN, PAGE_VENTARO_ZHUANFA);
        import('../pages/home/ForwardFairyLinkDialog').then(({ForwardFairyLinkDialog: LinkDialog}) =>
          this.setState({LinkDialog}, () =>
            this.linkDialog.current?.showDialog(
              url,
              article.title,
              article.token,
              this.navigator as unknown as Navigation,
            ),
          ),
        );
      }),
    );
  }

  override render() {
    const {LinkDialog, isStarted} = this.state;
    const navigation = this.navigator as unknown as Navigation;
    return (
      <GestureRoot style={styles.frame}>
        <SafeAreaProvider initialMetrics={this.initialMetrics}>
          <StatusBarWatch />
          <StatusBar barStyle="dark-content" animated translucent backgroundColor="rgba(0, 0, 0, 0)" />
          <FPStackNavigator
            firstScreen={this.props.firstScreen}
            navigator={this.navigator}
            onStart={() => this.setState({isStarted: true})}
          />
          {isStarted && <AppWatch navigation={navigation} />}
          <KeyboardSpace />
          <CommonDialog ref={this.dialog} isModal />
          {LinkDialog && <LinkDialog ref={this.linkDialog} useModal />}
          <Overlay />
        </SafeAreaProvider>
      </GestureRoot>
    );
  }
}

const styles = StyleSheet.create({frame: {flex: 1}});
