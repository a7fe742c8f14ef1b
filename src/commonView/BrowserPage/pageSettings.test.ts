import {statusBarHeight} from '../../tessara/ScreenMetrics';
import {type BrowserPageParams, type PageSettings, pageSettings, withoutShareMarker} from './pageSettings';

const page = 'https://example.com/a';
const status = `statusHeight=${statusBarHeight()}`;

test.each<[string, BrowserPageParams, Partial<PageSettings>]>([
  ['no query', {url: page}, {url: `${page}?bottomBarHeight=0`, appTitleBarSet: 1, hideHead: false, showShare: 1}],
  ['heights that the address has already', {url: `${page}?bottomBarHeight=9`}, {url: `${page}?bottomBarHeight=9`}],
  [
    'a page under the status bar',
    {url: page, hideHead: true, hideStatus: true},
    {url: `${page}?${status}&bottomBarHeight=0`, appTitleBarSet: 0, hideHead: true, hideStatus: true},
  ],
  [
    'a clear title bar',
    {url: `${page}?appTitleBarSet=2`},
    {url: `${page}?appTitleBarSet=2&${status}&bottomBarHeight=0`, appTitleBarSet: 2, hideHead: false, hideStatus: true},
  ],
  ['an ordinary bar keeps the status bar', {url: `${page}?appTitleBarSet=1&sysStatusBarSet=0`}, {hideStatus: false}],
  [
    'the address overrides the parameters',
    {url: `${page}?appTitleBarSet=1&showShare=0`, hideHead: true},
    {hideHead: false, appTitleBarSet: 1, showShare: 0},
  ],
  [
    'an unknown bar is none, but the page counts as having one',
    {url: `${page}?appTitleBarSet=x`},
    {hideHead: false, appTitleBarSet: Number.NaN},
  ],
  [
    'a packaged page has no query to read',
    {url: 'file:///android_asset/a.html?appTitleBarSet=0'},
    {url: 'file:///android_asset/a.html?appTitleBarSet=0&bottomBarHeight=0', appTitleBarSet: 1},
  ],
  ['nothing to show', {hideHead: true}, {url: '', hideHead: false, appTitleBarSet: 1}],
])('%s', (_case, params, expected) => {
  expect(pageSettings(params)).toMatchObject(expected);
});

test.each([
  [`${page}?a=1&noShare=1`, `${page}?a=1`],
  [`${page}?noShare=1&a=1`, `${page}?a=1`],
  [`${page}?noShare=1`, page],
  [`${page}?a=1&noShare=1#/b`, `${page}?a=1#/b`],
  [`${page}?noShare=10`, `${page}?noShare=10`],
])('%s loses its share marker', (url, expected) => {
  expect(withoutShareMarker(url)).toBe(expected);
});
