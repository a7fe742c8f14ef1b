import {useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {listOf, recordsOf} from '../../core/texts/json';
import {turnItem} from '../../core/turnItem';
import {wordsOf} from '../language/texts';
import {pxToDim, useCardWidth} from '../language/VALayoutUtils';
import {axesOf, hasValues, seriesOf} from './axes';
import {GraphHead} from './GraphHead';
import {areNames, nameStep, namesUnder, roomFor, timesUnder} from './labels';
import {NoFigures, PLOT} from './Plot';
import {ScaledPlot} from './ScaledPlot';
import type {Slots} from './slots';
import {TickAndText} from './TickAndText';
import {TipsView} from './TipsView';
import {computeDateFormat, filterAxisView, formatDate} from './VAChartAxisUtils';

const HEIGHT = 240;
const INSET = 16;
const PLOT_HEIGHT = PLOT * HEIGHT;

/** A diagram of an answer, as the query service sends it. */
type DiagramContent = {title?: unknown; xAxis?: unknown; series?: unknown};

/** One diagram as bars or as lines. Its series can be hidden, and a tap on a place shows its figures. */
export const LineAndBarTabContainer = ({data}: {data: DiagramContent}) => {
  const [view, setView] = useState<'bar' | 'line'>('bar');
  const [hidden, setHidden] = useState<number[]>([]);
  const [tip, setTip] = useState<{index: number; x: number}>();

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
  const dates = areNames(xs) ? [] : xs.map((x) => formatDate(x, format));
  const labelsUnder = ({centres, width, isWide}: Slots) => {
    if (areNames(xs)) {
      return namesUnder(xs, centres, width);
    }
    const kept = filterAxisView(xs.map((_, i) => i)) ?? [];
    // In a chart that scrolls, only every second date has room. The last date is always shown.
    const isKept = (i: number) => (isWide ? (xs.length - 1 - i) % 2 === 0 : kept.includes(i));
    return timesUnder(
      dates.map((date, i) => (isKept(i) ? date : undefined)),
      centres,
    );
  };
  const unit = unitOf('bar') || unitOf('line');

  const lines = given.flatMap(({name, data: values, unit}, i) => {
    const value = tip && values[tip.index];
    const isThere = tip && series[i]?.values[tip.index] !== undefined;
    return hidden.includes(i)
      ? []
      : {text: `${name}：${isThere ? `${value}${unit ?? ''}` : '--'}`, colour: series[i]?.colour ?? ''};
  });

  return (
    <View style={styles.card}>
      <GraphHead title={`${wordsOf(data.title) ?? ''}${unit ? `(${unit})` : ''}`} checked={view} onChange={setView} />
      <View style={{width}}>
        <ScaledPlot
          {...{width, series, axes, hidden, labelsUnder}}
          height={HEIGHT}
          count={xs.length}
          textRoom={nameStep(xs)}
          // Only some dates are shown, so they need no room of their own. But the first and the last one must not be cut.
          endRoom={roomFor(dates)}
          left={hasBars ? {range: axes.bar, unit: unitOf('bar')} : undefined}
          right={hasLines ? {range: axes.line, unit: unitOf('line')} : undefined}
          linesOnly={view === 'line'}
          onTap={(index, x) => setTip({index, x})}
        />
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
      {/* While figures are shown, a tap anywhere on the card only hides them. */}
      {tip ? (
        <Pressable style={StyleSheet.absoluteFill} accessibilityLabel="关闭" onPress={() => setTip(undefined)} />
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {paddingHorizontal: INSET, paddingTop: pxToDim(32), backgroundColor: '#ffffff'},
});
