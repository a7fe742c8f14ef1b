import type {Host, HostEvents} from '../../src/core/native/host.types';
import {createCaptureModule} from './CaptureModule';
import {type CookieStore, keepCookies, pageCookies} from './cookies';
import {createFastImageView} from './FastImageView';
import {createFileManagerModule} from './FileManagerModule';
import {createFirstPageModule} from './FirstPageModule';
import {type Files, keepFiles, pageFiles} from './files';
import {createForbidShot} from './forbidShot';
import {createImageUpload} from './ImageUpload';
import {createNativeShareManager} from './NativeShareManager';
import {isPage} from './page';
import {createSmartOrder} from './SmartOrder';
import {createTalvoHost} from './TalvoHost';
import {createTalvoSpeech} from './TalvoSpeech';
import {createTLIMModule} from './TLIMModule';
import {createUserModule} from './UserModule';
import {createVoiceModule} from './VoiceModule';
import {createZCJSReportModule} from './ZCJSReportModule';

/** Raises an event in the app. */
export type Emit = <Event extends keyof HostEvents>(event: Event, ...payload: HostEvents[Event]) => void;

/** What the played modules need from outside. */
export type Surroundings = {
  emit: Emit;
  /** The cookies that the app shares with the servers. */
  cookies: CookieStore;
  files: Files;
  fetch: (url: string, options?: RequestInit) => Promise<Response>;
  /** The chat's server. A page finds it at its own address; elsewhere there is no chat without this. */
  chatAddress?: string;
};

/** Plays the app's native part, in a browser and in tests. */
export const createHost = ({
  emit,
  cookies = isPage ? pageCookies : keepCookies(),
  files = isPage ? pageFiles : keepFiles(),
  fetch = (...request) => globalThis.fetch(...request),
  chatAddress,
}: Partial<Surroundings> & Pick<Surroundings, 'emit'>): Host => {
  const surroundings = {emit, cookies, files, fetch, chatAddress};
  return {
    UserModule: createUserModule(surroundings),
    NativeShareManager: createNativeShareManager(),
    CaptureModule: createCaptureModule(),
    FileManagerModule: createFileManagerModule(surroundings),
    TLIMModule: createTLIMModule(surroundings),
    VoiceModule: createVoiceModule(surroundings),
    ZCJSReportModule: createZCJSReportModule(surroundings),
    FirstPageModule: createFirstPageModule(),
    forbidShot: createForbidShot(),
    TalvoHost: createTalvoHost(),
    SmartOrder: createSmartOrder(surroundings),
    TalvoSpeech: createTalvoSpeech(surroundings),
    ImageUpload: createImageUpload(surroundings),
    FastImageView: createFastImageView(),
  };
};
