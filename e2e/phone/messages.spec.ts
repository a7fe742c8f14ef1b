import {screenMessage} from '../../sandbox/addresses';
import {ConnectionLost} from '../../sandbox/scenarios';
import type {ScreenName} from '../../src/core/navigation';
import {countTicked, expect, openPage, signIn, startPhone, test} from './phone';

const FALSE = '假的';
const falseFunds = {fund_codes: [{code: '005443', name: FALSE}]};
for (const [page, params, truth] of [
  ['ClientMainPage', {client_id: '600111', visitor_id: 'V8821', zuhe_code: 'Z600112', client_name: FALSE}, '陈海涛'],
  ['ClientMainPage', {visitor_id: 'V8821', client_name: FALSE, image: '0'}, '刘子轩'],
  ['ClientMainPage', {visitor_id: 'V8801', client_name: FALSE}, '持仓记录'],
  ['ChatPage', {conversation: {client_id: '600101', visitor_id: 'V8803', name: FALSE, rid: 'mini_V8803'}}, '马俊杰'],
  ['ClientMainPage', {client_id: '1', zuhe_code: 'Z600112', client_name: FALSE, is_visitor: 'N'}, '重新试试'],
  ['CompileReportPage', {reportId: '3101', name: FALSE, isNeedList: false}, '钱先生的资产建议书'],
  ['FundFiltratePage', {operate: 2, planId: 'S2', filtrateType: 1, filtrateData: falseFunds}, '代销机构'],
  ['CancellationPage', {title: FALSE, subTitle: FALSE}, '注销账号'],
  ['YejiTianbaoAdminPage', {data: {name: FALSE, staff_id: 0, dept_id: 20, report_submit: true}}, '暂无数据'],
] as const) {
  test(`a push message opens ${page}, but only the servers say what stands there: ${truth}`, async () => {
    const {phone} = await startPhone();
    await signIn(phone);
    await openPage(phone, page, params);
    await phone.letPass(5);
    expect(phone.texts()).toContain(truth);
    expect(phone.texts()).toContain('返回');
    expect(phone.texts().join()).not.toContain(FALSE);
    expect(phone.errors).toEqual([]);
    phone.stop();
  });
}

test('a report that a message opens by its id or from its memo waits for its name, and takes none from the message', async () => {
  let isDown = false;
  const {phone} = await startPhone({}, (fetch) => async (request) => {
    if (isDown && request.url.includes('get_report_details')) {
      throw new ConnectionLost();
    }
    return fetch(request);
  });
  await signIn(phone);
  for (const [page, params, opens] of [
    ['ChiCangReportDetailPage', {reportId: '3101', isZCJY: 1, reportName: FALSE}, undefined],
    ['CustomerNotesPage', {report_id: '3101', report_name: FALSE}, '重新生成'],
  ] as const) {
    isDown = true;
    await openPage(phone, page, params);
    if (opens) {
      await phone.press(opens);
    }
    expect(phone.views('HostWebView'), `${page}: the page would make files without a name`).toEqual([]);
    isDown = false;
    await phone.press('重新试试');
    const {searchParams} = new URL(phone.views('HostWebView')[0]?.props.newSource.uri);
    expect(searchParams.get('report_title'), page).toBe('钱先生的资产建议书');
    await phone.pressBack();
  }
  phone.stop();
});

test('funds are bought for the client that a message names, not in the portfolio that it names beside them', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await openPage(phone, 'JijinShengouPage', {client_id: '600111', zuhe_code: 'Z600101'});
  expect(phone.views('HostWebView').at(-1)?.props.newSource.uri).toContain('code=Z600111');
  phone.stop();
});

test('wrong and missing data in push messages and events of the host causes no errors', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  const pages: [page: ScreenName, params: object][] = [
    ['SimilarNewsPage', {data: [{type: '行业', tag: [null, {id: 1, name: '医药', children_tag: [null]}]}]}],
    ['InvestmentQuotaPage', {selectData: {fundCode: 570008}}],
    ['PublicOpinionFundPage', {config: 'fund', showSelfPick: {}}],
    ['ClientMainPage', {client_id: 5, client_name: {}}],
  ];
  for (const [page, params] of pages) {
    await openPage(phone, page, params);
    expect(phone.errors, `${page} ${JSON.stringify(params)}`).toEqual([]);
    expect(phone.texts(), page).not.toContain('正在加载...');
  }
  await phone.pressBack();
  await openPage(phone, 'VAApp');
  for (const event of [
    'receive_message',
    'status_change',
    'updateProgress',
    'sendImage',
    'uploadDone',
    'pasteboardUrl',
  ] as const) {
    for (const payload of [undefined, null]) {
      phone.emit(event, payload as never);
      await phone.rest();
      expect(phone.errors, event).toEqual([]);
    }
  }
  phone.stop();
});

test('tools chosen on a page that a push message has opened are on the same page below, too', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await phone.pressBack();
  await phone.press('首页');
  await phone.press('更多');
  await openPage(phone, 'AllGongGePage');
  await phone.press('编辑');
  await phone.press('炒基大赛');
  await phone.press('完成');
  const chosen = phone.texts();
  await phone.pressBack();
  expect(phone.texts()).toEqual(chosen);
  phone.stop();
});

test('a wheel in a sheet stays as it was turned while a push message opens a screen above it', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await phone.pressBack();
  for (const text of ['首页', '更多', '财务诊断', '年龄']) {
    await phone.press(text);
  }
  const shown = () =>
    phone.views('RCTView').find(({props}) => props.accessibilityValue?.text)?.props.accessibilityValue.text;
  const before = shown();
  await phone.swipe('3', {dy: -420});
  const turned = shown();
  expect(turned).not.toBe(before);
  await openPage(phone, 'PrivacyPage');
  expect(shown()).toBeUndefined();
  await phone.pressBack();
  expect(shown()).toBe(turned);
  phone.stop();
});

test('ticks in a sheet stay while a push message opens a screen above it', async () => {
  const {phone} = await startPhone();
  await openPage(phone, 'ProductComparePage');
  const ticked = () => countTicked(phone);
  for (const text of ['银行理财对比', '更换对比项', '收益类型']) {
    await phone.press(text);
  }
  const left = ticked();
  await openPage(phone, 'PrivacyPage');
  await phone.pressBack();
  expect(ticked()).toBe(left);
  phone.stop();
});

test('what the message centre has shown doesn’t light the dot again, but what comes later does', async () => {
  const {phone, sandbox} = await startPhone();
  const {messages} = sandbox.world();
  const now = Math.floor(Date.now() / 1000);
  const protocol = JSON.stringify(screenMessage('PrivacyPage'));
  await signIn(phone);
  await phone.pressBack();
  await phone.letPass(25);
  await phone.press('消息中心，有新消息');
  await phone.pressBack();
  // The tabs haven't looked since.
  messages.unshift({title: '刚刚到达', time: now - 20, protocol});
  await phone.press('消息中心');
  expect(phone.texts()).toContain('刚刚到达');
  await phone.pressBack();
  await phone.letPass(25);
  expect(phone.texts()).toContain('消息中心');
  messages.unshift({title: '后来到达', time: now - 10, protocol});
  await phone.letPass(25);
  expect(phone.texts()).toContain('消息中心，有新消息');
  phone.stop();
});

for (const [what, path, id, text] of [
  ['the chat service is down', '/get_ims_user', 'V8861', '添加至我的客户'],
  // Nobody knows then whether they are a client. This one is.
  ['the bank can’t tell who is behind a chat', '/query_visitor_image', 'V8801', '重新试试'],
] as const) {
  test(`a message that names only a visitor, while ${what}, leads to "${text}"`, async () => {
    const {phone} = await startPhone(
      {},
      (fetch) => async (request) => (request.url.endsWith(path) ? new Response('', {status: 503}) : fetch(request)),
    );
    await signIn(phone);
    await openPage(phone, 'ClientMainPage', {visitor_id: id});
    await phone.letPass(5);
    expect(phone.texts()).toContain(text);
    phone.stop();
  });
}
