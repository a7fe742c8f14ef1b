/*
 * Keeps service memos on each client, newest first, and stores voice recordings in world.files,
 * from which they are returned as a raw Response.
 */
import type {ServiceMemo} from '../../src/core/api/memos';
import {type Answers, NOT_FOUND, pageOf} from '../operations';
import {clientOf} from './clients';

export const memos: Answers = {
  '/bank/client/query_remarks': ({user, params: {client_id, page, count}}): ServiceMemo[] =>
    pageOf(clientOf(user, client_id).memos, page, count),
  '/bank/client/add_remark': ({user, params}) => {
    const client = clientOf(user, params.client_id);
    // The id comes after the params so that it replaces any id sent along.
    client.memos.unshift({...params, id: `${client.id}${Date.now()}`});
  },
  '/bank/client/modify_remark': ({user, params}) => {
    const memo = clientOf(user, params.client_id).memos.find(({id}) => id === params.id);
    if (!memo) {
      throw NOT_FOUND('备忘');
    }
    // Changes the memo in place; fields that aren't sent keep their values.
    Object.assign(memo, params);
  },
  '/bank/client/delete_remark': ({user, params: {remark_id}}) => {
    // The call names no client, so all clients of the manager are searched.
    for (const client of user.clients) {
      client.memos = client.memos.filter(({id}) => id !== remark_id);
    }
  },
  '/bank/client/upload_voice': ({world, params}): string => world.files.add(params.voice),
  '/bank/client/download_voice': ({world, params}) => {
    const file = world.files.find(params.voice_id);
    if (!file) {
      throw NOT_FOUND('录音');
    }
    return new Response(file);
  },
};
