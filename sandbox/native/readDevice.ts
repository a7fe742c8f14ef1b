/*
 * Describes the device to the app with fixed values, except for the stored id, the browser's
 * language and the version from the app's configuration.
 */
import {expo} from '../../app.json';
import type {Device} from '../../src/core/native/host.types';
import {isPage} from './page';

const KEY = 'sandbox device';

/** Stored, so that a browser stays the same device. */
const uniqueId = () => {
  if (!isPage) {
    return 'sandbox-device';
  }
  // A random id is made only on the first visit; later ones find it stored.
  const id = localStorage.getItem(KEY) ?? Math.random().toString(36).slice(2);
  localStorage.setItem(KEY, id);
  return id;
};

export const readDevice = (): Device => ({
  uniqueId: uniqueId(),
  model: 'Sandbox',
  manufacturer: 'Sandbox',
  systemVersion: '15',
  carrier: '',
  locale: isPage ? navigator.language : 'zh-CN',
  appVersion: expo.version,
});
