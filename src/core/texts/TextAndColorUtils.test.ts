import {filterInvalidChar, haveEmojiInstring, isEmojiCharacterInstring, trans} from './TextAndColorUtils';

test.each([
  ['稳健增值 50%（2026）·A，“新”。', ''],
  ['', ''],
  ['稳健😀', '😀'],
  ['5％', '％'],
  ['㐀', '㐀'],
])('in "%s", "%s" is not accepted', (text, refused) => {
  expect([filterInvalidChar(text), haveEmojiInstring(text)]).toEqual([text.replace(refused, ''), refused !== '']);
});

test('an absent text holds nothing that is refused', () => {
  expect([undefined, null].map(haveEmojiInstring)).toEqual([false, false]);
});

test.each([
  ['备忘😀记', true],
  ['备忘🤔记', false],
  ['1⃣', true],
  ['☀', true],
  ['☻', false],
  ['晴☀天', false],
  ['晴☀️天', true],
  ['', false],
])('an emoji in "%s": %p', (text, isOne) => {
  expect(isEmojiCharacterInstring(text)).toBe(isOne);
});

test.each([
  [1024, '1024B'],
  [1025, '1.00KB'],
  [1048576, '1024.00KB'],
  [1048577, '1.00M'],
])('%p bytes are %s', (bytes, text) => {
  expect(trans(bytes)).toBe(text);
});
