import {expect, signIn, test} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(90_000);

test('what a client holds becomes a diagnosis, which can be read, sent and found again', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const see = (text: string) => app.getByText(text, {exact: true}).filter({visible: true});
  const field = (placeholder: string) => app.getByPlaceholder(placeholder).filter({visible: true});
  /** The screen that is opened or left slides, and would take a tap that is meant for the other. */
  const settle = () => page.waitForTimeout(500);
  const tap = async (text: string) => {
    await see(text).first().tap();
    await settle();
  };

  await tap('客户报告');
  await tap('基金组合诊断');
  await tap('导入客户持仓');
  await tap('搜索微信名/用户名');
  await app.getByRole('textbox').filter({visible: true}).fill('林俊杰');
  await tap('使用数据');

  // An amount is put right, and a fund is added.
  await expect(see('客户持仓(4/20)')).toBeVisible();
  await tap('编辑');
  await field('请输入持仓金额').fill('60000');
  await tap('保存');
  await expect(see('60,000.00')).toBeVisible();
  await tap('添加持仓');
  await field('基金简称/代码/拼音').fill('嘉溪成长精选股票A');
  await app.getByLabel('未选').tap();
  await tap('确定');
  await field('请输入持仓金额').fill('40000');
  await tap('保存');
  await expect(see('客户持仓(5/20)')).toBeVisible();
  await tap('客户风险等级');
  await tap('中风险C3');
  await tap('开始诊断');

  const report = app.frameLocator('iframe[title=网页]');
  await expect(report.getByText('客户风险等级 C3')).toBeVisible();
  await expect(report.getByText(/^60,000\.00元/)).toBeVisible();
  await expect(report.getByText(/^40,000\.00元/)).toBeVisible();
  const sent = page.waitForEvent('download');
  await report.getByRole('button', {name: '分享PDF'}).tap();
  expect((await sent).suggestedFilename()).toBe('林俊杰先生的基金诊断报告.pdf');

  // Whoever leaves the report is back where it began, and it is there.
  await report.getByRole('button', {name: '返回'}).tap();
  await settle();
  await expect(see('林俊杰先生的基金诊断报告')).toBeVisible();
  await expect(see('去分享')).toHaveCount(1);

  // Another name makes another report; the client's copy stays as it is.
  await tap('去分享');
  await report.getByText('编辑报告').tap();
  await settle();
  await tap('报告名称*');
  await field('请输入名称').fill('林先生的年末体检');
  await tap('保存');
  await tap('开始诊断');
  await expect(report.getByRole('heading', {name: '林先生的年末体检'})).toBeVisible();
  await expect(report.getByRole('button', {name: '分享PDF'})).toBeEnabled();
  await page.keyboard.press('Escape');
  await expect(see('林先生的年末体检')).toBeVisible();
  await expect(see('去分享')).toHaveCount(2);
});

test('a second tap on "back" is for the screen that slides away', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  for (const text of ['客户报告', '全部']) {
    await app.getByText(text, {exact: true}).filter({visible: true}).first().tap();
    await page.waitForTimeout(1000);
  }
  const {x = 0, y = 0} = (await app.getByLabel('返回').filter({visible: true}).last().boundingBox()) ?? {};
  await page.touchscreen.tap(x + 20, y + 20);
  await page.waitForTimeout(100);
  await page.touchscreen.tap(x + 20, y + 20);
  await page.waitForTimeout(1000);
  await expect(app.getByText('历史报告').filter({visible: true})).toBeVisible();
});
