import {isIPhone} from '../../tessara/ScreenMetrics';
import {readDevice} from './host';
import type {Device} from './host.types';

let device: Device | undefined;

/** What the phone is. Asked for once, when something first needs it. */
const known = () => {
  device ??= readDevice();
  return device;
};

export const getDeviceId = () => known().uniqueId;
export const getModel = () => known().model;
export const getManufacturer = () => known().manufacturer;
export const getSystemVersion = () => known().systemVersion;
export const getCarrier = () => known().carrier;
export const getLocale = () => known().locale;
/** The app's version as its users know it. */
export const VersionName = () => (isIPhone ? 'V' : '') + known().appVersion;
