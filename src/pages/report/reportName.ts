import {filterWord} from '../../core/texts/filterWord';
import {Toast} from '../../tessara/Toast';

const LONGEST = 30;

/** The name under which a report and its files are kept. The user is told what is wrong with one that leaves nothing. */
export const reportNameOf = (typed: string) => {
  const name = typed.length > LONGEST ? '' : filterWord(typed);
  if (!name) {
    Toast.show(`报告名称应为1~${LONGEST}字`);
  }
  return name;
};
