import {dragFinger, expect, signIn, test} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(60_000);

test('a manager finds a fund, keeps it, puts it first, and compares it', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  await app.getByRole('tab', {name: '数据'}).tap();
  await app.getByRole('button', {name: '公募基金'}).tap();

  // Sorted by a month, and filtered, the list is read for a while.
  await app.getByRole('radio', {name: '月', exact: true}).tap();
  await expect(app.getByText('月涨幅')).toBeVisible();
  await app.getByRole('button', {name: '筛选'}).tap();
  await app.getByText('年前1/3').tap();
  await app.getByText('确定', {exact: true}).tap();
  const rows = app.getByRole('link').filter({hasText: '%'});
  await expect(rows.first()).toBeVisible();
  for (let i = 0; i < 6; i += 1) {
    await dragFinger(page, {y: 640}, -520);
  }

  // Whoever comes back from a fund finds the row where it was.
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
  await app.getByText(row.name).first().tap();
  const fund = app.frameLocator('iframe[src*=publicplacement]');
  await fund.getByRole('button', {name: '添加自选'}).tap();
  await expect(fund.getByRole('button', {name: '删除自选'})).toBeVisible();
  await fund.getByRole('button', {name: '返回'}).tap();
  await expect(app.locator('iframe[src*=publicplacement]')).toHaveCount(0);
  expect(await rowInSight()).toEqual(row);

  await page.keyboard.press('Escape');
  await app.getByRole('tab', {name: '自选'}).tap();
  const favourites = rows.filter({visible: true});
  await expect(favourites.first()).toContainText(row.name);
  const second = (await favourites.nth(1).innerText()).split('\n')[0] ?? '';
  await app.getByRole('button', {name: '管理'}).tap();
  const handle = app.getByLabel(`拖动${second}`);
  await expect(handle).toBeVisible();
  await page.waitForTimeout(500);
  const held = await handle.boundingBox();
  await dragFinger(page, {x: (held?.x ?? 0) + 20, y: (held?.y ?? 0) + 30}, -90);
  await app.getByText('完成', {exact: true}).tap();
  await app.getByText('保存成功').waitFor();
  await expect(favourites.first()).toContainText(second);

  await app.getByRole('button', {name: '产品对比'}).tap();
  await app.getByText('选择基金', {exact: true}).tap();
  for (const one of [row.name, second]) {
    await app.getByRole('checkbox', {name: one}).tap();
  }
  await app.getByText('确定', {exact: true}).tap();
  // The picker slides away first.
  await expect(app.getByText('(2/4)')).toBeInViewport({ratio: 1});
  await page.waitForTimeout(500);
  await app.getByRole('button', {name: `删除${second}`}).tap();
  await expect(app.getByText('(1/4)')).toBeVisible();
});

test('a finger that rests on a bank product puts it into the basket', async ({openApp, context, page}) => {
  await signIn(context);
  const app = await openApp();
  await app.getByRole('tab', {name: '数据'}).tap();
  await app.getByRole('button', {name: '银行理财'}).tap();
  const row = app.getByRole('link').filter({hasText: '%'}).first();
  await expect(app.getByRole('button', {name: '产品对比 0'})).toBeInViewport({ratio: 1});

  const {x = 0, y = 0} = (await row.boundingBox()) ?? {};
  const finger = await context.newCDPSession(page);
  await finger.send('Input.dispatchTouchEvent', {type: 'touchStart', touchPoints: [{x: x + 40, y: y + 40}]});
  const offer = app.getByRole('button', {name: '添加产品对比'});
  await expect(offer).toBeInViewport({ratio: 1});
  await finger.send('Input.dispatchTouchEvent', {type: 'touchEnd', touchPoints: []});
  // Letting go must not close it again.
  await page.waitForTimeout(300);
  await offer.tap();
  await app.getByRole('button', {name: '产品对比 1'}).tap();

  // Only its buttons and the back key close the panel.
  await page.touchscreen.tap(180, 120);
  await page.waitForTimeout(500);
  await expect(app.getByText('更换对比项').first()).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(app.getByText('更换对比项')).toHaveCount(0);
});
