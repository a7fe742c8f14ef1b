import type {Host} from '../../src/core/native/host.types';
import type {Surroundings} from './createHost';

/** The native part of a trading app. This app isn't one, so stocks can't be added to a watch list, nor indicators to a chart. */
export const createSmartOrder = ({cookies}: Surroundings): Host['SmartOrder'] => ({
  isAllowAddSelfStock: async () => ({status: 0}),
  isAllowAddIndex: async () => ({status: 0}),
  isUserTemp: async () => ({result: !cookies.read().userid}),
});
