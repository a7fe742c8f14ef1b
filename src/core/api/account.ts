import {keepAsking} from '../asking/keepAsking';
import {ORG_STATUS_CHANGE} from '../EventNames';
import {raiseEvent} from '../events';
import {GlobalData, isLogin} from '../GlobalData';
import type {Id} from '../ids';
import {getDeviceId} from '../native/DeviceInfo';
import settings from '../settings';
import {get, post, upload} from './request';
import type {Callback} from './requestTypes';
import {
  anything,
  eachOf,
  flag,
  id,
  list,
  maybe,
  number,
  type Of,
  orNull,
  record,
  recordOrNothing,
  text,
} from './shapes';

const userProfile = record({
  nick_name: maybe(text),
  mobile: maybe(text),
  /** Set for a member of a certified institution. */
  inst_user: anything,
  title: maybe(text),
  real_name: maybe(text),
  company: maybe(text),
  avatar: maybe(text),
  qr_code_image: maybe(text),
});
export type UserProfile = Of<typeof userProfile>;

const again = keepAsking(() => fetchUserInfo());

/**
 * Refreshes the signed-in user's record, and tells the screens by `ORG_STATUS_CHANGE`. After a failure it asks again until there
 * is an answer. `done` comes after success and failure alike.
 */
export const fetchUserInfo = (done?: () => void) => {
  const {userInfo} = GlobalData;
  if (!isLogin()) {
    done?.();
    return;
  }
  get(
    '/bank/user/user_info',
    {uid: userInfo.userId},
    orNull(userProfile),
    again<UserProfile | null>((isSucc, profile) => {
      if (isSucc && profile) {
        Object.assign(userInfo, {
          instUser: Boolean(profile.inst_user),
          nickName: profile.nick_name || userInfo.userId,
          telPhone: profile.mobile || userInfo.telPhone,
          title: profile.title,
          real_name: profile.real_name,
          company: profile.company,
          avatar: profile.avatar,
          qrCodeImage: profile.qr_code_image,
        });
        raiseEvent(ORG_STATUS_CHANGE);
      }
      done?.();
    }),
  );
};

/** The signed-in user's picture, if there is one. */
export const mineHeaderImgUrl = () => (isLogin() && GlobalData.userInfo.avatar) || null;

/** Sets the nickname. */
export const upadteUserInfo = (nick_name: string, callback?: Callback) =>
  post('/bank/user/update_user', {uid: GlobalData.userInfo.userId, nick_name}, anything, callback);

const userImage = recordOrNothing({image_key: maybe(text)});

/** Makes an uploaded picture the user's. `type` says which, such as "avatar". */
export const updateUserImageUrl = (type: string, url: string, callback?: Callback<Of<typeof userImage>>) =>
  post('/bank/user/update_user_image', {type, url}, userImage, callback);

const storedPicture = record({url: text});

/** Answers the address of the stored picture. */
export const uploadImgFile = (path: string, callback?: Callback<Of<typeof storedPicture>>) =>
  upload(
    '/bank/picture/edit/upload/',
    {field: 'picture', path, name: 'image.jpg', type: 'image/jpeg'},
    {'X-Arsenal-Auth': settings.uploadAccessTag},
    storedPicture,
    callback,
  );

/** The code of a refused `editUserDetail`: this user may not change them. */
export const EDIT_NOT_ALLOWED = 'QRK12121100006';

/** Changes a certified user's details in the institution. */
export const editUserDetail = (
  department_id: Id,
  post_id: Id,
  name: string,
  employee_id: Id,
  scene_type: number,
  callback?: Callback,
) => post('/bank/user/edit/edit_detail', {department_id, post_id, name, employee_id, scene_type}, anything, callback);

/** A tool of the home grid. */
const utilityMenuItem = record({
  code: text,
  /** Replaces the tool's own name unless empty. */
  name: maybe(text),
});
export type UtilityMenuItem = Of<typeof utilityMenuItem>;

/** Saves the order of the user's tools. */
export const setMoudleSequence = (utility_menu: UtilityMenuItem[], callback?: Callback) =>
  post('/bank/user/personalization/utility_menu/edit', {utility_menu}, anything, callback);

const utilityMenu = recordOrNothing({utility_menu: maybe(list(utilityMenuItem))});

export const getModuleSequence = (callback?: Callback<Of<typeof utilityMenu>>) =>
  post('/bank/user/personalization/utility_menu/list', null, utilityMenu, callback);

/** Renews the session's cookies. */
export const refreshCookie = (uid: string, user: string, ticket: string, callback?: Callback) =>
  post('/bank/user/refresh_cookie_v2', {uid, user, ticket}, anything, callback);

const pushSetting = record({id, value: flag});
export type PushSetting = Of<typeof pushSetting>;

/** The push cards, each with its switch. */
const pushSettings = record(eachOf(['home_page', 'talk_tab', 'client_invest', 'visitor'] as const, maybe(pushSetting)));
export type PushSettings = Of<typeof pushSettings>;

export const queryPushSetting = (callback?: Callback<PushSettings>) =>
  post('/bank/user/ai_card/query_push_setting', {}, pushSettings, callback);

/** Switches one push card on or off. */
export const modifyPushSetting = (id: Id | undefined, content: boolean, callback?: Callback) =>
  post('/bank/user/ai_card/update_switch', {data: [{id, content}]}, anything, callback);

const imsUserInfo = record({ims_id: text, ims_token: text, version: maybe(number)});
export type IMSUserInfo = Of<typeof imsUserInfo>;

/** What the chat link needs of a person: "APP" for the user, "MINI" with a visitor's id for a visitor. */
export const getIMSUserInfo = (user_id: Id, type: 'APP' | 'MINI', callback?: Callback<IMSUserInfo>) =>
  post('/bank/ims/get_ims_user', {user_id, type}, imsUserInfo, callback);

/** Which one-time prompts the user has confirmed on this device. `type` lists their keys, each with a comma behind it. */
export const queryType = (type: string, callback?: Callback<string[]>) =>
  post(
    '/bank/products/device_record/query_record',
    {type, uid: GlobalData.userInfo.userId, device_id: getDeviceId()},
    list(text),
    callback,
  );

/** The user has confirmed a one-time prompt on this device. */
export const insertType = (type: string, callback?: Callback) =>
  post(
    '/bank/products/device_record/insert_record',
    {type, uid: GlobalData.userInfo.userId, device_id: getDeviceId()},
    anything,
    callback,
  );
