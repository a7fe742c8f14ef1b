/*
 * Runs the four pages that ask for fund amounts against a sandboxed server and checks what its
 * report holds afterwards. `open` gives a report two known lists, then opens the right page
 * through `openInputPage`, with a navigate function that renders the page instead of moving to it.
 * The helpers type, press and let the fake clock run, since page turns and answers wait for
 * timers. The tests then compare the report in `play.world()` with a copy taken before.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {ChicangItem} from '../../../core/api/reports';
import {hearEvent} from '../../../core/events';
import type {Navigate} from '../../../core/navigation';
import {getDayBeforeOrLater} from '../../../core/texts/dates';
import {Toast} from '../../../tessara/Toast';
import {
  INPUT_JIANYISHU,
  INPUT_ZHENDUAN,
  INPUT_ZPHJIANYISHU,
  INPUT_ZPHXJJIANYISHU,
  type InputType,
  inputWays,
  openInputPage,
} from '../holdings';
import {FundInfoEditPage} from './FundInfoEditPage';
import {InputChicangInforPage} from './InputChicangInforPage';
import {ZPHFundInfoEditPage} from './ZPHFundInfoEditPage';
import {ZPHXJFundInfoEditPage} from './ZPHXJFundInfoEditPage';

const play = playSandbox();

const pages = {InputChicangInforPage, FundInfoEditPage, ZPHFundInfoEditPage, ZPHXJFundInfoEditPage};

/** Where the server keeps each list. */
const places = {
  [INPUT_ZHENDUAN]: 'position',
  [INPUT_JIANYISHU]: 'position',
  [INPUT_ZPHJIANYISHU]: 'origin',
  [INPUT_ZPHXJJIANYISHU]: 'position',
} as const;

/**
 * The name follows from the code, so two funds made with the same arguments are equal and can be
 * compared whole.
 */
const fund = (code: string, holding_value = '', others: Partial<ChicangItem> = {}): ChicangItem => ({
  hold_product_code: code,
  hold_product_name: `基金${code}`,
  holding_value,
  ...others,
});

/**
 * One second by default, well over the 200 ms that a page turn waits for the keyboard, so the next
 * fund is on screen after each press.
 */
const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', {name}));
  await pass();
};
/**
 * The amount has another title on the page for newly recommended funds, so the default pattern
 * accepts both. This lets the same steps run on all four pages. The field for the profit must be
 * named.
 */
const enter = (amount: string, field: string | RegExp = /^持仓金额|^建议持仓/) =>
  fireEvent.changeText(screen.getByLabelText(field), amount);
const pressBackKey = async () => {
  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  await pass();
};

/**
 * The list under test. C has no amount, which shows that funds already saved without one stay as
 * they are.
 */
const held = [fund('A', '100.00'), fund('B', '200.00'), fund('C')];
/** The other list, of a report with two: no fund of it may get lost or changed. */
const other = [fund('N1', '900.00'), fund('Z', '5.00')];

/** Opens the screen that asks for funds of a list, as all others open it. */
const open = async (type: InputType, choosedData: ChicangItem[], reportIndex?: number) => {
  const {kind, event} = inputWays[type];
  const {reports} = play.world().managers[0];
  const report = reports.find((one) => one.type === kind) as (typeof reports)[number];
  // The last key wins: both lists are first set to `other`, then the one that belongs to `type` is
  // replaced by `held`. For INPUT_ZPHJIANYISHU, `origin` is `held` and `position` stays `other`.
  Object.assign(report, {position: other, origin: other, [places[type]]: held});
  // A deep copy, because `report` is the sandbox's own object and changes when a list is saved.
  const before = structuredClone(report);
  const {navigation} = playNavigation();
  const [heard, callback] = [jest.fn(), jest.fn()];
  const hearing = hearEvent(event, heard);
  // Takes the place of real navigation: it looks up the page by the name that `openInputPage`
  // passes and renders it with the same params.
  const show: Navigate = (name, params) => {
    const Page = pages[name as keyof typeof pages];
    render(<Page navigation={navigation} route={{key: 'a', name, params: params as object}} />);
  };
  // The funds being edited must not be in `otherData` too, or they would be saved twice. With
  // `reportIndex` 1 it holds A and C; without an index nothing is filtered out and all three stay.
  openInputPage(
    show,
    type,
    {reportId: report.report_id, reportName: report.report_name, riskLevelValue: report.risk},
    {choosedData, otherData: held.filter((_fund, i) => i !== reportIndex), other, reportIndex, callback},
  );
  await pass();
  return {report, before, heard, callback, navigation, stop: () => hearing.remove()};
};

type Way = {
  go: () => Promise<void>;
  /** The list that the server then has. If this is missing, the list must not have changed. */
  left?: string[];
  /** The place of the only fund that is asked for, when the list has it already. */
  reportIndex?: number;
};

/**
 * Each way runs on each of the four pages, so the steps may only use what all of them show. Six
 * ways make 24 cases.
 */
const ways: Record<string, Way> = {
  'saved on the last page': {
    go: async () => {
      enter('12.3');
      await press('下一项');
      enter('7');
      await press('保存');
    },
    left: ['N1 12.30', 'N2 7.00', 'A 100.00', 'B 200.00', 'C '],
  },
  'left for later on the second page': {
    // N2 is never filled in, yet it is saved: its line in `left` ends with a space because its
    // amount is empty.
    go: async () => {
      enter('12.3');
      await press('下一项');
      await press('稍后录入');
    },
    left: ['N1 12.30', 'N2 ', 'A 100.00', 'B 200.00', 'C '],
  },
  'given up by the arrow': {
    go: async () => {
      enter('12.3');
      await press('返回');
      await press('直接退出');
    },
  },
  'given up by the back key': {
    go: async () => {
      enter('12.3');
      await pressBackKey();
      await press('直接退出');
    },
  },
  'used to change one fund': {
    // B is at index 1 and must return there, between A and C, and not move to the front as new
    // funds do.
    go: async () => {
      enter('250');
      await press('保存');
    },
    left: ['A 100.00', 'B 250.00', 'C '],
    reportIndex: 1,
  },
  'used to look at one fund': {go: () => press('返回'), reportIndex: 1},
};

const types = [INPUT_ZHENDUAN, INPUT_JIANYISHU, INPUT_ZPHJIANYISHU, INPUT_ZPHXJJIANYISHU] as const;

test.each(types.flatMap((type) => Object.keys(ways).map((way) => [inputWays[type].inputPage, way, type] as const)))(
  'what the server has after %s was %s',
  async (_page, name, type) => {
    const {go, left, reportIndex} = ways[name] as Way;
    // `slice(1, 2)` takes just B. Without an index, two new funds are entered, so that there is a
    // page to turn.
    const choosedData = reportIndex === undefined ? [fund('N1'), fund('N2')] : held.slice(reportIndex, reportIndex + 1);
    const {report, before, heard, callback, navigation, stop} = await open(type, choosedData, reportIndex);
    await go();
    stop();
    const list = report[places[type]];
    if (left) {
      expect(list.map(({hold_product_code, holding_value}) => `${hold_product_code} ${holding_value}`)).toEqual(left);
      // The event must carry the list as the server has it after the save.
      expect(heard).toHaveBeenCalledWith({reportId: report.report_id, choosedData: list});
    } else {
      expect(list).toEqual(held);
      expect(heard).not.toHaveBeenCalled();
    }
    // Apart from the edited list and the update time, the report must be as it was. This is what
    // catches a save that drops or changes the second list.
    expect({...report, update_time: before.update_time}).toEqual({...before, [places[type]]: list});
    expect(callback).toHaveBeenCalledTimes(left ? 1 : 0);
    expect(navigation.goBack).toHaveBeenCalledTimes(1);
  },
);

// An amount of zero stops even the button for later, while an empty one doesn't.
test('the first fund that lacks its amount is shown, wherever the user is', async () => {
  const {report} = await open(INPUT_JIANYISHU, [fund('N1', '1.00'), fund('N2', '0.00'), fund('N3', '3.00')]);
  const toast = jest.spyOn(Toast, 'show');
  // The user is on the first fund, but N2 with 0.00 is the faulty one, so the form must jump to
  // the second of three.
  await press('稍后录入');
  expect(screen.getByText('录入2/3')).toBeOnTheScreen();
  expect(toast).toHaveBeenLastCalledWith('持仓金额不能为零');
  enter('2');
  await press('下一项');
  await press('上一项');
  // Once the zero is deleted, the same button saves N2 without an amount.
  enter('');
  await press('稍后录入');
  expect(report.position.map(({holding_value}) => holding_value).slice(0, 3)).toEqual(['1.00', '', '3.00']);
});

test('a refused list keeps the user where they are, with what they typed', async () => {
  const {report, navigation, callback} = await open(INPUT_ZHENDUAN, [fund('N1')]);
  // With no report left in the sandbox the save is refused, so neither the callback nor the
  // closing may happen.
  play.world().managers[0].reports = [];
  enter('12');
  enter('-3.5', '持仓盈亏');
  await press('保存');
  expect(navigation.goBack).not.toHaveBeenCalled();
  expect(callback).not.toHaveBeenCalled();
  expect(screen.getByLabelText('持仓盈亏').props.value).toBe('-3.5');

  // The same report is back, so a second press must work: a refused save may not block the form.
  play.world().managers[0].reports = [report];
  await press('保存');
  expect(report.position[0]).toMatchObject({holding_value: '12.00', holding_profit_loss: '-3.50'});
});

test('a fund is never bought before its first day', async () => {
  const {funds} = play.world();
  // Both funds began over 60 days ago; the second is then moved to 10 days ago, later than the
  // usual date of purchase.
  const [older, newer] = funds.filter(({founded}) => founded < getDayBeforeOrLater(60));
  Object.assign(newer ?? {}, {founded: getDayBeforeOrLater(10)});
  const chosen = [older, newer].map((one) => fund(one?.code ?? ''));
  const answer = play.fetch;
  // Each answer takes three seconds. `open` lets one pass, so the first press comes while the
  // dates are still loading and must save nothing.
  play.fetch = (request) => new Promise((resolve) => setTimeout(() => resolve(answer(request)), 3000));
  const {report} = await open(INPUT_ZPHJIANYISHU, [...chosen, fund(newer?.code ?? '', '', {date: '2024-03-05'})]);
  // The first days of the funds haven't loaded yet.
  await press('稍后录入');
  await pass(3000);
  expect(report.origin).toEqual(held);
  // Now the dates are there. The save is delayed as well, hence the further three seconds before
  // the check.
  await press('稍后录入');
  await pass(3000);
  // The old fund gets the usual 60 days, the newer one its first day, and the date that was given
  // is kept.
  expect(report.origin.slice(0, 3).map(({date}) => date)).toEqual([
    getDayBeforeOrLater(60),
    getDayBeforeOrLater(10),
    '2024-03-05',
  ]);
});

test('a share of what is held becomes the amount, until another is typed', async () => {
  const {report} = await open(INPUT_ZPHXJJIANYISHU, [fund('N1')]);
  expect(screen.getByText('再次推荐')).toBeOnTheScreen();
  const share = () => screen.getByRole('checkbox', {name: '150%'});
  fireEvent.press(share());
  expect(share()).toBeChecked();
  // N1 is held with 900.00 in the other list, and 150% of that is 1350.00.
  expect(screen.getByLabelText('建议持仓').props.value).toBe('1350.00');
  // Typing clears the tick even though the amount is rounded to the same 1350.00 when it is saved.
  enter('1350.001');
  expect(share()).not.toBeChecked();
  await press('保存');
  expect(report.position[0]).toEqual(fund('N1', '1350.00'));
});
