import {expect, signIn, test, useFinger} from './app';

test('a report is saved half filled in, continued and handed in, and the list of reports shows that', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, tap, write} = useFinger(page);

  await tap('我的');
  await tap('业绩汇报');
  await tap('填报', 0);
  await write('新增客户', '12');
  await tap('返回');
  await tap('保存后离开');

  await expect(see('已提交')).toBeHidden();
  await tap('填报', 0);
  await expect(app.getByLabel('新增客户')).toHaveValue('12');
  await write('理财销售额', '350.');
  await write('基金销售额', '0');
  await tap('提交');
  await tap('确定提交');

  await expect(see('已提交')).toBeVisible();
  await tap('修改填报');
  await expect(app.getByLabel('理财销售额')).toHaveValue('350');
});

test('a leader completes the team’s figures, hands them in and reviews them, and the review can be read', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, tap, write} = useFinger(page);

  await tap('我的');
  await tap('业绩汇报');
  // The first two are the leader's own.
  await tap('填报', 2);
  const teamValue = see(/^修改新增客户/);
  const reported = Number(await teamValue.innerText());

  await tap('新增客户(户) *');
  await tap('陈景行未报送');
  await tap('业绩代录');
  for (const [name, value] of Object.entries({新增客户: '5', 理财销售额: '120.5', 基金销售额: '0'})) {
    await write(name, value);
  }
  await tap('提交');
  await expect(teamValue).toHaveText(String(reported + 5));

  await tap('何明哲未报送');
  await tap('备注未报送原因');
  await write('请输入未填报原因...', '休假，下周一补报');
  await tap('保存');
  await expect(teamValue).toHaveText(String(reported + 5));
  await tap('提交');
  await tap('确定提交');

  // The report of the branch above the team contains the figures that were handed in.
  await tap('查看汇报', 0);
  await tap('新增客户(户) *');
  await expect(see(String(reported + 5))).toBeVisible();
  await tap('返回');

  await tap('点评', 0);
  await write('请输入点评...', '本周进度符合预期');
  for (const [kind, name, content] of [
    ['表扬', '周若溪', '客户面访最勤'],
    ['提醒', '何明哲', '请尽快补报'],
  ] as const) {
    await tap(`添加${kind}`);
    await tap(`请选择${kind}对象`);
    await tap(name);
    await write(`请输入${kind}内容`, content);
    await tap('保存');
  }
  await tap('生成点评');
  await expect(see('点评详情')).toBeVisible();
  await tap('返回');
  await tap('返回');

  await tap('团队中心');
  await tap('滨江支行周业绩点评', 0);
  const review = app.frameLocator('iframe').last();
  for (const text of ['本周进度符合预期', '客户面访最勤', '请尽快补报']) {
    await expect(review.getByText(text)).toBeVisible();
  }
});
