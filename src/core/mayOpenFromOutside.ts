import {isPro} from './environment';

const DEVELOPER_PAGES = ['ConfigPage', 'TestCasePage', 'H5ProtocolTestPage'];

/** Whether something from outside, such as a web page or a push message, may open this screen. */
export const mayOpenFromOutside = (pageName: string) => !(isPro() && DEVELOPER_PAGES.includes(pageName));
