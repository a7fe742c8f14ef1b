import type {Host} from '../../src/core/native/host.types';
import {isPage} from './page';

/** In a browser, these texts and the app's own storage lie in the same place. Both have a "localData", so these get a prefix. */
const nameOf = (key: string) => `TalvoHost:${key}`;

export const createTalvoHost = (): Host['TalvoHost'] => {
  const kept = new Map<string, string>();
  return isPage
    ? {
        getDatafromApp: async (key) => localStorage.getItem(nameOf(key)),
        saveDatatoApp: (key, value) => localStorage.setItem(nameOf(key), value),
      }
    : {
        getDatafromApp: async (key) => kept.get(key) ?? null,
        saveDatatoApp: (key, value) => {
          kept.set(key, value);
        },
      };
};
