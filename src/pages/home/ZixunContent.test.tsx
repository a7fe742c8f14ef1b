import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {playSandbox} from '../../../sandbox/playSandbox';
import type {ZixunItem} from '../../core/api/news';
import {parseDate} from '../../core/texts/dates';
import {ZixunContent} from './ZixunContent';

const play = playSandbox();

const item: ZixunItem = {
  seq: '680200001',
  title: '养老的钱怎么准备',
  source: '川流网',
  create_time: '',
  picture: '',
  type: '',
  is_kyc: 'N',
};

const textsOf = (node: unknown): string[] => {
  if (typeof node === 'string') {
    return [node];
  }
  const {type, children} = (node ?? {}) as {type?: string; children?: unknown[]};
  const texts = (children ?? []).flatMap(textsOf);
  return type === 'Text' ? [texts.join('')] : texts;
};

test.each<[Partial<ZixunItem>, string[]]>([
  [{}, ['川流网']],
  [{type: '推荐', source: '珠江金融时报网络版'}, ['[精选]', '珠江金融时报网络版']],
  [{type: '投教', is_kyc: 'Y', source: '珠江金融时报网络版的副刊'}, ['[投教]', 'KYC', '珠江金融时报网络版']],
  [{create_time: String(parseDate('2026-03-01 09:00').getTime() / 1000)}, ['川流网 ⋅ 2小时前']],
])('the line below the title for %j', (fields, facts) => {
  jest.setSystemTime(parseDate('2026-03-01 11:30'));
  render(ZixunContent.renderSameNewsItem({...item, ...fields}));
  expect(textsOf(screen.toJSON())).toEqual([item.title, ...facts]);
});

test('an article that is opened is counted', async () => {
  const navigate = jest.fn();
  render(ZixunContent.renderSameNewsItem(item, 'ventaro_huati_xiangqing', navigate, false, 'zuixindianji'));
  fireEvent.press(screen.getByRole('link'));
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(navigate).toHaveBeenCalledWith('ZixunPage', {seq: item.seq, picUrl: '', isFirst: false, kyc: 0});
  expect(play.received.weblog).toMatchObject([{id: `seq_${item.seq}`}]);
});
