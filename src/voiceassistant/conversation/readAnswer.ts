import {
  anything,
  eachOf,
  id,
  list,
  maybe,
  needed,
  number,
  numbered,
  type Of,
  oneOf,
  orElse,
  record,
  recordOrNothing,
  type Shape,
  text,
  words,
} from '../../core/api/shapes';
import {type Id, isSameId} from '../../core/ids';
import {isRecord} from '../../core/texts/json';
import {TYPE_SUB_BUBBLE_DIAGRAM, TYPE_SUB_BUBBLE_PLAIN_TXT, TYPE_SUB_BUBBLE_TABLE} from '../language/VABubbleTypes';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {LOCAL} from '../language/VASources';
import type {UrlRequestResult} from '../services/requestByUrl';

export const AnswerType = {
  NORMAL: 'NORMAL',
  /** Asks for a yes. */
  SINGLE_CHECK: 'SINGLE_CHECK',
  /** Asks back. The user's reply goes to the same engine. */
  DOUBLE_CHECK: 'DOUBLE_CHECK',
  /** Names another question, which is asked instead. */
  REDIRECT: 'REDIRECT',
} as const;

const named = record({
  display_sug: needed(words),
  click_sug: text,
  ...eachOf(['source', 'secondary_source', 'content_type', 'type'], maybe(text)),
  /** The conditions that it offers, and the options of each. */
  labels: maybe(list(record({label: needed(words), query: maybe(list(words))}))),
});
/** A suggestion without a text to show (`display_sug`) shows the question that it asks. */
const suggestion = orElse(named, (value) =>
  isRecord(value) ? named({...value, display_sug: value.click_sug}) : undefined,
);
export type SuggestionItem = Of<typeof suggestion>;

/** Which of the fields are set depends on the `show_type` of the group. */
const suggestionEntry = recordOrNothing({
  ...eachOf(['index', 'type', 'click_sug', 'attach_question'], maybe(text)),
  sug: maybe(numbered(suggestion)),
  use_display: maybe(number),
});
export type SuggestionEntry = Of<typeof suggestionEntry>;

const suggestionGroup = recordOrNothing({
  ...eachOf(['show_type', 'sug_title'], maybe(text)),
  sugs: maybe(numbered(suggestionEntry)),
});
export type SuggestionGroup = Of<typeof suggestionGroup>;

type Part = Record<string, unknown> & {content?: unknown};
const PART_TYPES = {
  txt: TYPE_SUB_BUBBLE_PLAIN_TXT,
  table: TYPE_SUB_BUBBLE_TABLE,
  diagram: TYPE_SUB_BUBBLE_DIAGRAM,
} as const;
type PartKind = keyof typeof PART_TYPES;

/** `idx` names the parts by their places. So none is dropped from the list, and the views check what a part holds. */
const parts = anything as Shape<any> as Shape<Part[] | undefined>;

const queryAnswer = recordOrNothing({
  ...eachOf(['source', 'ans_type', 'secondary_source', 'question', 'outside_url'], maybe(text)),
  ...eachOf(['voice_txt', 'sug_title', 'input_style'], maybe(text)),
  ...eachOf(['txt', 'table', 'diagram'], parts),
  sugArr: maybe(list(suggestionGroup)),
  /** The order in which the parts are shown. */
  idx: maybe(list(record({type: oneOf<PartKind>(), pos: list(number)}))),
});
export type QueryAnswer = Of<typeof queryAnswer>;

const queryResponse = recordOrNothing({
  ...eachOf(['status_code', 'question_id'], maybe(id)),
  question: maybe(text),
  /** Whether an agent can help, or is to be called at once. */
  es: maybe(recordOrNothing({...eachOf(['expert_type', 'hint'], maybe(text)), connect_type: maybe(id)})),
  answer: maybe(list(queryAnswer)),
});
type QueryResponse = Of<typeof queryResponse>;

export type SubBubble = {type: string; content: Part};

export type ParsedAnswer = {
  source: string;
  ansType: string;
  bubbleData: SubBubble[];
  bubbleSugData: {title?: string; content?: SuggestionGroup[]} | null;
  url?: string;
  question?: string;
  questionId: Id;
  kefuInfo?: QueryResponse['es'];
  domainType?: string;
  secondarySource?: string;
  table?: Part[];
  /** Read out when the answer is shown. */
  voice_txt?: string;
  isLastAnswer: boolean;
};

/** The reply of the query service. Undefined if the request has failed, or the service couldn't answer. */
export const replyOf = ({state, content}: UrlRequestResult) => {
  const reply = state === STATE_REQUEST_SUCCESS ? queryResponse(content) : undefined;
  return isSameId(reply?.status_code, 0) ? reply : undefined;
};

/** The answers that can be read, redirects among them. */
export const answersOf = (result: UrlRequestResult) => replyOf(result)?.answer ?? [];

const partsOf = ({idx = [], ...answer}: QueryAnswer): SubBubble[] =>
  idx.flatMap(({type, pos}) =>
    pos.flatMap((place) => {
      const content = answer[type]?.[place];
      return type in PART_TYPES && content ? {type: PART_TYPES[type], content} : [];
    }),
  );

const saying = (text: string): SubBubble[] => [{type: TYPE_SUB_BUBBLE_PLAIN_TXT, content: {content: text}}];

/** Why nothing was answered, in words. */
const failureOf = (result: UrlRequestResult, unknownText: string) =>
  saying(result.state === STATE_REQUEST_FAILED ? '哎呀, 网络好像断了, 你再问一次呗' : unknownText);

/** Reads one answer of a reply. If there is no reply, makes an answer that tells the user why. */
export const readAnswer = (
  result: UrlRequestResult,
  answer?: QueryAnswer,
  unknownText = '抱歉, 你说的话对我来说太难了, 让我去问问我的主人, 下次告诉你',
): ParsedAnswer => {
  const reply = replyOf(result);
  return {
    source: answer?.source ?? LOCAL,
    ansType: answer?.ans_type ?? AnswerType.NORMAL,
    bubbleData: reply ? partsOf(answer ?? {}) : failureOf(result, unknownText),
    bubbleSugData: answer ? {title: answer.sug_title, content: answer.sugArr} : null,
    url: answer?.outside_url,
    question: answer?.question ?? reply?.question,
    questionId: reply?.question_id ?? 0,
    kefuInfo: reply?.es,
    domainType: answer?.secondary_source,
    secondarySource: answer?.secondary_source,
    table: answer?.table,
    voice_txt: answer?.voice_txt,
    isLastAnswer: false,
  };
};
