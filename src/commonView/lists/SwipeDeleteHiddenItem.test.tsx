/*
 * Checks that a swiped row is deleted only by a confirming press, and that closing the row in
 * between takes the question back.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {drag} from '../../../sandbox/drag';
import {CommonListView} from '../../tessara/CommonListView';
import {Text} from '../../tessara/Text';
import {SwipeDeleteHiddenItem} from './SwipeDeleteHiddenItem';

test('deletes at the second press, and asks again once the row was closed', () => {
  const onRowDelete = jest.fn();
  render(
    <CommonListView
      data={['稳健方案', '养老方案']}
      useSwipeList
      rightOpenValue={-75}
      renderItem={({item}) => <Text>{item}</Text>}
      renderHiddenItem={(data, rowMap) => (
        <SwipeDeleteHiddenItem data={data} rowMap={rowMap} onRowDelete={onRowDelete} />
      )}
    />,
  );
  const swipe = (dx: number) => {
    drag(screen.getByText('养老方案'), {dx});
    // Lets the row finish its movement, so that the next step finds it fully open or closed.
    act(() => jest.runAllTimers());
  };
  swipe(-90);
  fireEvent.press(screen.getByText('删除'));
  // Closing the row resets the question, so the next press on 删除 asks again instead of deleting.
  swipe(200);
  swipe(-90);
  fireEvent.press(screen.getByText('删除'));
  expect(onRowDelete).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('确定删除'));
  expect(onRowDelete.mock.calls).toEqual([['养老方案']]);
});
