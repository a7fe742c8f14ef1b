import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {Screens} from '../../../core/navigation';
import {SelectIssuerBankPage} from './SelectIssuerBankPage';

const play = playSandbox();

const asked: string[] = [];

beforeEach(() => {
  asked.length = 0;
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const {product_type, offset, size, query} = await request.clone().json();
    asked.push([product_type, offset, size, query].filter((part) => part !== undefined).join(' '));
    return fetch(request);
  };
});

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

const open = async (params: Screens['SelectIssuerBankPage']) => {
  const {navigation} = playNavigation();
  const onIssuerBankPerform = jest.fn();
  render(
    <SelectIssuerBankPage
      navigation={navigation}
      route={{key: 'a', name: 'SelectIssuerBankPage', params: {onIssuerBankPerform, ...params}}}
    />,
  );
  await pass(1000);
  return {navigation, onIssuerBankPerform};
};

const search = async (word: string) => {
  fireEvent.changeText(screen.getByPlaceholderText('搜索'), word);
  await pass(1000);
};

/** A common bank is there twice: first in the grid, then in the list. */
const press = (name: string, place: 'first' | 'last' = 'first') => {
  const banks = screen.getAllByRole('checkbox', {name});
  fireEvent.press(banks.at(place === 'first' ? 0 : -1) as (typeof banks)[number]);
};

const confirm = () => fireEvent.press(screen.getByText('确定'));

const [BANK, PUBLIC_FUND, INSURANCE] = [0, 1, 4];

test('a bank is chosen alike in the grid, the list and the search results, and keeps its place among the chosen', async () => {
  const {navigation, onIssuerBankPerform} = await open({productTypeId: BANK, selectedBanks: ['招商银行', '江州银行']});
  expect(screen.getAllByRole('checkbox', {name: '招商银行', checked: true})).toHaveLength(2);
  press('中国银行');
  press('招商银行', 'last');
  expect(screen.getAllByRole('checkbox', {name: '招商银行', checked: false})).toHaveLength(2);

  await search('招商');
  expect(screen.queryByText('常用银行')).toBeNull();
  press('招商银行');
  await search('');
  expect(screen.getByText('常用银行')).toBeTruthy();
  const all = ['银行理财 0 20', '银行理财 20 20'];
  expect(asked).toEqual([...all, '银行理财 0 20 招商', ...all]);

  confirm();
  expect(onIssuerBankPerform).toHaveBeenCalledWith(['招商银行', '江州银行', '中国银行']);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('more than twenty banks can’t be confirmed; the screen stays until one is deselected', async () => {
  const selectedBanks = Array.from({length: 20}, (_, i) => `第${i + 1}银行`);
  const {navigation, onIssuerBankPerform} = await open({productTypeId: BANK, selectedBanks});
  press('中国银行');
  confirm();
  expect([onIssuerBankPerform.mock.calls, navigation.goBack.mock.calls]).toEqual([[], []]);
  press('中国银行');
  confirm();
  expect(onIssuerBankPerform).toHaveBeenCalledWith(selectedBanks);
});

test('names only a word that was searched as not found', async () => {
  await open({productTypeId: INSURANCE});
  await search('泰山');
  fireEvent.changeText(screen.getByPlaceholderText('搜索'), '泰澜');
  expect(screen.getByText(/没有找到/)).toHaveTextContent('没有找到与“泰山”相关的保险公司');
});

test('back hands nothing over', async () => {
  const {navigation, onIssuerBankPerform} = await open({productTypeId: INSURANCE});
  expect(screen.queryByText('常用银行')).toBeNull();
  press('泰澜人寿');
  fireEvent.press(screen.getByLabelText('返回'));
  expect([onIssuerBankPerform.mock.calls.length, navigation.goBack.mock.calls.length]).toEqual([0, 1]);
});

test.each([
  [PUBLIC_FUND, ['公募基金 0 20', '公募基金 20 20']],
  [5, []],
  [undefined, []],
])('for kind %s it asks for %j', async (productTypeId, questions) => {
  await open({productTypeId});
  expect(asked).toEqual(questions);
});
