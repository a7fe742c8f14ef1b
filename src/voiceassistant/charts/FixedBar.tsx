import {useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import Svg, {G, Line, Rect} from 'react-native-svg';
import {listOf, recordOf} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {getTextWidth, wordsOf} from '../language/texts';
import {ChartText} from './ChartText';
import {ChartTouchView} from './ChartTouchView';
import {figureOf} from './figures';
import {GRID} from './palette';
import {VASectionTitle} from './titles';

const COLOURS = ['#7eb2f3', '#f06f6f', '#4db84d'];
const [TOP, FOOT, SIZE] = [40, 40, 12];

type FixedBarSeries = {data?: unknown[]; desc?: string[]; text?: string[]};
type Touched = {place: number; isBar: boolean};
type Props = {width: number; height: number; series: FixedBarSeries; xAxis: string[]};

/** Shares from 0 to 1 as bars in grey columns. The one that was tapped is paler. */
export const FixedBar = ({width, height, series: {data, desc, text}, xAxis}: Props) => {
  const [touched, setTouched] = useState<Touched>();
  const [left, bottom] = [0.04 * width + 40, height - FOOT];
  // A gap takes 0.7 of the way from one column to the next, less where the figures in the bars need more.
  const step = (width - 2 * left) / Math.max(0.3, xAxis.length - 0.7);
  const widest = Math.max(0, ...(desc ?? []).map((figure) => getTextWidth(figure, SIZE))) + 6;
  const column = Math.max(0.3 * step, Math.min(widest, 0.8 * step));
  const bars = xAxis.map((label, i) => {
    const share = Math.min(1, Math.max(0, figureOf(data?.[i]) ?? 0));
    const x = left + (i + 0.15) * step - column / 2;
    return {label, x, centre: x + column / 2, top: bottom - share * (bottom - TOP), colour: COLOURS[i % 3]};
  });

  const tap = (x: number, y: number) => {
    const place = bars.findIndex((bar) => x >= bar.x && x <= bar.x + column && y >= TOP && y <= bottom);
    setTouched(place < 0 ? undefined : {place, isBar: y >= (bars[place]?.top ?? 0)});
  };
  const opacityOf = (place: number, isBar: boolean) => (touched?.place === place && touched.isBar === isBar ? 0.7 : 1);
  return (
    <ChartTouchView onTap={tap}>
      <Svg width={width} height={height}>
        {bars.map(({label, x, centre, top, colour}, i) => {
          const hasRoom = bottom - top >= SIZE + 4;
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place.
            <G key={i}>
              <Rect x={x} y={TOP} width={column} height={bottom - TOP} fill={GRID} opacity={opacityOf(i, false)} />
              <Rect x={x} y={top} width={column} height={bottom - top} fill={colour} opacity={opacityOf(i, true)} />
              <ChartText
                x={centre}
                top={hasRoom ? (top + bottom - SIZE) / 2 : top - SIZE - 3}
                size={SIZE}
                textAnchor="middle"
                fill={hasRoom ? '#ffffff' : colour}
              >
                {desc?.[i] ?? ''}
              </ChartText>
              <ChartText x={centre} top={TOP - 6 - SIZE} size={SIZE} textAnchor="middle" fill="#666666">
                {text?.[i] ?? ''}
              </ChartText>
              <ChartText x={centre} top={bottom + 6} size={SIZE} textAnchor="middle">
                {label}
              </ChartText>
            </G>
          );
        })}
        <Line x1={0.04 * width} x2={0.96 * width} y1={bottom} y2={bottom} stroke={GRID} />
      </Svg>
    </ChartTouchView>
  );
};

const textsIn = (list: unknown) => listOf(list).map((text) => wordsOf(text) ?? '');

export const FixedBarContainer = ({data: {title, data}}: {data: {title?: string; data?: unknown}}) => {
  const {width} = useWindowDimensions();
  const {title_text, xAxis, series} = recordOf(recordOf(data).option);
  const {data: shares, desc, text} = recordOf(listOf(series)[0]);
  const note = wordsOf(title_text);
  return (
    <View style={styles.card}>
      <VASectionTitle title={title} />
      {note ? <Text style={styles.text}>{note}</Text> : null}
      <FixedBar
        width={width - 36}
        height={220}
        series={{data: listOf(shares), desc: textsIn(desc), text: textsIn(text)}}
        xAxis={textsIn(listOf(xAxis)[0])}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  card: {paddingHorizontal: 18},
  text: {fontSize: 15, color: '#323232'},
});
