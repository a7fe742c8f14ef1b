// npm run bench: how fast the app starts and scrolls on a slow phone, and how big it is. Most results come with one to compare.
import {mkdirSync, readFileSync, statSync, writeFileSync} from 'node:fs';
import type {AddressInfo} from 'node:net';
import type {Browser, Page} from '@playwright/test';
import {ADDRESS, launchBrowser, signIn} from '../e2e/app';
import {serve} from '../sandbox/serve';
import {FUND_TYPES} from '../src/pages/product/PublicFundsPage/publicFundQuery';
import {build, buildPhone, bundle} from './build';
import {installBrowser} from './install';
import {benchLifeCurve} from './lifeCurve';
import {lateFrames, scroll} from './scroll';

const median = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

/** Makes a page like the app's that runs another entry file. */
const buildPage = (entry: string, folder: string) => {
  mkdirSync(folder, {recursive: true});
  bundle('web', entry, `${folder}/index.js`, '--assets-dest', folder);
  const page = readFileSync('build/web/index.html', 'utf8');
  writeFileSync(
    `${folder}/index.html`,
    page.replace(/<script src.*<\/script>/, '<script src="/index.js" defer></script>'),
  );
};

const open = async (folder: string) => {
  const server = await serve(0, {folder});
  const {port} = server.address() as AddressInfo;
  const browser = await launchBrowser(port);
  return {browser, port, close: () => Promise.all([browser.close(), server.close()])};
};

/** A page of a phone whose processor is four times slower than this one. */
const openSlowPage = async (browser: Browser, isSignedIn = false) => {
  const context = await browser.newContext({viewport: {width: 375, height: 812}, hasTouch: true});
  if (isSignedIn) {
    await signIn(context);
  }
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', {rate: 4});
  // As in production, where nothing is logged.
  await page.addInitScript("localStorage.setItem('openLog', 'false')");
  return {page, session, close: () => context.close()};
};

/** How often a finger pulls at a long list. */
const PULLS = 40;

const NEWS_ROW = "[...document.querySelectorAll('[role=link]')].some(({textContent}) => textContent.includes('⋅'))";

/** Milliseconds from opening the page to the first frame in which `isThere` holds. */
const timeToDraw = async (browser: Browser, isThere: string, isSignedIn = false) => {
  const {page, close} = await openSlowPage(browser, isSignedIn);
  await page.addInitScript(`(function look() {
    if (${isThere}) {
      console.log('drawn', performance.now());
    } else {
      requestAnimationFrame(look);
    }
  })()`);
  // The page reports the time itself. If Playwright asked for it, its scripts would run during the start, and slow it down.
  const drawn = page.waitForEvent('console', (message) => message.text().startsWith('drawn'));
  await page.goto(`${ADDRESS}/app?statusBar=32`);
  const [, time] = (await drawn).text().split(' ');
  await close();
  return Number(time);
};

/** Scrolls through one of the gallery's lists. */
const scrollList = async (browser: Browser, list: string, row: string, times: number) => {
  const {page, session, close} = await openSlowPage(browser);
  await page.goto(`${ADDRESS}/app?show=List&list=${list}`);
  await page.waitForSelector(row);
  await page.waitForTimeout(3000);
  const time = await scroll(session, times);
  const rows = await page.locator(row).count();
  await close();
  return {time, rows};
};

/** Scrolls through the news of the home tab, which are loaded on the way. */
const scrollNews = async (browser: Browser) => {
  const {page, session, close} = await openSlowPage(browser);
  await page.goto(`${ADDRESS}/app?statusBar=32`);
  await page.waitForFunction(NEWS_ROW);
  await page.waitForTimeout(3000);
  const time = await scroll(session, PULLS);
  await close();
  return time;
};

/** Repeats the servers' funds under other codes, until there are a thousand. */
const multiplyFunds = (page: Page, port: number) =>
  page.route('**/query_publicfund', async (route) => {
    const question = route.request().postDataJSON();
    const number: number = question.page_num;
    const response = await route.fetch({
      url: route.request().url().replace(new URL(ADDRESS).host, `127.0.0.1:${port}`),
      postData: JSON.stringify({...question, page_num: number % 3}),
    });
    const answer = await response.json();
    const rows: {基金代码: string}[] = number < 100 ? answer.data : [];
    await route.fulfill({
      response,
      json: {...answer, data: rows.map((row) => ({...row, 基金代码: `${row.基金代码}${number}`}))},
    });
  });

const FUND_ROW = '[aria-label=诊断]';

/** Turns through all kinds of public funds, then scrolls through a thousand of them. */
const readFunds = async ({browser, port}: {browser: Browser; port: number}) => {
  const {page, session, close} = await openSlowPage(browser, true);
  await multiplyFunds(page, port);
  await page.goto(`${ADDRESS}/app?statusBar=32`);
  await page.getByRole('tab', {name: '数据'}).tap();
  await page.getByRole('button', {name: '公募基金'}).tap();
  await page.waitForSelector(FUND_ROW);
  await page.waitForTimeout(3000);
  const turning = await lateFrames(page, async () => {
    for (const kind of [...FUND_TYPES.slice(1), ...FUND_TYPES.slice(0, 1)]) {
      await page.getByRole('tab', {name: kind, exact: true}).tap();
      await page.waitForTimeout(900);
    }
  });
  const time = await scroll(session, PULLS);
  const rows = await page.locator(FUND_ROW).count();
  await close();
  return {turning, time, rows};
};

const RESULT_STAR = '[aria-label=添加自选]';

/** Scrolls through a thousand funds that the screener has found, then across their columns. */
const readResults = async (browser: Browser) => {
  const {page, session, close} = await openSlowPage(browser, true);
  await page.goto(`${ADDRESS}/app?statusBar=32`);
  await page.getByRole('button', {name: '更多'}).tap();
  await page.getByRole('button', {name: '基金检索'}).last().tap();
  await page.getByText('我知道了').tap();
  await page.waitForSelector(RESULT_STAR);
  await page.waitForTimeout(3000);
  const time = await scroll(session, PULLS);
  const rows = await page.locator(RESULT_STAR).count();
  const across = await scroll(session, 8, true);
  await close();
  return {time, rows, across};
};

const benchStart = async () => {
  buildPage('tools/oneWord/web.js', 'build/oneWord');
  const [app, oneWord] = [await open('build/web'), await open('build/oneWord')];
  const times = {home: [] as number[], news: [] as number[], oneWord: [] as number[]};
  for (let i = 0; i < 11; i += 1) {
    times.home.push(await timeToDraw(app.browser, "document.querySelector('[role=tab]')", true));
    times.news.push(await timeToDraw(app.browser, NEWS_ROW));
    times.oneWord.push(await timeToDraw(oneWord.browser, "document.querySelector('#root [dir]')"));
  }
  const scrolled = await scrollNews(app.browser);
  await app.close();
  await oneWord.close();
  const [home, news, word] = [median(times.home), median(times.news), median(times.oneWord)];
  console.log(
    `Home tab drawn after ${home.toFixed(0)} ms, one word after ${word.toFixed(0)} ms: ${(home / word).toFixed(2)} times as long`,
  );
  console.log(
    `First news row drawn after ${news.toFixed(0)} ms. Scrolling the news: ${scrolled.toFixed(0)} ms of processor time a pull`,
  );
};

/** Types a word letter by letter: how long after the last one the first hit is drawn, and what the servers are asked. */
const search = async (browser: Browser) => {
  const {page, close} = await openSlowPage(browser, true);
  await page.goto(`${ADDRESS}/app?statusBar=32`);
  await page.getByRole('search').filter({visible: true}).first().tap();
  const box = page.getByPlaceholder(/^搜产品/);
  await box.waitFor();
  await page.waitForTimeout(1000);
  const questions: string[] = [];
  page.on('request', (request) => request.method() === 'POST' && questions.push(request.url()));
  await box.pressSequentially('人工智能', {delay: 120});
  const typed = Date.now();
  await page
    .getByRole('link', {name: /人工智能/})
    .first()
    .waitFor();
  const time = Date.now() - typed;
  await page.waitForTimeout(1000);
  await close();
  return {time, count: questions.filter((url) => url.includes('search_products')).length};
};

const benchSearch = async () => {
  const app = await open('build/web');
  const runs: Awaited<ReturnType<typeof search>>[] = [];
  for (let i = 0; i < 5; i += 1) {
    runs.push(await search(app.browser));
  }
  await app.close();
  const [time, count] = [median(runs.map((run) => run.time)), median(runs.map((run) => run.count))];
  console.log(
    `First hit drawn ${time} ms after the last letter typed, with ${count} questions to the servers for all tabs`,
  );
};

const describe = (runs: {time: number; rows: number}[]) =>
  `${median(runs.map(({time}) => time)).toFixed(0)} ms of processor time a pull with ${median(runs.map(({rows}) => rows))} rows held`;

const benchLists = async () => {
  buildPage('e2e/gallery/index.js', 'build/gallery');
  const [app, gallery] = [await open('build/web'), await open('build/gallery')];
  const ours: Awaited<ReturnType<typeof scrollList>>[] = [];
  const plain: typeof ours = [];
  const funds: Awaited<ReturnType<typeof readFunds>>[] = [];
  const plainFunds: typeof ours = [];
  const results: Awaited<ReturnType<typeof readResults>>[] = [];
  for (let i = 0; i < 5; i += 1) {
    ours.push(await scrollList(gallery.browser, 'long', '[data-testid=row]', 8));
    plain.push(await scrollList(gallery.browser, 'plain', '[data-testid=row]', 8));
  }
  console.log(`Scrolling 5,000 rows: ${describe(ours)}, the platform's own list ${describe(plain)}`);
  for (let i = 0; i < 3; i += 1) {
    funds.push(await readFunds(app));
    results.push(await readResults(app.browser));
    plainFunds.push(await scrollList(gallery.browser, 'funds', FUND_ROW, PULLS));
  }
  await app.close();
  await gallery.close();
  console.log(`Scrolling 1,000 funds: ${describe(funds)}, the platform's own list ${describe(plainFunds)}`);
  console.log(
    `Scrolling 1,000 results of the screener: ${describe(results)}, across their columns ${median(results.map(({across}) => across)).toFixed(0)} ms`,
  );
  console.log(
    `Turning through the kinds of funds: ${median(funds.map(({turning}) => turning)).toFixed(1)} % of the frames late`,
  );
};

/** The taps that lead to the ruler of a client's salary. */
const TO_RULER = [
  ...['更多', '财务诊断', '财务诊断模版', /.的财务诊断$/, '点击查看', '全部使用默认值', '完成', '计算'],
  ...['设置', '收入设置', '工资等固定收入标尺'],
];

/** A phone draws the chart in another process, so here it is drawn by nobody. */
const EMPTY_CHART = `<div id="main"></div>
<script>window.echarts = {init: () => new Proxy({}, {get: () => () => {}})}</script>`;

/** Drags the ruler to and fro, below the curve that follows it. */
const dragRuler = async (browser: Browser) => {
  const {page, session, close} = await openSlowPage(browser, true);
  await page.route('**/tpl.*.html', (route) => route.fulfill({contentType: 'text/html', body: EMPTY_CHART}));
  await page.goto(`${ADDRESS}/app?statusBar=32`);
  for (const name of TO_RULER) {
    const named = page.getByText(name, {exact: true}).or(page.getByLabel(name, {exact: true}));
    await named.filter({visible: true}).last().tap();
    await page.waitForTimeout(1000);
  }
  const ruler = await page.getByRole('slider').boundingBox();
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x === undefined ? [] : [{x, y: (ruler?.y ?? 0) + 20}],
    });
  const late = await lateFrames(page, async () => {
    await touch('touchStart', 180);
    for (let i = 0; i < 300; i += 1) {
      // Not awaited: a real finger doesn't wait for the page.
      touch('touchMove', 180 + 120 * Math.sin(i / 20)).catch(() => {});
      await page.waitForTimeout(16);
    }
    await touch('touchEnd');
  });
  await close();
  return late;
};

const benchRuler = async () => {
  const app = await open('build/web');
  const late = [await dragRuler(app.browser), await dragRuler(app.browser), await dragRuler(app.browser)];
  await app.close();
  console.log(`Dragging a ruler below the curve of a client's life: ${median(late).toFixed(1)} % of the frames late`);
};

const benchSize = () => {
  build('phone');
  buildPhone('build/phone/oneWord.bundle', 'tools/oneWord/phone.js');
  const [app, oneWord] = ['index', 'oneWord'].map((name) =>
    (statSync(`build/phone/${name}.hbc`).size / 1e6).toFixed(2),
  );
  console.log(`Phone bundle ${app} MB, that of one word ${oneWord} MB`);
};

const main = async () => {
  installBrowser();
  build('web');
  await benchStart();
  await benchLists();
  await benchSearch();
  await benchRuler();
  benchSize();
  benchLifeCurve();
};

main();
