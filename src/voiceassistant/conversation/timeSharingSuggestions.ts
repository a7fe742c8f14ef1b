/*
 * Turns the questions held in `VAGlobalStatus.timeSharing` into one suggestion bubble, whose
 * content has the form of a parsed answer without text of its own. An empty list would still give
 * a bubble, with a title and no questions, so `readReply` checks the length before it calls.
 */
import {newId} from '../language/newId';
import {STATE_FLOWER_BUBBLE_SUCCESS, TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION} from '../language/VABubbleTypes';
import {SUG_LIST_TYPE_COMMON} from '../language/VAConstants';
import {ZHENGU} from '../language/VASources';
import type {BubbleMessage} from '../state/BubbleMessageReducer';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {AnswerType} from './readAnswer';

/** A bubble that offers the other questions about a stock's price move, after the user has asked one of them. */
export const addNewSugData = (): BubbleMessage => {
  // `showtitle` becomes the display text and `asktitle` the click text. With two questions, the
  // single entry below holds two items.
  const sug = VAGlobalStatus.timeSharing.map(({asktitle, showtitle}) => ({
    click_sug: asktitle,
    display_sug: showtitle,
    source: ZHENGU,
    type: '',
  }));
  const entry = {edit_type: 1, index: '', new_feture: 0, sug, use_display: 0};
  return {
    direction: 'left',
    source: ZHENGU,
    ansType: AnswerType.NORMAL,
    bubbleId: newId(),
    bubbleType: TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION,
    bubbleState: STATE_FLOWER_BUBBLE_SUCCESS,
    content: {
      ansType: AnswerType.NORMAL,
      bubbleData: [],
      bubbleSugData: {title: '下列问题可能对你有帮助', content: [entry], showType: SUG_LIST_TYPE_COMMON},
      domainType: '',
      question: '',
      questionId: '',
      secondarySource: '',
      source: '',
      url: '',
      table: [],
      isLastAnswer: true,
    },
  };
};
