import {chatAccount} from '../sandbox/world/chats';
import {createWorld} from '../sandbox/world/createWorld';
import {appOn, expect, signIn, test} from './app';

test('a new user signs in, closes the page, and is still signed in', async ({openApp, page, context}) => {
  const app = await openApp();
  await app.getByRole('tab', {name: '我的'}).click();
  await app.getByText('登录理财师').click();
  const login = app.frameLocator('iframe');
  await login.getByRole('button', {name: '登录'}).click();
  await expect(app.getByText('登录成功')).toBeVisible();
  // What needed the login is open now.
  await expect(app.getByText('个人中心')).toBeVisible();
  await page.close();

  const again = await context.newPage();
  await again.goto('http://localhost:8080/');
  const reopened = appOn(again);
  await reopened.getByRole('tab', {name: '我的'}).click();
  await expect(reopened.getByText('林知远')).toBeVisible();
});

test('the back key, and a push message that opens a screen', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp(
    `/?push=${encodeURIComponent(JSON.stringify({url: 'http://localhost:8080/pages/bridge.html'}))}`,
  );
  const webPage = app.frameLocator('iframe');
  await expect(webPage.getByRole('heading', {name: '网页与应用的消息'})).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(app.locator('iframe')).toHaveCount(0);
  await expect(app.getByText('首页').first()).toBeVisible();
});

for (const [scenario, text] of [
  ['maintenance', '系统维护中'],
  ['offline', '首页'],
  ['slow', '首页'],
  ['broken', '首页'],
] as const) {
  test(`with servers that are ${scenario} the app still reaches its tabs`, async ({openApp, context}) => {
    await signIn(context);
    const app = await openApp(`/?scenario=${scenario}`);
    await expect(app.getByText(text).first()).toBeVisible();
    await expect(app.getByRole('tab', {name: '我的'})).toBeAttached();
  });
}

test('an expired session is ended, and the user can sign in again', async ({openApp, context}) => {
  await signIn(context);
  const app = await openApp('/?scenario=expired');
  // It shows for a second only, which an `expect` that looks now and then can miss.
  await app.getByText('登录已失效,请重新登录').waitFor();
  await app.frameLocator('iframe').getByRole('button', {name: '登录'}).click();
  await app.getByRole('tab', {name: '我的'}).click();
  await expect(app.getByText('林知远')).toBeVisible();
});

test('the next user of the phone finds nobody whom the last one was writing to', async ({openApp, context}) => {
  await signIn(context);
  const sid = chatAccount('MINI', createWorld().managers[0].visitors[0]?.id ?? '').ims_id;
  const app = await openApp(`/?scenario=expired&push=${encodeURIComponent(JSON.stringify({sid}))}`);
  const chat = app.getByPlaceholder('请输入您想说的话...');
  const login = app.frameLocator('iframe');
  await login.getByLabel('账号').fill('sunyue');
  await expect(chat).toHaveCount(1);
  await login.getByRole('button', {name: '登录'}).click();
  await expect(app.getByRole('tab', {name: '我的'})).toBeVisible();
  await expect(chat).toHaveCount(0);
});
