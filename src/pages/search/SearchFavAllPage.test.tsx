/*
 * Types words into the search for favourites and checks the order of the sections, the saving of
 * stars and the callback at the end. The tests run against the sandbox's world, whose favourites
 * they read and change directly to play the part of another page.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import type {Screens} from '../../core/navigation';
import {SearchFavAllPage} from './SearchFavAllPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async (params: Screens['SearchFavAllPage'] = {}) => {
  const played = playNavigation();
  const callback = jest.fn();
  const route = {key: 'a', name: 'SearchFavAllPage', params: {callback, ...params}};
  render(<SearchFavAllPage navigation={played.navigation} route={route} />);
  await pass();
  return {...played, callback};
};

const search = async (word: string) => {
  const box = screen.getByPlaceholderText('');
  fireEvent.changeText(box, word);
  await pass();
  return box;
};

/**
 * The pattern spans the whole text, so product names that contain such a word don't count as
 * titles.
 */
const titles = () => screen.queryAllByText(/^(货基|非货基|私募|理财|保险|信托)$/).map(({children}) => children[0]);
/**
 * The label ends the same way whether the star adds or removes, so this finds it in both states.
 */
const firstStar = () => screen.getAllByLabelText(/自选$/)[0];

test('the kind that the favourites tab shows comes first, and the box keeps what is typed', async () => {
  await open({index: 3});
  const box = await search('稳 ！');
  expect(box.props.value).toBe('稳 ！');
  expect(titles()).toEqual(['理财', '非货基', '私募', '信托']);
  await search('没有的');
  expect([titles(), screen.getByText(/没有找到/)]).toEqual([[], expect.anything()]);
});

test('a star is saved, and shows what another page has changed when the user comes back', async () => {
  const {favourites} = play.world().managers[0];
  // With no bank favourites at first, the pressed star must add one, which makes the length 1.
  favourites.bank = [];
  const {cover, uncover, callback} = await open({index: 3});
  await search('稳');
  fireEvent.press(firstStar() as never);
  await pass();
  expect(favourites.bank).toHaveLength(1);
  expect(firstStar()).toHaveProp('accessibilityLabel', '删除自选');

  cover();
  // Changed while the screen is covered, so only a refresh on return can turn the star back.
  favourites.bank = [];
  uncover();
  await pass();
  expect(firstStar()).toHaveProp('accessibilityLabel', '添加自选');
  screen.unmount();
  await pass();
  expect(callback.mock.calls).toEqual([['bank']]);
});
