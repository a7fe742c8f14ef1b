import {arc} from 'd3-shape';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import Svg, {G, Path, Polyline} from 'react-native-svg';
import {recordsOf} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {mostWidthOf, wordsOf} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';
import {ChartText, fittingSize} from './ChartText';
import {figureOf, figureText, shortAmount} from './figures';
import {NoFigures} from './Plot';
import {colourOf, SERIES_PALETTE} from './palette';
import {openedTo, type Slice, slicesOf, spread} from './slices';
import {useSweep} from './useSweep';

const HEIGHT = 195;
const RADII = {innerRadius: 40, outerRadius: 64};
/** The height of a label: a slice's share, and its value below. */
const LABEL_HEIGHT = 34;
/** If labels stand in a column beside the pie, it begins this far from the pie's middle. */
const COLUMN = 1.3 * RADII.outerRadius;
/** The room between a label and its line, and the least room between a label and the edge of the screen. */
const APART = 4;
/** The side margin of an answer. Labels keep it too, unless they need the room. */
const SIDE = pxToDim(32);
/** The font sizes of a label. */
const [SHARE, VALUE] = [12, 14];
/** How long the pie takes to open, in milliseconds. */
const OPENING = 800;

type Entry = {name?: unknown; value?: unknown};
type Props = {
  data?: {series?: unknown};
  colors?: string[];
  isLegendShow?: boolean;
  legend?: {fontSize?: number; position?: 'flex-start' | 'center' | 'flex-end'};
};

/**
 * How a value is written: as it came if it fits into the room, else shortened, and in smaller letters if that is still too wide.
 */
const valueIn = (room: number, given: unknown, unit: string) => {
  // JavaScript writes very small numbers like "1e-7".
  const value = /\de/.test(String(given)) ? figureText(Number(given)) : given;
  const whole = `${value}${unit}`;
  const text = mostWidthOf(whole, VALUE) > room ? shortAmount(value, unit) : whole;
  const size = fittingSize(text, VALUE, room);
  return {text, size, width: mostWidthOf(text, size)};
};

/** A pie chart that opens clockwise. When it is open, each slice gets a label with its share and its value. */
export const ArcWithLineAnim = ({data, colors = SERIES_PALETTE, isLegendShow = true, legend}: Props) => {
  const {width} = useWindowDimensions();
  const part = useSweep(OPENING);
  const lines = useSweep(200, OPENING);
  const [series] = recordsOf(data?.series);
  const rows: Entry[] = recordsOf(series?.data);
  const unit = wordsOf(series?.unit) ?? '';
  const slices = slicesOf(rows.map(({value}) => value));
  const values = rows.map(({value}) => valueIn(width / 2 - COLUMN - 2 * APART, value, unit));
  const farthest = (place: number) =>
    width / 2 - SIDE - APART - Math.max(mostWidthOf('99.99%', SHARE), values[place]?.width ?? 0);
  const labels = [true, false].flatMap((isRight) =>
    labelsBeside(slices, isRight, (place) => Math.max(COLUMN, farthest(place))),
  );
  return (
    <View>
      <Svg width={width} height={HEIGHT}>
        <G x={width / 2} y={HEIGHT / 2}>
          {openedTo(slices, part * 2 * Math.PI).map(({place, ...angles}) => (
            <Path key={place} d={arc()({...RADII, ...angles}) ?? ''} fill={colourOf(place, colors)} />
          ))}
          {lines > 0
            ? labels.map(({place, share, top, end, points, length}) => {
                const colour = colourOf(place, colors);
                const label = {
                  x: end + Math.sign(end) * APART,
                  textAnchor: end > 0 ? ('start' as const) : ('end' as const),
                };
                const weight = `${(100 * share).toFixed(2)}%`;
                return (
                  <G key={place}>
                    <Polyline
                      points={points.join(' ')}
                      fill="none"
                      stroke={colour}
                      strokeDasharray={[lines * length, length]}
                    />
                    <ChartText {...label} top={top} size={SHARE} fill={colour}>
                      {weight}
                    </ChartText>
                    <ChartText {...label} top={top + 16} size={values[place]?.size ?? VALUE} fill="#323232">
                      {values[place]?.text ?? ''}
                    </ChartText>
                  </G>
                );
              })
            : null}
        </G>
      </Svg>
      {slices.length > 0 ? null : <NoFigures height={HEIGHT} />}
      {/* If some labels had no room, the legend is always shown, as it has their values. */}
      {isLegendShow || labels.length < slices.length ? (
        <CircleAndText
          data={rows.map(({name, value}, i) => ({
            name,
            // Only the values that have no label.
            value: labels.some(({place}) => place === i)
              ? undefined
              : figureOf(value) === undefined
                ? '--'
                : values[i]?.text,
          }))}
          colors={colors}
          fontSize={legend?.fontSize}
          justifyContent={legend?.position ?? 'flex-start'}
        />
      ) : null}
    </View>
  );
};

/**
 * Where the labels on one side of the pie stand, and the lines that lead there. `farthest` tells how far from the pie's middle a
 * slice's label may begin.
 */
const labelsBeside = (slices: Slice[], isRight: boolean, farthest: (place: number) => number) => {
  const side = isRight ? 1 : -1;
  const labels = slices.flatMap((slice) => {
    const middle = (slice.startAngle + slice.endAngle) / 2;
    const [x, y] = arc().centroid({...RADII, ...slice});
    return middle <= Math.PI === isRight ? {...slice, x, y, top: 1.3 * y - 6 + HEIGHT / 2} : [];
  });
  const placed = spread(labels, LABEL_HEIGHT, HEIGHT);
  const hasMoved = placed.some(({place, top}) => top !== labels.find((label) => label.place === place)?.top);
  return placed.map((label) => {
    const {x, y} = label;
    const top = label.top - HEIGHT / 2;
    // If one label had to move, all labels of its side stand in a column beside the pie, and their lines go around the pie.
    const end = side * (hasMoved ? COLUMN : Math.min(1.3 * Math.abs(x) + 40, farthest(label.place)));
    const points = [
      [x, y],
      [1.3 * x, 1.3 * y],
      [end, 1.3 * y],
      [end, top + 6],
    ];
    const length = 0.3 * Math.hypot(x, y) + Math.abs(end - 1.3 * x) + Math.abs(top + 6 - 1.3 * y);
    return {...label, top, end, points, length};
  });
};

type LegendProps = {
  data: {name?: unknown; value?: string}[];
  colors?: string[];
  fontSize?: number;
  justifyContent?: 'flex-start' | 'center' | 'flex-end';
};

/** The legend of a pie: the names of its slices, and the values that have no label. */
export const CircleAndText = ({data, colors, fontSize = 11, justifyContent = 'flex-start'}: LegendProps) => (
  <View style={[styles.legend, {justifyContent}]}>
    {data.map(({name, value}, i) => (
      <View key={i} style={styles.entry}>
        <View style={[styles.dot, {backgroundColor: colourOf(i, colors)}]} />
        <Text style={[styles.name, {fontSize}]}>{[wordsOf(name), value].filter(Boolean).join(' ')}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 20,
    rowGap: 8,
    paddingTop: 8,
    paddingHorizontal: pxToDim(32),
    paddingBottom: pxToDim(32),
  },
  entry: {flexDirection: 'row', flexShrink: 1, alignItems: 'center', gap: 4},
  dot: {width: 10, height: 10, borderRadius: 5},
  name: {flexShrink: 1, color: '#323232'},
});
