/*
 * Renders the page with a request that fails, then with one that works, and follows the box for
 * the fund's own fees through three taps.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {InvestmentQuotaPage} from './InvestmentQuotaPage';

const play = playSandbox();

test('after the fund’s own fees were refused, the next tap asks for them again', async () => {
  const selectData = {fundCode: '005443', regularStartDate: '20260105', regularEndDate: '20270105'};
  const route = {key: 'a', name: 'a', params: {selectData}};
  // The wait inside `act` lets the answer arrive and the page render again before the box is read.
  const press = async () => {
    fireEvent.press(screen.getByText('使用默认费率'));
    await act(() => jest.advanceTimersByTimeAsync(500));
  };
  const isOn = () =>
    screen.getByRole('checkbox').props['aria-checked'] ?? screen.getByRole('checkbox').props.accessibilityState.checked;
  render(<InvestmentQuotaPage navigation={playNavigation().navigation} route={route as never} />);
  // Without an amount above 0 the tap would only show a message and send no request.
  fireEvent.changeText(screen.getAllByPlaceholderText('0.00')[0] as never, '500');
  const {fetch} = play;
  play.fetch = async () => new Response('', {status: 500});
  await press();
  expect(isOn()).toBe(false);
  play.fetch = fetch;
  await press();
  expect(isOn()).toBe(true);
  await press();
  expect(isOn()).toBe(false);
});
