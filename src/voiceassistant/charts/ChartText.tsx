import {Text, type TextProps} from 'react-native-svg';
import {getTextWidth, mostWidthOf} from '../language/texts';

/** The baseline lies so much lower than the top of a line. */
const ASCENT = 0.88;

/** A name in lines of at most so many characters. Most Chinese words have two, and no character stands alone. */
const split = (name: string, most: number) => {
  const even = Math.ceil(name.length / Math.ceil(name.length / most));
  const paired = 2 * Math.ceil(even / 2);
  const each = paired > most || name.length % paired === 1 ? even : paired;
  return Array.from({length: Math.ceil(name.length / each)}, (_, i) => name.slice(i * each, (i + 1) * each));
};

/** A name in as many lines as it needs where there is so much room. */
export const linesOf = (name: string, size: number, room: number) =>
  Array.from(name, (_, i) => split(name, name.length - i)).find((lines) =>
    lines.every((line) => getTextWidth(line, size) <= room),
  ) ?? [...name];

/** The same in no more lines than there is room for. */
export const wrap = (name: string, size: number, room: number, most: number) => {
  const lines = mostWidthOf(name, size) <= room ? [name] : linesOf(name, size, room);
  return lines.length > most ? [...lines.slice(0, most - 1), `${lines[most - 1]?.slice(0, -1)}…`] : lines;
};

type Props = Omit<TextProps, 'y' | 'fontSize'> & {
  top: number;
  size: number;
  children: string;
  /** Stands over other drawings, which a white rim keeps away from it. */
  isOver?: boolean;
};

/** No larger than `size`, and small enough that the text stays within its room in any font. */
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
