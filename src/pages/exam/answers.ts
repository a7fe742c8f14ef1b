import type {PracticeAnswer} from '../../core/api/exams';
import type {FormalQuestion} from '../../core/api/formalExams';

/** The letters of an answer, as the servers and the screens write them: "A,C", "A C" or a list. */
export const lettersOf = (answer: string | readonly string[] | null | undefined): string[] =>
  (typeof answer === 'string' ? answer.split(/[,\s]+/) : (answer ?? [])).filter(Boolean).sort();

/** Whether just the right letters were chosen, in whatever order. Nothing chosen is never right. */
export const isRightAnswer = (answer: string | readonly string[] | null | undefined, correct: string) => {
  const chosen = lettersOf(answer);
  return chosen.length > 0 && chosen.join() === lettersOf(correct).join();
};

/** How a question stands in the answer sheet. Those outside a set of wrong questions can't be opened. */
export type SheetCell = 'right' | 'wrong' | 'answered' | 'open' | 'outside';

export const practiceCell = ({explain_read, right, user_answer}: PracticeAnswer): SheetCell => {
  if (explain_read) {
    return right ? 'right' : 'wrong';
  }
  return lettersOf(user_answer).length > 0 ? 'answered' : 'open';
};

/** The sheet of a whole paper, of which only the questions once answered wrongly count. */
export const wrongSetCells = (total: number, wrongs: readonly PracticeAnswer[]): SheetCell[] =>
  Array.from({length: total}, (_, i) => {
    const record = wrongs.find(({order}) => Number(order) === i + 1);
    return record ? (record.right ? 'right' : 'wrong') : 'outside';
  });

export const formalCell = ({answer}: FormalQuestion): SheetCell => (answer?.length ? 'answered' : 'open');
