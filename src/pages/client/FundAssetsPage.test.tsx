import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {isMoneyFund} from '../../../sandbox/world/funds';
import {held} from '../../../sandbox/world/portfolios';
import {FundAssetsPage} from './FundAssetsPage';

const play = playSandbox();

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

/** A fund that some client holds, with its page just opened: the record has not come yet. */
const open = (isMoney: boolean) => {
  const [manager] = play.world().managers;
  for (const {id, portfolio} of manager.clients) {
    const fund = held(portfolio).find((holding) => isMoneyFund(holding.fund) === isMoney)?.fund;
    if (fund) {
      const {navigation} = playNavigation();
      const params = {fund_code: fund.code, fund_name: fund.name, zuhe_code: portfolio.code, client_id: id};
      render(<FundAssetsPage navigation={navigation} route={{key: 'a', name: 'FundAssetsPage', params}} />);
      return {fund, navigation};
    }
  }
  throw new Error('Nobody holds such a fund');
};

test('a tap on the buy button waits for the record of the fund, and buys the fund that it names', async () => {
  const {fund, navigation} = open(false);
  fireEvent.press(screen.getByText('加仓'));
  expect(navigation.dispatch).not.toHaveBeenCalled();
  await pass();
  expect(navigation.dispatch).toHaveBeenCalledTimes(1);
  expect(JSON.stringify(navigation.dispatch.mock.calls)).toContain(`fund_code=${fund.code}.OF`);
});

test('a money fund has no plan, even if the button is pressed before the record has come', async () => {
  const {navigation} = open(true);
  fireEvent.press(screen.getByText('定投'));
  await pass();
  expect(navigation.dispatch).not.toHaveBeenCalled();
});
