import {type Id, isSameId} from '../../core/ids';
import {isRecord} from '../../core/texts/json';
import {TYPE_SUB_BUBBLE_DIAGRAM, TYPE_SUB_BUBBLE_PLAIN_TXT, TYPE_SUB_BUBBLE_TABLE} from '../language/VABubbleTypes';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {LOCAL} from '../language/VASources';
import type {UrlRequestResult} from '../services/requestByUrl';

/** A plain answer, one that asks for a yes, one that goes on asking, and one that names another question in its place. */
export const AnswerType = {
  NORMAL: 'NORMAL',
  SINGLE_CHECK: 'SINGLE_CHECK',
  DOUBLE_CHECK: 'DOUBLE_CHECK',
  REDIRECT: 'REDIRECT',
} as const;

export type SuggestionItem = {
  click_sug: string;
  display_sug: string;
  source?: string;
  secondary_source?: string;
  content_type?: string;
  type?: string;
  /** The conditions that it offers, and the options of each. */
  labels?: {label: string; query?: string[]}[];
};

/** What it holds besides depends on the kind of its group. */
export type SuggestionEntry = {
  index?: string;
  type?: string;
  click_sug?: string;
  sug?: SuggestionItem[] | Record<string, SuggestionItem>;
  use_display?: number;
  edit_type?: number;
  new_feture?: number;
};

export type SuggestionGroup = {show_type?: string; sug_title?: string; sugs?: SuggestionEntry[]};

type Part = Record<string, unknown> & {content?: unknown};
const PART_TYPES = {
  txt: TYPE_SUB_BUBBLE_PLAIN_TXT,
  table: TYPE_SUB_BUBBLE_TABLE,
  diagram: TYPE_SUB_BUBBLE_DIAGRAM,
} as const;
type PartKind = keyof typeof PART_TYPES;

export type QueryAnswer = Partial<Record<PartKind, Part[]>> & {
  source?: string;
  ans_type?: string;
  outside_url?: string;
  secondary_source?: string;
  question?: string;
  voice_txt?: string;
  sug_title?: string;
  sugArr?: SuggestionGroup[];
  /** The order in which the parts are shown. */
  idx?: {type: PartKind; pos?: number[]}[];
  input_style?: string;
};

/** Whether an agent can help, or is to be called at once. */
export type AgentHint = {expert_type?: string; connect_type?: number | string; hint?: string};

export type QueryResponse = {
  status_code?: number | string;
  es?: AgentHint;
  question_id?: Id;
  question?: string;
  answer?: (QueryAnswer | null)[];
};

export type SubBubble = {type: string; content: Part};

export type ParsedAnswer = {
  source: string;
  ansType: string;
  bubbleData: SubBubble[];
  bubbleSugData: {title?: string; content?: SuggestionEntry[] | SuggestionGroup[]; showType?: string} | null;
  url?: string;
  question?: string;
  questionId: Id;
  kefuInfo?: AgentHint;
  domainType?: string;
  secondarySource?: string;
  table?: Part[];
  /** Read out when the answer is shown. */
  voice_txt?: string;
  isLastAnswer: boolean;
};

type Result = UrlRequestResult<QueryResponse | null>;

/** What the query service said, where it had an answer. */
export const replyOf = ({state, content}: Result) =>
  state === STATE_REQUEST_SUCCESS && isRecord(content) && isSameId((content as QueryResponse).status_code, 0)
    ? (content as QueryResponse)
    : undefined;

/** The answers that can be read, redirects among them. */
export const answersOf = (result: Result) => {
  const answers = replyOf(result)?.answer;
  return Array.isArray(answers) ? answers.filter(isRecord).map((answer) => answer as QueryAnswer) : [];
};

const partsOf = ({idx, ...answer}: QueryAnswer): SubBubble[] =>
  (Array.isArray(idx) ? idx.filter(isRecord) : []).flatMap(({type, pos}) =>
    (Array.isArray(pos) ? pos : []).flatMap((place) => {
      const content = answer[type]?.[place];
      return content ? {type: PART_TYPES[type], content} : [];
    }),
  );

const saying = (text: string): SubBubble[] => [{type: TYPE_SUB_BUBBLE_PLAIN_TXT, content: {content: text}}];

/** Why nothing was answered, in words. */
const failureOf = (result: Result, unknownText: string) =>
  saying(result.state === STATE_REQUEST_FAILED ? '哎呀, 网络好像断了, 你再问一次呗' : unknownText);

/** Reads one answer of a reply; without one, what has to be said in its place. */
export const readAnswer = (
  result: Result,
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
