import {mostWidthOf} from '../language/texts';
import {wrap} from './ChartText';

/** The size of the labels under a graph. */
export const LABEL = 10;

/** Room between two of them. */
const APART = 4;

/** What separates the parts of a date is narrower than its digits. */
const SEPARATOR = /[-./]/g;

/** Hardly a font draws a label wider. */
export const labelWidth = (text: string) =>
  mostWidthOf(text.replace(SEPARATOR, ''), LABEL) + 0.4 * LABEL * (text.match(SEPARATOR)?.length ?? 0);

/** How far apart the lines of a name lie. */
export const LABEL_LINE = 12;

/** "2024年", "20241231", "24Q4", "12-31" or "09:30"; not "10年以上". */
const TIME = /^((19|20)\d\d|\d\d(Q\d|[-/:]\d\d)$)/;

/** Times explain each other, and an axis needs only some of them. Names don't. */
export const areNames = (labels: string[]) => labels.some((label) => label && !TIME.test(label));

const longestOf = (labels: string[]) => Math.max(0, ...labels.map(labelWidth));

/** The least room for each of these in a row: eight quarters still stand beside each other on the narrowest phone. */
export const roomFor = (texts: string[]) => longestOf(texts) + APART / 2;

/** How far apart bars must stand so that their names can be read: four characters to a line. */
export const nameStep = (labels: string[]) => (areNames(labels) ? Math.min(longestOf(labels), 4 * LABEL) + APART : 0);

export type Label = {lines: string[]; x: number; textAnchor: 'start' | 'middle' | 'end'};

/** Names in as many lines as they need beside their neighbours. Only where not even two characters have room, some are left out. */
export const namesUnder = (labels: string[], centres: number[], width: number): Label[] => {
  const step = (centres[1] ?? Number.POSITIVE_INFINITY) - (centres[0] ?? 0);
  const every = Math.ceil((Math.min(longestOf(labels), 2 * LABEL) + APART) / step) || 1;
  const named = centres.flatMap((x, i) => {
    const text = labels[i];
    return text && i % every === 0 ? {text, x, lines: wrap(text, LABEL, Math.min(width, every * step) - APART, 4)} : [];
  });
  return named.map(({text, x, lines}, i) => {
    const edge = Math.min(x, width - x);
    if (longestOf(lines) <= 2 * edge) {
      return {lines, x, textAnchor: 'middle'};
    }
    // At an edge, a name begins or ends with the drawing, and has the room that its neighbour leaves.
    const beside = named[i === 0 ? 1 : i - 1];
    const room = beside ? edge + Math.abs(beside.x - x) - longestOf(beside.lines) / 2 : width;
    const isFirst = x < width / 2;
    return {
      lines: wrap(text, LABEL, Math.min(room, beside ? width / 2 : width) - APART, 4),
      x: isFirst ? 0 : width,
      textAnchor: isFirst ? 'start' : 'end',
    };
  });
};

/** Where one stands. */
type Span = {lines: string[]; from: number; to: number};

/** Without those that would touch another. The first of the list count most. */
export const keepApart = <Label extends Span>(labels: Label[]) => {
  const kept: Label[] = [];
  for (const label of labels) {
    if (label.lines[0] && !kept.some(({from, to}) => from < label.to + APART && label.from < to + APART)) {
      kept.push(label);
    }
  }
  return kept;
};

/** Times under their places, the latest first: it is the one that is looked for. */
export const timesUnder = (labels: (string | undefined)[], centres: number[]): Label[] =>
  keepApart(
    centres
      .map((x, i) => {
        const text = labels[i] ?? '';
        const half = labelWidth(text) / 2;
        return {lines: [text], x, textAnchor: 'middle' as const, from: x - half, to: x + half};
      })
      .reverse(),
  );

export const heightOf = (labels: Label[]) => LABEL_LINE * Math.max(1, ...labels.map(({lines}) => lines.length));
