/*
 * Draws one bar for each label, scaled against the largest absolute amount, with its figure at the
 * far end and its label in a common row at the bottom. The heights above and below the zero line
 * are worked out first, since they fix where the line, the labels and the lower edge of the
 * drawing lie. Horizontal spacing then limits the text sizes. Missing or mismatched lists give a
 * placeholder instead.
 */
import {View} from 'react-native';
import Svg, {G, Line, Rect} from 'react-native-svg';
import {wordsOf} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';
import {ChartText, fittingSize} from './ChartText';
import {amountOf, extentOf} from './figures';
import {NoFigures} from './Plot';
import {BAD, GOOD, GRID} from './palette';

/** The width of a bar, the height of the longest one, the margin, and the gap between a bar and its figure. */
const [BAR, ROOM, SIDE, GAP] = [48, 140, 32, 16].map(pxToDim) as [number, number, number, number];
const [SIZE, LABEL] = [28, 24].map(pxToDim) as [number, number];

type Props = {aAxisDataX?: string[]; aAxisDataY?: unknown[]; width: number};

/** Bars above a line for money that came in, and below it for money that went out. */
export const ZiJinBars = ({aAxisDataX: labels, aAxisDataY: values, width}: Props) => {
  if (!labels?.length || labels.length !== values?.length) {
    return (
      <View style={{width, height: ROOM}}>
        <NoFigures height={ROOM} />
      </View>
    );
  }
  const count = labels.length;
  const figures = values.map(amountOf);
  const {top: max, bottom: min} = extentOf(figures);
  // If all amounts are 0, `|| 1` prevents a division by zero, and the bars get the height 0.
  const largest = Math.max(Math.abs(max), Math.abs(min)) || 1;
  const heightOf = (value: number) => (Math.abs(value) / largest) * ROOM;
  // Without a positive amount but with a negative one, no room is kept above and the line lies at
  // the top. Otherwise there is room for the tallest upward bar, its figure and the gap.
  const above = min < 0 && max <= 0 ? 0 : GAP + SIZE + heightOf(Math.max(0, max));
  const labelTop = above + 1 + SIDE + (min < 0 ? 2 * GAP + SIZE + heightOf(min) : 0);
  const room = width - count * BAR - 2 * SIDE;
  const isFew = count < 5;
  // Up to four bars have half a gap at either end; from five on, the outer bars stand right at the
  // margins. With a room of 100, four bars and five bars both get gaps of 25, but the first of
  // four starts 12.5 further in. A single bar never reaches `count - 1`, which would be 0.
  const gap = room / (isFew ? count : count - 1);
  const first = SIDE + (isFew ? gap / 2 : 0);
  // How wide a text may be. It must not touch the next text, and the outer texts must not leave the drawing.
  const textRoom = Math.min(BAR + gap, 2 * first + BAR);
  const sizeFor = (size: number, texts: unknown[]) =>
    Math.min(...texts.map((text) => fittingSize(wordsOf(text) ?? '', size, textRoom)));
  // All figures share the smallest size that any of them needs, and so do all labels.
  const [figureSize, labelSize] = [sizeFor(SIZE, values), sizeFor(LABEL, labels)];

  return (
    <View>
      <Svg width={width} height={labelTop + SIZE}>
        <Line x1={0} x2={width} y1={above + 0.5} y2={above + 0.5} stroke={GRID} />
        {labels.map((label, i) => {
          const value = figures[i];
          const x = first + i * (BAR + gap);
          // A 0 counts as upward only if there is room above. Among negative amounts its figure
          // goes below the line, as it would otherwise leave the drawing.
          const isUp = (value ?? 0) >= 0 && above > 0;
          const height = heightOf(value ?? 0);
          const colour = isUp ? GOOD : BAD;
          return (
            <G key={i}>
              {value === undefined ? null : (
                <>
                  <Rect x={x} y={isUp ? above - height : above + 1} width={BAR} height={height} fill={colour} />
                  <ChartText
                    x={x + BAR / 2}
                    top={isUp ? above - height - GAP - figureSize : above + 1 + height + GAP}
                    size={figureSize}
                    textAnchor="middle"
                    fill={value === 0 ? '#323232' : colour}
                  >
                    {value === 0 ? '0.00' : (wordsOf(values[i]) ?? '')}
                  </ChartText>
                </>
              )}
              <ChartText x={x + BAR / 2} top={labelTop} size={labelSize} textAnchor="middle">
                {label}
              </ChartText>
            </G>
          );
        })}
      </Svg>
      {figures.some((figure) => figure !== undefined) ? null : <NoFigures height={labelTop} />}
    </View>
  );
};
