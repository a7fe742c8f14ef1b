/*
 * Runs `queryKLineData` with the real reducers and a stubbed `fetch`, and checks what the card's
 * entry in the store holds afterwards. The entry has to be added before the query, which finds it
 * again by bubble and index.
 */
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {doAddKLineConfig} from '../state/KLineConfigReducer';
import {reducers} from '../state/reducers';
import {queryKLineData} from './KLineDataProcessor';

/**
 * The tags vary in case and the values stand on separate lines, so the pattern must ignore case
 * and match across line breaks.
 */
const record = (tag = 'Value') =>
  `<record>${['20261201', '10.00', '10.50', '9.80', '10.20'].map((value) => `<${tag}>${value}</${tag}>`).join('\n')}</record>`;

// Two candles are filled up with 31 empty rows to make 33, while 40 are kept without fillers or
// cuts.
test.each([
  ['few candles', new Response(record() + record('VALUE')), 'NEW_REQUEST_SUCCESS', 33, 2],
  ['many candles', new Response(record().repeat(40)), 'NEW_REQUEST_SUCCESS', 40, 40],
  ['records that hold nothing', new Response('<Record></Record>'), 'NEW_REQUEST_FAILED', 0, 0],
  ['a web page', new Response('<html></html>'), 'NEW_REQUEST_FAILED', 0, 0],
  ['a failure', new Response(record(), {status: 500}), 'NEW_REQUEST_FAILED', 0, 0],
])('a card gets %s', async (_, response, state, rows, candles) => {
  globalThis.fetch = async () => response;
  const store = createStore(reducers, applyMiddleware(thunk));
  store.dispatch(doAddKLineConfig('card', 0));
  await store.dispatch(queryKLineData('card', '300033', '33', 0));
  const [card] = store.getState().KLineConfigReducer.klineConfigList;
  expect(card?.klineConfig).toMatchObject({successfulRequest: state, effectDataNum: candles});
  expect(card?.klineConfig.data).toHaveLength(rows);
  if (candles > 0) {
    // After the place come the lowest and highest price. The date is left out of them, or 20261201
    // would be the highest.
    expect(card?.klineConfig.data[0]).toEqual(['20261201', '10.00', '10.50', '9.80', '10.20', 0, 9.8, 10.5]);
  }
});

test('an answer that comes after its card has asked again changes nothing', async () => {
  // Holds the answers back, so that the test can give the second one first.
  const answers: ((response: Response) => void)[] = [];
  globalThis.fetch = () => new Promise((resolve) => answers.push(resolve));
  const store = createStore(reducers, applyMiddleware(thunk));
  const ask = () => {
    store.dispatch(doAddKLineConfig('card', 0));
    return store.dispatch(queryKLineData('card', '300033', '33', 0));
  };
  const asked = [ask(), ask()];
  answers[1]?.(new Response(record()));
  await asked[1];
  // If this late failure counted, it would replace the candle that the card already shows.
  answers[0]?.(new Response('', {status: 500}));
  await asked[0];
  expect(store.getState().KLineConfigReducer.klineConfigList).toMatchObject([
    {klineConfig: {successfulRequest: 'NEW_REQUEST_SUCCESS', effectDataNum: 1}},
  ]);
});
