export type UrlParams = Record<string, unknown>;

const encodePair = ([name, value]: [string, unknown]) =>
  `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`;

/** The form in which queries and form bodies travel. Fields without a value are left out. */
export const encodeParams = (params: UrlParams) =>
  Object.entries(params)
    .filter(([, value]) => value != null)
    .map(encodePair)
    .join('&');

/** Appends the parameters to an address, which may hold some already. */
export const buildGetUrl = (url: string, params?: UrlParams | null) => {
  if (!params) {
    return url;
  }
  const separator = !url.includes('?') ? '?' : /[&?]$/.test(url) ? '' : '&';
  return url + separator + encodeParams(params);
};
