import {type FormalQuestion, submitAnswer} from '../../core/api/formalExams';
import type {Id} from '../../core/ids';

/** Whether both are the same options, in any order. */
const isSame = (one: readonly string[], other: readonly string[]) =>
  one.length === other.length && one.every((option) => other.includes(option));

/** The paper of a formal exam: the question in sight, what the candidate has chosen, and which answers the server has. */
export class FormalPaper {
  readonly questions: readonly FormalQuestion[];
  /**
   * The answers that the server has, by the question's index. Undefined while an answer is being saved, and after that has
   * failed: it may have arrived all the same.
   */
  private held: (string[] | undefined)[];

  /** Works on a copy. `index` counts from 0. */
  constructor(
    readonly id: Id,
    questions: readonly FormalQuestion[],
    public index = 0,
  ) {
    this.questions = questions.map((question) => ({...question}));
    this.held = questions.map(({answer}) => answer ?? []);
  }

  get question() {
    return this.questions[this.index];
  }

  get answer() {
    return this.question?.answer ?? [];
  }

  choose(place: number) {
    const {question, answer} = this;
    const option = question?.option[place];
    if (!question || option === undefined) {
      return;
    }
    if (question.type !== 'M') {
      question.answer = [option];
    } else if (answer.includes(option)) {
      question.answer = answer.filter((one) => one !== option);
    } else {
      question.answer = [...answer, option];
    }
  }

  /** Whether the server holds what is chosen. An answer that was taken back has to be saved too. */
  get isSaved() {
    const held = this.held[this.index];
    return !this.question || (held !== undefined && isSame(held, this.answer));
  }

  async save() {
    const {question, answer, index} = this;
    this.held[index] = undefined;
    const outcome = await submitAnswer(this.id, question?.question_id ?? '', answer, index + 1);
    if (outcome.isSucc) {
      this.held[index] = answer;
    }
    return outcome;
  }
}
