import type {Clock} from './clock';

export type Fetch = (request: Request) => Response | Promise<Response>;
type Emit = (event: string, ...data: unknown[]) => void;

/** The platform's networking: it sends what the app asks for to the sandbox and keeps the cookies. */
export const createNetwork = (fetch: Fetch, cookies: Map<string, string>, emit: Emit, clock: Clock) => {
  const blobs = new Map<string, string>();
  let lastBlob = 0;

  const send = async (
    method: string,
    url: string,
    id: number,
    headers: [string, string][],
    body: any,
    type: string,
  ) => {
    try {
      const cookie = [...cookies].map(([name, value]) => `${name}=${value}`).join('; ');
      const request = new Request(url, {
        method,
        headers: [...headers, ['cookie', cookie]],
        body:
          method === 'GET' ? undefined : (body?.string ?? (body?.formData ? JSON.stringify(body.formData) : undefined)),
        redirect: 'manual',
      });
      const response = await fetch(request);
      const text = await response.text();
      for (const line of response.headers.getSetCookie()) {
        const [name = '', value = ''] = (line.split(';')[0] ?? '').split('=');
        cookies.set(name, value);
      }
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
      abortRequest: () => {},
      clearCookies: (done: (cleared: boolean) => void) => {
        cookies.clear();
        done(true);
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
