import {createRef} from 'react';
import {Animated, Easing, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_LOGIN, MSG_LOGOUT, MSG_UPDATE_UNREADER} from '../../../core/EventNames';
import {forSameUser, isLogin} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {isConnected} from '../../../core/messages/MqttMgr';
import {EVENT_RECEIVE_MESSAGE, EVENT_STATUS_CHANGE, getAllUnread} from '../../../core/native/TLIMModule';
import {ID_JIAKEHU, PAGE_VENTARO_KEHU} from '../../../core/StatIds';
import {BelowStatusBar} from '../../../tessara/BelowStatusBar';
import {onePx} from '../../../tessara/ScreenMetrics';
import {AnimatedText} from '../../../tessara/Text';
import {ViewPager} from '../../../tessara/ViewPager';
import {ClientListComp} from '../ClientListComp/ClientListComp';
import {ConversationPage} from '../ConversationPage/ConversationPage';
import {UnreadBadge} from '../UnreadBadge';

const TITLES = ['客户', '消息'];
const MESSAGES = 1;

const SELECTED = 24;
const UNSELECTED = 16;

type State = {pageIndex: number; unread: number};

/** The clients tab: the manager's clients, and the talks with them. */
export class ClientPage extends BasePage<State> {
  override isPage = false;
  override state: State = {pageIndex: 0, unread: 0};

  private pager = createRef<ViewPager>();
  private titleSizes = TITLES.map((_title, i) => new Animated.Value(i === 0 ? SELECTED : UNSELECTED));

  /** The lists inside read this to know whether they are in sight. */
  get pageIndex() {
    return this.state.pageIndex;
  }

  override getPageName() {
    return PAGE_VENTARO_KEHU;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.listen(EVENT_RECEIVE_MESSAGE, this.updateUnread);
    this.listen(MSG_UPDATE_UNREADER, this.updateUnread);
    this.listen(EVENT_STATUS_CHANGE, this.initData);
    this.listen(MSG_LOGIN, this.initData);
    this.listen(MSG_LOGOUT, this.initData);
    this.initData();
  }

  private initData = () => {
    if (isLogin() && isConnected()) {
      this.updateUnread();
    } else {
      this.setUnread(0);
    }
  };

  private updateUnread = () => getAllUnread(forSameUser((unread: number) => this.setUnread(unread)));

  private setUnread(unread: number) {
    if (!this.isUnmount) {
      this.setState({unread});
    }
  }

  private switchToOther(pageIndex: number) {
    if (pageIndex !== this.state.pageIndex) {
      this.setState({pageIndex});
      this.pager.current?.setPage(pageIndex, false);
    }
    this.startAnimated(pageIndex);
  }

  private startAnimated(selected: number) {
    Animated.parallel(
      this.titleSizes.map((size, i) =>
        Animated.timing(size, {
          toValue: i === selected ? SELECTED : UNSELECTED,
          duration: 200,
          easing: Easing.linear,
          useNativeDriver: false,
        }),
      ),
    ).start();
  }

  private addClient = () => {
    this.postEvent(ID_JIAKEHU);
    this.gotoPage('AddClientPage', null, true);
  };

  override renderPage() {
    const {navigation} = this.props;
    return (
      <View style={styles.page}>
        <BelowStatusBar height={44} style={styles.bar}>
          <View style={styles.titles} accessibilityRole="tablist">
            {TITLES.map((title, i) => this.renderTitle(title, i))}
          </View>
          <TouchableOpacity
            style={styles.add}
            accessibilityRole="button"
            accessibilityLabel="添加客户"
            onPress={this.addClient}
          >
            <Image source={Images.ic_add_client_black} />
          </TouchableOpacity>
        </BelowStatusBar>
        <ViewPager ref={this.pager} scrollEnabled={false} drawsAll>
          {[
            <ClientListComp key="clients" navigation={navigation} parentPage={this} initRefresh />,
            <ConversationPage key="messages" navigation={navigation} parentPage={this} initRefresh />,
          ]}
        </ViewPager>
      </View>
    );
  }

  private renderTitle(title: string, i: number) {
    const isSelected = i === this.state.pageIndex;
    return (
      <TouchableOpacity
        key={title}
        style={styles.title}
        accessibilityRole="tab"
        aria-selected={isSelected}
        onPress={() => this.switchToOther(i)}
      >
        <View>
          <AnimatedText
            style={[
              styles.titleText,
              {fontSize: this.titleSizes[i]},
              isSelected && styles.selected,
              i === MESSAGES && styles.counted,
            ]}
          >
            {title}
          </AnimatedText>
          {i === MESSAGES ? <UnreadBadge count={this.state.unread} /> : null}
        </View>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  bar: {
    paddingLeft: 8,
    flexDirection: 'row',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
  },
  titles: {flex: 1, flexDirection: 'row'},
  title: {height: 44, paddingHorizontal: 8, justifyContent: 'center'},
  titleText: {color: Colors.gray_69707F},
  // The text has the padding, not the view around it: on a phone, the badge's place would be counted without that padding.
  counted: {paddingRight: 10},
  selected: {fontWeight: 'bold', color: Colors.black_262626},
  add: {width: 48, height: 44, alignItems: 'center', justifyContent: 'center'},
});
