import {fireEvent, render, screen} from '@testing-library/react-native';
import type {TextInputProps} from 'react-native';
import {TextInput} from './TextInput';

const paste = (field: TextInputProps, text: string) => {
  const onChangeText = jest.fn();
  render(<TextInput {...field} testID="field" onChangeText={onChangeText} />);
  const input = screen.getByTestId('field');
  // The platform cuts a text before the app hears of it.
  fireEvent.changeText(input, text.slice(0, input.props.maxLength));
  return onChangeText.mock.lastCall?.[0];
};

test.each([
  ['numeric', '10,000', '10000'],
  ['decimal-pad', '1 000', '1000'],
  ['number-pad', '１，２３４．５０', '1234.50'],
  ['numeric', '－5', '-5'],
  ['numeric', '\u22121,234.50', '-1234.50'],
  ['numeric', '12a', '12a'],
  ['numeric', '5😀', '5😀'],
  ['phone-pad', '138 0013 8000', '13800138000'],
  ['phone-pad', '+86 138-0013-8000', '13800138000'],
  ['phone-pad', '\u202d+86 １３８００１３８０００\u202c', '13800138000'],
  ['phone-pad', '(010) 6255-1234', '01062551234'],
  // The user goes on typing.
  ['phone-pad', '+86', '+86'],
  ['phone-pad', '+852 1234567', '+8521234567'],
  ['phone-pad', '138😀', '138😀'],
  ['default', '10,000 a', '10,000 a'],
] as const)('a field with the keyboard "%s" takes "%s" as "%s"', (keyboardType, pasted, taken) => {
  expect(paste({keyboardType, maxLength: 11}, pasted)).toBe(taken);
});

test.each([
  ['a number that is too long', '', '1234567', '12345'],
  ['a digit too many in the middle', '12345', '129345', '12345'],
  ['a number pasted in front', '789', '123456789', '12789'],
  ['a blank behind a full field', '12345', '12345 ', '12345'],
  ['a digit taken from a number that was too long before', '1111111', '111111', '111111'],
])('%s', (_what, value, typed, taken) => {
  expect(paste({keyboardType: 'numeric', maxLength: 5, value}, typed)).toBe(taken);
});
