import {CHANGE_TOP_STATUS, OPEN_ASSISTANT} from '../language/VAActionTypes';

/** "cover" darkens the top bar, for a window that the robot's page shows over itself. */
export type TopStatus = {topStatus?: string};

export const doChangeTopStatus = (status: TopStatus) => ({type: CHANGE_TOP_STATUS, status}) as const;

type State = {status: TopStatus};

const initial: State = {status: {}};

export const VATopReducer = (
  state = initial,
  action: ReturnType<typeof doChangeTopStatus> | {type: typeof OPEN_ASSISTANT},
): State => {
  switch (action.type) {
    case CHANGE_TOP_STATUS:
      return {status: action.status};
    case OPEN_ASSISTANT:
      return initial;
    default:
      return state;
  }
};
