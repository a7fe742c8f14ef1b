import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {MSG_LOGIN} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {GlobalSearchPage} from './GlobalSearchPage';

const play = playSandbox();

const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

/** Returns a function that lists the searches since its last call, each as its kind and word. */
const watchQuestions = () => {
  const real = globalThis.fetch;
  let questions: string[] = [];
  globalThis.fetch = async (address, options) => {
    if (String(address).includes('search_products')) {
      const {type, query, page} = JSON.parse(String(options?.body));
      // Only first pages count. In a test the rows never fill the screen, so the list loads the next pages at once.
      if (page === 1) {
        questions.push(`${type} ${query}`);
      }
    }
    return real(address, options);
  };
  return () => {
    const asked = questions;
    questions = [];
    return asked;
  };
};

const open = async (params = {}) => {
  const {navigation, cover, uncover} = playNavigation();
  render(<GlobalSearchPage navigation={navigation} route={{key: 'a', name: 'GlobalSearchPage', params}} />);
  await pass();
  return {navigation, cover, uncover};
};

const type = async (word: string) => {
  fireEvent.changeText(screen.getByPlaceholderText(/^搜产品/), word);
  await pass();
};

test('only the page in sight searches, and only once for each word', async () => {
  const questions = watchQuestions();
  const {cover, uncover} = await open();
  await type('稳健');
  expect(questions()).toEqual(['null 稳健']);
  fireEvent.press(screen.getAllByText('非货基')[0] as never);
  await pass();
  expect(questions()).toEqual(['other_fund 稳健']);

  // When the user comes back, only the stars are asked for.
  cover();
  uncover();
  await pass();
  expect(questions()).toEqual([]);

  // When the same word is typed again into the empty box, the same page searches again.
  await type('');
  await type('稳健');
  expect(questions()).toEqual(['other_fund 稳健']);
});

test('a star that was pressed before the login stands there afterwards, even if it is saved late', async () => {
  const user = GlobalData.userInfo;
  GlobalData.userInfo = {userId: '', userName: ''};
  const {navigation, cover, uncover} = await open({searchKeyWord: '000310'});
  fireEvent.press(screen.getByLabelText('添加自选'));
  const [page, {callback}] = navigation.navigate.mock.lastCall ?? [];
  expect(page).toBe('LoginPage');
  cover();

  const {fetch} = play;
  let save = () => {};
  play.fetch = async (request: Request) => {
    if (request.url.endsWith('/self_pick/add')) {
      await new Promise<void>((resolve) => {
        save = resolve;
      });
    }
    return fetch(request);
  };
  GlobalData.userInfo = user;
  act(() => callback(navigation));
  act(() => raiseEvent(MSG_LOGIN));
  uncover();
  await pass();
  save();
  await pass();
  expect(screen.getByLabelText('删除自选')).toBeOnTheScreen();
});

test('a word for developers opens their page, and is neither searched nor remembered', async () => {
  const questions = watchQuestions();
  const {navigation} = await open();
  await type('dravemul');
  expect(navigation.navigate).toHaveBeenCalledWith('ConfigPage', undefined);
  await type('');
  expect(questions()).toEqual([]);
  expect(screen.queryByText('dravemul')).toBeNull();
});

test('a message that opens the search with a word for developers opens none of their pages', async () => {
  const questions = watchQuestions();
  const {navigation} = await open({searchKeyWord: 'dravemul'});
  expect(questions()).toEqual(['null dravemul']);
  // By now, the history offers the word.
  await type('');
  fireEvent.press(screen.getByText('dravemul'));
  await pass();
  expect(navigation.navigate).not.toHaveBeenCalled();
});
