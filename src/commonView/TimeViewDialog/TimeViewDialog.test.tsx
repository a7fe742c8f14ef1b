/*
 * Drives the dialog as a user would, by labels and texts, and checks which callbacks run and what
 * is then on screen. `show` draws the dialog and opens it through the shared ref, and `press`
 * walks on through list and calendar. The function that `show` returns draws it again with some
 * props changed.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {type ComponentProps, createRef} from 'react';
import {TimeViewDialog} from './TimeViewDialog';

const dialog = createRef<TimeViewDialog>();

const show = (props: Partial<ComponentProps<typeof TimeViewDialog>>) => {
  const draw = (others = {}) => (
    <TimeViewDialog ref={dialog} contentHeight={435} isPopup={false} {...props} {...others} />
  );
  // The ref is null until the dialog is drawn, so drawing comes before opening.
  render(draw());
  act(() => dialog.current?.show());
  return (others: typeof props) => screen.rerender(draw(others));
};

const press = (...texts: string[]) => {
  for (const text of texts) {
    fireEvent.press(screen.queryByLabelText(text) ?? screen.getByText(text));
    act(() => jest.advanceTimersByTime(1000));
  }
};

const isSeen = (text: string) => screen.queryByText(text) !== null;
/**
 * Gives a new list each time, because the dialog marks and replaces periods in the very list it
 * gets.
 */
const periods = () => ['今日', '近7日', '近30日', '自定义'].map((date) => ({date, eventId: date}));

beforeEach(() => {
  // Months count from 0 here, so this is 15 March; 180 days with today included reach back to
  // 2023-09-18.
  jest.setSystemTime(new Date(2024, 2, 15, 8));
});

test('two days make a period: an earlier one begins it anew, and a leap day is one of them', () => {
  const timePress = jest.fn();
  const dateList = periods();
  show({isPosition: true, dateList, date: '近7日', timePress});
  press('自定义', '2024-03-10', '上一页', '2024-02-29');
  // 2024-02-29 is before 2024-03-10, so it becomes the first day and no period is complete yet.
  expect(timePress).not.toHaveBeenCalled();
  press('下一页', '2024-03-01');
  expect(timePress.mock.calls).toEqual([['2024-02-29', '2024-03-01']]);
  expect(dateList[3]).toMatchObject({date: '2024-02-29~2024-03-01', selected: true});
});

test.each([
  ['2024-03-15', 0, true],
  ['2024-03-16', 0, false],
  ['2023-09-18', 6, true],
  ['2023-09-17', 6, false],
])('a period beginning on %s', (day, monthsBack, isTaken) => {
  show({isPosition: true, dateList: periods()});
  press('自定义', ...Array(monthsBack).fill('上一页'), day);
  expect(isSeen('选择结束日期')).toBe(isTaken);
});

test('a preset closes a list that has a custom period, and is handed on', () => {
  const chooseList = jest.fn();
  show({isPosition: true, dateList: periods(), chooseList});
  press('近30日');
  expect([chooseList.mock.calls, dialog.current?.isShow()]).toEqual([[['近30日', '近30日']], false]);
});

test('the calendar stays where it was turned to while the days of that month arrive', () => {
  const onTouchClick = jest.fn();
  const redraw = show({date: '2024-01-31', data: [], onTouchClick});
  press('上一页');
  // `date` is the same as before, so the dialog doesn't begin again and December stays in view.
  redraw({data: ['2023-12-08']});
  expect(isSeen('2023年12月')).toBe(true);
  press('2023年12月', '2023', '2016年', '2月', '2016-02-29');
  // One call for each of the six presses, and none for the redraw. Choosing 2016 keeps December
  // until a month is chosen.
  expect(onTouchClick.mock.calls).toEqual([
    ['2023-12-01', false],
    ['2023-12-01', false],
    ['2023-12-01', false],
    ['2016-12-01', false],
    ['2016-02-01', false],
    ['2016-02-29', true],
  ]);
});
