/*
 * Tests the marketing pages: gestures on a table inside swiped tabs, and the way a new client
 * shows up in other places. The first test opens its page through a pushed message, the second
 * walks there from the home tab. Both compare what is on the screen before and after a step.
 */
import {screenMessage} from '../sandbox/addresses';
import {expect, pushed, signIn, test, useFinger} from './app';

test('dragging the figures sideways moves only their table, and a long list continues where the user stopped', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp(pushed(screenMessage('MADataOverviewPage')));
  const {see, tap, drag} = useFinger(page);
  // More than one tab bar can have a selected tab. The last one in the document is the bar of the
  // lists.
  const shownTab = app.getByRole('tab', {selected: true}).last();

  await see('新客排行').waitFor();
  // Dragging over half of the screen is enough to get to the next list.
  await drag({x: 340, y: 600, dx: -240});
  await expect(shownTab).toHaveText('活跃度异动');
  await tap('综合排行');
  await expect(see('今日线索')).toBeInViewport();

  const name = app.getByRole('link').first();
  // The names must keep this place in the loop below, while the figures beside them move.
  const {x} = (await name.boundingBox()) ?? {};
  // Leftward drags start at 340 and rightward ones at 150, to have room on the screen: 340 - 300 =
  // 40, and 150 + 200 = 350. The last drag finds the table already at its start, and still must
  // not change the tab.
  for (const [dx, column] of [
    [-300, '7日活跃度'],
    [200, '累计线索'],
    [200, '今日线索'],
    [200, '今日线索'],
  ] as const) {
    await drag({x: dx < 0 ? 340 : 150, y: 600, dx});
    await expect(see(column)).toBeInViewport({ratio: 1});
    await expect(shownTab).toHaveText('综合排行');
    expect((await name.boundingBox())?.x).toBe(x);
  }
  // The same direction as the last drag of the loop, but from 40 instead of 150, and this time the
  // tab does change.
  await drag({x: 40, y: 600, dx: 240});
  await expect(shownTab).toHaveText('活跃度异动');
  await tap('综合排行');

  // The number of flings depends on the length of the list, so the test goes on until the button
  // is visible.
  while (!(await see('查看全部').isVisible())) {
    await drag({dy: -600}, true);
  }
  await tap('查看全部');
  await expect(see('刚刚看到这里了')).toBeInViewport();
});

test('a visitor is added as a client, the list of visitors shows it, and the home tab no longer counts new clues', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const app = await openApp();
  const {see, tap} = useFinger(page);
  const card = app.getByRole('button').filter({has: app.getByLabel('营销助手')});
  // Matches a bare count such as 7 or 99+, and no other text of the card.
  const newClues = card.getByText(/^\d+\+?$/);

  // The count must have been there first. Otherwise the check at the end would also pass if it had
  // never loaded.
  await newClues.waitFor();
  await tap('我的');
  await tap('今日访客');
  // Each visitor is a link beside the time of their visit. Clients have a star.
  const visitors = app.getByRole('link').filter({hasText: /刚刚|分钟前|\d:\d/});
  // Visitors without a star are not clients yet, so one of them can still be added.
  const others = visitors.filter({hasNot: app.getByLabel('客户')});
  const name = await others.first().getByText(/./).first().innerText();
  await tap(name);
  await tap('知道了');
  await tap('添加至我的客户');
  await see('编辑资料').waitFor();
  await tap('返回');
  // Looks for the star in the row with that name, so the stars of other clients can't satisfy it.
  await expect(visitors.filter({hasText: name}).getByLabel('客户')).toBeVisible();

  await tap('返回');
  await tap('首页');
  await see('热点话题').waitFor();
  await expect(newClues).toBeHidden();
});
