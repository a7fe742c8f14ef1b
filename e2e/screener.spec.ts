import {expect, signIn, test, useFinger} from './app';

test('a manager finds funds by conditions, and saves the conditions as a plan', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  const {see, hear, tap, write, back, drag} = useFinger(page);
  const found = async () => Number(/总共(\d+)支/.exec(await hear('支基金'))?.[1]);

  // The count follows the conditions.
  await tap('更多');
  await tap('基金检索');
  await tap('我知道了');
  await tap('筛选');
  await tap('我知道了');
  await tap('普通股票型');
  await tap('偏股混合型');
  await tap('确定');
  const many = await found();
  await tap('筛选');
  await tap('大于5年');
  await tap('确定');
  expect(await found()).toBeLessThan(many);

  // The funds under five headings, down and sideways.
  for (const [tab, column] of [
    ['业绩排行', '年化回报'],
    ['风险收益', '最大回撤率'],
    ['购买信息', '管理费'],
    ['资产配置', '股票仓位'],
    ['总览', '同类排名'],
  ] as const) {
    await tap(tab);
    await expect(see(column)).toBeVisible();
  }
  for (let i = 0; i < 3; i += 1) {
    await drag({x: 340, y: 500, dx: -300});
  }
  await expect(see('基金公司')).toBeInViewport();
  await drag({dy: -400});
  await tap('添加自选', 8);
  await hear('添加自选成功');

  // The conditions become a plan, which is changed.
  await tap('筛选');
  await tap('保存筛选方案，下次一键筛选');
  await tap('确定');
  await write('请输入方案名称，限制1-20个字', '老牌股票基金');
  await tap('创建');
  await tap('老牌股票基金');
  await tap('编辑方案');
  await tap('老牌股票基金');
  await tap('修改筛选条件');
  await tap('灵活配置型');
  await tap('保存');
  await expect(see('灵活配置型')).toBeVisible();
  await back();

  // Another plan is a list of chosen funds.
  await tap('创建筛选方案');
  await tap('按基金');
  await write('搜索', '养老产业');
  await see(/^共\d+条结果$/).waitFor();
  const funds = app.getByRole('checkbox', {name: /养老产业/});
  await tap(funds, 0);
  await tap(funds, 1);
  await expect(see('已选2/100')).toBeVisible();
  await tap('创建');
  await write('请输入方案名称，限制1-20个字', '养老两只');
  await tap('创建');
  expect(await found()).toBe(2);
  await expect(see('养老两只')).toBeVisible();
  await back();

  // What can be bought soon, and what a theme consists of.
  await tap('新发基金');
  await tap('基金状态');
  await tap('发行中');
  await expect(see('即将发行')).toBeHidden();
  await expect(see('发行中')).toBeVisible();
  await back();
  await tap('主题基金');
  await tap('云计算');
  await expect(see(/云计算.*[AC]$/)).toBeVisible();
});
