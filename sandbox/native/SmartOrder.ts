import type {Host} from '../../src/core/native/host.types';
import type {Surroundings} from './createHost';

/** This app trades nothing: no stock can be followed here, and no chart has an indicator. */
export const createSmartOrder = ({cookies}: Surroundings): Host['SmartOrder'] => ({
  isAllowAddSelfStock: async () => ({status: 0}),
  isAllowAddIndex: async () => ({status: 0}),
  isUserTemp: async () => ({result: !cookies.read().userid}),
});
