import {wrap} from './ChartText';

/** The size of the labels under a graph. */
export const LABEL = 10;

/** Room between two of them. */
const APART = 4;

const widthOf = (character: string) => {
  if (/[-./]/.test(character)) {
    return 0.4;
  }
  return character > '\u00ff' ? 1 : 0.65;
};

/** Hardly a font draws a label wider. */
export const labelWidth = (text: string) =>
  LABEL * [...text].reduce((width, character) => width + widthOf(character), 0);

/** How far apart the lines of a name lie. */
export const LABEL_LINE = 12;

/** Years, quarters and days explain each other, and an axis needs only some of them. Names don't. */
export const areNames = (labels: string[]) => labels.some((label) => label && !/^(19|20)\d\d/.test(label));

const longestOf = (labels: string[]) => Math.max(0, ...labels.map(labelWidth));

/** How far apart bars must stand so that their names can be read: four characters to a line. */
export const nameStep = (labels: string[]) => (areNames(labels) ? Math.min(longestOf(labels), 4 * LABEL) + APART : 0);

export type Label = {lines: string[]; x: number; textAnchor: 'start' | 'middle' | 'end'};

/** Names in as many lines as they need beside their neighbours. Only where not even two characters have room, some are left out. */
export const namesUnder = (labels: string[], centres: number[], width: number): Label[] => {
  const step = (centres[1] ?? Number.POSITIVE_INFINITY) - (centres[0] ?? 0);
  const every = Math.ceil((Math.min(longestOf(labels), 2 * LABEL) + APART) / step) || 1;
  const half = (every * step) / 2;
  return centres.flatMap((centre, i) => {
    const text = labels[i];
    if (!text || i % every) {
      return [];
    }
    const room = Math.min(half, centre) + Math.min(half, width - centre) - APART;
    const lines = wrap(text, LABEL, room, 4);
    const taken = Math.max(...lines.map(labelWidth)) / 2;
    if (taken > centre) {
      return {lines, x: 0, textAnchor: 'start'};
    }
    return taken > width - centre ? {lines, x: width, textAnchor: 'end'} : {lines, x: centre, textAnchor: 'middle'};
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
