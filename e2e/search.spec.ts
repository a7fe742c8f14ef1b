import {expect, signIn, test, useFinger} from './app';

test('a manager finds a fund, watches it, and reads what is written about it', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  const {see, hear, tap, write, back} = useFinger(page);

  // The answers come in another order than the words are typed. The rows must be those for the word in the field.
  const delays = [900, 0, 500];
  await page.route('**/bank/index/search_products', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, delays.pop() ?? 0));
    await route.continue();
  });
  await tap(app.getByRole('search'));
  const answers = [];
  for (const word of ['货', '货币', '稳健']) {
    const asked = page.waitForRequest('**/bank/index/search_products');
    await app.getByPlaceholder(/^搜产品/).fill(word);
    answers.push((await asked).response());
  }
  await Promise.all(answers);
  await expect(see(/稳健/)).toBeVisible();
  await expect(see(/货币/)).toBeHidden();
  await tap('非货基', 0);
  await expect(see(/^共\d+条结果$/)).toBeVisible();
  await back();

  // Only the finished word is remembered.
  await tap(app.getByRole('search'));
  await expect(app.getByLabel(/^删除/)).toHaveCount(2);
  await write(app.getByPlaceholder(/^搜产品/), '养老');
  await tap('话题', 0);
  await tap(app.getByRole('link'));
  await expect(see('最热')).toBeVisible();
  await back();
  await back();

  await tap('舆情监控');
  await tap('自选管理');
  await tap('添加自选');
  await write('请输入基金名称/代码', '准衡中证养老产业指数C');
  await tap('添加自选');
  await hear('添加自选成功');
  await back();
  await expect(see(/准衡中证养老产业指数C/)).toBeVisible();
  await back();

  // Leaving the screen stops a download without an error. The next download opens the file and closes the screen.
  await tap('股票');
  await tap('股票负面公告');
  await tap(/：.*公告$/);
  let isHeld = true;
  await page.route('**/*.pdf', async (route) => {
    while (isHeld && route.request().method() === 'GET') {
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
    await route.continue().catch(() => {});
  });
  await tap('下载PDF报告');
  await expect(see(/^已下载/)).toBeVisible();
  await back();
  isHeld = false;
  await tap(/：.*公告$/);
  const opened = context.waitForEvent('page');
  await tap('下载PDF报告');
  await opened;
  await expect(see('公告内容')).toBeHidden();
});
