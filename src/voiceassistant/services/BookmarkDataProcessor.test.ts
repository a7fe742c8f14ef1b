import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {playSandbox} from '../../../sandbox/playSandbox';
import {GlobalData} from '../../core/GlobalData';
import {Toast} from '../../tessara/Toast';
import {STATE_REQUEST_FAILED, STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {secretOf} from '../state/GlobalConfigReducer';
import {reducers} from '../state/reducers';
import {VAGlobalStatus} from '../state/VAGlobalStatus';
import {addBookmarkData, deleteBookmarkData, queryForBookmarkData} from './BookmarkDataProcessor';

playSandbox();
afterEach(() => jest.restoreAllMocks());

/** Loads the saved questions from a server that answers this. */
const load = async (answer: string, whileAsked = () => {}) => {
  globalThis.fetch = async () => {
    whileAsked();
    return new Response(answer);
  };
  const {dispatch, getState} = createStore(reducers, applyMiddleware(thunk));
  dispatch(queryForBookmarkData());
  await jest.advanceTimersByTimeAsync(0);
  const {state, data} = getState().BottomSuggestionReducer.bookmarkData;
  return [state, data.length];
};

test('of the questions saved since the list was loaded, one can be deleted alone', async () => {
  jest.replaceProperty(VAGlobalStatus, 'hostConfig', {
    ...VAGlobalStatus.hostConfig,
    userid: 'u',
    secret: secretOf('u'),
  });
  const {dispatch, getState} = createStore(reducers, applyMiddleware(thunk));
  const rows = () => getState().BottomSuggestionReducer.bookmarkData.data;
  await dispatch(queryForBookmarkData());
  const before = rows().map(({question}) => question);
  for (const question of ['甲', '乙']) {
    await dispatch(addBookmarkData(question, question));
    // The server makes the ids from the time.
    await jest.advanceTimersByTimeAsync(10);
  }
  await dispatch(deleteBookmarkData(rows().slice(-1)));
  for (const load of [async () => {}, () => dispatch(queryForBookmarkData())]) {
    await load();
    expect(rows().map(({question}) => question)).toEqual([...before, '甲']);
  }
});

const KEPT = {question: '大盘', question_id: 1};
const ONE = '{"code":"0","result":[{"question":"大盘","question_id":1}]}';

test.each([
  ['a list', ONE, [STATE_REQUEST_SUCCESS, 1]],
  ['no list: there are none', '{}', [STATE_REQUEST_SUCCESS, 0]],
  ['records without a text', '{"code":0,"result":[{"question":{"a":1}},{}]}', [STATE_REQUEST_SUCCESS, 0]],
  ['a refusal', '{"code":401,"message":"签名错误"}', [STATE_REQUEST_FAILED, 0]],
  ["a hotel's login", '<html></html>', [STATE_REQUEST_FAILED, 0]],
])('a server that answers %s', async (_, answer, shown) => {
  expect(await load(answer)).toEqual(shown);
});

test('a list that comes after its user has signed out is not shown, and nobody waits for it any more', async () => {
  const signOut = () => {
    GlobalData.userInfo = {userId: 'B', userName: 'b'};
  };
  expect(await load(ONE, signOut)).toEqual([STATE_REQUEST_FAILED, 0]);
});

test.each([
  ['has deleted a question', '{"code":0}', ['updateSubscribeData']],
  ['refuses to', '{"code":401}', []],
])("the robot's page only hears of a deletion that has happened: the server %s", async (_, answer, told) => {
  globalThis.fetch = async () => new Response(answer);
  const {dispatch, getState} = createStore(reducers, applyMiddleware(thunk));
  await dispatch(deleteBookmarkData([KEPT]));
  expect(getState().VARobotReducer.messages.map(({operation}) => operation)).toEqual(told);
});

test.each([
  ['saved', addBookmarkData('b1', '大盘')],
  ['deleted', deleteBookmarkData([KEPT])],
])("only the one who asked is told that a question couldn't be %s", async (_, change) => {
  const toast = jest.spyOn(Toast, 'show').mockReturnValue(undefined as never);
  const {dispatch} = createStore(reducers, applyMiddleware(thunk));
  const tell = async (whileAsked = () => {}) => {
    globalThis.fetch = async () => {
      whileAsked();
      return new Response('{"code":401}');
    };
    toast.mockClear();
    await dispatch(change);
    return toast.mock.calls.length;
  };
  const signOut = () => {
    GlobalData.userInfo = {userId: 'C', userName: 'c'};
  };
  expect([await tell(), await tell(signOut)]).toEqual([1, 0]);
});
