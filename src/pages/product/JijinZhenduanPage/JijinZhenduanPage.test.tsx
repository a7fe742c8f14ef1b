import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {drag} from '../../../../sandbox/drag';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {Screens} from '../../../core/navigation';
import {JijinZhenduanPage} from './JijinZhenduanPage';

const play = playSandbox();

const asked: string[] = [];

beforeEach(() => {
  asked.length = 0;
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    const {type, sort, page} = await request.clone().json();
    if (page === 1) {
      asked.push(`${type} ${sort}`);
    }
    return fetch(request);
  };
});

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async (params?: Screens['JijinZhenduanPage']) => {
  const {navigation} = playNavigation();
  render(<JijinZhenduanPage navigation={navigation} route={{key: 'a', name: 'JijinZhenduanPage', params}} />);
  await pass();
};

const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await pass();
};

test('each tab loads when it is first seen, and keeps an order of its own', async () => {
  await open({typeId: 'bond'});
  await press('股票型');
  await press('成立以来收益');
  await press('债券型');
  expect(screen.getByLabelText('成立以来收益 降序')).toBeTruthy();
  await press('股票型');
  expect(screen.getByLabelText('成立以来收益 升序')).toBeTruthy();
  await press('债券型');
  drag(screen.getByText('1'), {dx: -700});
  await pass();
  expect(asked).toEqual(['bond desc', 'stock desc', 'stock asc', 'mix desc']);
});

test('opened with an unknown kind of funds, it begins with all funds', async () => {
  await open({typeId: 'gold'});
  expect(asked).toEqual(['all desc']);
});
