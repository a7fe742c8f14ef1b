import {filterWord} from '../../core/texts/filterWord';
import {Toast} from '../../tessara/Toast';

const LONGEST = 30;

/**
 * The name for a report and its files: what was typed, without blanks and signs. If it is too long, or if nothing is left, the
 * user is told so and the result is empty.
 */
export const reportNameOf = (typed: string) => {
  const name = typed.length > LONGEST ? '' : filterWord(typed);
  if (!name) {
    Toast.show(`报告名称应为1~${LONGEST}字`);
  }
  return name;
};
