/*
 * Checks the address that moreAddressOf builds for a bubble, case by case. Each case sets the
 * source, the url and perhaps a first part, while the question stays the same. An address that is
 * neither a search nor on the test host must come back unchanged.
 */
import {IQUORRA, ZHENGU} from '../language/VASources';
import {QuoRra, QuoRraTest} from '../language/VAUrls';
import {moreAddressOf} from './moreAddress';

const SEARCH = 'https://search/stockpick/search?w=1';
/**
 * The content is a JSON text, since recordIn parses it. Null and blank names are there to be
 * skipped.
 */
const part = (names: unknown[], condition_id?: string) => ({
  type: '1',
  content: {condition_id, content: JSON.stringify({analyze_data: {data: names.map((name) => ({name}))}})},
});

// "A&B>5%" first becomes "A&B>5%25" and then "A%26B%3E5%2525". Without conditions the token is
// left out too, even though the part has an id.
test.each([
  ['the question', IQUORRA, SEARCH, undefined, `${QuoRra}q=A%26B%3E5%2525&isShowBack=false&queryType=stock`],
  [
    'what was understood of it',
    IQUORRA,
    SEARCH,
    part([' 市盈率<20 ', null, '涨幅>5%'], 'c&1'),
    `${QuoRra}q=${encodeURIComponent('市盈率<20;涨幅>5%25')}&token_id=c%261&isShowBack=false&queryType=stock`,
  ],
  [
    'the question, where nothing was understood',
    IQUORRA,
    SEARCH,
    part([], 'c1'),
    `${QuoRra}q=A%26B%3E5%2525&isShowBack=false&queryType=stock`,
  ],
  [
    'the test host',
    IQUORRA,
    `${QuoRraTest}x`,
    undefined,
    `${QuoRraTest}q=A%26B%3E5%2525&isShowBack=false&queryType=stock`,
  ],
  ['a diagnosis', ZHENGU, SEARCH, undefined, `${QuoRra}q=A%26B%3E5%2525&isShowBack=false`],
  ['another page', IQUORRA, 'https://other/page', undefined, 'https://other/page'],
])('an answer goes on at a page with %s', (_, source, url, first, address) => {
  const bubble = {bubbleId: 'b', bubbleType: '2', source, url, question: 'A&B>5%', domainType: 'stock'};
  expect(moreAddressOf(bubble, first)).toBe(address);
});
