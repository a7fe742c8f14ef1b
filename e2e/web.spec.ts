import {expect, test} from './app';

const BRIDGE = 'http://localhost:8080/pages/bridge.html';

test('a web page asks the app, in both forms, and opens another page', async ({openApp, page}) => {
  const app = await openApp(`/?push=${encodeURIComponent(JSON.stringify({url: BRIDGE}))}`);
  const web = app.frameLocator('iframe').first();
  const log = web.getByRole('log');
  for (const [form, reply] of [
    ['eventType', '"eventType":"getAppInfo"'],
    ['protocol', '"protocol":"getAppInfo-webHandler"'],
  ] as const) {
    await web.getByLabel(form).check();
    await web.getByRole('button', {name: 'getAppInfo'}).click();
    await expect(log).toContainText(reply);
  }

  await web.getByRole('button', {name: 'showNav true'}).click();
  await expect(app.getByText('新标题')).toBeVisible();

  await web.getByRole('button', {name: 'openWebPage'}).click();
  await expect(app.getByText('意见反馈')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(log).toContainText('"protocol":"openWebPage-webHandler"');
});

test('a page that cannot be reached says so, and comes when it is asked again', async ({openApp, page}) => {
  await page.route(`${BRIDGE}*`, (route) => route.abort());
  const app = await openApp(`/?push=${encodeURIComponent(JSON.stringify({url: BRIDGE}))}`);
  await expect(app.getByText('对不起~你访问的页面出现了错误')).toBeVisible();
  await page.unroute(`${BRIDGE}*`);
  await app.getByText('对不起~你访问的页面出现了错误').click();
  await expect(app.frameLocator('iframe').getByRole('button', {name: 'getAppInfo'})).toBeVisible();
});
