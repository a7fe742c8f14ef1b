import {expect, signIn, test} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(90_000);

test('a client sees their life as a curve, and it comes back as it was left', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  const tap = (text: string) => app.getByText(text, {exact: true}).filter({visible: true}).last().tap();
  const fill = (label: string, text: string) =>
    app.getByLabel(label, {exact: true}).filter({visible: true}).last().fill(text);
  /** Turns the open wheel on by so many values, and confirms. */
  const turn = async (values: number) => {
    await app.getByText('确定', {exact: true}).last().waitFor();
    await page.waitForTimeout(400);
    await page.mouse.move(187, 720);
    await page.mouse.wheel(0, values * 100);
    await page.waitForTimeout(700);
    await tap('确定');
    await page.waitForTimeout(300);
  };
  const total = async () =>
    (await app
      .getByText(/^总资产/)
      .last()
      .innerText()) ?? '';

  // Somebody of 38 with a house, a car and a loan.
  await app.getByRole('button', {name: '更多'}).tap();
  await tap('财务诊断');
  await app.getByPlaceholder('输入客户姓名').fill('林佳');
  await app.getByText('年龄 (岁)', {exact: true}).tap();
  await turn(37);
  await fill('现有房产价值', '300');
  await fill('可投资资产', '80');
  await fill('工资等固定收入', '40');
  await fill('预期投资收益', '5');
  await fill('日常生活支出', '18');
  await tap('立即完善 >');
  await app.getByLabel('添加固定资产-车辆').tap();
  await fill('车辆1', '20');
  await app.getByLabel('添加现有负债/贷款').tap();
  await fill('负债额度', '150');
  await fill('负债剩余本金', '100');
  await app.getByText('负债剩余还款年限').tap();
  await turn(9);
  await tap('完成');
  await tap('点击查看');
  await tap('全部使用默认值');
  await tap('完成');
  await tap('计算');
  await expect(app.getByText('总资产:300.00万元')).toBeVisible();

  // Retiring earlier, the client has less in ten years or later: the curve follows before anything is saved.
  await app.getByLabel('设置').tap();
  await tap('基础设置');
  await app.getByText('退休年龄 (岁)', {exact: true}).last().tap();
  await turn(-5);
  await expect(app.getByText('55', {exact: true}).last()).toBeVisible();
  await tap('保存');
  await expect(app.getByText('55岁')).toBeVisible();

  // A second house, which a question of the server points at.
  await app.getByText('模拟改变购房支出状况对财富曲线的影响').scrollIntoViewIfNeeded();
  await app.getByText('模拟改变购房支出状况对财富曲线的影响').tap();
  await app.getByLabel('添加预购房产').tap();
  for (const [label, number] of [
    ['预购房产价值', '200'],
    ['首付比例', '40'],
  ]) {
    await app.getByRole('button', {name: label}).first().tap();
    await app.getByRole('textbox', {name: label}).fill(number ?? '');
    await tap('确定');
    await page.waitForTimeout(300);
  }
  await app.getByText('购买时间').tap();
  await turn(6);
  await app.getByText('还款年限').tap();
  await turn(19);
  await tap('保存');
  await expect(app.getByText(/^45岁的您买房了/)).toBeVisible();

  await tap('一键优化');
  await tap('合理规划');
  await expect(app.getByText('理财师建议')).toBeVisible();
  await page.keyboard.press('Escape');
  await app.getByLabel('分享').tap();
  const shared = page.waitForRequest(/content_share_callback/);
  await tap('微信');
  expect((await shared).postData()).toContain(encodeURIComponent('林佳先生'));
  await tap('一键还原');
  const before = await total();
  await page.keyboard.press('Escape');

  // The template that was saved on the way gives the same life again.
  await app.getByLabel('财务诊断模版').tap();
  await tap('林佳的财务诊断');
  await expect(app.getByText('55', {exact: true}).last()).toBeVisible();
  await tap('计算');
  await expect(app.getByText(/^45岁的您买房了/)).toBeVisible();
  expect(await total()).toBe(before);
});
