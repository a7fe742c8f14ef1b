import {API} from '../environment';
import {
  type RequestCallback,
  type RequestResult,
  sendGetRequest,
  sendPostFormRequest,
  sendPostJsonRequest,
} from '../NetWorkUtils';

/** Takes an operation's outcome; callers that don't need it leave it out. */
export type Callback<Data = unknown> = RequestCallback<Data> | null | undefined;

/** What the operations with a trailing `returnPromise` are awaited for. Look at `isSucc` before reading `data`. */
export type Answer<Data = unknown> = Promise<RequestResult<Data>>;

type Fields = Record<string, unknown>;

export const getUrl = (prefix: string, suffix = '') => API.baseUrl + prefix + suffix;

export const get = <Data>(path: string, params: Fields | undefined, callback: Callback<Data>, returnPromise = false) =>
  sendGetRequest<Data>(getUrl(path), params, null, callback, returnPromise);

/** Without `body` the request has none; null is sent as such. */
export const post = <Data>(
  path: string,
  body: Fields | null | undefined,
  callback: Callback<Data>,
  returnPromise = false,
) => sendPostJsonRequest<Data>(getUrl(path), body, null, callback, returnPromise);

export const postForm = <Data>(path: string, body: Fields, callback: Callback<Data>) =>
  sendPostFormRequest<Data>(getUrl(path), body, null, callback);
