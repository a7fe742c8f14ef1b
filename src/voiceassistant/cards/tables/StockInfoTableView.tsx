/*
 * Shows what a search found: its conditions, a table of results and, for some kinds, a link to the
 * whole list. The table is a memoised part of its own, so unfolding the conditions leaves its
 * cells alone. A tap on a row opens its subject through the host, while a cell with a link opens
 * that link instead.
 */
import {memo} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Toast} from '../../../tessara/Toast';
import {figureOf} from '../../charts/figures';
import {MoreView} from '../../charts/MoreView';
import {wordsOf} from '../../language/texts';
import {pxToDim, useCardWidth} from '../../language/VALayoutUtils';
import {jumpFenshi, jumpToClientAction} from '../../services/VAHostBridge';
import {type AnswerCard, type CardProps, useAnswer} from '../answerContext';
import {CellText} from './CellText';
import {isFigure, readTable, wideEnough} from './columns';
import {FixedColumnTableView} from './FixedColumnTableView';
import {NameAndCode} from './NameAndCode';
import {StockInfoTableTitle} from './StockInfoTableTitle';
import {detailAction, stockCell, subjectOfRow} from './stockCells';
import {alignedText, columnInputs, HeaderTitle} from './TableHeader';

/** For these kinds of results, a web page has the whole list. */
const HAVE_MORE = ['stock', 'fund', 'zhishu', 'hkstock', 'usstock', 'law', 'insurance'];

/** Asks the host to show the chart of a stock or an index, or the page of a fund. */
const openSubject = ({code, marketId}: ReturnType<typeof subjectOfRow>, domainType: string) => {
  // An index needs a known market: "399001.SZ" has one and opens, but a bare "399001" ends at the
  // toast. A US stock opens without one.
  const hasChart = domainType === 'stock' || domainType === 'usstock' || (domainType === 'zhishu' && marketId);
  if (code && hasChart) {
    // `marketId` is an empty text for an unknown market, and the host call then gets undefined.
    jumpFenshi(code, marketId || undefined);
  } else if (code && domainType === 'fund') {
    jumpToClientAction(`client.html?action=vostrel^action=fund,code=${code}`);
  } else {
    // A row without a code ends here too, whatever its kind.
    Toast.show('暂不支持跳转该类型的详情页');
  }
};

/**
 * `memo` compares both by identity, so `card` has to stay the same object between draws. The table
 * is parsed inside, each time `Results` is drawn.
 */
type ResultsProps = {card: AnswerCard; domainType: string};

/** There may be hundreds of cells. `memo` keeps them from being drawn again whenever the bubble keeps something new. */
const Results = memo(({card, domainType}: ResultsProps) => {
  const {columns, cellColumns, rows, configOf} = readTable(card);
  // Up to three columns get a third of the card each, so a table of two doesn't fill it unless its
  // titles are long. With more, the 3.5 leaves a column cut at the edge as a sign that the table
  // moves.
  const width = useCardWidth() / (cellColumns.length > 3 ? 3.5 : 3);
  const widths = cellColumns.map((column) => wideEnough(column, width));

  const columnAlign = (column: number) => (isFigure(configOf(cellColumns[column]?.keys[0])) ? 'flex-end' : 'center');
  const renderContentView = ({row: place, column}: {row: number; column: number}) => {
    const row = rows[place] ?? {};
    const [key = '', second] = cellColumns[column]?.keys ?? [];
    // A column with two keys shows both values as they came. The rules for replacing, scaling and
    // colouring apply to cells of one key only.
    if (second !== undefined) {
      return <NameAndCode name={wordsOf(row[key]) ?? ''} code={wordsOf(row[second]) ?? ''} />;
    }
    const {text, colour, url} = stockCell(row, key, configOf(key));
    const value = (
      <CellText
        lines={2}
        align={columnAlign(column)}
        room={isFigure(configOf(key)) ? widths[column] : undefined}
        style={{color: colour}}
      >
        {text}
      </CellText>
    );
    // The link takes the tap itself, so the row's own action doesn't run as well.
    return url ? (
      <TouchableOpacity
        style={styles.link}
        accessibilityRole="link"
        onPress={() => jumpToClientAction(detailAction(url, key, row, subjectOfRow(row, domainType).code))}
      >
        {value}
      </TouchableOpacity>
    ) : (
      value
    );
  };

  return (
    <FixedColumnTableView
      {...columnInputs(columns, widths)}
      rowCount={rows.length}
      heightOfRow={() => 88}
      renderFirstHeaderView={(column) => (
        <HeaderTitle style={column === 0 && alignedText['flex-start']}>{columns[column]?.title}</HeaderTitle>
      )}
      renderContentView={renderContentView}
      columnAlign={columnAlign}
      didSelectedRow={(row) => openSubject(subjectOfRow(rows[row] ?? {}, domainType), domainType)}
    />
  );
});

/** The stocks, funds or whatever else meets the user's conditions. */
export const StockInfoTableView = ({card, place}: CardProps) => {
  // Without a `domainType` the empty text isn't in `HAVE_MORE`, so no link to the list appears.
  const {bubble, moreUrl} = useAnswer();
  const {domainType = ''} = bubble;
  return (
    <View style={styles.card}>
      <StockInfoTableTitle content={card.analyze_data} stateKey={`StockInfoTableView${place}`} />
      <Results card={card} domainType={domainType} />
      {(figureOf(card.analyze_data?.total) ?? 0) > 0 && moreUrl && HAVE_MORE.includes(domainType) ? (
        <MoreView url={moreUrl} deleteTopLine />
      ) : null}
    </View>
  );
};

/**
 * `link` stretches the touchable area over the cell, beyond the letters of the value.
 */
const styles = StyleSheet.create({
  card: {paddingHorizontal: pxToDim(32)},
  link: {flexGrow: 1, alignSelf: 'stretch', justifyContent: 'center'},
});
