import type {FrameLocator, Page} from '@playwright/test';
import {dragFinger, expect, signIn, test} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});

const swipeUp = (page: Page, distance: number, isFling = false) =>
  dragFinger(page, {y: distance > 0 ? 680 : 200}, -distance, isFling);

/** Where a row of a feed stands on the screen. */
const placeOf = async (app: FrameLocator, row: string) => (await app.getByText(row).first().boundingBox())?.y ?? 0;

test('a manager reads the news, filters them, shares an article, and comes back to the same row', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  await expect(app.getByText('热点话题')).toBeVisible();
  // The tabs stay where they are while the other feed loads.
  await swipeUp(page, 500);
  const news = app.getByRole('tab', {name: '资讯'});
  const newsPlace = await news.boundingBox();
  await news.click();
  const rows = app.getByRole('link').filter({hasText: '⋅'});
  await expect(rows.first()).toBeAttached();
  expect(await news.boundingBox()).toEqual(newsPlace);

  // Past the tabs, the cards go, and the feed stays where it is.
  await swipeUp(page, 500);
  await swipeUp(page, 500);
  const title = (await rows.nth(3).innerText()).split('\n')[0] ?? '';
  const place = await placeOf(app, title);
  await expect(app.getByRole('tab', {name: '回到首页'})).toBeVisible();
  expect(Math.abs((await placeOf(app, title)) - place)).toBeLessThan(1);

  await app.getByRole('button', {name: '分类'}).last().click();
  await app.getByText('债券基金').last().click();
  await app.getByRole('button', {name: '确认'}).click();
  await expect(app.getByText(/筛选成功，已筛选\d+条相关资讯/)).toBeVisible();
  await app.getByRole('button', {name: '重置'}).last().click();
  await expect(app.getByText(title).first()).toBeAttached();

  await swipeUp(page, 200);
  const placeBefore = await placeOf(app, title);
  await app.getByText(title).first().click();
  const article = app.frameLocator('iframe');
  await expect(article.getByRole('heading', {name: title})).toBeVisible();
  await article.getByRole('button', {name: '分享'}).click();
  await expect(app.getByText('未检测到微信客户端，请安装后重试')).toBeVisible();
  await article.getByRole('button', {name: '返回'}).click();
  await expect(app.locator('iframe')).toHaveCount(0);
  expect(await placeOf(app, title)).toBe(placeBefore);

  await app.getByRole('tab', {name: '回到首页'}).click();
  await expect(app.getByRole('tab', {name: '首页', exact: true})).toBeVisible();
  await expect(app.getByText('热点话题')).toBeInViewport();
});

test('a fling past the tabs ends in the news, and pulling down refreshes them', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  await expect(app.getByText('热点话题')).toBeVisible();
  await swipeUp(page, 500, true);
  await swipeUp(page, 500, true);
  await expect(app.getByRole('tab', {name: '回到首页'})).toBeVisible();
  await app.getByRole('tab', {name: '资讯'}).click();
  await swipeUp(page, -400);
  await expect(app.getByText('已显示最新内容')).toBeVisible();
});

test('when the institution takes its material back, the news are left, wherever one reads', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  await expect(app.getByText('一键转发').first()).toBeAttached();
  let answer = () => {};
  const isInNews = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/check_inst_module_authority', async (route) => {
    await isInNews;
    await route.fulfill({json: {status_code: '000', data: {INST: true}}});
  });
  await swipeUp(page, -400);
  await swipeUp(page, 500);
  await swipeUp(page, 500);
  await expect(app.getByRole('tab', {name: '回到首页'})).toBeVisible();
  await expect(app.getByRole('tab', {name: '推荐'})).toBeVisible();
  answer();
  await expect(app.getByRole('tab', {name: '推荐'})).toHaveCount(0);
  await expect(app.getByText('已显示最新内容')).toBeVisible();
});

test('after another manager has signed in, the home tab is theirs, however late the answers come', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  await page.route('**/bank/**', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 700));
    await route.continue();
  });
  const app = await openApp();
  const home = app.getByText('热点话题').locator('xpath=ancestor::*[.//*[@role="search"]][1]');
  await expect(app.getByRole('tab', {name: '推荐'})).toBeAttached();

  await app.getByRole('tab', {name: '我的'}).click();
  await app.getByText('系统设置').click();
  await app.getByText('退出登录').click();
  await app.getByText('确定', {exact: true}).click();
  await app.getByText('登录理财师').click();
  const login = app.frameLocator('iframe');
  await login.getByLabel('账号').fill('sunyue');
  await login.getByRole('button', {name: '登录'}).click();
  await app.getByText('个人中心').waitFor();
  await page.keyboard.press('Escape');
  await app.getByRole('tab', {name: '首页'}).click();
  await page.waitForLoadState('networkidle');
  await expect(app.getByRole('tab', {name: '推荐'})).toHaveCount(0);
  // How long ago a row came may change while we look.
  const read = async () => (await home.innerText()).replaceAll(/⋅.*/g, '');
  const changed = await read();

  await page.reload();
  await expect(app.getByText('热点话题')).toBeVisible();
  await page.waitForLoadState('networkidle');
  expect(changed).toBe(await read());
});
