/** A message between the app and the robot's page. What its content is depends on the operation. */
export type RobotMessage = {operation: string; content?: unknown};

// What the page asks of the app.
export const OPERATION_CHANGE_BOTTOM = 'changeBottom';
export const OPERATION_UPDATE_INPUT_BAR_HINT = 'updateInputBarHint';
export const OPERATION_PAGE_LOADED = 'pageLoaded';
export const OPERATION_JUMP = 'jump';
export const OPERATION_ADD_SUBSCRIBE = 'addSubscribe';
export const OPERATION_VOICE = 'voice';
export const OPERATION_MESSAGE_CENTER = 'messageCenter';
export const OPERATION_CHANGE_TOP = 'changeTop';
export const OPERATION_WEBVIEW_POST_FLAG = 'webviewPostFlag';
export const OPERATION_COMMAND_HANDLEDATA = 'commandHandleData';
export const OPERATION_GLOBAL = 'global';

// What the app tells the page.
export const OPERATION_APP_QUESTION = 'appQuestion';
export const OPERATION_APP_INIT_COMEFROM = 'initComeFrom';
export const OPERATION_APP_UPDATE_INIT_COMEFROM = 'updateInitComeFrom';
export const OPERATION_APP_UPDATE_SUBSCRIBE_DATA = 'updateSubscribeData';
export const OPERATION_APP_UPDATE_BOTTOM_HEIGHT = 'updateBottomHeight';
export const OPERATION_APP_UPLOAD_PIC = 'uploadPic';
export const OPERATION_APP_NATIVE_POST_FLAG = 'nativePostFlag';
export const OPERATION_COMMAND_DATA = 'commandData';

// What the page wants at the bottom of the screen.
export const BOTTOM_TYPE_TEXT_INPUT = 'textInput';
export const BOTTOM_TYPE_VOICE_INPUT = 'voiceInput';
export const BOTTOM_TYPE_HIDE = 'hide';
export const BOTTOM_TYPE_SHOW = 'show';

// Where the page leads: a web page, a stock, a command of the host, its login, its clients.
export const JUMP_TYPE_BROWSER = 'browser';
export const JUMP_TYPE_PAGE = 'page';
export const JUMP_TYPE_COMMAND = 'command';
export const JUMP_TYPE_LOGIN = 'login';
export const JUMP_TYPE_CLIENT = 'vostrelClient';

// What happened in the app that the page may want to follow.
export const TYPE_NATIVE_POST_FLAG_SCROLL_TO = 'scrollTo';
export const TYPE_NATIVE_POST_FLAG_TRY_TO_ASK = 'tryToAsk';
