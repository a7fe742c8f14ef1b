/*
 * Lays out a table that needs no scrolling, from counts and callbacks alone. The header and the
 * rows take their widths from the same function, which keeps titles above their cells.
 * `heightOfRow` is not used: a row grows with its content from a least height of 88.
 */
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {cellsBefore, HeaderCells, LeftLine, range, type TableInputs} from './TableHeader';

/** A table that fits: nothing in it is moved, and a row is as high as its highest cell. */
export const SlidingHeaderTable = (table: TableInputs) => {
  const {fixedColumnCount = 0, slidingColumnCount, rowCount, renderContentView, showVerticalLine, style} = table;
  const {width} = useWindowDimensions();
  // This counts upper titles, as the header does. The rows convert it with `cellsBefore`, so a
  // title with three children yields three cells.
  const columnCount = fixedColumnCount + slidingColumnCount;
  const {widthOfColumn: widthOf = () => width / columnCount} = table;
  return (
    <View style={style}>
      <View style={[styles.row, styles.line, table.headerStyle]}>
        <HeaderCells table={{...table, showVerticalLine: true}} widthOf={widthOf} from={0} to={columnCount} />
      </View>
      {range(0, rowCount).map((row) => (
        <View key={row} style={[styles.row, styles.line]}>
          {range(0, cellsBefore(columnCount, table)).map((column) => (
            <View key={column} style={[styles.cell, {width: widthOf(column)}]}>
              {renderContentView?.({row, column})}
            </View>
          ))}
        </View>
      ))}
      {showVerticalLine ? <LeftLine /> : null}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row'},
  line: {borderBottomWidth: onePx, borderColor: '#eeeeee'},
  cell: {
    justifyContent: 'center',
    minHeight: pxToDim(88),
    paddingVertical: pxToDim(12),
    paddingHorizontal: pxToDim(20),
    borderRightWidth: onePx,
    borderColor: '#eeeeee',
  },
});
