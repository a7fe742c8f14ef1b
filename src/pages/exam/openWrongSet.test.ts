import type {PracticeAnswer, ReviewState} from '../../core/api/exams';
import {wrongSetOf} from './openWrongSet';

const record = (order: number, user_answer: string | null, right: boolean | null): PracticeAnswer => ({
  question_id: 100 + order,
  order,
  user_answer,
  right,
  explain_read: true,
});

test.each<[ReviewState, string, string, number]>([
  ['未温习', 'has lost the answers of the paper', '3-, 5-, 8-', 1],
  ['温习中', 'goes on with its answers, where it was left', '3A, 5B, 8-', 2],
  ['已温习', 'begins again with what is still wrong', '5-, 8-', 1],
])('a set that is %s %s, and nothing in it is locked', (wrong_state, _what, questions, index) => {
  const set = wrongSetOf({
    wrong_details: [record(3, 'A', wrong_state !== '未温习'), record(5, 'B', false), record(8, null, null)],
    wrong_state,
    redo_right_num: 1,
    wrong_num: 3,
    question_total: 10,
    current_id: 5,
  });
  expect(set.questionsList.map(({order, user_answer}) => `${order}${user_answer ?? '-'}`).join(', ')).toBe(questions);
  expect(set.questionsList.some((one) => 'explain_read' in one)).toBe(false);
  expect(set.index).toBe(index);
});
