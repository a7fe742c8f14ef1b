import {useId} from 'react';
import Svg, {Circle, Defs, G, Line, LinearGradient, Path, Polygon, Stop} from 'react-native-svg';
import {listOf, recordOf, recordsOf} from '../../core/texts/json';
import {wordsOf} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';
import {ChartLines, linesOf} from './ChartText';
import {extentOf, figureOf} from './figures';
import {colourOf, GRID} from './palette';

export type RadarAxis = {text?: string; max?: unknown};
type RadarSeries = {name?: string; value?: unknown[]};

/**
 * Reads a radar as servers describe it. An entry that can't be read stays in its list as an empty one. Without it, all later
 * values would move to another axis.
 */
export const radarIn = (option: unknown): {axes: RadarAxis[]; series: RadarSeries[]} => {
  const {polarIndicator, series} = recordOf(option);
  return {
    axes: listOf(polarIndicator).map((axis) => ({text: wordsOf(recordOf(axis).text), max: recordOf(axis).max})),
    series: listOf(recordsOf(series)[0]?.data).map((one) => ({value: listOf(recordOf(one).value)})),
  };
};

type Props = {
  width: number;
  height: number;
  radius: number;
  axes: RadarAxis[];
  series: RadarSeries[];
  hidden?: number[];
  /** Draws one series as an area over a web. Without this, each series is a line over circles. */
  isWeb?: boolean;
  /** Whether the area over a web is filled. Otherwise only its outline is drawn. */
  isFilled?: boolean;
};

const [SIZE, MARGIN] = [pxToDim(24), 10];

/** The measures of a web of this width. It is lower than wide, as its lower corners reach less far than the upper one. */
export const webOf = (width: number) => ({width, height: 0.8 * width, radius: 0.3 * width});

/**
 * How far out on its axis each value lies, from 0 to 1. Undefined for a missing value. An axis without `max` ends at the largest
 * of its values.
 */
export const reachesOf = (axes: RadarAxis[], series: RadarSeries[]) => {
  const ends = axes.map(({max}, k) => {
    const largest = extentOf(series.map(({value}) => figureOf(value?.[k]))).top;
    return Math.max(0, figureOf(max) ?? 0) || Math.max(0, largest) || 1;
  });
  return series.map(({value}) =>
    ends.map((end, k) => {
      const figure = figureOf(value?.[k]);
      return figure === undefined ? figure : Math.min(1, Math.max(0, figure / end));
    }),
  );
};

/** A radar: each figure of a series has an axis of its own. The first axis points up. */
export const Radar = ({width, height, radius, axes, series, hidden = [], isWeb, isFilled = true}: Props) => {
  const gradient = useId();
  const [x, y] = [width / 2, height / 2];
  const directions = axes.map((_, k) => {
    const angle = (k / axes.length) * 2 * Math.PI;
    return {dx: Math.sin(angle), dy: -Math.cos(angle)};
  });
  const drawn = reachesOf(axes, series);
  const pointsOf = (reaches: (number | undefined)[]) =>
    directions.map(({dx, dy}, k) => [x + dx * radius * (reaches[k] ?? 0), y + dy * radius * (reaches[k] ?? 0)]);
  return (
    <Svg width={width} height={height}>
      <Defs>
        <LinearGradient id={gradient} x1={0} y1={0} x2={0} y2={1}>
          <Stop offset={0} stopColor="#ff8a5c" stopOpacity={0.75} />
          <Stop offset={1} stopColor="#e93030" stopOpacity={0.45} />
        </LinearGradient>
      </Defs>
      {[1, 2 / 3, 1 / 3].map((part) =>
        isWeb ? (
          <Polygon key={part} points={pointsOf(axes.map(() => part)).join(' ')} fill="none" stroke={GRID} />
        ) : (
          <Circle key={part} cx={x} cy={y} r={part * radius} fill="none" stroke="#cccccc" strokeWidth={0.5} />
        ),
      )}
      {directions.map(({dx, dy}, k) => (
        <Line
          key={k}
          x1={x}
          y1={y}
          x2={x + dx * radius}
          y2={y + dy * radius}
          stroke={isWeb ? GRID : '#cccccc'}
          strokeDasharray={isWeb ? undefined : [5, 2]}
        />
      ))}
      {drawn.map((reaches, i) => {
        if (hidden.includes(i)) {
          return null;
        }
        const points = pointsOf(reaches);
        const colour = isWeb ? '#e93030' : colourOf(i);
        // Where a value is missing, the outline has a gap. Otherwise the value would look like 0.
        const sides = reaches.map((reach, k) => {
          const next = (k + 1) % reaches.length;
          return reach === undefined || reaches[next] === undefined ? '' : `M${points[k]}L${points[next]}`;
        });
        return (
          <G key={i}>
            {isWeb && isFilled ? <Polygon points={points.join(' ')} fill={`url(#${gradient})`} /> : null}
            <Path d={sides.join('')} stroke={colour} strokeWidth={isWeb ? 1 : 2} strokeLinecap="round" />
            {reaches.map((reach, k) => {
              const [cx, cy] = points[k] ?? [];
              const isAlone = reach !== undefined && !sides[k] && !sides.at(k - 1);
              return isAlone ? <Circle key={k} cx={cx} cy={cy} r={2.5} fill={colour} /> : null;
            })}
          </G>
        );
      })}
      {directions.map(({dx, dy}, k) => {
        const isMiddle = Math.abs(dx) < 0.01;
        const side = dx > 0 ? 'start' : 'end';
        const out = radius + MARGIN;
        const name = axes[k]?.text ?? '';
        const isMissing = name && drawn.every((reaches) => reaches[k] === undefined);
        // "--" stands for a missing value. Above and below the drawing it follows the name. At the sides, where there is less
        // room, it stands below the name.
        const lines = isMiddle
          ? linesOf(isMissing ? `${name} --` : name, SIZE, width)
          : [...linesOf(name, SIZE, x - Math.abs(dx) * out), ...(isMissing ? ['--'] : [])];
        return (
          <ChartLines
            key={k}
            lines={lines}
            x={x + dx * out}
            // At the top of the drawing a name ends at its place, at the bottom it begins there, and at the sides it lies in
            // between.
            top={y + dy * out + ((dy - 1) / 2) * lines.length * SIZE}
            size={SIZE}
            textAnchor={isMiddle ? 'middle' : side}
          />
        );
      })}
    </Svg>
  );
};
