import {screenMessage} from '../../sandbox/addresses';
import {createWorld} from '../../sandbox/world/createWorld';
import {expect, openPage, say, signIn, startPhone, test} from './phone';

test('whoever closes a report or ends a plan finds what they had begun for another client', async () => {
  const {phone, sandbox} = await startPhone();
  const pressAll = async (...texts: string[]) => {
    for (const text of texts) {
      await phone.press(text);
    }
  };
  await signIn(phone);
  await phone.pressBack();
  await pressAll('首页', '客户报告', '基金组合诊断', '导入客户持仓', '使用数据');
  const editor = phone.texts();
  await openPage(phone, 'ChiCangReportDetailPage', {reportId: '3102', isZCJY: 2});
  expect(phone.views('HostWebView').at(-1)?.props.newSource.uri).toContain('report_id=3102');
  await phone.pressBack();
  expect(phone.texts()).toEqual(editor);
  const [own] = sandbox.world().managers[0].reports;
  // Nor does its own report, shown by a message, take the editor away from under a name that is being typed.
  await phone.press('报告名称');
  await phone.write('养老组合');
  await openPage(phone, 'ChiCangReportDetailPage', {reportId: own?.report_id});
  await phone.pressBack();
  await phone.press('保存');
  expect(phone.texts()).toEqual(expect.arrayContaining(['养老组合', '开始诊断']));
  // Closed from the editor, it leads past the editor and the choice of the client, and so does one made of a copy of it.
  await phone.press('开始诊断');
  await say(phone, {eventType: 'editReport'});
  await phone.press('开始诊断');
  await phone.pressBack();
  expect(phone.texts()).toContain('导入客户持仓');

  await phone.pressBack();
  await pressAll('客户', '方慧敏', '定投');
  const search = phone.texts();
  await openPage(phone, 'ClientMainPage', {client_id: '600102'});
  const {plans} = createWorld().managers[0].clients.find(({id}) => id === '600102') ?? {};
  await pressAll(String(plans?.[0]?.fund_name), '关闭基金定投', '确定');
  await phone.pressBack();
  expect(phone.texts()).toEqual(search);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('whoever goes to and fro between a client and their leads opens no more screens, and finds the leads of that client', async () => {
  const {phone, sandbox} = await startPhone();
  const [{clients, visits}] = sandbox.world().managers;
  const clientOf = (visitorId: string) => clients.find(({record}) => record.related_visitor_id === visitorId);
  // Whoever visited last stands first among the clues of all visitors.
  const client = visits.map(({visitor}) => clientOf(visitor.id)).find(Boolean);
  const pressName = () => phone.press(phone.texts().find((text) => text.startsWith(name)) ?? name);
  await signIn(phone);
  await openPage(phone, 'ClientMainPage', {client_id: client?.id, is_visitor: 'N', index: 1});
  await phone.press('知道了');
  const [name = ''] = phone.texts();
  for (let i = 0; i < 2; i += 1) {
    await phone.press('访问次数(次)');
    await phone.press('累计浏览次数');
  }
  await phone.press('访问次数(次)');
  const onlyTheirs = phone.texts().find((text) => text.startsWith('不再只看')) ?? '';
  // From the clues of all visitors, the way leads to the same client again.
  await phone.press(onlyTheirs);
  await pressName();
  await pressName();
  await phone.press('访问次数(次)');
  expect(phone.texts()).toContain(onlyTheirs);
  await phone.pressBack();
  expect(phone.texts()).toContain('访问次数(次)');
  await phone.pressBack();
  expect(phone.texts()).toContain('个人中心');
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('whoever cancels the search for visitors is back in their list', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await openPage(phone, 'VisitorListPage');
  await phone.press('请输入访客名称');
  await phone.press('取消');
  expect(phone.texts()).toContain('访客列表');
  phone.stop();
});

test('what an answer opens lies beneath a message that came before it, and is there on the way back', async () => {
  let line = Promise.resolve();
  const {phone} = await startPhone({}, (fetch) => async (request) => {
    await line;
    return fetch(request);
  });
  await signIn(phone);
  for (const [page, params, button, opened] of [
    ['CompileReportPage', {reportId: '3100', isNeedList: false}, '开始诊断', 'HostWebView'],
    ['ExamMainPage', {}, '四季度理财经理上岗考试', '考试说明'],
  ] as const) {
    await openPage(phone, page, params);
    let answer = () => {};
    line = new Promise((resolve) => {
      answer = resolve;
    });
    const isPressed = phone.press(button);
    phone.emit('click_notification', screenMessage('PrivacyPage'));
    answer();
    await isPressed;
    expect(phone.texts(), page).toContain('撤回同意并退出');
    await phone.pressBack();
    expect([...phone.texts(), ...phone.views('HostWebView').map(({name}) => name)], page).toContain(opened);
  }
  phone.stop();
});
