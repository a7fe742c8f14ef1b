import {textOf} from './pageTrust';

export const EVENT_TYPE_CLOSE_WEB_PAGE = 'closeWebPage';
export const EVENT_TYPE_GET_APP_INFO = 'getAppInfo';
export const EVENT_TYPE_JUMP_TO_PDF = 'jumpToPDF';
export const EVENT_TYPE_OPEN_WEB_PAGE = 'openWebPage';
export const EVENT_TYPE_JUMPTOWEBVIEW = 'jumpToWebView';
export const EVENT_TYPE_SHARE = 'share';
export const EVENT_TYPE_SHARE_MINI_PROGRAM = 'shareMiniProgram';
export const EVENT_TYPE_USE_TIMESELECT = 'date2Date';
export const EVENT_TYPE_CHANGE_TITLE = 'showNav';
export const EVENT_TYPE_JUMPTO_ANOTHERWIEW = 'jumptoAnotherWiew';
export const EVENT_TYPE_PRESS_KEY = 'pressKey';
export const EVENT_TYPE_LOADING = 'loading';
export const EVENT_TYPE_GOTOLOGIN = 'gotoLogin';
export const EVENT_TYPE_TRANSPORT_JSONDATA = 'transportJSONData';
export const EVENT_TYPE_GOTOAPPPAGE = 'goToAppPage';
export const EVENT_TYPE_CHOOSEIMAGE = 'chooseImage';
export const EVENT_TYPE_GETLOCALIMGDATA = 'getLocalImgData';
export const EVENT_TYPE_CROPIMAGE = 'cropImage';
export const EVENT_TYPE_COPY = 'copy';
export const EVENT_TYPE_USER_INFO = 'getUserInfo';
export const EVENT_START_SYSTEM_SHARE = 'startSystemShare';
export const EVENT_SPEECH_SYNTHESIS = 'speechSynthesis';
export const EVENT_SET_SPEECH_LISTENER = 'setSpeechListener';
export const EVENT_SHOW_DATE_PICKER = 'showDatePicker';
/** Asks whether the app knows an event. It isn't in `EVENTLIST` itself. */
export const EVENT_TYPE_ISSUPPORTMETHOD = 'isSupportMethod';

/** The events that the app knows, as "isSupportMethod" tells the page. Some are only answered by derived screens. */
export const EVENTLIST = [
  EVENT_TYPE_CLOSE_WEB_PAGE,
  EVENT_TYPE_GET_APP_INFO,
  EVENT_TYPE_JUMP_TO_PDF,
  EVENT_TYPE_OPEN_WEB_PAGE,
  EVENT_TYPE_JUMPTOWEBVIEW,
  EVENT_TYPE_SHARE,
  EVENT_TYPE_SHARE_MINI_PROGRAM,
  EVENT_TYPE_USE_TIMESELECT,
  EVENT_TYPE_CHANGE_TITLE,
  EVENT_TYPE_JUMPTO_ANOTHERWIEW,
  EVENT_TYPE_PRESS_KEY,
  EVENT_TYPE_LOADING,
  EVENT_TYPE_GOTOLOGIN,
  EVENT_TYPE_TRANSPORT_JSONDATA,
  EVENT_TYPE_GOTOAPPPAGE,
  EVENT_TYPE_CHOOSEIMAGE,
  EVENT_TYPE_GETLOCALIMGDATA,
  EVENT_TYPE_CROPIMAGE,
  EVENT_TYPE_COPY,
  EVENT_TYPE_USER_INFO,
  EVENT_START_SYSTEM_SHARE,
  EVENT_SPEECH_SYNTHESIS,
  EVENT_SET_SPEECH_LISTENER,
  EVENT_SHOW_DATE_PICKER,
];

/** An event's fields. They are whatever the page sent. */
export type EventParams = Record<string, any>;

/** Whether a page that isn't ours may send this too. */
export const isForEveryPage = (eventName: string, {type}: EventParams) =>
  [
    EVENT_TYPE_CLOSE_WEB_PAGE,
    EVENT_TYPE_CHANGE_TITLE,
    EVENT_TYPE_GET_APP_INFO,
    EVENT_TYPE_ISSUPPORTMETHOD,
    EVENT_TYPE_OPEN_WEB_PAGE,
    EVENT_TYPE_JUMPTOWEBVIEW,
    EVENT_TYPE_USE_TIMESELECT,
    EVENT_SHOW_DATE_PICKER,
  ].includes(eventName) ||
  (eventName === EVENT_TYPE_SHARE && type === SHARE_LINK);

/** Whether the event opens a screen or a window. That must not cover another screen to which the user has turned since. */
export const opensSomething = (eventName: string) =>
  [
    EVENT_TYPE_JUMP_TO_PDF,
    EVENT_TYPE_OPEN_WEB_PAGE,
    EVENT_TYPE_JUMPTOWEBVIEW,
    EVENT_TYPE_SHARE,
    EVENT_TYPE_SHARE_MINI_PROGRAM,
    EVENT_START_SYSTEM_SHARE,
    EVENT_TYPE_USE_TIMESELECT,
    EVENT_SHOW_DATE_PICKER,
    EVENT_TYPE_GOTOLOGIN,
    EVENT_TYPE_GOTOAPPPAGE,
    EVENT_TYPE_CHOOSEIMAGE,
    EVENT_TYPE_CROPIMAGE,
  ].includes(eventName);

/** The kinds of "share". */
export const SHARE_LINK = 0;
export const SHARE_CAPTURE = 1;
export const SHARE_PICTURE = 2;

type PageMessage = {eventName: string; params: EventParams; isEventType: boolean};

/** A page names its event in `eventType`, with the fields beside it, or in `protocol`, with the fields in `params`. */
export const readMessage = (text: string): PageMessage | null => {
  const message = parse(text);
  if (!isRecord(message)) {
    return null;
  }
  return message.eventType
    ? {eventName: textOf(message.eventType), params: message, isEventType: true}
    : {eventName: textOf(message.protocol), params: isRecord(message.params) ? message.params : {}, isEventType: false};
};

const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
};

const isRecord = (value: unknown): value is EventParams =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
