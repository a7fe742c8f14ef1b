import {act, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../sandbox/operations';
import {playSandbox} from '../../../sandbox/playSandbox';
import {NEW_DAY} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {TopicMainPage} from './TopicMainPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(500));

test('on a new day the counts of a topic are loaded again', async () => {
  let today_num = 37;
  play.fetch = async () => Response.json(envelope({data: [{id: '1', topic_name: '养老的钱怎么准备', today_num}]}));
  render(<TopicMainPage />);
  await pass();
  expect(screen.getByText('37')).toBeOnTheScreen();

  today_num = 2;
  act(() => void raiseEvent(NEW_DAY, '2026-12-31'));
  await pass();
  expect(screen.getByText('2')).toBeOnTheScreen();
  expect(screen.queryByText('37')).toBeNull();
});
