import {StyleSheet} from 'react-native';
import {Circle, G, Line, Path} from 'react-native-svg';
import {Text} from '../../tessara/Text';
import {type Axes, type DrawnSeries, hasValues} from './axes';
import {ChartLines, ChartText} from './ChartText';
import {placeOf} from './figures';
import {heightOf, LABEL, LABEL_LINE, type Label} from './labels';
import {linePath} from './linePath';
import {BAD, GRID} from './palette';
import {BAR, type Slots} from './slots';
import {formatNum} from './VAChartAxisUtils';
import {HEAD, WideDrawing} from './WideDrawing';

const GRID_LINES = [0, 0.25, 0.5, 0.75, 1];

export type PlotProps = {
  slots: Slots;
  height: number;
  series: DrawnSeries[];
  axes: Axes;
  /** The places of the series that aren't drawn. The room of their bars stays empty. */
  hidden?: number[];
  labels: Label[];
  /** Draws bars as lines too. */
  linesOnly?: boolean;
  /** Writes the value over each bar, draws bars below zero in green, and puts a dot on each point of a line. */
  hasFigures?: boolean;
};

/** How far the drawing reaches above the plot. The figure over the highest bar needs more room than a line. */
export const headOf = ({hasFigures}: Pick<PlotProps, 'hasFigures'>) => (hasFigures ? 14 : HEAD);

/** The part of the height that the plot takes. The rest is for the labels below it. */
export const PLOT = 0.9;

/** The path of bars that begin at the line of zero. */
export const barPath = (bars: {left: number; y: number}[], width: number, zero: number) =>
  bars.map(({left, y}) => `M${left} ${zero}V${y}h${width}V${zero}z`).join('');

type LineProps = {path: string; colour: string; width: number; isOverBars?: boolean};

/** A line of a graph. If there are bars behind it, a white rim makes it stand out. */
export const GraphLine = ({path, colour, width, isOverBars}: LineProps) => (
  <>
    {isOverBars ? <Path d={path} fill="none" stroke="#ffffff" strokeWidth={width + 2.5} /> : null}
    <Path d={path} fill="none" stroke={colour} strokeWidth={width} />
  </>
);

/** How far a text may reach to either side of its place. So each part of the drawing also draws the texts that are this near. */
const OVERHANG = 100;

type AxisLabelsProps = {labels: Label[]; top: number; from: number; to: number};

/** The labels under a graph, as far as they are seen between `from` and `to`. */
export const AxisLabels = ({labels, top, from, to}: AxisLabelsProps) =>
  labels
    .filter(({x}) => x > from - OVERHANG && x < to + OVERHANG)
    .map(({lines, x, textAnchor}) => (
      <ChartLines key={x} {...{lines, x, textAnchor}} top={top} size={LABEL} lineHeight={LABEL_LINE} />
    ));

/** Bars and lines over a grid. */
export const Plot = ({slots, height, series, axes, hidden = [], labels, linesOnly, hasFigures}: PlotProps) => {
  const foot = PLOT * height;
  const {centres, width} = slots;
  const isBar = ({kind}: DrawnSeries) => kind === 'bar' && !linesOnly;
  const bars = series.filter(isBar);
  const each = BAR / bars.length;
  const yOf = (value: number, {kind}: DrawnSeries) => placeOf(value, axes[kind], foot);
  const main = axes[hasValues(series, 'bar') ? 'bar' : 'line'];
  // The solid line is that of zero. If the axis doesn't reach zero, the bottom of the plot is drawn solid.
  const zero = hasValues(series) && main.bottom <= 0 && main.top >= 0 ? placeOf(0, main, foot) : foot;
  const visible = series.map((one, place) => ({one, place})).filter(({place}) => !hidden.includes(place));
  // Lines are drawn last, or the bars would cover them.
  const shown = [...visible.filter(({one}) => isBar(one)), ...visible.filter(({one}) => !isBar(one))];

  const barsOf = (one: DrawnSeries, from: number, to: number) =>
    one.values.flatMap((value, i) => {
      const left = (centres[i] ?? Number.NaN) - BAR / 2 + bars.indexOf(one) * each;
      return value !== undefined && left + each > from && left < to ? {value, left, y: yOf(value, one)} : [];
    });

  const draw = (from: number, to: number) => {
    return (
      <>
        {GRID_LINES.map((part) => {
          const y = 0.5 + part * (foot - 1);
          return <Line key={part} x1={from} x2={to} y1={y} y2={y} stroke={GRID} strokeDasharray={[5, 2]} />;
        })}
        <Line x1={from} x2={to} y1={zero} y2={zero} stroke="#dddddd" />
        {shown.map(({one, place}) => {
          if (!isBar(one)) {
            const places = centres.map((centre, i) => ({centre, value: one.values[i]}));
            const path = linePath(places, (value) => yOf(value, one));
            return (
              <G key={place}>
                <GraphLine path={path} colour={one.colour} width={1.5} isOverBars={bars.length > 0} />
                {hasFigures
                  ? places.map(({centre, value}) =>
                      value === undefined ? null : (
                        <Circle key={centre} cx={centre} cy={yOf(value, one)} r={3} fill={one.colour} />
                      ),
                    )
                  : null}
              </G>
            );
          }
          const drawn = barsOf(one, from, to);
          if (!hasFigures) {
            return <Path key={place} d={barPath(drawn, each, zero)} fill={one.colour} />;
          }
          return (
            <G key={place}>
              <Path
                d={barPath(
                  drawn.filter(({value}) => value >= 0),
                  each,
                  zero,
                )}
                fill={one.colour}
              />
              <Path
                d={barPath(
                  drawn.filter(({value}) => value < 0),
                  each,
                  zero,
                )}
                fill={BAD}
              />
            </G>
          );
        })}
        {shown.map(({one, place}) =>
          hasFigures && isBar(one)
            ? barsOf(one, from - OVERHANG, to + OVERHANG).map(({value, left, y}) => (
                <ChartText
                  key={`${place} ${left}`}
                  x={left + each / 2}
                  top={(value < 0 ? zero : y) - 13}
                  size={LABEL}
                  textAnchor="middle"
                  fill={value < 0 ? BAD : one.colour}
                  isOver
                >
                  {formatNum(value)}
                </ChartText>
              ))
            : null,
        )}
        <AxisLabels labels={labels} top={foot + 6} from={from} to={to} />
      </>
    );
  };
  return (
    <WideDrawing width={width} height={Math.max(height, foot + 8 + heightOf(labels))} head={headOf({hasFigures})}>
      {draw}
    </WideDrawing>
  );
};

/** Stands in the middle of an empty plot. */
export const NoFigures = ({height}: {height: number}) => (
  <Text style={[styles.empty, {top: height / 2 - 10}]}>暂无数据</Text>
);

const styles = StyleSheet.create({
  empty: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: 8,
    fontSize: 14,
    color: '#999999',
    backgroundColor: '#ffffff',
  },
});
