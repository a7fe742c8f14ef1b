import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {AreaPickerDialog} from './AreaPickerDialog';

const dialog = createRef<AreaPickerDialog>();

test.each<[string, [string?, string?], string[], [string, string]]>([
  ['the place it was opened with', ['浙江', '宁波'], [], ['浙江', '宁波']],
  ['the first place when it was opened with none', [], [], ['北京', '北京']],
  ['the first place for an unknown province', ['蓬莱', '宁波'], [], ['北京', '北京']],
  ['the first city for one of another province', ['浙江', '苏州'], [], ['浙江', '杭州']],
  ['the first city of a province that was turned to', ['浙江', '宁波'], ['江苏'], ['江苏', '南京']],
  ['a city that was turned to', ['浙江', '宁波'], ['江苏', '苏州'], ['江苏', '苏州']],
])('answers with %s', (_, [province, city], turns, answer) => {
  const choose = jest.fn();
  render(<AreaPickerDialog ref={dialog} contentHeight={248} />);
  act(() => dialog.current?.show(province, city, choose, '所在地区'));
  for (const name of turns) {
    fireEvent.press(screen.getByText(name));
    act(() => jest.runAllTimers());
  }
  fireEvent.press(screen.getByText('确定'));
  expect(choose.mock.calls).toEqual([answer]);
});
