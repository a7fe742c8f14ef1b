/*
 * Runs lists of actions through the reducer from its initial state and checks the saved questions,
 * the hint and the labels that result. The timestamps are small numbers chosen by hand, since only
 * their order decides which list or change wins.
 */
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {
  BottomSuggestionReducer,
  doAddBookmarkData,
  doAddExtraInputBarLabelOriginData,
  doDeleteBookmarkData,
  doEndBookmarkDeletion,
  doResetBookmarkData,
  doUpdateBookmarkData,
  doUpdateInputBarLabelOriginData,
  doUpdateInputBarLabelQueryData,
  doUpdateInputBarPlaceHolderData,
} from './BottomSuggestionReducer';
import {VAGlobalStatus} from './VAGlobalStatus';

type Action = Parameters<typeof BottomSuggestionReducer>[1];

/**
 * The unknown action makes the reducer return its initial state, so each case starts afresh.
 */
const after = (...actions: Action[]) =>
  actions.reduce(BottomSuggestionReducer, BottomSuggestionReducer(undefined, {type: 'none'} as never));
/**
 * Ids count from 1 in the order of the questions, so the first one is the question that `GONE`
 * deletes.
 */
const loaded = (timestamp: number, ...questions: string[]) =>
  doUpdateBookmarkData(
    questions.map((question, i) => ({question, question_id: i + 1})),
    STATE_REQUEST_SUCCESS,
    timestamp,
  );

/**
 * One shared array, because the reducer finds the deletion to end by the identity of `deleted`; an
 * equal copy would leave it pending. Its id is a text while `loaded` uses numbers, and the two
 * must still match.
 */
const GONE = [{question: '甲', question_id: '1'}];
const ended = doEndBookmarkDeletion(GONE, 5);

// A change is applied again to a list with a lower timestamp. After `ended` the deletion counts as
// 5: list 4 still loses 甲, but list 6 shows it again if the server kept it.
test.each<[string, Action[], string[]]>([
  ['the answer to the newer request stays', [loaded(2, '新'), loaded(1, '旧')], ['新']],
  ['a question saved while the list loads stays in it', [doAddBookmarkData('丙', 5), loaded(4, '甲')], ['甲', '丙']],
  ['it stands there once, if the server knows it already', [doAddBookmarkData('甲', 5), loaded(4, '甲')], ['甲']],
  [
    'a question is gone while its deletion waits for the server',
    [doDeleteBookmarkData(GONE), loaded(6, '甲', '乙')],
    ['乙'],
  ],
  ['also from a list requested before the end', [doDeleteBookmarkData(GONE), ended, loaded(4, '甲', '乙')], ['乙']],
  ['a list requested after that is right', [doDeleteBookmarkData(GONE), loaded(4), ended, loaded(6, '甲')], ['甲']],
  [
    'of two that have no id yet, one is deleted',
    [
      doAddBookmarkData('丙', 5),
      doAddBookmarkData('丁', 6),
      doDeleteBookmarkData([{question: '丁', question_id: '-1'}]),
    ],
    ['丙'],
  ],
  ['a list that loads anew is empty', [loaded(1, '甲'), doResetBookmarkData()], []],
])('saved questions: %s', (_, actions, questions) => {
  const {bookmarkData} = after(...actions);
  expect(bookmarkData.data.map(({question}) => question)).toEqual(questions);
  expect(VAGlobalStatus.bookmarkData).toBe(bookmarkData.data);
});

// Each inner array holds the arguments of one call, so `[]` asks for the ordinary hint.
test.each<[string, Parameters<typeof doUpdateInputBarPlaceHolderData>[], string[]]>([
  ['an ordinary hint stays', [['问大盘', '今天大盘如何'], []], ['问大盘', '今天大盘如何']],
  ['its two texts change together', [['问大盘', '今天大盘如何'], ['问基金']], ['问基金', '']],
  ['the ordinary one returns after another', [['问大盘', '大盘'], ['补充条件', 'A', true], []], ['问大盘', '大盘']],
  ['also after two others', [['问大盘', '大盘'], ['一', 'A', true], ['二', 'B', true], []], ['问大盘', '大盘']],
])('the hint in the field: %s', (_, hints, texts) => {
  const {inputBarPlaceHolder: hint} = after(...hints.map((args) => doUpdateInputBarPlaceHolderData(...args)));
  expect([hint.displaycontent, hint.askcontent]).toEqual(texts);
});

test('with the labels of an answer comes one that leads back to the hot questions, and each text stands once', () => {
  const label = (displaycontent: string) => ({displaycontent});
  const {inputBarLabelData} = after(
    doUpdateInputBarLabelOriginData([label('诊股')]),
    doUpdateInputBarLabelQueryData([label('涨停')]),
    doAddExtraInputBarLabelOriginData([label('退出'), label('诊股')]),
  );
  // The extra labels go before 热门问句 and 诊股, which stood there already. The second 诊股 is dropped,
  // so the extra one keeps its earlier place.
  expect(inputBarLabelData.origin.map(({displaycontent}) => displaycontent)).toEqual(['退出', '诊股', '热门问句']);
  expect(inputBarLabelData.query).toEqual([]);
});
