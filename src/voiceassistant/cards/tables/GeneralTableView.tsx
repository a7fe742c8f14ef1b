/*
 * Draws the table of an answer whose columns can be of any kind. The outer view parses the answer,
 * decides on folding and on the link to more, and hands the parsed table with a row count to the
 * memoised `Figures`. That one picks a layout by the number of cell columns and gives it callbacks
 * that draw titles and cells. Title callbacks receive the index of an upper title and cell
 * callbacks that of a cell column, so the two kinds of index must not be mixed.
 */
import {memo, useMemo} from 'react';
import {StyleSheet, View} from 'react-native';
import {recordOf} from '../../../core/texts/json';
import {MoreView} from '../../charts/MoreView';
import {wordsOf} from '../../language/texts';
import {onePx, pxToDim, UNIFORM_PADDING, useCardWidth} from '../../language/VALayoutUtils';
import {QuoRraMore} from '../../language/VAUrls';
import {useKept} from '../answerContext';
import type {ComponentProps} from '../components/ComponentAnswer';
import {FoldArrow} from '../FoldArrow';
import {CellText} from './CellText';
import {isFigure, type KeyConfig, readTable, wideEnough, widthFor, writeFigure} from './columns';
import {FixedColumnTableView} from './FixedColumnTableView';
import {NameAndCode} from './NameAndCode';
import {SlidingHeaderTable} from './SlidingHeaderTable';
import {alignedText, type ColumnAlign, cellsBefore, columnInputs, HeaderTitle} from './TableHeader';

/** How many columns fit into the card. */
const MOST_FITTING = 3;
/** A table of up to `MOST_FOLDING` rows shows the first `FOLDED_ROWS` until it is unfolded. Longer tables aren't folded. */
const FOLDED_ROWS = 3;
const MOST_FOLDING = 6;

/** Writes "2019-01-01" as "20190101". The two ends of "20190101-20191231" stand in two lines. */
const writeDate = (date: string) =>
  date
    .split('-')
    .map((piece, i) => (i > 0 && piece.length > 6 ? `\n-${piece}` : piece))
    .join('');

/** The alignment in a table that fits into the card: mostly, names stand at the left, and figures and dates at the right. */
const alignFitting = (count: number, column: number, config: KeyConfig): ColumnAlign => {
  if (count === 1) {
    return 'center';
  }
  if (column === 0) {
    return isFigure(config) ? 'center' : 'flex-start';
  }
  // In a table of two, the second column goes right even if it holds plain text. In a table of
  // three, text with a configured type such as "STR" goes left, and a column without a type is
  // centred.
  if (count === 2 || isFigure(config) || config.type === 'date') {
    return 'flex-end';
  }
  return config.type ? 'flex-start' : 'center';
};

type FiguresProps = {table: ReturnType<typeof readTable>; rowCount: number};

/** There may be hundreds of cells. `memo` keeps them from being drawn again whenever the bubble keeps something new. */
const Figures = memo(({table: {columns, cellColumns, rows, configOf}, rowCount}: FiguresProps) => {
  const cellCount = cellColumns.length;
  const fits = cellCount <= MOST_FITTING;
  // Dividing by 3.5 leaves the fourth column partly visible at the edge: a card 343 wide gives
  // columns of 98. `cellCount` is at least 1 here, because the outer view draws nothing without
  // cell columns.
  const width = useCardWidth() / (fits ? cellCount : 3.5);
  // Columns that fit keep equal widths, so that they fill the card exactly; a long title there
  // gets smaller letters instead of a wider column.
  const widths = cellColumns.map((column) => (fits ? width : wideEnough(column, width)));
  // Takes off the padding of 20 on both sides that titles and cells have in the fitting layout.
  const textWidth = width - pxToDim(40);

  const alignOf = (column: number) => {
    const {keys = []} = cellColumns[column] ?? {};
    // For a cell of two values, the last key decides here, but the first one in a wide table.
    if (fits) {
      return alignFitting(cellCount, column, configOf(keys.at(-1)));
    }
    return isFigure(configOf(keys[0])) ? 'flex-end' : 'center';
  };
  const textOf = (row: number, key = '') => {
    const value = wordsOf(rows[row]?.[key]);
    const config = configOf(key);
    if (value === undefined) {
      return '--';
    }
    return fits && config.type === 'date' ? writeDate(value) : isFigure(config) ? writeFigure(value, config) : value;
  };

  const table = {
    ...columnInputs(columns, widths),
    rowCount,
    showVerticalLine: true,
    headerStyle: styles.header,
  };
  const renderFirstHeaderView = (column: number) => {
    const {title = '', children = []} = columns[column] ?? {};
    // In a wide table, and above child titles, the title is centred whatever its cells do.
    const isOver = !fits || children.length > 0;
    const isLong = !isOver && widthFor(title, pxToDim(25)) > textWidth;
    // `column` counts upper titles, while `alignOf` wants a cell column. After a first title with
    // two children, the second title has index 1 but its cells are in column 2.
    const align = isOver ? 'center' : alignOf(cellsBefore(column, table));
    return (
      <HeaderTitle style={[fits && styles.title, isLong && styles.longTitle, alignedText[align]]}>{title}</HeaderTitle>
    );
  };
  const renderContentView = ({row, column}: {row: number; column: number}) => {
    const [key, second] = cellColumns[column]?.keys ?? [];
    const align = alignOf(column);
    if (second !== undefined) {
      const valueUnder = (one = '') => wordsOf(rows[row]?.[one]) ?? '--';
      return <NameAndCode name={valueUnder(key)} code={valueUnder(second)} align={align} />;
    }
    // In a wide table only figures pass on a room, which is the width of their own, perhaps
    // widened, column.
    const room = isFigure(configOf(key)) ? widths[column] : undefined;
    return (
      <CellText lines={fits ? 4 : 2} align={align} room={fits ? textWidth : room}>
        {textOf(row, key)}
      </CellText>
    );
  };

  return fits ? (
    <SlidingHeaderTable {...table} {...{renderFirstHeaderView, renderContentView}} />
  ) : (
    <FixedColumnTableView
      {...table}
      {...{renderFirstHeaderView, renderContentView}}
      heightOfRow={() => 88}
      columnAlign={alignOf}
    />
  );
});

/**
 * A table of any figures. Up to three columns fit into the card, and some of the rows may be folded. The columns of a wider table
 * can be moved.
 */
export const GeneralTableView = ({component, place}: ComponentProps) => {
  // `place` is part of the key, so two tables in one bubble are unfolded separately.
  const [{showMoreData = false}, keep] = useKept<{showMoreData: boolean}>(
    `generalTableView${place}`,
    'generalTableView',
  );
  // `Figures` compares its props by identity. Without `useMemo`, each tap on the arrow would parse
  // the answer anew, and a fresh `table` would defeat its `memo`.
  const table = useMemo(() => readTable(component), [component]);
  const [rowCount, cellCount] = [table.rows.length, table.cellColumns.length];
  const link = wordsOf(recordOf(recordOf(recordOf(component.config).other_info).footer_info).url);
  // Five rows are folded to three, while three or seven are shown in full. A link to more turns
  // folding off, so the arrow and the link never stand together.
  const folds = cellCount <= MOST_FITTING && !link && rowCount > FOLDED_ROWS && rowCount <= MOST_FOLDING;
  return cellCount > 0 ? (
    <View style={styles.card}>
      <Figures table={table} rowCount={folds && !showMoreData ? FOLDED_ROWS : rowCount} />
      {folds ? (
        <FoldArrow isOpen={showMoreData} style={styles.fold} onFold={() => keep({showMoreData: !showMoreData})} />
      ) : null}
      {link ? (
        <MoreView url={QuoRraMore + encodeURIComponent(encodeURIComponent(link))} showBorderLine deleteTopLine />
      ) : null}
    </View>
  ) : null;
};

const styles = StyleSheet.create({
  card: {paddingHorizontal: pxToDim(32), paddingVertical: UNIFORM_PADDING},
  header: {backgroundColor: '#f8f8f8'},
  title: {paddingHorizontal: pxToDim(20)},
  longTitle: {fontSize: pxToDim(24)},
  fold: {
    height: pxToDim(60),
    borderLeftWidth: onePx,
    borderRightWidth: onePx,
    borderBottomWidth: onePx,
    borderColor: '#eeeeee',
  },
});
