import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {newPlanningClient} from '../../../core/people/planningClient';
import {deepCopy} from '../../../core/texts/json';
import {newIndicators, type WealthInfo, withDetails} from '../records/wealthInfo';
import {AssetsInfoSetPage} from './AssetsInfoSetPage';
import {IncomeInfoSetPage} from './IncomeInfoSetPage';

// Charts are drawn in web views, which don't exist in tests.
jest.mock('../../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const play = playSandbox();

const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

const client = {
  ...newPlanningClient('林佳'),
  client_age: 38,
  existing_house_value: '300.00',
  investible_assets: '80.00',
  salary: '40.00',
  invest_return_rate: '5.0',
  daily_living_expense: '18.00',
} as const;

const wealthInfo: WealthInfo = {
  client,
  ...withDetails(client, {assets: null, income: null, expenditure: null, house_purchasing: null}),
  economic_index: newIndicators().map((one) => ({...one, val: one.defaultValue, isDefault: true})),
  save: 'Y',
};

const open = async (Page: typeof AssetsInfoSetPage | typeof IncomeInfoSetPage, template_id: number | null = null) => {
  const {navigation} = playNavigation();
  const callback = jest.fn();
  const params = {wealthInfo: deepCopy(wealthInfo), template_id, callback};
  render(<Page navigation={navigation} route={{key: 'a', name: 'the page', params}} />);
  await pass();
  return {navigation, callback};
};

const press = async (text: string) => {
  fireEvent.press(screen.getAllByText(text).at(-1) as never);
  await pass();
};

/** Types a number in the dialog behind a row. */
const type = async (shown: string, title: string, text: string) => {
  await press(shown);
  fireEvent.changeText(screen.getByLabelText(title), text);
  await pass(50);
};

const total = () => screen.getByText(/^总资产/);

test('the curve follows what the user types, unless that has a fault', async () => {
  const {callback} = await open(AssetsInfoSetPage);
  expect(total()).toHaveTextContent('总资产:380.00万元');
  await type('300.00', '房产1', '400');
  expect(total()).toHaveTextContent('总资产:480.00万元');
  fireEvent.changeText(screen.getByLabelText('房产1'), '');
  await pass();
  expect(total()).toHaveTextContent('总资产:480.00万元');
  fireEvent.changeText(screen.getByLabelText('房产1'), '500.5');
  await press('确定');
  await press('保存');
  expect(callback.mock.calls[0][0].wealthInfo).toMatchObject({
    client: {existing_house_value: '500.50'},
    assets: {houses: [{amout: '500.50'}]},
  });
});

test('if the saved diagnosis was deleted elsewhere, the changes are handed back as unsaved ones', async () => {
  const {callback, navigation} = await open(IncomeInfoSetPage, 99999);
  await type('40.00', '工资等固定收入', '50');
  await press('确定');
  await press('保存');
  expect(callback.mock.calls).toEqual([
    [{wealthInfo: expect.objectContaining({client: expect.objectContaining({salary: '50.00'})}), template_id: null}],
  ]);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('only the edited part is saved, and if the server refuses it, the screen keeps the changes', async () => {
  const [saved] = play.world().managers[0].lifeCurves;
  const before = deepCopy(saved?.model.client.existing_house_value);
  const {fetch} = play;
  play.fetch = async () => new Response('', {status: 500});
  const {callback, navigation} = await open(IncomeInfoSetPage, saved?.id);
  await type('40.00', '工资等固定收入', '50');
  await press('确定');
  await press('保存');
  expect(callback).not.toHaveBeenCalled();
  expect(navigation.goBack).not.toHaveBeenCalled();
  expect(screen.getByText('50.00')).toBeOnTheScreen();

  play.fetch = fetch;
  await press('保存');
  expect(saved?.model).toMatchObject({client: {salary: 50}, income: {salary: 50}, assets: null});
  expect(saved?.model.client.existing_house_value).toBe(300);
  expect(before).not.toBe(300);
  expect(callback.mock.calls[0][0].template_id).toBe(saved?.id);
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('the screen asks before changes are lost', async () => {
  const {navigation, callback} = await open(AssetsInfoSetPage);
  fireEvent.press(screen.getByLabelText('返回'));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  fireEvent.press(screen.getByText('退休年龄', {exact: false}));
  await pass();
  // The age of retirement can't be cleared.
  expect(screen.queryByText('清除')).toBeNull();
  await press('取消');
  fireEvent.press(screen.getByText('年龄 (岁)'));
  await pass();
  await press('清除');
  fireEvent.press(screen.getByLabelText('返回'));
  await pass();
  await press('离开');
  expect(navigation.goBack).toHaveBeenCalledTimes(2);
  expect(callback).not.toHaveBeenCalled();
});
