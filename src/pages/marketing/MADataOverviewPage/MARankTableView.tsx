import {type ComponentProps, createRef, PureComponent, type Ref} from 'react';
import {type Animated, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import type {NewVisitors, RankListParams, VisitorRankRow} from '../../../core/api/marketing';
import {Colors} from '../../../core/Colors';
import {watchPeople} from '../../../core/people/people';
import {visitorAfter} from '../../../core/people/visitors';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {REQUEST_STATE_LOAD_FAILED, REQUEST_STATE_LOAD_SUCCESS} from '../../../tessara/requestStates';
import {onePx} from '../../../tessara/ScreenMetrics';
import {SidewaysTable} from '../../../tessara/SidewaysTable';
import {Text} from '../../../tessara/Text';
import {FIGURE_MARGIN, FigureColumns, figureColumn, useColumnWidths, VisitorColumn} from './columns';
import type {Column, Rank} from './ranks';

export const ROW_HEIGHT = 56;
const MARK_HEIGHT = 30;
const PAGE_SIZE = 20;
/** However fast the user scrolls, at most one more page is loaded in this time. */
const PAUSE_MS = 1000;

/** The beginning of a list that another screen has loaded already. The list continues from there. */
export type BegunRank = {
  rows: VisitorRankRow[];
  /** The number of the last page in `rows`. */
  page: number;
  params: RankListParams;
  /** How many of the rows the user has read. */
  readTo: number;
  /** How far the figures were moved sideways. */
  scrollX: number;
};

type Props = {
  rank: Rank;
  /** The parameters of the request. When they change, the list loads again, unless the user hasn't looked at it yet. */
  params: RankListParams;
  isShown: boolean;
  /** Shows so many rows at most, and loads no more. */
  limit?: number;
  begun?: BegunRank;
  /** How far the figures of a wide list are moved sideways. Their titles follow. */
  scrollX: Animated.Value;
  /** Called when the user touches a wide list, either on the names or on the figures. */
  onTouch?: (isOnNames: boolean) => void;
  onOpen: (visitor: VisitorRankRow) => void;
  /** Called when the list asks for its first page. */
  onBegin: (rank: Rank) => void;
  onEnd: (rank: Rank, isSucc: boolean, newVisitors?: NewVisitors) => void;
};

/**
 * A list of visitors by rank. The page around it scrolls, and calls `loadMore` near its end. In a wide list the names stay in
 * place while the figures are moved sideways.
 */
export class MARankTableView extends PureComponent<Props, {hasRows: boolean}> {
  override state = {hasRows: this.props.begun !== undefined};

  private list = createRef<CommonListView<VisitorRankRow>>();
  private table = createRef<SidewaysTable>();
  private movedBy = 0;
  private follow = (x: number) => {
    this.movedBy = x;
  };
  /** The parameters of the last request, and (`answered`) those of the rows that are shown. */
  private asked = this.props.begun?.params;
  private answered = this.asked;
  private page = this.props.begun?.page ?? 0;
  private lastLoad = 0;
  private later?: ReturnType<typeof setTimeout>;
  private stopWatching?: () => void;

  override componentDidMount() {
    const {begun} = this.props;
    const list = this.list.current;
    if (begun) {
      list?.updatePageNum(begun.page);
      list?.updateData([...begun.rows]);
      list?.updateState(REQUEST_STATE_LOAD_SUCCESS);
      this.table.current?.moveTo(begun.scrollX);
    }
    this.ask();
    this.stopWatching = watchPeople((change) => {
      if (change.type === 'edited') {
        this.asked = undefined;
        this.ask();
      } else if (list?.hasData()) {
        list.updateData(list.getData().map((visitor) => visitorAfter(visitor, change)));
      }
    });
  }

  override componentDidUpdate() {
    this.ask();
  }

  override componentWillUnmount() {
    clearTimeout(this.later);
    this.stopWatching?.();
  }

  /** What has been loaded, so that `AllDataPage` can continue from there. */
  getLoaded() {
    return {
      data: [...(this.list.current?.getData() ?? [])],
      pageNum: this.page,
      params: this.answered,
      scrollX: this.movedBy,
    };
  }

  /** Whether the list has reached its `limit`. */
  isFull() {
    const {limit = Number.POSITIVE_INFINITY} = this.props;
    return (this.list.current?.getData().length ?? 0) >= limit;
  }

  refresh() {
    this.list.current?.refresh();
  }

  /**
   * The page calls this for every scroll event near its end. A call that comes too soon is made again later. After a failure
   * nothing more is loaded until the user tries again.
   */
  loadMore = () => {
    const list = this.list.current;
    const wait = this.lastLoad + PAUSE_MS - Date.now();
    clearTimeout(this.later);
    if (wait > 0) {
      this.later = setTimeout(this.loadMore, wait);
    } else if (list?.hasData() && list.getRequestState() !== REQUEST_STATE_LOAD_FAILED) {
      this.lastLoad = Date.now();
      list.refresh(false, true);
    }
  };

  private ask() {
    const {params, isShown} = this.props;
    if (params === this.asked || !(isShown || this.asked)) {
      return;
    }
    // The rows of another interval would be wrong, so they go at once. If only the order changes, they stay until the new ones
    // are there.
    if (params.interval !== this.answered?.interval) {
      this.list.current?.reset();
    }
    this.asked = params;
    this.refresh();
  }

  private request: ListRequest<VisitorRankRow> = (page, size, done) => {
    const {rank, params, onBegin, onEnd} = this.props;
    if (page === 1) {
      onBegin(rank);
    }
    rank.query(page, size, params, (isSucc, answer) => {
      const newVisitors = isSucc && !Array.isArray(answer) ? answer : undefined;
      if (!done(isSucc, Array.isArray(answer) ? answer : newVisitors?.list)) {
        return;
      }
      if (isSucc) {
        this.page = page;
        this.answered = params;
      } else if (params !== this.answered) {
        // The titles already show the new order. The rows are still in the old one, so they go.
        this.list.current?.clearAll();
      }
      if (page === 1) {
        this.setState({hasRows: this.list.current?.hasData() ?? false});
        onEnd(rank, isSucc, newVisitors);
      }
    });
  };

  override render() {
    const {rank, limit, begun, params, scrollX, onTouch} = this.props;
    const readTo = params === begun?.params ? begun.readTo : 0;
    const list = (
      <CommonListView<VisitorRankRow>
        ref={this.list}
        request={this.request}
        pageStart={1}
        pageSize={PAGE_SIZE}
        maxPageNum={limit && Math.ceil(limit / PAGE_SIZE)}
        scrollEnabled={false}
        separatorHeight={0}
        rowHeight={limit ? undefined : ROW_HEIGHT}
        rowGap={{after: readTo, height: MARK_HEIGHT}}
        keyExtractor={({visitor_id}) => visitor_id}
        renderItem={({item, index}) =>
          limit && index >= limit ? null : this.renderRow(item, index + 1, index + 1 === readTo)
        }
        emptyMsg="暂无相关内容"
        footerStyle={styles.footer}
      />
    );
    if (!rank.isWide) {
      return list;
    }
    return (
      <MovedTable
        table={this.table}
        scrollX={scrollX}
        count={this.state.hasRows ? rank.columns.length : 0}
        onMove={this.follow}
        onTouch={onTouch}
      >
        {list}
      </MovedTable>
    );
  }

  private renderRow(visitor: VisitorRankRow, place: number, isMarked: boolean) {
    const {rank, scrollX, onOpen} = this.props;
    const {remark_name, visitor_name, visitor_image} = visitor;
    return (
      <View>
        <View style={styles.row}>
          <VisitorColumn isWide={rank.isWide}>
            <TouchableOpacity style={styles.visitor} accessibilityRole="link" onPress={() => onOpen(visitor)}>
              <Text style={[styles.place, place > 99 && styles.longPlace]}>{place}</Text>
              <Avatar image={visitor_image} size={28} />
              <Text style={styles.name} numberOfLines={1}>
                {remark_name || visitor_name || '--'}
              </Text>
            </TouchableOpacity>
          </VisitorColumn>
          <FigureColumns isWide={rank.isWide} scrollX={scrollX}>
            {rank.columns.map((column) => this.renderFigure(column, visitor))}
          </FigureColumns>
        </View>
        {isMarked ? <Text style={styles.mark}>刚刚看到这里了</Text> : null}
      </View>
    );
  }

  private renderFigure({title, cellOf}: Column, visitor: VisitorRankRow) {
    const {text, color, note} = cellOf(visitor);
    return (
      <View key={title} style={[styles.cell, figureColumn(this.props.rank.isWide)]}>
        <Text style={[styles.figure, color ? {color} : null]}>{text}</Text>
        {note === undefined ? null : <Text style={styles.note}>{note}</Text>}
      </View>
    );
  }
}

type MovedProps = Omit<ComponentProps<typeof SidewaysTable>, 'ref' | 'columnsWidth' | 'stillWidth'> & {
  table: Ref<SidewaysTable>;
  /** How many columns with figures there are. 0 while there are no rows. */
  count: number;
};

/** As wide as the window asks: the rows in it aren't drawn anew for that. */
const MovedTable = ({table, count, ...props}: MovedProps) => {
  const {visitor, figure} = useColumnWidths();
  return <SidewaysTable {...props} ref={table} columnsWidth={count && visitor + figure * count} stillWidth={visitor} />;
};

const styles = StyleSheet.create({
  row: {
    height: ROW_HEIGHT,
    flexDirection: 'row',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
    backgroundColor: Colors.white,
  },
  visitor: {height: '100%', flexDirection: 'row', alignItems: 'center', gap: 6},
  place: {width: 26, fontSize: 16, fontWeight: 'bold', textAlign: 'right', color: Colors.black_262626},
  longPlace: {fontSize: 12},
  name: {flex: 1, fontSize: 14, color: Colors.black_262626},
  cell: {
    height: ROW_HEIGHT - onePx,
    paddingRight: FIGURE_MARGIN,
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: 2,
  },
  figure: {fontSize: 14, color: Colors.black_262626},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  mark: {
    height: MARK_HEIGHT,
    lineHeight: MARK_HEIGHT,
    fontSize: 12,
    textAlign: 'center',
    color: Colors.gray_B3B3B3,
    backgroundColor: Colors.gray_F5F5F5,
  },
  footer: {paddingBottom: 60},
});
