import {UPDATE_VA_ROBOT_URL} from '../language/VAActionTypes';
import {VAUrls} from '../language/VAUrls';

export const doUpdateVARobotUrl = (url: string) => ({type: UPDATE_VA_ROBOT_URL, url}) as const;

const {strategy_data_url, ...initial} = VAUrls;

/** The addresses of the assistant's services, for views. They only read that of the robot's page. */
export const VAURLReducer = (state = initial, action: ReturnType<typeof doUpdateVARobotUrl>): typeof initial =>
  action.type === UPDATE_VA_ROBOT_URL ? {...state, va_robot_url: action.url} : state;
