import type {ExamQuestion, PracticeAnswer} from '../../../core/api/exams';
import type {Id} from '../../../core/ids';
import {isRightAnswer, lettersOf} from '../answers';
import type {AnswerAnalysis} from './AnswerAnalysisView';

type PracticeQuestion = ExamQuestion & {isMultiple: boolean};

/**
 * Questions that the user practises, with the answers. The record of an answer has the chosen letters, whether they are right,
 * and `explain_read`: after the explanation the answer can't be changed any more. All this is kept in the record alone, so that
 * it can't get to another question.
 */
export class Practice {
  readonly answers: PracticeAnswer[];
  private questions = new Map<Id, PracticeQuestion>();

  /**
   * Works on a copy of the answers. `place` is the number of the question in sight, from 1. In a review, all answers count as
   * explained.
   */
  constructor(
    answers: readonly PracticeAnswer[],
    public place = 1,
    isReview = false,
  ) {
    this.answers = answers.map(({question_id, order, user_answer, right, explain_read}, i) => ({
      question_id,
      order: order || i + 1,
      user_answer: lettersOf(user_answer).join() || null,
      right,
      explain_read: isReview || explain_read === true,
    }));
  }

  get record() {
    return this.answers[this.place - 1];
  }

  /** The question in sight, once it has been loaded. */
  get question() {
    return this.questionAt(this.place);
  }

  questionAt(place: number) {
    return this.questions.get(this.answers[place - 1]?.question_id ?? '');
  }

  add(question_id: Id, question: PracticeQuestion) {
    this.questions.set(question_id, question);
  }

  choose(letter: string) {
    const {record, question} = this;
    if (!record || !question || record.explain_read) {
      return;
    }
    const chosen = lettersOf(record.user_answer);
    const others = chosen.filter((one) => one !== letter);
    const letters = !question.isMultiple ? [letter] : others.length < chosen.length ? others : [...chosen, letter];
    record.user_answer = lettersOf(letters).join() || null;
    record.right = record.user_answer ? isRightAnswer(letters, question.correct_answer) : null;
  }

  /** Judges the answer. After that it can't be changed any more. */
  explain() {
    const {record, question} = this;
    if (record && question && !record.explain_read) {
      record.right = isRightAnswer(record.user_answer, question.correct_answer);
      record.explain_read = true;
    }
  }

  get analysis(): AnswerAnalysis {
    const {record, question} = this;
    return {
      answers: record?.user_answer ?? null,
      answerType: record?.right ?? null,
      answer: question?.correct_answer ?? '',
      answerInfo: question?.explain ?? '',
    };
  }
}
