import {Text, type TextProps} from 'react-native-svg';
import {getTextWidth, mostWidthOf} from '../language/texts';

/** How far the baseline lies below the top of a line, as a part of the font size. */
const ASCENT = 0.88;

/**
 * Splits a name into lines of at most `most` characters. Most Chinese words have two characters, so each line gets an even number
 * of them if possible. The last line gets more than one if possible.
 */
const split = (name: string, most: number) => {
  const even = Math.ceil(name.length / Math.ceil(name.length / most));
  const paired = 2 * Math.ceil(even / 2);
  const each = paired > most || name.length % paired === 1 ? even : paired;
  return Array.from({length: Math.ceil(name.length / each)}, (_, i) => name.slice(i * each, (i + 1) * each));
};

/** Splits a name into as few lines as possible, each no wider than `room`. */
export const linesOf = (name: string, size: number, room: number) =>
  Array.from(name, (_, i) => split(name, name.length - i)).find((lines) =>
    lines.every((line) => getTextWidth(line, size) <= room),
  ) ?? [...name];

/** The same with at most `most` lines. If there would be more, the last one ends with "…". */
export const wrap = (name: string, size: number, room: number, most: number) => {
  const lines = mostWidthOf(name, size) <= room ? [name] : linesOf(name, size, room);
  return lines.length > most ? [...lines.slice(0, most - 1), `${lines[most - 1]?.slice(0, -1)}…`] : lines;
};

type Props = Omit<TextProps, 'y' | 'fontSize'> & {
  top: number;
  size: number;
  children: string;
  /** For a text that lies over other drawings: a white rim makes it readable. */
  isOver?: boolean;
};

/** The font size for a text: `size`, or less if the text could be wider than `room`. */
export const fittingSize = (text: string, size: number, room: number) =>
  Math.min(size, room / mostWidthOf(text || ' ', 1));

/** A text inside a drawing, placed by the top of its line. */
export const ChartText = ({top, size, fill = '#999999', isOver, ...props}: Props) => {
  const place = {...props, y: top + ASCENT * size, fontSize: size};
  return (
    <>
      {isOver ? <Text {...place} fill="#ffffff" stroke="#ffffff" strokeWidth={3} strokeLinejoin="round" /> : null}
      <Text {...place} fill={fill} />
    </>
  );
};

type LinesProps = Omit<Props, 'children'> & {lines: string[]; lineHeight?: number};

/** Lines below each other. */
export const ChartLines = ({lines, top, size, lineHeight = size, ...props}: LinesProps) =>
  lines.map((line, i) => (
    <ChartText key={i} {...props} top={top + i * lineHeight} size={size}>
      {line}
    </ChartText>
  ));
