/** The kinds of bubbles in the chat. In names, "client" is the user, "flower" the assistant, and "kefu" a human agent. */
export const TYPE_BUBBLE_MESSAGE_CLIENT = '1';
/** An answer. Until it has come, an empty bubble of this kind stands in its place. */
export const TYPE_BUBBLE_MESSAGE_FLOWER = '2';
export const TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION = '3';
/** The card with tabs of questions. */
export const TYPE_BUBBLE_MESSAGE_FLOWER_CARD_SUGGESTION = '4';
export const TYPE_BUBBLE_MESSAGE_TIMESTAMP = '5';
export const TYPE_BUBBLE_MESSAGE_OPERATE = '6';
/** Not a bubble. When bubbles from the history have been added, the `timestamp` of the list ends with it. */
export const TYPE_BUBBLE_MESSAGE_HISTORY = '7';
/** A bubble of a human agent. */
export const TYPE_BUBBLE_MESSAGE_FLOWER_KEFU = '8';
export const TYPE_BUBBLE_MESSAGE_IMAGE = '9';
export const TYPE_BUBBLE_MESSAGE_CLIENT_TIP = '10';
export const TYPE_BUBBLE_MESSAGE_MIDDLE_TIP = '11';
export const TYPE_BUBBLE_MESSAGE_DIALOG = '12';
export const TYPE_BUBBLE_MESSAGE_REOPEN_MODAL_HELP = '13';
export const TYPE_BUBBLE_MESSAGE_FLOWER_SUGGESTION_INFO = '14';
/** The card of questions, when the assistant covers half of the screen. */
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

// The state of an answer: on its way, arrived or failed.
export const STATE_FLOWER_BUBBLE_ISLOADING = 'STATE_FLOWER_BUBBLE_ISLOADING';
export const STATE_FLOWER_BUBBLE_SUCCESS = 'STATE_FLOWER_BUBBLE_SUCCESS';
export const STATE_FLOWER_BUBBLE_FAIL = 'STATE_FLOWER_BUBBLE_FAIL';
/** The list hasn't measured the bubble yet. */
export const STATE_FLOWER_BUBBLE_UNKNOWN = 'STATE_FLOWER_BUBBLE_UNKNOWN';
/** The bubble waits until those before it have slid in. */
export const STATE_FLOWER_BUBBLE_DELAY_SLIDE = 'STATE_FLOWER_BUBBLE_DELAY_SLIDE';
