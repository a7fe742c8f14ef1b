/*
 * Draws two things from `fiveDayData`: a bar for each recent day from `timeline`, and below them
 * three sums from `inout`. The sums are taken from the answer and not added up from the bars, so
 * the two can differ if the answer does.
 */
import {StyleSheet, View} from 'react-native';
import {recordOf, recordsOf} from '../../../core/texts/json';
import {Text} from '../../../tessara/Text';
import {VASectionTitle} from '../../charts/titles';
import {ZiJinBars} from '../../charts/ZiJinBars';
import {wordsOf} from '../../language/texts';
import {timeText} from '../../language/times';
import {pxToDim, useCardWidth} from '../../language/VALayoutUtils';
import type {CardProps} from '../answerContext';
import {moneyFlowStyles} from './moneyFlowStyles';

/** Money that came into a stock and left it in the last days. */
export const HistoryFundsView = ({card: {title, data}}: CardProps) => {
  const width = useCardWidth();
  const {timeline, inout} = recordOf(data?.result?.fiveDayData);
  // Takes the end of the list and keeps its order: of seven days, the third to the seventh remain,
  // and of three days all three. This relies on the newest day coming last.
  const days = recordsOf(timeline).slice(-5);
  // `timeline` decides about both parts: if it is no list, the sums are hidden too, even when
  // `inout` has them.
  return (
    <View style={moneyFlowStyles.card}>
      <VASectionTitle title={title} unit={data?.show_info?.unit} />
      <Text style={moneyFlowStyles.caption}>近五日资金</Text>
      {Array.isArray(timeline) ? (
        <>
          <ZiJinBars
            aAxisDataX={days.map(({time}) => timeText(time, 'MM-dd') ?? '--')}
            aAxisDataY={days.map(({value}) => value)}
            width={width}
          />
          <FundsFlowBars data={inout} />
        </>
      ) : null}
    </View>
  );
};

/** How much money large investors brought in and took out on all these days together. */
const FundsFlowBars = ({data}: {data: unknown}) => {
  // The sums stand in the first record; further ones are ignored, and without one nothing is
  // drawn.
  const [flow] = recordsOf(data);
  return flow ? (
    <View style={styles.flows}>
      {[
        {label: '主力流入', value: flow.fundsIn},
        {label: '主力流出', value: flow.fundsOut},
        {label: '主力净流入', value: flow.fundsFlowTo},
      ].map(({label, value}) => (
        <View key={label} style={styles.flow}>
          <Text style={styles.value}>{wordsOf(value) ?? '--'}</Text>
          <Text style={styles.label}>{label}</Text>
        </View>
      ))}
    </View>
  ) : null;
};

const styles = StyleSheet.create({
  flows: {flexDirection: 'row', marginTop: pxToDim(40)},
  flow: {flex: 1, alignItems: 'center', gap: pxToDim(8)},
  value: {fontSize: pxToDim(32), color: '#323232'},
  label: {fontSize: pxToDim(24), color: '#999999'},
});
