/*
 * Opens web pages in the app's iframe and checks what passes between them and the app: requests
 * and replies, a failed load, a picture, and a link aimed at the whole window. Each test starts at
 * an address built with `pushed`, then acts through `useFinger` on the app's own texts or on
 * locators inside the frame.
 */
import {ADDRESS, appOn, expect, pushed, test, useFinger} from './app';

const BRIDGE = `${ADDRESS}/pages/bridge.html`;

test('a web page asks the app, in both forms, and opens another page', async ({openApp, page}) => {
  const app = await openApp(pushed({url: BRIDGE}));
  const {see, tap, back} = useFinger(page);
  // Locators are strict, so without `first()` a second iframe would make every step in the frame
  // fail.
  const web = app.frameLocator('iframe').first();
  const log = web.getByRole('log');
  // The reply uses the key of the request: `eventType` returns the bare name, `protocol` adds
  // `-webHandler`.
  for (const [form, reply] of [
    ['eventType', '"eventType":"getAppInfo"'],
    ['protocol', '"protocol":"getAppInfo-webHandler"'],
  ] as const) {
    await tap(web.getByLabel(form));
    await tap(web.getByRole('button', {name: 'getAppInfo'}));
    await expect(log).toContainText(reply);
  }

  await tap(web.getByRole('button', {name: 'showNav true'}));
  await expect(see('新标题')).toBeVisible();

  await tap(web.getByRole('button', {name: 'openWebPage'}));
  await expect(see('意见反馈')).toBeVisible();
  await back();
  await expect(log).toContainText('"protocol":"openWebPage-webHandler"');
});

test('when a web page cannot be reached, the app shows an error, and a tap on it tries again', async ({
  openApp,
  page,
}) => {
  // Must be in force before the app opens, or the first load would succeed. The final `*` also
  // covers a query.
  await page.route(`${BRIDGE}*`, (route) => route.abort());
  const app = await openApp(pushed({url: BRIDGE}));
  const {see, tap} = useFinger(page);
  await see('对不起~你访问的页面出现了错误').waitFor();
  await page.unroute(`${BRIDGE}*`);
  await tap('对不起~你访问的页面出现了错误');
  await expect(app.frameLocator('iframe').getByRole('button', {name: 'getAppInfo'})).toBeVisible();
});

test('an SVG picture opens like a web page, and the back key closes it', async ({openApp, page}) => {
  const url = `${ADDRESS}/pages/covers/${encodeURIComponent('年报')}.svg`;
  const app = await openApp(pushed({url}));
  const {see, tap, back} = useFinger(page);
  await tap(app.frameLocator('iframe').locator('svg'));
  await back();
  await expect(see('首页')).toBeVisible();
});

// Doesn't use `openApp`, which fails a journey when there are errors in the console: the browser reports there what it has blocked.
test("a strange page's link for the whole window leaves the app in its place", async ({page}) => {
  const body = `<a href="${BRIDGE}" target="_top">整个窗口</a>`;
  await page.route('http://strange.test/**', (route) => route.fulfill({contentType: 'text/html; charset=utf-8', body}));
  await page.goto(ADDRESS + pushed({url: 'http://strange.test/'}));
  const {see, tap} = useFinger(page);
  // Listening starts before the tap, since a message that came earlier would be missed.
  const blocked = page.waitForEvent('console', (message) => message.text().includes('navigat'));
  await tap(appOn(page).frameLocator('iframe').getByRole('link'));
  await blocked;
  await tap('返回');
  await expect(see('首页')).toBeVisible();
});
