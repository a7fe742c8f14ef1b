/*
 * Types into the drawn field, leaves it or clears it, and compares the value it shows with the
 * last one its owner was told.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {TextInputWithClearIcon} from './TextInputWithClearIcon';

// `123` has more than two digits and no point, so it turns into `12.3` at once and `12.30` on
// blur. `1.234` brings its own point and stays until blur rounds it. A lone point parses to no
// number and leaves the field empty.
test.each([
  ['123', '12.3', '12.30'],
  ['1.234', '1.234', '1.23'],
  ['7', '7', '7.00'],
  ['1.50', '1.50', '1.50'],
  ['.', '.', ''],
  ['', '', ''],
])('an amount typed as "%s"', (typed, shown, left) => {
  const onChangeText = jest.fn();
  render(<TextInputWithClearIcon keyboardType="numeric" integerNum={2} decimalCount={2} onChangeText={onChangeText} />);
  const field = screen.getByPlaceholderText('请输入');
  fireEvent.changeText(field, typed);
  expect(field.props.value).toBe(shown);
  fireEvent(field, 'blur');
  expect(field.props.value).toBe(left);
  expect(onChangeText).toHaveBeenLastCalledWith(left);
});

test('the owner can empty it, and so can the user', () => {
  const onChangeText = jest.fn();
  render(<TextInputWithClearIcon value="白酒" onChangeText={onChangeText} />);
  screen.rerender(<TextInputWithClearIcon value="" onChangeText={onChangeText} />);
  const field = screen.getByPlaceholderText('请输入');
  expect(field.props.value).toBe('');

  // The icon is drawn only while the field has both focus and text.
  fireEvent(field, 'focus');
  fireEvent.changeText(field, '医药');
  fireEvent.press(screen.getByLabelText('清空'));
  expect(field.props.value).toBe('');
  expect(onChangeText).toHaveBeenLastCalledWith('');
});

// An empty field takes the hint's size over the style's 20, if one is given.
test.each([
  [undefined, 20],
  [12, 12],
])('a hint with a size of %p in a field of 20', (placeholderFontSize, size) => {
  render(<TextInputWithClearIcon style={{fontSize: 20}} placeholderFontSize={placeholderFontSize} />);
  expect(StyleSheet.flatten(screen.getByPlaceholderText('请输入').props.style).fontSize).toBe(size);
});
