import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {NEW_DAY} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {getCurrentDate} from '../../../core/texts/dates';
import {DatePickerDialog} from '../../../tessara/DatePickerDialog';
import {DTCyclePage} from './DTCyclePage';

playSandbox();

const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

/** Collects the plans that are sent to the servers. These refuse each plan, so that the form stays open. */
const watchPlans = (status_code = '900') => {
  const plans: Record<string, unknown>[] = [];
  const real = globalThis.fetch;
  globalThis.fetch = async (address, options) => {
    if (!/_investment$/.test(String(address))) {
      return real(address, options);
    }
    plans.push(JSON.parse(String(options?.body)));
    return Response.json({status_code, status_msg: '稍后再试', data: null});
  };
  return plans;
};

const stored = {
  pid: 'P7',
  fundCode: '018345',
  fundName: '嘉溪养老产业股票A',
  regularStartDate: '20300107',
  regularEndDate: '20310107',
  redemptionDate: '20310107',
  cycle: 'monthly',
  regularDay: '15',
  invest_amount: 1234567.89,
  applyRate: '1.2',
};

const open = async (params: object) => {
  const {navigation} = playNavigation();
  render(<DTCyclePage navigation={navigation} route={{key: 'a', name: 'DTCyclePage', params}} />);
  await pass();
};

const change = (status: string) => open({editAgain: true, selectData: stored, client_id: 'C1', status});

const button = () => screen.getByRole('button', {name: /^(保存|确定)$/});

const sentWhole = {
  invest_cycle: 'monthly',
  invest_day: '15',
  invest_start_date: '20300107',
  invest_end_date: '20310107',
  invest_amount: '1234567.89',
  client_id: 'C1',
  rate: '1.20',
  pid: 'P7',
};

test('the whole form is sent, whichever field was changed', async () => {
  const plans = watchPlans();
  await change('pending');
  expect(button()).toBeDisabled();

  // An empty field must not be sent as a fee of 0.
  fireEvent.changeText(screen.getByLabelText('申购费率(%)'), '');
  fireEvent.press(button());
  await pass();
  fireEvent.changeText(screen.getByLabelText('申购费率(%)'), '1.5');
  fireEvent.press(button());
  await pass();
  fireEvent.changeText(screen.getByDisplayValue('1234567.89'), '2000');
  fireEvent.press(button());
  await pass();
  fireEvent.press(screen.getByText('每月15日'));
  await pass();
  fireEvent.press(screen.getByText('每周'));
  await pass();
  fireEvent.press(screen.getByText('周二'));
  fireEvent.press(screen.getAllByText('保存')[1] as never);
  await pass();
  fireEvent.press(button());
  await pass();
  expect(plans).toEqual([
    {...sentWhole, rate: '1.50'},
    {...sentWhole, rate: '1.50', invest_amount: '2000.00'},
    {...sentWhole, rate: '1.50', invest_amount: '2000.00', invest_cycle: 'weekly', invest_day: 'Tues'},
  ]);
});

test.each([
  ['was lost', '999', ['2000.00', '1234567.89']],
  ['was a refusal', '900', ['2000.00']],
])(
  'if the answer to a change %s, the old plan is saved only if the servers may hold the new one',
  async (_, code, sent) => {
    const plans = watchPlans(code);
    await change('pending');
    for (const amount of ['2000', '1234567.89']) {
      fireEvent.changeText(screen.getByDisplayValue(/^2000|89$/), amount);
      fireEvent.press(button());
      await pass();
    }
    expect(plans.map(({invest_amount}) => invest_amount)).toEqual(sent);
  },
);

test.each([
  ['processing', ['定投开始日', '定投周期'], ['定投结束日']],
  ['finished', ['定投开始日', '定投周期', '定投结束日'], []],
])('if a plan is %s, its locked fields cannot be changed', async (status, locked, open_) => {
  await change(status);
  const row = (title: string) => screen.getByRole('button', {name: new RegExp(title)});
  for (const title of locked) {
    expect(row(title)).toBeDisabled();
  }
  for (const title of open_) {
    expect(row(title)).toBeEnabled();
  }
  expect(button()).toBeDisabled();
});

test('a new plan has to buy at least once', async () => {
  // A Wednesday: the plan begins on Thursday and ends on Friday.
  jest.setSystemTime(new Date('2024-05-15T10:00:00'));
  const plans = watchPlans();
  await open({name: stored.fundName, code: stored.fundCode, client_id: 'C1'});
  fireEvent.press(button());
  expect(screen.getByDisplayValue('')).toBeTruthy();
  fireEvent.changeText(screen.getByPlaceholderText('请输入定投金额'), '500');
  fireEvent.press(button());
  await pass();
  expect(plans).toEqual([]);

  fireEvent.press(screen.getByText('每周周一'));
  await pass();
  fireEvent.press(screen.getByText('周五'));
  fireEvent.press(screen.getByText('保存'));
  await pass();
  fireEvent.press(button());
  await pass();
  expect(plans).toEqual([
    expect.objectContaining({invest_day: 'Fri', invest_start_date: '20240516', invest_end_date: '20240517'}),
  ]);
});

test.each([
  ['the usual days', {}, 1, ['2026-12-31', '2027-01-01']],
  ['the usual days', {}, 6, ['2027-01-05', '2027-01-06']],
  ['another last day', {定投结束日: '2027-06-30'}, 6, ['2027-01-05', '2027-06-30']],
  ['a day that is still to come', {定投开始日: '2027-01-04'}, 6, ['2027-01-04', '2027-01-05']],
  ['a day that passes', {定投开始日: '2027-01-03'}, 6, ['2027-01-05', '2027-01-06']],
  ['a day that had passed already', {定投开始日: '2026-12-01'}, 6, ['2026-12-01', '2026-12-31']],
])(
  'a new plan with %s does not begin in the past because its form was left open',
  async (_name, chosen, nights, days) => {
    jest.setSystemTime(new Date(2026, 11, 29, 23));
    await open({code: '018345', name: '嘉溪养老产业股票A', client_id: 'C1'});
    fireEvent.changeText(screen.getAllByDisplayValue('')[0] as never, '500');
    for (const [title, day] of Object.entries(chosen)) {
      jest.spyOn(DatePickerDialog.prototype, 'show').mockImplementation((_days, dialog) => dialog?.onRightPress?.(day));
      fireEvent.press(screen.getByText(title));
    }
    jest.setSystemTime(new Date(2026, 11, 29 + nights));
    act(() => void raiseEvent(NEW_DAY, getCurrentDate()));
    await pass();
    expect(screen.getAllByText(/^202\d-/).map(({props}) => props.children)).toEqual(days);
  },
);
