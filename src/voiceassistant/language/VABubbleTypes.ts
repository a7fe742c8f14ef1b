/** What a bubble of the chat is. */
export const TYPE_BUBBLE_MESSAGE_CLIENT = '1';
/** An answer; while the question is on its way, one without content. */
export const TYPE_BUBBLE_MESSAGE_FLOWER = '2';
export const TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION = '3';
/** The card with tabs of questions. */
export const TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION = '4';
export const TYPE_BUBBLE_MESSAGE_TIMESTAMP = '5';
export const TYPE_BUBBLE_MESSAGE_OPERATE = '6';
/** No bubble: a batch from the history ends its change marker with it. */
export const TYPE_BUBBLE_MESSAGE_HISTORY = '7';
/** An agent's. */
export const TYPE_BUBBLE_MESSAGE_FLOWER_KEFU = '8';
export const TYPE_BUBBLE_MESSAGE_IMAGE = '9';
export const TYPE_BUBBLE_MESSAGE_CLIENT_TIP = '10';
export const TYPE_BUBBLE_MESSAGE_MIDDLE_TIP = '11';
export const TYPE_BUBBLE_MESSAGE_DIALOG = '12';
export const TYPE_BUBBLE_MESSAGE_REOPEN_MODAL_HELP = '13';
export const TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION_INFO = '14';
/** The card of questions on half a screen. */
export const TYPE_BUBBLE_MESSAGE_ZX = '15';
export const TYPE_BUBBLE_MESSAGE_CENTER = 'TYPE_BUBBLE_MESSAGE_CENTER';

// What an answer is made of.
export const TYPE_SUB_BUBBLE_PLAIN_TXT = '1';
export const TYPE_SUB_BUBBLE_TABLE = '2';
export const TYPE_SUB_BUBBLE_DIAGRAM = '3';
/** A centred tip with nothing but text. */
export const TYPE_TIPS_BUBBLE_PLAIN_TXT = 'type_tips_bubble_plain_txt';

// What an agent's bubble holds: that somebody is there, a line of the talk, a vote, a notice, and the way out of the queue.
export const TYPE_CUSTOMER_SUCCESS_IN = '1';
export const TYPE_CUSTOMER_CHAT_NORMAL = '2';
export const TYPE_CUSTOMER_FEEDBACK = '3';
export const TYPE_CUSTOMER_TIPS = '4';
export const TYPE_CUSTOMER_QUEUE_SELECT = '5';
/** The tip that leads to an agent. */
export const TYPE_CUSTOMER_CLICK_IN = '6';

// How far an answer is: on its way, there, or not to be had.
export const STATE_FLOWER_BUBBLE_ISLOADING = 'STATE_FLOWER_BUBBLE_ISLOADING';
export const STATE_FLOWER_BUBBLE_SUCCESS = 'STATE_FLOWER_BUBBLE_SUCCESS';
export const STATE_FLOWER_BUBBLE_FAIL = 'STATE_FLOWER_BUBBLE_FAIL';
/** The list has not measured it yet. */
export const STATE_FLOWER_BUBBLE_UNKNOWN = 'STATE_FLOWER_BUBBLE_UNKNOWN';
/** It waits until those before it have slid in. */
export const STATE_FLOWER_BUBBLE_DELAY_SLIDE = 'STATE_FLOWER_BUBBLE_DELAY_SLIDE';
