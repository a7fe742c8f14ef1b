import {type ReactNode, useState} from 'react';
import {Animated, type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {MovingColumns} from '../../../tessara/MovingColumns';
import {windowWidth} from '../../../tessara/ScreenMetrics';
import {FixedColumns, SidewaysTable} from '../../../tessara/SidewaysTable';
import {Text} from '../../../tessara/Text';
import {onePx, pxToDim} from '../../language/VALayoutUtils';

/** A header, or one over several columns with their own below it. */
export type GridHeader = {title: string; children?: string[]; align?: 'left' | 'center' | 'right'};

type Props = {
  headers: GridHeader[];
  /** Of the headers, so many stay at the left. */
  fixedCount?: number;
  rowCount: number;
  /** Of each column that holds cells: a header with children stands over as many. */
  widths: number[];
  renderCell: (row: number, column: number) => ReactNode;
  /** Cells that need more make their row higher, in all columns. */
  rowHeight?: number;
  headerHeight?: number;
  width?: number;
  hasLines?: boolean;
  onPressRow?: (row: number) => void;
  /** The first time that its columns are moved. */
  onFirstMove?: () => void;
  headerStyle?: StyleProp<ViewStyle>;
};

/** A table whose first columns stay while the others are moved, under headers of one or two levels. */
export const FixedColumnTableView = ({
  headers,
  fixedCount = 0,
  rowCount,
  widths,
  renderCell,
  rowHeight = pxToDim(88),
  headerHeight = pxToDim(100),
  width = windowWidth - pxToDim(64),
  hasLines,
  onPressRow,
  onFirstMove,
  headerStyle,
}: Props) => {
  const [scrollX] = useState(() => new Animated.Value(0));
  const [hasMoved, setHasMoved] = useState(false);
  const move = (x: number) => {
    if (x > 0 && !hasMoved) {
      setHasMoved(true);
      onFirstMove?.();
    }
  };
  const line = hasLines && styles.sideLine;

  const placed = placeHeaders(headers);
  const fixedLeaves = placed[fixedCount]?.first ?? widths.length;
  const header = ({title, children = [], align = 'center', first, count}: PlacedHeader) => (
    <View key={first} style={[{width: sum(widths.slice(first, first + count))}, styles.header, line]}>
      <Text style={[styles.title, {textAlign: align}]}>{title || '--'}</Text>
      {count > 1 ? (
        <View style={[styles.row, styles.children]}>
          {children.map((child, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place.
            <Text key={i} style={[styles.title, {width: widths[first + i]}]}>
              {child || '--'}
            </Text>
          ))}
        </View>
      ) : null}
    </View>
  );
  const cells = (row: number, from: number, to: number) =>
    widths.slice(from, to).map((cellWidth, i) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a column is its place.
      <View key={from + i} style={[styles.cell, {width: cellWidth, minHeight: rowHeight}, line]}>
        {renderCell(row, from + i)}
      </View>
    ));

  return (
    <View style={[{width}, hasLines && styles.leftLine]}>
      <SidewaysTable scrollX={scrollX} width={width} columnsWidth={sum(widths)} onMove={move}>
        <View style={[styles.row, styles.line, {minHeight: headerHeight}, headerStyle]}>
          <FixedColumns style={[styles.row, styles.ground, headerStyle]}>
            {placed.slice(0, fixedCount).map(header)}
          </FixedColumns>
          <MovingColumns scrollX={scrollX}>{placed.slice(fixedCount).map(header)}</MovingColumns>
        </View>
        {Array.from({length: rowCount}, (_, row) => (
          <TouchableOpacity
            // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place.
            key={row}
            style={[styles.row, styles.line]}
            disabled={!onPressRow}
            onPress={() => onPressRow?.(row)}
          >
            <FixedColumns style={[styles.row, styles.ground]}>{cells(row, 0, fixedLeaves)}</FixedColumns>
            <MovingColumns scrollX={scrollX}>{cells(row, fixedLeaves, widths.length)}</MovingColumns>
          </TouchableOpacity>
        ))}
      </SidewaysTable>
    </View>
  );
};

type PlacedHeader = GridHeader & {first: number; count: number};

/** Over which cells each header stands. */
const placeHeaders = (headers: GridHeader[]) => {
  let first = 0;
  return headers.map((header): PlacedHeader => {
    const count = Math.max(1, header.children?.length ?? 0);
    first += count;
    return {...header, first: first - count, count};
  });
};

const sum = (numbers: number[]) => numbers.reduce((all, one) => all + one, 0);

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  ground: {backgroundColor: '#ffffff'},
  line: {borderBottomWidth: onePx, borderColor: '#eeeeee'},
  sideLine: {borderRightWidth: onePx, borderColor: '#eeeeee'},
  leftLine: {borderLeftWidth: onePx, borderColor: '#eeeeee'},
  header: {justifyContent: 'center'},
  children: {alignItems: 'center'},
  title: {paddingVertical: pxToDim(8), fontSize: pxToDim(28), textAlign: 'center', color: '#999999'},
  cell: {justifyContent: 'center'},
});
