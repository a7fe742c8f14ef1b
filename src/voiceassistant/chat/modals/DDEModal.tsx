/*
 * Draws a table of trades in a sheet: a grey row of headings that stays in place, over a list that
 * scrolls. Both go through `Row`, so headings and figures share the same column widths. The
 * records come from the `data` prop by way of `recordsOf`, and their fields are turned into texts
 * before they reach `Row`.
 */
import {FlatList, StyleSheet, View} from 'react-native';
import {recordsOf} from '../../../core/texts/json';
import {convertUnit, NO_FIGURE} from '../../../core/texts/money';
import {Text} from '../../../tessara/Text';
import {wordsOf} from '../../language/texts';
import {timeText} from '../../language/times';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {ModalContainer} from './ModalContainer';
import {TalvoModalTitle} from './TalvoModalTitle';

/**
 * The order has to match the `texts` built for each record and the widths in `SHARES`.
 */
const HEADINGS = ['时间', '成交金额', '成交量', '平均成本'];
/** Amounts need more room than times and prices. */
const SHARES = [9, 11, 11, 9];
/**
 * Fixed, however many records there are; the list scrolls inside it.
 */
const HEIGHT = pxToDim(820);

const colourOf = (direction: unknown) => {
  if (!wordsOf(direction)) {
    return NO_FIGURE.color;
  }
  // Only this exact word gives red. Any other direction that isn't empty gives green.
  return direction === '买入' ? '#e93030' : '#009900';
};

/** The large orders of a stock: bought ones red, sold ones green. */
export const DDEModal = ({data}: {data?: unknown}) => (
  <ModalContainer childrenHeight={HEIGHT}>
    <TalvoModalTitle middleText="大单成交明细" />
    <Row texts={HEADINGS} colour="#999999" />
    <FlatList
      data={recordsOf(data)}
      keyExtractor={(_, i) => String(i)}
      renderItem={({item: {time, direction, dealMoney, dealCount, avaCost}}) => (
        <Row
          texts={[timeText(time, 'hh:mm:ss'), convertUnit(wordsOf(dealMoney)), wordsOf(dealCount), wordsOf(avaCost)]}
          colour={colourOf(direction)}
        />
      )}
    />
  </ModalContainer>
);

/**
 * The shares add up to 40, so a column with 9 gets 22.5% of the row and one with 11 gets 27.5%. An
 * empty string stays blank, as only null and undefined are replaced by the placeholder.
 */
const Row = ({texts, colour}: {texts: (string | number | null | undefined)[]; colour: string}) => (
  <View style={styles.row}>
    {texts.map((text, i) => (
      <Text key={i} style={[styles.cell, i > 0 && styles.figure, {flex: SHARES[i], color: colour}]} numberOfLines={1}>
        {text ?? NO_FIGURE.text}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {
    height: pxToDim(88),
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: pxToDim(32),
    borderBottomWidth: onePx,
    borderBottomColor: '#eeeeee',
  },
  cell: {fontSize: pxToDim(28)},
  figure: {textAlign: 'right'},
});
