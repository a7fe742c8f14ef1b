import {createNavigationContainerRef, NavigationContainer, StackActions} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {Report} from '../../../../sandbox/world/reports';
import {lazyScreen} from '../../../app/lazyScreen';
import {stackRouter} from '../../../app/stackRouter';
import {reportRoutes} from '../routes';

const play = playSandbox();

const Stack = createStackNavigator();
const navigator = createNavigationContainerRef();

const press = async (text: string) => {
  // If several screens have the text, the last one is on the screen that was opened last.
  fireEvent.press(screen.getAllByText(text).at(-1) as never);
  await act(() => jest.advanceTimersByTimeAsync(1000));
};

const open = async (editor: string, report?: Report) => {
  render(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator
        UNSTABLE_router={stackRouter}
        initialRouteName={editor}
        screenOptions={{headerShown: false, animation: 'none'}}
      >
        {Object.entries(reportRoutes).map(([name, load]) => (
          <Stack.Screen
            key={name}
            name={name}
            component={lazyScreen(name, load)}
            initialParams={name === editor ? {reportId: report?.report_id} : undefined}
          />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(() => jest.advanceTimersByTimeAsync(1000));
};

const isBackIn = (editor: string) => expect(navigator.getRootState()?.routes.map(({name}) => name)).toEqual([editor]);

test.each(['report', 'proposal'] as const)(
  'once funds are added, all screens on the way close, back to the editor of a %s',
  async (kind) => {
    const {managers, funds} = play.world();
    const [{reports, favourites, portfolios}] = managers;
    const report = reports.find(({type}) => type === kind);
    const favourite = funds.find(({code}) => code === favourites.other_fund?.[0])?.name ?? '';
    const portfolio = portfolios[0]?.name ?? '';
    const holding = portfolios[0]?.holdings[0]?.fund.name ?? '';
    const {editor, way, added} = {
      report: {
        editor: 'CompileReportPage',
        way: ['添加持仓', '导入自选基金', favourite, '导入', '稍后录入'],
        added: favourite,
      },
      proposal: {
        editor: 'ChiCangEditMainPage',
        way: ['添加', '导入基金组合中的产品', portfolio, holding, '导入'],
        added: holding,
      },
    }[kind];
    await open(editor, report);
    for (const step of way) {
      await press(step);
    }
    expect(report?.position[0]?.hold_product_name).toBe(added);
    isBackIn(editor);
    expect(screen.getByText(added)).toBeOnTheScreen();
  },
);

test('with funds chosen in two places of a screen, leaving it asks only once', async () => {
  const {managers, funds} = play.world();
  const [{reports, favourites}] = managers;
  const report = reports.find(({type}) => type === 'balance');
  Object.assign(report ?? {}, {origin: []});
  const [ticked, found] = favourites.other_fund?.map((code) => funds.find((fund) => fund.code === code)?.name) ?? [];
  await open('ZPHJianYiEditPage', report);
  for (const step of ['添加资产', '自选组合', ticked ?? '']) {
    await press(step);
  }
  fireEvent.changeText(screen.getByPlaceholderText('基金简称/代码/拼音'), found);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  await press(found ?? '');
  expect(screen.getByText('已选1/6')).toBeOnTheScreen();
  await act(() => {
    navigator.dispatch(StackActions.popToTop());
    return jest.advanceTimersByTimeAsync(1000);
  });
  expect(screen.getAllByText('离开', {includeHiddenElements: true})).toHaveLength(1);
  await press('离开');
  isBackIn('ZPHJianYiEditPage');
});

test('when a diagnosis has too many funds, some can be deleted while another is being added', async () => {
  const {managers, funds} = play.world();
  const [{reports, favourites}] = managers;
  const report = reports.find(({type}) => type === 'report');
  const favourite = funds.find(({code}) => code === favourites.other_fund?.[0])?.name ?? '';
  const position = Array.from({length: 21}, (_, i) => ({
    hold_product_code: `F${i}`,
    hold_product_name: `基金${i}`,
    holding_value: '100.00',
  }));
  Object.assign(report ?? {}, {position});
  await open('CompileReportPage', report);
  for (const step of ['添加持仓', '导入自选基金', favourite, '导入', '去管理', '基金3', '基金4', '删除', '确定删除']) {
    await press(step);
  }
  for (const step of [favourite, '导入', '稍后录入']) {
    await press(step);
  }
  isBackIn('CompileReportPage');
  expect(report?.position.map(({hold_product_name}) => hold_product_name)).toEqual([
    favourite,
    ...[...position.slice(0, 3), ...position.slice(5)].map(({hold_product_name}) => hold_product_name),
  ]);
});
