/*
 * Checks how the theme's page sorts, changes its period and copes with bad parameters. Requests
 * are recorded on their way to the sandbox's server, and a second of fake time after each press
 * lets the answers arrive.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {ThemeFundDetailPage} from './ThemeFundDetailPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async (params: object) => {
  const questions: object[] = [];
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    if (request.url.includes('query_theme_fund')) {
      const {page, sort, order, interval_type} = await request.clone().json();
      // First pages are recorded as arrays and later ones as bare numbers, so that the test can
      // filter out the loading of further pages.
      questions.push(page === 1 ? [sort, order, interval_type] : page);
    }
    return fetch(request);
  };
  const {navigation} = playNavigation();
  render(<ThemeFundDetailPage navigation={navigation} route={{key: 'a', name: 'ThemeFundDetailPage', params}} />);
  await pass();
  return questions;
};

test('a heading sorts downwards first, and the card follows the period', async () => {
  const [theme] = play.world().themes;
  // Only the week has figures. The inflow is shown in units of ten thousand: 10,000,000 becomes
  // +1,000.00.
  const questions = await open({
    theme_code: theme?.code,
    title: theme?.name,
    themeChangeData: {last1_week: -1.5},
    capitalInflowData: {last1_week: 10_000_000},
  });
  expect(screen.getByText('-1.5%')).toBeOnTheScreen();
  expect(screen.getByText('+1,000.00')).toBeOnTheScreen();
  for (const name of ['收益率', '收益率', '收益率', '投资比例', '近一周', '今日']) {
    // A text can occur more than once, and the last match is pressed.
    fireEvent.press(screen.getAllByText(name).at(-1) as never);
    await pass();
  }
  // The card has no figure for 今日, so the week's must be gone.
  expect(screen.queryByText('-1.5%')).toBeNull();
  // Opening the periods with 近一周 asks nothing, so five of the six presses lead to a request after
  // the initial one.
  expect(questions.filter(Array.isArray)).toEqual([
    ['invest_ratio', 1, 1],
    ['yield', 1, 1],
    ['yield', 0, 1],
    ['yield', 1, 1],
    ['invest_ratio', 1, 1],
    ['invest_ratio', 1, 0],
  ]);
});

test('the headings are there for a theme without funds, and for one with senseless parameters', async () => {
  // 'length' is a property of every array but not a place in one, so the page must fall back to
  // the week.
  await open({
    theme_code: 'none',
    title: {},
    dateType: 'length',
    themeChangeData: 'x',
    capitalInflowData: {last1_week: {}},
  });
  expect(screen.getByText('暂无相关内容')).toBeOnTheScreen();
  expect(screen.getAllByText('--')).toHaveLength(2);
  fireEvent.press(screen.getByText('近一周'));
  await pass();
  expect(screen.getByText('近一年')).toBeOnTheScreen();
});
