/*
 * Plays the fund search screen against a sandbox server and checks what it asks for, shows and
 * passes on to the editor. `play.fetch` is wrapped so that each search is recorded in `asked` and
 * its answer can be held back or made to fail through `hold`. `open` renders the screen and
 * returns the steps a user can take, including what other screens hand back. Time is simulated, so
 * each step must end with `pass`, which lets requests and timers finish before anything is
 * checked.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {FundFilterPlan} from '../../../core/api/screener';
import {NEW_DAY} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {Toast} from '../../../tessara/Toast';
import type {FiltrateResult} from '../plans/plans';
import {FundFilterSearchPage} from './FundFilterSearchPage';

const play = playSandbox();

/**
 * The parts of a search request that the tests look at. A plan is sent by its id, unsaved
 * conditions as `filter_term`.
 */
type Question = {
  page: number;
  plan_id?: string;
  filter_term?: FundFilterPlan;
  fund_sort: {index: string; order: number};
  search_model: {model_mark: number; attribute_value: number};
};

/**
 * All searches since the start of the test, oldest first. It is emptied in place, as the wrapped
 * `fetch` keeps adding to this same array.
 */
const asked: Question[] = [];
/** Each answer with funds waits for the promise that this returns. */
let hold: () => Promise<unknown> | undefined;
let told: jest.SpyInstance;

// Mocks are restored before `Toast.show` is replaced; the other way round, the new spy would be
// removed again.
beforeEach(() => {
  asked.length = 0;
  jest.restoreAllMocks();
  hold = () => undefined;
  told = jest.spyOn(Toast, 'show').mockImplementation();
  GlobalData.localData.is_first_open_fund_friter = false;
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const {pathname} = new URL(request.url);
    // A body can be read only once, so a clone is read and the request itself stays usable for the
    // sandbox.
    const question = await request.clone().json();
    if (pathname.endsWith('/fund/search')) {
      asked.push(question);
      // The answer is made before the wait, so a late one still holds the funds of the moment it
      // was asked for. If `hold` rejects, the search fails as it would without a network.
      const answer = await fetch(request);
      await hold();
      return answer;
    }
    return fetch(request);
  };
});

/**
 * Moves the clock on by 4 × 400 = 1600 ms. Separate `act` calls let React draw in between, so that
 * a request started by one answer gets its turn too.
 */
const pass = async () => {
  for (let i = 0; i < 4; i += 1) {
    await act(() => jest.advanceTimersByTimeAsync(400));
  }
};

/**
 * Takes the last match, since the same text can be on the screen more than once.
 */
const press = async (text: string) => {
  fireEvent.press(screen.getAllByText(text).at(-1) as never);
  await pass();
};

/**
 * The returned steps belong to this one rendering, and those that wait must be awaited before the
 * next one.
 */
const open = async () => {
  const {navigation, cover, uncover} = playNavigation();
  render(<FundFilterSearchPage navigation={navigation} route={{key: 'a', name: 'FundFilterSearchPage'}} />);
  await pass();
  // Looks at the latest navigation each time it is called, so it must follow the press that opens
  // a screen.
  const opened = () => navigation.navigate.mock.lastCall as [string, any];
  /** Plays the screen that was opened: it hands back the result and closes. */
  const answer = async (result: unknown) => {
    // The callback runs while the search is still covered, because the real screens hand back
    // their result before they close.
    cover();
    act(() => opened()[1].callback(result));
    uncover();
    await pass();
  };
  const drop = () => press('基金检索');
  // Returns the parameters that the editor was opened with, which show what the search believes is
  // chosen.
  const edit = () => {
    fireEvent.press(screen.getByLabelText('筛选'));
    return opened()[1];
  };
  return {
    answer,
    // Returns to the search without any result, as after the back key.
    comeBack: () => {
      cover();
      uncover();
      return pass();
    },
    drop,
    edit,
    choose: async (plan: string) => {
      await drop();
      await press(plan);
    },
    /** Opens the editor, which hands back this result. */
    take: async (result: Partial<FiltrateResult>) => {
      edit();
      await answer({name: '', plan: null, filtrateType: 0, ...result});
    },
    /** Opens the list of plans, which hands back the plan at this place. */
    leaveList: async (index: number | null) => {
      await drop();
      await press('编辑方案');
      const planList = play.world().managers[0].searchPlans.map(({categories, ...plan}) => plan);
      await answer({planList, index});
    },
  };
};

type Opened = Awaited<ReturnType<typeof open>>;

const HELD: FundFilterPlan = {scale: [10]};
/**
 * Holds code and name, as the editor needs both. The server is sent only the codes, so the cases
 * below expect ['000011'].
 */
const NAMED: FundFilterPlan = {fund_codes: [{code: '000011', name: '珩信远见灵活配置混合A'}]};
const CAUTIOUS = '回撤小的偏股基金';
const WATCHED = '重点跟踪';
const PROMPT = '请选择筛选方案';
/**
 * Neither a plan nor conditions in the question, so the search covers all funds.
 */
const ALL = {};

/** A new plan: the server knows it before the editor hands it back. */
const save = ({take}: Opened, filtrateType: number) => {
  const categories = filtrateType ? NAMED : HELD;
  play.world().managers[0].searchPlans.unshift({plan_id: 'S9', plan_name: '新的', type: filtrateType, categories});
  return take({name: '新的', plan: categories, filtrateType, planId: 'S9'});
};

/**
 * Deletes the plan on the server only. The screen doesn't know until it loads the plans again or
 * is handed a new list.
 */
const remove = (id: string) => {
  const [user] = play.world().managers;
  user.searchPlans = user.searchPlans.filter(({plan_id}) => plan_id !== id);
};

// After the last step: the question to the server, the title, the editor's parameters, and whether a toast counts the funds.
test.each<[string, ((page: Opened) => unknown)[], object, string, object, boolean]>([
  ['nothing chosen', [], ALL, PROMPT, {filtrateType: 0}, false],
  ['a plan', [(to) => to.choose(CAUTIOUS)], {plan_id: 'S1'}, CAUTIOUS, {filtrateType: 0, planId: 'S1'}, true],
  [
    'a plan that is a list of funds, after unsaved conditions',
    [(to) => to.take({plan: HELD}), (to) => to.choose(WATCHED)],
    {plan_id: 'S2'},
    WATCHED,
    {filtrateType: 1, planId: 'S2'},
    true,
  ],
  [
    'the same plan again',
    [(to) => to.choose(WATCHED), (to) => to.choose(WATCHED)],
    {plan_id: 'S2'},
    WATCHED,
    {filtrateType: 1, planId: 'S2'},
    false,
  ],
  [
    'no limit any more',
    [(to) => to.take({plan: HELD}), (to) => to.choose(WATCHED), (to) => to.choose('不限')],
    ALL,
    PROMPT,
    {filtrateType: 0},
    false,
  ],
  [
    'unsaved conditions, after a plan',
    [(to) => to.choose(WATCHED), (to) => to.take({plan: HELD})],
    {filter_term: HELD},
    PROMPT,
    {filtrateType: 0, filtrateData: HELD},
    true,
  ],
  [
    'the same conditions again',
    [(to) => to.take({plan: HELD}), (to) => to.take({plan: {...HELD}})],
    {filter_term: HELD},
    PROMPT,
    {filtrateType: 0, filtrateData: HELD},
    false,
  ],
  [
    'an unsaved list of funds',
    [(to) => to.take({plan: NAMED, filtrateType: 1})],
    {filter_term: {fund_codes: ['000011']}},
    PROMPT,
    {filtrateType: 1, filtrateData: NAMED},
    true,
  ],
  [
    'conditions emptied in the editor',
    [(to) => to.take({plan: HELD}), (to) => to.take({plan: null})],
    ALL,
    PROMPT,
    {filtrateType: 0},
    true,
  ],
  ['a new plan', [(to) => save(to, 0)], {plan_id: 'S9'}, '新的', {filtrateType: 0, planId: 'S9'}, true],
  ['a new plan of funds', [(to) => save(to, 1)], {plan_id: 'S9'}, '新的', {filtrateType: 1, planId: 'S9'}, true],
  [
    'another plan from the list of plans',
    [(to) => to.choose(CAUTIOUS), (to) => to.leaveList(1)],
    {plan_id: 'S2'},
    WATCHED,
    {filtrateType: 1, planId: 'S2'},
    true,
  ],
  [
    'the plan deleted in that list: what was chosen before it applies again',
    [
      (to) => to.take({plan: NAMED, filtrateType: 1}),
      (to) => to.choose(CAUTIOUS),
      () => remove('S1'),
      (to) => to.leaveList(null),
    ],
    {filter_term: {fund_codes: ['000011']}},
    PROMPT,
    {filtrateType: 1, filtrateData: NAMED},
    false,
  ],
  [
    'the plan deleted elsewhere, then another sort',
    [(to) => to.choose(CAUTIOUS), () => remove('S1'), (to) => to.comeBack(), () => press('单位净值')],
    ALL,
    PROMPT,
    {filtrateType: 0},
    false,
  ],
])('%s', async (_name, steps, searched, title, editor, isCounted) => {
  const page = await open();
  for (const step of steps) {
    // Cleared before each step, so that only toasts of the last one are counted below.
    told.mockClear();
    await step(page);
  }
  const {plan_id, filter_term} = asked.at(-1) as Question;
  // The two undefined fields are overwritten by what the case expects. A case that names only a
  // plan thus also demands that no conditions were sent.
  expect({plan_id, filter_term}).toEqual({plan_id: undefined, filter_term: undefined, ...searched});
  expect(screen.getByText(title)).toBeVisible();
  // Opening the editor comes after the checks of question and title, as it leads away from the
  // screen.
  expect(page.edit()).toEqual({...editor, callback: expect.any(Function)});
  // Other toasts may appear as well, so only those that tell the number of funds are counted.
  const counts = told.mock.calls.flat().filter((text) => /^总共\d+支基金$/.test(text));
  expect(counts).toHaveLength(isCounted ? 1 : 0);
});

test('a plan that is saved before the list of plans has come is searched by its name, and can be edited', async () => {
  const {fetch} = play;
  // Requests with "plan" in their address never get an answer, so the screen has to manage with
  // what the editor handed back.
  play.fetch = (request) => (/plan/.test(request.url) ? new Promise(() => {}) : fetch(request));
  const page = await open();
  await save(page, 1);
  expect(asked.at(-1)?.plan_id).toBe('S9');
  expect(screen.getByText('新的')).toBeVisible();
  expect(page.edit()).toMatchObject({filtrateType: 1, planId: 'S9'});
});

test('a late answer for a table that the user has left isn’t counted for the new plan', async () => {
  const {choose} = await open();
  const release: (() => void)[] = [];
  // Every search from here on waits, and its release is stored in the order of asking.
  hold = () => new Promise<void>((resolve) => release.push(resolve));
  await press('近1月');
  await press('业绩排行');
  await choose(WATCHED);
  // Lets the answers go one by one, oldest first. The calls add up and are never cleared, so the
  // two empty lists prove that the first two answers stayed silent, and the last that just one
  // toast came in all.
  for (const [i, counts] of [[], [], [['总共12支基金']]].entries()) {
    release[i]?.();
    await pass();
    expect(told.mock.calls).toEqual(counts);
  }
});

test('the old funds stay when they can’t be loaded again, but not when another order was asked for', async () => {
  await open();
  hold = () => Promise.reject(new TypeError('Network request failed'));
  // A function, because the row has to be looked up anew after each step.
  const fund = () => screen.queryByText('000011');
  // The event climbs from the text to the list around it, which handles the pull to refresh.
  fireEvent(screen.getByText('000011'), 'refresh');
  await pass();
  expect(told).toHaveBeenCalled();
  expect(fund()).toBeVisible();
  // The new order makes the old rows wrong, so this failure must clear them, unlike the one
  // before.
  await press('单位净值');
  expect(fund()).toBeNull();
  expect(screen.getByText(/重新试试/)).toBeVisible();
});

test('in a new quarter the list of quarters moves on, and the funds load again for the quarter that is shown', async () => {
  // Months count from 0, so this is 30 December 2026. The fourth quarter hasn't ended yet, and the
  // third is the latest on offer.
  jest.setSystemTime(new Date(2026, 11, 30));
  await open();
  await press('资产配置');
  expect(screen.getByText('2026Q3')).toBeOnTheScreen();
  // Forgets the searches made while opening, so that those below can only come from a new day.
  asked.length = 0;
  const beginDay = async (...day: [number, number, number]) => {
    jest.setSystemTime(new Date(...day));
    act(() => void raiseEvent(NEW_DAY, ''));
    await pass();
  };
  await beginDay(2026, 11, 31);
  // 31 December is a new day but in the same quarter, so nothing is loaded again.
  expect(asked).toEqual([]);
  await beginDay(2027, 0, 1);
  expect(screen.getByText('2026Q4')).toBeOnTheScreen();
  // The quarter in view has changed, so loading starts over at the first page.
  expect(asked[0]?.page).toBe(1);
});
