import type {CookieStore} from '../native/cookies';
import type {Clock} from './clock';

export type Fetch = (request: Request) => Response | Promise<Response>;
type Emit = (event: string, ...data: unknown[]) => void;

/** Sends a request with the phone's cookies, and keeps those that come back. Web views do the same. */
export const withCookies =
  (fetch: Fetch, cookies: CookieStore) =>
  async (url: string, options: RequestInit = {}) => {
    const request = new Request(url, {...options, redirect: 'manual'});
    const pairs = Object.entries(cookies.read()).map((pair) => pair.join('='));
    request.headers.set('cookie', pairs.join('; '));
    const response = await fetch(request);
    for (const cookie of response.headers.getSetCookie()) {
      cookies.write(cookie);
    }
    return response;
  };

/** How many requests Android sends to a host at a time. The others wait in order. */
const AT_A_TIME = 5;

type Call = {
  host: string;
  control: AbortController;
  isSent: boolean;
  deliver: () => Promise<Response>;
  hear: (answer: Promise<Response>) => Promise<void>;
};

/**
 * The platform's networking. `lineBack` is there while the phone has no line. What is sent then reaches the servers once it has one,
 * but the answer is lost. There is no time limit, so such a request keeps its place until the app aborts it.
 */
export const createNetwork = (
  fetch: ReturnType<typeof withCookies>,
  emit: Emit,
  clock: Clock,
  lineBack: () => Promise<void> | undefined,
) => {
  const blobs = new Map<string, string>();
  let lastBlob = 0;
  /** What waits or is under way, in order. */
  const calls = new Map<number, Call>();

  const sendNext = (host: string) => {
    const theirs = [...calls.values()].filter((call) => call.host === host);
    for (const call of theirs.slice(0, AT_A_TIME).filter(({isSent}) => !isSent)) {
      call.isSent = true;
      const back = lineBack();
      if (back) {
        back.then(() => (call.control.signal.aborted ? undefined : call.deliver())).catch(() => {});
      } else {
        clock.whileBusy(call.hear(call.deliver()));
      }
    }
  };
  const end = (id: number) => {
    const call = calls.get(id);
    calls.delete(id);
    if (call) {
      sendNext(call.host);
    }
  };

  const sendRequest = (
    method: string,
    url: string,
    id: number,
    headers: [string, string][],
    body: {string?: string; formData?: object} | null,
    type: string,
  ) => {
    const control = new AbortController();
    /** After an abort the app hears nothing more. */
    const tell = (event: string, ...data: unknown[]) => {
      if (calls.has(id)) {
        emit(event, [id, ...data]);
      }
    };
    const deliver = () => {
      const content = body?.string ?? (body?.formData && JSON.stringify(body.formData));
      return fetch(url, {method, headers, signal: control.signal, body: method === 'GET' ? undefined : content});
    };
    const hear = async (answer: Promise<Response>) => {
      try {
        const response = await answer;
        const text = await response.text();
        tell('didReceiveNetworkResponse', response.status, Object.fromEntries(response.headers), url);
        if (type === 'blob') {
          const blobId = String(++lastBlob);
          blobs.set(blobId, text);
          tell('didReceiveNetworkData', {blobId, offset: 0, size: text.length});
        } else {
          tell('didReceiveNetworkData', text);
        }
        tell('didCompleteNetworkResponse', null);
      } catch (error) {
        tell('didCompleteNetworkResponse', String(error));
      }
      end(id);
    };
    const host = url.split('/')[2] ?? '';
    calls.set(id, {host, control, isSent: false, deliver, hear});
    sendNext(host);
  };

  return {
    Networking: {
      sendRequest,
      abortRequest: (id: number) => {
        calls.get(id)?.control.abort();
        end(id);
      },
      addListener: () => {},
      removeListeners: () => {},
    },
    BlobModule: {
      getConstants: () => ({BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: null}),
      addNetworkingHandler: () => {},
      addWebSocketHandler: () => {},
      removeWebSocketHandler: () => {},
      sendOverSocket: () => {},
      createFromParts: () => {},
      release: (id: string) => blobs.delete(id),
    },
    FileReaderModule: {
      readAsText: async (blob: {blobId: string}) => blobs.get(blob.blobId) ?? '',
      readAsDataURL: async (blob: {blobId: string}) => `data:;base64,${btoa(blobs.get(blob.blobId) ?? '')}`,
    },
  };
};
