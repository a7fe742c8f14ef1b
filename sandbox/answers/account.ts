/*
 * Answers the app's requests about the user's profile, certification, tools, push cards and chat
 * account. A key is the path of a request, and its function takes the user, the world and the
 * parameters and returns the answer's data. Edits change the user object in place, so later reads
 * for the same user show them without a further step.
 */
import type {IMSUserInfo, PushSetting, UserProfile, UtilityMenuItem} from '../../src/core/api/account';
import {addressOf} from '../addresses';
import {type Answers, NOT_FOUND} from '../operations';
import {chatAccount} from '../world/chats';
import {certificationOf} from '../world/managers';
import {placeOf} from './institution';

export const account: Answers = {
  '/bank/user/user_info': ({user}): UserProfile => ({
    ...user.profile,
    company: certificationOf(user).state === 'pass' ? (user.certification.institution_name ?? '') : '',
    inst_user: user.certification.state === 'pass',
  }),
  '/bank/user/update_user': ({user, params}) => {
    user.profile.nick_name = params.nick_name;
  },
  '/bank/user/update_user_image': ({user, params}) => {
    // `type` chooses the field: 'qr_code' writes `qr_code_image`. For another type `field` is
    // undefined, which Object.assign ignores, so the profile stays as it is.
    const field = {avatar: 'avatar', qr_code: 'qr_code_image'}[params.type as string];
    Object.assign(user.profile, field && {[field]: params.url});
    return {image_key: params.url};
  },
  '/bank/picture/edit/upload/': ({world, params}): {url: string} => ({
    url: addressOf(`/pages/files/${world.files.add(params.picture)}`),
  }),
  '/bank/user/edit/edit_detail': ({user, params}) => {
    Object.assign(user.certification, {
      ...placeOf(params.department_id, params.post_id),
      staff_name: params.name,
      employ_number: params.employee_id,
    });
  },

  '/bank/user/personalization/utility_menu/list': ({visitor}): {utility_menu?: UtilityMenuItem[]} => ({
    utility_menu: visitor?.tools,
  }),
  '/bank/user/personalization/utility_menu/edit': ({user, params}) => {
    user.tools = params.utility_menu;
  },

  '/bank/user/ai_card/query_push_setting': ({user}): Record<string, PushSetting> =>
    Object.fromEntries(Object.entries(user.pushCards).map(([id, value]) => [id, {id, value}])),
  '/bank/user/ai_card/update_switch': ({user, params}) => {
    // Only the cards in the request change. The others keep their value.
    for (const {id, content} of params.data) {
      user.pushCards[id] = content;
    }
  },

  '/bank/ims/get_ims_user': ({user, params}): IMSUserInfo => {
    // With the type APP, users can ask only for their own account. Other types go straight to
    // `chatAccount`.
    if (params.type === 'APP' && params.user_id !== user.userId) {
      throw NOT_FOUND('用户');
    }
    return {...chatAccount(params.type, params.user_id), version: 1};
  },

  '/bank/products/device_record/query_record': ({user, params}): string[] =>
    params.type.split(',').filter((type: string) => user.prompts.has(type)),
  '/bank/products/device_record/insert_record': ({user, params}) => {
    // A type that is recorded twice counts once. `query_record` gives back those of the asked
    // types that are recorded here.
    user.prompts.add(params.type);
  },
};
