import {NavigationContext} from '@react-navigation/native';
import {act, render} from '@testing-library/react-native';
import {createRef} from 'react';
import {Animated} from 'react-native';
import {Banner} from './Banner';

test('it moves to the element that is asked for, wherever it is on its way to', () => {
  const banner = createRef<Banner>();
  const move = jest.spyOn(Animated, 'timing');
  render(<Banner ref={banner} data={['甲', '乙', '丙']} renderItem={() => null} itemWidOrHei={300} standsStill />);
  act(() => {
    banner.current?.moveBy(1);
    banner.current?.moveTo(2);
  });
  expect(move).toHaveBeenLastCalledWith(expect.anything(), expect.objectContaining({toValue: -600}));
});

test('it stands still while another screen covers it, and goes on after that', () => {
  const isFocused = jest.fn(() => false);
  const move = jest.spyOn(Animated, 'timing').mockClear();
  render(
    <NavigationContext value={{isFocused} as never}>
      <Banner data={['甲', '乙', '丙']} renderItem={() => null} itemWidOrHei={300} />
    </NavigationContext>,
  );
  act(() => jest.advanceTimersByTime(9000));
  expect(move).not.toHaveBeenCalled();
  isFocused.mockReturnValue(true);
  act(() => jest.advanceTimersByTime(4000));
  expect(move).toHaveBeenCalledTimes(1);
});
