/*
 * Puts `obtainFundFiltrateData` through one sequence of server answers for a single path. The
 * steps share what the phone has stored, so their order matters: what one step keeps decides
 * whether the next calls `fetch`.
 */
import {GlobalData} from '../GlobalData';
import {saveFundSearchFiltrateData} from '../StorageUtils';
import {obtainFundFiltrateData} from './screener';

const options = [{zimu: 'C', data: [{code: '1', name: '澈衡基金'}]}];

/**
 * A new mock for each call, so `isAsked` tells of this load alone.
 */
const load = async (answer: string) => {
  globalThis.fetch = jest.fn(async () => new Response(answer));
  const {isSucc, data} = await obtainFundFiltrateData('fund/company/all');
  return {outcome: [isSucc, data], isAsked: jest.mocked(fetch).mock.calls.length > 0};
};

test('options are asked for once a day, and only real ones are kept', async () => {
  GlobalData.openLog = false;
  jest.setSystemTime(new Date(2026, 11, 22, 23, 50));
  const success = JSON.stringify({status_code: '000', data: options});

  // None of these three answers is stored, so the fourth load still has to ask.
  expect(await load('<html>Bad gateway</html>')).toMatchObject({isAsked: true});
  expect(await load('{"status_code":"000","data":[]}')).toEqual({outcome: [true, []], isAsked: true});
  expect(await load('{"status_code":"900","status_msg":"no"}')).toEqual({outcome: [false, 'no'], isAsked: true});
  expect(await load(success)).toEqual({outcome: [true, options], isAsked: true});
  expect(await load(success)).toEqual({outcome: [true, options], isAsked: false});

  // A record can't be read as a list, so it counts as nothing kept.
  await saveFundSearchFiltrateData('fund/company/all', {damaged: true});
  expect(await load(success)).toEqual({outcome: [true, options], isAsked: true});

  // Only twenty minutes later, but past midnight: the calendar day counts, not 24 hours.
  jest.setSystemTime(new Date(2026, 11, 23, 0, 10));
  expect(await load(success)).toEqual({outcome: [true, options], isAsked: true});
});
