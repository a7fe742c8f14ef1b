import type {ViewNode} from '../../sandbox/phone/screen';
import {createWorld} from '../../sandbox/world/createWorld';
import {TEST_ACCOUNT} from '../../sandbox/world/managers';
import {expect, finishLogin, OTHER_ACCOUNT, openPage, signIn, startPhone, test} from './phone';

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

test('the news filter opens after a login, and what was found with it before has gone', async () => {
  const asked: {page: number; ids: number[]}[] = [];
  const {phone} = await startPhone({}, (fetch) => async (request) => {
    if (request.url.endsWith('query_news_list')) {
      asked.push(await request.clone().json());
    }
    return fetch(request);
  });
  await phone.press('分类');
  await phone.letPass(1);
  await phone.press('基金');
  await phone.press('确认');
  expect(asked.at(-1)?.ids).toHaveLength(1);
  await phone.press('我的');
  await phone.press('登录理财师');
  await finishLogin(phone);
  await phone.pressBack();
  asked.length = 0;
  await phone.press('首页');
  await phone.press('资讯');
  await phone.letPass(1);
  await phone.press('分类');
  await phone.letPass(1);
  expect(phone.texts()).toContain('确认');
  expect(asked[0]).toMatchObject({page: 1, ids: []});
  phone.stop();
});

test('the code for exam grades stays valid after a login', async () => {
  const {phone} = await startPhone();
  await openPage(phone, 'ExamResultPage');
  await phone.write('110101199003078511');
  await openPage(phone, 'LoginPage');
  await finishLogin(phone);
  const pictures = phone.views('RCTImageView').map(({props}) => JSON.stringify(props.source));
  await phone.write(/codes\/(\d+)/.exec(pictures.join())?.[1] ?? '', 1);
  await phone.press('查询');
  expect(phone.texts()).toContain('考生姓名');
  phone.stop();
});

test('whoever signs out finds the news on the home tab, even if 推荐 stood before them at the start', async () => {
  const {phone} = await startPhone();
  await signIn(phone);
  await phone.pressBack();
  await phone.startAgain({buildEnv: 1});
  await phone.press('资讯');
  await openPage(phone, 'SystemSetupPage');
  await phone.press('退出登录');
  await phone.press('确定');
  await phone.press('首页');
  expect(phone.texts()).toContain('[投教]');
  phone.stop();
});
