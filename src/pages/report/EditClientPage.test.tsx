import {act, fireEvent, render, screen} from '@testing-library/react-native';
import type {ComponentType} from 'react';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {MSG_MODIFY_CLIENT, ORG_POWER_CHANGE} from '../../core/EventNames';
import {hearEvent, raiseEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import {AddClientPage} from './AddClientPage';
import {faultOfClient, faultOfRange, faultOfText} from './clientForm/clientFields';
import {EditValuePage} from './clientForm/EditValuePage';
import {EditClientPage} from './EditClientPage';

const play = playSandbox();

beforeEach(() => {
  GlobalData.orgFuctionList = {ZCJY: 'Y'};
});

afterEach(() => {
  GlobalData.orgFuctionList = null;
});

const pass = (ms = 1000) => act(() => jest.advanceTimersByTimeAsync(ms));

const open = async (Page: ComponentType<any>, params: object) => {
  const {navigation} = playNavigation();
  const page = render(<Page navigation={navigation} route={{key: 'a', name: 'the page', params}} />);
  await pass();
  return {navigation, page, opened: () => navigation.dispatch.mock.calls.at(-1)?.[0].payload};
};

// This must be the first test: the names are loaded once for all.
test('a risk level that was chosen has its name, even if the form was refused the names before', async () => {
  const {fetch} = globalThis;
  const refusal = {status_code: '101', status_msg: '请稍后再试'};
  globalThis.fetch = async (address, options) =>
    String(address).endsWith('/query_risk_rating') ? Response.json(refusal) : fetch(address, options);
  const [client] = play.world().managers[0].clients;
  await open(EditClientPage, {clientId: client?.id});
  globalThis.fetch = fetch;
  fireEvent.press(screen.getByText('风险等级'));
  await pass();
  fireEvent.press(screen.getByText('C5（进取型）'));
  await pass();
  expect(screen.getByText('C5（进取型）')).toBeOnTheScreen();
});

test('a change is saved with everything else that the server knows of the client', async () => {
  const [client] = play.world().managers[0].clients;
  const before = {...client?.record};
  const callback = jest.fn();
  const {opened, page, navigation} = await open(EditClientPage, {clientId: client?.id, callback});
  fireEvent.press(screen.getByText('姓名'));
  const {params} = opened();
  page.unmount();

  const editor = await open(EditValuePage, {...params, value: '秦小舟'});
  fireEvent.press(screen.getByText('保存'));
  await pass();
  expect(client?.record).toMatchObject({...before, client_name: '秦小舟'});
  expect(editor.navigation.goBack).toHaveBeenCalledTimes(1);
  expect(navigation.goBack).not.toHaveBeenCalled();
});

test('only a client who was changed is announced', async () => {
  const edited = jest.fn();
  const subscription = hearEvent(MSG_MODIFY_CLIENT, edited);
  const [client] = play.world().managers[0].clients;
  (await open(EditClientPage, {clientId: client?.id})).page.unmount();
  await pass();
  expect(edited).not.toHaveBeenCalled();
  const {page} = await open(EditClientPage, {clientId: client?.id});
  fireEvent.press(screen.getByText('性别'));
  fireEvent.press(screen.getByText('女'));
  await pass();
  page.unmount();
  await pass();
  expect(edited).toHaveBeenCalledTimes(1);
  subscription.remove();
});

test('a change that comes while another is being saved doesn’t undo it', async () => {
  const [client] = play.world().managers[0].clients;
  await open(EditClientPage, {clientId: client?.id});
  fireEvent.press(screen.getByText('风险等级'));
  await pass();
  fireEvent.press(screen.getByText('C5（进取型）'));
  expect(screen.getByLabelText('正在加载')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('性别'));
  fireEvent.press(screen.getByText('女'));
  await pass();
  expect(client?.record.invest?.risk_index).toBe(5);
  expect(screen.queryByLabelText('正在加载')).toBeNull();
});

test('an editor that saves while the form still does has to try again, and undoes nothing', async () => {
  const [client] = play.world().managers[0].clients;
  const {opened} = await open(EditClientPage, {clientId: client?.id});
  fireEvent.press(screen.getByText('姓名'));
  const {params} = opened();
  const {fetch} = play;
  play.fetch = (request) => new Promise((answer) => setTimeout(() => answer(fetch(request)), 5000));
  fireEvent.press(screen.getByText('性别'));
  fireEvent.press(screen.getByText('女'));
  await open(EditValuePage, {...params, value: '秦小舟'});
  for (const name of [client?.record.client_name, '秦小舟']) {
    fireEvent.press(screen.getByText('保存'));
    await pass(6000);
    expect(client?.record).toMatchObject({client_name: name, sex: 'F'});
  }
});

test('opened without a function that saves the text, the editor just closes', async () => {
  const {navigation} = await open(EditValuePage, {value: {}});
  fireEvent.changeText(screen.getByLabelText('姓名'), '秦小舟');
  fireEvent.press(screen.getByText('保存'));
  expect(navigation.goBack).toHaveBeenCalledTimes(1);
});

test('a client who couldn’t be loaded can’t be overwritten', async () => {
  const callback = jest.fn();
  await open(EditClientPage, {clientId: 'nobody', callback});
  expect(screen.queryByLabelText('姓名')).toBeNull();
  expect(screen.getByText('重新试试')).toBeOnTheScreen();
  fireEvent.press(screen.getByLabelText('返回'));
  expect(callback).toHaveBeenCalledWith(undefined);
});

test('investments stay in the form while the permissions are loaded again after a login', async () => {
  const known = GlobalData.orgFuctionList;
  GlobalData.orgFuctionList = null;
  await open(AddClientPage, {});
  expect(screen.getByText('风险等级')).toBeOnTheScreen();
  GlobalData.orgFuctionList = known;
  const {userInfo} = GlobalData;
  // The session has ended, and then the user has signed in again.
  for (const [user, permissions] of [
    [{userId: '', userName: ''}, {}],
    [userInfo, null],
  ] as const) {
    Object.assign(GlobalData, {userInfo: user, orgFuctionList: permissions});
    act(() => void raiseEvent(ORG_POWER_CHANGE));
  }
  expect(screen.getByText('风险等级')).toBeOnTheScreen();
});

test('a client is added once, and their page takes the form’s place', async () => {
  const {clients} = play.world().managers[0];
  const before = clients.length;
  const {opened} = await open(AddClientPage, {});
  fireEvent.changeText(screen.getByLabelText('姓名'), ' 秦小舟 ');
  fireEvent.changeText(screen.getByLabelText('预期收益率最小值'), '5');
  fireEvent.press(screen.getByText('添加'));
  await pass();
  expect(clients).toHaveLength(before);
  fireEvent.press(screen.getByText('风险等级'));
  await pass();
  fireEvent.press(screen.getByText('C3（平衡型）'));
  await pass();
  fireEvent.press(screen.getByText('添加'));
  fireEvent.press(screen.getByText('添加'));
  await pass();
  expect(clients).toHaveLength(before + 1);
  expect(clients[0]?.record).toMatchObject({
    client_name: '秦小舟',
    invest: {return_rate: {min_income: '5.00', max_income: ''}, risk_index: 3},
  });
  expect(opened()).toMatchObject({name: 'ClientMainPage', params: {client_name: '秦小舟', image: '0'}});
});

test.each([
  ['请输入姓名', faultOfClient({client_name: ''}, true)],
  ['请输入姓名', faultOfText('client_name', ' ')],
  ['请选择风险等级', faultOfClient({client_name: '秦小舟'}, true)],
  [undefined, faultOfClient({client_name: '秦小舟'}, false)],
  ['个人简介不能存在表情等其他特殊字符', faultOfClient({client_name: '秦小舟', personal_profile: '😀'}, true)],
  ['可承受回撤需大于0%', faultOfText('tolerate_drawdown', '0.00')],
  [undefined, faultOfText('tolerate_drawdown', '')],
  ['预期收益率需大于0%', faultOfRange({min_income: '0.00', max_income: '5.00'})],
  ['收益区间最大值不可小于最小值', faultOfRange({min_income: '8.00', max_income: '5.00'})],
  [undefined, faultOfRange({min_income: '8.00', max_income: ''})],
])('the user reads %s', (message, fault) => expect(fault).toBe(message));

test.each([
  ['a new client is there once, if the servers had not acted', undefined, '0571', 1],
  // Some servers write a record whose fields are all empty as null.
  ['a new client is there once, if the servers had acted', {return_rate: null}, '0571', 1],
  ['a corrected number is saved', {}, '571', 2],
])('after a lost answer, %s, and a namesake stays as they were', async (_, stored, tel, added) => {
  const {clients} = play.world().managers[0];
  const [namesake] = clients;
  const known = {client_name: '王伟', contact_number: '13800000000', invest: {risk_index: 3}};
  Object.assign(namesake ?? {}, {record: known, portfolio: {...namesake?.portfolio, holdings: []}});
  const before = {...namesake?.record};
  const count = clients.length;
  await open(AddClientPage, {});
  fireEvent.changeText(screen.getByLabelText('姓名'), '王伟');
  fireEvent.press(screen.getByText('风险等级'));
  await pass();
  fireEvent.press(screen.getByText('C3（平衡型）'));
  await pass();
  fireEvent.press(screen.getByText('更多信息'));
  fireEvent.changeText(screen.getByLabelText('联系电话'), '0571');
  const {fetch} = globalThis;
  globalThis.fetch = async (...request) => {
    if (stored) {
      await fetch(...request);
      Object.assign(clients[0]?.record.invest ?? {}, stored);
    }
    throw new TypeError('Network request failed');
  };
  fireEvent.press(screen.getByText('添加'));
  await pass();
  globalThis.fetch = fetch;
  fireEvent.changeText(screen.getByLabelText('联系电话'), tel);
  fireEvent.press(screen.getByText('添加'));
  await pass();
  expect(clients).toHaveLength(count + added);
  expect(namesake?.record).toEqual(before);
});
