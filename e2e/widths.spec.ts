/*
 * Checks that screens keep their layout when the window changes size. Both tests sign in before
 * they open a screen with `pushed(screenMessage(…))`.
 */
import {screenMessage} from '../sandbox/addresses';
import {expect, pushed, signIn, test, useFinger} from './app';

test('in a window that becomes wider or narrower, what stood at its right still does', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  const {see, tap} = useFinger(page);
  const cases: [screen: string, way: string[], what: string][] = [
    ['AllGongGePage', [], '基金诊断'],
    ['PublicFundsPage', [], '诊断'],
    ['YejiDetaiPage', ['2020-01-01'], '2020-01-04'],
    ['FirstPage', ['图片1'], '图片'],
  ];
  for (const [screen, way, what] of cases) {
    // The case before leaves the window 320 wide, so each one starts again from 375.
    await page.setViewportSize({width: 375, height: 812});
    await openApp(pushed(screenMessage(screen)));
    for (const step of way) {
      await tap(step);
    }
    // Gives the centre as a share of the window's width: x 300 and width 30 in 375 make 0.84. An
    // invisible element counts as 0.
    const place = async () => {
      const {x, width} = (await see(what).boundingBox()) ?? {x: 0, width: 0};
      return (x + width / 2) / (page.viewportSize()?.width ?? 1);
    };
    await see(what).waitFor();
    const before = await place();
    for (const width of [480, 320]) {
      await page.setViewportSize({width, height: 812});
      // One digit allows a difference below 0.05, which is 24 pixels at 480. Polling gives the
      // layout time to settle.
      await expect.poll(place, `${what} in ${width}`).toBeCloseTo(before, 1);
    }
  }
});

test('in a window as low as a turned phone, the buttons of a high panel are in sight', async ({
  openApp,
  context,
  page,
}) => {
  await signIn(context);
  await page.setViewportSize({width: 480, height: 340});
  await openApp(pushed(screenMessage('ZixunListPage')));
  const {see, tap} = useFinger(page);
  await tap('分类');
  await expect(see('确认')).toBeInViewport({ratio: 1});
});
