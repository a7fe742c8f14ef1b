import {expect, signIn, test, useFinger} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(60_000);

test('a manager calculates what two funds would have brought, and keeps it as a template', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {back} = useFinger(page);
  await app.getByText('定投计算').tap();
  await app.getByText('跳过').tap();
  await app.getByText('添加定投基金').tap();
  const addFund = async (word: string, next: string) => {
    await app.getByPlaceholder('基金简称/代码/拼音').fill(word);
    await app
      .getByRole('button', {name: new RegExp(word)})
      .first()
      .tap();
    await app.getByPlaceholder('请输入定投金额').fill('1000');
    await app.getByText('每日', {exact: true}).tap();
    await app.getByText('每月', {exact: true}).tap();
    await app.getByText('保存', {exact: true}).last().tap();
    await expect(app.getByText('每月1日').last()).toBeVisible();
    await expect(app.getByText(/申购费率0\.[1-9]/)).toBeVisible();
    await app.getByText('保存', {exact: true}).last().tap();
    await app.getByText(next, {exact: true}).tap();
  };
  await addFund('养老产业股票', '继续添加');
  await addFund('人工智能', '不了');
  await expect(app.getByText('每期定投(¥)')).toHaveCount(2);

  await app.getByText('保存至模板后计算').tap();
  await app.getByPlaceholder('模板名称').fill('退休计划');
  await app.getByText('保存并计算').tap();
  await expect(app.frameLocator('iframe').getByText('template_id')).toBeVisible();
  // While the dialog slides away, the back key is still its own.
  await expect(app.getByRole('dialog')).toHaveCount(0);
  await back();

  // Found again, it gets another name.
  await app.getByText('模板', {exact: true}).tap();
  await app.getByText('退休计划').tap();
  await app.getByLabel('编辑名称').tap();
  await app.getByPlaceholder('请输入模版名称').fill('养老储备');
  await app.getByText('保存', {exact: true}).tap();
  await expect(app.getByText('重新计算')).toBeVisible();
  await back();
  await expect(app.getByText('养老储备')).toBeVisible();
  await back();
  // What is saved needs no question.
  await back();
  await expect(app.getByRole('tab', {name: '首页'})).toBeVisible();
});
