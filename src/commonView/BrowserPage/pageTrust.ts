import {API, API_LOGIN_PAGE, cancellation_url, httpOrs, user_server_url} from '../../core/environment';
import settings from '../../core/settings';
import {isRecord} from '../../core/texts/json';

const PACKAGED = 'file:///android_asset/';

// Whatever could make another host look like ours ("https://ours.com@theirs.com") doesn't match.
const hostOf = (address: string) => /^https?:\/\/([^/?#@:\\]+)(:\d+)?([/?#]|$)/i.exec(address)?.[1]?.toLowerCase();

/** The servers of all environments. Only those of the environment in use are trusted. */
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

/**
 * Over plain HTTP, whoever runs the Wi-Fi can pretend to be any host. So HTTP is only trusted from the phone itself, and in
 * environments whose servers speak nothing else.
 */
const isSafe = (address: string, host: string) =>
  /^https:/i.test(address) || httpOrs() === 'http' || `.${host}`.endsWith('.localhost');

/**
 * Whether a page is one of ours. The app shows any page, such as a news site. Ours may ask the app for everything, others only
 * for what the user would see and could stop. Ours come from the servers of the environment in use, and from other hosts that
 * get the session's cookies.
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
 * Whether the page comes from the server of the address. That server may redirect from HTTP to HTTPS. A page over HTTP isn't
 * trusted if the address is HTTPS: anybody on the network could have sent it.
 */
export const isFromServerOf = (address: string, page: string) =>
  [address, address.replace(/^http:/, 'https:')].map(serverOf).includes(serverOf(page));

/** An address that a page may have the app open or load. Empty if it is a file, a script or a link to another app. */
export const webAddress = (value: unknown) => {
  const address = textOf(value).trim();
  return /^https?:\/\/[^\s/]/i.test(address) ? address : '';
};

/** The same for a screen's `source` parameter. HTML text isn't let through: it would run as one of our own pages. */
export const webSource = (source: unknown) => {
  const uri = isRecord(source) ? webAddress(source.uri) : '';
  return uri ? {uri} : undefined;
};

/** The text that a page has sent. Any other value would crash native code, so it becomes an empty text. */
export const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');
