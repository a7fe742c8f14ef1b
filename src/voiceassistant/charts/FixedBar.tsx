/*
 * Draws shares as bars inside grey columns, with texts above, below and in or over the bars.
 * `FixedBarContainer` reads the first series and the first axis from its data. `FixedBar` first
 * breaks all texts into lines, because their number decides how much height is left for the
 * columns, and then places each bar. A tap is compared with the same places and kept as state,
 * which makes the part that was hit paler.
 */
import {useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import Svg, {G, Line, Rect} from 'react-native-svg';
import {listOf, recordOf} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {mostWidthOf, wordsOf} from '../language/texts';
import {ChartLines, linesOf} from './ChartText';
import {ChartTouchView} from './ChartTouchView';
import {figureOf} from './figures';
import {GRID} from './palette';
import {VASectionTitle} from './titles';

const COLOURS = ['#7eb2f3', '#f06f6f', '#4db84d'];
const SIZE = 12;
/** The least room for texts above the columns, and below them. */
const ROOM = 40;

type FixedBarSeries = {data?: unknown[]; desc?: string[]; text?: string[]};
type Touched = {place: number; isBar: boolean};
/**
 * `xAxis` decides how many columns there are. The lists in `series` are matched to it by position.
 */
type Props = {width: number; height: number; series: FixedBarSeries; xAxis: string[]};

/** Shares from 0 to 1 as bars in grey columns. A bar or column that was tapped is drawn paler. */
export const FixedBar = ({width, height, series: {data, desc, text}, xAxis}: Props) => {
  const [touched, setTouched] = useState<Touched>();
  // With a width of 350, `left` is 54. Three columns then have a `step` of 242 / 2.3, about 105,
  // and the last column ends at 296, as far from the right edge as the first is from the left.
  const left = 0.04 * width + 40;
  // From one column to the next, 0.7 of the way is a gap. It is less if the figures need wider columns.
  const step = (width - 2 * left) / Math.max(0.3, xAxis.length - 0.7);
  const widest = Math.max(0, ...(desc ?? []).map((figure) => mostWidthOf(figure, SIZE))) + 6;
  // How wide a text may be. It must not touch the next text, and the outer texts must not leave the drawing.
  const room = Math.min(step, 2 * left + 0.3 * step) - 4;
  // A column takes 0.3 of a step and grows for wide figures, up to 0.8 of a step and no wider than
  // a text may be.
  const column = Math.max(0.3 * step, Math.min(widest, 0.8 * step, room));
  // An empty text gives no lines and so takes no height. "--" appears only if both the description
  // and the number are missing.
  const texts = xAxis.map((label, i) => ({
    label: linesOf(label, SIZE, room),
    above: linesOf(text?.[i] ?? '', SIZE, room),
    figure: linesOf(desc?.[i] || (figureOf(data?.[i]) === undefined ? '--' : ''), SIZE, room),
    colour: figureOf(data?.[i]) === undefined ? '#999999' : (COLOURS[i % 3] ?? ''),
  }));
  const most = (part: 'label' | 'above' | 'figure') => Math.max(0, ...texts.map((one) => one[part].length));
  // All columns start at the same height, so the largest counts of lines apply to all. Two lines
  // above and one of figures need 8 + 3 * 12 = 44 instead of 40.
  const head = Math.max(ROOM, 8 + SIZE * (most('above') + most('figure')));
  const bottom = height - Math.max(ROOM, 8 + SIZE * most('label'));
  const bars = texts.map((lines, i) => {
    const share = Math.min(1, Math.max(0, figureOf(data?.[i]) ?? 0));
    const x = left + (i + 0.15) * step - column / 2;
    // With `head` 40 and `bottom` 180, a share of 0.25 gives 180 - 0.25 * 140 = 145.
    const top = bottom - share * (bottom - head);
    // The figure goes into the bar only if the bar is at least 16 high and the column is wide
    // enough. Otherwise it stands just above the bar.
    const isInside = bottom - top >= SIZE + 4 && mostWidthOf(desc?.[i] ?? '', SIZE) <= column;
    const figureTop = isInside ? (top + bottom - SIZE) / 2 : top - 3 - SIZE * lines.figure.length;
    // The upper text stays above the column, and moves higher if the figure of a nearly full bar
    // reaches up there.
    const aboveTop = Math.min(head - 6, figureTop - 3) - SIZE * lines.above.length;
    return {...lines, x, centre: x + column / 2, top, isInside, figureTop, aboveTop};
  });

  const tap = (x: number, y: number) => {
    const place = bars.findIndex((bar) => x >= bar.x && x <= bar.x + column && y >= head && y <= bottom);
    // A tap beside all columns clears the mark. Within a column, everything from the top of the
    // bar down counts as the bar.
    setTouched(place < 0 ? undefined : {place, isBar: y >= (bars[place]?.top ?? 0)});
  };
  const opacityOf = (place: number, isBar: boolean) => (touched?.place === place && touched.isBar === isBar ? 0.7 : 1);
  return (
    <ChartTouchView onTap={tap}>
      <Svg width={width} height={height}>
        {bars.map(({label, above, figure, x, centre, top, isInside, figureTop, aboveTop, colour}, i) => {
          const place = {x: centre, size: SIZE, textAnchor: 'middle' as const};
          return (
            <G key={i}>
              <Rect x={x} y={head} width={column} height={bottom - head} fill={GRID} opacity={opacityOf(i, false)} />
              <Rect x={x} y={top} width={column} height={bottom - top} fill={colour} opacity={opacityOf(i, true)} />
              <ChartLines {...place} lines={figure} top={figureTop} fill={isInside ? '#ffffff' : colour} />
              <ChartLines {...place} lines={above} top={aboveTop} fill="#666666" />
              <ChartLines {...place} lines={label} top={bottom + 6} />
            </G>
          );
        })}
        <Line x1={0.04 * width} x2={0.96 * width} y1={bottom} y2={bottom} stroke={GRID} />
      </Svg>
    </ChartTouchView>
  );
};

/**
 * A text that can't be read becomes an empty one instead of being dropped, so the later texts keep
 * their positions.
 */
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

/**
 * The padding on both sides makes up the 36 that is taken off the window's width for the drawing.
 */
const styles = StyleSheet.create({
  card: {paddingHorizontal: 18},
  text: {fontSize: 15, color: '#323232'},
});
