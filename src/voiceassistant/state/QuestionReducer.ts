import {GlobalData} from '../../core/GlobalData';
import {CHANGE_QUESTION} from '../language/VAActionTypes';
import {noQuestion, type QuestionText} from './questionText';

export const doChangeQuestion = (change: (held: QuestionText) => QuestionText) =>
  ({type: CHANGE_QUESTION, change, userId: GlobalData.userInfo.userId}) as const;

/** With whoever typed it, unless they weren't signed in. */
type State = QuestionText & {userId?: string};

/** What the present user is asking: they find it again after a new login, and nobody else reads it. */
export const questionOfUser = (held: State, userId = GlobalData.userInfo.userId): QuestionText =>
  held.userId && held.userId !== userId ? noQuestion : held;

/**
 * What is being asked. It waits here when a message has closed the assistant: there is one conversation, which whoever opens it goes
 * on with.
 */
export const QuestionReducer = (state: State = noQuestion, action: ReturnType<typeof doChangeQuestion>): State =>
  action.type === CHANGE_QUESTION
    ? {...action.change(questionOfUser(state, action.userId)), userId: action.userId}
    : state;
