/*
 * Draws a table of managers with a fixed header and one foldable row for each record in the list.
 * Which rows are unfolded is kept in the answer's bubble: the table derives one key from `place`,
 * and each row adds a key from its position. Amounts lose the unit that the header names, so
 * '120.5万元' is shown as '120.5', while '1.2亿元' stays whole because its unit differs.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Images} from '../../../core/Images';
import {isRecord, listOf} from '../../../core/texts/json';
import {Text} from '../../../tessara/Text';
import {wordsOf} from '../../language/texts';
import {pxToDim} from '../../language/VALayoutUtils';
import {useKept, useReshape} from '../answerContext';

/** One of a company's managers. The figures are texts that end in their unit. */
type Manager = {name?: string; duty?: string; hold?: string; salary?: string; resume?: string};

/** Removes 万股 or 万元, which the header names already. Other units stay. */
const deleteUnit = (figure: unknown) => wordsOf(figure)?.replace(/(.)万[股元]$/, '$1') ?? '--';

/**
 * `place` becomes part of the key for kept state, so two tables in one answer must be given
 * different places.
 */
type Props = {managers: unknown; place: string};

/** A company's managers, with what they hold and earn. A tap on one unfolds a short biography. */
export const FTenManagerTable = ({managers, place}: Props) => (
  <View style={styles.table}>
    <View style={[styles.line, styles.header]}>
      <Text style={[styles.column, styles.title]}>名字、职务</Text>
      <Text style={[styles.column, styles.title, styles.right]}>持股数(万股)</Text>
      <Text style={[styles.column, styles.title, styles.right, styles.overPay]}>薪酬(万元)</Text>
    </View>
    {listOf(managers).map((manager, i) =>
      isRecord(manager) ? (
        <FoldTableItem key={i} value={manager} stateKey={`managerFoldTable${place}`} itemKey={`foldTableItem_${i}`} />
      ) : null,
    )}
  </View>
);

/**
 * `itemKey` counts positions in the list as it was sent. Entries that are no records are skipped
 * but still counted: if entry 1 is unusable, the next row is foldTableItem_2. Filtering the list
 * beforehand would shift the keys and unfold the wrong managers in a restored chat.
 */
type ItemProps = {value: Manager; stateKey: string; itemKey: string};

/**
 * One manager: a line that can be pressed and, below it, the panel with the biography. The panel
 * lies outside the touchable, so a tap on the text doesn't fold it.
 */
const FoldTableItem = ({value: {name, duty, hold, salary, resume}, stateKey, itemKey}: ItemProps) => {
  // Without a kept value this is undefined, which counts as folded. That is why it goes through
  // `Boolean` for `aria-expanded`, and why the first press stores true.
  const [{showFoldView}, keep] = useKept<{showFoldView: boolean}>(stateKey, itemKey);
  // The press runs `keep` inside this, so that the change of height is animated.
  const reshape = useReshape();
  return (
    <View style={styles.item}>
      <TouchableOpacity
        style={styles.line}
        accessibilityRole="button"
        aria-expanded={Boolean(showFoldView)}
        onPress={() => reshape(() => keep({showFoldView: !showFoldView}))}
      >
        <View style={styles.column}>
          <Text style={styles.name}>{wordsOf(name) ?? '--'}</Text>
          <Text style={styles.duty}>{wordsOf(duty) ?? '--'}</Text>
        </View>
        <Text style={[styles.column, styles.figure]}>{deleteUnit(hold)}</Text>
        <View style={[styles.column, styles.pay]}>
          <Text style={styles.figure}>{deleteUnit(salary)}</Text>
          <Image
            source={showFoldView ? Images.account_icon_arrowUp : Images.account_icon_arrowDown}
            style={styles.arrow}
          />
        </View>
      </TouchableOpacity>
      {showFoldView ? (
        <View style={styles.panel}>
          <Text style={styles.resume}>{wordsOf(resume) ?? '--'}</Text>
        </View>
      ) : null}
    </View>
  );
};

/**
 * The arrow's size and its gap are shared with the header: `overPay` pads the title 薪酬 by their
 * sum, 28 + 16 = 44 design pixels, so that it ends where the salaries end and not above the
 * arrows. Change them here and both stay aligned.
 */
const ARROW = pxToDim(28);
const ARROW_GAP = pxToDim(16);

const styles = StyleSheet.create({
  table: {paddingBottom: pxToDim(20)},
  line: {flexDirection: 'row', alignItems: 'center', paddingHorizontal: pxToDim(32)},
  header: {marginBottom: pxToDim(4)},
  column: {width: `${100 / 3}%`},
  title: {fontSize: pxToDim(28), color: '#999999'},
  right: {textAlign: 'right'},
  overPay: {paddingRight: ARROW + ARROW_GAP},
  item: {marginTop: pxToDim(16)},
  name: {fontSize: pxToDim(32), color: '#323232'},
  duty: {marginTop: pxToDim(12), fontSize: pxToDim(24), color: '#999999'},
  figure: {fontSize: pxToDim(30), textAlign: 'right', color: '#323232'},
  pay: {flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: ARROW_GAP},
  arrow: {width: ARROW, height: ARROW},
  panel: {
    marginTop: pxToDim(16),
    paddingHorizontal: pxToDim(32),
    paddingVertical: pxToDim(20),
    backgroundColor: '#f5f5f5',
  },
  resume: {fontSize: pxToDim(30), lineHeight: pxToDim(50), color: '#323232'},
});
