import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {MSG_STAR_CHANGED} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {SentimentMgrPage} from './SentimentMgrPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const press = async (...targets: (string | RegExp)[]) => {
  for (const target of targets) {
    const found = screen.queryAllByText(target).at(-1) ?? screen.getByLabelText(target);
    fireEvent.press(found);
    await pass();
  }
};

const watched = () => play.world().managers[0].watched.fund;

const open = async () => {
  const {navigation, cover, uncover} = playNavigation();
  render(<SentimentMgrPage navigation={navigation} route={{key: 'a', name: 'SentimentMgrPage'}} />);
  await pass();
  return {cover, uncover};
};

test('a star that was pressed on the page before counts here, even if its answer comes late', async () => {
  await open();
  const [first = '', ...others] = watched();
  play.world().managers[0].watched.fund = others;
  act(() => raiseEvent(MSG_STAR_CHANGED));
  await pass();
  expect(screen.queryByText(new RegExp(`^${first}`))).toBeNull();
});

test('deletes the ticked products that are still there after the list has loaded again', async () => {
  const {cover, uncover} = await open();
  const [first = '', second = '', ...others] = watched();
  await press('管理', new RegExp(`^${first}`), new RegExp(`^${second}`));

  // Another phone has deleted the first, and the list has seen it.
  play.world().managers[0].watched.fund = [second, ...others];
  cover();
  uncover();
  await pass();
  await press('删除', '确定删除');
  expect(watched()).toEqual(others);
  expect(screen.getByLabelText('管理')).toBeTruthy();
});
