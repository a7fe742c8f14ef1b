/*
 * Runs the share record page against a sandbox world with simulated time. It compares the listed
 * shares and day headings with the world's own data, then picks a period without shares and resets
 * it.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {getTimeTitleDiff} from '../../core/texts/relativeTimes';
import {MarketingShareRecordPage} from './MarketingShareRecordPage';

const play = playSandbox();

const DAY = 86_400_000;

/**
 * Advances the fake clock inside `act`, so that answers and the renders they cause are finished
 * before the next check.
 */
const pass = (time = 1500) => act(() => jest.advanceTimersByTimeAsync(time));

const press = async (text: string) => {
  // Takes the last match, as a label may be on the screen more than once.
  fireEvent.press(screen.getAllByText(text).at(-1) as never);
  await pass();
};

const headings = () => screen.queryAllByText(/^(今日|\d\d月\d\d日|\d{4}年.*)$/).map(({props}) => props.children);

test('what was shared is listed day by day, and an empty period offers to return to the usual one', async () => {
  const [manager] = play.world().managers;
  const today = new Date().setHours(0, 0, 0, 0);
  // Removes today's shares, so that the period "today" is certain to be empty later on.
  manager.shares = manager.shares.filter(({time}) => time < today);
  render(<MarketingShareRecordPage navigation={playNavigation().navigation} />);
  await pass();
  // Today and the six days before it make seven.
  const week = manager.shares.filter(({time}) => time > today - 6 * DAY);
  // A Set keeps the order of insertion, so the check on the headings covers their order and that
  // no day appears twice.
  const days = new Set(week.map(({time}) => getTimeTitleDiff(time, 0, true)));
  expect(screen.getAllByText('分享了')).toHaveLength(week.length);
  expect(headings()).toEqual([...days]);
  expect(screen.queryByText('重置')).toBeNull();

  await press('近7日');
  await press('今日');
  expect(screen.queryByText('分享了')).toBeNull();
  await press('重置');
  expect(screen.getAllByText('分享了')).toHaveLength(week.length);
});
