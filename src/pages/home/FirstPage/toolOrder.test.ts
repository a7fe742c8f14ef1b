import {JISUANQI, YUQING} from '../../../core/HomeToolCatalog';
import {toolsOf} from './toolOrder';

test('stored tools that repeat, or are none, fill no places', () => {
  const stored = [{code: 'YQJK'}, null, {code: 'YQJK'}, {code: {toString: 1}}, {code: 'toString'}, {code: 'DTJSQ'}];
  expect(toolsOf(stored)).toEqual([YUQING, JISUANQI]);
});
