import type {CDPSession, Page} from '@playwright/test';

/** A frame of 16.7 ms is measured to a tenth or so. */
const LATE = 17.2;

/** How many frames in a hundred come late while something is done. */
export const lateFrames = async (page: Page, act: () => Promise<void>) => {
  await page.evaluate(`window.times = [];
  (function count(last) {
    requestAnimationFrame((now) => {
      times.push(now - last);
      count(now);
    });
  })(performance.now())`);
  await act();
  return (await page.evaluate(`100 * times.filter((time) => time > ${LATE}).length / times.length`)) as number;
};

/** Flings through a page with a finger. Gives how many frames in a hundred came late. */
export const fling = (page: Page, session: CDPSession, times: number) =>
  lateFrames(page, async () => {
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
      session.send('Input.dispatchTouchEvent', {type, touchPoints: y === undefined ? [] : [{x: 180, y}]});
    for (let i = 0; i < times; i += 1) {
      await touch('touchStart', 640);
      for (let y = 600; y >= 400; y -= 40) {
        // The finger doesn't wait for the page.
        touch('touchMove', y).catch(() => {});
        await page.waitForTimeout(16);
      }
      await touch('touchEnd');
      await page.waitForTimeout(900);
    }
  });
