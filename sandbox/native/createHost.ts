import type {Host} from '../../src/core/native/host.types';
import {createCaptureModule} from './CaptureModule';
import {type CookieStore, keepCookies, pageCookies} from './cookies';
import {createFastImageView} from './FastImageView';
import {createFileManagerModule} from './FileManagerModule';
import {createFirstPageModule} from './FirstPageModule';
import {createNativeShareManager} from './NativeShareManager';
import {readDevice} from './readDevice';
import {createTLIMModule} from './TLIMModule';
import {createUserModule} from './UserModule';
import {createVoiceModule} from './VoiceModule';
import {createZCJSReportModule} from './ZCJSReportModule';

/** What a stand-in has around it: a way to raise events in the app, and the cookies that it shares with the servers. */
export type Surroundings = {emit: (event: string, payload?: unknown) => void; cookies: CookieStore};

/** Plays the app's native part, in a browser and in tests. */
export const createHost = (
  emit: Surroundings['emit'],
  cookies = typeof document === 'undefined' ? keepCookies() : pageCookies,
) => {
  const surroundings = {emit, cookies};
  const host: Host = {
    UserModule: createUserModule(surroundings),
    NativeShareManager: createNativeShareManager(),
    CaptureModule: createCaptureModule(),
    FileManagerModule: createFileManagerModule(surroundings),
    TLIMModule: createTLIMModule(surroundings),
    VoiceModule: createVoiceModule(surroundings),
    ZCJSReportModule: createZCJSReportModule(),
    FirstPageModule: createFirstPageModule(),
    FastImageView: createFastImageView(),
  };
  return {host, readDevice};
};
