import {createHost} from '../../sandbox/native/createHost';
import type {ViewNode} from '../../sandbox/phone/screen';
import {FILE_NOT_EXIST} from '../../src/core/native/NativeResultCodes';
import {expect, openPage, say, signIn, startPhone, test} from './phone';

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

test('a page on which a holding is changed leads back to it, whether or not it names the market, and the client is still known', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await openPage(phone, 'AllJjzcPage', {client_id: '600111'});
  for (const fund_code of ['005443', '005443.OF']) {
    await phone.press('越衡全球医疗股票(QDII)');
    await phone.press('加仓');
    const appPageParam = {zuhe_code: 'Z600111', fund_code};
    await say(phone, {eventType: 'goToAppPage', appPageName: 'FundAssetsPage', appPageParam});
    await phone.press('定投');
    expect(phone.texts()).toContain('添加定投计划');
    await phone.pressBack();
    await phone.pressBack();
  }
  expect(phone.errors).toEqual([]);
  phone.stop();
});
