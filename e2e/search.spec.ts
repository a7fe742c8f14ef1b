import {expect, signIn, test, useFinger} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(60_000);

test('a manager finds a fund, watches it, and reads what is written about it', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  const {back} = useFinger(page);
  const inSight = (text: string | RegExp) => app.getByText(text).filter({visible: true});

  // Typed letter by letter, and answered in any order, the rows belong to the word above them.
  const delays = [900, 0, 500];
  await page.route('**/bank/index/search_products', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, delays.pop() ?? 0));
    await route.continue();
  });
  await app.getByRole('search').filter({visible: true}).first().tap();
  const box = app.getByPlaceholder(/^搜产品/);
  for (const word of ['货', '货币', '稳健']) {
    await box.fill(word);
    await page.waitForTimeout(300);
  }
  await expect(inSight('稳健').first()).toBeVisible();
  await page.waitForTimeout(1000);
  await expect(inSight(/货币/)).toHaveCount(0);
  await app.getByRole('tab', {name: '非货基'}).tap();
  await expect(inSight(/^共\d+条结果$/).last()).toBeVisible();
  await back();

  // Only the finished word is remembered.
  await app.getByRole('search').filter({visible: true}).first().tap();
  await expect(app.getByLabel(/^删除/)).toHaveCount(2);
  await app.getByPlaceholder(/^搜产品/).fill('养老');
  await app.getByRole('tab', {name: '话题'}).tap();
  await page.waitForTimeout(500);
  await app.getByRole('link').filter({visible: true}).last().tap();
  await expect(inSight('最热')).toBeVisible();
  await back();
  await back();

  await app.getByText('舆情监控').tap();
  await app.getByLabel('自选管理').tap();
  await app.getByLabel('添加自选').tap();
  await app.getByPlaceholder('请输入基金名称/代码').fill('养老');
  const name = await app.getByRole('link').filter({visible: true}).first().innerText();
  await app.getByLabel('添加自选').filter({visible: true}).last().tap();
  await app.getByText('添加自选成功').waitFor();
  await back();
  await expect(inSight(name.replace(/ .*/, '')).first()).toBeVisible();
  await back();

  // A bulletin is fetched once; leaving in the middle is no failure.
  await app.getByRole('button', {name: '股票', exact: true}).tap();
  await app.getByRole('tab', {name: '股票负面公告'}).tap();
  const bulletin = app
    .getByText(/：.*公告$/)
    .filter({visible: true})
    .last();
  await bulletin.tap();
  let isHeld = true;
  await page.route('**/*.pdf', async (route) => {
    while (isHeld && route.request().method() === 'GET') {
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
    await route.continue().catch(() => {});
  });
  await app.getByRole('button', {name: '下载PDF报告'}).tap();
  await expect(app.getByRole('button', {name: /^已下载/})).toBeVisible();
  await back();
  isHeld = false;
  await bulletin.tap();
  const opened = context.waitForEvent('page');
  await app.getByRole('button', {name: '下载PDF报告'}).tap();
  await opened;
  await expect(app.getByText('公告内容')).toHaveCount(0);
});
