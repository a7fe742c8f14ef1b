/*
 * Compares institutional holdings in two periods, with one column for each and the labels on the
 * left. The incoming `info` is first brought to exactly two periods, from which every row then
 * takes its values, so the columns always match. Amounts are shown without a sign, and the
 * direction of the change appears only in the colour of the rate.
 */
import {StyleSheet, View} from 'react-native';
import {recordOf} from '../../../core/texts/json';
import {Text} from '../../../tessara/Text';
import {figureOf} from '../../charts/figures';
import {wordsOf} from '../../language/texts';
import {pxToDim} from '../../language/VALayoutUtils';

/** What all institutions together held of a company. Only the sign of `change` is used. */
type Total = {num?: unknown; stock?: unknown; rate?: unknown; change?: unknown};

/**
 * Stands in for both periods if `info` is no list at all, so that the table shows zeros and not
 * unknown values.
 */
const NOTHING: Total = {num: 0, stock: 0, rate: 0, change: 0};

const GREY = '#999999';
const DARK = '#323232';

/** An amount without a sign, as holdings can't be negative. If there are none, the server sends null. */
const amountOf = (value: unknown) => {
  // Only null and the empty text mean zero. An undefined field goes on to the next line, where
  // '--' marks what has no words.
  if (value === null || value === '') {
    return '0';
  }
  const words = wordsOf(value) ?? '--';
  // The sign is removed from figures only: '-3.5' becomes '3.5', while words that are no figure,
  // '--' among them, stay untouched.
  return figureOf(value) === undefined ? words : words.trim().replace(/^[-+]/, '');
};

const colourOf = ({rate, change}: Total) => {
  // An unknown rate must not suggest a rise or a fall. A rate of null is shown as '0', so it
  // passes this check and is coloured.
  if (amountOf(rate) === '--') {
    return DARK;
  }
  // A change of 0 counts as a rise and gives red, -0.5 gives green. A change that is no figure is
  // taken as -1.
  return (figureOf(change) ?? -1) >= 0 ? '#e93030' : '#009900';
};

/** What institutions hold of a company, at the ends of two periods. */
export const PositionCodeInfoTable = ({map: {info}}: {map: {info?: unknown}}) => {
  // Reads the entries 0 and 1 whatever the list's length, so further periods are ignored and a
  // missing second one still gets its column.
  const periods = [0, 1].map((i) => {
    const {enddatename, total} = recordOf(Array.isArray(info) ? info[i] : {total: NOTHING});
    return {name: wordsOf(enddatename) ?? '--', total: recordOf(total) as Total};
  });
  const amounts = (field: keyof Total) => periods.map(({total}) => ({text: amountOf(total[field]), colour: DARK}));
  return (
    <View style={styles.table}>
      <CodeInfoRow label="报告期" values={periods.map(({name}) => ({text: name, colour: GREY}))} />
      <View style={styles.gap} />
      <CodeInfoRow label="机构数量(家)" values={amounts('num')} />
      <CodeInfoRow label="累积持股(股)" values={amounts('stock')} />
      <CodeInfoRow
        label="持仓比例(%)"
        values={periods.map(({total}) => ({text: amountOf(total.rate), colour: colourOf(total)}))}
      />
    </View>
  );
};

/**
 * The values come with their colours already chosen. Each cell takes an equal share of the row, so
 * all rows need the same number of values to line up.
 */
const CodeInfoRow = ({label, values}: {label: string; values: {text: string; colour: string}[]}) => (
  <View style={styles.row}>
    <Text style={[styles.cell, {color: GREY}]}>{label}</Text>
    {values.map(({text, colour}, i) => (
      <Text key={i} style={[styles.cell, styles.value, {color: colour}]}>
        {text}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  table: {paddingHorizontal: pxToDim(32)},
  row: {flexDirection: 'row', marginBottom: pxToDim(32)},
  gap: {height: pxToDim(8)},
  cell: {flex: 1, fontSize: pxToDim(28), lineHeight: pxToDim(34)},
  value: {textAlign: 'right'},
});
