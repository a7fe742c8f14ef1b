import {dragFinger, expect, signIn, test, useFinger} from './app';

test.use({viewport: {width: 375, height: 812}, hasTouch: true});
test.setTimeout(90_000);

test('a finger on the figures moves their table only, and a long list is read on where it was left', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp(`/?push=${JSON.stringify({action: 'zeda://ventaro/MADataOverviewPage'})}`);
  const {see} = useFinger(page);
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

test('who reads what was shared becomes a client, the list beneath knows it, and the home tab tells of nothing new', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see} = useFinger(page);
  const back = () => app.getByLabel('返回').filter({visible: true}).last().tap();
  const card = app.getByRole('button').filter({has: app.getByLabel('营销助手')});
  const newClues = card.getByText(/^\d+\+?$/);

  await newClues.waitFor();
  await see('我的').tap();
  await see('今日访客').tap();
  // Each visitor is a link beside the time of their visit. Clients have a star.
  const visitors = app.getByRole('link').filter({visible: true, hasText: /刚刚|分钟前|\d:\d/});
  const others = visitors.filter({hasNot: app.getByLabel('客户')});
  await visitors.first().waitFor();
  const name = await others.first().getByText(/./).first().innerText();
  await see(name).tap();
  await see('知道了').tap();
  await see('添加至我的客户').tap();
  await see('编辑资料').waitFor();
  await back();
  await expect(visitors.filter({hasText: name}).getByLabel('客户')).toBeVisible();

  await back();
  await see('首页').tap();
  await see('热点话题').waitFor();
  await expect(newClues).toBeHidden();
});
