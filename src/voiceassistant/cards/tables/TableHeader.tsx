import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native';
import {Text} from '../../../tessara/Text';
import {onePx, pxToDim} from '../../language/VALayoutUtils';

export type ColumnAlign = 'flex-start' | 'center' | 'flex-end';

/** The style of a text in a column, by the alignment of the column. It matters for texts of several lines. */
export const alignedText = StyleSheet.create({
  'flex-start': {textAlign: 'left'},
  center: {textAlign: 'center'},
  'flex-end': {textAlign: 'right'},
});

/**
 * What a table needs to draw itself. It has no data: the view that uses it tells how many columns and rows there are, and draws
 * each cell.
 *
 * A title in the header can have several titles below it, and each of these has a column of cells. So columns are counted in two
 * ways. Everything about the header and about fixed columns counts the upper titles. `widthOfColumn`, `columnAlign` and
 * `renderContentView` count the columns of cells.
 */
export type TableInputs = {
  /** How many of the first upper titles stay at the left, with their cells, while the others are moved. */
  fixedColumnCount?: number;
  slidingColumnCount: number;
  rowCount: number;
  childrenColumnCount?: (column: number) => number;
  renderFirstHeaderTitle?: (column: number) => string;
  renderFirstHeaderView?: (column: number) => ReactNode;
  renderChildrenHeaderTitle?: (column: number, child: number) => string;
  renderChildrenHeaderView?: (column: number, child: number) => ReactNode;
  renderContentView?: (cell: {row: number; column: number}) => ReactNode;
  /** In the units of the layout, unlike the heights. */
  widthOfColumn?: (column: number) => number;
  /** The least height of a row in pixels of the design, like `heightOfHeader`. */
  heightOfRow?: (row: number) => number;
  heightOfHeader?: number;
  columnAlign?: (column: number) => ColumnAlign;
  showVerticalLine?: boolean;
  didSelectedRow?: (row: number) => void;
  headerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

export type HeaderColumn = {
  title: string;
  /** Whether it stays at the left while the others are moved. */
  isFixed?: boolean;
  /** The titles below this one. If there are any, the cells belong to them. */
  children?: HeaderColumn[];
};

/** Makes the inputs of a table from its header. `widths` has one width for each column of cells. */
export const columnInputs = (columns: HeaderColumn[], widths: number[]) => {
  const fixedColumnCount = columns.filter(({isFixed}) => isFixed).length;
  return {
    fixedColumnCount,
    slidingColumnCount: columns.length - fixedColumnCount,
    childrenColumnCount: (column: number) => columns[column]?.children?.length ?? 0,
    renderFirstHeaderTitle: (column: number) => columns[column]?.title ?? '',
    renderChildrenHeaderTitle: (column: number, child: number) => columns[column]?.children?.[child]?.title ?? '',
    widthOfColumn: (column: number) => widths[column] ?? 0,
  };
};

export const range = (from: number, to: number) => Array.from({length: Math.max(0, to - from)}, (_, i) => from + i);

/** How many columns of cells stand before an upper title. */
export const cellsBefore = (column: number, {childrenColumnCount}: TableInputs) =>
  range(0, column).reduce((count, one) => count + (childrenColumnCount?.(one) || 1), 0);

type TitleProps = {children?: string; lines?: number; style?: StyleProp<TextStyle>};

export const HeaderTitle = ({children, lines, style}: TitleProps) => (
  <Text style={[styles.title, style]} numberOfLines={lines}>
    {children || '--'}
  </Text>
);

type Props = {table: TableInputs; widthOf: (column: number) => number; from: number; to: number};

/** The upper titles from `from` to `to`, with the titles below them. */
export const HeaderCells = ({table, widthOf, from, to}: Props) => {
  const {heightOfHeader = 100, showVerticalLine, renderFirstHeaderView, renderChildrenHeaderView} = table;
  const line = showVerticalLine && styles.sideLine;
  return range(from, to).map((column) => {
    const first = cellsBefore(column, table);
    const children = range(0, table.childrenColumnCount?.(column) ?? 0);
    const title = renderFirstHeaderView?.(column) ?? (
      <HeaderTitle>{table.renderFirstHeaderTitle?.(column)}</HeaderTitle>
    );
    if (children.length < 2) {
      return (
        <View key={column} style={[styles.cell, line, {width: widthOf(first), minHeight: pxToDim(heightOfHeader)}]}>
          {title}
        </View>
      );
    }
    const minHeight = pxToDim(heightOfHeader / 2);
    return (
      <View key={column}>
        <View style={[styles.cell, styles.over, line, {minHeight}]}>{title}</View>
        <View style={styles.row}>
          {children.map((child) => (
            <View key={child} style={[styles.cell, line, {width: widthOf(first + child), minHeight}]}>
              {renderChildrenHeaderView?.(column, child) ?? (
                <HeaderTitle>{table.renderChildrenHeaderTitle?.(column, child)}</HeaderTitle>
              )}
            </View>
          ))}
        </View>
      </View>
    );
  });
};

/** The line at the left edge of a table. It stays there while the columns are moved. */
export const LeftLine = () => <View style={styles.leftLine} />;

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  cell: {justifyContent: 'center'},
  over: {flexGrow: 1, borderBottomWidth: onePx, borderColor: '#eeeeee'},
  sideLine: {borderRightWidth: onePx, borderColor: '#eeeeee'},
  leftLine: {position: 'absolute', left: 0, top: 0, bottom: 0, width: onePx, zIndex: 1, backgroundColor: '#eeeeee'},
  title: {
    paddingVertical: pxToDim(8),
    paddingHorizontal: pxToDim(6),
    fontSize: pxToDim(28),
    textAlign: 'center',
    color: '#999999',
  },
});
