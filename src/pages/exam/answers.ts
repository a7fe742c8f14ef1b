import type {PracticeAnswer} from '../../core/api/exams';
import type {FormalQuestion} from '../../core/api/formalExams';

/** The letters of an answer, as the servers and the screens write them: "A,C", "A C" or a list. */
export const lettersOf = (answer: string | readonly string[] | null | undefined): string[] =>
  (typeof answer === 'string' ? answer.split(/[,\s]+/) : (answer ?? [])).filter(Boolean).sort();

/** Whether exactly the right letters were chosen, in any order. Without a choice, the answer is never right. */
export const isRightAnswer = (answer: string | readonly string[] | null | undefined, correct: string) => {
  const chosen = lettersOf(answer);
  return chosen.length > 0 && chosen.join() === lettersOf(correct).join();
};

/** How a question is marked in the answer sheet. In a set of wrong questions, the others are "outside" and can't be opened. */
export type SheetCell = 'right' | 'wrong' | 'answered' | 'open' | 'outside';

export const practiceCell = ({explain_read, right, user_answer}: PracticeAnswer): SheetCell => {
  if (explain_read) {
    return right ? 'right' : 'wrong';
  }
  return lettersOf(user_answer).length > 0 ? 'answered' : 'open';
};

/** The answer sheet of a whole paper in which only the questions in `wrongs` can be opened. */
export const wrongSetCells = (total: number, wrongs: readonly PracticeAnswer[]): SheetCell[] =>
  Array.from({length: total}, (_, i) => {
    const record = wrongs.find(({order}) => Number(order) === i + 1);
    return record ? (record.right ? 'right' : 'wrong') : 'outside';
  });

export const formalCell = ({answer}: FormalQuestion): SheetCell => (answer?.length ? 'answered' : 'open');
