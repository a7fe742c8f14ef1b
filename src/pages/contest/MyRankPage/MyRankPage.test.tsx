import {act, fireEvent, render, screen, within} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {queryAllRank, queryMyRank} from '../../../core/api/contest';
import {MyRankPage} from './MyRankPage';

jest.mock('../../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

playSandbox();

const MATCH = 'CJ2026';

/** Opens the ranking by return. In its table the user is third. `headInfo` is older and still calls them seventh. */
const open = async (rule: number) => {
  const [head, table] = await Promise.all([queryMyRank('R_LJSYL', MATCH), queryAllRank(1, 20, 'R', 'R_LJSYL', MATCH)]);
  if (!head.isSucc || !table.isSucc) {
    throw new Error('no ranking');
  }
  const third = table.data.rankings[2];
  const {navigation} = playNavigation();
  const params = {
    item: {rank_code: 'R_LJSYL', rank_name: '收益率榜', rank_synopsis: '', type: 'LJSYL' as const, rule},
    headInfo: {...head.data, personal: {...(third as NonNullable<typeof third>), ranking: 7}},
    match_code: MATCH,
    isSignUp: true,
  };
  render(<MyRankPage navigation={navigation} route={{key: 'a', name: 'a', params}} />);
  await act(() => jest.advanceTimersByTimeAsync(100));
  return {navigation, name: third?.second_field ?? ''};
};

test('the row of the user is found by its portfolio, and opens it', async () => {
  const {navigation, name} = await open(0);
  const row = screen.getAllByRole('button').find((button) => within(button).queryByText('我'));
  expect(row && within(row).getByText(name)).toBeOnTheScreen();
  fireEvent.press(screen.getByText('我'));
  expect(navigation.dispatch.mock.calls[0][0].payload.params.url).toMatch(
    /username=&portfolio_code=CJ\d+&match_type=1$/,
  );
});

test('if the organizers hide the portfolios, none can be opened', async () => {
  const {navigation, name} = await open(1);
  expect(screen.queryByText('我的名次')).toBeNull();
  fireEvent.press(screen.getByText(name));
  expect(navigation.dispatch).not.toHaveBeenCalled();
});
