import {StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {listOf, recordOf, recordsOf} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {hasValues} from '../charts/axes';
import {amountOf, extentOf, placeOf} from '../charts/figures';
import {linePath} from '../charts/linePath';
import {NoFigures} from '../charts/Plot';
import {convertPercentage} from '../language/numbers';
import {onePx, pxToDim} from '../language/VALayoutUtils';
import {HUICE} from '../language/VAUrls';
import {jumpBrowser} from '../services/VAHostBridge';
import {useAnswer} from './answerContext';
import {TalkView} from './TalkView';

const MARKET = {name: '沪深300', colour: '#666666'};
const CHOICE = {name: '年化收益', colour: '#4691ee'};

/** How much the market and the chosen stocks had earned by every fifth day, in percent. */
export const transData = (points: unknown) => {
  const some = listOf(points).filter((_, i) => i % 5 === 0);
  const incomes = recordsOf(some.map((point) => recordOf(point).income));
  return [
    {...MARKET, values: incomes.map(({hushen}) => amountOf(hushen))},
    {...CHOICE, values: incomes.map(({query}) => amountOf(query))},
  ];
};

const HEIGHT = pxToDim(124);

const HuiCeChart = ({series}: {series: ReturnType<typeof transData>}) => {
  const width = useWindowDimensions().width / 2 - pxToDim(64);
  const {top, bottom} = extentOf(series.flatMap(({values}) => values));
  // The range always includes 0. Otherwise a small gain could look like a large one.
  const range = {top: Math.max(0, top), bottom: Math.min(0, bottom)};
  return (
    <View style={styles.chart}>
      <View style={styles.legend}>
        {series.map(({name, colour}) => (
          <View key={name} style={styles.entry}>
            <View style={[styles.dot, {backgroundColor: colour}]} />
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
      <View>
        <Svg width={width} height={HEIGHT}>
          {series.map(({name, colour, values}) => {
            const places = values.map((value, i) => ({centre: ((i + 0.5) * width) / values.length, value}));
            const path = linePath(places, (value) => 1 + placeOf(value, range, HEIGHT - 2));
            return <Path key={name} d={path} fill="none" stroke={colour} />;
          })}
        </Svg>
        {hasValues(series) ? null : <NoFigures height={HEIGHT} />}
      </View>
    </View>
  );
};

/** Gains are red, losses are green. */
const SignedValueText = ({content}: {content: string}) => {
  const colour = content.startsWith('-') ? '#009900' : '#e93030';
  return <Text style={[styles.figure, {color: content === '--' ? '#323232' : colour}]}>{content}</Text>;
};

const rateOf = (fraction: unknown) => {
  const rate = convertPercentage(fraction);
  return typeof rate === 'string' ? rate : '';
};

type Props = {content: {annualYield?: unknown; winRate?: unknown; everydayIncomeStr?: unknown}};

/** How the stocks that meet the user's conditions have done within a year. */
export const XuanGuHuiCe = ({content: {annualYield, winRate, everydayIncomeStr}}: Props) => {
  const {question = ''} = useAnswer().bubble;
  return (
    <View>
      <View style={styles.talk}>
        <TalkView text="该条件近一年回测结果如下" />
      </View>
      <TouchableOpacity
        style={styles.row}
        accessibilityRole="link"
        onPress={() => jumpBrowser(`${HUICE}${encodeURIComponent(question)}`)}
      >
        {/* Without this, a tap on the drawing wouldn't open the row's link. */}
        <View pointerEvents="none">
          <HuiCeChart series={transData(everydayIncomeStr)} />
        </View>
        <View style={styles.figures}>
          <Text style={styles.question} numberOfLines={1}>
            {question}
          </Text>
          <View style={styles.line}>
            <Text style={styles.label}>年化收益率</Text>
            <SignedValueText content={rateOf(annualYield)} />
          </View>
          <View style={styles.line}>
            <Text style={styles.label}>成功率</Text>
            <Text style={styles.figure}>{rateOf(winRate) || '--'}</Text>
          </View>
        </View>
      </TouchableOpacity>
    </View>
  );
};

const styles = StyleSheet.create({
  talk: {paddingHorizontal: pxToDim(32), paddingBottom: pxToDim(12), backgroundColor: '#f5f5f5'},
  row: {flexDirection: 'row', gap: pxToDim(32), padding: pxToDim(32)},
  chart: {borderWidth: onePx, borderColor: '#eeeeee'},
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: pxToDim(16),
    minHeight: pxToDim(36),
    paddingHorizontal: pxToDim(8),
  },
  entry: {flexDirection: 'row', alignItems: 'center', gap: pxToDim(8)},
  dot: {width: pxToDim(12), height: pxToDim(12), borderRadius: pxToDim(6)},
  name: {fontSize: pxToDim(20), color: '#666666'},
  figures: {flex: 1, justifyContent: 'space-between'},
  question: {fontSize: pxToDim(30), fontWeight: 'bold', color: '#323232'},
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  label: {fontSize: pxToDim(26), color: '#999999'},
  figure: {fontSize: pxToDim(30), color: '#323232'},
});
