import type {AddressInfo} from 'node:net';
import {
  type Browser,
  type BrowserContext,
  test as base,
  type CDPSession,
  chromium,
  expect,
  type FrameLocator,
  type Locator,
  type Page,
} from '@playwright/test';
import {serve} from '../sandbox/serve';
import {TEST_ACCOUNT} from '../sandbox/world/managers';
import {PAIR_MS} from '../src/tessara/tapPairs';

/** Where the built app believes its servers to be. Each worker puts its own behind that name. */
export const ADDRESS = 'http://localhost:8080';

export const launchBrowser = (port = 8080) =>
  chromium.launch({
    executablePath: '/usr/bin/chromium',
    args: [
      '--use-fake-device-for-media-stream',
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

/**
 * Runs in the app's page until all stands still: what can be touched has neither moved, come nor gone for a while, and nothing
 * covers it that waits for an answer. Tells where everything is, and is done at once when it is still as it was `left`.
 */
const standStill = (_page: Element, left?: string) =>
  new Promise<string>((resolve) => {
    let [places, since, frames] = [left, 0, 0];
    const look = (now: number) => {
      const seen = [...document.querySelectorAll('button, [tabindex="0"], input, textarea, iframe')]
        .filter((one) => one.checkVisibility())
        .map((one) => one.getBoundingClientRect())
        .map(({x, y}) => `${x} ${y}`)
        .join();
      const isAwaited = document.querySelector('[aria-label="正在加载"]');
      if (isAwaited || seen !== places) {
        [places, since, frames] = [seen, now, 0];
      }
      frames += 1;
      // The app itself takes some time to see that it was let go, and a busy machine takes its time for each frame.
      const isStill = seen === left || (now - since > 150 && frames > 5);
      if (isStill && !isAwaited) {
        resolve(seen);
      } else {
        requestAnimationFrame(look);
      }
    };
    requestAnimationFrame(look);
  });

/**
 * Runs in the app's page from its start on. Messages go by themselves after a second, on a busy machine before anybody looks:
 * it keeps those that came since the last touch.
 */
const keepMessages = () => {
  const messages: string[] = [];
  Object.assign(window, {messages});
  window.addEventListener('touchstart', () => messages.splice(0), {capture: true});
  let shown: string[] = [];
  new MutationObserver(() => {
    const now = [...document.querySelectorAll('[aria-live]')].map(({textContent}) => textContent ?? '');
    messages.push(...now.filter((message) => !shown.includes(message)));
    shown = now;
  }).observe(document, {childList: true, characterData: true, subtree: true});
};

/**
 * The eyes and the finger of whoever holds the phone:
 *
 *     await tap('昵称');
 *     await write('请输入昵称', '孙悦');
 *     await tap('保存');
 *     await hear('修改成功');
 *     await expect(see('孙悦')).toBeVisible();
 *
 * They know the topmost screen only, and the finger waits until all stands still, before it touches and after. Things are
 * called by their text or label; of several it is the last, unless a `place` is given. What has no name of its own, and what
 * lies in a web page, comes as a locator: `await tap(app.getByRole('link'), 0)`.
 */
export const useFinger = (page: Page) => {
  const app = appOn(page);
  // Covered screens, those that slide away, and pages beside the one in sight are hidden from a screen reader, too.
  const inSight = app.locator(':not([aria-hidden=true] *)').filter({visible: true});
  const see = (name: string | RegExp, place = -1) =>
    app
      .getByText(name, {exact: true})
      .or(app.getByLabel(name, {exact: true}))
      .and(inSight)
      .nth(place);

  /** For what shows for a moment only. Gives all that was told. */
  const hear = async (message: string) => {
    let told = '';
    await expect
      .poll(async () => {
        told = await app.locator(':root').evaluate('messages.join("\\n")');
        return told;
      })
      .toContain(message);
    return told;
  };

  let left: string | undefined;
  /** Waits until what was begun has come to rest. */
  const settle = async () => {
    left = await app.locator(':root').evaluate(standStill);
  };
  /** An answer may have opened or moved something since then. */
  const reach = async (target: Locator) => {
    await target.waitFor();
    await app.locator(':root').evaluate(standStill, left);
    return target;
  };

  const find = (what: string | RegExp | Locator, place = -1) =>
    typeof what === 'string' || what instanceof RegExp ? see(what, place) : what.nth(place);

  let tappedAt = 0;
  const tap = async (what: string | RegExp | Locator, place?: number) => {
    // Two taps that are meant aren't as quick as a pair that is one.
    await page.waitForTimeout(Math.max(0, tappedAt + PAIR_MS - Date.now()));
    await (await reach(find(what, place))).tap();
    tappedAt = Date.now();
    await settle();
  };

  /** Into the field of that label or, where it has none, that placeholder. */
  const write = async (field: string | Locator, text: string) => {
    const fields = typeof field === 'string' ? app.getByRole('textbox', {name: field, exact: true}) : field;
    await (await reach(fields.last())).fill(text);
  };

  /** The phone's back key. */
  const back = async () => {
    await settle();
    await page.keyboard.press('Escape');
    await settle();
  };

  let session: Promise<CDPSession> | undefined;
  /** Lays fingers on the screen, moves them, or takes them away. */
  const touch = async (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: {x: number; y: number}[]) => {
    session ??= page.context().newCDPSession(page);
    const touchPoints = places.map((place, id) => ({...place, id}));
    await (await session).send('Input.dispatchTouchEvent', {type, touchPoints});
  };

  /** A quick pair of taps, which people take for one. The finger doesn't wait for the page between them. */
  const tapTwice = async (what: string | RegExp | Locator, place?: number) => {
    const {x = 0, y = 0, width = 0, height = 0} = (await (await reach(find(what, place))).boundingBox()) ?? {};
    const once = () => Promise.all([touch('touchStart', {x: x + width / 2, y: y + height / 2}), touch('touchEnd')]);
    const first = once();
    await page.waitForTimeout(100);
    await Promise.all([first, once()]);
    tappedAt = Date.now();
    await settle();
  };

  /** Drags over the screen, and rests before letting go, or lets go in full speed. */
  const drag = async ({x = 180, y = 680, dx = 0, dy = 0}, isFling = false) => {
    await settle();
    await touch('touchStart', {x, y});
    const steps = isFling ? 4 : 12;
    for (let i = 1; i <= steps; i += 1) {
      await touch('touchMove', {x: x + (dx * i) / steps, y: y + (dy * i) / steps});
      await page.waitForTimeout(16);
    }
    if (!isFling) {
      await page.waitForTimeout(200);
    }
    await touch('touchEnd');
    await settle();
  };

  return {see, hear, settle, tap, tapTwice, write, back, touch, drag};
};

type Fixtures = {
  /** Opens the app, at an address such as "/?scenario=offline", and gives what is inside the phone. */
  openApp: (query?: string) => Promise<FrameLocator>;
};

export const test = base.extend<Fixtures, {browser: Browser; port: number}>({
  // A phone's.
  viewport: {width: 375, height: 812},
  hasTouch: true,
  port: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the wanted fixtures off this pattern.
    async ({}, use) => {
      const server = await serve(0, {folder: 'build/web'});
      await use((server.address() as AddressInfo).port);
      server.close();
    },
    {scope: 'worker'},
  ],
  browser: [
    async ({port}, use) => {
      const browser = await launchBrowser(port);
      await use(browser);
      await browser.close();
    },
    {scope: 'worker'},
  ],
  openApp: async ({context, page, port}, use) => {
    // What another journey has saved, sent or signed up for is gone.
    await fetch(`http://localhost:${port}/sandbox/reset`, {method: 'POST'});
    await context.addInitScript(keepMessages);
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
