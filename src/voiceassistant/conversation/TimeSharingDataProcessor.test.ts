import AsyncStorage from '@react-native-async-storage/async-storage';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../sandbox/playSandbox';
import {reducers} from '../state/reducers';
import {type StockInfo, VAGlobalStatus} from '../state/VAGlobalStatus';
import {queryTimeSharingConfig} from './TimeSharingDataProcessor';

playSandbox();
beforeEach(() => AsyncStorage.clear());

const ask = (stock: StockInfo) => {
  VAGlobalStatus.hostConfig = {...VAGlobalStatus.hostConfig, stockInfo: stock};
  return createStore(reducers, applyMiddleware(thunk)).dispatch(queryTimeSharingConfig('waiting'));
};

test.each<[string, StockInfo, boolean]>([
  ['at its upper limit', {currentPrice: '11.0', limitUp: '11.0', sell: '0', riseValue: '3%'}, true],
  [
    'at its upper limit, but still for sale',
    {currentPrice: '11.0', limitUp: '11.0', sell: '9', riseValue: '3%'},
    false,
  ],
  ['at its lower limit', {currentPrice: '9.0', limitUp: '11.0', limitDown: '9.0', buy: '0', riseValue: '-3%'}, true],
  ['far down', {riseValue: '-6.12%'}, true],
  ['far up', {riseValue: '7.3%'}, true],
  ['hardly moving', {riseValue: '-4.9%'}, false],
  ['without a rise', {riseValue: '7.3'}, false],
])('a stock %s', async (_name, stock, isAskedAbout) => {
  expect(await ask(stock)).toBe(isAskedAbout);
  // The questions are offered only once a day.
  expect(await ask(stock)).toBe(false);
});
