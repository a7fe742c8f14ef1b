import {act, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../../sandbox/operations';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {NEW_DAY} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {MinePage} from './MinePage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(500));

const beginDay = async () => {
  act(() => void raiseEvent(NEW_DAY, '2026-12-31'));
  await pass();
};

test('on a new day yesterday’s figures disappear, even if today’s can’t be loaded', async () => {
  const {fetch} = play;
  /** How many clues there are today. Undefined while the servers can't be reached. */
  let clues: number | undefined = 269;
  play.fetch = async (request: Request) => {
    if (!request.url.includes('market_clue_stat')) {
      return fetch(request);
    }
    return clues === undefined
      ? new Response('', {status: 500})
      : Response.json(envelope({view_count: clues, share_count: 1, visitor_count: 1}));
  };
  const {navigation} = playNavigation();
  render(<MinePage navigation={navigation} />);
  await pass();
  expect(screen.getByText('269')).toBeOnTheScreen();

  clues = 3;
  await beginDay();
  expect(screen.getByText('3')).toBeOnTheScreen();

  clues = undefined;
  await beginDay();
  expect(screen.queryByText('3')).toBeNull();

  clues = 5;
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(screen.getByText('5')).toBeOnTheScreen();
});
