/*
 * Drives the dialog through an owner that keeps the chosen period, as a screen would. Each choice
 * goes to the test and then back into the dialog as `chosen`, so the next opening depends on the
 * last choice.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef, useState} from 'react';
import {type Period, PeriodDialog} from './PeriodDialog';
import type {TimeViewDialog} from './TimeViewDialog';

const dialog = createRef<TimeViewDialog>();
const periods = [
  {date: '近7日', eventId: '7'},
  {date: '近30日', eventId: '30'},
  {date: '近半年', eventId: '180'},
  {date: '自定义', eventId: 'own'},
];

/**
 * Opens the dialog, then presses the texts in turn. Without texts, it only opens it.
 */
const press = (...texts: string[]) => {
  act(() => dialog.current?.show());
  for (const text of texts) {
    // A day shows only its number, such as 3, but its label is the full date. Presets are found by
    // their text.
    fireEvent.press(screen.queryByLabelText(text) ?? screen.getByText(text));
    act(() => jest.advanceTimersByTime(1000));
  }
};

const Owner = ({onChoose}: {onChoose: (next: Period, eventId?: string) => void}) => {
  const [period, setPeriod] = useState<Period>({period: '近7日', start: '', end: ''});
  const choose = (next: Period, eventId?: string) => {
    onChoose(next, eventId);
    // The new period also makes `PeriodDialog` copy its list afresh, which drops the marks of the
    // last choice.
    setPeriod(next);
  };
  return <PeriodDialog dialog={dialog} periods={periods} chosen={period} onChoose={choose} />;
};

test('two chosen days are offered again, until a preset takes their place', () => {
  // Months count from 0, so this is 15 March, after all the days that are pressed.
  jest.setSystemTime(new Date(2024, 2, 15, 8));
  const chosen: unknown[] = [];
  render(<Owner onChoose={(...choice) => chosen.push(choice)} />);
  press('自定义', '2024-03-03', '2024-03-09');
  press('2024-03-03~2024-03-09', '2024-03-04', '2024-03-05');
  press('近30日');
  expect(chosen).toEqual([
    [{period: '2024-03-03~2024-03-09', start: '2024-03-03', end: '2024-03-09'}, 'own'],
    [{period: '2024-03-04~2024-03-05', start: '2024-03-04', end: '2024-03-05'}, 'own'],
    [{period: '近30日', start: '', end: ''}, '30'],
  ]);
  press();
  // The last entry has its own label again, not the two days.
  expect(screen.getByText('自定义')).toBeOnTheScreen();
});
