import {NativeModules} from 'react-native';
import {
  getCarrierSync,
  getManufacturerSync,
  getModel,
  getSystemVersion,
  getUniqueIdSync,
  getVersion,
} from 'react-native-device-info';
import type {Device, Host} from './host.types';

/** The modules of the app's native part. An older version of it may lack some of them. */
export const host: Partial<Host> = NativeModules;

export const readDevice = (): Device => ({
  uniqueId: getUniqueIdSync(),
  model: getModel(),
  manufacturer: getManufacturerSync(),
  systemVersion: getSystemVersion(),
  carrier: getCarrierSync(),
  locale: Intl.DateTimeFormat().resolvedOptions().locale,
  appVersion: getVersion(),
});
