import {API} from '../environment';
import {
  type Callback,
  type RequestResult,
  sendGetRequest,
  sendPostFormRequest,
  sendPostJsonRequest,
  sendRequestInner,
} from '../NetWorkUtils';
import {fileForm, type UploadedFile} from './fileForm';

export type {Callback};

/** What the operations with a trailing `returnPromise` are awaited for. Look at `isSucc` before reading `data`. */
export type Answer<Data = unknown> = Promise<RequestResult<Data>>;

type Fields = Record<string, unknown>;

export const getUrl = (prefix: string, suffix = '') => API.baseUrl + prefix + suffix;

export const get = <Data>(path: string, params: Fields | undefined, callback: Callback<Data>, returnPromise = false) =>
  sendGetRequest<Data>(getUrl(path), params, null, callback, returnPromise);

/** Without `body` the request has none; null is sent as such. */
export const post = <Data>(
  path: string,
  body: object | null | undefined,
  callback: Callback<Data>,
  returnPromise = false,
) => sendPostJsonRequest<Data>(getUrl(path), body, null, callback, returnPromise);

export const postForm = <Data>(path: string, body: Fields, callback: Callback<Data>) =>
  sendPostFormRequest<Data>(getUrl(path), body, null, callback);

/**
 * Sends one of the phone's files. The platform writes the content type, as only it knows what separates the form's parts. A
 * file that can't be read fails like a request that can't be sent.
 */
export const upload = <Data>(
  path: string,
  file: UploadedFile,
  headers: Record<string, string> | null,
  callback: Callback<Data>,
) =>
  sendRequestInner<Data>(
    async (url, options) => fetch(url, {...options, body: await fileForm(file)}),
    getUrl(path),
    'POST',
    null,
    headers,
    callback,
  );
