/*
 * Plans monthly purchases of two funds, saves them as a template while calculating, then renames
 * the template from the list. `addFund` fills in the same forms for both funds; `next` answers the
 * question whether to add another, which decides if the search opens again.
 */
import {expect, signIn, test, useFinger} from './app';

test('a manager calculates what two funds would have brought, and keeps it as a template', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, tap, write, back} = useFinger(page);
  await tap('定投计算');
  await tap('跳过');
  await tap('添加定投基金');
  const addFund = async (word: string, next: string) => {
    await write('基金简称/代码/拼音', word);
    await tap(app.getByRole('button', {name: new RegExp(word)}), 0);
    await write('定投金额', '1000');
    await tap('每日');
    await tap('每月');
    await tap('保存');
    await expect(see('每月1日')).toBeVisible();
    // The first decimal must not be zero: 0.15 passes, 0.00 doesn't.
    await expect(see(/申购费率0\.[1-9]/)).toBeVisible();
    await tap('保存');
    await tap(next);
  };
  await addFund('养老产业股票', '继续添加');
  await addFund('人工智能', '不了');
  await expect(app.getByText('每期定投(¥)')).toHaveCount(2);

  await tap('保存至模板后计算');
  await write('模板名称', '退休计划');
  await tap('保存并计算');
  await expect(app.frameLocator('iframe').getByText('template_id')).toBeVisible();
  await back();

  // The template is in the list, and gets another name.
  await tap('模板');
  await tap('退休计划');
  await tap('编辑名称');
  // The field is found by its exact hint, which is spelt 模版 here, unlike 模板 above.
  await write('请输入模版名称', '养老储备');
  await tap('保存');
  await expect(see('重新计算')).toBeVisible();
  await back();
  await expect(see('养老储备')).toBeVisible();
  await back();
  // Everything is saved, so the app doesn't ask before it goes back.
  await back();
  await expect(see('首页')).toBeVisible();
});
