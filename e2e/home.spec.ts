/*
 * Tests the home tab from the user's side: its feeds, filters, refreshing, and what is left after
 * another manager signs in. The tests sign in first, then open the app and act through the helpers
 * of `useFinger`. Places on the screen are measured before and after a step to show that nothing
 * jumped. Some tests hold back answers of the server, to get an order of events that would
 * otherwise be left to chance.
 */
import type {FrameLocator, Page} from '@playwright/test';
import {ADDRESS, appOn, expect, signIn, test, useFinger} from './app';

/** How far down the screen a row of a feed is. */
const placeOf = async (app: FrameLocator, row: string) => (await app.getByText(row).first().boundingBox())?.y ?? 0;

test('a manager reads the news, filters them, shares an article, and comes back to the same row', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, hear, tap, drag} = useFinger(page);
  await see('热点话题').waitFor();
  // The tabs stay where they are while the other feed loads.
  await drag({dy: -500});
  const news = app.getByRole('tab', {name: '资讯'});
  const newsPlace = await news.boundingBox();
  await tap(news);
  // Links to articles are told from other links by the "⋅" in their text.
  const rows = app.getByRole('link').filter({hasText: '⋅'});
  await expect(rows.first()).toBeAttached();
  expect(await news.boundingBox()).toEqual(newsPlace);

  // Once the tabs have reached the top, the cards above them are taken away. The feed must not jump because of that.
  await drag({dy: -500});
  await drag({dy: -500});
  // The first line of a row is its title. It identifies this row in the rest of the test, after
  // filtering and after a visit to the article.
  const title = (await rows.nth(3).innerText()).split('\n')[0] ?? '';
  const place = await placeOf(app, title);
  await expect(see('回到首页')).toBeVisible();
  // Measured again once the button is visible, when the cards have gone. Less than one pixel of
  // difference is allowed for rounding.
  expect(Math.abs((await placeOf(app, title)) - place)).toBeLessThan(1);

  await tap('分类');
  await tap('债券基金');
  await tap('确认');
  await hear('筛选成功，已筛选');
  await tap('重置');
  // Attached is enough here, since the row may lie outside the visible part of the feed after a
  // reset.
  await expect(app.getByText(title).first()).toBeAttached();

  await drag({dy: -200});
  // Measured after the drag and right before the tap, because this is the place the user must
  // return to.
  const placeBefore = await placeOf(app, title);
  await tap(title, 0);
  const article = app.frameLocator('iframe');
  await expect(article.getByRole('heading', {name: title})).toBeVisible();
  await tap(article.getByRole('button', {name: '分享'}));
  await hear('未检测到微信客户端，请安装后重试');
  await tap(article.getByRole('button', {name: '返回'}));
  expect(await placeOf(app, title)).toBe(placeBefore);

  await tap('回到首页');
  await expect(see('首页')).toBeVisible();
  await expect(see('热点话题')).toBeInViewport();
});

test('a fling past the tabs ends in the news, and pulling down refreshes them', async ({openApp, context, page}) => {
  await signIn(context);
  await openApp();
  const {see, hear, tap, drag} = useFinger(page);
  await see('热点话题').waitFor();
  await drag({dy: -500}, true);
  await drag({dy: -500}, true);
  await expect(see('回到首页')).toBeVisible();
  await tap('资讯');
  // Starts at 200 and moves down by 400, the opposite way to the flings before it.
  await drag({y: 200, dy: 400});
  await hear('已显示最新内容');
});

test('when a user loses access to the institution’s material, the feed that they read changes to the news', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, hear, drag} = useFinger(page);
  await expect(app.getByText('一键转发').first()).toBeAttached();
  let answer = () => {};
  const isInNews = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Added only after the first feed has loaded, so that load got its normal answer. From here on,
  // the request waits until the test calls `answer`.
  await page.route('**/check_inst_module_authority', async (route) => {
    await isInNews;
    await route.fulfill({json: {status_code: '000', data: {INST: true}}});
  });
  await drag({y: 200, dy: 400});
  await drag({dy: -500});
  await drag({dy: -500});
  await expect(see('回到首页')).toBeVisible();
  // Proves that the user was still in this feed when the answer came. Without it, the check for 0
  // below could pass for the wrong reason.
  await expect(see('推荐')).toBeVisible();
  answer();
  await expect(see('推荐')).toHaveCount(0);
  await hear('已显示最新内容');
});

test('after another manager has signed in, the home tab shows only their data, even if answers come late', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  // Delays the answers by 700 ms, so that some asked for by the first manager can arrive after the
  // second has signed in. It holds for this page only, not for the one opened later for
  // comparison.
  await page.route('**/bank/**', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 700));
    await route.continue();
  });
  const app = await openApp();
  const {see, tap, back} = useFinger(page);
  // The first manager has this tab. Its absence at the end shows that nothing of theirs was kept.
  await expect(app.getByRole('tab', {name: '推荐'})).toBeAttached();

  await tap('我的');
  await tap('系统设置');
  await tap('退出登录');
  await tap('确定');
  await tap('登录理财师');
  const login = app.frameLocator('iframe');
  await login.getByLabel('账号').fill('sunyue');
  await tap(login.getByRole('button', {name: '登录'}));
  await see('个人中心').waitFor();
  await back();
  await tap('首页');

  // The age of a row, such as "3分钟前", may change between two looks.
  const read = async (shown: Page) => {
    // Takes the nearest ancestor of the heading that also contains the search box, which makes it
    // the whole home tab. Below, each line is cut at its "⋅", so a line ending in "⋅3分钟前" loses
    // that part.
    const home = appOn(shown).getByText('热点话题').locator('xpath=ancestor::*[.//*[@role="search"]][1]');
    return (await home.innerText()).replaceAll(/⋅.*/g, '');
  };
  // Shares the session with the first page but starts with an empty memory, so it shows what the
  // second manager should see.
  const fresh = await context.newPage();
  await fresh.goto(ADDRESS);
  // Tried again until both agree, because the two pages load at their own pace.
  await expect(async () => expect(await read(page)).toBe(await read(fresh))).toPass();
  await expect(see('推荐')).toHaveCount(0);
});
