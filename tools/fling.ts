import type {CDPSession, Page} from '@playwright/test';

/** In ms. A frame that is in time takes 16.7, and the measured times are not quite exact. */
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

/** Flings through a page with a finger, or to and fro across it. Gives how many frames in a hundred came late. */
export const fling = (page: Page, session: CDPSession, times: number, isAcross = false) =>
  lateFrames(page, async () => {
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', at?: {x: number; y: number}) =>
      session.send('Input.dispatchTouchEvent', {type, touchPoints: at ? [at] : []});
    for (let i = 0; i < times; i += 1) {
      const place = (way: number) => (isAcross ? {x: i % 2 ? 60 + way : 320 - way, y: 400} : {x: 180, y: 640 - way});
      await touch('touchStart', place(0));
      for (let way = 40; way <= 240; way += 40) {
        // Not awaited: a real finger doesn't wait for the page.
        touch('touchMove', place(way)).catch(() => {});
        await page.waitForTimeout(16);
      }
      await touch('touchEnd');
      await page.waitForTimeout(900);
    }
  });
