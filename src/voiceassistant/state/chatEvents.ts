import {appEvent} from '../../core/events';

/** A page opens above the assistant. */
export const JUMP_BROWSER = appEvent<[page: {url: string}]>('jumpBrowser');
/** Covers the assistant with a spinner and this text; without one, the cover goes. */
export const GLOBAL_LOADING = appEvent<[text: string | false]>('globalLoading');
export const NEW_MESSAGE_SENDING = appEvent('newMessageSending');
export const PASTE_TO_TEXT_INPUT = appEvent<[pasted: {type: string; text: unknown}]>('pasteToTextInput');
export const CLOSE_SPEECH = appEvent('closeSpeech');
export const CLOSE_MENU = appEvent('closeMenu');
export const HIDE_INPUT_MENU = appEvent('hideInputMenu');
export const HIDE_MODAL = appEvent<[byButton?: boolean]>('hideModal');
export const SUGGESTION_CARD_BUBBLE_JITTER = appEvent('SuggestionCardBubbleJitter');
