/*
 * Keeps a manager's memos on clients on the server, along with the voice recordings that belong to
 * them. A recording is uploaded by itself first, and the id that comes back is what a memo's
 * `voice` list refers to. The same id later gives the address for playback, which is built without
 * a request.
 */
import type {Id} from '../ids';
import {buildGetUrl} from '../texts/buildGetUrl';
import {get, getUrl, post, upload} from './request';
import type {Callback} from './requestTypes';
import {anything, id, list, maybe, number, type Of, record, text} from './shapes';

const memoVoice = record({
  voice_id: id,
  /** Seconds. */
  length: number,
});
export type MemoVoice = Of<typeof memoVoice>;

/** A manager's note on a contact with a client. */
export const serviceMemo = record({
  /** A new memo has none. */
  id: maybe(id),
  client_id: maybe(id),
  /** yyyy-MM-dd */
  date: maybe(text),
  stage: maybe(text),
  remark_content: maybe(text),
  voice: maybe(list(memoVoice)),
});
export type ServiceMemo = Of<typeof serviceMemo>;

export const queryMemorandumList = (client_id: Id, page: number, count: number, callback?: Callback<ServiceMemo[]>) =>
  get('/bank/client/query_remarks', {client_id, page, count}, list(serviceMemo), callback);

/**
 * The memo's `id` decides the route: without one it is added, with one the stored memo is
 * modified. The whole memo is sent either way, so a copy that lost its `id` would be added as
 * another memo.
 */
export const addOrModifyMemorandum = (memo: ServiceMemo, callback?: Callback) =>
  post(memo.id ? '/bank/client/modify_remark' : '/bank/client/add_remark', memo, anything, callback);

/**
 * Takes the memo's `id`, which this route expects under the name `remark_id`.
 */
export const deleteMemorandum = (remark_id: Id, callback?: Callback) =>
  post('/bank/client/delete_remark', {remark_id}, anything, callback);

/** Answers the `voice_id` of the stored recording. */
export const uploadVoiceFile = (path: string, callback?: Callback<Id>) =>
  upload(
    '/bank/client/upload_voice',
    {field: 'voice', path, name: 'aa.wav', type: 'multipart/form-data'},
    null,
    id,
    callback,
  );

/** Where a stored recording can be heard. */
export const voiceAddress = (voice_id: Id) => buildGetUrl(getUrl('/bank/client/download_voice'), {voice_id});
