import {isIPhone} from '../tessara/ScreenMetrics';

/** Whether a store is reviewing this version. Only the iPhone's store asks for it. */
export const AppStoreExamine = {isExamine: isIPhone};

/** Asks the server which version is under review. There is none on this platform, so nobody is called back. */
export const getVersionInfo = (_retries: number, _callback?: () => void) => {};
