import {expect, signIn, test, useFinger} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(90_000);

test('a report is left half filled, taken up again and handed in, and the list of reports knows', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, settle, tap} = useFinger(page);
  const openReport = async () => {
    await app.getByText('填报', {exact: true}).filter({visible: true}).first().tap();
    await settle();
  };

  await tap('我的');
  await tap('业绩汇报');
  await openReport();
  await app.getByLabel('新增客户').fill('12');
  await app.getByLabel('返回').filter({visible: true}).last().tap();
  await tap('保存后离开');

  await expect(see('已提交')).toBeHidden();
  await openReport();
  await expect(app.getByLabel('新增客户')).toHaveValue('12');
  await app.getByLabel('理财销售额').fill('350.');
  await app.getByLabel('基金销售额').fill('0');
  await tap('提交');
  await tap('确定提交');

  await expect(see('已提交')).toBeVisible();
  await tap('修改填报');
  await expect(app.getByLabel('理财销售额')).toHaveValue('350');
});
