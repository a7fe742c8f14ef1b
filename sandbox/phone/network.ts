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

/** The platform's networking. */
export const createNetwork = (fetch: ReturnType<typeof withCookies>, emit: Emit, clock: Clock) => {
  const blobs = new Map<string, string>();
  let lastBlob = 0;
  const sending = new Map<number, AbortController>();

  const send = async (
    method: string,
    url: string,
    id: number,
    headers: [string, string][],
    body: {string?: string; formData?: object} | null,
    type: string,
  ) => {
    try {
      const content = body?.string ?? (body?.formData && JSON.stringify(body.formData));
      const controller = new AbortController();
      sending.set(id, controller);
      const response = await fetch(url, {
        method,
        headers,
        signal: controller.signal,
        body: method === 'GET' ? undefined : content,
      });
      const text = await response.text();
      emit('didReceiveNetworkResponse', [id, response.status, Object.fromEntries(response.headers), url]);
      if (type === 'blob') {
        const blobId = String(++lastBlob);
        blobs.set(blobId, text);
        emit('didReceiveNetworkData', [id, {blobId, offset: 0, size: text.length}]);
      } else {
        emit('didReceiveNetworkData', [id, text]);
      }
      emit('didCompleteNetworkResponse', [id, null]);
    } catch (error) {
      emit('didCompleteNetworkResponse', [id, String(error)]);
    }
  };

  return {
    Networking: {
      sendRequest: (...request: Parameters<typeof send>) => {
        clock.whileBusy(send(...request));
      },
      abortRequest: (id: number) => sending.get(id)?.abort(),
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
