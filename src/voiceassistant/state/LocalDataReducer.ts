import {saveDataToHost} from '../../core/native/TalvoHost';
import {
  ADD_LOCAL_DATA_BOTTOM_DOT,
  UPDATE_LOCAL_DATA,
  UPDATE_LOCAL_DATA_BOOKMARK_STATUS_IS_FIRST_TIME,
  UPDATE_LOCAL_DATA_BOOKMARK_STATUS_NEWLY_ADD,
  UPDATE_LOCAL_DATA_BOTTOM_DOTS,
} from '../language/VAActionTypes';
import {VAGlobalStatus} from './VAGlobalStatus';

/** What the host keeps for the user from one visit to the next. */
export type VALocalData = {
  /** The labels whose dot has been tapped away. */
  bottomDots: string[];
  /** Whether the user has saved a question and not looked at it in the list since. */
  hasNewLocalBookmarkData: boolean;
  bookmarkDataIsFirstTime: boolean;
};

export const doUpdateLocalData = (content: Partial<VALocalData>) => ({type: UPDATE_LOCAL_DATA, content}) as const;
export const doUpdateLocalDataBottomDots = (dots: string[]) => ({type: UPDATE_LOCAL_DATA_BOTTOM_DOTS, dots}) as const;
export const doAddLocalDataBottomDot = (dotText: string) => ({type: ADD_LOCAL_DATA_BOTTOM_DOT, dotText}) as const;
export const doUpdateLocalDataBookmarkStatusIsFirstTime = (bookmarkDataIsFirstTime: boolean) =>
  ({type: UPDATE_LOCAL_DATA_BOOKMARK_STATUS_IS_FIRST_TIME, bookmarkDataIsFirstTime}) as const;
export const doUpdateLocalDataBookmarkStatusNewlyAdd = (hasNewLocalBookmarkData: boolean) =>
  ({type: UPDATE_LOCAL_DATA_BOOKMARK_STATUS_NEWLY_ADD, hasNewLocalBookmarkData}) as const;

type Action = ReturnType<
  | typeof doUpdateLocalData
  | typeof doUpdateLocalDataBottomDots
  | typeof doAddLocalDataBottomDot
  | typeof doUpdateLocalDataBookmarkStatusIsFirstTime
  | typeof doUpdateLocalDataBookmarkStatusNewlyAdd
>;

const initial: VALocalData = {bottomDots: [], hasNewLocalBookmarkData: true, bookmarkDataIsFirstTime: true};

/** The host stores what the user changes. What comes from the host isn't sent back. */
export const LocalDataReducer = (state = initial, action: Action): VALocalData => {
  const take = (change: Partial<VALocalData>, isKept = false) => {
    const next = {...state, ...change};
    VAGlobalStatus.localData = next;
    if (isKept) {
      saveDataToHost('localData', JSON.stringify(next));
    }
    return next;
  };
  switch (action.type) {
    case UPDATE_LOCAL_DATA:
      return take(action.content);
    case UPDATE_LOCAL_DATA_BOTTOM_DOTS:
      return take({bottomDots: action.dots});
    case ADD_LOCAL_DATA_BOTTOM_DOT:
      return state.bottomDots.includes(action.dotText)
        ? state
        : take({bottomDots: [...state.bottomDots, action.dotText]}, true);
    case UPDATE_LOCAL_DATA_BOOKMARK_STATUS_IS_FIRST_TIME:
      return take({bookmarkDataIsFirstTime: action.bookmarkDataIsFirstTime}, true);
    case UPDATE_LOCAL_DATA_BOOKMARK_STATUS_NEWLY_ADD:
      return take({hasNewLocalBookmarkData: action.hasNewLocalBookmarkData}, true);
    default:
      return state;
  }
};
