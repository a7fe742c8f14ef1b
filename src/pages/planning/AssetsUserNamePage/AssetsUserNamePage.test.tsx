import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {host} from '../../../core/native/host.web';
import {newPlanningClient} from '../../../core/people/planningClient';
import {newIndicators, withDetails} from '../records/wealthInfo';
import {AssetsUserNamePage} from './AssetsUserNamePage';

playSandbox();
jest.mock('../../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

const client = {
  ...newPlanningClient('林佳'),
  client_age: 38,
  existing_house_value: '300.00',
  investible_assets: '80.00',
  salary: '40.00',
  invest_return_rate: '5.0',
  daily_living_expense: '18.00',
};

/** Opens a diagnosis and its share sheet. */
const openSheet = async () => {
  const played = playNavigation();
  const economic_index = newIndicators().map((one) => ({...one, val: one.defaultValue, isDefault: true}));
  const parts = withDetails(client, {assets: null, income: null, expenditure: null, house_purchasing: null});
  const params = {wealthInfo: {client, ...parts, economic_index, save: 'N' as const}};
  render(
    <NavigationContext.Provider value={played.navigation as never}>
      <AssetsUserNamePage navigation={played.navigation} route={{key: 'a', name: 'AssetsUserNamePage', params}} />
    </NavigationContext.Provider>,
  );
  await pass();
  fireEvent.press(screen.getByLabelText('分享'));
  await pass();
  return played;
};

test('the business card stays off while a message covers the share sheet', async () => {
  const {cover, uncover} = await openSheet();
  const card = () => screen.getByRole('switch', {name: '插入名片'});
  expect(card()).toBeChecked();
  fireEvent.press(card());
  expect(card()).not.toBeChecked();
  cover();
  expect(screen.queryByText('插入名片')).toBeNull();
  uncover();
  await pass();
  expect(card()).not.toBeChecked();
});

test.each([
  ['opens over the diagnosis', false, 1],
  ['doesn’t open over another screen', true, 0],
])('the chat app %s', async (_, isCovered, times) => {
  const share = jest.spyOn(host.NativeShareManager, 'shareUrl').mockClear().mockImplementation();
  const {cover} = await openSheet();
  fireEvent.press(screen.getByText('微信'));
  if (isCovered) {
    cover();
  }
  await pass();
  expect(share).toHaveBeenCalledTimes(times);
});
