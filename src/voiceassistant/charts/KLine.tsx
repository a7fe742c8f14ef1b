import {View} from 'react-native';
import Svg, {Line, Path, Rect} from 'react-native-svg';
import {KLINE_NUM} from '../conversation/KLineDataProcessor';
import {getTextWidth} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';
import type {KLineRow} from '../state/KLineConfigReducer';
import {ChartText} from './ChartText';
import {extentOf, figureOf, levelTexts, placeOf} from './figures';
import {NoFigures} from './Plot';
import {GRID} from './palette';

const [FOOT, SIDE, SIZE] = [pxToDim(38), pxToDim(10), pxToDim(22)];
/** The share of a candle's place that is left free. */
const GAP = 0.2;
const RISING = '#e93030';
const FALLING = '#009900';

/** Open, high, low and close. A price of 0 counts as missing. */
const pricesOf = (row: KLineRow) => row.slice(1, 5).map((price) => figureOf(price) || undefined);

/** The prices at the five grid lines, from the lowest up. They reach a little beyond the lowest and the highest price. */
export const levelsOf = (rows: KLineRow[]) => {
  const {top, bottom} = extentOf(rows.flatMap(pricesOf));
  const margin = (top - bottom) / 40;
  const each = (top - bottom + 2 * margin) / 4;
  return [0, 1, 2, 3, 4].map((i) => bottom - margin + i * each);
};

/** As many decimals as the prices came with, and at least two. */
const decimalsOf = (rows: KLineRow[]) =>
  Math.max(2, ...rows.flatMap((row) => row.slice(1, 5).map((price) => String(price).split('.')[1]?.length ?? 0)));

type Candle = {x: number; width: number; open: number; high: number; low: number; close: number};

const candlePath = ({x, width, open, high, low, close}: Candle) => {
  const middle = x + width / 2;
  const [top, bottom] = [Math.min(open, close), Math.max(open, close)];
  const body = bottom - top > 1 ? `M${x} ${top}h${width}V${bottom}h${-width}z` : `M${x} ${close}h${width}`;
  return `${body}M${middle} ${high}V${top}M${middle} ${bottom}V${low}`;
};

type Props = {
  data: KLineRow[];
  width: number;
  height: number;
  /** How many candles are marked. `markStartDate` is the date of the last of them. */
  markNum?: unknown;
  markStartDate?: string;
  /** How many rows have prices. The rows after them are empty and only fill the chart. */
  effectDataNum: number;
};

/** Prices as candles: red and hollow if the price rose, green and filled if it fell. */
export const KLine = ({data, width, height, markNum, markStartDate, effectDataNum}: Props) => {
  const foot = height - FOOT;
  const levels = levelsOf(data);
  const range = {top: levels.at(-1) ?? 0, bottom: levels[0] ?? 0};
  const yOf = (price: number) => placeOf(price, range, foot);
  const digits = decimalsOf(data);
  const texts = levelTexts(levels, (price) => price.toFixed(digits));
  const left = Math.max(...texts.map((text) => getTextWidth(text, SIZE))) + 4;
  const step = (width - left - SIDE) / (data.length - GAP);
  const candleWidth = step * (1 - GAP);
  const placeAt = (i: number) => left + i * step;

  const candles = data.flatMap((row, i) => {
    const [open, high, low, close] = pricesOf(row);
    if (open === undefined || high === undefined || low === undefined || close === undefined) {
      return [];
    }
    const before = figureOf(data[i - 1]?.[4]);
    const isRising = close > open || (close === open && (before === undefined || close >= before));
    const path = candlePath({
      x: placeAt(i),
      width: candleWidth,
      open: yOf(open),
      high: yOf(high),
      low: yOf(low),
      close: yOf(close),
    });
    return {isRising, path};
  });
  const pathOf = (rising: boolean) => candles.flatMap(({isRising, path}) => (isRising === rising ? path : [])).join('');

  const isFull = effectDataNum >= KLINE_NUM;
  const middle = Math.ceil((data.length - 1) / 2);
  const dates =
    effectDataNum > 0
      ? [
          {x: 0, anchor: 'start' as const, date: data[0]?.[0]},
          ...(isFull
            ? [{x: placeAt(middle) + candleWidth / 2, anchor: 'middle' as const, date: data[middle]?.[0]}]
            : []),
          {x: width, anchor: 'end' as const, date: data[Math.min(effectDataNum, data.length) - 1]?.[0]},
        ]
      : [];

  const marked = figureOf(markNum) ?? 0;
  const lastMarked = data.findIndex(([date]) => date !== '' && String(date) === String(markStartDate));
  const markEnd = placeAt(lastMarked) + candleWidth;
  const markLeft = Math.max(0, markEnd - step * marked);
  return (
    <View>
      <Svg width={width} height={height}>
        {[0, 0.25, 0.5, 0.75, 1].map((part) => (
          <Line
            key={part}
            x1={0}
            x2={width}
            y1={part * foot}
            y2={part * foot}
            stroke={GRID}
            strokeDasharray={part % 1 === 0 ? undefined : [5, 2]}
          />
        ))}
        <Path d={`M0.25 0V${foot}M${width - 0.25} 0V${foot}`} stroke={GRID} strokeWidth={0.5} />
        <Path d={pathOf(true)} fill="none" stroke={RISING} />
        <Path d={pathOf(false)} fill={FALLING} stroke={FALLING} />
        {dates.map(({x, anchor, date}) => (
          <ChartText key={anchor} x={x} top={foot + pxToDim(14)} size={SIZE} textAnchor={anchor}>
            {String(date ?? '')}
          </ChartText>
        ))}
        {texts.map((text, i) =>
          text && candles.length > 0 ? (
            <ChartText key={i} x={2} top={i === 4 ? 1 : ((4 - i) / 4) * foot - SIZE - 2} size={SIZE}>
              {text}
            </ChartText>
          ) : null,
        )}
        {marked > 0 && lastMarked >= 0 ? (
          <Rect
            x={markLeft}
            // If the newest candle is marked, the mark ends at the frame.
            width={(lastMarked === data.length - 1 ? width : markEnd) - markLeft}
            height={foot}
            fill={RISING}
            fillOpacity={0.1}
          />
        ) : null}
      </Svg>
      {candles.length > 0 ? null : <NoFigures height={foot} />}
    </View>
  );
};
