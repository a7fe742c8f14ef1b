/** The assistant's codes, grouped by what they are about. */

// What a tap on a label above the input bar does.
export const LABEL_CLICK_TYPE_BUBBLE = 'LABEL_CLICK_TYPE_BUBBLE';
export const LABEL_CLICK_TYPE_MODAL = 'LABEL_CLICK_TYPE_MODAL';
export const LABEL_CLICK_TYPE_CONFIG = 'LABEL_CLICK_TYPE_CONFIG';
export const LABEL_CLICK_TYPE_JUMP = 'LABEL_CLICK_TYPE_JUMP';
export const LABEL_CLICK_TYPE_ASK_STH_ELSE = 'LABEL_CLICK_TYPE_ASK_STH_ELSE';
export const LABEL_CLICK_TYPE_HOT_QUESTIONS = 'LABEL_CLICK_TYPE_HOT_QUESTIONS';
export const LABEL_CLICK_TYPE_FUTHER_FILTERING = 'LABEL_CLICK_TYPE_FUTHER_FILTERING';
export const LABEL_CLICK_TYPE_ADD_CONDITION = 'LABEL_CLICK_TYPE_ADD_CONDITION';
export const LABEL_CLICK_TYPE_EXIT_KEFU = 'LABEL_CLICK_TYPE_EXIT_KEFU';
export const LABEL_CLICK_TYPE_BACK_TEST = 'LABEL_CLICK_TYPE_BACK_TEST';
export const LABEL_CLICK_TYPE_REQUEST_ZX = 'LABEL_CLICK_TYPE_REQUEST_ZX';
export const LABEL_CLICK_TYPE_SUG = 'LABEL_CLICK_TYPE_SUG';

// Where a label comes from: an agent or a topic, until that ends; the standing labels; the last answer; an offer of news.
export const LABEL_TYPE_TEMP = 'LABEL_TYPE_TEMP';
export const LABEL_TYPE_ORIGIN = 'LABEL_TYPE_ORIGIN';
export const LABEL_TYPE_QUERY = 'LABEL_TYPE_QUERY';
export const LABEL_TYPE_RECOMMEND_MESSAGE = 'LABEL_TYPE_RECOMMEND_MESSAGE';

// Whether an answer asks back, and for one choice or for two.
export const QUERY_ANS_TYPE_NORMAL = 'QUERY_ANS_TYPE_NORMAL';
export const QUERY_ANS_TYPE_SINGLE_CHECK = 'QUERY_ANS_TYPE_SINGLE_CHECK';
export const QUERY_ANS_TYPE_DOUBLE_CHECK = 'QUERY_ANS_TYPE_DOUBLE_CHECK';

// How a question was put.
export const MESSAGE_SENDING_TYPE_CLICK = 'MESSAGE_SENDING_TYPE_CLICK';
export const MESSAGE_SENDING_TYPE_INPUT = 'MESSAGE_SENDING_TYPE_INPUT';
export const MESSAGE_SENDING_TYPE_VOICE = 'MESSAGE_SENDING_TYPE_VOICE';
export const MESSAGE_SENDING_TYPE_SUG = 'MESSAGE_SENDING_TYPE_SUG';
export const MESSAGE_SENDING_TYPE_FENSHICLICK = 'MESSAGE_SENDING_TYPE_FENSHICLICK';
export const MESSAGE_SENDING_TYPE_RECOMMEND = 'input_recommend';
export const MESSAGE_SEND_TYPE_TOPIC = 'SEND_TYPE_GUIDE_REQUEST';

// Questions that the user has saved: how they look in their list, and what the button beside a question says.
export const BOOKMARK_ITEM_STYLE_SWIPEABLE = 'BOOKMARK_ITEM_STYLE_SWIPEABLE';
export const BOOKMARK_ITEM_STYLE_CHECKBOX = 'BOOKMARK_ITEM_STYLE_CHECKBOX';
export const BOOKMARK_CLIENT_STATUS_UNKNOWN = 'BOOKMARK_CLIENT_STATUS_UNKNOWN';
export const BOOKMARK_CLIENT_STATUS_MARKED = 'BOOKMARK_CLIENT_STATUS_MARKED';
export const BOOKMARK_CLIENT_STATUS_UNMARKED = 'BOOKMARK_CLIENT_STATUS_UNMARKED';
export const BOOKMARK_CLIENT_STATUS_UNMARKED_ADD_FAILED = 'BOOKMARK_CLIENT_STATUS_UNMARKED_ADD_FAILED';

// What flies over the whole screen.
export const FULLSCREEN_ANIMATION_TYPE_UNKNOWN = 'FULLSCREEN_ANIMATION_TYPE_UNKNOWN';
export const FULLSCREEN_ANIMATION_TYPE_SHOOTING_STAR = 'FULLSCREEN_ANIMATION_TYPE_SHOOTING_STAR';

// What stands at the bottom of the screen.
export const VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR = 'VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR';
export const VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU = 'VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU';
export const VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT = 'VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT';

// The kinds of lists in which an answer suggests questions.
export const SUG_LIST_TYPE_COMMON = 'common';
export const SUG_LIST_TYPE_TAB = 'tab';
export const SUG_LIST_TYPE_TAB_POPUP = 'tab_popup';
export const SUG_LIST_TYPE_TAG = 'tag';
export const SUG_LIST_TYPE_IQUORRA_TAG = 'tag_iquorra';
export const SUG_LIST_TYPE_SIFT = 'sift';
export const SUG_LIST_TYPE_BASIC = 'basic';
export const SUG_LIST_TYPE_CONDITION_TAG = 'tag_condition';

// The ways into the assistant.
export const ENTRY_TYPE_INIT = '-1';
export const ENTRY_TYPE_COMMON = '0';
export const ENTRY_TYPE_SHAKE = '1';
export const ENTRY_TYPE_WEB = '2';
export const ENTRY_TYPE_ZX_ROBOT = '3';
export const ENTRY_TYPE_ZX_ROBOT_SHAKE = '4';
export const ENTRY_TYPE_WT_KF = '5';
export const ENTRY_TYPE_ZX_ROBOT_IN = '6';
export const ENTRY_TYPE_WEB_CLIENT_PROTOCOL = '7';

// How a topic wants to be answered: by a label, or by typing.
export const LABEL_STYLE = 'label';
export const INPUT_STYLE = 'inwin';

// Where a message for the robot's page comes from.
export const NATIVE = 'NATIVE';

// What travels with every question to the query service.
export const QUERY_VERSION = 1.6;
export const QUERY_CONTENT_CONFIG_VERSION = 2;
export const CONTENT_CONFIG_SOURCE = 'qrk_iquorra_licai';

/** The servers' code for success, in answers about saved questions. */
export const SERVER_RESPONSE_CODE_SUCCESS = 0;

/** If the user asks one of these questions, or a part of one, the guide opens. */
export const ASK_FOR_HELP_TEXT_ARRAY = [
  '你能帮我做什么',
  '你能帮我干什么',
  '你能干什么',
  '你能做什么',
  '我能干什么',
  '我能做什么',
  '你能干嘛',
  '你能干吗',
  '我能干嘛',
  '我能干吗',
  '不会用',
  '用不来',
];
