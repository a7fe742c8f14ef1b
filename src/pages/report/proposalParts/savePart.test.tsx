import {NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter} from 'react-native';
import {playSandbox} from '../../../../sandbox/playSandbox';
import type {Report} from '../../../../sandbox/world/reports';
import {stackRouter} from '../../../app/stackRouter';
import {BasePage} from '../../../core/BasePage';
import type {Screens} from '../../../core/navigation';
import {CustomerNotesPage} from './CustomerNotesPage';
import {EditIntroPage} from './EditIntroPage';
import {EditNamePage} from './EditNamePage';
import {EditNotePage} from './EditNotePage';
import {ModuleSettingPage} from './ModuleSettingPage';
import {PersonalCardPage} from './PersonalCardPage';
import {ProposalClientInfoPage} from './ProposalClientInfoPage';
import {SubModuleSettingPage} from './SubModuleSettingPage';

const play = playSandbox();

/** Plays the screen that chooses a client: it hands back the first one and closes at once. */
class ChiCangClientPage extends BasePage<object, any> {
  override componentDidMount() {
    super.componentDidMount();
    this.callback({clientId: play.world().managers[0].clients[0]?.id});
    this.closePage();
  }
}

const pages = {
  ChiCangClientPage,
  ChiCangReportDetailPage: () => null,
  CustomerNotesPage,
  EditIntroPage,
  EditNamePage,
  EditNotePage,
  ModuleSettingPage,
  PersonalCardPage,
  ProposalClientInfoPage,
  SubModuleSettingPage,
};
const Stack = createStackNavigator();

let proposal: Report;
const callback = jest.fn();

beforeEach(() => {
  callback.mockClear();
  proposal = play.world().managers[0].reports.find(({type}) => type === 'proposal') as Report;
});

const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));

const open = async <Name extends keyof typeof pages>(name: Name, params?: Screens[Name]) => {
  const {report_id} = proposal;
  render(
    <NavigationContainer>
      <Stack.Navigator
        UNSTABLE_router={stackRouter}
        initialRouteName={name}
        screenOptions={{headerShown: false, animation: 'none'}}
      >
        {Object.entries(pages).map(([key, Page]) => (
          <Stack.Screen
            key={key}
            name={key}
            component={Page}
            initialParams={key === name ? {report_id, reportId: report_id, callback, ...params} : undefined}
          />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await pass();
};

const press = async (text: string, place = 0) => {
  fireEvent.press(screen.queryAllByLabelText(text)[place] ?? (screen.getAllByText(text).at(place) as never));
  await pass();
};

const type = (text: string) => fireEvent.changeText(screen.getByPlaceholderText(/请输入/), text);

const goBack = async () => {
  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  await pass();
};

/** All requests fail until the returned function is called. */
const refuse = () => {
  const {fetch} = play;
  play.fetch = async () => new Response('', {status: 500});
  return () => {
    play.fetch = fetch;
  };
};

test('a memo is answered from one question to the next, and keeps what was saved however the editor is left', async () => {
  proposal.remark = {investmentAmount: '两百万'};
  await open('CustomerNotesPage');
  await press('添加', 2);
  type(' \n');
  expect(screen.getByText('录入下一项')).toBeDisabled();
  type('每季度联系\n');
  await press('录入下一项');
  type('看重回撤');
  await goBack();
  await press('直接退出');
  expect(screen.getByText('每季度联系')).toBeOnTheScreen();
  expect(screen.queryByText('看重回撤')).toBeNull();

  await press('清空');
  await press('清空备忘');
  expect(proposal.remark).toMatchObject({investmentAmount: '', afterSales: '每季度联系', configRecommend: ''});
});

test('an answer that the servers refuse stays in its field, and out of the memo', async () => {
  proposal.remark = {conclusion: '下周再谈'};
  await open('CustomerNotesPage');
  await press('编辑');
  expect(screen.getByText('保存')).toBeDisabled();
  type('下月再谈');
  const accept = refuse();
  await press('保存');
  expect(screen.getByDisplayValue('下月再谈')).toBeOnTheScreen();
  accept();
  await press('保存');
  expect(screen.getByText('下月再谈')).toBeOnTheScreen();
  expect(proposal.remark.conclusion).toBe('下月再谈');
});

test('a memo whose answer was lost, and that the user then gave up, isn’t in the proposal that is written again', async () => {
  const remark = {conclusion: '下周再谈'};
  proposal.remark = remark;
  await open('CustomerNotesPage');
  await press('编辑');
  type('下月再谈');
  const {fetch} = play;
  play.fetch = async (request: Request) => {
    await fetch(request);
    throw new TypeError('Network request failed');
  };
  await press('保存');
  play.fetch = fetch;
  expect(proposal.remark.conclusion).toBe('下月再谈');
  await goBack();
  await press('直接退出');
  await press('重新生成');
  expect(proposal.remark).toMatchObject(remark);
});

test('chapters and their parts are saved together, each time with what was saved before', async () => {
  await open('ModuleSettingPage');
  await press('设置子模块', 1);
  const accept = refuse();
  await press('投资目标');
  expect(screen.getByLabelText('投资目标')).toBeChecked();
  accept();
  await press('风险测评');
  expect(screen.getByLabelText('全选')).not.toBeChecked();
  await goBack();

  await press('全选');
  expect(screen.queryByText('设置子模块')).toBeNull();
  expect(proposal.modules.some(({open: isOpen}) => isOpen)).toBe(false);
  expect(proposal.modules[1]?.sub_module).toEqual([
    {name: '风险测评', open: false},
    {name: '投资目标', open: true},
  ]);
});

test('each change to the card is saved with those before it', async () => {
  await open('PersonalCardPage');
  await press('添加');
  for (const text of ['善于倾听', '每季度面谈']) {
    type(text);
    await press('继续添加');
  }
  expect(screen.getByText('已添加4条简介')).toBeOnTheScreen();
  await goBack();

  await press('姓名');
  type('林致远');
  await press('保存');

  const accept = refuse();
  await press('删除');
  await press('删除', -1);
  expect(screen.getAllByText('删除')).toHaveLength(4);
  accept();
  await press('删除');
  await press('删除', -1);
  expect(proposal.card).toMatchObject({
    personal_name: '林致远',
    introduction: ['擅长家庭资产配置与养老规划', '善于倾听', '每季度面谈'],
  });
});

test('the risk level that was chosen in the proposal’s editor is shown for the client', async () => {
  proposal.client = {risk_index: 2};
  await open('ProposalClientInfoPage', {riskLevelValue: 4});
  expect(screen.getByText('C4（成长型）')).toBeOnTheScreen();
  expect(callback).toHaveBeenLastCalledWith({riskIndex: 4});
});

test('a client without a profile leaves none in the proposal, and its editor hears of it', async () => {
  delete play.world().managers[0].clients[0]?.record.invest;
  await open('ProposalClientInfoPage');
  expect(callback).toHaveBeenLastCalledWith({riskIndex: proposal.client.risk_index});
  await press('使用客户数据');
  expect(proposal.client).toEqual({});
  expect(callback).toHaveBeenLastCalledWith({riskIndex: undefined});
  expect(screen.getByText('请选择')).toBeOnTheScreen();
  expect(screen.queryByLabelText('正在加载')).toBeNull();
});

test.each([
  ['a memo', 'CustomerNotesPage'],
  ['the chapters', 'ModuleSettingPage'],
  ['the card', 'PersonalCardPage'],
  ['what the client wants', 'ProposalClientInfoPage'],
] as const)('%s can’t be edited before it has loaded', async (_what, name) => {
  const editable = /^添加|全选|姓名|使用客户数据/;
  const accept = refuse();
  await open(name);
  expect(screen.queryByText(editable)).toBeNull();
  expect(callback).not.toHaveBeenCalled();
  accept();
  await press('重新试试');
  expect(screen.getAllByText(editable)).not.toHaveLength(0);
});
