import {isPro} from './environment';
import {Logger} from './Logger';
import type {ScreenName} from './navigation';
import {isScreen} from './screens';

const DEVELOPER_PAGES: ScreenName[] = ['ConfigPage', 'TestCasePage', 'H5ProtocolTestPage'];

/** Whether there is such a screen, and something from outside, such as a web page or a push message, may open it. */
export const mayOpenFromOutside = (name: unknown): name is ScreenName => {
  const mayOpen = typeof name === 'string' && isScreen(name) && !(isPro() && DEVELOPER_PAGES.includes(name));
  if (!mayOpen) {
    Logger.log('mayOpenFromOutside', 'nothing to do for', name);
  }
  return mayOpen;
};
