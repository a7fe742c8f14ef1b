import {useId} from 'react';
import Svg, {Circle, Defs, Line, LinearGradient, Polygon, Stop} from 'react-native-svg';
import {listOf, recordOf, recordsOf} from '../../core/texts/json';
import {wordsOf} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';
import {ChartText, linesOf} from './ChartText';
import {extentOf, figureOf} from './figures';
import {colourOf, GRID} from './palette';

export type RadarAxis = {text?: string; max?: unknown};
export type RadarSeries = {name?: string; value?: unknown[]};

/** A radar as servers describe it. What can't be read keeps its place, or the values would stand on other axes. */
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
  /** One series as an area over a web, in place of lines over circles. */
  isWeb?: boolean;
  /** Whether that area is coloured, and not only its outline. */
  isFilled?: boolean;
};

const [SIZE, MARGIN] = [pxToDim(24), 10];

/** How far out each value lies, from 0 to 1. An axis without a largest value ends at its own. */
export const reachesOf = (axes: RadarAxis[], series: RadarSeries[]) => {
  const ends = axes.map(({max}, k) => {
    const largest = extentOf(series.map(({value}) => figureOf(value?.[k]))).top;
    return (figureOf(max) ?? 0) > 0 ? Number(max) : largest;
  });
  return series.map(({value}) =>
    ends.map((end, k) => (end > 0 ? Math.min(1, Math.max(0, (figureOf(value?.[k]) ?? 0) / end)) : 0)),
  );
};

/** Several figures of one thing, each on an axis of its own. The first points up. */
export const Radar = ({width, height, radius, axes, series, hidden = [], isWeb, isFilled = true}: Props) => {
  const gradient = useId();
  const [x, y] = [width / 2, height / 2];
  const directions = axes.map((_, k) => {
    const angle = (k / axes.length) * 2 * Math.PI;
    return {dx: Math.sin(angle), dy: -Math.cos(angle)};
  });
  const pointsOf = (reaches: number[]) =>
    directions.map(({dx, dy}, k) => `${x + dx * radius * (reaches[k] ?? 0)},${y + dy * radius * (reaches[k] ?? 0)}`);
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
          // biome-ignore lint/suspicious/noArrayIndexKey: an axis is its place.
          key={k}
          x1={x}
          y1={y}
          x2={x + dx * radius}
          y2={y + dy * radius}
          stroke={isWeb ? GRID : '#cccccc'}
          strokeDasharray={isWeb ? undefined : [5, 2]}
        />
      ))}
      {reachesOf(axes, series).map((reaches, i) =>
        hidden.includes(i) ? null : (
          <Polygon
            // biome-ignore lint/suspicious/noArrayIndexKey: a series is its place.
            key={i}
            points={pointsOf(reaches).join(' ')}
            fill={isWeb && isFilled ? `url(#${gradient})` : 'none'}
            stroke={isWeb ? '#e93030' : colourOf(i)}
            strokeWidth={isWeb ? 1 : 2}
            strokeLinejoin="round"
          />
        ),
      )}
      {directions.map(({dx, dy}, k) => {
        const isMiddle = Math.abs(dx) < 0.01;
        const side = dx > 0 ? 'start' : 'end';
        const out = radius + MARGIN;
        const lines = linesOf(axes[k]?.text ?? '', SIZE, isMiddle ? width : x - Math.abs(dx) * out);
        return lines.map((line, i) => (
          <ChartText
            // biome-ignore lint/suspicious/noArrayIndexKey: an axis is its place.
            key={`${k} ${i}`}
            x={x + dx * out}
            // Names above the middle grow upwards.
            top={y + dy * out + ((dy - 1) / 2) * lines.length * SIZE + i * SIZE}
            size={SIZE}
            textAnchor={isMiddle ? 'middle' : side}
          >
            {line}
          </ChartText>
        ));
      })}
    </Svg>
  );
};
