/*
 * Checks for both sentiment searches that a failure is told only if its word is still the one
 * being searched. The sandbox's `fetch` is wrapped so that one word fails late and others are
 * answered normally.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import type {BasePage} from '../../core/BasePage';
import {Toast} from '../../tessara/Toast';
import {SearchSentimentMorePage} from './SearchSentimentMorePage';
import {SearchSentimentPage} from './SearchSentimentPage';

const play = playSandbox();

const pass = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time));

test.each<[string, typeof BasePage]>([
  ['of one kind', SearchSentimentMorePage],
  ['of all kinds', SearchSentimentPage],
])('a search %s doesn’t report that the one for an earlier word has failed', async (_name, Page) => {
  const told = jest.spyOn(Toast, 'show').mockReset();
  const {fetch} = play;
  play.fetch = async (request) => {
    // The word may be in the address or in the body. The body is read from a clone because it can
    // be read just once, and the real `fetch` still needs it.
    if (/没有/.test(decodeURIComponent(request.url) + (await request.clone().text()))) {
      await new Promise((resolve) => setTimeout(resolve, 3000));
      return new Response('', {status: 500});
    }
    return fetch(request);
  };
  const {navigation} = playNavigation();
  render(<Page navigation={navigation} route={{key: 'a', name: 'search', params: {ptype: 'fund'}}} />);
  const type = async (word: string, time?: number) => {
    fireEvent.changeText(screen.getByLabelText('搜索'), word);
    await pass(time);
  };
  await type('没有');
  // The second word is typed after one second, while the failure takes three. The five seconds let
  // it arrive during the newer search.
  await type('珩信', 5000);
  expect(told).not.toHaveBeenCalled();
  // With no later word the same failure must be told, once.
  await type('没有', 5000);
  expect(told).toHaveBeenCalledTimes(1);
});
