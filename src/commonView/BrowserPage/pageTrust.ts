import settings from '../../core/settings';
import {isRecord} from '../../core/texts/json';

/**
 * The app shows any page: a pasted link, a news site. Ours may ask the app for everything; the others only for what a user
 * would see and could stop.
 */
const ownHosts = [
  settings.cookieDomain,
  settings.apiHostProduction,
  settings.apiHostTest,
  settings.apiHostPreRelease,
  settings.apiHostInternalTest,
  settings.loginHostProduction,
  settings.loginHostTest,
  settings.cancellationHostProduction,
  settings.cancellationHostTest,
  settings.servicePageHost,
].map((host) => host.toLowerCase().replace(/^\.|[:/].*/g, ''));

const PACKAGED = 'file:///android_asset/';

// Whatever could make another host look like ours ("https://ours.com@theirs.com") doesn't match.
const hostOf = (address: string) => /^https?:\/\/([^/?#@:\\]+)(:\d+)?([/?#]|$)/i.exec(address)?.[1]?.toLowerCase();

export const isOwnAddress = (address: string) => {
  const host = hostOf(address);
  return host !== undefined && ownHosts.some((own) => host === own || host.endsWith(`.${own}`));
};

/** Whether a message comes from one of our pages. `opened` is the address that the screen was given. */
export const isOwnSender = (sender: string, opened: string) =>
  // A page that is packaged with the app has no host to name.
  isOwnAddress(sender) || (opened.startsWith(PACKAGED) && !hostOf(sender));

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
