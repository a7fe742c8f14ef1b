import {isPro} from './environment';
import {Logger} from './Logger';
import type {ScreenName} from './navigation';
import {riskOf} from './products/riskPrompts';
import {isScreen, rulesOf} from './screens';
import {filterValue, isRecord, recordOf} from './texts/json';

const DEVELOPER_PAGES: ScreenName[] = ['ConfigPage', 'TestCasePage', 'H5ProtocolTestPage'];

/** With these, a message asks for a login or a permission before the screen opens. */
export const GATES = ['needLogin', 'orgAuth'];

/** Whether there is such a screen, and something from outside, such as a web page or a push message, may open it. */
export const mayOpenFromOutside = (name: unknown): name is ScreenName => {
  const mayOpen = typeof name === 'string' && isScreen(name) && !(isPro() && DEVELOPER_PAGES.includes(name));
  if (!mayOpen) {
    Logger.log('mayOpenFromOutside', 'nothing to do for', name);
  }
  return mayOpen;
};

/** What a screen gets of the parameters that came from outside: see `fromOutside` in `screens.ts`. */
export const paramsFromOutside = (name: ScreenName, params?: object): object | undefined => {
  if (!params) {
    return undefined;
  }
  const {fromOutside} = rulesOf(name);
  const given = recordOf(params);
  // A page is opened by its `url`. With a `source` it would stand in any web screen, under the title of that screen.
  const taken: Record<string, any> = fromOutside
    ? pick(given, [...GATES, ...fromOutside])
    : filterValue(given, ['source']);
  // Only the screen for any page takes the address in it.
  if (name === 'BrowserPage' && recordOf(given.source).uri) {
    taken.url = recordOf(given.source).uri;
  }
  // Beside a client, a portfolio may be somebody else's: see `withPortfolio`.
  if (fromOutside && taken.client_id) {
    delete taken.zuhe_code;
  }
  const left = Object.keys(given).filter((key) => !Object.hasOwn(taken, key));
  if (left.length > 0) {
    Logger.log('mayOpenFromOutside', `${name} takes no ${left.join(', ')} from outside`);
  }
  // A permission doesn't stand in for a statement that the user has to agree to.
  return riskOf(name, taken) ? {...taken, orgAuth: undefined} : taken;
};

/** The listed parameters. One is a record only if a field of it is listed, as in "item.id". */
const pick = (given: Record<string, any>, names: string[]) => {
  const taken: Record<string, any> = {};
  for (const name of names) {
    const [key = '', field] = name.split('.');
    const value = field ? recordOf(given[key])[field] : given[key];
    if (value !== undefined && !isRecord(value)) {
      taken[key] = field ? {...taken[key], [field]: value} : value;
    }
  }
  return taken;
};
