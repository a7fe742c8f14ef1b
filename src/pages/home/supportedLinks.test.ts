import {isSupportZfjlUrl, isWeixinUrl} from './supportedLinks';

test.each([
  ['https://mp.weixin.qq.com/s/abc', true],
  ['http://mp.weixin.qq.com/s/abc', true],
  ['https://page.om.qq.com/page/abc', true],
  ['https://page.om.qq.com/other/abc', false],
  ['https://localhost:8080/finance/#/showpage/7', true],
  ['https://localhost:8080/finance/#/other/7', false],
  ['https://localhost:8080/community/m/post/articleShare/articleshare.html?id=7', true],
  ['https://a.mp.weixin.qq.com/s/abc', false],
  ['https://mp.weixin.QQ.com/s/abc', false],
  ['https://example.com/?u=https://mp.weixin.qq.com/s/abc', false],
  [' https://mp.weixin.qq.com/s/abc', false],
  ['mp.weixin.qq.com/s/abc', false],
  ['', false],
])('%j can be edited: %s', (text, isSupported) => {
  expect(isSupportZfjlUrl(text)).toBe(isSupported);
});

test.each([
  ['https://mp.weixin.qq.com/s/abc', true],
  ['http://page.om.qq.com/page/abc', true],
  ['https://localhost:8080/finance/#/showpage/7', false],
  ['https://notqq.com/', false],
  ['https://example.com/mp.weixin.qq.com/', false],
])('%s is of the chat app: %s', (url, isOfChatApp) => {
  expect(isWeixinUrl(url)).toBe(isOfChatApp);
});
