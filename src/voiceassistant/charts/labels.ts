import {getTextWidth} from '../language/texts';

/** The size of the labels under a graph. */
export const LABEL = 10;

/** Room between two of them. */
const APART = 4;

/** What separates the parts of a date is as narrow as a digit. */
export const labelWidth = (text: string) => getTextWidth(text.replace(/[-./]/g, '1'), LABEL);

/** Where one stands. */
type Span = {text: string; from: number; to: number};

/** Without those that would touch another. The first of the list count most. */
export const keepApart = <Label extends Span>(labels: Label[]) => {
  const kept: Label[] = [];
  for (const label of labels) {
    if (label.text && !kept.some(({from, to}) => from < label.to + APART && label.from < to + APART)) {
      kept.push(label);
    }
  }
  return kept;
};
