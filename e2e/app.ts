import type {AddressInfo} from 'node:net';
import {
  type Browser,
  type BrowserContext,
  test as base,
  chromium,
  expect,
  type FrameLocator,
  type Page,
} from '@playwright/test';
import {serve} from '../sandbox/serve';
import {TEST_ACCOUNT} from '../sandbox/world/managers';

/** Where the built app believes its servers to be. Each worker puts its own behind that name. */
export const ADDRESS = 'http://localhost:8080';

export const launchBrowser = (port = 8080) =>
  chromium.launch({
    executablePath: '/usr/bin/chromium',
    args: [
      `--host-resolver-rules=MAP localhost:8080 127.0.0.1:${port}`,
      // A frame in a process of its own may be missing on a picture of the page.
      '--disable-site-isolation-trials',
    ],
  });

/** Signs the test user in, as an earlier run of the app would have left it. */
export const signIn = async (context: BrowserContext, address = ADDRESS) => {
  const page = await context.newPage();
  await page.goto(`${address}/login?redir=${encodeURIComponent(`${address}/login/success`)}`);
  await page.getByRole('button', {name: '登录'}).click();
  await page.waitForURL(`${address}/login/success`);
  await page.evaluate((userName) => {
    const userId = /userid=([^;]+)/.exec(document.cookie)?.[1];
    localStorage.setItem('userInfo', JSON.stringify({value: {userId, userName}, saveTime: Date.now()}));
  }, TEST_ACCOUNT.account);
  await page.close();
};

/** The app inside the phone on the page. */
export const appOn = (page: Page) => page.frameLocator('iframe[title=Ventaro]');

/** Drags a finger over the page, and lets it rest before it lets go, or lets go in full speed. */
export const dragFinger = async (page: Page, {x = 180, y = 680, dx = 0}, dy: number, isFling = false) => {
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part?: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: part === undefined ? [] : [{x: x + dx * part, y: y + dy * part}],
    });
  await touch('touchStart', 0);
  const steps = isFling ? 4 : 12;
  for (let i = 1; i <= steps; i += 1) {
    await touch('touchMove', i / steps);
    await page.waitForTimeout(16);
  }
  if (!isFling) {
    await page.waitForTimeout(200);
  }
  await touch('touchEnd');
};

/**
 * Finds and taps what stands on the screen: the last where there are several, unless a `place` is given. `back` is the phone's
 * back key.
 */
export const useFinger = (page: Page) => {
  const see = (text: string | RegExp, place = -1) =>
    appOn(page).getByText(text, {exact: true}).filter({visible: true}).nth(place);
  /** The screen that is opened or left slides, and would take a tap that is meant for the other. */
  const settle = () => page.waitForTimeout(500);
  const tap = async (text: string, place?: number) => {
    await see(text, place).tap();
    await settle();
  };
  const back = async () => {
    // Pressed while an overlay goes away, the key would be for that.
    await settle();
    await page.keyboard.press('Escape');
    await settle();
  };
  return {see, settle, tap, back};
};

type Fixtures = {
  /** Opens the app, at an address such as "/?scenario=offline", and gives what is inside the phone. */
  openApp: (query?: string) => Promise<FrameLocator>;
};

export const test = base.extend<Fixtures, {browser: Browser}>({
  browser: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the wanted fixtures off this pattern.
    async ({}, use) => {
      const server = await serve(0, {folder: 'build/web'});
      const browser = await launchBrowser((server.address() as AddressInfo).port);
      await use(browser);
      await browser.close();
      server.close();
    },
    {scope: 'worker'},
  ],
  openApp: async ({page}, use) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.message));
    // A view that failed while drawing leaves a gap, and the failure here.
    page.on('console', (message) => {
      if (message.type() === 'error' && !message.text().startsWith('Failed to load resource')) {
        errors.push(message.text());
      }
    });
    await use(async (query = '/') => {
      await page.goto(ADDRESS + query);
      return appOn(page);
    });
    expect(errors).toEqual([]);
  },
});

export {expect};
