import {contentOf} from './contentOf';

test.each([
  ['早报 |', null],
  ['早报 | ', {category: '早报', name: '早报已下架'}],
  ['早报 |今日要闻', {category: '早报', name: '今日要闻'}],
  ['今日要闻', null],
  [undefined, null],
])('%j', (description, content) => {
  expect(contentOf(description)).toEqual(content);
});
