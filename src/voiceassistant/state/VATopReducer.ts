import {CHANGE_TOP_STATUS, FORGET_VAROBOT_PAGE, OPEN_ASSISTANT} from '../language/VAActionTypes';

/** "cover" darkens the top bar, for a window that the robot's page shows over itself. */
type TopStatus = {topStatus?: string};

export const doChangeTopStatus = (status: TopStatus) => ({type: CHANGE_TOP_STATUS, status}) as const;

type State = {status: TopStatus};

const initial: State = {status: {}};

export const VATopReducer = (
  state = initial,
  action: ReturnType<typeof doChangeTopStatus> | {type: typeof OPEN_ASSISTANT | typeof FORGET_VAROBOT_PAGE},
): State => {
  switch (action.type) {
    case CHANGE_TOP_STATUS:
      return {status: action.status};
    case OPEN_ASSISTANT:
    case FORGET_VAROBOT_PAGE:
      return initial;
    default:
      return state;
  }
};
