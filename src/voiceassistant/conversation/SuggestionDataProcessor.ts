import type {Id} from '../../core/ids';
import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';
import {transformHTMLLineToRN} from '../language/html';
import {newId} from '../language/newId';
import {
  STATE_FLOWER_BUBBLE_SUCCESS,
  TYPE_BUBBLE_MESSAGE_FLOWER,
  TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION,
  TYPE_BUBBLE_MESSAGE_MIDDLE_TIP,
  TYPE_SUB_BUBBLE_PLAIN_TXT,
  TYPE_TIPS_BUBBLE_PLAIN_TXT,
} from '../language/VABubbleTypes';
import * as Constants from '../language/VAConstants';
import {
  TYPE_MODAL_ADDCONDITION,
  TYPE_MODAL_CONDITION_FILTER,
  TYPE_MODAL_LABEL_FILTER,
  TYPE_MODAL_NONE,
} from '../language/VAModalTypes';
import {INFORMATION, IQUORRA, LOCAL, TOPIC, ZHENGU} from '../language/VASources';
import {doUpdateInputBarPlaceHolderData, type InputBarLabel} from '../state/BottomSuggestionReducer';
import type {BubbleMessage} from '../state/BubbleMessageReducer';
import {type DuolunStatus, doUpdateDuolunStatus} from '../state/DuolunReducer';
import {doUpdateOtherQuestion} from '../state/GlobalConfigReducer';
import type {Do, VADispatch} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {askElseLabel, getReCommendLabel} from './inputBarLabels';
import {
  AnswerType,
  type ParsedAnswer,
  type SuggestionEntry,
  type SuggestionGroup,
  type SuggestionItem,
} from './readAnswer';

/** What the user can ask after an answer: in bubbles, in labels, and in the windows that the labels open. */
export type SuggestionResult = {
  bubbleDatas: BubbleMessage[];
  labelDatas: InputBarLabel[];
  labelFilterDatas: LabelGroup[];
};

export type LabelGroup = SuggestionEntry & {index: string; sug: SuggestionItem[]};

const MAX_SUG_COMMON_NUM = 5;

/** The `type` of entries that narrow the question, and of those that add a condition to it. */
const FURTHER = 'further';
export const CONDITION = 'xuangu_index';

const STATUS: Partial<Record<string, DuolunStatus['ansType']>> = {
  [AnswerType.SINGLE_CHECK]: Constants.QUERY_ANS_TYPE_SINGLE_CHECK,
  [AnswerType.DOUBLE_CHECK]: Constants.QUERY_ANS_TYPE_DOUBLE_CHECK,
};

const nameOf = ({index = ''}: SuggestionEntry) => index.trim();

const groupOf = (entry: SuggestionEntry): LabelGroup => ({...entry, index: nameOf(entry), sug: entry.sug ?? []});

/** Questions that the host suggests. Each is offered only once. */
const takeOtherQuestions = (dispatch: VADispatch): SuggestionItem[] => {
  const {otherQuestion, stockInfo} = VAGlobalStatus.hostConfig;
  if (!Array.isArray(otherQuestion) || otherQuestion.length === 0) {
    return [];
  }
  dispatch(doUpdateOtherQuestion([]));
  const stock = stockInfo?.stockName || stockInfo?.stockCode || '';
  return otherQuestion
    .map((text) => parseStored(String(text)))
    .filter(isRecord)
    .filter(({question}) => question)
    .map(({question, isappend}) => {
      const asked = `${isappend === true ? stock : ''}${question}`;
      return {click_sug: asked, display_sug: asked, source: 'fenshi', type: ''};
    });
};

/** Whether the answer belongs to a topic. Then only the topic's own suggestions are shown. */
const isLedByTopic = ({source}: ParsedAnswer) => VAGlobalStatus.isInTopicStatus && source === TOPIC;

const otherQuestionsBubble = (dispatch: VADispatch, answer: ParsedAnswer, bubbleId: Id): BubbleMessage[] => {
  const sug = isLedByTopic(answer) ? [] : takeOtherQuestions(dispatch);
  if (sug.length === 0) {
    return [];
  }
  const entry = {use_display: 0, sug, edit_type: 0, index: '', new_feture: 0};
  return [
    {
      content: {bubbleSugData: {title: '下列问题可能对你有帮助', content: [entry]}},
      direction: 'left',
      source: LOCAL,
      bubbleId,
      bubbleType: TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION,
      bubbleState: STATE_FLOWER_BUBBLE_SUCCESS,
    },
  ];
};

const tipBubble = (
  title: string | undefined,
  bubbleId: Id,
  bubbleType = TYPE_BUBBLE_MESSAGE_MIDDLE_TIP,
  source?: string,
): BubbleMessage[] => {
  const text = {content: title};
  return transformHTMLLineToRN(title ?? '')
    ? [
        {
          content: [
            {type: TYPE_SUB_BUBBLE_PLAIN_TXT, cusType: TYPE_TIPS_BUBBLE_PLAIN_TXT, textData: text, content: text},
          ],
          direction: 'left',
          source,
          bubbleId,
          bubbleType,
          bubbleState: STATE_FLOWER_BUBBLE_SUCCESS,
        },
      ]
    : [];
};

const suggestionBubble = (
  dispatch: VADispatch,
  answer: ParsedAnswer,
  {show_type, sug_title}: SuggestionGroup,
  entries: SuggestionEntry[],
  bubbleId: Id,
): BubbleMessage => {
  const {source, ansType} = answer;
  const shown = [ZHENGU, IQUORRA].includes(source) ? entries.slice(0, MAX_SUG_COMMON_NUM) : entries;
  const [first, ...others] = shown;
  // The host's questions go into the first entry, because only that one is drawn.
  const content = first ? [{...first, sug: [...(first.sug ?? []), ...takeOtherQuestions(dispatch)]}, ...others] : [];
  return {
    content: {...answer, bubbleSugData: {title: sug_title, content, showType: show_type}},
    direction: 'left',
    source,
    ansType,
    bubbleId,
    bubbleType: TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION,
    bubbleState: STATE_FLOWER_BUBBLE_SUCCESS,
  };
};

const conditionLabel = (entry: SuggestionEntry, question?: string): InputBarLabel => {
  const {type} = entry;
  const label = {displaycontent: nameOf(entry)};
  if (type === FURTHER) {
    const clickType = Constants.LABEL_CLICK_TYPE_FUTHER_FILTERING;
    return {...label, clickType, modalType: TYPE_MODAL_CONDITION_FILTER, question};
  }
  return type === CONDITION
    ? {...label, clickType: Constants.LABEL_CLICK_TYPE_ADD_CONDITION, modalType: TYPE_MODAL_ADDCONDITION, question}
    : {...label, clickType: Constants.LABEL_CLICK_TYPE_MODAL, modalType: TYPE_MODAL_LABEL_FILTER};
};

const labelOf = ({show_type}: SuggestionGroup, entry: SuggestionEntry, question?: string): InputBarLabel[] => {
  const displaycontent = nameOf(entry);
  switch (show_type) {
    case Constants.SUG_LIST_TYPE_TAG:
      return (entry.sug ?? []).map(({display_sug, click_sug, secondary_source}) => ({
        displaycontent: display_sug,
        clickType: Constants.LABEL_CLICK_TYPE_SUG,
        askcontent: click_sug,
        secondarySource: secondary_source,
      }));
    case Constants.SUG_LIST_TYPE_TAB_POPUP:
      return displaycontent
        ? [
            {
              displaycontent,
              clickType: Constants.LABEL_CLICK_TYPE_MODAL,
              modalType: TYPE_MODAL_LABEL_FILTER,
              askcontent: entry.click_sug,
            },
          ]
        : [];
    default:
      return displaycontent === '回测一下'
        ? [{displaycontent, clickType: Constants.LABEL_CLICK_TYPE_BACK_TEST, modalType: TYPE_MODAL_NONE, question}]
        : [{displaycontent, clickType: Constants.LABEL_CLICK_TYPE_MODAL, modalType: TYPE_MODAL_LABEL_FILTER}];
  }
};

/**
 * Reads what an answer suggests. It also notes whether the answer asks back, because the user's reply must then go to the same
 * engine. And it sets the hint in the input field.
 */
export const getSuggestionData =
  (answer: ParsedAnswer, firstBubbleId: Id): Do<SuggestionResult> =>
  (dispatch) => {
    const {source, question, bubbleSugData} = answer;
    const result: SuggestionResult = {bubbleDatas: [], labelDatas: [], labelFilterDatas: []};
    const nextId = () => (result.bubbleDatas.length === 0 ? firstBubbleId : newId());
    const addOtherQuestions = () => result.bubbleDatas.push(...otherQuestionsBubble(dispatch, answer, nextId()));
    if (!bubbleSugData) {
      addOtherQuestions();
      return result;
    }
    if (!bubbleSugData.content) {
      dispatch(doUpdateInputBarPlaceHolderData());
      return result;
    }

    let isConditionHinted = false;
    for (const group of bubbleSugData.content) {
      const entries = group.sugs ?? [];
      switch (group.show_type) {
        case Constants.SUG_LIST_TYPE_BASIC:
        case Constants.SUG_LIST_TYPE_COMMON:
        case Constants.SUG_LIST_TYPE_SIFT:
        case Constants.SUG_LIST_TYPE_TAB:
          if (source === TOPIC) {
            result.bubbleDatas.push(...tipBubble(group.sug_title, nextId(), TYPE_BUBBLE_MESSAGE_FLOWER, TOPIC));
            result.labelDatas.push(
              ...entries
                .flatMap(({sug = []}) => sug)
                .map((item) => ({
                  displaycontent: item.display_sug,
                  otherqueryinfo: false,
                  clickType: Constants.LABEL_CLICK_TYPE_BUBBLE,
                  sendType: item.source,
                })),
            );
          } else {
            result.bubbleDatas.push(suggestionBubble(dispatch, answer, group, entries, nextId()));
          }
          break;
        case Constants.SUG_LIST_TYPE_TAB_POPUP:
        case Constants.SUG_LIST_TYPE_TAG:
        case Constants.SUG_LIST_TYPE_IQUORRA_TAG:
          result.labelDatas.push(askElseLabel(), ...entries.flatMap((entry) => labelOf(group, entry, question)));
          result.labelFilterDatas.push(...entries.map(groupOf));
          addOtherQuestions();
          if (group.show_type === Constants.SUG_LIST_TYPE_TAG) {
            result.bubbleDatas.push(...tipBubble(group.sug_title, nextId()));
          }
          break;
        case Constants.SUG_LIST_TYPE_CONDITION_TAG: {
          const hasCondition = entries.some(({type}) => type === CONDITION);
          const labels = entries.map((entry) => conditionLabel(entry, question));
          isConditionHinted ||= hasCondition;
          result.labelFilterDatas.push(...entries.filter(({type}) => type !== FURTHER).map(groupOf));
          const elsewhere = askElseLabel(undefined, isConditionHinted);
          const isFirst = !hasCondition && !entries.some(({type}) => type === FURTHER);
          result.labelDatas.push(...(isFirst ? [elsewhere, ...labels] : [...labels, elsewhere]));
          addOtherQuestions();
          break;
        }
        default:
          addOtherQuestions();
      }
    }
    if (source === INFORMATION) {
      result.labelDatas.push(getReCommendLabel('再看一条'), askElseLabel('不看了'));
    }
    dispatch(doUpdateDuolunStatus({ansType: STATUS[answer.ansType] ?? Constants.QUERY_ANS_TYPE_NORMAL, source}));
    dispatch(
      isConditionHinted
        ? doUpdateInputBarPlaceHolderData('输入进一步筛选条件', question, true)
        : doUpdateInputBarPlaceHolderData(),
    );
    return result;
  };
