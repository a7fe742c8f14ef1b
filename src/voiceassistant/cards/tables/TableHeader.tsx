import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native';
import {Text} from '../../../tessara/Text';
import {onePx, pxToDim} from '../../language/VALayoutUtils';

export type ColumnAlign = 'flex-start' | 'center' | 'flex-end';

/** For texts of several lines in a column that is aligned so. */
export const alignedText = StyleSheet.create({
  'flex-start': {textAlign: 'left'},
  center: {textAlign: 'center'},
  'flex-end': {textAlign: 'right'},
});

/**
 * What a table is asked to draw. It holds no data: whoever shows it counts its columns and rows, and draws each cell.
 *
 * Columns are counted in two ways. A header that has others below it is one column of the header; each of those below it has
 * cells of its own. Widths, cells and their alignment go by the columns that have cells.
 */
export type TableInputs = {
  /** So many of the header's first columns stay at the left. */
  fixedColumnCount?: number;
  slidingColumnCount: number;
  rowCount: number;
  childrenColumnCount?: (column: number) => number;
  renderFirstHeaderTitle?: (column: number) => string;
  renderFirstHeaderView?: (column: number) => ReactNode;
  renderChildrenHeaderTitle?: (column: number, child: number) => string;
  renderChildrenHeaderView?: (column: number, child: number) => ReactNode;
  renderContentView?: (cell: {row: number; column: number}) => ReactNode;
  /** As the layout counts. */
  widthOfColumn?: (column: number) => number;
  /** In pixels of the design, as the header's. What needs more gets it. */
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
  /** It stays at the left. */
  isFixed?: boolean;
  /** Those below its title. Then they have the cells, and it has none. */
  children?: HeaderColumn[];
};

/** What a table is to know of its columns, and of the widths of those that have cells. */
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

/** How many columns with cells stand before one of the header's. */
export const cellsBefore = (column: number, {childrenColumnCount}: TableInputs) =>
  range(0, column).reduce((count, one) => count + (childrenColumnCount?.(one) || 1), 0);

type TitleProps = {children?: string; lines?: number; style?: StyleProp<TextStyle>};

export const HeaderTitle = ({children, lines, style}: TitleProps) => (
  <Text style={[styles.title, style]} numberOfLines={lines}>
    {children || '--'}
  </Text>
);

type Props = {table: TableInputs; widthOf: (column: number) => number; from: number; to: number};

/** The header's columns in that range, each over its cells. */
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

/** Closes a table at its left, beside the columns that are moved. */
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
