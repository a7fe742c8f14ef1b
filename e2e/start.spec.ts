import {chatAccount} from '../sandbox/world/chats';
import {createWorld} from '../sandbox/world/createWorld';
import {ADDRESS, expect, pushed, signIn, test, useFinger} from './app';

test('a new user signs in, closes the page, and is still signed in', async ({openApp, page, context}) => {
  const app = await openApp();
  const {see, hear, tap} = useFinger(page);
  await tap('我的');
  await tap('登录理财师');
  await tap(app.frameLocator('iframe').getByRole('button', {name: '登录'}));
  await hear('登录成功');
  // The screen that needed the login is open now.
  await expect(see('个人中心')).toBeVisible();
  await page.close();

  const again = await context.newPage();
  await again.goto(ADDRESS);
  const reopened = useFinger(again);
  await reopened.tap('我的');
  await expect(reopened.see('林知远')).toBeVisible();
});

test('a push message opens a web page, and the back key closes it', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp(pushed({url: `${ADDRESS}/pages/bridge.html`}));
  const {see, back} = useFinger(page);
  await expect(app.frameLocator('iframe').getByRole('heading', {name: '网页与应用的消息'})).toBeVisible();
  await back();
  await expect(app.locator('iframe')).toHaveCount(0);
  await expect(see('首页')).toBeVisible();
});

for (const [scenario, text] of [
  ['maintenance', /^系统维护中/],
  ['offline', '首页'],
  ['slow', '首页'],
  ['broken', '首页'],
] as const) {
  test(`with servers that are ${scenario} the app still reaches its tabs`, async ({openApp, context, page}) => {
    await signIn(context);
    await openApp(`/?scenario=${scenario}`);
    const {see} = useFinger(page);
    await expect(see(text)).toBeVisible();
    await expect(see('我的')).toBeVisible();
  });
}

test('an expired session is ended, and the user can sign in again', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp('/?scenario=expired');
  const {see, hear, tap} = useFinger(page);
  await hear('登录已失效,请重新登录');
  await tap(app.frameLocator('iframe').getByRole('button', {name: '登录'}));
  await tap('我的');
  await expect(see('林知远')).toBeVisible();
});

test('after another user has signed in, the chat that the last user had open is closed', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const sid = chatAccount('MINI', createWorld().managers[0].visitors[0]?.id ?? '').ims_id;
  const app = await openApp(`${pushed({sid})}&scenario=expired`);
  const {see, tap} = useFinger(page);
  const chat = app.getByPlaceholder('请输入您想说的话...');
  const login = app.frameLocator('iframe');
  await login.getByLabel('账号').fill('sunyue');
  await expect(chat).toHaveCount(1);
  await tap(login.getByRole('button', {name: '登录'}));
  await expect(see('我的')).toBeVisible();
  await expect(chat).toHaveCount(0);
});
