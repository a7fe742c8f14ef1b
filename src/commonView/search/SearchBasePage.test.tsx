import AsyncStorage from '@react-native-async-storage/async-storage';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {GlobalData} from '../../core/GlobalData';
import type {ListDone} from '../../tessara/CommonListView';
import {Text} from '../../tessara/Text';
import {SearchBasePage} from './SearchBasePage';

const asked: {word: string; done: ListDone<string>}[] = [];

class FundSearchPage extends SearchBasePage<string> {
  override historySaveKey = 'fundSearch';
  override placeholder = '基金简称';

  override request(_page: number, _size: number, done: ListDone<string>) {
    asked.push({word: this.searchKeyWord, done});
  }

  override renderSearchItem({item}: {item: string}) {
    return <Text>{item}</Text>;
  }
}

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

const search = async (word: string, pause = 200) => {
  fireEvent.changeText(screen.getByPlaceholderText('基金简称'), word);
  await pass(pause);
};

const open = async () => {
  render(<FundSearchPage navigation={playNavigation().navigation} />);
  await pass(300);
};

const words = () => screen.queryAllByLabelText(/^删除/).map(({props}) => props.accessibilityLabel.slice(2));
const stored = async () => JSON.parse((await AsyncStorage.getItem('fundSearch_')) ?? 'null');

beforeEach(async () => {
  asked.length = 0;
  await AsyncStorage.clear();
});

test('searches when the user stops typing, and shows the answer to the last word only', async () => {
  await open();
  await search('白', 100);
  await search('白酒');
  await search('白酒指数');
  expect(asked.map(({word}) => word)).toEqual(['白酒', '白酒指数']);
  act(() => asked[1]?.done(true, ['越衡中证白酒指数']));
  act(() => asked[0]?.done(true, ['酒ETF']));
  expect([screen.queryByText('越衡中证白酒指数') !== null, screen.queryByText('酒ETF')]).toEqual([true, null]);
});

test('whoever asks for a word again gets it, even if the user has typed another meanwhile', async () => {
  const {navigation} = playNavigation();
  const page = () => (
    <FundSearchPage
      navigation={navigation}
      route={{key: 'a', name: 'FundSearchPage', params: {searchKeyWord: '白酒'}}}
    />
  );
  const {rerender} = render(page());
  await search('医药');
  rerender(page());
  await pass(200);
  expect(asked.map(({word}) => word)).toEqual(['医药', '白酒']);
});

test('everybody finds their own words again', async () => {
  const found: Record<string, string[]> = {};
  for (const userId of ['528100317', '', '528100942', '528100317']) {
    GlobalData.userInfo.userId = userId;
    await open();
    found[userId] = words();
    await search(`白酒${userId}`);
    screen.unmount();
  }
  expect(found).toEqual({'528100317': ['白酒528100317'], '': [], '528100942': []});
  GlobalData.userInfo.userId = '';
});

test('a damaged history shows the words that it still holds', async () => {
  await AsyncStorage.setItem('fundSearch_', JSON.stringify(['白酒', null, {word: '医药'}, '白酒', '', '红利']));
  await open();
  expect(words()).toEqual(['白酒', '红利']);
});

test('does not call a word not found before it was searched', async () => {
  await open();
  await search('白酒');
  act(() => asked[0]?.done(true, []));
  await search('白', 100);
  expect(screen.getByText(/没有找到/)).toHaveTextContent(/“白酒”/);
});

test('remembers the last ten words, the newest first', async () => {
  await open();
  for (const word of ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '百', '十']) {
    await search(word);
  }
  screen.unmount();
  await open();
  expect(words()).toEqual(['十', '百', '九', '八', '七', '六', '五', '四', '三']);

  fireEvent.press(screen.getByLabelText('删除百'));
  fireEvent.press(screen.getByText('三'));
  await pass(200);
  expect(asked.at(-1)?.word).toBe('三');
  fireEvent.press(screen.getByLabelText('清空'));
  await pass(200);
  expect(words()).toEqual(['三', '十', '九', '八', '七', '六', '五', '四']);

  fireEvent.press(screen.getByText('清空'));
  expect([words(), screen.queryByText('搜索记录')]).toEqual([[], null]);
  screen.unmount();
  expect(await stored()).toEqual([]);
});

test.each([
  {name: 'the beginnings of it', typed: ['白', '白酒', '白酒指', '白酒', '新能源'], kept: ['新能源', '白酒']},
  {name: 'the letters typed for it', typed: ['bai', "bai'jiu", '白酒', '白酒zhi', '白酒指'], kept: ['白酒指']},
  {name: 'what was left of it while it was erased', typed: ['白酒指', '白酒', '白', '', '白'], kept: ['白', '白酒指']},
  {name: 'the blanks around it', typed: ['白酒', '白酒 ', ' '], kept: ['白酒']},
])('remembers a word once it is finished, not $name', async ({typed, kept}) => {
  await open();
  for (const word of typed) {
    await search(word);
  }
  fireEvent.changeText(screen.getByPlaceholderText('基金简称'), '');
  await pass(200);
  expect(words()).toEqual(kept);
});

test.each([
  ['["白酒"]', ['白酒']],
  ['{"白酒', []],
])('with %s stored, leaving at once loses nothing', async (text, shown) => {
  await AsyncStorage.setItem('fundSearch_', text);
  const {navigation, cover} = playNavigation();
  render(<FundSearchPage navigation={navigation} />);
  await act(async () => cover());
  await pass(300);
  expect(await AsyncStorage.getItem('fundSearch_')).toBe(text);
  expect(words()).toEqual(shown);
});
