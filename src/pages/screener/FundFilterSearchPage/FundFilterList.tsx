import {Component, createRef} from 'react';
import {
  Animated,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  StyleSheet,
  TouchableOpacity,
  View,
} from 'react-native';
import {checkSelfPick} from '../../../core/api/favourites';
import {type FundFilterPlan, type FundSearchRow, queryFunds} from '../../../core/api/screener';
import {askUntilKnown} from '../../../core/asking/askUntilKnown';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {deepCompare} from '../../../core/texts/json';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {Icon} from '../../../tessara/Icon';
import {MovingColumns} from '../../../tessara/MovingColumns';
import {onePx} from '../../../tessara/ScreenMetrics';
import {FixedColumns, SidewaysTable} from '../../../tessara/SidewaysTable';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {everyTap} from '../../../tessara/tapPairs';
import {manageFundType} from '../plans/conditions';
import {type Column, NAME_WIDTH, type ResultView} from './columns';
import {FundFilterCodeItem} from './FundFilterCodeItem';

const ASCENDING = 0;
const DESCENDING = 1;

type Sort = {type: string; order: typeof ASCENDING | typeof DESCENDING};

const BY_CODE: Sort = {type: 'fund_code', order: ASCENDING};

/** Which funds are looked for, and for which period. */
export type Question = {planId: Id | null; term: FundFilterPlan | null; attributeValue: number};

type Props = {
  view: ResultView;
  /** Several tables may be loading at once. Only the one in sight tells the user how it went. */
  isShown: boolean;
  /** Tells which funds to ask for. Called only for the first page. */
  getQuestion: () => Question;
  /** 0 while the bars around the table show, 1 while they don't. */
  hidden: Animated.Value;
  onScrollAway: (isAway: boolean) => void;
  /** Called when the first page has come, with the number of all funds. */
  onFound: (total: number) => void;
  onOpen: (fund: FundSearchRow) => void;
};

/** The height of the tabs, which float above the table. */
export const TABS_HEIGHT = 56;
const HEADER_HEIGHT = 44;
/** The bars hide only when the table is scrolled further than this. */
const AWAY = 200;

const widthOf = ({columns}: ResultView) => columns.reduce((sum, {width}) => sum + width, NAME_WIDTH);

const arrows = {[ASCENDING]: 'ascending', [DESCENDING]: 'descending'} as const;

/** Funds in a wide table: their names stay at the left edge while its columns move. */
export class FundFilterList extends Component<Props, {hasRows: boolean}> {
  override state = {hasRows: false};

  /** The question for the first page, which is used for all further pages, too. */
  private question?: Question;
  /** The question that the rows in the table answer. */
  private answered?: Question & Sort;
  /** Each view keeps its own sort order. */
  private sorts = new Map<ResultView, Sort>();
  private list = createRef<CommonListView<FundSearchRow>>();
  private scrollX = new Animated.Value(0);
  private lastY = 0;
  /** The fund whose page was opened. Its star may have changed when the user comes back. */
  private opened?: FundSearchRow;

  private get sort() {
    return this.sorts.get(this.props.view) ?? BY_CODE;
  }

  /**
   * Asks for the first page again. The old rows are removed at once, as they don't answer the new question. They stay only if
   * `mayStay` is set and the plan and the conditions are still the same.
   */
  ask(mayStay: boolean) {
    const {planId, term} = this.props.getQuestion();
    if (!mayStay || !deepCompare([planId, term], [this.question?.planId, this.question?.term])) {
      this.lastY = 0;
      this.list.current?.reset();
      this.showRows();
    }
    this.list.current?.refresh();
  }

  private showRows() {
    this.setState({hasRows: this.list.current?.hasData() ?? false});
  }

  private request: ListRequest<FundSearchRow> = (page, size, done) => {
    const {view, getQuestion} = this.props;
    const question = page === 1 || !this.question ? getQuestion() : this.question;
    this.question = question;
    const {planId, term, attributeValue} = question;
    const {type, order} = this.sort;
    const asked = {...question, type, order};
    const isInverted = view.columns.find((column) => column.type === type)?.isInverted;
    queryFunds(
      page,
      size,
      planId,
      {index: type, order: isInverted ? 1 - order : order},
      {model_mark: view.mark, attribute_value: attributeValue},
      manageFundType(term),
      (isSucc, answer) => {
        const funds = isSucc ? (answer?.data ?? []) : [];
        if (!done(isSucc, funds)) {
          return;
        }
        if (page === 1) {
          if (isSucc) {
            this.answered = asked;
          } else if (!deepCompare(asked, this.answered)) {
            // The headings show the new question already, such as another order. The old funds don't fit it.
            this.list.current?.clearAll();
          }
          this.showRows();
        }
        if (!this.props.isShown) {
          return;
        }
        if (!isSucc) {
          Toast.show(answer);
        } else if (page === 1) {
          this.props.onFound(answer?.total ?? 0);
        }
      },
    );
  };

  /** A column is sorted downwards first, then upwards, then not at all. */
  private updateSortOrder({type}: Column) {
    const {sort} = this;
    if (sort.type !== type) {
      this.sorts.set(this.props.view, {type, order: DESCENDING});
    } else if (sort.order === DESCENDING) {
      this.sorts.set(this.props.view, {type, order: ASCENDING});
    } else {
      this.sorts.delete(this.props.view);
    }
    this.forceUpdate();
    this.list.current?.getSubListRef()?.scrollToOffset({offset: 0, animated: false});
    this.list.current?.refresh();
  }

  /** Asks again whether the opened fund is a favourite, as this may have changed on its page. */
  checkOpened() {
    const fund = this.opened;
    this.opened = undefined;
    if (fund) {
      const before = fund.self_choose;
      const load = askUntilKnown(
        () => checkSelfPick('fund', [fund.fund_code]),
        ([pick]) => {
          fund.self_choose = pick?.self_pick ?? before;
          this.list.current?.updateView();
        },
        // If the user has pressed the star meanwhile, the answer is out of date.
        () => this.list.current !== null && fund.self_choose === before,
      );
      load();
    }
  }

  private open(fund: FundSearchRow) {
    this.opened = fund;
    this.props.onOpen(fund);
  }

  private onScroll = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {y} = nativeEvent.contentOffset;
    if (y <= AWAY) {
      this.props.onScrollAway(false);
    } else if (y !== this.lastY) {
      this.props.onScrollAway(y > this.lastY);
    }
    this.lastY = y;
  };

  override render() {
    const {hasRows} = this.state;
    return (
      <SidewaysTable scrollX={this.scrollX} columnsWidth={hasRows ? widthOf(this.props.view) : 0}>
        <CommonListView<FundSearchRow>
          ref={this.list}
          request={this.request}
          renderItem={({item}) => this.renderItem(item)}
          keyExtractor={({fund_code}) => fund_code}
          pageStart={1}
          pageSize={20}
          separatorHeight={0}
          emptyMsg="暂无相关数据"
          progressViewOffset={TABS_HEIGHT + HEADER_HEIGHT}
          onScroll={this.onScroll}
          ListHeaderComponent={<View style={styles.spacer} />}
          footerStyle={styles.footer}
        />
        {hasRows ? this.renderHeader() : null}
      </SidewaysTable>
    );
  }

  private renderHeader() {
    const translateY = this.props.hidden.interpolate({
      inputRange: [0, 1],
      outputRange: [0, -TABS_HEIGHT - HEADER_HEIGHT],
    });
    return (
      <Animated.View style={[styles.header, {transform: [{translateY}]}]}>
        <FixedColumns style={styles.nameTitle}>
          <Text style={styles.title}>名称</Text>
        </FixedColumns>
        <MovingColumns scrollX={this.scrollX}>
          {this.props.view.columns.map((column) => this.renderTitle(column))}
        </MovingColumns>
      </Animated.View>
    );
  }

  private renderTitle(column: Column) {
    const {title, type, width, align = 'center', canSort} = column;
    const {sort} = this;
    const isSorted = sort.type === type;
    return (
      <TouchableOpacity
        key={type}
        style={[styles.titleCell, {width}, aligned[align].title]}
        disabled={!canSort}
        accessibilityRole="button"
        accessibilityLabel={isSorted ? `${title} ${sort.order === DESCENDING ? '降序' : '升序'}` : title}
        onPress={everyTap(() => this.updateSortOrder(column))}
      >
        <Text style={styles.title} numberOfLines={1}>
          {title}
        </Text>
        {canSort ? <Icon source={Images[isSorted ? arrows[sort.order] : 'unsort']} /> : null}
      </TouchableOpacity>
    );
  }

  private renderItem(fund: FundSearchRow) {
    const {view} = this.props;
    const figures = view.figuresOf(fund);
    return (
      <Pressable
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
        accessibilityRole="link"
        onPress={() => this.open(fund)}
      >
        <FundFilterCodeItem item={fund} />
        <MovingColumns scrollX={this.scrollX}>
          {view.columns.map(({type, width, align = 'center', lines = 1, cellOf}) => {
            const {text, color, note} = cellOf(figures ?? {});
            const value = (
              <Text
                key={type}
                style={[styles.cell, {width}, aligned[align].cell, color ? {color} : null]}
                numberOfLines={lines}
              >
                {text}
              </Text>
            );
            return note ? (
              <View key={type} style={styles.noted}>
                {value}
                <Text style={[styles.note, aligned[align].cell]}>{note}</Text>
              </View>
            ) : (
              value
            );
          })}
        </MovingColumns>
      </Pressable>
    );
  }
}

const aligned = {
  left: {title: {justifyContent: 'flex-start', paddingLeft: 8}, cell: {textAlign: 'left', paddingLeft: 8}},
  center: {title: {justifyContent: 'center'}, cell: {textAlign: 'center'}},
  right: {title: {justifyContent: 'flex-end', paddingRight: 8}, cell: {textAlign: 'right', paddingRight: 8}},
} as const;

const styles = StyleSheet.create({
  spacer: {height: TABS_HEIGHT + HEADER_HEIGHT},
  footer: {paddingBottom: 60},
  header: {
    position: 'absolute',
    top: TABS_HEIGHT,
    left: 0,
    right: 0,
    height: HEADER_HEIGHT,
    flexDirection: 'row',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  nameTitle: {
    width: NAME_WIDTH,
    borderRightWidth: onePx,
    borderRightColor: Colors.gray_E9E9E9,
    height: '100%',
    paddingLeft: 44,
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  titleCell: {flexDirection: 'row', alignItems: 'center', gap: 3},
  title: {fontSize: 12, color: Colors.gray_999999},
  row: {
    height: 64,
    flexDirection: 'row',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  pressed: {backgroundColor: Colors.white_FAFAFA},
  cell: {alignSelf: 'center', fontSize: 14, color: Colors.black_262626},
  noted: {alignSelf: 'center', gap: 3},
  note: {fontSize: 10, color: Colors.gray_9FA9BA},
});
