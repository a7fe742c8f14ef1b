import {mostWidthOf} from '../language/texts';
import {wrap} from './ChartText';

/** The size of the labels under a graph. */
export const LABEL = 10;

/** The least gap between two labels. */
const APART = 4;

/** The characters between the parts of a date. They are narrower than digits. */
const SEPARATOR = /[-./]/g;

/** The width of a label. Hardly any font draws it wider. */
export const labelWidth = (text: string) =>
  mostWidthOf(text.replace(SEPARATOR, ''), LABEL) + 0.4 * LABEL * (text.match(SEPARATOR)?.length ?? 0);

/** How far apart the lines of a name lie. */
export const LABEL_LINE = 12;

/** Matches times such as "2024年", "20241231", "24Q4", "12-31" or "09:30", but not "10年以上". */
const TIME = /^((19|20)\d\d|\d\d(Q\d|[-/:]\d\d)$)/;

/**
 * Whether labels are names and not times. An axis needs only some of its times, as readers can guess the others, but all of its
 * names.
 */
export const areNames = (labels: string[]) => labels.some((label) => label && !TIME.test(label));

const longestOf = (labels: string[]) => Math.max(0, ...labels.map(labelWidth));

/** The least room for each of these texts in a row. The gap is small, so that eight quarters fit on the narrowest phone. */
export const roomFor = (texts: string[]) => longestOf(texts) + APART / 2;

/** How far apart bars must stand so that a line of a name has room for four characters. Times don't need this. */
export const nameStep = (labels: string[]) => (areNames(labels) ? Math.min(longestOf(labels), 4 * LABEL) + APART : 0);

export type Label = {lines: string[]; x: number; textAnchor: 'start' | 'middle' | 'end'};

/**
 * Places names under their bars, in as many lines as they need. Some are left out only if there is no room for two characters in
 * a line.
 */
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
    // A long name at an edge begins or ends at that edge, and takes the room that its neighbour leaves.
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

/** A label, with the places where it begins and ends. */
type Span = {lines: string[]; from: number; to: number};

/** Leaves out labels that would touch another one. Of two such labels, the one that comes first in the list stays. */
export const keepApart = <Label extends Span>(labels: Label[]) => {
  const kept: Label[] = [];
  for (const label of labels) {
    if (label.lines[0] && !kept.some(({from, to}) => from < label.to + APART && label.from < to + APART)) {
      kept.push(label);
    }
  }
  return kept;
};

/** Places times under their bars. If there isn't room for all, the latest one always stays, as readers look for it. */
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
