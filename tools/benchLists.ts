import {mkdirSync, readFileSync, writeFileSync} from 'node:fs';
import type {AddressInfo} from 'node:net';
import type {Browser} from '@playwright/test';
import {ADDRESS, launchBrowser} from '../e2e/app';
import {serve} from '../sandbox/serve';
import {bundle} from './build';

const FLINGS = 8;
/** A frame of 16.7 ms is measured to a tenth or so. */
const LATE = 17.2;

/** Bundles another entry and puts the app's page around it. */
export const buildPage = (entry: string, folder: string) => {
  mkdirSync(folder, {recursive: true});
  bundle('web', entry, `${folder}/index.js`, '--assets-dest', folder);
  const page = readFileSync('build/web/index.html', 'utf8');
  writeFileSync(
    `${folder}/index.html`,
    page.replace(/<script src.*<\/script>/, '<script src="/index.js" defer></script>'),
  );
};

/** Flings through a list of the gallery with a finger, on a processor slowed four times. */
const fling = async (browser: Browser, list: string) => {
  const context = await browser.newContext({viewport: {width: 375, height: 812}, hasTouch: true, isMobile: true});
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', {rate: 4});
  await page.goto(`${ADDRESS}/app?show=List&list=${list}`);
  await page.waitForSelector('[data-testid=row]');
  await page.waitForTimeout(3000);
  await page.evaluate(`window.times = [];
  (function count(last) {
    requestAnimationFrame((now) => {
      times.push(now - last);
      count(now);
    });
  })(performance.now())`);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    session.send('Input.dispatchTouchEvent', {type, touchPoints: y === undefined ? [] : [{x: 180, y}]});
  for (let i = 0; i < FLINGS; i += 1) {
    await touch('touchStart', 640);
    for (let y = 600; y >= 400; y -= 40) {
      // The finger doesn't wait for the page.
      touch('touchMove', y).catch(() => {});
      await page.waitForTimeout(16);
    }
    await touch('touchEnd');
    await page.waitForTimeout(900);
  }
  const result = (await page.evaluate(`({
    late: 100 * times.filter((time) => time > ${LATE}).length / times.length,
    rows: document.querySelectorAll('[data-testid=row]').length,
    distance: Math.max(...[...document.querySelectorAll('*')].map(({scrollTop}) => scrollTop)),
  })`)) as {late: number; rows: number; distance: number};
  await context.close();
  return result;
};

/** Our list and the platform's plain one, with the same 5,000 rows, in turn. */
export const benchLists = async (runs: number) => {
  buildPage('e2e/gallery/index.js', 'build/gallery');
  const server = await serve(0, {folder: 'build/gallery'});
  const browser = await launchBrowser((server.address() as AddressInfo).port);
  const lists = [
    {name: 'Our list', shown: 'long', results: [] as Awaited<ReturnType<typeof fling>>[]},
    {name: 'The plain list', shown: 'plain', results: []},
  ];
  for (let i = 0; i < runs; i += 1) {
    for (const {shown, results} of lists) {
      results.push(await fling(browser, shown));
    }
  }
  await browser.close();
  server.close();
  return lists.map(({name, results}) => {
    const median = (key: 'late' | 'rows' | 'distance') =>
      results.map((result) => result[key]).sort((a, b) => a - b)[Math.floor(runs / 2)] ?? 0;
    return `${name}: ${median('late').toFixed(1)} % of the frames over 16.7 ms, ${median('rows')} rows held, flung ${median('distance').toFixed(0)} units far`;
  });
};
