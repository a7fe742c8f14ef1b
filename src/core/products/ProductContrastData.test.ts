import {Toast} from '../../tessara/Toast';
import {MSG_PRODUCTCONTRAST} from '../EventNames';
import {hearEvent} from '../events';
import {
  addContrastData,
  fetchContrastDataCount,
  fetchContrastList,
  ifExistenceData,
  removeContrastData,
  resetContrastData,
} from './ProductContrastData';

test('the basket holds four products, knows them with and without their market, and tells of each change', () => {
  const heard: string[] = [];
  hearEvent(MSG_PRODUCTCONTRAST, ({code}) => heard.push(code));
  const toast = jest.spyOn(Toast, 'show').mockReturnValue(undefined);

  for (const code of ['1.OF', '2', '3', '4', '5']) {
    addContrastData({code});
  }
  expect(toast.mock.calls).toEqual([['最多可添加四个对比产品～']]);
  expect(fetchContrastDataCount()).toBe(4);

  const known = {code: '1.SZ'};
  expect([ifExistenceData(known), known.code, ifExistenceData({code: '5'})]).toEqual([true, '1', false]);

  removeContrastData({code: '5'});
  removeContrastData({code: '2.OF'}, true);
  expect(heard).toEqual(['1.OF', '2', '3', '4']);
  jest.advanceTimersByTime(111);
  expect(heard.slice(4)).toEqual(['2']);

  fetchContrastList().pop();
  expect(fetchContrastList().map(({code}) => code)).toEqual(['1', '3', '4']);
  const bringBack = resetContrastData();
  expect(fetchContrastList()).toEqual([]);
  addContrastData({code: '6'});
  bringBack();
  expect(fetchContrastDataCount()).toBe(3);
});
