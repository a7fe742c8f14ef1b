import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {doClearLenovoState} from '../state/InputLenovoReducer';
import {reducers} from '../state/reducers';
import {doLenovoServerQuery} from './LenovoQuery';

const realFetch = globalThis.fetch;
afterEach(() => {
  globalThis.fetch = realFetch;
});

const openStore = () => createStore(reducers, applyMiddleware(thunk));
const shown = (store: ReturnType<typeof openStore>) => store.getState().InputLenovoReducer.displayList;

/** Answers each question after so many ms with suggestions that begin with it. */
const answerAfter = (delays: Record<string, number>, status_code: unknown = 0) => {
  globalThis.fetch = async (address) => {
    const query = new URL(String(address)).searchParams.get('query') ?? '';
    await new Promise((resolve) => setTimeout(resolve, delays[query]));
    const lenovo = [1, 2, 3, 4].map((i) => ({display_sug: `${query}${i}`, click_sug: query}));
    return Response.json({status_code, answer: [{lenovo}]});
  };
};

test('only the newest text gets suggestions, three at most, and none come after the user has stopped typing', async () => {
  answerAfter({基: 500, 基金: 100});
  const store = openStore();
  store.dispatch(doLenovoServerQuery('基'));
  store.dispatch(doLenovoServerQuery('基金'));
  await jest.advanceTimersByTimeAsync(1000);
  expect(shown(store)).toEqual(['基金1', '基金2', '基金3']);
  store.dispatch(doLenovoServerQuery('基'));
  store.dispatch(doClearLenovoState());
  await jest.advanceTimersByTimeAsync(1000);
  expect(shown(store)).toEqual([]);
});

test('only the number 0 is a success', async () => {
  answerAfter({基金: 0}, '0');
  const store = openStore();
  store.dispatch(doLenovoServerQuery('基金'));
  await jest.advanceTimersByTimeAsync(100);
  expect(shown(store)).toEqual([]);
});

test.each([
  [{display_sug: '基金', click_sug: null}, '基金'],
  [{display_sug: '基金'}, '基金'],
  [{display_sug: '基金', click_sug: ''}, ''],
])('%j puts "%s" into the field', async (suggestion, question) => {
  globalThis.fetch = async () => Response.json({status_code: 0, answer: [{lenovo: [suggestion]}]});
  const store = openStore();
  store.dispatch(doLenovoServerQuery('基'));
  await jest.advanceTimersByTimeAsync(100);
  expect(store.getState().InputLenovoReducer.clickList).toEqual([question]);
});
