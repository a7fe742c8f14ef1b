import {setTimeout as pause} from 'node:timers/promises';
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

/** Milliseconds of processor time that the page has taken so far. */
const processorTime = async (session: CDPSession) => {
  const {metrics} = await session.send('Performance.getMetrics');
  return 1000 * (metrics.find(({name}) => name === 'TaskDuration')?.value ?? Number.NaN);
};

/**
 * Pulls a list up with a finger, or its columns to and fro, each time equally far. Gives the milliseconds of processor time for one
 * pull. Late frames would say nothing here: a list that freezes for half a second has only one.
 */
export const scroll = async (session: CDPSession, times: number, isAcross = false) => {
  await session.send('Performance.enable', {timeDomain: 'threadTicks'});
  const start = await processorTime(session);
  for (let i = 0; i < times; i += 1) {
    const way = isAcross ? {x: i % 2 ? 60 : 320, xDistance: i % 2 ? 240 : -240} : {x: 180, yDistance: -500};
    await session.send('Input.synthesizeScrollGesture', {y: 640, speed: 2000, ...way});
    // For the next rows to load: at a list's end, a pull would cost nothing.
    await pause(500);
  }
  return ((await processorTime(session)) - start) / times;
};
