import {isPro} from './environment';
import {Logger} from './Logger';
import type {ScreenName} from './navigation';
import {pageNameRiskMap} from './products/riskPrompts';
import {idsOfStep, isScreen} from './screens';
import {isRecord} from './texts/json';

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

/**
 * What a screen gets of the parameters that came from outside. Nobody out there may speak in the app's name or decide for the user:
 * see `steps`. A permission doesn't stand in for a statement that the user has to agree to.
 */
export const paramsFromOutside = (name: ScreenName, params?: object): object | undefined => {
  const ids = idsOfStep(name);
  const isTaken = ([key, value]: [string, unknown]) => [...GATES, ...(ids ?? [])].includes(key) && !isRecord(value);
  const taken = ids && params ? Object.fromEntries(Object.entries(params).filter(isTaken)) : params;
  const left = Object.keys(params ?? {}).filter((key) => !Object.hasOwn(taken ?? {}, key));
  if (left.length > 0) {
    Logger.log('mayOpenFromOutside', `${name} is a step, and takes no ${left.join(', ')} from outside`);
  }
  return taken && pageNameRiskMap[name] ? {...taken, orgAuth: undefined} : taken;
};
