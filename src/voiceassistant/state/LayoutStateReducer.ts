import {OPEN_ASSISTANT, UPDATE_VAMAIN_BOTTOM_SHOW_TYPE, UPDATE_VAMAIN_LAYOUT} from '../language/VAActionTypes';
import {
  VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR,
  type VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU,
  type VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT,
} from '../language/VAConstants';

type Frame = {width: number; height: number; x: number; y: number};
type BottomShowType =
  | typeof VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR
  | typeof VAMAIN_BOTTOM_SHOW_TYPE_INPUT_MENU
  | typeof VAMAIN_BOTTOM_SHOW_TYPE_VOICE_INPUT;

export const doUpdateVAMainLayout = (frame: Frame) => ({type: UPDATE_VAMAIN_LAYOUT, frame}) as const;
export const doUpdateVAMainBottomShowType = (content: BottomShowType) =>
  ({type: UPDATE_VAMAIN_BOTTOM_SHOW_TYPE, content}) as const;

type Action =
  ReturnType<typeof doUpdateVAMainLayout | typeof doUpdateVAMainBottomShowType> | {type: typeof OPEN_ASSISTANT};

/** Where the main part of the assistant's screen stands, and what is up at its bottom. */
type State = {vaMain: Frame & {showType: BottomShowType}};

const initial: State = {
  vaMain: {width: 0, height: 0, x: 0, y: 0, showType: VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR},
};

export const LayoutStateReducer = (state = initial, action: Action): State => {
  const take = (change: Partial<State['vaMain']>) => ({vaMain: {...state.vaMain, ...change}});
  switch (action.type) {
    case UPDATE_VAMAIN_LAYOUT: {
      const {width, height, x, y} = action.frame;
      return take({width, height, x, y});
    }
    case UPDATE_VAMAIN_BOTTOM_SHOW_TYPE:
      return take({showType: action.content});
    case OPEN_ASSISTANT:
      return take({showType: VAMAIN_BOTTOM_SHOW_TYPE_INPUT_BAR});
    default:
      return state;
  }
};
