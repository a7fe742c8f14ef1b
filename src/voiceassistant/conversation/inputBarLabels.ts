import {
  LABEL_CLICK_TYPE_ASK_STH_ELSE,
  LABEL_CLICK_TYPE_REQUEST_ZX,
  LABEL_TYPE_RECOMMEND_MESSAGE,
} from '../language/VAConstants';
import type {InputBarLabel} from '../state/BottomSuggestionReducer';

/** The label that shows the next important news. */
export const getReCommendLabel = (displaycontent = '重要推荐'): InputBarLabel => ({
  displaycontent,
  clickType: LABEL_CLICK_TYPE_REQUEST_ZX,
  labelType: LABEL_TYPE_RECOMMEND_MESSAGE,
});

/** The label that removes the labels of the last answer. */
export const askElseLabel = (displaycontent = '问点别的', isUpdatePlaceHolder = false): InputBarLabel => ({
  displaycontent,
  clickType: LABEL_CLICK_TYPE_ASK_STH_ELSE,
  isUpdatePlaceHolder,
});
