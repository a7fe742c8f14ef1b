import {createRef, type ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SwipeDeleteHiddenItem} from '../../../commonView/lists/SwipeDeleteHiddenItem';
import {SearchBox} from '../../../commonView/search/SearchBox';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_LOGIN, MSG_LOGOUT, MSG_UPDATE_UNREADER} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {isLogin} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {Logger} from '../../../core/Logger';
import {
  doubtPeople,
  getConersationListAndUserInfo,
  getImsAndLoginMQTT,
  isConnected,
  isConnectFail,
  isInDoubt,
  linkUnlessTried,
} from '../../../core/messages/MqttMgr';
import {EVENT_OUTBOX_CHANGE} from '../../../core/messages/Outbox';
import type {KnownConversation} from '../../../core/native/MqttData';
import {delConersation, EVENT_RECEIVE_MESSAGE, EVENT_STATUS_CHANGE} from '../../../core/native/TLIMModule';
import {jumpChatPage} from '../../../core/people/clientPages';
import {watchPeople} from '../../../core/people/people';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {Text} from '../../../tessara/Text';
import {ConversationRow} from './ConversationRow';

const DELETE_WIDTH = 75;

type Props = {
  parentPage?: object;
  initRefresh?: boolean;
  emptyView?: ReactNode;
  /** Hides the line that says that the chat isn't connected. */
  hideConnectFail?: boolean;
  hideSearch?: boolean;
};

/** The manager's talks with clients and visitors, as the phone keeps them. */
export class ConversationPage extends BasePage<object, object, Props> {
  override isPage = false;
  /** Only a screen of its own has a title, not the list inside the clients tab. */
  override pageTitle = this.props.route && '消息';

  private list = createRef<CommonListView<KnownConversation>>();
  private timer?: ReturnType<typeof setTimeout>;
  /** The people whose rows are drawn, in sight or close to it. When people may have changed, only these are looked up again. */
  private drawn = new Set<string>();
  /** Whether the phone has told which talks there are. Before that, an empty list doesn't mean that there are none. */
  private isListed = false;
  /** Tries again when people couldn't be looked up. Until then they have no row, or an old name. */
  private again = this.keepAsking(() => this.list.current?.refresh(true));

  override componentDidMount() {
    super.componentDidMount();
    this.listen(EVENT_RECEIVE_MESSAGE, () => this.refreshSoon());
    this.listen(EVENT_STATUS_CHANGE, (code: number) => {
      Logger.log('ConversationComp', `status_change ${code}`);
      this.refresh();
    });
    this.listen(EVENT_OUTBOX_CHANGE, () => this.forceUpdate());
    this.listen(MSG_LOGIN, this.startAnew);
    this.listen(MSG_LOGOUT, this.startAnew);
    this.listen(MSG_UPDATE_UNREADER, this.refresh);
    this.whenGone(watchPeople(this.refresh));
    if (this.props.initRefresh || this.props.route) {
      this.refresh();
    }
  }

  /**
   * The user may have written a message, which is now the last one of its talk. And clients may have been deleted or renamed on
   * another phone: `doubtPeople` lets their names be looked up again.
   */
  override onResume(isInit: boolean) {
    if (!isInit) {
      doubtPeople();
      this.refresh();
    }
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearTimeout(this.timer);
  }

  private refresh = () => {
    if (this.isListed) {
      this.list.current?.refresh();
    } else {
      this.list.current?.startAnew();
    }
  };

  private refreshSoon(isSilent = false) {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => (isSilent ? this.list.current?.refresh(true) : this.refresh()), 100);
  }

  private watchRow = (rid: string) => {
    this.drawn.add(rid);
    const talks: KnownConversation[] = this.list.current?.getData() ?? [];
    if (talks.some((talk) => talk.rid === rid && isInDoubt(talk))) {
      // Silent: the user has only scrolled, so the list must not look as if they had pulled it.
      this.refreshSoon(true);
    }
    return () => {
      this.drawn.delete(rid);
    };
  };

  private startAnew = () => {
    this.isListed = false;
    this.refresh();
  };

  private request: ListRequest<KnownConversation> = (_page, _size, done, rows: KnownConversation[]) => {
    const answer = (isSucc: boolean, conversations?: KnownConversation[]) => {
      if (done(isSucc, conversations)) {
        this.forceUpdate();
      }
    };
    if (!isLogin()) {
      answer(true, []);
      return;
    }
    linkUnlessTried();
    if (!isConnected()) {
      answer(true, rows);
      return;
    }
    const tell = this.again(() => {});
    getConersationListAndUserInfo(
      rows,
      (conversations, isLookedUp) => {
        tell(isLookedUp);
        // If there are talks, but the servers couldn't say with whom, this list is empty, too. That is a failure.
        const isSucc = isLookedUp || conversations.length > 0;
        this.isListed ||= isSucc;
        answer(isSucc, conversations);
      },
      ({rid}) => this.drawn.has(rid),
    );
  };

  private onRowDelete = ({cid, unread}: KnownConversation) => {
    delConersation(cid);
    if (Number(unread)) {
      raiseEvent(MSG_UPDATE_UNREADER);
    }
    this.refresh();
  };

  override renderPage() {
    const {emptyView, hideSearch} = this.props;
    return (
      <View style={styles.page}>
        {isLogin() && this.list.current?.hasData() && !hideSearch ? (
          <SearchBox placeholder="请输入客户名称" onPress={() => this.gotoPage('SearchConversationPage')} />
        ) : null}
        {this.renderConnectFail()}
        <CommonListView<KnownConversation>
          ref={this.list}
          request={this.request}
          renderItem={({item}) => (
            <ConversationRow
              conversation={item}
              watchRow={this.watchRow}
              onPress={() => jumpChatPage(this.props.navigation, item.client_id, item.visitor_id, item)}
            />
          )}
          keyExtractor={({cid}) => cid}
          enableLoadMore={false}
          useSwipeList
          rightOpenValue={-DELETE_WIDTH}
          disableRightSwipe
          closeOnRowPress
          renderHiddenItem={(data, rowMap) => (
            <SwipeDeleteHiddenItem data={data} rowMap={rowMap} onRowDelete={this.onRowDelete} />
          )}
          emptyView={emptyView}
          // Without a connection nobody knows whether there are messages. The line above the list says what is wrong.
          emptyMsg={isLogin() && !isConnected() ? '' : '暂无客户消息'}
        />
      </View>
    );
  }

  private renderConnectFail() {
    if (!isLogin() || isConnected() || this.props.hideConnectFail) {
      return null;
    }
    const hasFailed = isConnectFail();
    const reconnect = () => {
      getImsAndLoginMQTT();
      this.forceUpdate();
    };
    return (
      <TouchableOpacity
        style={styles.warning}
        disabled={!hasFailed}
        accessibilityRole={hasFailed ? 'button' : 'alert'}
        onPress={reconnect}
      >
        <Image source={Images.ic_warn_solid} />
        <Text style={styles.warningText}>
          {hasFailed ? '网络中断,请检查您的网络设置,点击重试' : '正在连接通讯服务,请稍后'}
        </Text>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  warning: {
    minHeight: 40,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: Colors.white_FEE9E5,
  },
  warningText: {fontSize: 13, color: Colors.black_595959},
});
