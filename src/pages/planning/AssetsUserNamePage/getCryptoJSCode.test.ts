/*
 * Pins the code for fixed inputs, so a changed hashing order gets noticed.
 */
import {getCryptoJSCode} from './getCryptoJSCode';

test('the code is the one that the servers expect', () => {
  expect(getCryptoJSCode('abc', '0'.repeat(32), '7', 1)).toBe(
    'f63a0c339ea45bc30bdad8ac4b116199e7b344ca6f200c9d9d17876df48fb830',
  );
});
