import {
  NOTE_DISABLE_ALL_BOTTOM_BAR,
  NOTE_SHOW_ALL_BOTTOM_BAR,
  NOTE_SHOW_INPUTBAR_ONLY,
  NOTE_SHOW_INPUTBARTOP_ONLY,
  OPEN_ASSISTANT,
} from '../language/VAActionTypes';

/** The rules that an answer sets for the user's typed reply. */
export type InputLimits = {
  maxInputLength?: number;
  minInputLength?: number;
  inputHint?: string;
  /** The hint in the field after a reply that broke the rules. */
  failHint?: string;
  checkRegex?: string;
};

export const doShowInputBarOnly = (
  maxInputLength?: number,
  minInputLength?: number,
  inputHint?: string,
  failHint?: string,
  checkRegex?: string,
) =>
  ({
    type: NOTE_SHOW_INPUTBAR_ONLY,
    limits: {maxInputLength, minInputLength, inputHint, failHint, checkRegex} as InputLimits,
  }) as const;
export const doShowInputBarTopOnly = () => ({type: NOTE_SHOW_INPUTBARTOP_ONLY}) as const;
export const doShowAllBottomBar = () => ({type: NOTE_SHOW_ALL_BOTTOM_BAR}) as const;
export const doDisableAllBottomBar = () => ({type: NOTE_DISABLE_ALL_BOTTOM_BAR}) as const;

type Action =
  | {type: typeof OPEN_ASSISTANT}
  | ReturnType<
      | typeof doShowInputBarOnly
      | typeof doShowInputBarTopOnly
      | typeof doShowAllBottomBar
      | typeof doDisableAllBottomBar
    >;

/** Which parts the chat's bottom bar shows; none without a `showType`. A bar with `opacity` 0 takes no taps. */
type State = InputLimits & {
  showType?: typeof NOTE_SHOW_INPUTBAR_ONLY | typeof NOTE_SHOW_INPUTBARTOP_ONLY | typeof NOTE_SHOW_ALL_BOTTOM_BAR;
  opacity: 0 | 1;
};

/** Whether the user can write something, and not only choose a label. */
export const hasInputField = ({showType, opacity}: State) =>
  opacity === 1 && (showType === NOTE_SHOW_INPUTBAR_ONLY || showType === NOTE_SHOW_ALL_BOTTOM_BAR);

const initial: State = {opacity: 1};

export const BottomComponentReducer = (state = initial, action: Action): State => {
  switch (action.type) {
    case OPEN_ASSISTANT:
      return initial;
    case NOTE_SHOW_INPUTBAR_ONLY:
      return {...action.limits, showType: action.type, opacity: 1};
    case NOTE_SHOW_INPUTBARTOP_ONLY:
    case NOTE_SHOW_ALL_BOTTOM_BAR:
      return {showType: action.type, opacity: 1};
    case NOTE_DISABLE_ALL_BOTTOM_BAR:
      return {showType: state.showType, opacity: 0};
    default:
      return state;
  }
};
