import {
  LABEL_CLICK_TYPE_ASK_STH_ELSE,
  LABEL_CLICK_TYPE_REQUEST_ZX,
  LABEL_TYPE_RECOMMEND_MESSAGE,
} from '../language/VAConstants';
import type {InputBarLabel} from '../state/BottomSuggestionReducer';

/** Shows the next important news. */
export const getReCommendLabel = (displaycontent = '重要推荐'): InputBarLabel => ({
  displaycontent,
  clickType: LABEL_CLICK_TYPE_REQUEST_ZX,
  labelType: LABEL_TYPE_RECOMMEND_MESSAGE,
});

/** Leaves what the last answer offered. */
export const askElseLabel = (displaycontent = '问点别的', isUpdatePlaceHolder = false): InputBarLabel => ({
  displaycontent,
  clickType: LABEL_CLICK_TYPE_ASK_STH_ELSE,
  isUpdatePlaceHolder,
});
