import {type ReactNode, useMemo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import type {LifeCurveResult} from '../simulation/computeLifeCurve';
import {EchartsTabs} from './EchartsTabs';
import {EchartsView} from './EchartsView';
import {createInOutOption, createLifeWealthOption, inOutCurves, wealthCurves} from './options';

type Props = {
  run: LifeCurveResult;
  /** Called when a finger touches the chart, and when it leaves it. */
  onTouch?: (isTouched: boolean) => void;
};

type ContentProps = Props & {
  title: string;
  curves: typeof wealthCurves;
  createOption: (run: LifeCurveResult) => ReturnType<typeof createLifeWealthOption>;
  children?: ReactNode;
};

const ChartContent = ({title, curves, createOption, run, onTouch, children}: ContentProps) => {
  const [age, setAge] = useState<number>();
  const {drawData} = run;
  const marked = drawData.findIndex(({index}) => index === age);
  const option = useMemo(() => createOption(run), [createOption, run]);
  return (
    <View>
      <Text style={styles.title}>{title}</Text>
      <EchartsTabs curves={curves} row={drawData[Math.max(0, marked)]} />
      <View
        style={styles.chart}
        onTouchStart={() => onTouch?.(true)}
        onTouchEnd={() => onTouch?.(false)}
        onTouchCancel={() => onTouch?.(false)}
      >
        <EchartsView option={option} marked={marked} onMark={(row) => setAge(drawData[row]?.index)} />
      </View>
      <View style={styles.figures}>{children}</View>
    </View>
  );
};

type FigureProps = {label: string; value: string; color?: string; size?: number};

const Figure = ({label, value, color = '#41485D', size = 24}: FigureProps) => (
  <View style={styles.figure}>
    <Text style={styles.label}>{label}</Text>
    <Text style={[styles.value, {color, fontSize: size * adjustScale}]} numberOfLines={1} adjustsFontSizeToFit>
      {value}
    </Text>
  </View>
);

/** Red for a grade with "高" (high), green for one with "低" (low). */
const riskColor = (grade = '') => {
  if (grade.includes('高')) {
    return '#FF5B60';
  }
  return grade.includes('低') ? '#28AA91' : undefined;
};

export const LifeWealthChartContent = (props: Props) => {
  const {index} = props.run;
  return (
    <ChartContent title="财富生命曲线" curves={wealthCurves} createOption={createLifeWealthOption} {...props}>
      <Figure label="目标退休" value={index ? `${index.retireAge}岁` : '--'} />
      <Figure label="投资收益率" value={index ? `${index.investReturnRate}%` : '--'} />
      <Figure label="风险承受能力" value={index?.risk ?? ''} color={riskColor(index?.risk)} />
    </ChartContent>
  );
};

export const InOutChartContent = (props: Props) => {
  const {index} = props.run;
  return (
    <ChartContent title="收入支出曲线" curves={inOutCurves} createOption={createInOutOption} {...props}>
      <Figure label="生涯累计收入(万元)" value={index?.allIncome.toFixed(2) ?? ''} size={18} />
      <Figure label="生涯累计支出(万元)" value={index?.allExpense.toFixed(2) ?? ''} size={18} />
      <Figure label="生涯结余(万元)" value={index?.allRemain.toFixed(2) ?? ''} size={18} />
    </ChartContent>
  );
};

const styles = StyleSheet.create({
  title: {margin: 16, fontSize: 20, fontWeight: 'bold', textAlign: 'center', color: Colors.black_262626},
  chart: {marginTop: 16, marginHorizontal: 15},
  figures: {flexDirection: 'row', marginTop: 28, marginBottom: 19, paddingHorizontal: 8},
  figure: {flex: 1, alignItems: 'center'},
  label: {fontSize: 11 * adjustScale, color: '#41485D'},
  value: {marginTop: 11, fontWeight: '500'},
});
