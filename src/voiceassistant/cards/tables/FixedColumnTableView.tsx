/*
 * Draws a header and rows that are split into a fixed and a moving part. The moving parts share
 * one scrollX with SidewaysTable, which keeps header and rows in line. Widths are added up first,
 * to decide whether columns can be fixed at all and where their shadow lies. Headers are counted
 * in columns but rows in cells, and cellsBefore converts from one to the other.
 */
import {useState} from 'react';
import {Animated, StyleSheet, TouchableOpacity, View} from 'react-native';
import {FROM_LEFT_TO_RIGHT, LinearGradientView} from '../../../tessara/LinearGradientView';
import {MovingColumns} from '../../../tessara/MovingColumns';
import {FixedColumns, SidewaysTable} from '../../../tessara/SidewaysTable';
import {onePx, pxToDim, useCardWidth} from '../../language/VALayoutUtils';
import {cellsBefore, HeaderCells, LeftLine, range, type TableInputs} from './TableHeader';

/** The part of the width that fixed columns may take. If they are wider, no column is fixed: the others could hardly be seen. */
const MOST_FIXED = 2 / 3;

/** A table whose first columns stay while the others are moved. */
export const FixedColumnTableView = (table: TableInputs) => {
  const width = useCardWidth();
  // widthOfColumn gives a width that is used as it is, while heightOfRow gives a size that still
  // goes through pxToDim.
  const {
    fixedColumnCount = 0,
    slidingColumnCount,
    rowCount,
    renderContentView,
    widthOfColumn: widthOf = () => width / 3,
    heightOfRow = () => 100,
    columnAlign = () => 'flex-end',
    showVerticalLine,
    didSelectedRow,
    headerStyle,
    style,
  } = table;
  // Created once and kept between drawings. A new value on each drawing would lose the position.
  const [scrollX] = useState(() => new Animated.Value(0));

  const columnCount = fixedColumnCount + slidingColumnCount;
  const cellCount = cellsBefore(columnCount, table);
  // The width of the cells before this one, which is also the left edge of the cell.
  const widthUntil = (column: number) => range(0, column).reduce((sum, one) => sum + widthOf(one), 0);
  // On a card of 360 the limit is 240. Three fixed columns of 120 take 360, so none is fixed and
  // they move with the rest.
  const isRoomy = widthUntil(cellsBefore(fixedColumnCount, table)) <= MOST_FIXED * width;
  const columnsWidth = widthUntil(cellCount);
  const fixedCount = isRoomy ? fixedColumnCount : 0;
  // Counted after the decision above, so it is the border between the two parts that are really
  // drawn.
  const fixedCells = cellsBefore(fixedCount, table);

  const headers = (from: number, to: number) => <HeaderCells {...{table, widthOf, from, to}} />;
  // The height is a minimum, so a row can grow with its content.
  const cells = (row: number, from: number, to: number) =>
    range(from, to).map((column) => (
      <View
        key={column}
        style={[
          styles.cell,
          showVerticalLine && styles.sideLine,
          {width: widthOf(column), minHeight: pxToDim(heightOfRow(row)), alignItems: columnAlign(column)},
        ]}
      >
        {renderContentView?.({row, column})}
      </View>
    ));

  // This return stands after the hooks, which must run in the same order on each drawing.
  if (cellCount === 0) {
    return null;
  }
  // headerStyle is also given to the fixed part of the header, after the white ground, so that its
  // colour wins there. The shadow needs a fixed column and a table wider than the card, as
  // otherwise nothing moves under it.
  return (
    <View style={[{width}, style]}>
      <SidewaysTable scrollX={scrollX} width={width} columnsWidth={columnsWidth}>
        <View style={[styles.row, styles.line, headerStyle]}>
          <FixedColumns style={[styles.row, styles.ground, headerStyle]}>{headers(0, fixedCount)}</FixedColumns>
          <MovingColumns scrollX={scrollX}>{headers(fixedCount, columnCount)}</MovingColumns>
        </View>
        {range(0, rowCount).map((row) => (
          <TouchableOpacity
            key={row}
            style={[styles.row, styles.line]}
            disabled={!didSelectedRow}
            onPress={() => didSelectedRow?.(row)}
          >
            <FixedColumns style={[styles.row, styles.ground]}>{cells(row, 0, fixedCells)}</FixedColumns>
            <MovingColumns scrollX={scrollX}>{cells(row, fixedCells, cellCount)}</MovingColumns>
          </TouchableOpacity>
        ))}
      </SidewaysTable>
      {fixedCount > 0 && columnsWidth > width ? (
        <LinearGradientView
          startColor="#26262612"
          endColor="#26262600"
          gradientDirection={FROM_LEFT_TO_RIGHT}
          style={[styles.shade, {left: widthUntil(fixedCells)}]}
        />
      ) : null}
      {showVerticalLine ? <LeftLine /> : null}
    </View>
  );
};

/**
 * The ground is opaque because the moving columns pass under the fixed ones and would show
 * through.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  ground: {backgroundColor: '#ffffff'},
  line: {borderBottomWidth: onePx, borderColor: '#eeeeee'},
  sideLine: {borderRightWidth: onePx, borderColor: '#eeeeee'},
  /** The shadow of the fixed columns on those that are moved under them. */
  shade: {position: 'absolute', top: 0, width: pxToDim(20), height: '100%', pointerEvents: 'none'},
  cell: {justifyContent: 'center', paddingHorizontal: pxToDim(6)},
});
