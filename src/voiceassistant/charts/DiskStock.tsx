/*
 * Shows a score on a dial, two figures below it and a comment. `DiskStockContainer` takes the rows
 * of its data by position and hands the first one to `DiskStock`. The dial is an SVG arc, while
 * the knob is a plain view laid over it, so both must use the same centre and radius.
 */
import {arc} from 'd3-shape';
import {useId} from 'react';
import {StyleSheet, View} from 'react-native';
import Svg, {Defs, G, LinearGradient, Path, Stop} from 'react-native-svg';
import {listOf, recordOf} from '../../core/texts/json';
import {Text} from '../../tessara/Text';
import {plainText} from '../language/html';
import {wordsOf} from '../language/texts';
import {ChartLines, ChartText, linesOf} from './ChartText';
import {figureOf} from './figures';
import {CardTitle} from './titles';

const [INNER, OUTER] = [90, 100];
const TRACK = OUTER - INNER;
/**
 * Leaves room around the dial for the knob. Its centre runs at a radius of 95 and its own radius
 * is 10, so it reaches 105 of the 110.
 */
const CENTRE = OUTER + TRACK;
/** The dial is open at the bottom. It ends at this angle on both sides, measured from the top. */
const END = 0.625 * Math.PI;
/**
 * The gradient runs straight from left to right, not along the arc. The offsets must rise.
 */
const COLOURS = [
  {offset: 0.1, colour: '#61e162'},
  {offset: 0.6, colour: '#3a84f7'},
  {offset: 0.9, colour: '#ff5644'},
];

/** A dial from 0 to 10, with a knob at the score. */
export const DiskStock = ({score: given, label = ''}: {score: unknown; label?: string}) => {
  // Each dial needs its own id, or several dials on one page could refer to the same gradient.
  const gradient = useId();
  const score = figureOf(given);
  const name = linesOf(label, 14, 1.2 * CENTRE);
  // A score of 0 gives -112.5 degrees, 5 gives 0 (the top) and 10 gives 112.5 degrees. Only the
  // knob is limited to this range; the number is written as it came.
  const angle = -END + (2 * END * Math.min(10, Math.max(0, score ?? 0))) / 10;
  // The angle starts at the top and grows clockwise while y grows downwards, hence the sine for
  // `left` and the negative cosine for `top`. A score of 5 gives 0 and -95.
  const knob = {left: Math.sin(angle) * (OUTER - TRACK / 2), top: -Math.cos(angle) * (OUTER - TRACK / 2)};
  // d3 measures angles from the top as well, so the arc and the knob agree without a correction.
  const track = arc().cornerRadius(TRACK / 2)({
    innerRadius: INNER,
    outerRadius: OUTER,
    startAngle: -END,
    endAngle: END,
  });
  // The last line of the name always has its top at 55, and further lines push the first one up:
  // with two lines it starts at 41.
  return (
    <View>
      <Svg width={2 * CENTRE} height={(12 * CENTRE) / 7 - 20}>
        <Defs>
          <LinearGradient id={gradient}>
            {COLOURS.map(({offset, colour}) => (
              <Stop key={colour} offset={offset} stopColor={colour} stopOpacity={0.9} />
            ))}
          </LinearGradient>
        </Defs>
        <G x={CENTRE} y={CENTRE}>
          <Path d={track ?? ''} fill={`url(#${gradient})`} />
        </G>
        <ChartLines
          lines={name}
          x={CENTRE}
          top={CENTRE / 2 + 14 * (1 - name.length)}
          size={14}
          textAnchor="middle"
          fill="#323232"
        />
        <ChartText x={CENTRE} top={(5 * CENTRE) / 7} size={54} textAnchor="middle" fill="#e93030">
          {score === undefined ? '--' : score.toFixed(1)}
        </ChartText>
      </Svg>
      {score === undefined ? null : (
        <View style={[styles.knob, {left: CENTRE + knob.left - TRACK, top: CENTRE + knob.top - TRACK}]} />
      )}
    </View>
  );
};

type Props = {title?: string; data: unknown};

/** How strong the market is: a score, how many stocks rise and fall, and a comment. */
export const DiskStockContainer = ({title, data}: Props) => {
  // The order of the rows carries their meaning: the score, two figures, the comment. With an
  // empty list `score` is undefined, and the dial shows "--" without a knob.
  const [score, ...rows] = listOf(data).map((row) => {
    const {label, text, unit} = recordOf(row);
    return {label: wordsOf(label), text, unit};
  });
  // This is the fourth row of the data, because the score has already been taken off. Its label
  // and its text are shown independently of each other.
  const comment = rows[2];
  return (
    <View style={styles.card}>
      <CardTitle title={title} />
      <View style={styles.dial}>
        <DiskStock score={score?.text} label={score?.label} />
      </View>
      <View style={styles.figures}>
        {rows.slice(0, 2).map((row, i) =>
          row.label ? (
            <Text key={i} style={styles.label}>
              {`${row.label}: `}
              <Text style={styles.figure}>{wordsOf({value: row.text, unit: row.unit}) ?? '--'}</Text>
            </Text>
          ) : null,
        )}
      </View>
      {comment?.label ? <Text style={styles.commentLabel}>{`${comment.label}:`}</Text> : null}
      {plainText(comment?.text) ? <Text style={styles.comment}>{plainText(comment?.text)}</Text> : null}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {paddingHorizontal: 16},
  dial: {alignItems: 'center'},
  knob: {
    position: 'absolute',
    width: 2 * TRACK,
    height: 2 * TRACK,
    borderRadius: TRACK,
    backgroundColor: '#ffffff',
    boxShadow: '0 0 5px rgba(0, 0, 0, 0.35)',
  },
  figures: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    columnGap: 32,
    rowGap: 4,
    marginBottom: 24,
  },
  label: {fontSize: 14, color: '#323232'},
  figure: {color: '#e93030'},
  commentLabel: {marginBottom: 12, fontSize: 14, color: '#666666'},
  comment: {marginBottom: 16, fontSize: 15, lineHeight: 22, color: '#323232'},
});
