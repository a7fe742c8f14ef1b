// npm run bench: how long the app takes to show its home tab, and how big it is, beside an app that draws one word.
import {mkdirSync, readFileSync, statSync, writeFileSync} from 'node:fs';
import type {AddressInfo} from 'node:net';
import type {Browser} from '@playwright/test';
import {ADDRESS, launchBrowser, signIn} from '../e2e/app';
import {serve} from '../sandbox/serve';
import {buildPhone, buildWeb, bundle} from './build';
import {installBrowser} from './install';

const RUNS = 11;

const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

/** Milliseconds from opening the page to the first frame with what `selector` finds, on a processor slowed four times. */
const timeToDraw = async (browser: Browser, selector: string, isSignedIn: boolean) => {
  const context = await browser.newContext({viewport: {width: 375, height: 812}});
  if (isSignedIn) {
    await signIn(context);
  }
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', {rate: 4});
  // As in production, where nothing is logged.
  await page.addInitScript("localStorage.setItem('openLog', 'false')");
  await page.addInitScript(`(function look() {
    if (document.querySelector('${selector}')) {
      console.log('drawn', performance.now());
    } else {
      requestAnimationFrame(look);
    }
  })()`);
  // The page tells by itself: to be asked, it would have to load the asker's scripts while it starts.
  const drawn = page.waitForEvent('console', (message) => message.text().startsWith('drawn'));
  await page.goto(`${ADDRESS}/app?statusBar=32`);
  const [, time] = (await drawn).text().split(' ');
  await context.close();
  return Number(time);
};

const open = async (folder: string) => {
  const server = await serve(0, {folder});
  const browser = await launchBrowser((server.address() as AddressInfo).port);
  return {browser, close: () => Promise.all([browser.close(), server.close()])};
};

/** Gives the one-word app the same page around it. */
const buildOneWord = () => {
  mkdirSync('build/oneWord', {recursive: true});
  bundle('web', 'tools/oneWord/web.js', 'build/oneWord/index.js');
  const page = readFileSync('build/web/index.html', 'utf8');
  writeFileSync(
    'build/oneWord/index.html',
    page.replace(/<script src.*<\/script>/, '<script src="/index.js" defer></script>'),
  );
};

const main = async () => {
  installBrowser();
  buildWeb();
  buildOneWord();
  buildPhone();
  buildPhone('build/phone/oneWord.bundle', 'tools/oneWord/phone.js');

  const app = await open('build/web');
  const oneWord = await open('build/oneWord');
  const times = {app: [] as number[], oneWord: [] as number[]};
  for (let i = 0; i < RUNS; i += 1) {
    times.app.push(await timeToDraw(app.browser, '[role=tab]', true));
    times.oneWord.push(await timeToDraw(oneWord.browser, '#root [dir]', false));
  }
  await app.close();
  await oneWord.close();

  const [appTime, oneWordTime] = [median(times.app), median(times.oneWord)];
  const sizes = ['index', 'oneWord'].map((name) => statSync(`build/phone/${name}.hbc`).size / 1e6);
  console.log(`
Home tab drawn after ${appTime.toFixed(0)} ms, one word after ${oneWordTime.toFixed(0)} ms: ${(appTime / oneWordTime).toFixed(2)} times as long
Phone bundle ${sizes.map((size) => `${size.toFixed(2)} MB`).join(', that of one word ')}`);
};

main();
