import {expect, signIn, test, useFinger} from './app';

test("a client's life is drawn as a curve and changed, and the saved template gives the same curve", async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  await openApp();
  const {see, settle, tap, write, back} = useFinger(page);
  /** Opens a row, turns its wheel by so many values, and confirms. */
  const turn = async (row: string, values: number) => {
    await tap(row);
    await page.mouse.move(187, 720);
    await page.mouse.wheel(0, values * 100);
    await settle();
    await tap('确定');
  };

  // Somebody of 38 with a house, a car and a loan.
  await tap('更多');
  await tap('财务诊断');
  await write('姓名', '林佳');
  await turn('年龄 (岁)', 37);
  await write('现有房产价值', '300');
  await write('可投资资产', '80');
  await write('工资等固定收入', '40');
  await write('预期投资收益', '5');
  await write('日常生活支出', '18');
  await tap('立即完善 >');
  await tap('添加固定资产-车辆');
  await write('车辆1', '20');
  await tap('添加现有负债/贷款');
  await write('负债额度', '150');
  await write('负债剩余本金', '100');
  await turn('负债剩余还款年限 (年)', 9);
  await tap('完成');
  await tap('点击查看');
  await tap('全部使用默认值');
  await tap('完成');
  await tap('计算');
  await expect(see('总资产:300.00万元')).toBeVisible();

  // The client retires five years earlier.
  await tap('设置');
  await tap('基础设置');
  await turn('退休年龄 (岁)', -5);
  await expect(see('55')).toBeVisible();
  await tap('保存');
  await expect(see('55岁')).toBeVisible();

  // A second house. One of the servers' suggestions opens the settings for it.
  await tap(/^模拟改变购房支出/);
  await tap('添加预购房产');
  await tap('预购房产价值 (万)');
  await write('预购房产价值', '200');
  await tap('确定');
  await tap('首付比例 (%)');
  await write('首付比例', '40');
  await tap('确定');
  await turn('购买时间 (岁)', 6);
  await turn('还款年限 (年)', 19);
  await tap('保存');
  await expect(see(/^45岁的您买房了/)).toBeVisible();

  await tap('一键优化');
  await tap('合理规划');
  await expect(see('理财师建议')).toBeVisible();
  await back();
  await tap('分享');
  const shared = page.waitForRequest(/content_share_callback/);
  await tap('微信');
  expect((await shared).postData()).toContain(encodeURIComponent('林佳先生'));
  await tap('一键还原');
  const total = await see(/^总资产/).innerText();
  await back();

  // A template was saved along the way. It gives the same curve again.
  await tap('财务诊断模版');
  await tap('林佳的财务诊断');
  await expect(see('55')).toBeVisible();
  await tap('计算');
  await expect(see(/^45岁的您买房了/)).toBeVisible();
  await expect(see(/^总资产/)).toHaveText(total);
});
