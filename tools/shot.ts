// npm run shot -- ROUTE ['{"parameter": "value"}'] [--scenario=slow] [--width=360] [--guide]: a picture of any screen or tab, signed
// in. With --guide it shows what a user sees who opens the screen for the first time.
import {spawn} from 'node:child_process';
import {mkdirSync, writeFileSync} from 'node:fs';
import {parseArgs} from 'node:util';
import type {Page} from '@playwright/test';
import {appOn, inSightOn, launchBrowser, signIn} from '../e2e/app';
import {screenMessage} from '../sandbox/addresses';
import {GlobalData} from '../src/core/GlobalData';
import {installBrowser} from './install';

const {values, positionals} = parseArgs({
  allowPositionals: true,
  options: {
    scenario: {type: 'string', default: ''},
    width: {type: 'string', default: '375'},
    guide: {type: 'boolean', default: false},
  },
});
const [route = 'FirstPage', params = '{}'] = positionals;
const address = `http://localhost:${process.env.PORT || 8080}`;

/** What the app has stored on a phone whose user has opened everything before, so that no guide covers the screen. */
const storedByUse = () => {
  const flags = Object.keys(GlobalData.localData).filter((name) => name.startsWith('is_first_'));
  const localData = Object.fromEntries(flags.map((name) => [name, false]));
  return {
    cookies: [],
    origins: [{origin: address, localStorage: [{name: 'localData', value: JSON.stringify(localData)}]}],
  };
};

/** Uses the app that `npm start` shows, or starts it for the moment. */
const startApp = async () => {
  if ((await fetch(`${address}/app`).catch(() => null))?.ok) {
    return () => {};
  }
  const app = spawn(process.execPath, ['tools/start.js'], {stdio: ['ignore', 'pipe', 'inherit']});
  app.on('exit', (code) => code && process.exit(code));
  await new Promise<void>((resolve) =>
    app.stdout.on('data', (text) => {
      if (String(text).includes(address)) {
        resolve();
      }
    }),
  );
  return () => app.kill();
};

/** Takes pictures until two in a row are the same, for a minute at most. */
const pictureAtRest = async (page: Page) => {
  await page.waitForLoadState('networkidle').catch(() => {});
  // The bundler may still compile the screen. With a scenario such as "slow", the picture may be meant to show the loading.
  const loading = appOn(page)
    .getByText(/^正在加载/)
    .and(inSightOn(page))
    .first();
  const isLoading = async () => !values.scenario && (await loading.isVisible());
  const phone = page.locator('#phone');
  const end = Date.now() + 60_000;
  let last: Buffer = Buffer.alloc(0);
  while (Date.now() < end) {
    const next = await phone.screenshot();
    if (next.equals(last) && !(await isLoading())) {
      return next;
    }
    last = next;
    await page.waitForTimeout(300);
  }
  console.error('The screen is still loading or moving.');
  return last;
};

const main = async () => {
  JSON.parse(params); // Fails now if the parameters are malformed. The app would open the screen without them.
  installBrowser();
  const stopApp = await startApp();
  const browser = await launchBrowser();
  // The phone is in the middle of the page. With this width its left edge is at a whole pixel, so the picture isn't blurred.
  const viewport = {width: Number(values.width) + 200, height: 900};
  const context = await browser.newContext({
    viewport,
    deviceScaleFactor: 2,
    storageState: values.guide ? undefined : storedByUse(),
  });
  await signIn(context, address);

  const page = await context.newPage();
  page.on('pageerror', (error) => console.error(error.message));
  page.on('console', (message) => {
    if (message.text().includes('nothing to do for')) {
      console.error(`The app has no screen ${route}.`);
      process.exitCode = 1;
    } else if (/ takes no .* from outside/.test(message.text())) {
      console.error(message.text());
    }
  });
  const push = JSON.stringify(screenMessage(route, JSON.parse(params)));
  const query = new URLSearchParams({push, scenario: values.scenario, width: values.width});
  await page.goto(`${address}/?${query}`);

  const file = `build/shots/${[route, values.scenario, values.width, values.guide && 'guide'].filter(Boolean).join('-')}.png`;
  mkdirSync('build/shots', {recursive: true});
  writeFileSync(file, await pictureAtRest(page));
  console.log(file);
  await browser.close();
  stopApp();
};

main();
