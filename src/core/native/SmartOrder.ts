import {askHostWithin} from './askHost';

/** Whether a stock can be followed: 0 yes, 1 it is already, 2 there is no more room. */
export const isSelfCode = async (code: string, market: string) =>
  (await askHostWithin('SmartOrder', 'isAllowAddSelfStock', code, market))?.status;

/** Whether a chart's indicator can be set: 0 yes. */
export const isIndex = async (name: string, status: string) =>
  (await askHostWithin('SmartOrder', 'isAllowAddIndex', name, status))?.status;

/** Whether nobody is signed in. True as well when the host gives no answer. */
export const isUserTemp = async () => (await askHostWithin('SmartOrder', 'isUserTemp'))?.result !== false;
