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

/** The servers' address in the built app. Each worker has its own servers: its browser sends there what goes to this address. */
export const ADDRESS = 'http://localhost:8080';

export const launchBrowser = (port = 8080) =>
  chromium.launch({
    executablePath: '/usr/bin/chromium',
    args: [
      '--use-fake-device-for-media-stream',
      `--host-resolver-rules=MAP localhost:8080 127.0.0.1:${port}`,
      // Without this, a frame may run in a process of its own, and then it can be missing in screenshots.
      '--disable-site-isolation-trials',
    ],
  });

/** Signs the test user in before the app starts, as if this had happened in an earlier run of the app. */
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

/** The address that starts the app as a push message does. */
export const pushed = (message: object) => `/?push=${encodeURIComponent(JSON.stringify(message))}`;

/** The app inside the phone on the page. */
export const appOn = (page: Page) => page.frameLocator('iframe[title=Ventaro]');

/**
 * All that the user can see or reach. The app hides the rest from screen readers: covered screens, those that slide away, and a
 * pager's other pages.
 */
export const inSightOn = (page: Page) => appOn(page).locator(':not([aria-hidden=true] *)').filter({visible: true});

/**
 * Runs in the app's page. Waits until everything that can be touched has kept its place for a moment, and no loading sign is
 * shown. Returns the places of all these elements. If they are the same as in `before`, the result of an earlier call, it doesn't
 * wait for that moment.
 */
const standStill = (_page: Element, before?: string) =>
  new Promise<string>((resolve) => {
    let places = before;
    let since = 0;
    let frames = 0;
    const look = (now: number) => {
      const seen = [...document.querySelectorAll('button, [tabindex="0"], input, textarea, iframe')]
        .filter((one) => one.checkVisibility())
        .map((one) => one.getBoundingClientRect())
        .map(({x, y}) => `${x} ${y}`)
        .join();
      const isAwaited = document.querySelector('[aria-label="正在加载"]');
      if (isAwaited || seen !== places) {
        places = seen;
        since = now;
        frames = 0;
      }
      frames += 1;
      // After a touch the app may need a moment before it reacts. On a busy machine that moment may pass within one frame, so the
      // frames are counted, too.
      const isStill = seen === before || (now - since > 150 && frames > 5);
      if (isStill && !isAwaited) {
        resolve(seen);
      } else {
        requestAnimationFrame(look);
      }
    };
    requestAnimationFrame(look);
  });

/**
 * Runs in the app's page from its start on, and keeps the short messages that were shown since the last touch. They disappear
 * after a second. On a busy machine that may be before the journey looks for them.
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
 * Reads the screen and touches it as a user does:
 *
 *     await tap('昵称');
 *     await write('请输入昵称', '孙悦');
 *     await tap('保存');
 *     await hear('修改成功');
 *     await expect(see('孙悦')).toBeVisible();
 *
 * Only what is in sight on the topmost screen is found. Each touch waits until nothing moves, both before and after it. Things
 * are found by their text or label. If there are several, the last one is taken, or the one at the index `place`. For what has no
 * text or label, and for what is inside a web page, pass a locator: `await tap(app.getByRole('link'), 0)`.
 */
export const useFinger = (page: Page) => {
  const app = appOn(page);
  const inSight = inSightOn(page);
  const see = (name: string | RegExp, place = -1) =>
    app
      .getByText(name, {exact: true})
      .or(app.getByLabel(name, {exact: true}))
      .and(inSight)
      .nth(place);

  /** Waits for a short message that disappears by itself. Returns all such messages since the last touch. */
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

  let places: string | undefined;
  /** Waits until nothing moves any more. */
  const settle = async () => {
    places = await app.locator(':root').evaluate(standStill);
  };
  /** Waits until the target is there and nothing moves. A server's answer may have moved things since the last touch. */
  const reach = async (target: Locator) => {
    await target.waitFor();
    await app.locator(':root').evaluate(standStill, places);
    return target;
  };

  const find = (what: string | RegExp | Locator, place = -1) =>
    typeof what === 'string' || what instanceof RegExp ? see(what, place) : what.nth(place);

  let tappedAt = 0;
  const tap = async (what: string | RegExp | Locator, place?: number) => {
    // The app takes two quick taps for one, so this waits until the next tap counts.
    await page.waitForTimeout(Math.max(0, tappedAt + PAIR_MS - Date.now()));
    await (await reach(find(what, place))).tap();
    tappedAt = Date.now();
    await settle();
  };

  /** Fills in the field with this label or, if it has no label, with this placeholder. */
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

  /** Taps twice so quickly that it must count as one tap. Doesn't wait for the page in between. */
  const tapTwice = async (what: string | RegExp | Locator, place?: number) => {
    const {x = 0, y = 0, width = 0, height = 0} = (await (await reach(find(what, place))).boundingBox()) ?? {};
    const once = () => Promise.all([touch('touchStart', {x: x + width / 2, y: y + height / 2}), touch('touchEnd')]);
    const first = once();
    await page.waitForTimeout(100);
    await Promise.all([first, once()]);
    tappedAt = Date.now();
    await settle();
  };

  /** Drags over the screen. The finger stops before it leaves the screen; with `isFling` it leaves at full speed. */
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
  // The size of a phone's screen.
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
    // Removes from the servers what earlier journeys have saved there.
    await fetch(`http://localhost:${port}/sandbox/reset`, {method: 'POST'});
    await context.addInitScript(keepMessages);
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.message));
    // If a view fails to draw, the app goes on without it, and the error can only be seen here.
    page.on('console', (message) => {
      if (message.type() === 'error' && !message.text().startsWith('Failed to load resource')) {
        errors.push(message.text());
      }
    });
    await use(async (query = '/') => {
      await page.goto(ADDRESS + query);
      return appOn(page);
    });
    const faults = await fetch(`http://localhost:${port}/sandbox/faults`);
    expect([...errors, ...(await faults.json())]).toEqual([]);
  },
});

export {expect};
