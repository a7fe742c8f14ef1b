import {API, API_LOGIN_PAGE, cancellation_url, httpOrs, user_server_url} from '../../core/environment';
import settings from '../../core/settings';
import {isRecord} from '../../core/texts/json';

const PACKAGED = 'file:///android_asset/';

// Whatever could make another host look like ours ("https://ours.com@theirs.com") doesn't match.
const hostOf = (address: string) => /^https?:\/\/([^/?#@:\\]+)(:\d+)?([/?#]|$)/i.exec(address)?.[1]?.toLowerCase();

/** Each belongs to some environment. */
const serverHosts = [
  settings.apiHostProduction,
  settings.apiHostTest,
  settings.apiHostPreRelease,
  settings.apiHostInternalTest,
  settings.loginHostProduction,
  settings.loginHostTest,
  settings.cancellationHostProduction,
  settings.cancellationHostTest,
].map((host) => hostOf(`https://${host}`));

const cookieDomain = `.${settings.cookieDomain.toLowerCase().replace(/^\./, '')}`;

/** Over plain HTTP whoever runs the Wi-Fi can speak as any host, but for the phone itself. */
const isSafe = (address: string, host: string) =>
  /^https:/i.test(address) || httpOrs() === 'http' || `.${host}`.endsWith('.localhost');

/**
 * The app shows any page: a pasted link, a news site. Ours may ask the app for everything; the others only for what a user
 * would see and could stop. Ours are those of the environment in use, and whatever else gets its session's cookies.
 */
export const isOwnAddress = (address: string) => {
  const host = hostOf(address);
  if (!host || !isSafe(address, host)) {
    return false;
  }
  const hostsInUse = [API.baseUrl, API_LOGIN_PAGE(), cancellation_url(), user_server_url()].map(hostOf);
  return hostsInUse.includes(host) || (`.${host}`.endsWith(cookieDomain) && !serverHosts.includes(host));
};

/** Whether a message comes from one of our pages. `opened` is the address that the screen was given. */
export const isOwnSender = (sender: string, opened: string) =>
  // A page that is packaged with the app has no host to name.
  isOwnAddress(sender) || (opened.startsWith(PACKAGED) && !hostOf(sender));

const serverOf = (address: string) => /^\w+:\/\/[^/?#]+/.exec(address)?.[0];

/**
 * Whether the page comes from where the address leads. A server may lead on from HTTP to HTTPS; the other way round anybody
 * on the way could speak as it.
 */
export const isFromServerOf = (address: string, page: string) =>
  [address, address.replace(/^http:/, 'https:')].map(serverOf).includes(serverOf(page));

/** An address that a page may have the app open or load: never a file, a script or another app's. */
export const webAddress = (value: unknown) => {
  const address = textOf(value).trim();
  return /^https?:\/\/[^\s/]/i.test(address) ? address : '';
};

/** The same of a source that a screen is handed. Text in place of an address would run as one of our own pages. */
export const webSource = (source: unknown) => {
  const uri = isRecord(source) ? webAddress(source.uri) : '';
  return uri ? {uri} : undefined;
};

/** What a page sends where a text belongs. Native code would fall over anything else. */
export const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');
