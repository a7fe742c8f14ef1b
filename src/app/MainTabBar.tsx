import {Image, type ImageSourcePropType, Pressable, StyleSheet, View} from 'react-native';
import {queryMessageCenter} from '../core/api/app';
import {postEvent} from '../core/api/statistics';
import {Colors} from '../core/Colors';
import {TAB_BAR_HEIGHT} from '../core/CommonStyles';
import {
  CHANGE_PRODUCT_TAB_STATUS,
  CLEAR_NEW_MESSAGE,
  GET_NEW_MESSAGE,
  JUMP_TO_OTHER_TAB,
  MSG_GOBACK_HOME,
  MSG_GOTO_HOME,
  MSG_LOGIN,
  MSG_LOGOUT,
  MSG_UPDATE_UNREADER,
  PRESS_TAB,
  THEME_WILL_CHANGE_NOTIFICATION,
} from '../core/EventNames';
import {raiseEvent} from '../core/events';
import {forSameUser, GlobalData, isLogin} from '../core/GlobalData';
import {Images} from '../core/Images';
import {isConnected} from '../core/messages/MqttMgr';
import {CONNECT_SUCC} from '../core/native/NativeResultCodes';
import {EVENT_RECEIVE_MESSAGE, EVENT_STATUS_CHANGE, getAllUnread} from '../core/native/TLIMModule';
import type {ScreenName} from '../core/navigation';
import {PageView} from '../core/PageView';
import {
  PAGE_VENTARO_CHANPIN,
  PAGE_VENTARO_INDEX,
  PAGE_VENTARO_KEHU,
  PAGE_VENTARO_WODE,
  PAGE_VENTARO_ZIXUAN,
} from '../core/StatIds';
import {getValue, saveValue} from '../core/StorageUtils';
import {Text} from '../tessara/Text';
import type {tabs} from './routes';

const MESSAGE_POLL_MS = 20000;

type Tab = keyof typeof tabs;

type Item = {
  label: string;
  pageId: string;
  icon: ImageSourcePropType;
  blue: ImageSourcePropType;
  black: ImageSourcePropType;
};

const items: Record<Tab, Item> = {
  FirstPage: {
    label: '首页',
    pageId: PAGE_VENTARO_INDEX,
    icon: Images.tab_main_unsel,
    blue: Images.tab_main_blue_seled,
    black: Images.tab_main_blue_seled,
  },
  ClientPage: {
    label: '客户',
    pageId: PAGE_VENTARO_KEHU,
    icon: Images.tab_client_unsel,
    blue: Images.tab_client_blue_seled,
    black: Images.tab_client_bla_seled,
  },
  FavMainPage: {
    label: '自选',
    pageId: PAGE_VENTARO_ZIXUAN,
    icon: Images.tab_zixuan_unsel,
    blue: Images.tab_zixuan_blue_seled,
    black: Images.tab_zixuan_bla_seled,
  },
  ProductPage: {
    label: '数据',
    pageId: PAGE_VENTARO_CHANPIN,
    icon: Images.tab_product_unsel,
    blue: Images.tab_product_blue_seled,
    black: Images.tab_product_bla_seled,
  },
  MinePage: {
    label: '我的',
    pageId: PAGE_VENTARO_WODE,
    icon: Images.tab_mine_unsel,
    blue: Images.tab_mine_blue_seled,
    black: Images.tab_mine_bla_seled,
  },
};

/** The home tab in news mode, where its button leads back to the top. */
const backHome = {label: '回到首页', icon: Images.gohome_gray, blue: Images.gohome_blue, black: Images.gohome_blue};

export type TabState = {index: number; routes: {key: string; name: Tab}[]};

type Props = {
  tabState: TabState;
  jumpTo: (name: string) => void;
};

type State = {themeName: string; chatUnread: number; gohome: boolean};

/**
 * The bottom bar. It has the main screen's `navigation`, so `onResume` runs when the tabs come into sight, whichever tab is
 * selected, and `onStop` when another screen covers them.
 */
export class MainTabBar extends PageView<State, object, Props> {
  override isPage = false;
  override state: State = {themeName: GlobalData.themeName, chatUnread: 0, gohome: false};

  /** The time of the newest message in the message centre that the app knows of. It is stored once the user has seen it. */
  private time = '';
  private poll?: ReturnType<typeof setInterval>;
  private unreadTimer?: ReturnType<typeof setTimeout>;

  override componentDidMount() {
    super.componentDidMount();
    this.listen(THEME_WILL_CHANGE_NOTIFICATION, (themeName) => this.setState({themeName}));
    this.listen(MSG_UPDATE_UNREADER, () => this.updateUnread());
    this.listen(JUMP_TO_OTHER_TAB, (name) => this.jumpToOtherTab(name));
    this.listen(MSG_GOTO_HOME, () => this.setState({gohome: true}));
    this.listen(MSG_GOBACK_HOME, () => this.setState({gohome: false}));
    this.listen(CHANGE_PRODUCT_TAB_STATUS, () => this.forceUpdate());
    this.listen(MSG_LOGIN, () => {
      // The login has taken away the mark. If the same user hasn't seen the newest message yet, it must come back.
      this.time = '';
      this.startListenNewMessageInterval();
      this.checkUnread();
    });
    this.listen(MSG_LOGOUT, () => this.forgetUser());
    this.listen(CLEAR_NEW_MESSAGE, (newest) => {
      if (newest) {
        this.time = String(Math.max(newest, Number(this.time)));
      }
      if (isLogin()) {
        saveValue(GlobalData.userInfo.userId, this.time);
      }
      this.forceUpdate();
    });
    this.listen(EVENT_RECEIVE_MESSAGE, () => this.updateUnread());
    this.listen(EVENT_STATUS_CHANGE, (code: unknown) => code === CONNECT_SUCC && this.updateUnread());
    this.checkUnread();
  }

  override componentDidUpdate({tabState: before}: Props) {
    const {index, routes} = this.props.tabState;
    const name = routes[index]?.name;
    if (name && index !== before.index) {
      raiseEvent(PRESS_TAB, name);
      postEvent(items[name].pageId, '');
    }
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.stopTimers();
  }

  override onResume() {
    this.startListenNewMessageInterval();
  }

  override onStop() {
    clearInterval(this.poll);
  }

  pressTab(index: number) {
    const {routes, index: current} = this.props.tabState;
    const route = routes[index];
    if (!route) {
      return;
    }
    if (index !== current) {
      this.props.jumpTo(route.name);
    } else if (index === 0 && this.state.gohome) {
      raiseEvent(MSG_GOBACK_HOME);
    }
  }

  /** For other screens that want to show a tab. All screens above the tabs close first, and may ask before that. */
  private jumpToOtherTab(name: ScreenName) {
    const {index, routes} = this.props.tabState;
    const asked = routes.find((route) => route.name === name);
    if (asked) {
      this.navigate('Main', {screen: asked.name});
    }
    if (asked === routes[index] && this.props.navigation?.isFocused()) {
      this.pressTab(index);
    }
  }

  /** The count is known only once the chat is connected, which takes a moment after the start. So this tries a few times. */
  private checkUnread(delay = 500) {
    clearTimeout(this.unreadTimer);
    if (!isLogin()) {
      return;
    }
    if (isConnected()) {
      this.updateUnread();
    } else if (delay <= 2000) {
      this.unreadTimer = setTimeout(() => this.checkUnread(delay + 500), delay);
    }
  }

  updateUnread() {
    getAllUnread(
      forSameUser((chatUnread: number) => {
        if (!this.isUnmount) {
          this.setState({chatUnread});
        }
      }),
    );
  }

  /** Looks for new messages in the message centre while the tabs are in sight. */
  startListenNewMessageInterval() {
    if (!isLogin() || !this.isResume) {
      return;
    }
    if (!this.time) {
      getValue(GlobalData.userInfo.userId).then(
        forSameUser((time: string | null) => {
          this.time ||= time ?? '';
        }),
      );
    }
    clearInterval(this.poll);
    this.poll = setInterval(() => this.lookForNewMessage(), MESSAGE_POLL_MS);
  }

  private lookForNewMessage() {
    if (GlobalData.hasNewMessage) {
      return;
    }
    queryMessageCenter(undefined, 1, 'new', (isSucc, data) => {
      const newest = isSucc ? data.list?.[0] : undefined;
      // The user may have opened the message centre meanwhile, which shows the newest.
      if (!newest || !this.isResume || String(newest.time) === this.time) {
        return;
      }
      this.time = String(newest.time);
      GlobalData.hasNewMessage = true;
      this.forceUpdate();
      raiseEvent(GET_NEW_MESSAGE);
    });
  }

  private forgetUser() {
    this.stopTimers();
    this.time = '';
    this.setState({chatUnread: 0});
  }

  private stopTimers() {
    clearInterval(this.poll);
    clearTimeout(this.unreadTimer);
  }

  private renderMark(name: Tab) {
    const {chatUnread} = this.state;
    const {localData, hasNewMessage} = GlobalData;
    if (name === 'ClientPage' && chatUnread > 0) {
      return (
        <View style={styles.badge}>
          <Text style={[styles.count, {fontSize: chatUnread < 10 ? 11 : 8}]}>
            {chatUnread > 99 ? '99+' : chatUnread}
          </Text>
        </View>
      );
    }
    const hasNews =
      name === 'ProductPage'
        ? localData.is_first_open_theme_fund && localData.is_first_open_new_dev_fund
        : name === 'MinePage' && hasNewMessage;
    return hasNews ? <View style={styles.dot} /> : null;
  }

  override render() {
    const {index: selected, routes} = this.props.tabState;
    const isBlack = this.state.themeName === 'black';
    return (
      <View style={styles.bar} accessibilityRole="tablist">
        {routes.map(({key, name}, index) => {
          const item = {...items[name], ...(index === 0 && this.state.gohome ? backHome : null)};
          const isSelected = index === selected;
          const color = isSelected ? (isBlack ? Colors.black_323232 : Colors.blue_467CFE) : Colors.white_AFB4C9;
          return (
            <Pressable
              key={key}
              style={({pressed}) => [styles.item, pressed && styles.pressed]}
              onPress={() => this.pressTab(index)}
              accessibilityRole="tab"
              aria-selected={isSelected}
            >
              <Image source={isSelected ? (isBlack ? item.black : item.blue) : item.icon} style={styles.icon} />
              <Text style={[styles.label, {color}]}>{item.label}</Text>
              {this.renderMark(name)}
            </Pressable>
          );
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: TAB_BAR_HEIGHT,
    backgroundColor: Colors.white,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.gray_E9E9E9,
  },
  item: {flex: 1, alignItems: 'center', paddingTop: 6},
  pressed: {opacity: 0.8},
  icon: {width: 22, height: 22},
  label: {fontSize: 10, marginTop: 3},
  badge: {
    position: 'absolute',
    top: 3,
    left: '50%',
    marginLeft: 5,
    minWidth: 16,
    height: 16,
    paddingHorizontal: 4,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.red_FA4C4C,
  },
  count: {color: Colors.white, fontWeight: '500'},
  dot: {
    position: 'absolute',
    top: 5,
    left: '50%',
    marginLeft: 10,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: '#ff5b60',
  },
});
