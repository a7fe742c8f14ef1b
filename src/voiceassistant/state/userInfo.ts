import {GlobalData, type UserInfo} from '../../core/GlobalData';

export const ACTION_UPDATE_USER_INFO = 'updateUserInfo';

type Action = {type: typeof ACTION_UPDATE_USER_INFO; userInfo?: Partial<UserInfo>};

/** The user who is signed in. */
export const userInfo = (state: UserInfo = GlobalData.userInfo, action: Action): UserInfo =>
  action.type === ACTION_UPDATE_USER_INFO ? {...state, ...action.userInfo} : state;
