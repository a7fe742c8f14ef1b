import type {ScreenName} from '../../core/navigation';
import {nextTimestamp} from '../language/times';
import {JUMP_TO_SECONDPAGE, JUMP_TO_WEBPAGE, OPEN_ASSISTANT} from '../language/VAActionTypes';

/** The last page that a card asked for. `currentTime` tells two equal requests from one another. */
type PageJump = {
  pageName: string;
  /** Only set for a web page. */
  url: string;
  currentTime: number | '';
  radarView: unknown[];
  stockCode: string;
  /** What the page shows. */
  extraData?: any;
};

/** The last two are pages that two cards ask for, but that don't exist. */
type CardPage = ScreenName | 'SearchSourcePage' | 'SubjectNewsPage';

export const jumpToPage = (pageName: CardPage, radarView: unknown[], stockCode: string, extraData?: unknown) =>
  ({
    type: JUMP_TO_SECONDPAGE,
    jump: {pageName, url: '', radarView, currentTime: nextTimestamp(), stockCode, extraData},
  }) as const;
export const jumpToWebViewPage = (url: string) =>
  ({type: JUMP_TO_WEBPAGE, jump: {pageName: 'WebPage', url, currentTime: nextTimestamp()}}) as const;

type Action = ReturnType<typeof jumpToPage | typeof jumpToWebViewPage> | {type: typeof OPEN_ASSISTANT};

const initial: PageJump = {pageName: '', url: '', currentTime: '', radarView: [], stockCode: ''};

export const PageJumpReducer = (state = initial, action: Action): PageJump => {
  switch (action.type) {
    case JUMP_TO_SECONDPAGE:
    case JUMP_TO_WEBPAGE:
      return {...state, ...action.jump};
    case OPEN_ASSISTANT:
      return initial;
    default:
      return state;
  }
};
