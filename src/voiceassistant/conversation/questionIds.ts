import type {Id} from '../../core/ids';
import {halfScreenQuestionId} from '../services/VAHalfScreenBridge';
import type {BubbleMessage} from '../state/BubbleMessageReducer';

/** The query service gives each question an id. When the user judges an answer, that id tells the servers which one. */
export const VACbasState = {
  /** Of the latest answer; 0 means none. */
  currentQuestionId: 0 as Id,
  /** By the id of the answer's bubble. */
  questionIds: new Map<Id, Id>(),
};

export const collectQuestionId = (bubbleId: Id, questionId?: Id | null) => {
  if (questionId == null) {
    return;
  }
  VACbasState.currentQuestionId = questionId;
  VACbasState.questionIds.set(bubbleId, questionId);
  if (questionId !== 0) {
    halfScreenQuestionId(questionId);
  }
};

/** For a new visit. The current question is then the last one in the history, if there is one. */
export const CBASinit = (history: BubbleMessage[] = []) => {
  VACbasState.currentQuestionId = 0;
  VACbasState.questionIds.clear();
  const last = history.filter(({questionId}) => questionId).at(-1);
  if (last) {
    collectQuestionId(last.bubbleId, last.questionId);
  }
};

/** Without a `bubbleId`, this gives the id of the latest question. */
export const getQuestionIdfromBubbleId = (bubbleId?: Id) =>
  bubbleId ? VACbasState.questionIds.get(bubbleId) : VACbasState.currentQuestionId;
