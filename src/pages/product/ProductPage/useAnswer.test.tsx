/*
 * Answers the hook's questions by hand to check when it asks again. Each question leaves its
 * callback in `callbacks`, so the array's length is the number of questions so far.
 */
import {NavigationContext} from '@react-navigation/native';
import {act, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {Text} from '../../../tessara/Text';
import {useAnswer} from './useAnswer';

const callbacks: ((isSucc: boolean, data: string) => void)[] = [];
const View = () => <Text>{useAnswer<string>((callback) => callbacks.push(callback as never)) ?? '没有'}</Text>;

test('what failed is asked again when the screen is looked at anew, what came is kept', () => {
  const {navigation, cover, uncover} = playNavigation();
  render(
    <NavigationContext.Provider value={navigation}>
      <View />
    </NavigationContext.Provider>,
  );
  const lookAgain = () => {
    cover();
    uncover();
  };
  act(() => callbacks[0]?.(false, '网络异常'));
  expect(screen.getByText('没有')).toBeTruthy();
  lookAgain();
  // The failure allowed a second question, whose callback is at index 1. Its success blocks a
  // third, so the length stays 2.
  act(() => callbacks[1]?.(true, '有了'));
  lookAgain();
  expect([screen.getByText('有了') !== null, callbacks.length]).toEqual([true, 2]);
});
