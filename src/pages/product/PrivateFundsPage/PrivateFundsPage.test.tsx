import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {FilterType, type OnFilterTypePerform} from '../../../core/products/FilterType';
import {Toast} from '../../../tessara/Toast';
import {PrivateFundsPage} from './PrivateFundsPage';
import {optionsOf, PERIOD} from './privateFundFilter';

const play = playSandbox();

let asked: {sort: {sort_name: string; order: string}; filter: Record<string, string[]>};

beforeEach(async () => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    asked = await request.clone().json();
    return fetch(request);
  };
});

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async () => {
  const {navigation} = playNavigation();
  render(<PrivateFundsPage navigation={navigation} route={{key: 'a', name: 'PrivateFundsPage'}} />);
  await pass();
  /** What the filter screen would hand back. */
  const filter = (groups: Record<string, string[]>) => {
    fireEvent.press(screen.getByLabelText('筛选'));
    const [, {onFilterTypePerform}] = navigation.navigate.mock.lastCall as [string, Params];
    const types = Object.entries(groups).map(([id, chosen]) => new FilterType(id, id, chosen));
    act(() => onFilterTypePerform(types, null, null));
  };
  return {filter};
};
type Params = {onFilterTypePerform: OnFilterTypePerform};

const press = async (...texts: string[]) => {
  for (const text of texts) {
    fireEvent.press(screen.getAllByText(text).at(-1) as never);
    await pass();
  }
};

test('the bar, its options and the filter screen all change the one filter that the list sends', async () => {
  const {filter} = await open();
  const untouched = {公司类型: [], 所在地区: [], 融智评级: []};
  expect(asked).toMatchObject({
    sort: {sort_name: '排名周期', order: 'DESC'},
    filter: {排名周期: ['今年以来'], 投资策略: ['股票策略'], ...untouched},
  });

  await press('最新净值', '最新净值');
  expect(asked.sort).toEqual({sort_name: '最新净值', order: 'ASC'});

  fireEvent.press(screen.getAllByText('今年以来')[0] as never);
  await pass();
  await press('最近一年');
  expect(asked).toMatchObject({
    sort: {sort_name: '最新净值'},
    filter: {排名周期: ['最近一年'], 投资策略: ['股票策略']},
  });

  filter({融智评级: ['3年五星']});
  await pass();
  expect(asked.filter).toMatchObject({排名周期: ['最近一年'], 融智评级: ['3年五星']});

  await press('全部');
  expect(asked.filter).toMatchObject({排名周期: ['今年以来'], 融智评级: ['3年五星']});

  filter(untouched);
  await pass();
  expect(asked.filter).toEqual({排名周期: ['今年以来'], 投资策略: ['股票策略'], ...untouched});
});

test('one tap leads from the options of one heading to those of the other', async () => {
  await open();
  const turn = async (name: string) => {
    fireEvent.press(screen.getAllByRole('button', {name})[0] as never);
    await pass();
    return ['排名周期', '投资策略'].filter((title) => screen.queryByText(title));
  };
  expect(await turn('今年以来')).toEqual(['排名周期']);
  expect(await turn('股票策略')).toEqual(['投资策略']);
  expect(await turn('股票策略')).toEqual([]);
});

test('a request that a newer one has replaced shows no message when it fails', async () => {
  await open();
  const told = jest.spyOn(Toast, 'show').mockImplementation();
  const {fetch} = play;
  let fail = () => {};
  play.fetch = () =>
    new Promise((_resolve, reject) => {
      fail = () => reject(new TypeError('Network request failed'));
    });
  await press('最新净值');
  play.fetch = fetch;
  await press('最新净值');
  fail();
  await pass();
  expect(told).not.toHaveBeenCalled();
});

test('the last day of a year offers the five years before it', () => {
  jest.setSystemTime(new Date(2026, 11, 31, 23, 59));
  expect(optionsOf(PERIOD).slice(7)).toEqual(['2025', '2024', '2023', '2022', '2021']);
});
