import type {Id} from '../../core/ids';
import settings from '../../core/settings';
import {CONTENT_CONFIG_SOURCE, ENTRY_TYPE_COMMON, QUERY_ANS_TYPE_NORMAL} from '../language/VAConstants';
import type {ServiceAddresses} from '../language/VAUrls';
import type {Bookmark} from './BottomSuggestionReducer';
import type {BubbleMessage} from './BubbleMessageReducer';
import type {ContentConfig} from './ContentConfigReducer';
import type {DuolunStatus} from './DuolunReducer';
import type {VALocalData} from './LocalDataReducer';
import type {Do} from './reducers';

/** The stock that the host shows. Prices come as texts; a chart of the day also tells the limits and what is left to trade. */
export type StockInfo = {
  stockName?: string;
  stockCode?: string;
  currentPrice?: string;
  limitUp?: string;
  limitDown?: string;
  sell?: string;
  buy?: string;
  /** "-6.12%" */
  riseValue?: string;
};

/** Who uses the assistant, where they came from, and how they want it. The robot's page gets the whole of it. */
export type HostConfig = {
  userid: string;
  username: string;
  headUrl?: string;
  /** Signs requests together with `userid`. */
  secret: string;
  enterFrameId?: number;
  pagename: string;
  statid?: string;
  /** Its first letters tell the edition. */
  innerversion: string;
  app?: string;
  build_version: number;
  /** Whether shaking the phone opens the assistant. */
  shakeable: boolean;
  /** Whether answers are read out, whatever the name says. */
  muted: boolean;
  /** Whether the user has ever set `muted`. */
  muted_setting?: boolean;
  comefrom?: number;
  contentConfigComefrom?: string | number;
  bottomContentComefrom?: string | number;
  entryType: string | number;
  /** With 2, pictures can be sent. */
  entranceType: number;
  channel: string;
  stockInfo?: StockInfo | null;
  otherQuestion?: unknown[];
  firstPageInfo?: string;
  firstInputType?: string | null;
  /** Whether there is news in the message centre. */
  redPoint: boolean;
  doRequestMessageCenter?: boolean;
  forceClearRedPointState?: boolean;
  lastUnreadMsgTime?: string | number;
  readPushIds?: string | Id[];
  isvip?: string | boolean;
  /** The query service's id of the conversation. */
  sessionId?: string | number | null;
  /** How the conversation began. */
  entry_type?: unknown;
  source?: string;
  userType?: number | string;
  version?: string;
  urls?: Partial<ServiceAddresses>;
  localData?: VALocalData | null;
  errorIds?: unknown;
  query?: string;
  pushRecommends?: unknown;
  platform?: string;
  type?: string;
};

/** A question that is offered when a stock moves: what is sent, what is shown, and its place. */
export type TimeSharingQuestion = {asktitle: string; showtitle: string; index: number};

/** Stores the chat, and restores it the next day. It is set when the chat opens, so that the app can start without its code. */
export type ChatHistory = {
  init(userId: string): void;
  insertBubble(bubbleId: Id, bubble: BubbleMessage): void;
  updateBubble(bubbleId: Id, bubble: Partial<BubbleMessage>): void;
};

const fresh = () => ({
  /** Only set while the app's own chat is open. Asks a question there, and returns whether the chat has taken it. */
  askChat: undefined as ((question: string, sendType: string) => Do<boolean>) | undefined,
  contentConfig: {} as Partial<ContentConfig>,
  duolunStatus: {ansType: QUERY_ANS_TYPE_NORMAL, source: 'kefu'} as DuolunStatus,
  localData: {bottomDots: [], hasNewLocalBookmarkData: true, bookmarkDataIsFirstTime: true} as VALocalData,
  messageState: {lastMessageTimestamp: -1, lastMessage: '', isInJumpAction: false},
  /** Whether the assistant's screen has closed. */
  isUnmount: false,
  bookmarkData: [] as Bookmark[],
  timeSharing: [] as TimeSharingQuestion[],
  /** Whether the chat is about a topic. Questions can't be saved then. */
  isInTopicStatus: false,
  /** Whether the user has never got an answer. Sent with each question until the chat has begun. */
  isNewUser: undefined as boolean | undefined,
  /** Whether `muted` was true before a topic changed it. It is set again after the topic, unless the user has set it since. */
  heldMuted: undefined as boolean | undefined,
  /** The query service's id of the question that was answered last. */
  lastQuestionId: undefined as Id | undefined,
});

/** What the assistant's services read without the store. If the store has the same data, its reducers update it here, too. */
export const VAGlobalStatus = {
  hostConfig: {
    userid: '123',
    username: '456',
    secret: '',
    enterFrameId: 2719,
    pagename: settings.tradingAppPackage,
    statid: 'g_yuyinzhushou',
    innerversion: 'G037.08.259.1.32',
    build_version: 19,
    shakeable: true,
    muted: true,
    muted_setting: false,
    comefrom: 1,
    entryType: ENTRY_TYPE_COMMON,
    entranceType: 1,
    channel: '',
    stockInfo: {stockName: '朔岚', stockCode: settings.assistantStock},
    otherQuestion: [],
    firstPageInfo: '',
    redPoint: false,
    lastUnreadMsgTime: -1,
    readPushIds: [],
    isvip: 'false',
    sessionId: 0,
    source: CONTENT_CONFIG_SOURCE,
    userType: '',
    version: '',
  } as HostConfig,
  history: undefined as ChatHistory | undefined,
  ...fresh(),
};

/** Forgets the state of the last time, when the assistant opens again. */
export const initStatus = () => {
  Object.assign(VAGlobalStatus, fresh());
};
