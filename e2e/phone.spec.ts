import {readdirSync, readFileSync} from 'node:fs';
import {expect, test} from '@playwright/test';
import {screenMessage} from '../sandbox/addresses';
import {createSandbox} from '../sandbox/createSandbox';
import {createHost} from '../sandbox/native/createHost';
import {cramped} from '../sandbox/phone/cramped';
import {createLayout, engineLoaded} from '../sandbox/phone/layout';
import type {Fetch} from '../sandbox/phone/network';
import {Phone} from '../sandbox/phone/Phone';
import type {ViewNode} from '../sandbox/phone/screen';
import {ConnectionLost, scenarios} from '../sandbox/scenarios';
import {chatAccount} from '../sandbox/world/chats';
import {createWorld} from '../sandbox/world/createWorld';
import {type Manager, TEST_ACCOUNT} from '../sandbox/world/managers';
import {routes, tabs} from '../src/app/routes';
import {FILE_NOT_EXIST} from '../src/core/native/NativeResultCodes';
import type {ScreenName} from '../src/core/navigation';

const BUNDLE = 'build/phone/index.bundle';

const OTHER_ACCOUNT = {...TEST_ACCOUNT, account: 'sunyue'};

const WAYS_BACK = ['返回', '取消', '完成'];

/** What the servers couldn't answer. */
const faults: string[] = [];
test.afterEach(() => expect(faults.splice(0)).toEqual([]));

/**
 * Starts the bundle that ships on a played phone, with the sandbox's servers and native part. `modules` replaces modules of the
 * native part, `through` can change how the servers answer, and `statusBar` is its height at the start.
 */
const startPhone = async (modules: object = {}, through = (fetch: Fetch) => fetch, statusBar?: number) => {
  const sandbox = createSandbox({onFault: (fault) => faults.push(fault)});
  const host = (its: Phone) => ({...createHost(its), ...modules});
  const phone = new Phone({bundle: BUNDLE, fetch: through(sandbox.fetch), host, statusBar});
  await phone.start({buildEnv: 1});
  return {sandbox, phone};
};

const signIn = async (phone: Phone, account = TEST_ACCOUNT) => {
  await phone.press('我的');
  await phone.press('登录理财师');
  await finishLogin(phone, account);
};

/**
 * Signs the test user in on the open login page. The played phone doesn't run that page. So this sends its form itself, and then
 * tells the app which address the web view has gone to. `meanwhile` happens in between.
 */
const finishLogin = async (phone: Phone, account = TEST_ACCOUNT, meanwhile = async () => {}) => {
  const [webView] = phone.views('HostWebView');
  if (!webView) {
    throw new Error(`No login page: ${phone.texts().join(' | ')} ${phone.errors.join('\n')}`);
  }
  const address = webView.props.newSource.uri;
  const response = await phone.fetch(address, {method: 'POST', body: new URLSearchParams(account)});
  await meanwhile();
  const url = response.headers.get('location');
  await phone.send(webView, 'topLoadingFinish', {url, title: '', loading: false, canGoBack: true, canGoForward: false});
};

/** Opens a screen as a push message does. */
const openPage = async (phone: Phone, page: ScreenName, params?: object) => {
  phone.emit('click_notification', screenMessage(page, params));
  await phone.rest();
};

/** The web page in sight says something to the app. */
const say = async (phone: Phone, message: object) => {
  const [webView] = phone.views('HostWebView') as [ViewNode];
  await phone.send(webView, 'topMessage', {url: webView.props.newSource.uri, data: JSON.stringify(message)});
};

const countTicked = (phone: Phone) =>
  phone.views('RCTView').filter(({props}) => props.accessibilityState?.checked).length;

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

test('a web page that asks for another client or visitor gets that one’s page, with their own name and figures', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await phone.pressBack();
  await phone.press('客户');
  const list = phone.texts();
  const holdings = list.slice(list.indexOf('方慧敏')).find((text) => /^\d+\.\d\d$/.test(text));
  await phone.press('陈海涛');
  await phone.press('查看资产组合');
  await say(phone, {eventType: 'goToAppPage', appPageName: 'ClientMainPage', appPageParam: {client_id: '600104'}});
  expect(phone.texts()).toEqual(expect.arrayContaining(['方慧敏', holdings]));
  await phone.press('查看资产组合');
  await say(phone, {eventType: 'goToAppPage', appPageName: 'ClientMainPage', appPageParam: {visitor_id: 'V8809'}});
  expect(phone.texts()).toContain('叶思远');
  expect(phone.texts()).not.toContain('方慧敏');
  await phone.pressBack();
  expect(phone.texts()).toContain('请输入客户名称');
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

test('a web page that takes the place of another stays open, and leads on to the home tab if that one would have', async () => {
  const {phone} = await startPhone();
  const shown = () => phone.views('HostWebView').map(({props}) => new URL(props.newSource.uri).pathname);
  await phone.press('我的');
  await openPage(phone, 'BrowserPage', {url: 'http://localhost/first', gobackToFirstPage: true});
  await say(phone, {eventType: 'openWebPage', url: 'http://localhost/second', title: '第二页', isCloseBack: true});
  expect(shown()).toEqual(['/second']);
  await phone.pressBack();
  expect(shown()).toEqual([]);
  expect(phone.texts()).toContain('更多');
  phone.stop();
});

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

test('whoever starts the app in a lift gets everything after it, and a save that was given up there isn’t sent later', async () => {
  const saved: string[] = [];
  const {phone} = await startPhone({}, (fetch) => async (request) => {
    if (request.url.endsWith('/add_remark')) {
      saved.push(await request.clone().text());
    }
    return fetch(request);
  });
  await signIn(phone);
  await phone.pressBack();
  await phone.press('首页');
  await phone.letPass(5);
  /** Above it, what clients have done is shown in turn. */
  const news = () => phone.texts().slice(phone.texts().indexOf('机构早报'));
  const before = news();
  expect(before[0]).toBe('机构早报');

  const leaveLift = phone.cutOff();
  await phone.startAgain({buildEnv: 1});
  await openPage(phone, 'AddServiceMemoPage', {client_id: '600111'});
  await phone.press('客户所处阶段');
  await phone.press('需求挖掘阶段');
  await phone.press('保存');
  await phone.letPass(25);

  leaveLift();
  await phone.pressBack();
  await phone.press('离开');
  await phone.letPass(60);
  // The list below the news repeats its request by itself or offers to, depending on when the line came back.
  if (phone.texts().includes('重新试试')) {
    await phone.press('重新试试');
    await phone.letPass(5);
  }
  expect(news()).toEqual(before);
  expect(saved).toEqual([]);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

/** Opens the assistant, and plays its page. */
const openAssistant = async (phone: Phone) => {
  await phone.press('语音助手');
  const page = () => phone.views('HostWebView').at(-1) as ViewNode;
  const say = (data: string) => phone.send(page(), 'topMessage', {url: page().props.newSource.uri, data});
  const load = () => say('{"operation":"pageLoaded"}');

  const heard: string[] = [];
  const appCallWebview = (text: string) => {
    const {operation, content} = JSON.parse(text);
    heard.push(operation === 'nativePostFlag' ? content.data.type : operation);
  };
  let document = {};
  const reload = () => {
    document = {};
  };
  let count = 0;
  /** Runs the scripts that the app has given to the page since the last call. */
  const run = async () => {
    const answers: string[] = [];
    const ReactNativeWebView = {postMessage: (text: string) => answers.push(text)};
    const given = phone.commands('HostWebView');
    for (const [, script] of given.slice(count)) {
      new Function('window', 'sn', 'ReactNativeWebView', String(script))(
        document,
        {yuyinzhushou: {appCallWebview}},
        ReactNativeWebView,
      );
    }
    count = given.length;
    for (const answer of answers) {
      await say(answer);
    }
  };
  const write = async (text: string) => {
    await phone.write(text);
    await phone.press('question_send');
  };
  const ask = async (text: string) => {
    await write(text);
    await run();
  };
  return {page, load, reload, run, write, ask, heard};
};

test("the assistant's page works again after a crash or a reload, and gets each question once", async () => {
  const {phone} = await startPhone();
  const {page, load, reload, run, ask, heard} = await openAssistant(phone);
  const start = ['initComeFrom', 'updateBottomHeight'];

  await load();
  await run();
  await ask('今天大盘怎么样');
  expect(heard.splice(0)).toEqual([...start, 'appQuestion']);

  // A question that is asked now has to wait until the page has loaded.
  reload();
  await ask('哪些基金今年抗跌');
  expect(heard).toEqual([]);
  await load();
  await run();
  expect(heard.splice(0)).toEqual([...start, 'appQuestion']);

  const dead = page();
  await phone.send(dead, 'topRenderProcessGone', {didCrash: true});
  await phone.press('对不起~你访问的页面出现了错误');
  // After a crash, a web view can't show anything any more. The app needs a new one.
  expect(page().tag).not.toBe(dead.tag);
  reload();
  await load();
  await run();
  expect(heard).toEqual(start);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test("the assistant's page is still there after a call, or a talk in another screen, and hears only of its own keyboard", async () => {
  const {phone} = await startPhone();
  const {load, run, write, heard} = await openAssistant(phone);
  const failure = '对不起~你访问的页面出现了错误';
  await phone.leaveFor(30);
  expect(phone.texts(), 'after a call while it loads').not.toContain(failure);
  await load();
  await run();
  heard.length = 0;

  await write('今天大盘怎么样');
  await phone.leaveFor(30);
  expect(phone.texts(), 'after a call before it answers').not.toContain(failure);
  await run();
  expect(heard.splice(0)).toEqual(['appQuestion']);

  await phone.turnKeyboard(true);
  await openPage(phone, 'EditClientPage');
  await phone.turnKeyboard(false);
  await phone.turnKeyboard(true);
  await phone.letPass(30);
  await phone.turnKeyboard(false);
  await phone.pressBack();
  expect(phone.texts(), 'after another screen').not.toContain(failure);
  await run();
  expect(heard).toEqual(['keyboardDidShow', 'keyboardDidHide']);

  await write('哪些基金今年抗跌');
  await phone.letPass(11);
  expect(phone.texts(), 'when it stays silent in sight').toContain(failure);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('a link that the web view follows before the busy app answers opens where it would have, and the page comes back', async () => {
  const opened: string[] = [];
  const {phone} = await startPhone({IntentAndroid: {openURL: async (url: string) => opened.push(url)}});
  const page = () => phone.views('HostWebView').at(-1) as ViewNode;
  const backs = () => phone.commands('HostWebView').filter(([name]) => name === 'goBack').length;
  await phone.press('语音助手');
  const robot = page();
  const {uri} = robot.props.newSource;
  await phone.send(robot, 'topLoadingStart', {url: uri});
  await phone.send(robot, 'topMessage', {url: uri, data: '{"operation":"pageLoaded"}'});

  await phone.followWhileBusy(robot, 'tel:95555', 'net::ERR_UNKNOWN_URL_SCHEME');
  expect([opened, backs(), page().tag]).toEqual([['tel:95555'], 1, robot.tag]);
  await phone.followWhileBusy(robot, 'zeda://ventaro/FavMainPage', 'net::ERR_UNKNOWN_URL_SCHEME');
  expect([opened, backs(), page().tag]).toEqual([['tel:95555'], 2, robot.tag]);

  const link = 'https://news.example.com/1';
  await phone.followWhileBusy(robot, link);
  expect([page().props.newSource.uri, backs()]).toEqual([expect.stringContaining(link), 3]);
  // Here the link may take the page's place, so it stays.
  await phone.followWhileBusy(page(), `${link}2`);
  expect(backs()).toBe(3);

  await openPage(phone, 'BrowserPage', {url: 'https://news.example.com/app'});
  await phone.followWhileBusy(page(), 'weixin://dl', 'net::ERR_UNKNOWN_URL_SCHEME');
  expect(phone.texts(), 'a page that only leads to another app').toContain('对不起~你访问的页面出现了错误');
  expect(backs()).toBe(3);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test.describe('the phone listens to the user only while the assistant shows that it does', () => {
  const page = (phone: Phone) => phone.views('HostWebView').at(-1) as ViewNode;
  const cases: [end: string, how: (phone: Phone) => unknown][] = [
    ['the back key', (phone) => phone.pressBack()],
    ['the back arrow', (phone) => phone.press('返回')],
    ['a message that opens a screen', (phone) => phone.emit('click_notification', screenMessage('EditClientPage'))],
    ['the settings window', (phone) => phone.press('设置')],
    ['a call', (phone) => phone.leaveFor(30)],
    ['the dialog about a copied link', (phone) => phone.emit('pasteboardUrl', 'https://mp.weixin.qq.com/s/1')],
    ['a crash of the page', (phone) => phone.send(page(phone), 'topRenderProcessGone', {didCrash: true})],
    [
      'a page that wants a typed question',
      (phone) => {
        const content = {bottomType: 'textInput', status: {value: '大盘'}};
        const data = JSON.stringify({operation: 'changeBottom', content});
        return phone.send(page(phone), 'topMessage', {url: page(phone).props.newSource.uri, data});
      },
    ],
  ];
  for (const [end, how] of cases) {
    test(`${end} ends the listening`, async () => {
      const nothing = () => {};
      const {phone} = await startPhone({TalvoSpeech: {checkRecordPermission: nothing, stopSynthesize: nothing}});
      const told = () => phone.commands('SpeechWaveView').map(([name]) => name);
      await phone.press('语音助手');
      await phone.send(page(phone), 'topMessage', {
        url: page(phone).props.newSource.uri,
        data: '{"operation":"pageLoaded"}',
      });
      await phone.press('question_send');
      phone.emit('checkSpeech', {result: 'success'});
      await phone.rest();
      expect(told()).toEqual(['show']);
      await how(phone);
      await phone.rest();
      expect(told()).toEqual(['show', 'close']);
      // When the user comes back to the assistant, the question field is there, and the phone doesn't listen.
      if (!phone.texts().includes('question_send')) {
        await (phone.texts().includes('语音助手') ? phone.press('语音助手') : phone.pressBack());
      }
      expect(phone.texts()).toContain('question_send');
      expect(told()).toEqual(['show', 'close']);
      expect(phone.errors).toEqual([]);
      phone.stop();
    });
  }
});

test('answers are read out only while the assistant is in sight and isn’t listening', async () => {
  const spoken: string[] = [];
  const speech = {
    startSynthesize: (text: string) => spoken.push(text),
    stopSynthesize: () => spoken.push('(silence)'),
    checkRecordPermission: () => {},
  };
  const {phone} = await startPhone({TalvoSpeech: speech});
  await phone.press('语音助手');
  for (const text of ['设置', '语音播报', '关闭']) {
    await phone.press(text);
  }
  const [page] = phone.views('HostWebView') as [ViewNode];
  const post = (message: object) =>
    phone.send(page, 'topMessage', {url: page.props.newSource.uri, data: JSON.stringify(message)});
  const say = (text: string) => post({operation: 'voice', content: {type: 'speak', data: {text}}});
  await say('大盘上涨');
  await openPage(phone, 'EditClientPage');
  await say('客户在场');
  await phone.pressBack();
  await say('大盘下跌');
  // The first silence comes from the settings window, which covered the assistant, too.
  expect(spoken).toEqual(['(silence)', '大盘上涨', '(silence)', '大盘下跌']);

  await post({operation: 'pageLoaded'});
  await phone.press('question_send');
  phone.emit('checkSpeech', {result: 'success'});
  await phone.rest();
  await say('手机自己的话');
  await phone.pressBack();
  await say('大盘持平');
  expect(spoken.filter((text) => text !== '(silence)')).toEqual(['大盘上涨', '大盘下跌', '大盘持平']);
  phone.stop();
});

test('a login page that a message has opened closes after the login, as any other', async () => {
  const {phone} = await startPhone();
  for (const opened of ['from the start', 'while signed in']) {
    await openPage(phone, 'LoginPage');
    await finishLogin(phone);
    expect(phone.views('HostWebView'), opened).toEqual([]);
  }
  phone.stop();
});

test('a login page that was opened for nobody closes for the one who needs it meanwhile', async () => {
  const {phone} = await startPhone();
  for (const page of ['LoginPage', 'ChaoJiPage'] as const) {
    await openPage(phone, page);
  }
  await finishLogin(phone);
  expect(phone.texts()).toContain('模拟炒基大赛');
  await phone.pressBack();
  expect(phone.views('HostWebView')).toEqual([]);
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

test('a screen that could load nothing without a login shows its data after it', async () => {
  for (const [page, text] of [
    ['VisitorListPage', '升级为客户'],
    ['ExamStartPage', '开始答题'],
  ] as const) {
    const {phone} = await startPhone();
    await openPage(phone, page, {param: {subject_id: 101, exam_paper_id: 1002}});
    await finishLogin(phone);
    expect(phone.texts(), page).toContain(text);
    phone.stop();
  }
});

test('what the user saves after a covered web page has signed in with another account is stored in neither', async () => {
  const remarks: (string | undefined)[] = [];
  const {phone} = await startPhone({}, (fetch) => (request) => {
    if (request.url.endsWith('/remark_name')) {
      remarks.push(/userid=(\w+)/.exec(request.headers.get('cookie') ?? '')?.[1]);
    }
    return fetch(request);
  });
  await signIn(phone);
  await phone.pressBack();
  await phone.press('系统设置');
  await phone.press('注销账号');
  const [strange] = phone.views('HostWebView') as [ViewNode];
  const page = {title: '', canGoBack: true, canGoForward: false};
  await phone.send(strange, 'topLoadingFinish', {...page, url: 'https://news.example.com/', loading: false});
  await openPage(phone, 'CustomerAnalysisDetailPage', {visitorId: 'V8821'});
  await phone.press('修改备注名');
  expect(phone.has(strange)).toBe(true);
  await phone.write('王先生');

  const login = `http://localhost:8080/login?redir=${encodeURIComponent('http://localhost:8080/login/success')}`;
  await phone.fetch(login, {method: 'POST', body: new URLSearchParams(OTHER_ACCOUNT)});
  await phone.press('保 存');
  expect(remarks).toEqual([]);
  expect(phone.has(strange), 'the strange page runs on beneath the login page').toBe(false);

  await finishLogin(phone);
  await phone.press('保 存');
  expect(remarks).toEqual([createWorld().managers[0].userId]);
  await phone.pressBack();
  expect(phone.views('HostWebView').map(({props}) => props.newSource.uri)).toEqual([strange.props.newSource.uri]);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('a request that is sent while another user signs in doesn’t undo the login', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await openPage(phone, 'LoginPage');
  await finishLogin(phone, OTHER_ACCOUNT, async () => {
    phone.emit('pasteboardUrl', 'https://mp.weixin.qq.com/s/1');
    await phone.rest();
  });
  expect(phone.texts()).toContain('登录成功');
  phone.stop();
});

test.describe('a quick pair of taps is one tap', () => {
  // Each case presses the texts of `way`, and then `first` and `second` in a hurry. If only the first counts, the text `left` is
  // on the screen that many `times`.
  const cases: [what: string, way: string[], first: string, second: string, left: string, times: number][] = [
    ['where a screen opens', ['我的'], '系统设置', '退出登录', '点错了', 0],
    ['where a question appears', ['我的', '系统设置'], '退出登录', '确定', '点错了', 1],
    [
      'where the next row moves up',
      ['数据', '金账户模拟计算器', '添加产品 >'],
      '删除产品1',
      '删除产品1',
      '删除产品2',
      1,
    ],
    ['where a tab, once chosen, opens a filter', ['自选', '查看', '基金经理变更'], '资讯预警', '资讯预警', '确定', 0],
    ['where a button gets another meaning', ['首页', '更多'], '编辑', '完成', '取消', 1],
    [
      'where it would pass over an exam question',
      ['首页', '从业考试', '四季度理财经理上岗考试', '开始答题'],
      '下一题',
      '下一题',
      '2',
      1,
    ],
  ];
  for (const [what, way, first, second, left, times] of cases) {
    test(what, async () => {
      const {phone} = await startPhone();
      await signIn(phone);
      await phone.pressBack();
      for (const text of way) {
        await phone.press(text);
      }
      await phone.pressTwice(first, second);
      expect(phone.texts().filter((text) => text === left)).toHaveLength(times);
      phone.stop();
    });
  }

  test('but checkboxes take both', async () => {
    const {phone} = await startPhone();
    await signIn(phone);
    await openPage(phone, 'CreateFiltratePage');
    const ticked = () => countTicked(phone);
    await phone.press('江州银行');
    expect(ticked()).toBe(1);
    await phone.pressTwice('望海银行');
    expect(ticked()).toBe(1);
    phone.stop();
  });

  test('and so do a pager and the title of a column; a swipe isn’t a tap', async () => {
    const {phone} = await startPhone();
    await signIn(phone);
    await openPage(phone, 'PublicFundsPage');
    await phone.pressTwice('最新净值');
    expect(phone.texts()).toContain('最新净值 升序');
    await openPage(phone, 'YejiDetaiPage');
    await phone.press('2020-01-01');
    const month = () => phone.texts().find((text) => /^\d+年\d+月$/.test(text));
    const before = month();
    await phone.pressTwice('下一页');
    await phone.swipe('15', {dx: 250});
    await phone.swipe('15', {dx: 250});
    expect(month()).toBe(before);
    phone.stop();
  });

  test('a touch that stops a moving list isn’t a tap', async () => {
    const {phone} = await startPhone();
    await signIn(phone);
    await phone.pressBack();
    await phone.press('客户');
    await phone.stopAndPress('陈海涛');
    expect(phone.texts()).not.toContain('添加客户');
    phone.stop();
  });
});

test('a wheel turns as far as the finger moves, even when the row that was touched is out of sight', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await phone.pressBack();
  for (const text of ['首页', '更多', '财务诊断', '年龄']) {
    await phone.press(text);
  }
  await phone.swipe('3', {dy: -420});
  await phone.press('确定');
  expect(phone.texts().filter((text) => Number(text) > 10 && Number(text) < 60)).toHaveLength(1);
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

/** Puts a fund into the calculator, which this phone opens for the first time. */
const addFund = async (phone: Phone) => {
  await phone.press('跳过');
  await phone.press('添加定投基金');
  await phone.write('005443');
  await phone.letPass(2);
  await phone.press('005443');
  await phone.write('1000');
  await phone.press('保存');
  await phone.press('不了');
};

const toStaff = ['请选择部门', '江州分行', '滨江支行', '确定', '请选择岗位', '保存', '点击录入'];
/** Names the institution that the user applies to. */
const nameInstitution = async (phone: Phone) => {
  await phone.write('澜桥银行');
  await phone.write('888888', 1);
  await phone.press('下一步');
};

type Fill = (phone: Phone) => Promise<void>;
const windows: [
  page: ScreenName,
  params: object,
  way: string[],
  stay: string,
  fill?: Fill,
  who?: typeof TEST_ACCOUNT,
][] = [
  ['ChiCangDiagnosisPage', {}, ['创建建议书'], '继续编辑'],
  ['JisuanqiMainPage', {}, ['保存至模板后计算'], '取消', addFund],
  // The saved plan is as it was. Only the name for its copy is new.
  ['FundFiltratePage', {planId: 'S1'}, ['保存筛选方案，下次一键筛选', '确定'], '继续编辑'],
  ['JigouAuthPage', {}, toStaff, '继续编辑', nameInstitution, OTHER_ACCOUNT],
];
for (const [page, params, way, stay, fill, who] of windows) {
  test(`a name that is typed in a window of ${page} is asked about before a tab closes it, and stands there still`, async () => {
    const {phone} = await startPhone();
    await signIn(phone, who);
    await openPage(phone, page, params);
    await fill?.(phone);
    for (const text of way) {
      await phone.press(text);
    }
    const typed = () => phone.views('AndroidTextInput')[0]?.props.text;
    await phone.write('王先生');
    // Whoever has turned to another screen meanwhile finds the question above the window.
    await openPage(phone, 'PrivacyPage');
    await openPage(phone, 'MinePage');
    expect(phone.views('RCTModalHostView')).toHaveLength(2);
    await phone.press(stay);
    await phone.letPass(1);
    expect(typed()).toBe('王先生');
    expect(phone.errors).toEqual([]);
    phone.stop();
  });
}

test('a field that wants the keyboard gets it, also in a window, and again when the window was covered', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  const typedInto = () => phone.focusedField()?.props.placeholder;
  await openPage(phone, 'ModifyNicknamePage');
  expect(phone.focusedField()).toBeDefined();
  // The screens below ask whether the field is one of theirs. They would take the focus from it.
  await phone.turnKeyboard(true);
  expect(phone.focusedField()).toBeDefined();
  await openPage(phone, 'JisuanqiMainPage');
  await addFund(phone);
  await phone.press('保存至模板后计算');
  await phone.letPass(1);
  expect(typedInto()).toBe('模板名称');
  await openPage(phone, 'PrivacyPage');
  expect(typedInto()).toBeUndefined();
  await phone.pressBack();
  await phone.letPass(1);
  expect(typedInto()).toBe('模板名称');
  // The window gets the back key, and the screen below stays.
  await phone.pressBack();
  expect(phone.texts()).toContain('保存至模板后计算');
  expect(phone.views('RCTModalHostView')).toEqual([]);
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('a form that always asks on the way back lets a tab close it, unless something was entered', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  for (const [page, fill] of [
    ['AddClientPage', () => phone.write('王')],
    ['PresetNormPage', () => phone.press('全部使用默认值')],
  ] as const) {
    await openPage(phone, page);
    await phone.press('返回');
    expect(phone.texts(), page).toContain('提示');
    await phone.press(page === 'AddClientPage' ? '取消' : '继续完善');
    await openPage(phone, 'MinePage');
    expect(phone.texts(), page).toContain('编辑资料');
    await openPage(phone, page);
    await fill();
    await openPage(phone, 'MinePage');
    expect(phone.texts(), page).toContain('提示');
    await phone.press(page === 'AddClientPage' ? '确定' : '离开');
  }
  await openPage(phone, 'PresetNormPage');
  await phone.pressBack();
  expect(phone.texts(), 'the back key only asks about what was entered').not.toContain('提示');
  expect(phone.errors).toEqual([]);
  phone.stop();
});

const practice = {modelType: 'model_zhenti', type: 'type_start', param: {exam_paper_id: 1002, subject_id: 101}};
for (const [kind, page, params] of [
  ['an exam that counts', 'BankEaxmStartPage', {exam_id: 'E601'}],
  ['a practice paper', 'ExamStartPage', practice],
] as const) {
  test(`${kind} is open only once, and keeps its answers when a push message opens it again`, async () => {
    const {phone} = await startPhone();
    await signIn(phone);
    const begin = async () => {
      await openPage(phone, page, params);
      await phone.press('开始答题');
    };
    const chosen = () => countTicked(phone);
    await begin();
    await phone.press('B');
    await begin();
    expect(chosen()).toBe(1);
    await phone.pressBack();
    await phone.press('确定');
    expect(phone.texts()).toContain('个人中心');
    expect(phone.errors).toEqual([]);
    phone.stop();
  });
}

test('when the time of an exam is up, it can only be handed in, whatever asks to leave', async () => {
  const {phone} = await startPhone({}, (fetch) => async (request) => {
    const answer = await fetch(request);
    return request.url.includes('/exam/')
      ? new Response((await answer.text()).replace(/(?<="remain_time":"?)\d+/, '2'))
      : answer;
  });
  await signIn(phone);
  await openPage(phone, 'BankEaxmStartPage', {exam_id: 'E601'});
  await phone.press('开始答题');
  const timeIsUp = '考试时间到，将强制交卷';
  const textsNow = async () => {
    await phone.letPass(1);
    return phone.texts();
  };
  await expect.poll(textsNow).toContain(timeIsUp);
  for (const leave of [() => phone.pressBack(), () => openPage(phone, 'MinePage')]) {
    await leave();
    expect(await textsNow()).toContain(timeIsUp);
  }
  await phone.press('提交试卷');
  expect(await textsNow()).not.toContain('考试中');
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('the question for a nickname comes once in a session, however often the servers miss one', async () => {
  const refused = {status_code: '102', status_msg: '请设置昵称', data: null};
  const {phone} = await startPhone(
    {},
    (fetch) => async (request) => (request.url.includes('msgCenter') ? Response.json(refused) : fetch(request)),
  );
  await signIn(phone);
  await phone.pressBack();
  const question = '可设置个性化昵称，是否立即前往?';
  await phone.letPass(60);
  expect(phone.texts()).toContain(question);
  await phone.press('取消');
  await phone.letPass(60);
  expect(phone.texts()).not.toContain(question);
  phone.stop();
});

/** Forms that make a new record: what is pressed before its name is typed, a word in their requests, and the records. */
const creations: [ScreenName, string[], string, (user: Manager) => unknown[]][] = [
  ['ChiCangDiagnosisPage', ['再平衡建议书', '创建建议书'], 'analysis_report', ({reports}) => reports],
  ['FundFiltratePage', ['保存筛选方案，下次一键筛选', '确定'], 'search_plan/', ({searchPlans}) => searchPlans],
];
for (const [page, way, word, recordsOf] of creations) {
  test(`after lost answers, ${page} has made one record, as it was saved last`, async () => {
    let isLost = false;
    const {phone, sandbox} = await startPhone({}, (fetch) => async (request) => {
      const answer = await fetch(request);
      if (isLost && request.url.includes(word)) {
        throw new ConnectionLost();
      }
      return answer;
    });
    await signIn(phone);
    await openPage(phone, page, {planId: 'S1'});
    for (const text of way) {
      await phone.press(text);
    }
    const records = () => recordsOf(sandbox.world().managers[0]);
    const before = records().length;
    await phone.write('王先生');
    isLost = true;
    await phone.press('创建');
    expect(records()).toHaveLength(before + 1);
    isLost = false;
    await phone.write('李女士');
    await phone.press('创建');
    expect(records()).toHaveLength(before + 1);
    expect(JSON.stringify(records())).toContain('李女士');
    expect(phone.errors).toEqual([]);
    phone.stop();
  });
}

test('fees that the user types stay when the fund’s own fees come after a failure', async () => {
  let isDown = true;
  const {phone} = await startPhone({}, (fetch) => async (request) => {
    if (isDown && request.url.includes('default_fee')) {
      throw new ConnectionLost();
    }
    return fetch(request);
  });
  await signIn(phone);
  await openPage(phone, 'InvestmentQuotaPage', {selectData: {fundCode: '005443'}});
  await phone.write('500');
  await phone.press('使用默认费率');
  await phone.write('0.6', 1);
  isDown = false;
  await phone.letPass(60);
  expect(phone.views('AndroidTextInput').map(({props}) => props.text)).toEqual(['500.00', '0.6', '']);
  phone.stop();
});

test('a saved calculation asks before it closes if another has taken its place, under the name that it got later', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  const rename = async (name: string, next: string) => {
    await phone.press(name);
    await phone.press('编辑名称');
    await phone.send(phone.views('AndroidTextInput')[0] as ViewNode, 'topChange', {text: next, eventCount: 1});
    await phone.press('保存');
  };
  await openPage(phone, 'JisuanqiMainPage');
  await addFund(phone);
  await phone.press('保存至模板后计算');
  await phone.write('退休计划');
  await phone.press('保存并计算');
  await phone.pressBack();
  await phone.press('模板');
  await rename('退休计划', '养老储备');
  await phone.pressBack();
  await rename('孩子教育金', '养老储备');
  await phone.press('确定');
  await phone.pressBack();
  await phone.pressBack();
  await phone.pressBack();
  expect(phone.texts()).toContain('当前页面内容未保存是否离开');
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

test('the page on which funds are bought opens the choice of a fund for its own client', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await openPage(phone, 'JijinShengouPage', {client_id: '600111', zuhe_code: 'Z600111'});
  const page = phone.views('HostWebView').at(-1) as ViewNode;
  const url = page.props.newSource.uri;
  const data = JSON.stringify({eventType: 'goToAppPage', appPageName: 'DTSelectFundPage'});
  await phone.send(page, 'topLoadingFinish', {url, title: '', loading: false, canGoBack: false, canGoForward: false});
  await phone.send(page, 'topMessage', {url, data});
  await phone.write('005443', -1);
  await phone.letPass(2);
  await phone.press('005443');
  expect(phone.texts()).toContain('定投金额');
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

test('a restart in the same process reads its push message, hides the splash, and asks for withdrawn consent', async () => {
  const {TLIMModule, UserModule} = createHost({emit: () => {}});
  const told: string[] = [];
  const {phone} = await startPhone({
    TLIMModule: {
      ...TLIMModule,
      getPushData: (answer: (message: object) => void) => answer(screenMessage('PrivacyPage')),
    },
    UserModule: {...UserModule, hideSplash: () => told.push('hideSplash')},
  });
  await phone.pressBack();
  await phone.startAgain({buildEnv: 1});
  // The back key works on the new screens.
  await phone.pressBack();
  expect(phone.texts()).toContain('语音助手');
  await phone.startAgain({buildEnv: 1});
  await phone.press('撤回同意并退出');
  await phone.press('撤回并退出');
  told.length = 0;
  await phone.startAgain({buildEnv: 1});
  expect(told).toEqual(['hideSplash']);
  phone.emit('pasteboardUrl', 'https://mp.weixin.qq.com/s/1');
  await phone.rest();
  expect(phone.texts(), 'no link is looked up before the user agrees').not.toContain('开始编辑');
  await phone.press('同意并继续');
  expect(phone.texts()).toContain('撤回同意并退出');
  phone.emit('pasteboardUrl', 'https://mp.weixin.qq.com/s/1');
  await phone.rest();
  expect(phone.texts()).toContain('开始编辑');
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test('after a restart in the same process, a push message opens the chat that was open before', async () => {
  const {TLIMModule} = createHost({emit: () => {}});
  const message = {sid: chatAccount('MINI', createWorld().managers[0].visitors[0]?.id ?? '').ims_id};
  let first: object | null = null;
  const {phone} = await startPhone({
    TLIMModule: {...TLIMModule, getPushData: (answer: (its: object | null) => void) => answer(first)},
  });
  await signIn(phone);
  phone.emit('click_notification', message);
  await phone.rest();
  expect(phone.texts()).toContain('发送图片');
  first = message;
  await phone.startAgain({buildEnv: 1});
  expect(phone.texts()).toContain('发送图片');
  phone.stop();
});

test('a native part that answers twice, or raises an unknown event, is reported as an error', async () => {
  const twice = (answer: (message: null) => void) => [answer(null), answer(null)];
  const {phone} = await startPhone({TLIMModule: {getPushData: twice}});
  phone.emit('clickNotification' as 'click_notification', {});
  expect(phone.errors).toHaveLength(2);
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

test('a new version is offered above an open sheet, and never above what a message opens', async () => {
  const {phone} = await startPhone(
    {},
    (fetch) => async (request) => scenarios.update.operation(new URL(request.url).pathname) ?? fetch(request),
  );
  await expect.poll(() => phone.texts()).toContain('发现新版本');
  // The dialog has a window of its own, as sheets have. Otherwise an open sheet would hide it, and the back key would close the
  // screen beneath.
  expect(phone.views('RCTModalHostView')).toHaveLength(1);
  await openPage(phone, 'PrivacyPage');
  expect(phone.texts()).not.toContain('发现新版本');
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

test('a copied link is looked up without the text that was copied along with it', async () => {
  const {phone} = await startPhone();
  for (const [end, rest] of [
    ['1', '\n客户王芳 13800000000'],
    ['2', ' 客户王芳'],
  ]) {
    const link = `https://mp.weixin.qq.com/s/${end}`;
    phone.emit('pasteboardUrl', link + rest);
    await phone.rest();
    expect(phone.texts().filter((text) => text.includes('mp.weixin'))).toEqual([link]);
  }
  phone.stop();
});

test('a copied link that is looked up late doesn’t replace the one that was copied after it', async () => {
  let goOn = () => {};
  const {phone} = await startPhone({}, (fetch) => async (request) => {
    if ((await request.clone().text()).includes('first')) {
      await new Promise<void>((resolve) => {
        goOn = resolve;
      });
    }
    return fetch(request);
  });
  const [first, second] = ['https://mp.weixin.qq.com/s/first', 'https://mp.weixin.qq.com/s/second'];
  phone.emit('pasteboardUrl', first);
  phone.emit('pasteboardUrl', second);
  await expect.poll(() => phone.texts()).toContain(second);
  goOn();
  await phone.rest();
  expect(phone.texts()).toContain(second);
  phone.stop();
});

test('of two files that a page asks for, the second downloads under its own title', async () => {
  const {FileManagerModule} = createHost({emit: () => {}});
  const fileOf = (title: string) => ({url: `https://example.com/${title}.pdf`, title});
  for (const order of [
    [0, 1],
    [1, 0],
  ]) {
    const answers: ((code: number) => void)[] = [];
    const downloads: string[] = [];
    const {phone} = await startPhone({
      FileManagerModule: {
        ...FileManagerModule,
        openPdf: (_url: string, answer: (code: number) => void) => answers.push(answer),
        downloadPdf: (url: string) => downloads.push(url),
      },
    });
    const page = 'http://localhost:8080/pages/bridge.html';
    phone.emit('click_notification', {url: page});
    await phone.rest();
    const [webView] = phone.views('HostWebView') as [ViewNode];
    const ask = (message: object) => phone.send(webView, 'topMessage', {url: page, data: JSON.stringify(message)});
    for (const title of ['一', '二']) {
      await ask({eventType: 'jumpToPDF', ...fileOf(title)});
    }
    for (const answer of order) {
      answers[answer]?.(FILE_NOT_EXIST);
      await phone.rest();
    }
    expect(phone.texts()).toContain('二');
    await ask({eventType: 'goToAppPage', appPageName: 'DownloadPdfPage', appPageParam: fileOf('三')});
    const title = phone.texts().find((text) => /^[一二三]$/.test(text)) ?? '';
    await phone.press('下载PDF报告');
    expect(downloads).toEqual([fileOf(title).url]);
    phone.stop();
  }
});

test('nothing of the sandbox ships, and no secret that only iPhones need', () => {
  const map = JSON.parse(readFileSync(`${BUNDLE}.map`, 'utf8'));
  const sources: string[] = map.sources;
  expect(sources.some((file) => file.endsWith('src/app/Root.tsx'))).toBe(true);
  expect(sources.filter((file) => /\/(sandbox|e2e|tools)\//.test(file) || /\.web\.tsx?$/.test(file))).toEqual([]);
  expect(readdirSync('build/phone/assets', {recursive: true}).filter((file) => /sandbox/.test(String(file)))).toEqual(
    [],
  );
  const code = readFileSync(BUNDLE, 'utf8');
  expect(code.includes(`"${process.env.EXPO_PUBLIC_ASSISTANT_SIGN_SUFFIX}"`)).toBe(true);
  expect(code.includes(`"${process.env.EXPO_PUBLIC_PUSH_SIGN_SUFFIX}"`)).toBe(false);
});

test('whoever signs in on a tab stays there, and its buttons work, even after a message has shown the tab', async () => {
  const {phone} = await startPhone();
  await phone.press('客户');
  // Each of them follows another user, and so gets new tabs.
  for (const account of [OTHER_ACCOUNT, TEST_ACCOUNT, OTHER_ACCOUNT, TEST_ACCOUNT]) {
    await openPage(phone, 'LoginPage');
    await finishLogin(phone, account);
  }
  await phone.press('左滑可删除客户');
  await openPage(phone, 'ClientPage');
  await phone.swipe('陈海涛', {dx: -150});
  await phone.press('删除');
  await phone.press('删除');
  expect(phone.texts()).toContain('删除成功');
  expect(phone.errors).toEqual([]);
  phone.stop();
});

test.describe('another user finds nothing of the last one, who finds it all again', () => {
  const [{clients, visitors}] = createWorld().managers;
  const WORD = '传承';
  const QUESTION = '确定删除该客户?\n 删除后将无法撤销';
  const NEWS = '消息中心，有新消息';
  const owned = [
    ...clients.map(({record}) => record.client_name ?? ''),
    ...visitors.map(({name}) => name),
    WORD,
    QUESTION,
    NEWS,
  ];

  /** What belongs to the first user, of all that the tabs and the search show. */
  const find = async (phone: Phone) => {
    const found: string[] = phone.texts();
    for (const label of ['首页', '客户', '自选', '数据', '我的']) {
      await phone.press(label);
      found.push(...phone.texts());
    }
    await openPage(phone, 'GlobalSearchPage');
    await phone.letPass(1);
    found.push(...phone.texts());
    await phone.pressBack();
    return owned.filter((text) => found.includes(text));
  };

  /** Each with what the login leads to, if that isn't a tab. */
  const ways: [string, (phone: Phone) => unknown, after?: string[]][] = [
    ['over the open screens', (phone) => openPage(phone, 'LoginPage')],
    [
      'after the session has ended',
      async (phone) => {
        await phone.fetch('http://localhost:8080/?scenario=expired');
        await phone.press('删除');
      },
    ],
    [
      'for a button on a tab',
      async (phone) => {
        await openPage(phone, 'SystemSetupPage');
        await phone.press('退出登录');
        await phone.press('确定');
        await phone.press('数据');
        await phone.press('私募基金');
      },
      ['合格投资者认定'],
    ],
    [
      'for a search made since the last one signed out',
      async (phone) => {
        await openPage(phone, 'SystemSetupPage');
        await phone.press('退出登录');
        await phone.press('确定');
        await openPage(phone, 'GlobalSearchPage', {searchKeyWord: '启衡'});
        await phone.letPass(1);
        await phone.press('非货基');
        await phone.press('添加自选');
      },
      ['启衡'],
    ],
  ];
  for (const [way, lead, after = []] of ways) {
    test(`a login ${way}`, async () => {
      let isLost = false;
      const {phone} = await startPhone({}, (fetch) => async (request) => {
        if (isLost && new URL(request.url).pathname.startsWith('/bank/')) {
          throw new ConnectionLost();
        }
        return fetch(request);
      });
      await signIn(phone);
      await phone.pressBack();
      await phone.letPass(30);
      await openPage(phone, 'GlobalSearchPage', {searchKeyWord: WORD});
      await phone.letPass(1);
      await phone.pressBack();
      await phone.press('客户');
      await phone.press('左滑可删除客户');
      await phone.swipe('陈海涛', {dx: -150});
      await phone.press('删除');
      expect(phone.texts()).toContain(QUESTION);

      await lead(phone);
      // Nothing but the login gets through.
      isLost = true;
      await finishLogin(phone, OTHER_ACCOUNT);
      // The next start of the app would show them on the home tab.
      expect(phone.storage.get('newLastTools')).toBe('');
      for (const title of after) {
        expect(phone.texts()).toContain(title);
        await phone.pressBack();
      }
      expect(await find(phone)).toEqual([]);

      isLost = false;
      await openPage(phone, 'LoginPage');
      await finishLogin(phone);
      expect(await find(phone)).toEqual(expect.arrayContaining(['陈海涛', WORD]));
      expect(phone.errors).toEqual([]);
      phone.stop();
    });
  }

  test('the next user’s tab has all that it shows, and the tabs of the last one ask for nothing', async () => {
    const asked: string[] = [];
    const {phone} = await startPhone({}, (fetch) => (request) => {
      asked.push(new URL(request.url).pathname);
      return fetch(request);
    });
    await openPage(phone, 'LoginPage');
    await finishLogin(phone, OTHER_ACCOUNT);
    for (const label of ['客户', '自选', '我的']) {
      await phone.press(label);
    }
    await openPage(phone, 'LoginPage');
    asked.length = 0;
    await finishLogin(phone);
    // Only members of certain institutions have this row.
    expect(phone.texts()).toContain('业绩汇报');
    expect(asked.filter((path) => /query_client_list|self_pick|banner/.test(path))).toEqual([]);
    phone.stop();
  });

  test('nor a star that the last one has pressed without being signed in', async () => {
    const asked: string[] = [];
    const {phone} = await startPhone({}, (fetch) => (request) => {
      asked.push(new URL(request.url).pathname);
      return fetch(request);
    });
    await signIn(phone);
    await openPage(phone, 'GlobalSearchPage', {searchKeyWord: '启衡'});
    await phone.letPass(1);
    await phone.press('非货基');
    await phone.fetch('http://localhost:8080/?scenario=expired');
    await phone.press('添加自选');
    await phone.fetch('http://localhost:8080/?scenario=');
    await phone.pressBack();
    await phone.press('添加自选');
    asked.length = 0;
    await finishLogin(phone, OTHER_ACCOUNT);
    expect(phone.texts()).toContain('我的产品');
    expect(asked.filter((path) => path.endsWith('/self_pick/add'))).toEqual([]);
    phone.stop();
  });

  test('on a screen that was open before the first one signed in there', async () => {
    const {phone} = await startPhone();
    await openPage(phone, 'VisitorListPage');
    await finishLogin(phone);
    await phone.letPass(1);
    await phone.fetch('http://localhost:8080/?scenario=expired');
    await phone.press('升级为客户');
    await finishLogin(phone, OTHER_ACCOUNT);
    expect(await find(phone)).toEqual([]);
    phone.stop();
  });
});

test.describe('once the line is back, the screen learns what became of a save whose answer was lost:', () => {
  /** `save` returns a text that the save takes off the screen. */
  const saves: [what: string, open: (phone: Phone) => Promise<void>, save: (phone: Phone) => Promise<string>][] = [
    [
      'a deleted client',
      async (phone) => {
        await openPage(phone, 'ClientPage');
        await phone.press('左滑可删除客户');
      },
      async (phone) => {
        await phone.swipe('陈海涛', {dx: -150});
        await phone.press('删除');
        await phone.press('删除');
        return '陈海涛';
      },
    ],
    [
      'an upgraded visitor',
      async (phone) => {
        await openPage(phone, 'ClientMainPage', {visitor_id: 'V8821'});
        await phone.press('知道了');
      },
      async (phone) => {
        await phone.press('添加至我的客户');
        return '添加至我的客户';
      },
    ],
    [
      'a new plan',
      async (phone) => {
        await openPage(phone, 'FundAssetsPage', {client_id: '600111', fund_code: '005443'});
        await phone.press('定投');
        await phone.press('添加定投计划');
        await phone.write('500');
        await phone.press('定投结束日');
        await phone.swipe('2026年', {dy: -100});
        await phone.press('确定');
      },
      async (phone) => {
        await phone.press('确定');
        await phone.pressBack();
        await phone.press('离开');
        return '添加定投计划';
      },
    ],
    [
      'a deleted template',
      (phone) => openPage(phone, 'MyMobanPage'),
      async (phone) => {
        await phone.swipe('养老定投计划', {dx: -150});
        await phone.press('删除');
        await phone.press('确定删除');
        return '养老定投计划';
      },
    ],
  ];
  for (const [what, open, save] of saves) {
    test(what, async () => {
      let isGone = false;
      const {phone} = await startPhone({}, (fetch) => async (request) => {
        const answer = await fetch(request);
        if (isGone) {
          throw new ConnectionLost();
        }
        return answer;
      });
      await signIn(phone);
      await open(phone);
      await phone.letPass(5);
      isGone = true;
      const text = await save(phone);
      await phone.letPass(60);
      expect(phone.texts()).toContain(text);
      isGone = false;
      await phone.letPass(300);
      expect(phone.texts()).not.toContain(text);
      expect(phone.errors).toEqual([]);
      phone.stop();
    });
  }
});

test('a visitor whom slow servers made a client after the app had given up is found at the next try', async () => {
  let late: Request | undefined;
  const {phone, sandbox} = await startPhone({}, (fetch) => async (request) => {
    if (late || !request.url.endsWith('/client/add')) {
      return fetch(request);
    }
    late = request;
    throw new ConnectionLost();
  });
  await signIn(phone);
  await openPage(phone, 'ClientMainPage', {visitor_id: 'V8821'});
  await phone.press('知道了');
  await phone.press('添加至我的客户');
  await phone.letPass(60);
  await sandbox.fetch(late as Request);
  await phone.press('添加至我的客户');
  await phone.letPass(5);
  expect(phone.texts()).not.toContain('添加至我的客户');
  expect(phone.errors).toEqual([]);
  phone.stop();
});
