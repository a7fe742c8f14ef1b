import {GlobalData} from '../../core/GlobalData';
import {CHANGE_QUESTION} from '../language/VAActionTypes';
import {noQuestion, type QuestionText} from './questionText';

export const doChangeQuestion = (change: (held: QuestionText) => QuestionText) =>
  ({type: CHANGE_QUESTION, change, userId: GlobalData.userInfo.userId}) as const;

/** The text, and the user who typed it. `userId` is empty if they weren't signed in. */
type State = QuestionText & {userId?: string};

/** The question of the present user. They find it again after a new login, but nobody else gets to read it. */
export const questionOfUser = (held: State, userId = GlobalData.userInfo.userId): QuestionText =>
  held.userId && held.userId !== userId ? noQuestion : held;

/**
 * The question in the input field. It stays here when the assistant closes, for instance because the user opens a push message.
 * When the assistant opens again, they can go on with it.
 */
export const QuestionReducer = (state: State = noQuestion, action: ReturnType<typeof doChangeQuestion>): State =>
  action.type === CHANGE_QUESTION
    ? {...action.change(questionOfUser(state, action.userId)), userId: action.userId}
    : state;
