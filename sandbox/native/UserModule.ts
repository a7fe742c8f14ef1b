import type {Host} from '../../src/core/native/host.types';
import type {Surroundings} from './createHost';

export const createUserModule = ({cookies}: Surroundings): Host['UserModule'] => ({
  cookiesValid: (_url, answer) => answer(Boolean(cookies.read().userid)),
  getCookies: (_url, answer) => answer(cookies.read()),
  setCookies: (_url, texts) => {
    for (const text of texts) {
      cookies.write(text);
    }
  },
  // A browser has but one store.
  syncCookies: () => {},
  clearWebviewCookies: (answer) => {
    for (const name of Object.keys(cookies.read())) {
      if (name !== 'scenario') {
        cookies.write(`${name}=; path=/; Max-Age=0`);
      }
    }
    answer();
  },
});
