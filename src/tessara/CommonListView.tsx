import {NavigationContext} from '@react-navigation/native';
import {Component, type ContextType, createRef, type ReactNode} from 'react';
import {type ColorValue, type StyleProp, View, type ViewStyle} from 'react-native';
import {countReceived, countReceivedIn} from './countReceived';
import {FirstLoading} from './FirstLoading';
import {
  countRows,
  nextOf,
  type Renewal,
  renewalFrom,
  withoutIds,
  withoutRows,
  withPage,
  withRenewed,
} from './listPages';
import {RowList, type RowListSettings, type Section} from './RowList';
import {isFailed, renderEmptyComponent} from './renderEmptyComponent';
import {renderFooterComponent} from './renderFooterComponent';
import {renderSeparator} from './renderSeparator';
import * as States from './requestStates';
import {SwipeListView, type SwipeSettings} from './SwipeListView';
import {Toast} from './Toast';
import {watchReturn} from './watchReturn';

/**
 * Ends a request: with the rows of the page, or with `isSucc` false. `received` is how many rows the server sent. An owner
 * that groups, filters or copies them must give it (see `countReceived`), as a page with fewer rows than `pageSize` is the
 * last one. Returns false when the
 * list didn't take the answer, because a newer request was sent. Then the owner shouldn't use the answer for other views
 * either.
 */
export type ListDone<Row> = (isSucc: boolean, rows?: Row[] | Section<Row>[] | string, received?: number) => boolean;

/**
 * Fetches a page of `size` rows. `rows` are the rows that the list has. `flag` is what `refresh` or `refreshLoaded` was called
 * with. Answer each call once: through `done`, `handleResponse` or `handleRequestState`.
 */
export type ListRequest<Row> = (page: number, size: number, done: ListDone<Row>, rows: any[], flag?: boolean) => void;

export type CommonListViewProps<Row> = RowListSettings<Row> &
  Partial<SwipeSettings<Row>> & {
    request?: ListRequest<Row>;
    /** Asks for the first page as soon as the list is shown. */
    initRefresh?: boolean;
    /** The number of the first page. */
    pageStart?: number;
    /** How many rows a page has: 10, when not given. A page with fewer is the last one. */
    pageSize?: number;
    /** So many pages are loaded at most. */
    maxPageNum?: number;
    enablePullTofresh?: boolean;
    /** Loads the next page when the end is near. */
    enableLoadMore?: boolean;
    /** Rows, or sections, to show without a request. The list keeps this very array. */
    data?: Row[] | Section<Row>[];
    /** Shown when there are no rows, in place of `emptyMsg`. */
    emptyView?: ReactNode;
    emptyMsg?: string;
    /** False shows nothing in place of rows, not even that a request failed. */
    enableEmptyComponent?: boolean;
    /** Tells under the last row whether more is coming. By default it's on where the list loads more by itself. */
    enableFooterComponent?: boolean;
    footerStyle?: StyleProp<ViewStyle>;
    /** The line between rows. 0 draws none. */
    separatorHeight?: number;
    separatorColor?: ColorValue;
    /** How far the line stays away from both edges. */
    separatorMargin?: number;
    ListHeaderComponent?: ReactNode | (() => ReactNode);
    /** A function gets the list's request state. */
    ListFooterComponent?: ReactNode | ((state: number) => ReactNode);
    ListEmptyComponent?: ReactNode | (() => ReactNode);
    onEndReached?: () => void;
    /** Rows slide sideways and uncover what `renderHiddenItem` draws. */
    useSwipeList?: boolean;
  };

/**
 * The request state for each stage of one kind of request: while it runs, after a failure, and after a full page, a last page
 * or an empty one.
 */
type Kind = {running: number; failed: number; full: number; last: number; empty: number};

const FIRST: Kind = {
  running: States.REQUEST_STATE_REQUESTING,
  failed: States.REQUEST_STATE_REQUEST_FAILED,
  full: States.REQUEST_STATE_REQUEST_SUCCESS,
  last: States.REQUEST_STATE_REQUEST_SUCCESS,
  empty: States.REQUEST_STATE_REQUEST_SUCCESS_WITHOUT_DATA,
};
const REFRESH: Kind = {
  running: States.REQUEST_STATE_REFRESHING,
  failed: States.REQUEST_STATE_REFRESH_FAILED,
  full: States.REQUEST_STATE_REFRESH_SUCCESS,
  last: States.REQUEST_STATE_REFRESH_SUCCESS_NO_MORE_DATA,
  empty: States.REQUEST_STATE_REFRESH_SUCCESS_WITHOUT_DATA,
};
const LOAD: Kind = {
  running: States.REQUEST_STATE_LOADING,
  failed: States.REQUEST_STATE_LOAD_FAILED,
  full: States.REQUEST_STATE_LOAD_SUCCESS,
  last: States.REQUEST_STATE_LOAD_SUCCESS_NO_MORE_DATA,
  empty: States.REQUEST_STATE_LOAD_SUCCESS_WITHOUT_DATA,
};
const LAST_STATES = [FIRST, REFRESH, LOAD].flatMap(({full, last, empty}) => (last === full ? [empty] : [last, empty]));

/** What an owner does with the list inside. Only rows that slide sideways can be open. */
type SubList = Pick<RowList, 'scrollToOffset' | 'scrollToEnd' | 'getSectionTop'> &
  Partial<Pick<SwipeListView, 'hasOpenCell' | 'onRowPress'>>;

type Question = {kind: Kind; page: number; flag?: boolean; isPulled?: boolean};

/**
 * A list that loads its rows page by page. Its owner tells it what has changed elsewhere: `refreshLoaded` asks again for the rows
 * that it has, `removeIds` takes out deleted ones, `updateView` draws rows that the owner has changed itself, and `startAnew` is for
 * another filter or search text.
 */
export class CommonListView<Row> extends Component<CommonListViewProps<Row>> {
  static override contextType = NavigationContext;

  private rows: any[] = this.props.data ?? [];
  private requestState: number = States.REQUEST_STATE_DEFAULT;
  /** The last page loaded. */
  private page = this.pageStart - 1;
  /**
   * How many rows of the loaded pages have been deleted since. On the server, the rows after them have moved up by as many
   * places.
   */
  private gone = 0;
  /** Whether the servers may have rows after those that were loaded. */
  hasMore = true;
  /**
   * Set while the loaded pages are asked for again, until all have come. After a failure it stays, so that `retry` can go on
   * with it.
   */
  private renewal?: Renewal;
  /** Whether the list's rows were loaded or given. Before that, an empty list doesn't mean that there are no rows. */
  private isFilled = this.props.data !== undefined;
  /** The requests that haven't been answered yet, the oldest first. Only the answer to `current` counts. */
  private questions: Question[] = [];
  /** The newest request, as long as its answer is awaited. */
  private current?: Question;
  /** Replaced by a new object when all rows have to be drawn anew. */
  private look = {};
  private drawnProps = this.props;
  /**
   * Whether the next drawing only adds a page. The rows that are there already aren't drawn again then, as that would disturb
   * the scrolling.
   */
  private isPaging = false;
  private list: RowList | SwipeListView | null = null;
  private footer = createRef<Footer>();
  /** Set while the message about a failure waits until the user comes back to the list. Calling it cancels the message. */
  private untoldFailure?: () => void;
  private endWatch?: () => void;

  override componentDidMount() {
    // The owner is drawn anew then, too, but may keep the list as it is.
    this.endWatch = watchReturn(() => this.updateView());
    if (this.props.initRefresh) {
      this.ask({kind: FIRST, page: this.pageStart});
    }
  }

  /** From now on `done` returns false: its answer isn't shown any more. */
  override componentWillUnmount() {
    this.endWatch?.();
    this.untoldFailure?.();
    this.current = undefined;
  }

  /**
   * Asks for the first page again; the answer to an earlier request doesn't count any more. With `loadMore` it asks for the
   * next page instead.
   */
  refresh(asFirstRequest?: boolean, loadMore = false) {
    if (loadMore) {
      this.loadMore();
    } else {
      this.ask({kind: asFirstRequest ? FIRST : REFRESH, page: this.pageStart, flag: asFirstRequest});
    }
  }

  /**
   * Asks again for every page that was loaded, so that a user who comes back finds the list where they left it. The page in
   * sight is asked for first, and each page is shown as soon as it comes.
   */
  refreshLoaded(flag?: boolean) {
    const end = this.renewal?.end ?? Math.max(0, this.page - this.pageStart);
    this.renew(renewalFrom(this.rowInSight, end, countRows(this.rows, this.props), this.pageSize), flag);
  }

  /** Empties the list, as if it had just been made. */
  reset() {
    this.rows = [];
    this.updatePageNum(this.pageStart - 1);
    this.isFilled = false;
    this.setIDLE();
  }

  /**
   * For another filter or search text. The old rows go at once, so that they don't stay under the new filter, even when the
   * request fails.
   */
  startAnew(asFirstRequest?: boolean) {
    this.reset();
    this.refresh(asFirstRequest);
  }

  /** Whether nothing has been asked for since the list was made or emptied, as in a search before the first word. */
  isIDLE() {
    return this.requestState === States.REQUEST_STATE_DEFAULT;
  }

  setIDLE() {
    this.updateState(States.REQUEST_STATE_DEFAULT);
  }

  updateData(rows: Row[] | Section<Row>[]) {
    // If the new rows were only put in front of the old ones, what the user reads stays in its place.
    const added = rows.length - this.rows.length;
    if (added > 0 && this.rows.length > 0 && rows[added] === this.rows[0] && rows[0] !== this.rows[0]) {
      this.list?.holdPlace(added);
    }
    this.rows = rows;
    this.isFilled = true;
    this.updateView();
  }

  /** Draws all rows anew. */
  updateView() {
    this.look = {};
    this.forceUpdate();
  }

  getData(): Row[] {
    return this.rows;
  }

  /** The same for a list with `useSectionList`, whose elements are sections. */
  getSections<Its extends Section<Row>>(): Its[] {
    return this.rows;
  }

  hasData() {
    return this.rows.length > 0;
  }

  isListEmpty() {
    return !this.hasData();
  }

  addItem(row: Row) {
    this.rows.push(row);
    this.updateView();
  }

  removeItem(row: Row) {
    this.takeOut(withoutRows(this.rows, (one) => one === row, this.props));
  }

  /**
   * Takes out rows that were deleted on the server. `ids` are their keys, as `keyExtractor` tells them. What the user reads stays
   * in its place, and the list fetches the rows that have moved up into its pages. Returns how many rows were taken out.
   */
  removeIds(ids: (string | number | null | undefined)[]) {
    return this.takeOut(withoutIds(this.rows, ids, this.props));
  }

  removeIndex(index: number) {
    if (index >= 0) {
      this.rows.splice(index, 1);
      this.updateView();
    }
  }

  clearAll() {
    this.rows.length = 0;
    this.updateView();
  }

  /** Does the same as `done`, for the oldest request that isn't answered yet. */
  handleResponse(...answer: Parameters<ListDone<Row>>) {
    return this.answer(this.questions[0], ...answer);
  }

  /** For an owner that gives the rows to `updateData` itself: tells how the request ended and how many rows it brought. */
  handleRequestState(isSucc: boolean, count: number) {
    const question = this.questions[0];
    if (this.isAwaited(question)) {
      this.conclude(question, isSucc, count);
    }
  }

  /** Sets the request state. Unless it says that a request is running, the answer to the current request no longer counts. */
  updateState(state: number) {
    if (![FIRST, REFRESH, LOAD].some(({running}) => running === state)) {
      this.current = undefined;
    }
    this.requestState = state;
    this.hasMore = !LAST_STATES.includes(state);
    this.forceUpdate();
  }

  getRequestState() {
    return this.requestState;
  }

  /** Sets which page was loaded last. The next request asks for the page after it. */
  updatePageNum(page: number) {
    this.page = page;
    this.gone = 0;
    this.renewal = undefined;
  }

  scrollTo(place: ScrollPlace) {
    if ('sectionIndex' in place) {
      this.list?.scrollToLocation(place);
    } else {
      this.list?.scrollToIndex(place);
    }
  }

  /**
   * The list inside, to scroll it by `scrollToOffset` or `scrollToEnd`. With `useSwipeList` it also has `hasOpenCell` and
   * `onRowPress`.
   */
  getSubListRef(): SubList | null {
    return this.list;
  }

  private get pageStart() {
    return this.props.pageStart ?? 0;
  }

  private get pageSize() {
    return this.props.pageSize ?? 10;
  }

  private get canLoadMore() {
    const {enableLoadMore = true, request} = this.props;
    return enableLoadMore && request !== undefined;
  }

  /** Whether an answer is awaited. */
  get isRunning() {
    return this.current !== undefined;
  }

  /**
   * Whether the rows in sight are being asked for again. When all loaded pages are, this is only true until the first one has
   * come.
   */
  private get isRefreshing() {
    return this.current?.kind === REFRESH && (!this.renewal || this.renewal.first === this.renewal.next);
  }

  private ask(question: Question, renewal?: Renewal) {
    const {kind, page, flag} = question;
    // After a failure, an empty list doesn't mean that there are no rows.
    this.isFilled &&= this.hasData() || !isFailed(this.requestState);
    this.questions.push(question);
    this.current = question;
    this.renewal = renewal;
    this.requestState = kind.running;
    if (kind === LOAD && this.hasData()) {
      this.footer.current?.forceUpdate();
    } else {
      this.forceUpdate();
    }
    this.props.request?.(page, this.pageSize, (...outcome) => this.answer(question, ...outcome), this.rows, flag);
  }

  private get rowInSight() {
    return this.list?.countAbove() ?? 0;
  }

  /** Asks again for the next one of the loaded pages. Returns false when all have come. */
  private renew(renewal: Renewal, flag?: boolean) {
    const next = nextOf(renewal, this.rowInSight, countRows(this.rows, this.props), this.pageSize);
    if (next !== undefined) {
      this.ask({kind: REFRESH, page: this.pageStart + next, flag}, renewal);
    }
    return next !== undefined;
  }

  private loadMore() {
    const {maxPageNum = Number.POSITIVE_INFINITY} = this.props;
    const {renewal} = this;
    if (renewal) {
      // The loaded pages are still being asked for again. The next page is added to them.
      if (renewal.received >= this.pageSize && renewal.end + 1 < maxPageNum) {
        renewal.end += 1;
        renewal.received = 0;
      }
      if (!this.isRunning) {
        this.renew(renewal);
      }
      return;
    }
    if (this.isRunning) {
      return;
    }
    // Deleted rows have moved the later ones up, maybe onto pages that were loaded, so these are asked for again. Never a
    // page before the first: a server without pages sends all rows at once, and more than `pageSize` of them may have been
    // deleted.
    const next = Math.max(this.pageStart, this.page + 1 - Math.ceil(this.gone / this.pageSize));
    if (this.page < this.pageStart) {
      this.ask({kind: FIRST, page: this.pageStart});
    } else if (this.hasMore && next - this.pageStart < maxPageNum) {
      this.ask({kind: LOAD, page: next});
    }
  }

  private takeOut(left: any[]) {
    const count = countRows(this.rows, this.props) - countRows(left, this.props);
    this.gone += count;
    this.replaceRows(left);
    this.updateView();
    const {current} = this;
    // The answer that is on its way may still have the deleted rows, so we ask again.
    this.current = undefined;
    if (this.renewal) {
      this.refreshLoaded(current?.flag);
    } else if (current && current.kind !== LOAD) {
      this.ask({...current, page: this.pageStart});
    } else if (current || (count > 0 && this.props.request)) {
      this.loadMore();
    }
    return count;
  }

  /** Changes the array itself, as the owner may hold the same one. */
  private replaceRows(rows: any[]) {
    this.rows.splice(0, this.rows.length, ...rows);
  }

  /**
   * Takes the question off the list. Returns whether its answer counts: not when it was answered before, or when something
   * newer was asked since.
   */
  private isAwaited(question?: Question) {
    if (!question) {
      return this.questions.length === 0;
    }
    const place = this.questions.indexOf(question);
    if (place >= 0) {
      this.questions.splice(place, 1);
    }
    return place >= 0 && question === this.current;
  }

  private answer(question: Question | undefined, isSucc: boolean, rows?: any, sent?: number) {
    if (!this.isAwaited(question)) {
      return false;
    }
    if (!isSucc) {
      this.conclude(question, false);
      return true;
    }
    const given: any[] = Array.isArray(rows) ? rows : [];
    const count = countRows(given, this.props);
    const received = sent ?? (this.props.useSectionList ? countReceivedIn(given) : countReceived(given));
    if (question && this.renewal) {
      const renewal = this.showRenewed(question.page, this.renewal, given, received);
      if (this.renew(renewal, question.flag)) {
        return true;
      }
      this.conclude({kind: REFRESH, page: this.pageStart + renewal.end}, true, renewal.received);
    } else {
      this.showPage(given, question?.kind === LOAD);
      this.conclude(question, true, received);
    }
    // The owner shows no row of this page. So the user can't scroll to its end to load more, and we do it at once.
    if (count === 0 && this.hasMore && this.canLoadMore) {
      this.loadMore();
    }
    return true;
  }

  private showPage(given: any[], isNext: boolean) {
    if (isNext && given !== this.rows) {
      this.replaceRows(withPage(this.rows, given, this.props));
    } else {
      // It's the first page, or the list's own array, to which the owner has added the next one itself.
      this.rows = given;
      this.look = {};
    }
  }

  /** Shows a loaded page that came again. Returns how far the list has come with these pages. */
  private showRenewed(page: number, before: Renewal, given: any[], received: number) {
    const at = page - this.pageStart;
    const {rows, renewal} = withRenewed(this.rows, before, at, given, received < this.pageSize, this.props);
    if (at === renewal.end) {
      renewal.received = received;
      this.page = page;
    }
    // At the top of the list, nothing is held in its place, so that new rows come into sight.
    if (this.rowInSight > 0) {
      this.list?.holdPlace();
    }
    this.rows = rows;
    this.look = {};
    return renewal;
  }

  /** Ends a request. Without a `question` the rows came unasked, and count as the first page. */
  private conclude(question: Question | undefined, isSucc: boolean, count = 0) {
    const {kind, page} = question ?? {kind: this.isIDLE() ? FIRST : REFRESH, page: this.pageStart};
    this.current = undefined;
    if (isSucc) {
      this.updatePageNum(page);
      this.hasMore = count >= this.pageSize;
      this.isFilled = true;
      this.requestState = count === 0 ? kind.empty : this.hasMore ? kind.full : kind.last;
    } else {
      this.requestState = kind.failed;
      if (this.renewal && this.hasData()) {
        this.tellFailure();
      }
    }
    this.isPaging = kind === LOAD;
    this.forceUpdate();
  }

  /**
   * Tells the user that the rows are old, as they look like new ones. If another screen lies over the list by now, the
   * message waits until the user comes back.
   */
  private tellFailure() {
    this.untoldFailure?.();
    const navigation = this.context as ContextType<typeof NavigationContext>;
    if (navigation?.isFocused() ?? true) {
      Toast.show('数据加载失败，请重试');
    } else {
      this.untoldFailure = navigation?.addListener('focus', () => {
        this.untoldFailure?.();
        if (this.renewal && !this.isRunning) {
          this.tellFailure();
        }
      });
    }
  }

  private pull = () => {
    if (this.current?.kind !== FIRST && !this.isRefreshing) {
      this.ask({kind: REFRESH, page: this.pageStart, isPulled: true});
    }
  };

  private reachEnd = () => {
    this.props.onEndReached?.();
    if (this.canLoadMore && this.hasData() && !this.isIDLE()) {
      this.loadMore();
    }
  };

  private retry = () => {
    // After a login, the owner may have asked again already.
    if (this.isRunning) {
      return;
    }
    if (this.hasData() && (this.renewal || this.requestState === States.REQUEST_STATE_LOAD_FAILED)) {
      this.loadMore();
    } else {
      // A refresh that is tried again stays one: only after a refresh, the end of the list is marked on the first page.
      const kind = this.requestState === States.REQUEST_STATE_REFRESH_FAILED ? REFRESH : FIRST;
      this.ask({kind, page: this.pageStart});
    }
  };

  /**
   * Takes over what has changed in the props. It's called in `render`, because React skips `shouldComponentUpdate` when
   * `updateView` and a redraw of the owner come together.
   */
  private takeProps() {
    const {data} = this.props;
    const {isPaging} = this;
    this.isPaging = false;
    // A component with a `ref` gets a new copy of its props at each drawing. So when a page comes in, the props are compared
    // one by one, or all rows would be drawn anew.
    if (this.props === this.drawnProps || (isPaging && isShallowEqual(this.props, this.drawnProps))) {
      return;
    }
    // Rows may show what their owner holds. So when the owner is drawn anew, all rows are.
    this.look = {};
    if (data && data !== this.drawnProps.data) {
      this.rows = data;
      this.isFilled = true;
    }
    this.drawnProps = this.props;
  }

  override render() {
    this.takeProps();
    const {useSwipeList, request, enablePullTofresh = true, ...others} = this.props;
    const {separatorHeight, separatorColor, separatorMargin, ...settings} = others;
    const canPull = request !== undefined && enablePullTofresh && settings.scrollEnabled !== false;
    const props = {
      ItemSeparatorComponent:
        separatorHeight === 0 ? null : () => renderSeparator(separatorHeight, separatorColor, separatorMargin),
      ...settings,
      data: this.rows,
      look: this.look,
      ListFooterComponent: <Footer ref={this.footer} draw={this.renderFooter} />,
      ListEmptyComponent: this.hasData() ? null : this.renderEmpty(),
      onEndReached: this.reachEnd,
      onRefresh: canPull ? this.pull : undefined,
      refreshing: this.isRefreshing && (this.current?.isPulled === true || this.hasData()),
    };
    const keep = (list: RowList | SwipeListView | null) => {
      this.list = list;
    };
    return useSwipeList ? <SwipeListView {...props} ref={keep} /> : <RowList {...props} ref={keep} />;
  }

  private renderFooter = () => {
    const {ListFooterComponent, footerStyle, enableFooterComponent = this.canLoadMore} = this.props;
    const {renewal, requestState} = this;
    if (ListFooterComponent !== undefined) {
      return typeof ListFooterComponent === 'function' ? ListFooterComponent(this.requestState) : ListFooterComponent;
    }
    // After a failure the footer always shows: the user can try again there.
    return (enableFooterComponent || isFailed(requestState)) && this.hasData() ? (
      <View style={footerStyle}>
        {renderFooterComponent(renewal && this.isRunning ? LOAD.running : requestState, this.rows, this.retry)}
      </View>
    ) : null;
  };

  private renderEmpty() {
    const {enableEmptyComponent = true, emptyView, emptyMsg, ListEmptyComponent} = this.props;
    if (!enableEmptyComponent) {
      return null;
    }
    if (isFailed(this.requestState)) {
      return renderEmptyComponent(this.requestState, undefined, undefined, this.retry);
    }
    if (!this.isFilled || this.current?.kind === LOAD) {
      return this.current && !this.current.isPulled ? <FirstLoading /> : null;
    }
    const own = typeof ListEmptyComponent === 'function' ? ListEmptyComponent() : ListEmptyComponent;
    return own ?? emptyView ?? (emptyMsg === '' ? null : renderEmptyComponent(this.requestState, emptyMsg));
  }
}

/** A component of its own: so it can tell that a page is loading, without a redraw of the whole list. */
class Footer extends Component<{draw: () => ReactNode}> {
  override render() {
    return this.props.draw();
  }
}

const isShallowEqual = (one: object, other: object) => {
  const fields = Object.entries(other);
  return Object.keys(one).length === fields.length && fields.every(([key, value]) => Reflect.get(one, key) === value);
};

type ScrollPlace =
  | {index: number; animated?: boolean; viewOffset?: number; viewPosition?: number}
  | {sectionIndex: number; itemIndex: number; animated?: boolean; viewOffset?: number};
