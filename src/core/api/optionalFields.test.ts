/*
 * Checks what the API functions put on the wire, by swapping the global `fetch` for a mock and
 * reading the arguments of its last call. Each table row pairs a deferred call with the JSON body
 * it must produce, and a separate test covers a query string. The mock and the user id are global
 * state, so they have to be in place before a request starts.
 */
import {GlobalData} from '../GlobalData';
import {createTemplate, type DingtouTemplate} from './calculator';
import {getTrainQuestion} from './exams';
import {marketingShareList, marketingUnreadMsgReadAll} from './marketing';
import {queryNewsAnalysis} from './news';
import {createAnalysisReport, editAnalysisModuleSetProposal} from './reports';
import {queryFundManagerChange} from './sentiment';

const template: DingtouTemplate = {content: [], showTogether: '0', startDateIsFirstPay: '0'};

/** The servers tell "not given" from "null" and from "empty". */
test.each<[string, () => Promise<unknown>, unknown]>([
  [
    'a report without a client',
    () => createAnalysisReport('', 'report', null, null),
    {report_name: '', type: 'report'},
  ],
  [
    'one with nothing in it',
    () => createAnalysisReport('甲', 'report', 3, []),
    {report_name: '甲', type: 'report', client_risk_rating: 3, client_position: []},
  ],
  [
    'a part of a proposal under its own name',
    () => editAnalysisModuleSetProposal('7', 'module', 'balance', []),
    {report_id: '7', module: 'module', type: 'balance', module_config: []},
  ],
  ['all that was shared', () => marketingShareList(1, 20, '', '', ''), {page: 1, count: 20}],
  ['all clues are read', () => marketingUnreadMsgReadAll(), {}],
  ['the reading of all visitors', () => queryNewsAnalysis(undefined), {}],
  [
    'the first question of a training',
    () => getTrainQuestion(201, 'u1', null, null, null, null),
    {subject_id: 201, user_id: 'u1'},
  ],
  [
    "a template that brings another user's id",
    () => createTemplate(Object.assign({}, template, {uid: 'u9', type: 2})),
    {params: {...template, uid: 'u1', type: 0}},
  ],
])('%s', async (_, ask, body) => {
  // The template row depends on this id: it passes "u9" and expects "u1" in the body.
  GlobalData.userInfo.userId = 'u1';
  const send = jest.fn(async (_address: string, _options: RequestInit) => new Response('{}'));
  globalThis.fetch = send as typeof fetch;
  await ask();
  // Parsing the sent text tells null from absent: a null rating turned into undefined leaves no
  // key, while an empty `client_position` stays as [].
  expect(JSON.parse(`${send.mock.lastCall?.[1].body}`)).toEqual(body);
});

test('a filter that is not set stays out of the address', async () => {
  const send = jest.fn(async (_address: string) => new Response('{}'));
  globalThis.fetch = send as typeof fetch;
  await queryFundManagerChange('20', 1, 'fundCompany', null, undefined);
  // The closing `$` makes the test fail if either unset filter adds anything after `org_type`.
  expect(send.mock.lastCall?.[0]).toMatch(/manage_change\?limit=20&page=1&org_type=fundCompany$/);
});
