import {CHANGE_QUESTION} from '../language/VAActionTypes';
import {noQuestion, type QuestionText} from './questionText';

export const doChangeQuestion = (change: (held: QuestionText) => QuestionText) =>
  ({type: CHANGE_QUESTION, change}) as const;

/**
 * What is being asked. It waits here when a message has closed the assistant: there is one conversation, which whoever opens it goes
 * on with.
 */
export const QuestionReducer = (state = noQuestion, action: ReturnType<typeof doChangeQuestion>): QuestionText =>
  action.type === CHANGE_QUESTION ? action.change(state) : state;
