import {useRef, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {listOf, recordsOf} from '../../core/texts/json';
import {turnItem} from '../../core/turnItem';
import {wordsOf} from '../language/texts';
import {pxToDim, useCardWidth} from '../language/VALayoutUtils';
import {axesOf, hasValues, seriesOf} from './axes';
import {BarScroller} from './BarScroller';
import {ChartTouchView} from './ChartTouchView';
import {GraphHead} from './GraphHead';
import {areNames, nameStep, namesUnder, timesUnder} from './labels';
import {labelRoom, NoFigures, PLOT, Plot, slotAt, slotsOf, YLabels} from './Plot';
import {TickAndText} from './TickAndText';
import {TipsView} from './TipsView';
import {computeDateFormat, filterAxisView, formatDate} from './VAChartAxisUtils';

const HEIGHT = 240;
const INSET = 16;
const BAR = 18;
const GAP = 12;
const PLOT_HEIGHT = PLOT * HEIGHT;

/** A diagram of an answer, as the query service sends it. */
export type DiagramContent = {title?: unknown; xAxis?: unknown; series?: unknown};

/** One diagram as bars or as lines. Its series can be hidden, and each place tells its figures. */
export const LineAndBarTabContainer = ({data}: {data: DiagramContent}) => {
  const [view, setView] = useState<'bar' | 'line'>('bar');
  const [hidden, setHidden] = useState<number[]>([]);
  const [tip, setTip] = useState<{index: number; x: number}>();
  const scrolled = useRef<number>(undefined);

  const xs = listOf(recordsOf(data.xAxis)[0]?.data).map((x) => wordsOf(x) ?? '');
  const given = recordsOf(data.series).map(({name, type, unit, data: values}) => ({
    name: wordsOf(name) ?? '',
    type,
    unit: wordsOf(unit),
    data: listOf(values),
  }));
  const series = seriesOf(given);
  const axes = axesOf(series, view);
  const unitOf = (kind: 'bar' | 'line') => series.find((one) => one.kind === kind)?.unit;
  const width = useCardWidth();
  const format = computeDateFormat(xs);
  const [hasBars, hasLines] = [hasValues(series, 'bar'), hasValues(series, 'line')];
  const slots = slotsOf({
    count: xs.length,
    width,
    left: Math.max(INSET, labelRoom(axes.bar, unitOf('bar'))),
    right: hasLines ? Math.max(INSET, labelRoom(axes.line, unitOf('line'))) : INSET,
    barWidth: BAR,
    minGap: view === 'bar' ? Math.max(GAP, nameStep(xs) - BAR) : -BAR,
  });
  const kept = filterAxisView(xs.map((_, i) => i)) ?? [];
  const isWide = slots.width > width;
  // In a chart that scrolls, every second date has room, the last one among them.
  const times = xs.map((x, i) =>
    (isWide ? (xs.length - 1 - i) % 2 === 0 : kept.includes(i)) ? formatDate(x, format) : undefined,
  );
  const labels = areNames(xs) ? namesUnder(xs, slots.centres, slots.width) : timesUnder(times, slots.centres);
  const unit = unitOf('bar') || unitOf('line');

  const tap = (x: number, y: number) => {
    const index = slotAt(slots, x);
    if (index >= 0 && y <= PLOT_HEIGHT) {
      // The middle of a group that is half in sight may lie outside.
      const place = (slots.centres[index] ?? 0) - (view === 'bar' ? (scrolled.current ?? slots.width - width) : 0);
      setTip({index, x: Math.max(0, Math.min(width, place))});
    }
  };
  const lines = given.flatMap(({name, data: values, unit}, i) => {
    const value = tip && values[tip.index];
    const isThere = tip && series[i]?.values[tip.index] !== undefined;
    return hidden.includes(i)
      ? []
      : {text: `${name}：${isThere ? `${value}${unit ?? ''}` : '--'}`, colour: series[i]?.colour ?? ''};
  });

  const plot = (
    <ChartTouchView onTap={tap}>
      <Plot {...{slots, series, axes, hidden, labels}} height={HEIGHT} linesOnly={view === 'line'} />
    </ChartTouchView>
  );
  return (
    <View style={styles.card}>
      <GraphHead title={`${wordsOf(data.title) ?? ''}${unit ? `(${unit})` : ''}`} checked={view} onChange={setView} />
      <View style={{width}}>
        {view === 'bar' ? <BarScroller scrolled={scrolled}>{plot}</BarScroller> : plot}
        {hasBars ? <YLabels range={axes.bar} unit={unitOf('bar')} height={HEIGHT} /> : null}
        {hasLines ? <YLabels range={axes.line} unit={unitOf('line')} height={HEIGHT} isRight /> : null}
        {hasBars || hasLines ? null : <NoFigures height={PLOT_HEIGHT} />}
        {tip ? (
          <TipsView tip={{title: xs[tip.index] ?? '', lines}} x={tip.x} width={width} height={PLOT_HEIGHT} />
        ) : null}
      </View>
      <TickAndText
        names={series.map(({name}) => name)}
        hidden={hidden}
        onToggle={(i) => setHidden(turnItem(hidden, i))}
      />
      {/* While figures are shown, a tap anywhere puts them away, and does nothing else. */}
      {tip ? (
        <Pressable style={StyleSheet.absoluteFill} accessibilityLabel="关闭" onPress={() => setTip(undefined)} />
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {paddingHorizontal: INSET, paddingTop: pxToDim(32), backgroundColor: '#ffffff'},
});
