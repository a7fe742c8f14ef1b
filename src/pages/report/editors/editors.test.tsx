import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {Report} from '../../../../sandbox/world/reports';
import {stackRouter} from '../../../app/stackRouter';
import type {ChicangItem, ReportKind} from '../../../core/api/reports';
import {Colors} from '../../../core/Colors';
import {GlobalData} from '../../../core/GlobalData';
import {GAIN, LOSS} from '../../../core/texts/money';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ChiCangListManagePage} from '../ChiCangListManagePage';
import {ChiCangReportDetailPage} from '../ChiCangReportDetailPage';
import {
  INPUT_JIANYISHU,
  INPUT_ZHENDUAN,
  INPUT_ZPHJIANYISHU,
  INPUT_ZPHXJJIANYISHU,
  type InputType,
  sendHoldings,
} from '../holdings';
import {InputChicangInforPage} from '../inputForm/InputChicangInforPage';
import {ModuleSettingPage} from '../proposalParts/ModuleSettingPage';
import {ChiCangEditMainPage} from './ChiCangEditMainPage';
import {CompileReportNamePage} from './CompileReportNamePage';
import {CompileReportPage} from './CompileReportPage';
import {FundColumn} from './FundColumn';
import {FundContent} from './FundContent';
import {ZPHJianYiEditPage} from './ZPHJianYiEditPage';

// A finished report is a web page, and tests have no web view.
jest.mock('../../../commonView/BrowserPage/VAWebView', () => ({VAWebView: () => null}));

const play = playSandbox();

const Stack = createStackNavigator();
const navigator = createNavigationContainerRef<Record<string, object | undefined>>();
const pages = {
  ChiCangEditMainPage,
  ChiCangListManagePage,
  ChiCangReportDetailPage,
  CompileReportNamePage,
  CompileReportPage,
  InputChicangInforPage,
  ModuleSettingPage,
  ZPHJianYiEditPage,
};

const toast = jest.spyOn(Toast, 'show');
const scroll = jest.spyOn(FundColumn.prototype, 'scrollTo');

beforeEach(() => {
  jest.clearAllMocks();
  GlobalData.localData.is_first_open_zph_jianyishu = false;
});

const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

const press = async (text: string, place = 0) => {
  const found = screen.queryAllByLabelText(text);
  fireEvent.press((found.length > 0 ? found : screen.getAllByText(text)).at(place) as never);
  await pass();
};

const fund = (code: string, holding_value = '100.00'): ChicangItem => ({
  hold_product_code: code,
  hold_product_name: `基金${code}`,
  holding_value,
});

const reportOf = (type: ReportKind, content: Partial<Report>) => {
  const report = play.world().managers[0].reports.find((one) => one.type === type) as Report;
  return Object.assign(report, {report_status: 0, risk: null, position: [], origin: []}, content);
};

const open = async (name: string, {report_id}: Report) => {
  render(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator UNSTABLE_router={stackRouter} screenOptions={{headerShown: false, animation: 'none'}}>
        <Stack.Screen name="Main">{() => <Text>首页</Text>}</Stack.Screen>
        {Object.entries(pages).map(([key, Page]) => (
          <Stack.Screen key={key} name={key} component={Page as never} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => navigator.navigate(name, {reportId: report_id, name: '报告'}));
  await pass();
};

const seen = () => navigator.getRootState()?.routes.map(({name}) => name);

/** Saves a list of funds, as the screens do that choose funds or ask for their amounts. */
const enter = async (type: InputType, report: Report, list: ChicangItem[]) => {
  const {report_id: reportId, report_name: reportName, risk: riskLevelValue} = report;
  const other = type === INPUT_ZPHJIANYISHU ? report.position : report.origin;
  sendHoldings(type, {reportId, reportName, riskLevelValue}, list, other);
  await pass();
};

const refuses = async (button: string, message: string) => {
  toast.mockClear();
  await press(button);
  expect(toast.mock.calls).toEqual([[message]]);
};

const isWritten = async (report: Report, editor: string) => {
  expect(report.report_status).toBe(1);
  expect(seen()).toEqual(['Main', editor, 'ChiCangReportDetailPage']);
  await act(async () => navigator.goBack());
  await pass();
  expect(seen()).toEqual(['Main']);
};

test('a diagnosis is written once it has a risk level, three funds and their amounts', async () => {
  const report = reportOf('report', {position: [fund('A'), fund('B')]});
  await open('CompileReportPage', report);
  await refuses('开始诊断', '请选择客户风险等级');
  await press('客户风险等级');
  await press('中风险C3');
  expect(report).toMatchObject({risk: 3, position: [fund('A'), fund('B')]});
  await refuses('开始诊断', '请至少选择3支基金');
  await enter(INPUT_ZHENDUAN, report, [fund('A'), fund('B'), fund('C'), fund('D', ''), fund('E')]);
  await refuses('开始诊断', '请录入持仓信息');
  expect(scroll).toHaveBeenLastCalledWith(510);
  await press('编辑', 3);
  fireEvent.changeText(screen.getByLabelText(/^持仓金额/), '400');
  await press('保存');
  expect(report.position[3]).toMatchObject(fund('D', '400.00'));
  await press('开始诊断');
  await isWritten(report, 'CompileReportPage');
});

test('a proposal asks for the risk level itself, and keeps it', async () => {
  const report = reportOf('proposal', {position: [fund('A'), fund('B')]});
  await open('ChiCangEditMainPage', report);
  await refuses('生成建议书', '请至少选择3支基金');
  await enter(INPUT_JIANYISHU, report, [fund('A'), fund('B'), fund('C', '')]);
  await press('生成建议书');
  await press('取消');
  expect(report.risk).toBeNull();
  await press('生成建议书');
  await press('C4（成长型）');
  await refuses('生成', '请录入持仓信息');
  expect(report).toMatchObject({risk: 4, report_status: 0});
  await enter(INPUT_JIANYISHU, report, [fund('A'), fund('B'), fund('C')]);
  await press('生成建议书');
  await isWritten(report, 'ChiCangEditMainPage');
});

test('a rebalance needs funds in both lists, and unfolds the list in which an amount is missing', async () => {
  const report = reportOf('balance', {origin: [fund('A'), fund('B')], position: [fund('N')]});
  await open('ZPHJianYiEditPage', report);
  await refuses('生成建议书', '请至少选择3支原有组合基金');
  await enter(INPUT_ZPHJIANYISHU, report, [fund('A'), fund('B'), fund('C', '')]);
  await refuses('生成建议书', '请至少选择3支新荐组合基金');
  await enter(INPUT_ZPHXJJIANYISHU, report, [fund('N'), fund('O', ''), fund('P')]);
  await press('原有组合(3/6)');
  expect(screen.queryByText('基金C')).toBeNull();
  await press('生成建议书');
  await press('C2（稳健型）');
  await refuses('生成', '请录入原有组合基金信息');
  expect(scroll).toHaveBeenLastCalledWith(420);
  expect(screen.getByText('基金C')).toBeOnTheScreen();
  await enter(INPUT_ZPHJIANYISHU, report, [fund('A'), fund('B'), fund('C')]);
  await refuses('生成建议书', '请录入新荐组合基金信息');
  expect(scroll).toHaveBeenLastCalledWith(3 * 210 + 170);
  await press('原有组合(3/6)');
  await refuses('生成建议书', '请录入新荐组合基金信息');
  expect(scroll).toHaveBeenLastCalledWith(62 + 170);
  await enter(INPUT_ZPHXJJIANYISHU, report, [fund('N'), fund('O'), fund('P')]);
  await press('生成建议书');
  expect(report.risk).toBe(2);
  await isWritten(report, 'ZPHJianYiEditPage');
});

test.each(['CompileReportPage', 'ChiCangEditMainPage', 'ZPHJianYiEditPage'])(
  '%s can’t change a report that it couldn’t load, and offers another try',
  async (editor) => {
    const type = editor === 'CompileReportPage' ? 'report' : editor === 'ZPHJianYiEditPage' ? 'balance' : 'proposal';
    const report = reportOf(type, {position: [fund('A')]});
    const {report_id} = report;
    report.report_id = 'elsewhere';
    await open(editor, {...report, report_id});
    expect(screen.queryByText(/生成建议书|开始诊断|添加/)).toBeNull();
    report.report_id = report_id;
    await press('重新试试');
    expect(screen.getByText('基金A')).toBeOnTheScreen();
  },
);

test('a deleted fund disappears only once the server has saved the list', async () => {
  const report = reportOf('proposal', {position: [fund('A'), fund('B'), fund('C')]});
  const {report_id} = report;
  await open('ChiCangEditMainPage', report);
  const remove = async () => {
    await press('删除', 1);
    await press('删除', -1);
  };
  report.report_id = 'elsewhere';
  await remove();
  expect(screen.getByText('推荐资产(3/6)')).toBeOnTheScreen();
  expect(toast).toHaveBeenCalledTimes(1);
  report.report_id = report_id;
  await remove();
  expect(report.position).toEqual([fund('A'), fund('C')]);
  expect(screen.queryByText('基金B')).toBeNull();
});

/** The servers do what they are asked, but their answers are lost until the returned function is called. */
const loseAnswers = () => {
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    await fetch(request);
    throw new TypeError('Network request failed');
  };
  return () => {
    play.fetch = fetch;
  };
};

test('after lost answers, a proposal is written with the funds and chapters that the user has seen', async () => {
  const position = ['A', 'B', 'C', 'D'].map((code) => fund(code));
  const report = reportOf('proposal', {risk: 3, position});
  const {modules} = report;
  await open('ChiCangEditMainPage', report);
  let find = loseAnswers();
  await press('删除', 1);
  await press('删除', -1);
  find();
  await press('去选择');
  find = loseAnswers();
  await press('全选');
  find();
  expect(report.position).toHaveLength(3);
  expect(report.modules).not.toEqual(modules);
  await act(async () => navigator.goBack());
  expect(screen.getByText('基金B')).toBeOnTheScreen();
  await press('生成建议书');
  expect(report).toMatchObject({report_status: 1, position, modules});
});

test('a report can be written even if the servers refuse to undo a change whose answer was lost', async () => {
  const report = reportOf('report', {risk: 3, position: ['A', 'B', 'C', 'D'].map((code) => fund(code))});
  await open('CompileReportPage', report);
  const find = loseAnswers();
  await press('删除', 1);
  await press('删除', -1);
  find();
  const {fetch} = play;
  const answerUndo = (answer: () => Response) => {
    play.fetch = async (request: Request) => (request.url.endsWith('/edit') ? answer() : fetch(request));
  };
  answerUndo(() => new Response('', {status: 502}));
  await press('开始诊断');
  expect(report.report_status).toBe(0);
  answerUndo(() => Response.json({status_code: 'QRK1', status_msg: '报告已锁定'}));
  await press('开始诊断');
  expect(report.report_status).toBe(1);
});

test('after a lost answer, a rebalance is written as its editor shows it, even if another screen has saved it since', async () => {
  const [origin, position] = ['ABCD', 'NOPQ'].map((codes) => [...codes].map((code) => fund(code)));
  const report = reportOf('balance', {risk: 3, origin, position});
  await open('ZPHJianYiEditPage', report);
  const find = loseAnswers();
  await press('删除', 1);
  await press('删除', -1);
  find();
  expect(report.origin).toHaveLength(3);
  await enter(INPUT_ZPHXJJIANYISHU, report, [fund('N'), fund('O'), fund('P')]);
  await press('生成建议书');
  expect(report).toMatchObject({report_status: 1, origin, position: [fund('N'), fund('O'), fund('P')]});
});

test('a fund stays deleted when the list manager, which was open before, gets its answer', async () => {
  const position = [...'NOPQRS'].map((code) => fund(code));
  await open('ZPHJianYiEditPage', reportOf('balance', {origin: [fund('A')], position}));
  await press('再次推荐该基金', 0);
  const {fetch} = play;
  let answer = () => {};
  play.fetch = async (request: Request) => {
    const response = await fetch(request);
    await new Promise<void>((done) => {
      answer = done;
    });
    return response;
  };
  await press('去管理');
  play.fetch = fetch;
  await act(async () => navigator.goBack());
  await press('删除', 1);
  await press('删除', -1);
  answer();
  await pass();
  expect(screen.getByText('新荐组合(5/6)')).toBeOnTheScreen();
});

test('a fund that the client holds can be recommended again, and taken back', async () => {
  const held = {...fund('A.OF'), date: '2025-06-18'};
  const others = ['N', 'O', 'P', 'Q', 'R'].map((code) => fund(code));
  const report = reportOf('balance', {origin: [held, fund('B')], position: others});
  await open('ZPHJianYiEditPage', report);
  expect(screen.queryByText('再次推荐')).toBeNull();
  await press('再次推荐该基金', 0);
  expect(report).toMatchObject({origin: [held, fund('B')], position: [held, ...others]});
  expect(screen.getAllByText('再次推荐')).toHaveLength(1);

  await press('再次推荐该基金', 1);
  expect(screen.getByText('基金个数超上限')).toBeOnTheScreen();
  await press('取消');

  await enter(INPUT_ZPHXJJIANYISHU, report, [fund('A'), ...others]);
  await press('再次推荐该基金', 0);
  await press('继续勾选');
  expect(report.position).toHaveLength(6);
  await press('再次推荐该基金', 0);
  await press('取消勾选');
  expect(report).toMatchObject({origin: [held, fund('B')], position: others});
});

test('a report’s new name loses what file names can’t have, and the report keeps its funds', async () => {
  const content = {origin: [fund('A')], position: [fund('N'), fund('O')]};
  const report = reportOf('balance', content);
  await open('ZPHJianYiEditPage', report);
  await press('建议书名称');
  const type = (name: string) => fireEvent.changeText(screen.getByLabelText('报告名称'), name);
  type('名'.repeat(31));
  await refuses('保存', '报告名称应为1~30字');
  type('！？');
  await refuses('保存', '报告名称应为1~30字');
  type('王先生的 二零二七年建议书！');
  await press('保存');
  expect(report).toMatchObject({report_name: '王先生的二零二七年建议书', ...content});
  expect(screen.getByText('王先生的二零二七年建议书')).toBeOnTheScreen();
  expect(toast).toHaveBeenLastCalledWith('保存成功');
});

test.each([
  ['1234.5', '1,234.50', '-9124.54', '-9,124.54', LOSS],
  ['0.1', '0.10', '1000', '+1,000.00', GAIN],
  ['', '暂未录入', '0.00', '0.00', undefined],
  ['', '暂未录入', '', '0.00', undefined],
  ['--', '暂未录入', '0.00', '0.00', undefined],
])('a holding of %p reads %s, its profit %p reads %s', (holding_value, amount, profit, shown, color) => {
  render(
    <FundContent fund={{...fund('A', holding_value), holding_profit_loss: profit}} labels={['持仓金额', '持仓盈亏']} />,
  );
  expect(screen.getByText(amount)).toBeOnTheScreen();
  const style = StyleSheet.flatten(screen.getByText(shown).props.style);
  expect(style.color).toBe(color ?? Colors.black_262626);
});
