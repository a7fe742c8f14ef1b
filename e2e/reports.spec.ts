import {expect, signIn, test, useFinger} from './app';

test('what a client holds becomes a diagnosis, which can be read, sent and found again', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, tap, tapTwice, write, back} = useFinger(page);

  await tap('客户报告');
  await tap('基金组合诊断');
  await tap('导入客户持仓');
  await tap('搜索微信名/用户名');
  await write(app.getByRole('textbox'), '林俊杰');
  await tap('使用数据');

  // An amount is put right, and a fund is added.
  await expect(see('客户持仓(4/20)')).toBeVisible();
  await tap('编辑', 0);
  await write('持仓金额', '60000');
  await tap('保存');
  await expect(see('60,000.00')).toBeVisible();
  await tap('添加持仓');
  await write('基金简称/代码/拼音', '嘉溪成长精选股票A');
  await tap('未选');
  await tap('确定');
  await write('持仓金额', '40000');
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
  await tap(report.getByRole('button', {name: '分享PDF'}));
  expect((await sent).suggestedFilename()).toBe('林俊杰先生的基金诊断报告.pdf');

  // Closing the report leads back to the screen where it was begun, which lists it now.
  await tap(report.getByRole('button', {name: '返回'}));
  await expect(see('林俊杰先生的基金诊断报告')).toBeVisible();
  await expect(app.getByText('去分享', {exact: true})).toHaveCount(1);

  // Saving under another name makes a second report, and the first one stays as it is. The double tap must count as one:
  // otherwise the second tap would press "开始诊断" on the screen that the first one opens.
  await tap('去分享');
  await tapTwice(report.getByText('编辑报告'));
  await tap('报告名称*');
  await write('报告名称', '林先生的年末体检');
  await tap('保存');
  await tap('开始诊断');
  await expect(report.getByRole('heading', {name: '林先生的年末体检'})).toBeVisible();
  await expect(report.getByRole('button', {name: '分享PDF'})).toBeEnabled();
  await back();
  await expect(see('林先生的年末体检')).toBeVisible();
  await expect(app.getByText('去分享', {exact: true})).toHaveCount(2);
});

test('a quick double tap on "back" closes only one screen', async ({openApp, context, page}) => {
  await signIn(context);
  await openApp();
  const {see, tap, tapTwice} = useFinger(page);
  await tap('客户报告');
  await tap('全部');
  await tapTwice('返回');
  await expect(see('历史报告')).toBeVisible();
});
