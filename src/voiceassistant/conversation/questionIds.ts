import type {Id} from '../../core/ids';
import {halfScreenQuestionId} from '../services/VAHalfScreenBridge';
import type {BubbleMessage} from '../state/BubbleMessageReducer';

/** Which question the query service says that a bubble answers. Whoever judges an answer names it by that. */
export const VACbasState = {
  /** Of the latest answer; 0 means none. */
  currentQuestionId: 0 as Id,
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

/** A visit begins with the last question of the history, if there is one. */
export const CBASinit = (history: BubbleMessage[] = []) => {
  VACbasState.currentQuestionId = 0;
  VACbasState.questionIds.clear();
  const last = history.filter(({questionId}) => questionId).at(-1);
  if (last) {
    collectQuestionId(last.bubbleId, last.questionId);
  }
};

/** Without a bubble, the latest question. */
export const getQuestionIdfromBubbleId = (bubbleId?: Id) =>
  bubbleId ? VACbasState.questionIds.get(bubbleId) : VACbasState.currentQuestionId;
