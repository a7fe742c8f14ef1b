import {combineReducers} from 'redux';
import {GlobalData, type UserInfo} from '../../core/GlobalData';

export const ACTION_UPDATE_USER_INFO = 'updateUserInfo';

type UserInfoAction = {type: string; userInfo?: Partial<UserInfo>};

const userInfo = (state: UserInfo = GlobalData.userInfo, action: UserInfoAction): UserInfo =>
  action.type === ACTION_UPDATE_USER_INFO ? {...state, ...action.userInfo} : state;

/** The app's one state store holds what the assistant's views share. */
export const reducers = combineReducers({userInfo});
