import {createRef, type ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SearchBox} from '../../../commonView/search/SearchBox';
import {type ClientListItem, type ClientListSection, queryClientList} from '../../../core/api/clients';
import {queryPortfolioCalcStat, queryPortfolioProfit} from '../../../core/api/portfolios';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_LOGIN, MSG_LOGOUT} from '../../../core/EventNames';
import {GlobalData, isLogin} from '../../../core/GlobalData';
import {hearNewDay} from '../../../core/hearNewDay';
import {Images} from '../../../core/Images';
import {jumpChatPage, openClientMainPage} from '../../../core/people/clientPages';
import {type PersonChange, watchPeople} from '../../../core/people/people';
import {shortNameOf} from '../../../core/people/visitors';
import {ID_KEHUDIANJI, PAGE_VENTARO_KEHU} from '../../../core/StatIds';
import {Button} from '../../../tessara/Button';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {countReceivedIn} from '../../../tessara/countReceived';
import {statusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {deleteClient} from '../deleteClient';
import {ClientListGuide} from './ClientListGuide';
import {ClientRow} from './ClientRow';
import {ClientRowDeleteView, DELETE_WIDTH} from './ClientRowDeleteView';
import {type Profits, withFigures} from './clientFigures';

const ASK_FIGURES_MS = 10_000;
const HEADING_HEIGHT = 24;

type Props = {
  /** The screen around the list. The list is in sight while `pageIndex` is 0. */
  parentPage: {pageIndex: number};
  initRefresh?: boolean;
  emptyView?: ReactNode;
  hideSearch?: boolean;
  hideSectionHeader?: boolean;
  /** Whether the rows are the result of a search. Then their number stands above them. */
  isSearch?: boolean;
};

/** The manager's clients, and what their portfolios earn. */
export class ClientListComp extends BasePage<object, object, Props> {
  override isPage = false;

  private list = createRef<CommonListView<ClientListItem>>();
  private searchName = '';
  private total: string | number = '';
  private profits: Profits = {};
  /** Asks every few seconds whether the server has computed the figures, as that takes it a while. */
  private timer?: ReturnType<typeof setInterval>;

  override getCustomDialogProps() {
    return {rightBtnColor: Colors.red_FF3D33};
  }

  override componentDidMount() {
    super.componentDidMount();
    this.listen(MSG_LOGIN, this.startAnew);
    this.listen(MSG_LOGOUT, this.startAnew);
    this.whenGone(watchPeople(this.follow));
    this.whenGone(hearNewDay(() => this.updateFigures()));
    this.startTimer();
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.cancelTimer();
  }

  /** The user may have bought or sold something for a client on another screen. */
  override onResume(isInit: boolean) {
    if (!isInit) {
      this.forceUpdate();
      this.updateFigures();
    }
  }

  /** Sets the word to search for. The owner then refreshes the list, or empties it. */
  setName(name: string) {
    this.searchName = name;
    this.total = '';
    this.forceUpdate();
  }

  refresh() {
    this.list.current?.refresh();
  }

  reset() {
    this.list.current?.reset();
  }

  private startAnew = () => {
    this.profits = {};
    this.list.current?.reset();
    this.refreshListview();
  };

  private follow = (change: PersonChange) => {
    if (change.type === 'deleted') {
      const count = this.list.current?.removeIds([change.client_id]) ?? 0;
      // Until the server has told the number, there is none to take them from.
      this.total = this.total && Number(this.total) - count;
      this.forceUpdate();
    } else if (change.type === 'added' || change.type === 'edited') {
      this.refreshListview();
    }
  };

  private refreshListview() {
    this.list.current?.getSubListRef()?.scrollToOffset({offset: 0, animated: false});
    if (!this.props.isSearch || this.searchName) {
      this.refresh();
    }
    // The server has no figures for the portfolio of a new client yet.
    this.startTimer();
  }

  private get sections(): ClientListSection[] {
    return this.list.current?.getSections() ?? [];
  }

  /**
   * Changes the rows if there are any. Before a search has begun there are none, and `updateData` would make that look like an
   * empty result.
   */
  private changeRows(change: (sections: ClientListSection[]) => ClientListSection[]) {
    if (this.list.current?.hasData()) {
      this.list.current.updateData(change(this.sections));
    }
  }

  private get isInSight() {
    return this.isResume && this.props.parentPage.pageIndex === 0;
  }

  private request: ListRequest<ClientListItem> = (page, size, done) => {
    if (!isLogin()) {
      done(true, []);
      return;
    }
    queryClientList<ClientListSection>(
      'N',
      page,
      size,
      this.props.isSearch ? this.searchName : undefined,
      (isSucc, sections) => {
        const isTaken = isSucc
          ? done(true, withFigures(sections, this.profits), countReceivedIn(sections))
          : done(false);
        if (isTaken) {
          if (page === 1) {
            this.total = (isSucc && sections[0]?.total) || '';
          }
          this.forceUpdate();
        }
      },
    );
  };

  private startTimer() {
    this.timer ??= setInterval(this.refreshPortfolioCalcStat, ASK_FIGURES_MS);
  }

  private cancelTimer() {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private refreshPortfolioCalcStat = () => {
    if (isLogin() && this.isInSight) {
      queryPortfolioCalcStat((isSucc, isReady) => isSucc && isReady && this.loadFigures(true));
    }
  };

  private loadFigures(isReady: boolean) {
    queryPortfolioProfit((isSucc, profits) => {
      if (this.isUnmount || !isSucc) {
        return;
      }
      this.profits = profits;
      this.changeRows((sections) => withFigures(sections, profits));
      if (isReady) {
        this.cancelTimer();
      }
    });
  }

  private updateFigures() {
    if (isLogin() && this.list.current?.hasData()) {
      this.startTimer();
      queryPortfolioCalcStat((isSucc, isReady) => isSucc && this.loadFigures(isReady));
    }
  }

  private openClient(client: ClientListItem) {
    const {id, related_id, is_sent, portfolio_code, image} = client;
    this.postEvent(ID_KEHUDIANJI, PAGE_VENTARO_KEHU);
    openClientMainPage(this.push, id, shortNameOf(client), 'N', related_id, is_sent, portfolio_code, image);
  }

  private chat(client: ClientListItem) {
    const {id, image} = client;
    jumpChatPage(this.props.navigation, id, undefined, {name: shortNameOf(client), image});
  }

  private askToDelete = ({id}: ClientListItem) => {
    this.showTwoBtnDialog(null, '确定删除该客户?\n 删除后将无法撤销', '取消', '删除', null, () =>
      deleteClient(this, id),
    );
  };

  override renderPage() {
    const {initRefresh, hideSectionHeader, hideSearch, emptyView, isSearch} = this.props;
    const hasClients = this.sections.length > 0;
    return (
      <View style={[styles.page, hasClients && styles.between]}>
        {isLogin() && hasClients && !hideSearch ? (
          <SearchBox placeholder="请输入客户名称" onPress={() => this.gotoPage('SearchClientPage')} />
        ) : null}
        {isSearch && this.searchName && this.total ? (
          <Text style={styles.total}>
            共<Text style={styles.count}>{this.total}</Text>条结果
          </Text>
        ) : null}
        {this.renderGuide()}
        <CommonListView<ClientListItem>
          ref={this.list}
          initRefresh={initRefresh}
          request={this.request}
          pageStart={1}
          useSectionList
          stickySectionHeadersEnabled
          renderSectionHeader={
            hideSectionHeader ? undefined : ({section}) => <Text style={styles.heading}>{section.title}</Text>
          }
          renderItem={({item}) => (
            <ClientRow
              client={item}
              searchWord={this.searchName}
              onPress={() => this.openClient(item)}
              onChat={() => this.chat(item)}
            />
          )}
          keyExtractor={({id}) => id}
          useSwipeList
          rightOpenValue={-DELETE_WIDTH}
          disableRightSwipe
          closeOnRowPress
          renderHiddenItem={(data, rowMap) => (
            <ClientRowDeleteView data={data} rowMap={rowMap} deleteCallBack={this.askToDelete} />
          )}
          separatorHeight={12}
          separatorColor={Colors.gray_F5F5F7}
          enableFooterComponent
          emptyView={emptyView ?? this.renderEmpty()}
          keyboardShouldPersistTaps="handled"
        />
      </View>
    );
  }

  private renderGuide() {
    const [first] = this.sections[0]?.data ?? [];
    return GlobalData.localData.is_first_open_client_list && first && this.isInSight ? (
      <ClientListGuide
        // It measures its place once, and the status bar moves that.
        key={statusBarHeight()}
        client={first}
        below={this.props.hideSectionHeader ? 0 : HEADING_HEIGHT}
        outsideCancel
        onClose={() => this.forceUpdate()}
      />
    ) : null;
  }

  private renderEmpty() {
    return (
      <View style={styles.empty}>
        <Image source={Images.noData} />
        <Text style={styles.emptyText}>暂无客户,可从访客中添加或手动添加</Text>
        <Button
          style={styles.button}
          text="从访客中添加"
          onPress={() => this.gotoPage('VisitorListPage', null, true)}
        />
        <TouchableOpacity
          style={styles.byHand}
          accessibilityRole="button"
          onPress={() => this.gotoPage('AddClientPage', null, true)}
        >
          <Text style={styles.byHandText}>手动添加</Text>
        </TouchableOpacity>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  between: {backgroundColor: Colors.gray_F5F5F7},
  total: {paddingHorizontal: 16, paddingVertical: 10, fontSize: 13, color: Colors.gray_999999},
  count: {color: Colors.red_FF3D33},
  heading: {
    height: HEADING_HEIGHT,
    paddingHorizontal: 16,
    lineHeight: HEADING_HEIGHT,
    fontSize: 13,
    color: Colors.gray_999999,
    backgroundColor: Colors.gray_F5F5F7,
  },
  empty: {alignItems: 'center', paddingTop: 72, paddingHorizontal: 16},
  emptyText: {marginVertical: 20, fontSize: 14, color: Colors.gray_9FA9BA},
  button: {alignSelf: 'stretch'},
  byHand: {height: 48, paddingHorizontal: 24, justifyContent: 'center'},
  byHandText: {fontSize: 16, color: Colors.blue_3377FF},
});
