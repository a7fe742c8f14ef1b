import type {Host} from '../../src/core/native/host.types';
import {isPage} from './page';

/** A browser's page keeps the texts beside the app's own storage, which has a "localData" too. */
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
