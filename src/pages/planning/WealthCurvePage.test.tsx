import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {envelope} from '../../../sandbox/operations';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {newPlanningClient} from '../../core/people/planningClient';
import {AssetsUserNamePage} from './AssetsUserNamePage/AssetsUserNamePage';
import {newAsset, newIndicators, type PlanningParts, type WealthInfo} from './records/wealthInfo';
import {WealthCurvePage} from './WealthCurvePage';

jest.mock('../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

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

const indicators = newIndicators().map((one) => ({...one, val: one.defaultValue, isDefault: true}));

/** Opens the form. `opened` tells which screen was opened last, and `answer` hands back a result in its place. */
const open = async (imported = {}) => {
  const {navigation} = playNavigation();
  render(
    <WealthCurvePage
      navigation={navigation}
      route={{key: 'a', name: 'WealthCurvePage', params: {clientInfo: {...client, ...imported}}}}
    />,
  );
  await pass();
  const opened = () => navigation.dispatch.mock.calls.at(-1)?.[0].payload;
  const answer = async (...answers: unknown[]) => {
    act(() => opened().params.callback(...answers));
    await pass();
  };
  const press = async (text: string) => {
    fireEvent.press(screen.getByText(text));
    await pass();
  };
  await press('点击查看');
  await answer(indicators);
  return {navigation, opened, answer, press};
};

const saved = () => play.world().managers[0].lifeCurves;

const lastHouses = () => saved()[0]?.model.assets?.house;

test('form, details, template and result hold the same figures', async () => {
  const {opened, answer, press} = await open();
  const before = saved().length;

  // The form shows the total of two houses, of which one will be sold. They are still saved as two.
  await press('立即完善 >');
  const parts: PlanningParts = opened().params;
  expect(parts.assets.houses).toEqual([newAsset('300.00')]);
  const houses = [newAsset('100.10'), {amout: '200.20', selled: true, years: 60} as const];
  await answer({...parts, assets: {...parts.assets, houses}});
  expect(screen.getByDisplayValue('300.30')).toBeOnTheScreen();
  // A quick pair of taps saves only one template.
  fireEvent.press(screen.getByText('计算'));
  await press('计算');
  expect(lastHouses()).toEqual([
    {assets: 100.1, sale_age: null},
    {assets: 200.2, sale_age: 60},
  ]);
  expect(opened()).toMatchObject({name: 'AssetsUserNamePage', params: {template_id: saved()[0]?.id}});

  // The form shows what was changed on the result page. A new total then replaces the two houses.
  const info: WealthInfo = opened().params.wealthInfo;
  await answer({...opened().params, wealthInfo: {...info, client: {...info.client, retire_age: 55}}});
  expect(screen.getByText('55')).toBeOnTheScreen();
  const total = screen.getByDisplayValue('300.30');
  fireEvent(total, 'focus');
  fireEvent.changeText(total, '350');
  // The field still has the focus. The press ends its editing.
  await press('计算');
  expect(lastHouses()).toEqual([{assets: 350, sale_age: null}]);
  expect(saved()).toHaveLength(before + 2);
});

test('a number that breaks its limit stops the calculation', async () => {
  const {press} = await open();
  const before = saved().length;
  const field = screen.getByDisplayValue('5.0');
  fireEvent(field, 'focus');
  fireEvent.changeText(field, '19');
  await press('计算');
  expect(screen.getByLabelText('预期投资收益')).toHaveDisplayValue('');
  expect(saved()).toHaveLength(before);
});

test('the back key asks before typed figures are lost, but not after they were saved', async () => {
  const {navigation, answer, opened, press} = await open();
  const goBack = () => {
    act(() => DeviceEventEmitter.emit('hardwareBackPress'));
    return pass();
  };
  fireEvent.changeText(screen.getByLabelText('日常生活支出'), '20');
  await goBack();
  await press('继续编辑');
  expect(navigation.goBack).not.toHaveBeenCalled();
  await press('计算');
  await answer(opened().params);
  await goBack();
  expect(screen.queryByText('继续编辑')).toBeNull();

  // What was changed on the result page isn't saved if the template was deleted meanwhile.
  const {wealthInfo} = opened().params;
  await answer({wealthInfo: {...wealthInfo, client: {...wealthInfo.client, retire_age: 55}}, template_id: null});
  await goBack();
  expect(screen.getByText('继续编辑')).toBeOnTheScreen();
});

test('an imported number that breaks its limit stops the calculation, too', async () => {
  const {press} = await open({salary: '1000.01'});
  const before = saved().length;
  await press('计算');
  expect(screen.getByLabelText('工资等固定收入')).toHaveDisplayValue('');
  expect(saved()).toHaveLength(before);
});

test('a template that can’t be loaded changes nothing, and one that was loaded changes only if the user saves', async () => {
  const {opened, answer, press} = await open();
  const [first, second] = saved();
  fireEvent.press(screen.getByLabelText('财务诊断模版'));
  // This template was deleted on another phone.
  await answer(99999);
  expect(screen.getByDisplayValue('林佳')).toBeOnTheScreen();
  await answer(second?.id);
  expect(screen.getByDisplayValue(second?.model.client.client_name ?? '')).toBeOnTheScreen();

  await press('点击查看');
  await answer(indicators);
  const stored = JSON.stringify(second);
  fireEvent.changeText(screen.getByLabelText('日常生活支出'), '33');
  await press('保存至模版');
  await press('计算');
  expect(opened().params).toMatchObject({template_id: null, wealthInfo: {client: {daily_living_expense: '33'}}});
  expect(JSON.stringify(saved()[1])).toBe(stored);

  await press('保存至模版');
  await press('计算');
  expect(opened().params.template_id).toBe(second?.id);
  expect(saved().map(({id}) => id)).toContain(first?.id);
  expect(saved().find(({id}) => id === second?.id)?.model.client.daily_living_expense).toBe(33);

  play.world().managers[0].lifeCurves = [];
  await press('计算');
  expect(saved().map(({id}) => id)).toEqual([opened().params.template_id]);
});

test.each([null, []])(
  'advice that comes with %j for its curve leaves the client’s own, also for others',
  async (draw_data) => {
    const {opened, press} = await open();
    await press('计算');
    const {params} = opened();
    screen.unmount();
    const {fetch} = play;
    const shared: string[] = [];
    play.fetch = async (request: Request) => {
      if (request.url.endsWith('/get_optimize_info')) {
        return Response.json(envelope({draw_data, old_security: {principle: '稳健'}}));
      }
      if (request.url.includes('content_share_callback')) {
        shared.push(await request.clone().text());
      }
      return fetch(request);
    };
    const {navigation} = playNavigation();
    render(<AssetsUserNamePage navigation={navigation} route={{key: 'b', name: 'AssetsUserNamePage', params}} />);
    await pass();
    const total = screen.getByText(/^总资产/).props.children;
    await press('一键优化');
    expect(screen.getByText('优化建议')).toBeOnTheScreen();
    expect(screen.getByText(/^总资产/).props.children).toEqual(total);
    fireEvent.press(screen.getByLabelText('分享'));
    await pass();
    await press('微信');
    expect(shared).toEqual([expect.stringContaining('total_assets')]);
  },
);
