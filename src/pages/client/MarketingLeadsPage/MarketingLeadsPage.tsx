import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {PeriodListPage, type PeriodState} from '../../../commonView/lists/PeriodListPage';
import {Avatar} from '../../../commonView/people/Avatar';
import {ClueRow} from '../../../commonView/people/ClueRow';
import {CountFigure} from '../../../commonView/people/CountFigure';
import {
  type MarketingClue,
  marketingClueList,
  marketingUnreadMsgReadSingle,
  type VisitorLastClue,
} from '../../../core/api/marketing';
import {type ClueStat, marketingClueStat, marketingClueVisitorList} from '../../../core/api/visitorProfile';
import {askUntilKnown} from '../../../core/asking/askUntilKnown';
import {Colors} from '../../../core/Colors';
import {MSG_LOGIN} from '../../../core/EventNames';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import type {PageProps} from '../../../core/PageView';
import {KYC} from '../../../core/people/clues';
import {nameOf} from '../../../core/people/nameOf';
import {openVisitor, type VisitorLike, watchVisitor, watchVisitors} from '../../../core/people/visitors';
import {
  ID_7_DAYS,
  ID_30_DAYS,
  ID_180_DAYS,
  ID_DELETE,
  ID_KEHUDIANJI,
  ID_SOUSUO,
  ID_TODAY,
  ID_XIANSUODIANJI,
  ID_ZIDINGYI,
  PAGE_VENTARO_YXZS,
  PAGE_VENTARO_YXZS_XIANSUOLIEBIAO,
} from '../../../core/StatIds';
import {translateCutRMB} from '../../../core/texts/money';
import {getTimeCount} from '../../../core/texts/relativeTimes';
import {shortName} from '../../../core/texts/shortName';
import type {CommonListViewProps, ListRequest} from '../../../tessara/CommonListView';
import {countReceived} from '../../../tessara/countReceived';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

const MAX_ATTEMPTS = 3;
const PLACEHOLDER = '搜索微信名/客户备注名';

const USUAL = {period: '近半年', start: '', end: ''};

/** The row that stands above the first clue that the manager had read before. */
const HISTORY = {data_history: true as const};

type Row = MarketingClue | typeof HISTORY;

/** The visitor whose clues are shown. The screen that opens this one may know only some of the fields. */
type Item = VisitorLike & Partial<Pick<VisitorLastClue, 'unread'>>;

type Params = {
  /** Without it, or if it has no id, the clues of all visitors are shown. */
  item: Item;
  /** Called with the visitor whose clues are marked as read. */
  callback: (visitorId: Id) => void;
};

type More = {item?: Item; stat?: ClueStat};

/** A person's page that found nobody has no id to hand over. */
const withId = (item?: Item) => (item?.id ? item : undefined);

/** When the open screen gets another visitor, the `key` makes it begin anew. */
export const MarketingLeadsPage = (props: PageProps<Params>) => (
  <Leads key={props.route?.params?.item?.id} {...props} />
);

/** What one visitor, or all of them, did with what the manager shared. */
class Leads extends PeriodListPage<Row, More, Params> {
  override pageTitle = '营销线索';
  override state = {...USUAL, item: withId(this.getParam('item')), isScrolled: false} as PeriodState & More;
  protected usual = USUAL;
  protected periods = [
    {date: '今日', eventId: ID_TODAY},
    {date: '近7日', eventId: ID_7_DAYS},
    {date: '近30日', eventId: ID_30_DAYS},
    {date: '近半年', eventId: ID_180_DAYS},
    {date: '自定义', eventId: ID_ZIDINGYI},
  ];
  protected override ground = Colors.white;
  protected override barStyle = styles.bar;

  /** The clues that the user has tapped here. They look read, but keep their `unread`, which tells where the history begins. */
  private seen = new Set<Id>();
  /** Whether the row `HISTORY` may be shown: only until the list is loaded a second time. */
  private canMark = true;
  /** How many clues at the top were unread at first. As soon as the first page is shown, the servers call all clues read. */
  private unread = this.state.item?.unread ?? 0;
  private hasLoaded = false;
  private openedWith = this.props.route?.params;

  /** Not `this.need`, which would also ask on a new day: `ask` does, and then calls this. */
  private loadStat = askUntilKnown(
    () => this.state.item?.id && marketingClueStat(this.state.item.id, ...this.range),
    (stat) => this.setState({stat}),
    () => !this.isUnmount,
  );

  override getPageName() {
    return PAGE_VENTARO_YXZS_XIANSUOLIEBIAO;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(
      watchVisitor(
        () => this.state.item,
        (item) => this.setState({item}),
      ),
    );
    this.listen(MSG_LOGIN, () => this.loadStat());
    // Each row names its visitor only if the clues of all are shown.
    this.whenGone(watchVisitors(() => (this.state.item ? null : this.list.current)));
    this.loadStat();
  }

  /** Whoever returns here with the visitor of before gets that one, even if the user has turned to somebody else since. */
  override componentDidUpdate() {
    const params = this.props.route?.params;
    if (params !== this.openedWith) {
      this.openedWith = params;
      const item = withId(params?.item);
      if (item?.id !== this.state.item?.id) {
        this.ask({item, ...USUAL});
      }
    }
  }

  private request: ListRequest<Row> = (page, size, done, rows: Row[]) => {
    const id = this.state.item?.id;
    const answer = (isSucc: boolean, clues: MarketingClue[] | string) => {
      const known = page === 1 ? [] : rows;
      const isCurrent = Array.isArray(clues)
        ? done(true, id && this.canMark ? this.withHistory(clues, known) : clues, countReceived(clues))
        : done(false);
      if (!isCurrent || page !== 1) {
        return;
      }
      this.hasLoaded ||= isSucc;
      this.nameVisitor(Array.isArray(clues) ? clues[0] : undefined);
      this.banner.current?.tellLoaded(isSucc);
      if (isSucc && id && this.state.item?.unread) {
        this.markRead(id);
      }
    };
    const [start, end] = this.range;
    this.canMark = this.canMark && !(page === 1 && this.hasLoaded);
    if (id) {
      marketingClueVisitorList(id, start, end, page, size, answer);
    } else {
      marketingClueList(start, end, page, size, answer);
    }
  };

  /** A message names only the visitor's id. Each of their clues tells who they are. */
  private nameVisitor(clue?: MarketingClue) {
    const {item} = this.state;
    if (item && clue && !nameOf(item)) {
      const {name, remark_name, icon} = clue;
      this.setState({item: {...item, name, remark_name, icon}});
    }
  }

  /** Puts the row `HISTORY` before the first clue that was read before, on whichever page that comes. */
  private withHistory(received: MarketingClue[], before: Row[]): Row[] {
    const clues = received.map((clue, i) => (before.length + i < this.unread ? {...clue, unread: true} : clue));
    const isUnread = (row: Row) => !('data_history' in row) && row.unread;
    const first = clues.findIndex((clue) => !clue.unread);
    const isMissing = first >= 0 && before.every(isUnread) && before.length + first > 0;
    return isMissing ? [...clues.slice(0, first), HISTORY, ...clues.slice(first)] : clues;
  }

  private markRead(id: Id, attempt = 1) {
    marketingUnreadMsgReadSingle(id, (isSucc) => {
      if (isSucc) {
        this.setState(({item}) => ({item: item?.id === id ? {...item, unread: 0} : item}));
        // We pass the id, as the user may have searched for another visitor since this screen was opened.
        this.callback(id);
      } else if (attempt < MAX_ATTEMPTS && !this.isUnmount) {
        this.markRead(id, attempt + 1);
      }
    });
  }

  protected override ask(change: Partial<PeriodState & More>) {
    this.canMark = false;
    super.ask({stat: undefined, ...change}, () => this.loadStat());
  }

  protected search = () => {
    this.postEvent(ID_SOUSUO);
    this.push('MarketingLeadsSearchPage', {
      placeholder: PLACEHOLDER,
      callBack: (item: Item) => this.askUsual({item}),
    });
  };

  private showEveryone = () => {
    this.postEvent(ID_DELETE);
    this.ask({item: undefined, ...USUAL});
  };

  private openClue(clue: MarketingClue) {
    this.seen.add(clue.clue_id);
    this.list.current?.updateView();
    this.postEvent(ID_XIANSUODIANJI);
    const {item} = this.state;
    if (clue.action === KYC) {
      const {name, remark_name} = item ?? clue;
      this.push('KYCChatDetailPage', {
        clue_id: clue.clue_id,
        visitor_id: item?.id ?? clue.visitor_id,
        name: remark_name || name || '',
      });
    } else {
      this.push('MarketingClueDetailsPage', {item: clue});
    }
  }

  private openPerson = () => {
    const {item = {}, stat} = this.state;
    this.postEvent(ID_KEHUDIANJI, PAGE_VENTARO_YXZS);
    openVisitor(this.push, {...item, icon: stat?.visitor_image || item.icon});
  };

  protected listSettings(): CommonListViewProps<Row> {
    const {item} = this.state;
    return {
      request: this.request,
      ListHeaderComponent: this.renderTop(),
      renderItem: ({item: row}) =>
        'data_history' in row ? (
          <Text style={styles.history}>以下为历史记录</Text>
        ) : (
          <ClueRow
            clue={row}
            showsPerson={!item}
            isUnread={row.unread && !this.seen.has(row.clue_id)}
            onPress={() => this.openClue(row)}
          />
        ),
    };
  }

  private renderTop() {
    const {item, stat} = this.state;
    const name = nameOf(item);
    return (
      <View style={styles.top}>
        <TouchableOpacity style={styles.search} accessibilityRole="search" onPress={this.search}>
          <Image source={Images.yxzs_sousuo} />
          <Text style={styles.placeholder}>{PLACEHOLDER}</Text>
        </TouchableOpacity>
        <View style={styles.filters}>
          {item ? (
            <TouchableOpacity
              style={styles.chip}
              accessibilityRole="button"
              accessibilityLabel={`不再只看${name}`}
              onPress={this.showEveryone}
            >
              <Text style={styles.chipText} numberOfLines={1}>
                {shortName(name, 15)}
              </Text>
              <Image source={Images.yxzs_close} style={styles.close} />
            </TouchableOpacity>
          ) : null}
          {this.renderPeriod()}
        </View>
        {item ? (
          <TouchableOpacity style={styles.person} accessibilityRole="link" onPress={this.openPerson}>
            <View style={styles.who}>
              <Avatar image={stat?.visitor_image || item.icon} size={40} />
              <Text style={styles.name} numberOfLines={1}>
                {name}
              </Text>
              <Image source={Images.gray_right_arrow} />
            </View>
            <View style={styles.figures}>
              <CountFigure label="累计浏览次数" value={translateCutRMB(stat?.view_num)} />
              <CountFigure label="累计转发次数" value={translateCutRMB(stat?.forward_num)} />
              <CountFigure label="访问时长" value={getTimeCount(stat?.duration)} />
            </View>
          </TouchableOpacity>
        ) : null}
      </View>
    );
  }

  protected override renderPeriod() {
    const {item, period, start, end} = this.state;
    const isShort = start && nameOf(item).length > 12;
    return super.renderPeriod(isShort ? `${start.slice(5)}~${end.slice(5)}` : period);
  }
}

const styles = StyleSheet.create({
  top: {borderBottomWidth: 8, borderBottomColor: Colors.gray_F5F5F7},
  search: {
    height: 36,
    marginTop: 8,
    marginHorizontal: 16,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    borderRadius: 6,
    backgroundColor: Colors.gray_F5F5F7,
  },
  placeholder: {fontSize: 14, color: Colors.gray_B3B3B3},
  filters: {height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 8},
  // If there isn't enough room, the name is cut, not the period beside it.
  chip: {
    flexShrink: 1,
    height: 28,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    borderRadius: 14,
    backgroundColor: Colors.white_F0F5FF,
  },
  close: {tintColor: Colors.blue_3377FF},
  chipText: {flexShrink: 1, fontSize: 13, color: Colors.blue_3377FF},
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  person: {paddingHorizontal: 16, paddingBottom: 16, gap: 14},
  who: {flexDirection: 'row', alignItems: 'center', gap: 10},
  name: {flex: 1, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  figures: {flexDirection: 'row'},
  history: {
    height: 34,
    lineHeight: 34,
    fontSize: 12,
    textAlign: 'center',
    color: Colors.gray_9FA9BA,
    backgroundColor: Colors.gray_F5F5F7,
  },
});
