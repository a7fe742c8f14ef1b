import {PATH_CLIENT} from '../environment';
import {type Callback, get, post, upload} from './request';

/** A manager's note on a contact with a client. */
export type ServiceMemo = {
  /** A new memo has none. */
  id?: string | number;
  client_id?: string;
  /** yyyy-MM-dd */
  date?: string;
  stage?: string;
  remark_content?: string;
  voice?: MemoVoice[];
};

export type MemoVoice = {
  voice_id: string;
  /** Seconds. */
  length: number;
};

export const queryMemorandumList = (
  client_id: string,
  page: number,
  count: number,
  callback?: Callback<ServiceMemo[]>,
) => get(`${PATH_CLIENT}query_remarks`, {client_id, page, count}, callback);

export const addOrModifyMemorandum = (memo: ServiceMemo, callback?: Callback) =>
  post(PATH_CLIENT + (memo.id ? 'modify_remark' : 'add_remark'), memo, callback);

export const deleteMemorandum = (remark_id: string | number, callback?: Callback) =>
  post(`${PATH_CLIENT}delete_remark`, {remark_id}, callback);

/** Answers the `voice_id` of the stored recording. */
export const uploadVoiceFile = (path: string, callback?: Callback<string>) =>
  upload(
    `${PATH_CLIENT}upload_voice`,
    {field: 'voice', path, name: 'aa.wav', type: 'multipart/form-data'},
    null,
    callback,
  );
