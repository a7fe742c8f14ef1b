import {giveUpAfter} from '../../core/api/giveUpAfter';
import {GlobalData} from '../../core/GlobalData';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SUCCESS, STATE_RESPONSE_ERROR} from '../language/VAMessageStates';

export type UrlRequestResult<Content = any> =
  | {state: typeof STATE_REQUEST_SUCCESS; content: Content}
  | {state: typeof STATE_RESPONSE_ERROR; content: 'server_error'}
  | {state: typeof STATE_REQUEST_FAILED; content: unknown};

/** The content of an answer whose user has signed out meanwhile. The next user must not be told of a failure. */
export const USER_GONE = 'user_gone';

const TIMEOUT = 10_000;

const ask = async <Content>(
  url: string,
  options: RequestInit,
  read: (response: Response) => Promise<Content>,
): Promise<UrlRequestResult<Content>> => {
  const {userId} = GlobalData.userInfo;
  const load = async (signal: AbortSignal): Promise<UrlRequestResult<Content>> => {
    const response = await fetch(url, {...options, signal});
    return response.ok || response.status === 304
      ? {state: STATE_REQUEST_SUCCESS, content: await read(response)}
      : {state: STATE_RESPONSE_ERROR, content: 'server_error'};
  };
  const result = await giveUpAfter(TIMEOUT, load).catch(
    (error): UrlRequestResult<Content> => ({state: STATE_REQUEST_FAILED, content: error}),
  );
  return GlobalData.userInfo.userId === userId ? result : {state: STATE_REQUEST_FAILED, content: USER_GONE};
};

/**
 * Asks one of the assistant's own servers, whose answers have no envelope. Never rejects: callers look at `state`. The answer
 * is text for the kind "string", else JSON. If the user has signed out meanwhile, the result is a failure: nobody may see the
 * answer, but callers must stop waiting.
 */
export const requestByUrl = (url: string, kind: 'string' | 'json') =>
  ask<any>(url, {headers: {accept: 'text/html;charset=utf-8'}}, (response) =>
    kind === 'string' ? response.text() : response.json(),
  );

export const requestPostByUrl = (url: string, body: string) =>
  ask(url, {method: 'POST', body}, (response) => response.text());
