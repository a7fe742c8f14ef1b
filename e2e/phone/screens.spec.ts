import {screenMessage} from '../../sandbox/addresses';
import {cramped} from '../../sandbox/phone/cramped';
import {createLayout, engineLoaded} from '../../sandbox/phone/layout';
import type {Phone} from '../../sandbox/phone/Phone';
import type {ViewNode} from '../../sandbox/phone/screen';
import {ConnectionLost} from '../../sandbox/scenarios';
import {routes, tabs} from '../../src/app/routes';
import type {ScreenName} from '../../src/core/navigation';
import {expect, faults, openPage, signIn, startPhone, test} from './phone';

const WAYS_BACK = ['返回', '取消', '完成'];

test('the phone starts, signs in, shows each tab and opens every screen', async () => {
  // Every new screen makes this test longer.
  test.setTimeout(120_000);
  const {phone} = await startPhone();
  await signIn(phone);
  expect(phone.texts()).toContain('个人中心');
  await phone.pressBack();
  for (const label of ['首页', '客户', '自选', '数据', '我的']) {
    await phone.press(label);
    expect(phone.errors, label).toEqual([]);
    expect(phone.unheard(), `a screen reader can read all of ${label}`).toEqual([]);
    expect(phone.cramped(), `there is room for all of ${label}`).toEqual([]);
  }
  await phone.press('首页');
  for (const name of Object.keys(routes) as ScreenName[]) {
    await openPage(phone, name);
    expect([...phone.errors, ...faults], name).toEqual([]);
    // Web pages have their own button to go back.
    const canLeave = phone.views('HostWebView').length > 0 || phone.texts().some((text) => WAYS_BACK.includes(text));
    expect(canLeave, `a way back from ${name}`).toBe(true);
    expect(phone.texts(), `${name} has loaded`).not.toContain('正在加载...');
    expect(phone.unheard(), `a screen reader can read all of ${name}`).toEqual([]);
    expect(phone.cramped(), `there is room for all of ${name}`).toEqual([]);
    await phone.pressBack();
  }
  phone.stop();
});

/** Parameters to open any screen with. Each screen takes those that it knows. */
const known = {
  client_id: '600111',
  clientId: '600111',
  client_name: '陈海涛',
  is_visitor: 'N',
  zuhe_code: 'Z600111',
  portfolio_code: 'Z600111',
  visitor_id: 'V8821',
  visitorId: 'V8821',
  uId: 'V8821',
  clue_id: 'C882109',
  item: {visitor_id: 'V8821', clue_id: 'C882109'},
  fund_code: '005443',
  code: '005443',
  theme_code: 'T16',
  subject_id: '2301',
  exam_id: 'E601',
  param: {subject_id: 101, exam_paper_id: 1002},
  reportId: '3100',
  report_id: '3102',
  planId: 'S1',
  match_code: 'CJ2026',
  match_type: '1',
};

test('an app that starts while the status bar is hidden makes way for it when it appears', async () => {
  const {phone: early} = await startPhone({}, undefined, 0);
  const {phone: usual} = await startPhone();
  const both = [early, usual];
  // Not the texts themselves: some tell how long ago something was.
  const heights = (phone: Phone) => {
    const places = phone.places();
    return phone.views('RCTText').map(({tag}) => places.get(tag)?.y);
  };
  const compare = async (screen: string) => {
    expect(heights(early), `${screen} without the bar`).not.toEqual(heights(usual));
    await early.setStatusBar(32);
    expect(heights(early), screen).toEqual(heights(usual));
    await early.setStatusBar(0);
  };
  for (const phone of both) {
    await signIn(phone);
    await phone.pressBack();
    // The message about the login goes away.
    await phone.letPass(5);
  }
  for (const tab of ['客户', '自选', '数据', '我的']) {
    for (const phone of both) {
      await phone.press(tab);
    }
    await compare(tab);
  }
  for (const page of [
    'JisuanqiMainPage',
    'MADataOverviewPage',
    'ClientMainPage',
    'GlobalSearchPage',
    'BrowserPage',
  ] as const) {
    for (const phone of both) {
      await openPage(phone, page, known);
      await phone.letPass(1);
    }
    await compare(page);
    for (const phone of both) {
      await phone.pressBack();
    }
  }
  const [address, wanted] = await Promise.all(
    both.map(async (phone) => {
      await openPage(phone, 'AICardNewPage');
      await phone.setStatusBar(32);
      return phone.views('HostWebView').at(-1)?.props.newSource.uri;
    }),
  );
  expect(address, 'a web page that draws its own title bar').toBe(wanted);
  for (const phone of both) {
    expect(phone.errors).toEqual([]);
    phone.stop();
  }
});

test('the guide of the client list shows its row exactly above the real one', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await phone.pressBack();
  await phone.press('客户');
  const places = phone.places();
  const names = phone.views('RCTText').filter(({children}) => children[0]?.props.text === '陈景行');
  const [inGuide, inList] = names.map(({tag}) => places.get(tag)?.y);
  expect(inList).toBeGreaterThan(0);
  expect(inGuide).toBe(inList);
  phone.stop();
});

test('every screen gets all of its content, even if the first request to each address is lost', async () => {
  test.setTimeout(180_000);
  // Two phones open the same screens. `hit` loses the first request to each address, `spared` loses none. In the end, `hit` must
  // have shown every text that `spared` shows.
  const lost = new Set<string>();
  const {phone: hit, sandbox} = await startPhone({}, (fetch) => async (request) => {
    const {pathname} = new URL(request.url);
    if (!lost.has(pathname) && !pathname.startsWith('/login')) {
      lost.add(pathname);
      throw new ConnectionLost();
    }
    return fetch(request);
  });
  const {phone: spared} = await startPhone({}, () => sandbox.fetch);
  await signIn(hit);
  await signIn(spared);
  for (const name of Object.keys({...tabs, ...routes})) {
    lost.clear();
    for (const phone of [hit, spared]) {
      phone.emit('click_notification', screenMessage(name, known));
      await phone.letPass(5);
    }
    // A minute may pass between the two.
    const textsOf = (phone: Phone) => phone.texts().map((text) => text.replace(/\d+(?=分钟前)/, ''));
    let missing = textsOf(spared);
    // This takes a while: some texts are shown in turn, and the app asks for messages only now and then.
    for (let wait = 0; wait < 30 && missing.length > 0; wait += 1) {
      const texts = textsOf(hit);
      missing = missing.filter((text) => !texts.includes(text));
      const offer = texts.find((text) => /^(重新试试|.*点击重试)$/.test(text));
      if (offer && missing.length > 0) {
        await hit.press(offer);
      }
      await hit.letPass(missing.length > 0 ? 3 : 0);
    }
    expect.soft(missing, `${name} without ${[...lost].join(', ')}`).toEqual([]);
    expect.soft(spared.cramped(), `there is room for the data of ${name}`).toEqual([]);
    await hit.pressBack();
    await spared.pressBack();
  }
  hit.stop();
  spared.stop();
});

test('screens that are full of data have room for it, and a screen reader can read everything', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  for (const [page, next] of [
    ['YejiWorkMainPage', '填报'],
    ['MyMobanPage', '养老定投计划'],
    ['MADataOverviewPage', '今日'],
  ] as const) {
    await openPage(phone, page);
    await phone.press(next);
    expect(phone.unheard(), `${page}, ${next}`).toEqual([]);
    expect(phone.cramped(), `${page}, ${next}`).toEqual([]);
    await phone.pressBack();
  }
  phone.stop();
});

test('a button that would have room only in a browser is reported', async () => {
  let tag = 0;
  const view = (name: string, props: object, ...children: ViewNode[]) => ({
    tag: ++tag,
    name,
    props,
    handle: 0,
    children,
  });
  const text = view('RCTText', {}, view('RCTRawText', {text: '保存'}));
  const button = view('RCTView', {accessible: true, flex: 1}, text);
  const bar = view('RCTView', {position: 'absolute', right: 16, height: 44, flexDirection: 'row'}, button);
  const seen = [button, text].map((node) => ({node, path: []}));
  await engineLoaded;
  expect(cramped(seen, createLayout({width: 375, height: 812})([view('RCTView', {}, bar)]))).toEqual([
    'no room to press "保存"',
    'no room for the words of "保存"',
  ]);
});
