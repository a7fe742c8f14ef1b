import {isPro} from './environment';

const DEVELOPER_PAGES = ['ConfigPage', 'TestCasePage', 'H5ProtocolTestPage'];

/** Asks for consent before the app runs, and has no way back. */
const FIRST_PAGE = 'LaunchScreen';

/** Whether something from outside, such as a web page or a push message, may open this screen. */
export const mayOpenFromOutside = (pageName: string) =>
  pageName !== FIRST_PAGE && !(isPro() && DEVELOPER_PAGES.includes(pageName));
