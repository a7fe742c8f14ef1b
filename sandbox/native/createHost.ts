import type {Device, Host} from '../../src/core/native/host.types';
import {browserCookies, type CookieStore} from './cookies';
import {createTLIMModule} from './TLIMModule';
import {createUserModule} from './UserModule';

/** What a stand-in has around it: a way to raise events in the app, and the cookies that it shares with the servers. */
export type Surroundings = {emit: (event: string, payload?: unknown) => void; cookies: CookieStore};

/** Plays the app's native part, in a browser and in tests. */
export const createHost = (emit: Surroundings['emit'], cookies: CookieStore = browserCookies()) => {
  const surroundings = {emit, cookies};
  const host: Partial<Host> = {
    UserModule: createUserModule(surroundings),
    TLIMModule: createTLIMModule(surroundings),
  };
  const readDevice = (): Device => ({
    uniqueId: 'sandbox-device',
    model: 'Sandbox',
    manufacturer: 'Sandbox',
    systemVersion: '15',
    carrier: '',
    locale: 'zh-CN',
    appVersion: '1.0.0',
  });
  return {host, readDevice};
};
