/*
 * Only tells the user that a browser can't forbid screenshots; clearing does nothing.
 */
import type {Host} from '../../src/core/native/host.types';
import {notice} from './page';

export const createForbidShot = (): Host['forbidShot'] => ({
  setFlag: () => notice('浏览器无法禁止截屏'),
  clearFlag: () => {},
});
