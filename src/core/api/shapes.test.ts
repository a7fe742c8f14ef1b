/*
 * Checks how servers' answers are read, in four tables that go from single shapes to whole
 * operations. The first calls shapes directly. The others put a canned answer in place of
 * `globalThis.fetch` and call real operations, so envelope, shape and outcome are tested together.
 * The second table compares the data handed on, the third only success or failure, and the fourth
 * which empty answers an operation takes for real ones. Each case that sends a request sets its
 * own `fetch` first, so the cases don't depend on their order.
 */
import {queryPushSetting, upadteUserInfo} from './account';
import {dtFundSearchProducts, requestDefaultFee} from './calculator';
import {queryPersonas} from './clients';
import {getChaoJiUserInfo, queryMyRank, queryShuoMingDetail, signUpMoniInfo} from './contest';
import {getExamInfo} from './formalExams';
import {queryInstitutionalCertification} from './institution';
import {querySubjectList} from './news';
import {queryJijinZuheYejiBiaoxian} from './portfolios';
import {getFXSCTJ, getRate, queryFundBasic} from './products';
import {createAnalysisReport, getCustomerRemark, getModuleProposalData} from './reports';
import type {Answer} from './request';
import {getSearchPlanList, obtainFundFiltrateDetail} from './screener';
import {doSelfPickList} from './sentiment';
import {
  figure,
  flag,
  isSet,
  later,
  list,
  mapOf,
  maybe,
  moment,
  number,
  orNull,
  record,
  type Shape,
  text,
} from './shapes';
import {queryVisitorClueAnalysis} from './visitorProfile';

/**
 * A shape that contains itself. `later` puts off the use of `branch`, which has no value yet while
 * its own initializer runs. The type is written out because TypeScript can't infer it from an
 * initializer that refers to itself.
 */
type Branch = {name: string; branches?: Branch[]};
const branch: Shape<Branch> = record({name: text, branches: maybe(list(later(() => branch)))});

test.each<[string, Shape<unknown>, unknown, unknown]>([
  ['a text sent as a number', text, 600101, '600101'],
  ['a number sent as a text', number, '3.5', 3.5],
  ['a number that is none yet', number, '--', undefined],
  ['a number left empty', number, ' ', undefined],
  ['a time sent as a text', moment, '2026-12-24 09:44:09', new Date(2026, 11, 24, 9, 44, 9).getTime()],
  ['a time sent as a count', moment, '1700000000', 1_700_000_000],
  ['a time left empty', moment, '', undefined],
  ['a figure, shown as it came', figure, '3.50%', '3.50%'],
  ['a switch sent as a number', flag, 0, false],
  ['a switch sent as a text', flag, '1', true],
  ['a switch that is off, as a text', flag, 'false', false],
  ['a yes sent as a date', isSet, '2026-12-24', true],
  ['a yes sent as a record', isSet, {date: '2026-12-24'}, true],
  ['a no sent as a text', isSet, '0', false],
  ['a no sent as an empty record', isSet, {}, false],
  ['a list with holes', list(record({name: text})), [null, {name: '甲'}, '乙'], [{name: '甲'}]],
  ['a map with holes', mapOf(number), {近一月: '1.2', 近一年: null}, {近一月: 1.2}],
  ['a list in place of a map', mapOf(number), [1], undefined],
  ['nobody', orNull(record({name: text})), null, null],
  ["a page in a record's place", orNull(record({name: text})), '<html>', undefined],
  [
    'a record that lacks what is promised',
    record({name: text, rate: figure, sum: number, rows: list(text), note: maybe(text), age: maybe(number)}),
    {name: 7, rows: {}, note: null, age: [], extra: 1},
    {name: '7', rate: null, sum: Number.NaN, rows: [], extra: 1},
  ],
  [
    'records within their own kind',
    branch,
    {name: '总行', branches: [null, {branches: [{name: 7}]}]},
    {name: '总行', branches: [{name: '', branches: [{name: '7'}]}]},
  ],
])('%s', (_, shape, sent, read) => {
  // `toEqual` takes a field that is undefined for a missing one, and NaN for equal to NaN. The row
  // with `note`, `age` and `sum` relies on this.
  expect(shape(sent)).toEqual(read);
});

/**
 * Each wrapper fixes the arguments and leaves only the callback open, so that one table can hold
 * operations with different parameters.
 */
const funds = (callback: jest.Mock) => queryFundBasic(['000001'], callback);
const rates = (callback: jest.Mock) => getRate('国有银行', callback);
const shares = (callback: jest.Mock) => getFXSCTJ('WTQX', callback);
const plans = (callback: jest.Mock) => getSearchPlanList(callback);

// The last column is the data handed on; undefined there stands for a failure. Empty answers are
// replaced before the shape can refuse them: {} for a list gives [], and [] for a map gives {}. An
// answer of the wrong kind with something in it, such as 7 for a map, fails.
test.each<[string, (callback: jest.Mock) => Promise<unknown>, unknown, unknown]>([
  ['a null row', funds, [null, {fund_code: '000001', start_date: null}], [{fund_code: '000001', start_date: ''}]],
  ['nothing for a list', funds, null, []],
  ['an empty record for a list', funds, {}, []],
  ['an empty list for a map', shares, [], {}],
  [
    'a plan without its kind',
    plans,
    [{plan_id: 'S1', plan_name: '稳健'}],
    [{plan_id: 'S1', plan_name: '稳健', type: 0}],
  ],
  ['a text for a list', funds, '暂无', undefined],
  ['a record for a list', rates, {date: '2026-01-05'}, undefined],
  ['a number for a map', shares, 7, undefined],
])('an operation that is answered %s', async (_, ask, data, handedOn) => {
  // The answer has the envelope and the success code, so a failure here can come only from reading
  // `data`. The whole list of calls is compared, so the callback must be called exactly once. []
  // and {} are truthy, so only undefined picks the failure.
  globalThis.fetch = async () => new Response(JSON.stringify({status_code: '000', data}));
  const callback = jest.fn();
  await ask(callback);
  expect(callback.mock.calls).toEqual([
    handedOn ? [true, handedOn, null, 0] : [false, '服务器异常，请重试', null, expect.any(Number)],
  ]);
});

/**
 * These operations differ in how much of an answer they need, from a save that is content with the
 * code alone to a paper that must have a field the shape knows.
 */
const save = (callback: jest.Mock) => upadteUserInfo('王磊', callback);
const paper = (callback: jest.Mock) => getExamInfo('7', callback);
const create = (callback: jest.Mock) => createAnalysisReport('甲', 'report', null, null, callback);
const persona = (callback: jest.Mock) => queryPersonas('7', 'N', callback);
const tryOut = (callback: jest.Mock) => signUpMoniInfo('CJ2026', callback);
const success = (data?: unknown) => JSON.stringify({status_code: '000', data});

// The last column is the expected `isSucc`. `success()` leaves `data` out altogether, since
// `JSON.stringify` drops undefined. The gateway's answer is valid JSON but has no envelope, and
// that alone makes the save fail. For the paper, {reason: 'busy'} has no known field and fails,
// while `title` by itself is enough.
test.each<[string, (callback: jest.Mock) => Promise<unknown>, string, boolean]>([
  ['a save that the server confirms', save, success(), true],
  ["a save that a hotel's login page answers", save, '<html>Wi-Fi</html>', false],
  ['a save that a gateway answers', save, '{"error":"busy"}', false],
  ['a record without anything in it', paper, success({}), false],
  ['a record with nothing that is known', paper, success({reason: 'busy'}), false],
  ['no record', paper, success(null), false],
  ["a new report's id", create, success(7), true],
  ['no id', create, success(''), false],
  ['a person of whom nothing is known', persona, success({}), false],
  ['a person of whom something is', persona, success({id: 7}), true],
  ['a portfolio that is still being made', tryOut, success(null), true],
  ['a record that lacks a field', paper, success({title: '合规考试'}), true],
])('%s counts as what it is', async (_, ask, answer, isSucc) => {
  // A `Response` body can be read only once, so each call of `fetch` makes a new one.
  globalThis.fetch = async () => new Response(answer);
  const callback = jest.fn();
  await ask(callback);
  expect(callback.mock.calls.map(([outcome]) => outcome)).toEqual([isSucc]);
});

/**
 * These are judged by the awaited result, not by a callback. In the table below,
 * `nothing.slice(1)` takes {} out of the empty answers: a saved plan without conditions is a real
 * plan, but null, '' and [] are none. A fund's fees need both numbers, so {sg: '0.15', sh: 0}
 * passes, while an `sh` that is missing or '' fails.
 */
const card = () => getModuleProposalData('7', 'card', 'proposal');
const fees = () => requestDefaultFee({pratetype: '0', money: '100', qrkcode: '000001', sdate: '', edate: ''});
const signUpForm = () => getChaoJiUserInfo('CJ2026');
const notes = () => getCustomerRemark('7');
const plan = () => obtainFundFiltrateDetail('7');
const nothing = [{}, null, '', []];

/** A form would be filled with an empty answer, and then saved over what the servers have. */
test.each<[string, () => Answer, {isNone: unknown[]; isSome: unknown[]}]>([
  [
    "a proposal's card",
    card,
    {
      isNone: [...nothing, ...nothing.slice(1).map((proposal) => ({proposal}))],
      isSome: [{proposal: {}}, {proposal: {personal_card: null}}],
    },
  ],
  [
    'the push settings',
    () => queryPushSetting(),
    {isNone: [...nothing, {home_page: null}, {visitor: {}}], isSome: [{visitor: {id: 4, value: false}}]},
  ],
  [
    "a contest's form",
    signUpForm,
    {isNone: [...nothing, {participant: {name: '甲'}}], isSome: [{relation: [{field_key: 'name'}]}]},
  ],
  [
    "a fund's fees",
    fees,
    {isNone: [...nothing, {sg: '0.15'}, {sg: '0.15', sh: ''}, {sg: '--', sh: '0.50'}], isSome: [{sg: '0.15', sh: 0}]},
  ],
  ['the notes of a talk', notes, {isNone: ['', []], isSome: [{}, null]}],
  ['a saved plan', plan, {isNone: nothing.slice(1), isSome: [{}, {categories: null}, {categories: {company: null}}]}],
  ['what a visitor has read', () => queryVisitorClueAnalysis('7'), {isNone: ['暂无'], isSome: nothing}],
  ["a contest's rules", () => queryShuoMingDetail('CJ2026'), {isNone: ['暂无'], isSome: nothing}],
  ['a search without hits', () => dtFundSearchProducts(1, 20, '茶'), {isNone: ['暂无'], isSome: nothing}],
  ['a place among others', () => queryMyRank('R', 'CJ2026'), {isNone: ['暂无'], isSome: nothing}],
  ['a membership', () => queryInstitutionalCertification(), {isNone: ['暂无'], isSome: nothing}],
  ['what is watched', () => doSelfPickList('fund'), {isNone: ['暂无'], isSome: [...nothing, {fund: null}]}],
  ['what was found', () => querySubjectList(1, 20, '茶'), {isNone: ['暂无'], isSome: [...nothing, {data: null}]}],
  [
    'what a new portfolio has yielded',
    () => queryJijinZuheYejiBiaoxian('P1', 'day', 1),
    {isNone: ['暂无'], isSome: [...nothing, {data: null}]},
  ],
])('%s is told from none', async (_, ask, {isNone, isSome}) => {
  // `includes` compares objects by identity. It works because `data` comes out of these same
  // arrays; a copy of {} would not be found. `data` stands on both sides so that a failed
  // comparison shows which sample it was.
  for (const data of [...isNone, ...isSome]) {
    globalThis.fetch = async () => new Response(success(data));
    const {isSucc} = await ask();
    expect({data, isSucc}).toEqual({data, isSucc: isSome.includes(data)});
  }
});
