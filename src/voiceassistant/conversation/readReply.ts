import {type Id, isSameId} from '../../core/ids';
import {startSynthesis} from '../../core/native/TalvoSpeech';
import {parseStored} from '../../core/StorageUtils';
import {isRecord} from '../../core/texts/json';
import {transformHTMLLineToRN} from '../language/html';
import {newId} from '../language/newId';
import {
  STATE_FLOWER_BUBBLE_SUCCESS,
  TYPE_BUBBLE_MESSAGE_FLOWER,
  TYPE_BUBBLE_MESSAGE_MIDDLE_TIP,
  TYPE_CUSTOMER_CLICK_IN,
  TYPE_SUB_BUBBLE_PLAIN_TXT,
} from '../language/VABubbleTypes';
import {STATE_RESPONSE_ERROR} from '../language/VAMessageStates';
import {requestByUrl, type UrlRequestResult} from '../services/requestByUrl';
import type {BubbleMessage} from '../state/BubbleMessageReducer';
import type {Do} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {assembleRequestUrl} from './assembleRequestUrl';
import {collectQuestionId} from './questionIds';
import {AnswerType, answersOf, type ParsedAnswer, type QueryAnswer, readAnswer, replyOf} from './readAnswer';
import {getSuggestionData, type SuggestionResult} from './SuggestionDataProcessor';
import {addNewSugData} from './timeSharingSuggestions';

/** A reply of the query service, and its answers. Redirects have been replaced by what they lead to. */
export type Reply = {result: UrlRequestResult; answers: QueryAnswer[]};

/** What a reply becomes in the chat. */
export type AnswerSet = SuggestionResult & {
  /** During a topic: how the user can reply, as a JSON text. */
  inputStyle?: string;
  /** With "1", an agent is to be called at once. */
  connectType?: number | string;
  lastAnsType?: string;
};

const UNREADABLE = {state: STATE_RESPONSE_ERROR, content: 'server_error'} as const;

/** Asks the question that a redirect names. */
const follow = async ({txt}: QueryAnswer): Promise<UrlRequestResult> => {
  const text = Array.isArray(txt) ? txt[0]?.content : undefined;
  const target = typeof text === 'string' ? parseStored(text) : undefined;
  if (!isRecord(target)) {
    return UNREADABLE;
  }
  const {answer, domain} = target;
  const directSource = domain ? transformHTMLLineToRN(String(domain)) : undefined;
  const question = transformHTMLLineToRN(String(answer ?? ''));
  return requestByUrl(assembleRequestUrl(question, AnswerType.REDIRECT, {directSource}), 'json');
};

/** Replaces each redirect with the answers that it leads to. If one fails, the user learns that only if nothing else answers. */
export const followRedirects = async (result: UrlRequestResult): Promise<Reply> => {
  const answers: QueryAnswer[] = [];
  let failure: UrlRequestResult | undefined;
  for (const answer of answersOf(result)) {
    if (answer.ans_type !== AnswerType.REDIRECT) {
      answers.push(answer);
      continue;
    }
    const found = await follow(answer);
    failure = replyOf(found) ? failure : found;
    answers.push(...answersOf(found).filter(({ans_type}) => ans_type !== AnswerType.REDIRECT));
  }
  return {result: answers.length === 0 && failure ? failure : result, answers};
};

/** Whether the answer says more than the suggestions below it. */
const isWorthShowing = ({bubbleData, bubbleSugData}: ParsedAnswer) => {
  const texts = bubbleData
    .filter(({type}) => type === TYPE_SUB_BUBBLE_PLAIN_TXT)
    .map(({content: {content}}) => (typeof content === 'string' ? parseStored(content) : undefined))
    .filter(isRecord);
  const isEmpty = texts.some(({answer, display_answer}) => answer === '' && display_answer === '');
  const title = bubbleSugData?.title;
  return bubbleData.length > 0 && !isEmpty && !(title && texts.at(-1)?.answer === title);
};

export const answerBubble = (
  {bubbleData, source, ansType, url, question, domainType, questionId, secondarySource, table}: ParsedAnswer,
  bubbleId: Id,
): BubbleMessage => ({
  content: bubbleData,
  direction: 'left',
  source,
  ansType,
  bubbleId,
  bubbleType: TYPE_BUBBLE_MESSAGE_FLOWER,
  bubbleState: STATE_FLOWER_BUBBLE_SUCCESS,
  url,
  question,
  domainType,
  questionId,
  secondarySource,
  table,
});

/** A line with a link that calls an agent. */
const agentTip = (textData: string): BubbleMessage => ({
  content: [{cusType: TYPE_CUSTOMER_CLICK_IN, textData}],
  bubbleId: newId(),
  bubbleType: TYPE_BUBBLE_MESSAGE_MIDDLE_TIP,
  bubbleState: STATE_FLOWER_BUBBLE_SUCCESS,
});

/** Reads an answer out, if the user wants that. Against its name, `muted` is true then. */
export const speak = ({voice_txt}: ParsedAnswer) => {
  if (VAGlobalStatus.hostConfig.muted && voice_txt) {
    startSynthesis(voice_txt);
  }
};

/** Makes bubbles and labels of a reply. The first bubble gets the id of the dots, because it replaces them. */
export const readReply =
  ({result, answers}: Reply, firstBubbleId: Id): Do<AnswerSet> =>
  (dispatch) => {
    const set: AnswerSet = {bubbleDatas: [], labelDatas: [], labelFilterDatas: []};
    const nextId = () => (set.bubbleDatas.length === 0 ? firstBubbleId : newId());
    const all = answers.length > 0 ? answers : [undefined];
    for (const [i, answer] of all.entries()) {
      const isLastAnswer = i === all.length - 1;
      const parsed = {...readAnswer(result, answer), isLastAnswer};
      const bubbleId = nextId();
      if (replyOf(result)) {
        collectQuestionId(bubbleId, parsed.questionId);
        VAGlobalStatus.lastQuestionId = parsed.questionId;
      }
      speak(parsed);
      if (isWorthShowing(parsed)) {
        set.bubbleDatas.push(answerBubble(parsed, bubbleId));
      }

      const suggested = dispatch(getSuggestionData(parsed, nextId()));
      set.labelDatas.push(...suggested.labelDatas);
      set.labelFilterDatas.push(...suggested.labelFilterDatas);
      set.bubbleDatas.push(...suggested.bubbleDatas);
      if (isLastAnswer && suggested.bubbleDatas.length === 0 && VAGlobalStatus.timeSharing.length > 0) {
        set.bubbleDatas.push(addNewSugData());
      }
      set.inputStyle ||= answer?.input_style;
      set.lastAnsType = answer?.ans_type;
    }
    const agent = replyOf(result)?.es;
    if (agent?.expert_type === 'customer') {
      set.connectType = agent.connect_type;
      if (isSameId(agent.connect_type, 0) && agent.hint) {
        set.bubbleDatas.push(agentTip(agent.hint));
      }
    }
    return set;
  };
