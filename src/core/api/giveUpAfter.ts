/**
 * Waits for a request up to `patience` milliseconds, and then fails with "request timeout". `send` passes `signal` on to `fetch`: the
 * phone has no time limit of its own and sends five requests to a server at a time. One that nobody waits for any more would keep
 * its place from the others, and a save would be carried out after the user has given up or saved again.
 */
export const giveUpAfter = async <Result>(patience: number, send: (signal: AbortSignal) => Promise<Result>) => {
  const sending = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      reject(new Error('request timeout'));
      sending.abort();
    }, patience);
  });
  try {
    return await Promise.race([send(sending.signal), timeout]);
  } finally {
    clearTimeout(timer);
  }
};
