import {JISUANQI, YUQING} from '../../../core/HomeToolCatalog';
import {toolsOf} from './toolOrder';

test('stored tools that are repeated or unknown are left out', () => {
  const stored = [{code: 'YQJK'}, null, {code: 'YQJK'}, {code: {toString: 1}}, {code: 'toString'}, {code: 'DTJSQ'}];
  expect(toolsOf(stored)).toEqual([YUQING, JISUANQI]);
});
