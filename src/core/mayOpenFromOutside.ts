import {isPro} from './environment';
import {Logger} from './Logger';
import type {ScreenName} from './navigation';
import {pageNameRiskMap} from './products/riskPrompts';
import {isScreen, isStep} from './screens';

const DEVELOPER_PAGES: ScreenName[] = ['ConfigPage', 'TestCasePage', 'H5ProtocolTestPage'];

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
export const paramsFromOutside = <Params extends object>(name: ScreenName, params?: Params): Params | undefined => {
  if (isStep(name)) {
    return undefined;
  }
  return params && pageNameRiskMap[name] ? {...params, orgAuth: undefined} : params;
};
