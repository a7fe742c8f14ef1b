import {COOKIE_INVALID, FIX_ING, GET_USER_INFO} from '../EventNames';
import {raiseEvent} from '../events';
import {GlobalData} from '../GlobalData';
import {Logger} from '../Logger';
import settings from '../settings';
import {buildGetUrl, encodeParams, type UrlParams} from '../texts/buildGetUrl';
import {withoutSecrets} from '../texts/withoutSecrets';
import {ownSession} from './foreignSession';
import {giveUpAfter} from './giveUpAfter';
import type {Callback, Failure, RequestCallback, RequestOutcome, RequestResult, Success} from './requestTypes';

const TAG = 'NetWorkUtils';
const TIMEOUT = 10000;
/** In milliseconds, for a request that sends a file, as a slow line takes long for it. */
export const FILE_TIMEOUT = 60_000;

// What the server's `status_code` says. Newer servers send the short codes.
export const COMMON_BUSS_CODE_SUCC = ['QRK12120000000', '000'];
export const COMMON_BUSS_CODE_SYSTEM_FIXING = ['QRK12120000999', '800'];
export const COMMON_BUSS_CODE_COOKIE_INVALID = ['QRK12121100004', '101'];
export const COMMON_BUSS_CODE_NOT_USER = '102';
export const COMMON_BUSS_SYSTEM_ERROR = '999';
export const COMMON_BUSS_PARAM_ERROR = '100';
export const COMMON_BUSS_CODE_DATA_NOT_EXIST = 'QRK12120000005';
export const COMMON_BUSS_CODE_BUSINESS_ERROR = 'QRK12123100010';
export const COMMON_BUSS_CODE_BUSINESS_ERROW = '900';
export const COMMON_BUSS_CODE_NO_DATA = 'QRK20750001006';

export const ERROR_TYPE_NONE = 0;
/** The server refused, and says why. */
export const ERROR_TYPE_BUSINESS = -1;
/** No answer. */
export const ERROR_TYPE_NETWORK = -2;
/** The answer's HTTP status is a failure, or it isn't what was asked for. */
export const ERROR_TYPE_SERVER = -3;
/**
 * The user who asked has signed out. The message is empty, as nobody is left to read it. But the caller still hears of the
 * failure, so that it can take its spinner away.
 */
export const ERROR_TYPE_USER_GONE = -4;

/** What is the same for everybody: where the web pages are, the newest version of the app, the market as a whole. */
const FOR_EVERYBODY = ['/bank/app/', '/bank/market/', '/bank/route_config/', '/bank/visitor/query_visitor_id'];

type HeaderMap = Record<string, string>;

type RequestOptions = {
  method: string;
  headers: HeaderMap;
  credentials: 'include';
  body?: string | FormData;
};

type Transport = (
  url: string,
  options: RequestOptions & {signal: AbortSignal},
) => Promise<Pick<Response, 'status' | 'ok' | 'text'>>;

/** What the server wraps its answers in. */
type Envelope = {
  status_code?: unknown;
  status_msg?: unknown;
  biz_msg?: unknown;
  data?: unknown;
};

const FORM = 'application/x-www-form-urlencoded';
const ACCEPT = 'text/html,application/xhtml+xml,application/xml;q=0.9,*/*;q=0.8';

/** Logs the request and its answer, without the secrets in them. Requests to the statistics service aren't logged. */
export const printLog = (
  url: string,
  {method, headers, body}: RequestOptions,
  resultText: string,
  startTime?: number,
) => {
  if (url.includes(settings.statisticsHost)) {
    return;
  }
  const rule = '='.repeat(45);
  try {
    Logger.log(TAG, rule);
    Logger.log(TAG, `request ${method} url: ${url}`);
    if (method === 'POST') {
      // Secrets are taken out before decoding. A decoded secret may contain a "&", and all after it would stay.
      const isForm = headers['Content-Type'] === FORM && typeof body === 'string';
      Logger.log(TAG, 'request body:', isForm ? decodeURIComponent(withoutSecrets(body)) : body);
    }
    for (const [name, value] of Object.entries(headers)) {
      Logger.log(TAG, `request header: ${name}=${value}`);
    }
    Logger.log(TAG, 'result:', resultText);
    if (startTime) {
      Logger.log(TAG, `speed: ${Date.now() - startTime} ms`);
    }
    Logger.log(TAG, rule);
  } catch (error) {
    Logger.log(TAG, `${error}`);
  }
};

const attempt = (run: () => void) => {
  try {
    run();
  } catch (error) {
    Logger.error(TAG, `exception ${error}`);
  }
};

/** Tells a caller the outcome. If `callback` throws, the error is only logged. */
export const report = <Data>(callback: Callback<Data>, ...outcome: RequestOutcome<Data>) =>
  attempt(() => (callback as RequestCallback<Data> | null | undefined)?.(...outcome));

const parse = (text: string) => {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
};

const failure = (data: string, code: Failure['code'], errorType: number): Failure => ({
  isSucc: false,
  data,
  code,
  errorType,
});

/**
 * Tells the whole app of a failure that concerns it, before the caller hears of it. `isSameSession` tells whether the user is
 * still in the session in which the request was sent. If not, it doesn't matter that this session has ended.
 */
const announce = (code: unknown, data: unknown, isSameSession: boolean) => {
  if (COMMON_BUSS_CODE_SYSTEM_FIXING.includes(code as string)) {
    raiseEvent(FIX_ING, data);
  } else if (COMMON_BUSS_CODE_COOKIE_INVALID.includes(code as string)) {
    if (isSameSession) {
      raiseEvent(COOKIE_INVALID);
    }
  } else if (code === COMMON_BUSS_CODE_NOT_USER) {
    raiseEvent(GET_USER_INFO);
  }
};

const FIXED_MESSAGES: Partial<Record<string, string>> = {
  [COMMON_BUSS_SYSTEM_ERROR]: '服务器异常，请重试',
  [COMMON_BUSS_PARAM_ERROR]: '参数异常',
};

export const success = <Data>(data: Data): Success<Data> => ({
  isSucc: true,
  data,
  code: null,
  errorType: ERROR_TYPE_NONE,
});

/** Takes the answer out of its envelope. What comes without one is the answer itself. */
const unpack = <Data>(text: string, isSameSession: boolean): RequestResult<Data> => {
  const answer: Envelope | null = parse(text);
  const bare = (data: unknown): Success<Data> => ({...success(data as Data), isBare: true});
  if (answer === null) {
    return bare(text);
  }
  const {status_code: code, status_msg, biz_msg, data} = answer;
  if (code === undefined) {
    return bare(answer);
  }
  if (COMMON_BUSS_CODE_SUCC.includes(code as string)) {
    return success(data as Data);
  }
  attempt(() => announce(code, data, isSameSession));
  // Only texts: screens draw the message, and would crash if it were a record.
  const message = [biz_msg, status_msg].find((said) => said && typeof said === 'string') as string | undefined;
  return failure(FIXED_MESSAGES[code as string] ?? message ?? '', code as string, ERROR_TYPE_BUSINESS);
};

/** The session's cookies come from the store that the phone shares with its web pages, never from a caller. */
const withoutCookies = (headers: HeaderMap | null | undefined) =>
  Object.fromEntries(Object.entries(headers ?? {}).filter(([name]) => name.toLowerCase() !== 'cookie'));

/**
 * Sends one request, and tells its outcome to the callback and through the promise, which never fails. If the user has signed out
 * meanwhile, or another one has signed in, the outcome is a failure without a message, unless the answer is for everybody.
 */
export const sendRequestInner = async <Data>(
  transport: Transport,
  url: string,
  method: string,
  body?: string | FormData | null,
  headers?: HeaderMap | null,
  callback?: Callback<Data>,
  patience = TIMEOUT,
): Promise<RequestResult<Data>> => {
  const options: RequestOptions = {
    method,
    headers: {accept: 'text/html;charset=utf-8', ...withoutCookies(headers)},
    credentials: 'include',
    ...(body ? {body} : null),
  };
  const startTime = Date.now();
  const {userInfo} = GlobalData;
  const {userId} = userInfo;
  const isForEverybody = FOR_EVERYBODY.some((path) => url.includes(path));

  const load = async (signal: AbortSignal): Promise<{text: string; failed?: Failure}> => {
    // On most days there is nothing to wait for, and the request is on its way at once.
    const comparison = isForEverybody ? undefined : ownSession(url);
    if (comparison) {
      await comparison;
    }
    const response = await transport(url, {...options, signal});
    if (response.ok || response.status === 304) {
      const answer = await response.text();
      if (!isForEverybody) {
        await ownSession(url, true);
      }
      return {text: answer};
    }
    const text = `服务异常${response.status}`;
    return {text, failed: failure(text, response.status, ERROR_TYPE_SERVER)};
  };

  const {text, failed} = await giveUpAfter(patience, load).catch((error) => {
    const message = `网络异常 ${error}`;
    return {text: message, failed: failure(message, null, ERROR_TYPE_NETWORK)};
  });
  printLog(url, options, text, startTime);
  // Signing in replaces `GlobalData.userInfo`, signing out empties it.
  const isSameSession = GlobalData.userInfo === userInfo && userInfo.userId === userId;
  const result =
    isForEverybody || GlobalData.userInfo.userId === userId
      ? (failed ?? unpack<Data>(text, isSameSession))
      : failure('', null, ERROR_TYPE_USER_GONE);

  report(callback, ...([result.isSucc, result.data, result.code, result.errorType] as RequestOutcome<Data>));
  return result;
};

type SenderEnd<Data> = [headers?: HeaderMap | null, callback?: Callback<Data>];

export const sendRequest = <Data>(
  url: string,
  method: string,
  body?: string | FormData | null,
  ...end: SenderEnd<Data>
) => sendRequestInner<Data>(fetch, url, method, body, ...end);

export const sendGetRequest = <Data>(
  url: string,
  params?: UrlParams | null,
  headers?: HeaderMap | null,
  callback?: Callback<Data>,
) => sendRequest<Data>(buildGetUrl(url, params), 'GET', null, {...headers, Accept: ACCEPT}, callback);

/** An undefined `body` sends no body; null is sent as "null". */
export const sendPostJsonRequest = <Data>(
  url: string,
  body?: object | null,
  headers?: HeaderMap | null,
  callback?: Callback<Data>,
) =>
  sendRequest<Data>(
    url,
    'POST',
    JSON.stringify(body),
    {...headers, 'Content-Type': 'application/json', Accept: ACCEPT},
    callback,
  );

export const sendPostTextRequest = <Data>(
  url: string,
  text: string,
  headers?: HeaderMap | null,
  callback?: Callback<Data>,
) => sendRequest<Data>(url, 'POST', text, {...headers, 'Content-Type': FORM, Accept: ACCEPT}, callback);

export const sendPostFormRequest = <Data>(url: string, body: UrlParams, ...end: SenderEnd<Data>) =>
  sendPostTextRequest<Data>(url, encodeParams(body), ...end);
