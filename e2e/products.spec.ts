import {expect, signIn, test, useFinger} from './app';

test('a manager finds a fund, keeps it, puts it first, and compares it', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  const {see, hear, tap, back, drag} = useFinger(page);
  await tap('数据');
  await tap('公募基金');

  // Sorted by a month, and filtered, the list is read for a while.
  await tap('月');
  await expect(see('月涨幅')).toBeVisible();
  await tap('筛选');
  await tap('年前1/3');
  await tap('确定');
  const rows = app.getByRole('link').filter({hasText: '%'});
  await rows.first().waitFor();
  for (let i = 0; i < 6; i += 1) {
    await drag({y: 640, dy: -520});
  }

  // After the user comes back from a fund, its row is where it was.
  const rowInSight = async () => {
    for (const row of await rows.all()) {
      const top = (await row.boundingBox())?.y ?? 0;
      if (top > 300 && top < 600) {
        return {name: (await row.innerText()).split('\n')[0] ?? '', top};
      }
    }
    throw new Error('No row in sight');
  };
  const row = await rowInSight();
  await tap(row.name);
  const fund = app.frameLocator('iframe[src*=publicplacement]');
  await tap(fund.getByRole('button', {name: '添加自选'}));
  await expect(fund.getByRole('button', {name: '删除自选'})).toBeVisible();
  await tap(fund.getByRole('button', {name: '返回'}));
  expect(await rowInSight()).toEqual(row);

  await back();
  await tap('自选');
  await expect(rows.first()).toContainText(row.name);
  const second = (await rows.nth(1).innerText()).split('\n')[0] ?? '';
  await tap('管理');
  const {x = 0, y = 0} = (await see(`拖动${second}`).boundingBox()) ?? {};
  await drag({x: x + 20, y: y + 30, dy: -90});
  await tap('完成');
  await hear('保存成功');
  await expect(rows.first()).toContainText(second);

  await tap('产品对比');
  await tap('选择基金');
  await tap(app.getByRole('checkbox', {name: row.name}));
  await tap(app.getByRole('checkbox', {name: second}));
  await tap('确定');
  await expect(see('(2/4)')).toBeVisible();
  await tap(`删除${second}`);
  await expect(see('(1/4)')).toBeVisible();
});

test('a long press on a bank product adds it to the products to compare', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  const {see, settle, tap, back, touch} = useFinger(page);
  await tap('数据');
  await tap('银行理财');
  await see('产品对比 0').waitFor();

  const {x = 0, y = 0} = (await app.getByRole('link').filter({hasText: '%'}).first().boundingBox()) ?? {};
  await touch('touchStart', {x: x + 40, y: y + 40});
  await see('添加产品对比').waitFor();
  // Lifting the finger must not close the menu again.
  await touch('touchEnd');
  await settle();
  await tap('添加产品对比');
  await tap('产品对比 1');

  // Only its buttons and the back key close the panel.
  await page.touchscreen.tap(180, 120);
  await settle();
  await expect(see('更换对比项')).toBeVisible();
  await back();
  await expect(see('更换对比项')).toBeHidden();
});
