/*
 * Runs the product search page against the sandbox and checks which queries it sends. A wrapped
 * fetch notes the kind and word of first-page searches in questions, asked empties that record
 * between steps, and the test compares it after typing, opening a kind and clearing the word.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {SearchProductYiXIangPage} from './SearchProductYiXIangPage';

const play = playSandbox();

/** What was asked for since this was last emptied: the kind and the word. */
const questions: string[] = [];

const pass = (ms = 1500) => act(() => jest.advanceTimersByTimeAsync(ms));

const type = async (word: string) => {
  fireEvent.changeText(screen.getByPlaceholderText('请输入产品名称'), word);
  await pass();
};

/**
 * Emptying while reading means that an expectation sees just the queries since the previous one.
 */
const asked = () => questions.splice(0);

test('a kind of product is searched when its tab opens, and a new search begins with all kinds', async () => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (request.url.includes('search_products')) {
      // A request body can be read once, so a clone is read and the original goes on to fetch
      // intact.
      const {type: kind, query, page} = await request.clone().json();
      if (page === 1) {
        questions.push(`${kind} ${query}`);
      }
    }
    return fetch(request);
  };
  const {navigation} = playNavigation();
  render(<SearchProductYiXIangPage navigation={navigation} />);
  await pass();
  await type('稳健');
  expect(asked()).toEqual(['null 稳健']);

  fireEvent.press(screen.getByLabelText('更多私募'));
  await pass();
  expect(asked()).toEqual(['private 稳健']);
  const hit = screen.getAllByText(/^P\d+$/).at(-1);
  fireEvent.press(hit as never);
  expect(navigation.dispatch.mock.lastCall?.[0].payload).toMatchObject({
    name: 'DealAllUserPage',
    params: {type: 'private', code: hit?.props.children},
  });

  await type('债券');
  expect(asked()).toEqual(['private 债券']);
  // Clearing the word sends the page back to the first tab, so the same word is now asked with
  // null instead of private.
  await type('');
  await type('债券');
  expect(asked()).toEqual(['null 债券']);
});
