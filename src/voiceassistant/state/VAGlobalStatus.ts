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
  /** Whether the user has ever chosen that. */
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
  /** Of the conversation, as the query service counts them. */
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

/** Asked when a stock moves: what is sent, what is shown, and its place. */
export type TimeSharingQuestion = {asktitle: string; showtitle: string; index: number};

/** Keeps the chat for tomorrow. Comes with the chat, so that the app's start loads nothing of it. */
export type ChatHistory = {
  init(userId: string): void;
  insertBubble(bubbleId: Id, bubble: BubbleMessage): void;
  updateBubble(bubbleId: Id, bubble: Partial<BubbleMessage>): void;
};

const fresh = () => ({
  /** Asks in the chat that the app draws itself, while that is open. Tells whether the question was taken. */
  askChat: undefined as ((question: string, sendType: string) => Do<boolean>) | undefined,
  contentConfig: {} as Partial<ContentConfig>,
  duolunStatus: {ansType: QUERY_ANS_TYPE_NORMAL, source: 'kefu'} as DuolunStatus,
  localData: {bottomDots: [], hasNewLocalBookmarkData: true, bookmarkDataIsFirstTime: true} as VALocalData,
  messageState: {lastMessageTimestamp: -1, lastMessage: '', isInJumpAction: false},
  /** Whether the assistant's screen has gone. */
  isUnmount: false,
  bookmarkData: [] as Bookmark[],
  timeSharing: [] as TimeSharingQuestion[],
  /** While a topic is talked about, questions can't be kept. */
  isInTopicStatus: false,
  /** Whether the user has never got an answer. Told with each question until the chat has begun. */
  isNewUser: undefined as boolean | undefined,
  /** Whether answers were read out before a topic silenced them, and the user has left that to the app. */
  heldMuted: undefined as boolean | undefined,
  /** The question that was answered last, as the query service counts them. */
  lastQuestionId: undefined as Id | undefined,
});

/** What the assistant's services know without asking a view. The slices of the store keep it as they are. */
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

/** A new opening of the assistant begins with none of the last one's state. */
export const initStatus = () => {
  Object.assign(VAGlobalStatus, fresh());
};
