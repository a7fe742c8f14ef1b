import {dragFinger, expect, signIn, test} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(90_000);

test('a finger on the figures moves their table only, and a long list is read on where it was left', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp(`/?push=${JSON.stringify({action: 'zeda://ventaro/MADataOverviewPage'})}`);
  const see = (text: string) => app.getByText(text, {exact: true}).filter({visible: true}).last();
  const shownTab = app.getByRole('tab', {selected: true}).filter({visible: true}).last();
  const settle = () => page.waitForTimeout(600);

  await see('新客排行').waitFor();
  await settle();
  // Half of the way is enough for the next list.
  await dragFinger(page, {x: 340, y: 600, dx: -240}, 0);
  await expect(shownTab).toHaveText('活跃度异动');
  await see('综合排行').tap();
  await expect(see('今日线索')).toBeInViewport();
  await settle();

  const name = app.getByRole('link').filter({visible: true}).first();
  const {x} = (await name.boundingBox()) ?? {};
  for (const [dx, column] of [
    [-300, '7日活跃度'],
    [300, '今日线索'],
    [300, '今日线索'],
  ] as const) {
    await dragFinger(page, {x: dx < 0 ? 340 : 40, y: 600, dx}, 0);
    await expect(see(column)).toBeInViewport({ratio: 1});
    await expect(shownTab).toHaveText('综合排行');
    expect((await name.boundingBox())?.x).toBe(x);
  }

  while (!(await app.getByText('查看全部').isVisible())) {
    await dragFinger(page, {}, -600, true);
    await page.waitForTimeout(1000);
  }
  await see('查看全部').tap();
  await expect(see('刚刚看到这里了')).toBeInViewport();
});
