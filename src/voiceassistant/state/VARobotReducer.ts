import {OPERATION_APP_INIT_COMEFROM, type RobotMessage} from '../language/RobotOperations';
import {
  HOLD_MESSAGES_FOR_VAROBOT,
  OPEN_ASSISTANT,
  POST_MESSAGE_TO_VAROBOT,
  TAKE_MESSAGES_FOR_VAROBOT,
} from '../language/VAActionTypes';

export const doPostMessage = ({operation, content}: RobotMessage) =>
  ({type: POST_MESSAGE_TO_VAROBOT, message: {operation, content}}) as const;
/** The page has got these. */
export const doTakeMessages = (taken: RobotMessage[]) => ({type: TAKE_MESSAGES_FOR_VAROBOT, taken}) as const;
/** The page loads anew: what is posted waits until it asks for its configuration again. */
export const doHoldMessages = () => ({type: HOLD_MESSAGES_FOR_VAROBOT}) as const;

type Action =
  ReturnType<typeof doPostMessage | typeof doTakeMessages | typeof doHoldMessages> | {type: typeof OPEN_ASSISTANT};

type State = {
  /** What the robot's page hasn't got yet, the oldest first. */
  messages: RobotMessage[];
  /** Whether it listens. Its configuration is the first that it hears. */
  isReady: boolean;
};

const initial: State = {messages: [], isReady: false};

export const VARobotReducer = (state = initial, action: Action): State => {
  switch (action.type) {
    case POST_MESSAGE_TO_VAROBOT: {
      const {message} = action;
      return message.operation === OPERATION_APP_INIT_COMEFROM
        ? {messages: [message, ...state.messages], isReady: true}
        : {...state, messages: [...state.messages, message]};
    }
    case TAKE_MESSAGES_FOR_VAROBOT:
      return {...state, messages: state.messages.filter((message) => !action.taken.includes(message))};
    case HOLD_MESSAGES_FOR_VAROBOT:
      return {...state, isReady: false};
    case OPEN_ASSISTANT:
      return initial;
    default:
      return state;
  }
};
