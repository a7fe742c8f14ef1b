import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {drag} from '../../../../sandbox/drag';
import {playNavigation} from '../../../../sandbox/playNavigation';
import {playSandbox} from '../../../../sandbox/playSandbox';
import {COOKIE_INVALID, ORG_POWER_CHANGE} from '../../../core/EventNames';
import {hearEvent, raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {transferReportData} from '../../../core/native/ZCJSReportModule';
import {setLogout} from '../../../core/session';
import {ChiCangDiagnosisPage} from './ChiCangDiagnosisPage';

const play = playSandbox();

beforeEach(() => {
  GlobalData.orgFuctionList = {ZCJY: 'Y'};
});

afterEach(() => {
  GlobalData.orgFuctionList = null;
});

const pass = (time = 1000) => act(() => jest.advanceTimersByTimeAsync(time));

const open = async () => {
  const played = playNavigation();
  render(<ChiCangDiagnosisPage navigation={played.navigation} />);
  await pass();
  return {...played, opened: () => played.navigation.dispatch.mock.lastCall?.[0].payload};
};

const choose = (kind: string) => fireEvent.press(screen.getByRole('tab', {name: kind}));
const ofKind = (type: string) => play.world().managers[0].reports.filter((report) => report.type === type);
const names = () => screen.queryAllByText(/的(资产建议书|再平衡建议书|基金诊断报告)$/).map(({props}) => props.children);

test('a list that comes late shows only under its own kind, and is there when that kind is chosen again', async () => {
  const {fetch} = play;
  let answer = () => {};
  play.fetch = async (request: Request) => {
    if ((await request.clone().text()).includes('"proposal"')) {
      await new Promise<void>((resolve) => {
        answer = resolve;
      });
    }
    return fetch(request);
  };
  await open();
  choose('基金组合诊断');
  await pass();
  expect(names()).toEqual(
    ofKind('report')
      .slice(0, 10)
      .map(({report_name}) => report_name),
  );
  answer();
  await pass();
  expect(names()[0]).toBe(ofKind('report')[0]?.report_name);
  choose('资产建议书');
  await pass();
  expect(names()[0]).toBe(ofKind('proposal')[0]?.report_name);
});

test('a list that couldn’t be loaded anew is asked for when its kind is chosen again', async () => {
  const {cover, uncover} = await open();
  const {fetch} = play;
  const [report] = ofKind('proposal');
  cover();
  Object.assign(report ?? {}, {report_name: '新的资产建议书'});
  play.fetch = async () => Response.error();
  uncover();
  await pass();
  play.fetch = fetch;
  expect(names()).not.toContain('新的资产建议书');
  choose('基金组合诊断');
  await pass();
  choose('资产建议书');
  await pass();
  expect(names()[0]).toBe('新的资产建议书');
});

test('a report is created under a name that its files can have, and a refused one can be tried again', async () => {
  const {opened} = await open();
  const before = ofKind('proposal').length;
  fireEvent.press(screen.getAllByText('创建建议书')[0] as never);
  await pass();
  const create = async (name: string) => {
    fireEvent.changeText(screen.getByPlaceholderText('请输入名称,如王先生的资产建议书'), name);
    fireEvent.press(screen.getByText('创建'));
    await pass(300);
  };
  for (const name of ['，！', '王'.repeat(31)]) {
    await create(name);
    expect(screen.getByText('报告名称应为1~30字')).toBeOnTheScreen();
  }
  const {fetch} = play;
  play.fetch = async () => Response.json({status_code: '001', status_msg: '请稍后再试'});
  await create('王先生 的建议书！');
  expect(screen.getByDisplayValue('王先生 的建议书！')).toBeOnTheScreen();
  expect(ofKind('proposal')).toHaveLength(before);
  play.fetch = fetch;
  fireEvent.press(screen.getByText('创建'));
  await pass();
  const [report] = ofKind('proposal');
  expect(report?.report_name).toBe('王先生的建议书');
  expect(opened()).toMatchObject({name: 'ChiCangEditMainPage', params: {reportId: report?.report_id}});
});

test('when the session ends, the dialog for a new report stays away from the login page, and its kind is kept', async () => {
  await open();
  fireEvent.press(screen.getAllByText('创建建议书')[0] as never);
  await pass();
  fireEvent.changeText(screen.getByPlaceholderText('请输入名称,如王先生的资产建议书'), '王先生的建议书');
  const ended = hearEvent(COOKIE_INVALID, () => setLogout());
  play.fetch = async () => Response.json({status_code: '101', status_msg: '登录已失效'});
  fireEvent.press(screen.getByText('创建'));
  await pass();
  ended.remove();
  expect(screen.queryByDisplayValue('王先生的建议书')).toBeNull();
  act(() => {
    raiseEvent(ORG_POWER_CHANGE);
  });
  expect(screen.getByRole('tab', {name: '资产建议书'})).toBeSelected();
});

test('a report whose file has come can be shared, and one that is deleted is gone with its file', async () => {
  const {cover, uncover} = await open();
  const [report] = ofKind('proposal');
  const {report_id = '', report_name = ''} = report ?? {};
  expect(screen.queryByText('去分享')).toBeNull();
  transferReportData('持仓', `${report_name}.txt`, report_id, '', false, () => {});
  cover();
  uncover();
  await pass();
  expect(screen.getAllByText('去分享')).toHaveLength(1);
  drag(screen.getByText(report_name), {dx: -90});
  await pass();
  fireEvent.press(screen.getByLabelText('删除'));
  expect(ofKind('proposal')).toContain(report);
  fireEvent.press(screen.getByText('确定删除'));
  await pass();
  expect(ofKind('proposal')).not.toContain(report);
  expect(screen.queryByText(report_name)).toBeNull();
  expect(screen.queryByText('去分享')).toBeNull();
});

test('proposals are there as soon as the institution may make them', async () => {
  GlobalData.orgFuctionList = null;
  await open();
  expect(screen.queryByText('创建建议书')).toBeNull();
  GlobalData.orgFuctionList = {ZCJY: 'Y'};
  act(() => {
    raiseEvent(ORG_POWER_CHANGE);
  });
  choose('再平衡建议书');
  await pass();
  expect(names()[0]).toBe(ofKind('balance')[0]?.report_name);
});
