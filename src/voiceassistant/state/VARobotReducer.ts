import {
  OPERATION_APP_INIT_COMEFROM,
  OPERATION_APP_UPDATE_BOTTOM_HEIGHT,
  type RobotMessage,
} from '../language/RobotOperations';
import {
  FORGET_VAROBOT_PAGE,
  OPEN_ASSISTANT,
  POST_MESSAGE_TO_VAROBOT,
  TAKE_MESSAGES_FOR_VAROBOT,
} from '../language/VAActionTypes';

export const doPostMessage = ({operation, content}: RobotMessage) =>
  ({type: POST_MESSAGE_TO_VAROBOT, message: {operation, content}}) as const;
/** The page has received these messages. */
export const doTakeMessages = (taken: RobotMessage[]) => ({type: TAKE_MESSAGES_FOR_VAROBOT, taken}) as const;
/** The page has crashed, or another has loaded in its place. Forgets what it asked for. Messages wait for the next page. */
export const doForgetPage = () => ({type: FORGET_VAROBOT_PAGE}) as const;

type Action =
  ReturnType<typeof doPostMessage | typeof doTakeMessages | typeof doForgetPage> | {type: typeof OPEN_ASSISTANT};

type State = {
  /** The messages that the robot's page hasn't received yet, the oldest first. */
  messages: RobotMessage[];
  /** Whether the page takes messages. The first one that it gets is its configuration. */
  isReady: boolean;
  /** The last message about the input bar's height. A page that loads again needs it again. */
  height?: RobotMessage;
};

const initial: State = {messages: [], isReady: false};

const isHeight = ({operation}: RobotMessage) => operation === OPERATION_APP_UPDATE_BOTTOM_HEIGHT;

export const VARobotReducer = (state = initial, action: Action): State => {
  switch (action.type) {
    case POST_MESSAGE_TO_VAROBOT: {
      const {message} = action;
      const {messages, height} = state;
      if (message.operation === OPERATION_APP_INIT_COMEFROM) {
        const forgotten = height && !messages.some(isHeight) ? [height] : [];
        const others = messages.filter(({operation}) => operation !== OPERATION_APP_INIT_COMEFROM);
        return {...state, messages: [message, ...forgotten, ...others], isReady: true};
      }
      return {...state, messages: [...messages, message], height: isHeight(message) ? message : height};
    }
    case TAKE_MESSAGES_FOR_VAROBOT:
      return {...state, messages: state.messages.filter((message) => !action.taken.includes(message))};
    case FORGET_VAROBOT_PAGE:
      return {...state, isReady: false};
    case OPEN_ASSISTANT:
      return initial;
    default:
      return state;
  }
};
