/*
 * Drives the dialog as a user would: `open` shows it through its ref, `turnTo` presses texts on
 * the wheels, and `confirm` presses "确定" and hands back the day that `onRightPress` got. Each test
 * starts with a newly rendered dialog and a fixed clock.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {DatePickerDialog} from './DatePickerDialog';
import type {DatePickerDays} from './DatePickerView';

const dialog = createRef<DatePickerDialog>();
const choose = jest.fn();

const open = (days: DatePickerDays) => {
  act(() => dialog.current?.show(days, {title: '定投开始日', onRightPress: choose}));
};

const turnTo = (...texts: string[]) => {
  for (const text of texts) {
    fireEvent.press(screen.getByText(text));
  }
};

const confirm = () => {
  fireEvent.press(screen.getByText('确定'));
  act(() => jest.runAllTimers());
  // `lastCall` is the newest answer, so a test can open and confirm twice.
  return choose.mock.lastCall?.[0];
};

beforeEach(() => {
  // Month 2 is March. This late in the evening, a day taken from UTC would be the 6th in a zone
  // west of Greenwich.
  jest.setSystemTime(new Date(2026, 2, 5, 23, 30));
  render(<DatePickerDialog ref={dialog} contentHeight={264} />);
});

// `show` keeps the given day without checking it against the limits, which take effect on a turn.
// So 2020-01-01 comes back untouched, but pressing "2月" gives 2024-06-18.
test.each<[string, DatePickerDays, string[], string]>([
  ['today without a day given', {}, [], '2026-03-05'],
  ['a day without dashes', {nowDateStr: '20240229'}, [], '2024-02-29'],
  ['the 28th in a year without a 29th', {nowDateStr: '2024-02-29'}, ['2025年'], '2025-02-28'],
  ['the last day of a shorter month', {nowDateStr: '2025-12-31'}, ['11月'], '2025-11-30'],
  ['the first day allowed', {nowDateStr: '2025-01-10', startDateStr: '2024-06-18'}, ['2024年'], '2024-06-18'],
  ['the last day allowed', {nowDateStr: '2025-12-25', endDateStr: '2026-03-20'}, ['2026年'], '2026-03-20'],
  [
    'a day beyond the limits, as it was given',
    {nowDateStr: '2020-01-01', startDateStr: '2024-06-18'},
    [],
    '2020-01-01',
  ],
  [
    'a day within them, once it is turned',
    {nowDateStr: '2020-01-01', startDateStr: '2024-06-18'},
    ['2月'],
    '2024-06-18',
  ],
])('answers with %s', (_, days, turns, answer) => {
  open(days);
  turnTo(...turns);
  expect(confirm()).toBe(answer);
});

test('offers no day beyond the limits', () => {
  open({nowDateStr: '2026-03-20', startDateStr: '2026-03-19', endDateStr: '2026-03-20'});
  // The pattern takes the rows of the wheels and leaves out the title and the buttons.
  expect(screen.getAllByText(/^\d+[年月日]$/).map(({props}) => props.children)).toEqual([
    '2026年',
    '3月',
    '19日',
    '20日',
  ]);
});

test('keeps what was turned to while its owner is drawn anew, and forgets it when it is shown again', () => {
  open({nowDateStr: '2026-03-05'});
  turnTo('7日');
  // The picker's key stays the same here, so the wheels keep the 7th. The next `show` changes it.
  screen.rerender(<DatePickerDialog ref={dialog} contentHeight={264} />);
  expect(confirm()).toBe('2026-03-07');
  open({nowDateStr: '2026-03-05'});
  expect(confirm()).toBe('2026-03-05');
});
