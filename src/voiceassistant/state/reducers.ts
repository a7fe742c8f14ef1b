import {combineReducers, type Reducer, type UnknownAction} from 'redux';
import type {ThunkAction, ThunkDispatch} from 'redux-thunk';
import {RESET_FOR_NEXT_USER} from '../language/VAActionTypes';
import {BottomComponentReducer} from './BottomComponentReducer';
import {BottomReducer} from './BottomReducer';
import {BottomSuggestionReducer} from './BottomSuggestionReducer';
import {BubbleMessageReducer} from './BubbleMessageReducer';
import {ContentConfigReducer} from './ContentConfigReducer';
import {DuolunReducer} from './DuolunReducer';
import {FullScreenAnimationReducer} from './FullScreenAnimationReducer';
import {GlobalConfigReducer} from './GlobalConfigReducer';
import {InputLenovoReducer} from './InputLenovoReducer';
import {KLineConfigReducer} from './KLineConfigReducer';
import {LayoutStateReducer} from './LayoutStateReducer';
import {LocalDataReducer} from './LocalDataReducer';
import {PageJumpReducer} from './PageJumpReducer';
import {QuestionReducer} from './QuestionReducer';
import {userInfo} from './userInfo';
import {VARobotReducer} from './VARobotReducer';
import {VATopReducer} from './VATopReducer';
import {VAURLReducer} from './VAURLReducer';

const slices = combineReducers({
  BubbleMessageReducer,
  GlobalConfigReducer,
  ContentConfigReducer,
  KLineConfigReducer,
  BottomSuggestionReducer,
  DuolunReducer,
  PageJumpReducer,
  LocalDataReducer,
  InputLenovoReducer,
  FullScreenAnimationReducer,
  LayoutStateReducer,
  BottomComponentReducer,
  BottomReducer,
  QuestionReducer,
  VARobotReducer,
  VAURLReducer,
  VATopReducer,
  userInfo,
});

export type VAState = ReturnType<typeof slices>;

/** A function that the store runs, in place of a plain action. */
export type Do<Result = void> = ThunkAction<Result, VAState, unknown, UnknownAction>;
export type VADispatch = ThunkDispatch<VAState, unknown, UnknownAction>;

/**
 * Forgets everything for the next user, except two things. The robot's page, if it is open, still takes messages. A typed
 * question stays for the user who typed it.
 */
const forNextUser = (state?: VAState) => ({
  VARobotReducer: state && {...state.VARobotReducer, messages: []},
  QuestionReducer: state?.QuestionReducer,
});

export const reducers: Reducer<VAState> = (state, action) =>
  slices((action.type === RESET_FOR_NEXT_USER ? forNextUser(state) : state) as VAState, action as never);
