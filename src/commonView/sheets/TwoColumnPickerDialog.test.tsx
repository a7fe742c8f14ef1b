/*
 * Checks which range the two-wheel dialog answers after the start is turned, after the owner is
 * drawn again, and for defaults outside the list. Each test draws the dialog, shows it through its
 * ref and reads the answer from the confirm callback.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {TwoColumnPickerDialog} from './TwoColumnPickerDialog';

/**
 * The ages 31 to 85.
 */
const ages = Array.from({length: 55}, (_, i) => i + 31);
const dialog = createRef<TwoColumnPickerDialog>();
const choose = jest.fn();

const draw = (start: number, end: number) => (
  <TwoColumnPickerDialog
    ref={dialog}
    contentHeight={248}
    list={[...ages]}
    defLeftIndex={ages.indexOf(start)}
    defRightIndex={ages.indexOf(end)}
    rightText="确定"
    rightTitlePress={choose}
  />
);

/** The left wheel comes first. */
const turnStartTo = (age: number) => {
  fireEvent.press(screen.getAllByText(String(age))[0] as never);
  act(() => jest.runAllTimers());
};

const confirm = () => {
  fireEvent.press(screen.getByText('确定'));
  return choose.mock.lastCall;
};

// In the second row the start passes the old end: 60 no longer lies after 63, so the end falls to
// the first value left, 64.
test.each([
  [40, 60, 48, [48, 60]],
  [55, 60, 63, [63, 64]],
  [31, 31, 31, [31, 32]],
  [80, 85, 84, [84, 85]],
])('from %p to %p, with the start turned to %p', (start, end, turned, answer) => {
  render(draw(start, end));
  act(() => dialog.current?.show());
  turnStartTo(turned);
  expect(confirm()).toEqual(answer);
});

test('the wheels stay where they are when the owner is drawn again, unless it gives other values', () => {
  render(draw(40, 60));
  act(() => dialog.current?.show());
  turnStartTo(45);
  screen.rerender(draw(40, 60));
  expect(confirm()).toEqual([45, 60]);
  screen.rerender(draw(50, 70));
  expect(confirm()).toEqual([50, 70]);
});

// `indexOf` gives -1 for 0, which is moved to the first place. 85 can't be a start, so the start
// moves back to 84.
test.each([
  [0, 0, [31, 32]],
  [85, 85, [84, 85]],
])('answers what the wheels show when %p to %p is asked for', (start, end, answer) => {
  render(draw(start, end));
  act(() => dialog.current?.show());
  expect(confirm()).toEqual(answer);
});
