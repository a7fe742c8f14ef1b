/** The cookies that requests, web views and the app's native part share. */
export type CookieStore = {
  read: () => Record<string, string>;
  /** Takes a cookie with its attributes, as a server sends it. */
  write: (cookie: string) => void;
};

/** For tests, which have no browser to keep the cookies. */
export const keepCookies = (): CookieStore => {
  const kept = new Map<string, string>();
  return {
    read: () => Object.fromEntries(kept),
    write: (cookie) => {
      const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(cookie) ?? [];
      if (/max-age=0/i.test(cookie)) {
        kept.delete(name);
      } else {
        kept.set(name, value);
      }
    },
  };
};

/** The cookies of the browser's page. */
export const pageCookies: CookieStore = {
  read: () =>
    Object.fromEntries(
      document.cookie
        .split('; ')
        .filter(Boolean)
        .map((pair) => [pair.slice(0, pair.indexOf('=')), decodeURIComponent(pair.slice(pair.indexOf('=') + 1))]),
    ),
  write: (cookie) => {
    // biome-ignore lint/suspicious/noDocumentCookie: the store for it isn't there in every browser.
    document.cookie = cookie;
  },
};
