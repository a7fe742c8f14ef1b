import {API} from '../environment';
import {Logger} from '../Logger';
import {fileForm, type UploadedFile} from './fileForm';
import {
  ERROR_TYPE_SERVER,
  FILE_TIMEOUT,
  report,
  sendGetRequest,
  sendPostFormRequest,
  sendPostJsonRequest,
  sendRequestInner,
} from './NetWorkUtils';
import type {Callback, Failure, RequestOutcome, RequestResult} from './requestTypes';
import {type Shape, saysNothing} from './shapes';

/** What an operation gives when it is awaited. Look at `isSucc` before reading `data`. */
export type Answer<Data = unknown> = Promise<RequestResult<Data>>;

type Fields = Record<string, unknown>;

export const getUrl = (prefix: string, suffix = '') => API.baseUrl + prefix + suffix;

const answeredElse = (path: string): Failure => {
  Logger.log('request', `${path} answered something else`);
  return {isSucc: false, data: '服务器异常，请重试', code: null, errorType: ERROR_TYPE_SERVER};
};

/**
 * Reads an answer by the operation's shape. An answer of another kind counts as a failure. So does an empty one, such as null
 * or {}, unless the shape allows it, as lists do.
 */
const readAs = <Data>(shape: Shape<Data>, result: RequestResult, path: string): RequestResult<Data> => {
  if (!result.isSucc) {
    return result;
  }
  if (saysNothing(result.data) && !shape.isNeeded) {
    return shape.mayBeEmpty ? {...result, data: shape(result.data) ?? shape.blank()} : answeredElse(path);
  }
  const data = shape(result.data);
  return data === undefined ? answeredElse(path) : {...result, data};
};

/** Waits for what was sent and hands on the answer, read as the operation promises it. */
export const readAndReport = async <Data>(
  path: string,
  sent: RequestResult | Promise<RequestResult>,
  shape: Shape<Data>,
  callback: Callback<Data>,
): Answer<Data> => {
  const result = readAs(shape, await sent, path);
  report(callback, ...([result.isSucc, result.data, result.code, result.errorType] as RequestOutcome<Data>));
  return result;
};

/** The bank's servers put an envelope around every answer. What comes without one is a gateway's page, or a hotel's login. */
const fromBank: typeof readAndReport = async (path, sent, ...end) => {
  const result = await sent;
  return readAndReport(path, result.isSucc && result.isBare ? answeredElse(path) : result, ...end);
};

/** `shape` says what is answered: see `shapes.ts`. */
export const get = <Data>(path: string, params: Fields | undefined, shape: Shape<Data>, callback: Callback<Data>) =>
  fromBank(path, sendGetRequest(getUrl(path), params), shape, callback);

/** An undefined `body` sends no body; null is sent as "null". */
export const post = <Data>(
  path: string,
  body: object | null | undefined,
  shape: Shape<Data>,
  callback: Callback<Data>,
) => fromBank(path, sendPostJsonRequest(getUrl(path), body), shape, callback);

export const postForm = <Data>(path: string, body: Fields, shape: Shape<Data>, callback: Callback<Data>) =>
  fromBank(path, sendPostFormRequest(getUrl(path), body), shape, callback);

/**
 * Sends one of the phone's files. The platform writes the content type, as only it knows what separates the form's parts. A
 * file that can't be read fails like a request that can't be sent.
 */
export const upload = <Data>(
  path: string,
  file: UploadedFile,
  headers: Record<string, string> | null,
  shape: Shape<Data>,
  callback: Callback<Data>,
) => {
  const send = async (url: string, options: RequestInit) => fetch(url, {...options, body: await fileForm(file)});
  const sent = sendRequestInner(send, getUrl(path), 'POST', null, headers, null, FILE_TIMEOUT);
  return fromBank(path, sent, shape, callback);
};
