/*
 * Draws the row of titles above a ranking and turns a press on a title into new request
 * parameters. Titles and rows take their columns from the same `Rank` and share the column widths
 * and `scrollX`, which keeps each title above its figures. Nothing is remembered here: a press
 * goes out through `onSort`, and the titles change only when new `params` come in.
 */
import {type Animated, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {nextOrder, SORT_TYPE_DES, SortCell} from '../../../commonView/lists/SortCell';
import type {RankListParams} from '../../../core/api/marketing';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {narrowScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {FIGURE_MARGIN, FigureColumns, figureColumn, VisitorColumn} from './columns';
import type {Column, Rank} from './ranks';

type Props = {
  rank: Rank;
  /** The parameters with which the list below is requested. The titles show how it is sorted. */
  params: RankListParams;
  /** How far the figures of a wide list are moved sideways. */
  scrollX: Animated.Value;
  /**
   * Gets a new object with the other parameters kept, such as `interval`. `MARankTableView`
   * compares `params` by identity, so a new object makes it load again.
   */
  onSort: (params: RankListParams) => void;
};

const HEADER_HEIGHT = 44;

/** The titles of a list's columns. */
export const MARankListHeader = ({rank, params, scrollX, onSort}: Props) => {
  const {columns, isWide} = rank;

  const renderTitle = ({title, sort}: Column) => {
    const style = [styles.cell, figureColumn(isWide)];
    const isSorted = sort === params.sort;
    if (!sort) {
      return (
        <View key={title} style={style}>
          <Text style={[styles.title, styles.alone]}>{title}</Text>
        </View>
      );
    }
    if (!isWide) {
      // Only the sorted column has an order. The others start from `null`, so the order of one
      // column isn't carried over to the next.
      const order = isSorted ? params.order : null;
      const turn = () => onSort({...params, sort, order: nextOrder(order)});
      return <SortCell key={title} title={title} order={order} style={style} textStyle={styles.title} onPress={turn} />;
    }
    // A wide list is sorted in descending order only, so a second press on the sorted title would
    // change nothing, and the title is disabled.
    return (
      <TouchableOpacity
        key={title}
        style={style}
        disabled={isSorted}
        accessibilityRole="button"
        aria-selected={isSorted}
        onPress={() => onSort({...params, sort, order: SORT_TYPE_DES})}
      >
        <Text style={[styles.title, isSorted ? styles.sorted : styles.alone]}>{title}</Text>
        {isSorted ? <Image source={Images.yxzs_arrow_down_selected} /> : null}
      </TouchableOpacity>
    );
  };

  return (
    <View style={styles.header}>
      <VisitorColumn isWide={isWide}>
        <Text style={[styles.title, styles.visitor]}>用户</Text>
      </VisitorColumn>
      <FigureColumns isWide={isWide} scrollX={scrollX}>
        {columns.map(renderTitle)}
      </FigureColumns>
    </View>
  );
};

/** The room for the arrow beside a title: 8 for the arrow, and 4 for the gap. */
const ARROW = 12;

/**
 * A title ends as far from the column's right edge as the figures below it, at 26: the padding is
 * 26 - 12 = 14, and the other 12 are either the arrow with its gap or the margin in `alone`. So
 * the text doesn't jump when the arrow appears.
 */
const styles = StyleSheet.create({
  header: {
    height: HEADER_HEIGHT,
    overflow: 'hidden',
    flexDirection: 'row',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
  },
  cell: {
    height: HEADER_HEIGHT - onePx,
    paddingRight: FIGURE_MARGIN - ARROW,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 4,
  },
  title: {fontSize: 13 * narrowScale, color: Colors.gray_9FA9BA},
  alone: {marginRight: ARROW},
  sorted: {color: Colors.blue_3377FF},
  visitor: {textAlign: 'center'},
});
