import {UPDATE_VA_ROBOT_URL} from '../language/VAActionTypes';
import {VAUrls} from '../language/VAUrls';

export const doUpdateVARobotUrl = (url: string) => ({type: UPDATE_VA_ROBOT_URL, url}) as const;

const {strategy_data_url, ...initial} = VAUrls;

/** Where the assistant's services are, as far as views need to know: they read the robot page's address. */
export const VAURLReducer = (state = initial, action: ReturnType<typeof doUpdateVARobotUrl>): typeof initial =>
  action.type === UPDATE_VA_ROBOT_URL ? {...state, va_robot_url: action.url} : state;
