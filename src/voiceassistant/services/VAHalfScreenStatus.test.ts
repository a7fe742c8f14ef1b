import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {halfScreenConfig, initHalfScreenStatus} from './VAHalfScreenStatus';

test.each([
  ['a page', '{"seq":12,"title":"大家在问","data":"[1,2]"}', ['seq_12', '大家在问', [1, 2], 'seq_12.zhushou']],
  ['no page', '', [undefined, undefined, undefined, 'zhushou']],
  ['no JSON', 'seq=1', [undefined, undefined, undefined, 'zhushou']],
  ['broken data', '{"data":"[1,"}', [undefined, undefined, undefined, 'zhushou']],
])('the half screen begins with what the host names: %s', (_, firstPageInfo, shown) => {
  VAGlobalStatus.hostConfig = {...VAGlobalStatus.hostConfig, firstPageInfo};
  initHalfScreenStatus();
  const {seq, title, data, cbasStart} = halfScreenConfig;
  expect([seq, title, data, cbasStart]).toEqual(shown);
});
