/*
 * Keeps the settings that the host app hands to the assistant, such as the user, the sound and
 * where it was opened from. Each creator puts the fields it sets into `change`, and the reducer
 * merges them into the state in one place. It then writes a copy to `VAGlobalStatus.hostConfig`,
 * so that code outside the store sees the same values.
 */
import settings from '../../core/settings';
import {md5str} from '../../core/texts/md5str';
import {
  UPDATE_ALLCONFIG,
  UPDATE_COMEFROM_INFO,
  UPDATE_FIRST_INPUT_TYPE,
  UPDATE_HEAD_URL,
  UPDATE_MUTED,
  UPDATE_MUTED_SETTING,
  UPDATE_RED_POINT,
  UPDATE_SHAKEABLE,
  UPDATE_SUG_QUESTIONS,
  UPDATE_USER_ID,
  UPDATE_USERTYPE,
  UPDATE_VERSION,
} from '../language/VAActionTypes';
import {type HostConfig, VAGlobalStatus} from './VAGlobalStatus';

/** Signs requests in the user's name. The services know the suffix too, and can check the signature. */
export const secretOf = (userId: string) => md5str(md5str(userId + settings.assistantSignSuffix));

export const doUpdateMuted = ({muted}: Pick<HostConfig, 'muted'>) => ({type: UPDATE_MUTED, change: {muted}}) as const;
export const doUpdateShakeable = ({shakeable}: Pick<HostConfig, 'shakeable'>) =>
  ({type: UPDATE_SHAKEABLE, change: {shakeable}}) as const;
export const doUpdateMutedSetting = ({muted_setting}: Pick<HostConfig, 'muted_setting'>) =>
  ({type: UPDATE_MUTED_SETTING, change: {muted_setting}}) as const;
/** Sets the whole configuration when the assistant opens. */
export const doUpdateAllConfig = (config: HostConfig) =>
  ({type: UPDATE_ALLCONFIG, change: {...config, type: UPDATE_ALLCONFIG}}) as const;
/** For when the host shows something else, or has another user. */
export const doUpdateComefromInfo = ({
  userid,
  secret,
  username,
  contentConfigComefrom,
  bottomContentComefrom,
  entranceType,
  channel,
  stockInfo,
  otherQuestion,
  isvip,
}: HostConfig) =>
  ({
    type: UPDATE_COMEFROM_INFO,
    change: {
      userid,
      secret,
      username,
      contentConfigComefrom,
      bottomContentComefrom,
      entranceType,
      channel,
      stockInfo,
      otherQuestion,
      isvip,
    },
  }) as const;
export const doUpdateInputType = ({firstInputType}: Pick<HostConfig, 'firstInputType'>) =>
  ({type: UPDATE_FIRST_INPUT_TYPE, change: {firstInputType}}) as const;
/**
 * The three fields change together: the old name belongs to the previous user, and `secret` is
 * worked out from the id.
 */
export const doUpdateUserId = (userid: string) =>
  ({type: UPDATE_USER_ID, change: {userid, username: '', secret: secretOf(userid)}}) as const;
export const doUpdateHeadUrl = ({headUrl}: Pick<HostConfig, 'headUrl'>) =>
  ({type: UPDATE_HEAD_URL, change: {headUrl}}) as const;
export const doUpdateUserType = (userType: HostConfig['userType']) =>
  ({type: UPDATE_USERTYPE, change: {userType}}) as const;
export const doUpdateOtherQuestion = (otherQuestion: unknown[]) =>
  ({type: UPDATE_SUG_QUESTIONS, change: {otherQuestion}}) as const;
export const doUpdateRedPointState = (redPoint: boolean) => ({type: UPDATE_RED_POINT, change: {redPoint}}) as const;
export const doUpdateVersion = (version = '') => ({type: UPDATE_VERSION, change: {version}}) as const;

type Action = ReturnType<
  | typeof doUpdateMuted
  | typeof doUpdateShakeable
  | typeof doUpdateMutedSetting
  | typeof doUpdateAllConfig
  | typeof doUpdateComefromInfo
  | typeof doUpdateInputType
  | typeof doUpdateUserId
  | typeof doUpdateHeadUrl
  | typeof doUpdateUserType
  | typeof doUpdateOtherQuestion
  | typeof doUpdateRedPointState
  | typeof doUpdateVersion
>;

/**
 * Values that hold until the host sends its own with `UPDATE_ALLCONFIG`.
 */
const initial: HostConfig = {
  username: '456',
  userid: '123',
  secret: '',
  pagename: settings.tradingAppPackage,
  statid: 'g_yuyinzhushou',
  innerversion: 'IZ037.08.299',
  shakeable: true,
  muted: true,
  muted_setting: false,
  contentConfigComefrom: 4,
  bottomContentComefrom: 1,
  stockInfo: null,
  build_version: 19,
  entranceType: 1,
  channel: '',
  entryType: 0,
  urls: {},
  userType: 1,
  otherQuestion: [],
  redPoint: false,
  lastUnreadMsgTime: -1,
  readPushIds: [],
  version: '',
};

/** The configuration as views and the robot's page see it. The services read the same one from `VAGlobalStatus`. */
export const GlobalConfigReducer = (state = initial, action: Action): HostConfig => {
  // The cases just let known actions through to the merge below. A new action needs its own case
  // here, or `default` drops it.
  switch (action.type) {
    case UPDATE_USER_ID:
      // The same user again changes nothing, so the name is not emptied and the history is not set
      // up a second time.
      if (action.change.userid === state.userid) {
        return state;
      }
      // The history has to switch to the new user before bubbles of that user are stored.
      VAGlobalStatus.history?.init(action.change.userid);
      break;
    case UPDATE_MUTED:
      // A direct change of `muted` takes the place of a value that was being held.
      VAGlobalStatus.heldMuted = undefined;
      break;
    case UPDATE_SHAKEABLE:
    case UPDATE_MUTED_SETTING:
    case UPDATE_ALLCONFIG:
    case UPDATE_COMEFROM_INFO:
    case UPDATE_FIRST_INPUT_TYPE:
    case UPDATE_HEAD_URL:
    case UPDATE_USERTYPE:
    case UPDATE_SUG_QUESTIONS:
    case UPDATE_RED_POINT:
    case UPDATE_VERSION:
      break;
    default:
      return state;
  }
  // Fields that `change` lacks keep their values, even with `UPDATE_ALLCONFIG`. A field that is
  // there but undefined overwrites the old value, which matters for `doUpdateComefromInfo`, as it
  // names all its fields.
  const next = {...state, ...action.change};
  // Must be read before `hostConfig` is replaced below.
  const {sessionId, entry_type} = VAGlobalStatus.hostConfig;
  // `sessionId` and `entry_type` belong to the conversation. The services write them into `VAGlobalStatus.hostConfig` only, so
  // they must be carried over. They go when the assistant opens again.
  VAGlobalStatus.hostConfig = action.type === UPDATE_ALLCONFIG ? {...next} : {...next, sessionId, entry_type};
  // `hostConfig` got a copy, so what the services write there does not change this state.
  return next;
};
