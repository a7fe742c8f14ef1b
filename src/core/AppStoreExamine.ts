import {isIPhone} from '../tessara/ScreenMetrics';

/** The event that a store's review of this version has begun or ended. All screens draw themselves again. */
export const EMITTER_APPSTOREEXAMINE = 'ChangeAppStoreExamineStatus';

/** Whether a store is reviewing this version. Only the iPhone's store asks for it. */
export const AppStoreExamine = {isExamine: isIPhone};

/** Asks the server which version is under review. There is none on this platform, so nobody is called back. */
export const getVersionInfo = (_retries: number, _callback?: () => void) => {};
