import {
  BOTTOM_TYPE_HIDE,
  BOTTOM_TYPE_SHOW,
  BOTTOM_TYPE_TEXT_INPUT,
  BOTTOM_TYPE_VOICE_INPUT,
} from '../language/RobotOperations';
import {nextTimestamp} from '../language/times';
import {
  FORGET_VAROBOT_PAGE,
  OPEN_ASSISTANT,
  UPDATE_BOTTOM_TYPE_HIDE,
  UPDATE_BOTTOM_TYPE_INPUT,
  UPDATE_BOTTOM_TYPE_SHOW,
  UPDATE_BOTTOM_TYPE_SPEECH,
} from '../language/VAActionTypes';

/** Texts for the input field. `changeType` says whether they replace what stands there or are added to it. */
type BottomStatus = {
  changeType?: 'clientBubble' | 'suggestionItem' | 'addCondition';
  value?: string | string[];
};

const ask = <Type extends string, Bottom extends string>(type: Type, bottomType: Bottom, status?: BottomStatus) => ({
  type,
  bottom: {bottomType, status: status ?? {}, timestamp: nextTimestamp()},
});

export const doUpdateBottomInput = (status?: BottomStatus) =>
  ask(UPDATE_BOTTOM_TYPE_INPUT, BOTTOM_TYPE_TEXT_INPUT, status);
export const doUpdateBottomSpeech = (status?: BottomStatus) =>
  ask(UPDATE_BOTTOM_TYPE_SPEECH, BOTTOM_TYPE_VOICE_INPUT, status);
export const doHideBottom = (status?: BottomStatus) => ask(UPDATE_BOTTOM_TYPE_HIDE, BOTTOM_TYPE_HIDE, status);
export const doShowBottom = (status?: BottomStatus) => ask(UPDATE_BOTTOM_TYPE_SHOW, BOTTOM_TYPE_SHOW, status);

type Ask = ReturnType<
  typeof doUpdateBottomInput | typeof doUpdateBottomSpeech | typeof doHideBottom | typeof doShowBottom
>;

/** What the robot's page last wanted at the bottom of the screen. Each request has its own `timestamp`. */
type State = Ask['bottom'];

/** The `timestamp` while the page hasn't asked for anything. */
export const NOTHING_ASKED = -1;

const initial: State = {bottomType: BOTTOM_TYPE_TEXT_INPUT, status: {}, timestamp: NOTHING_ASKED};

export const BottomReducer = (
  state = initial,
  action: Ask | {type: typeof OPEN_ASSISTANT | typeof FORGET_VAROBOT_PAGE},
): State => {
  switch (action.type) {
    case UPDATE_BOTTOM_TYPE_INPUT:
    case UPDATE_BOTTOM_TYPE_SPEECH:
    case UPDATE_BOTTOM_TYPE_HIDE:
    case UPDATE_BOTTOM_TYPE_SHOW:
      return action.bottom;
    case OPEN_ASSISTANT:
    case FORGET_VAROBOT_PAGE:
      return initial;
    default:
      return state;
  }
};
