import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {SUGGESTIONS, type SuggestionKind} from '../../../sandbox/assistant/samples';
import {STATE_REQUEST_SUCCESS} from '../language/VAMessageStates';
import {reducers} from '../state/reducers';
import {answersOf, readAnswer} from './readAnswer';
import {getSuggestionData} from './SuggestionDataProcessor';

const read = (answer: object) => {
  const store = createStore(reducers, applyMiddleware(thunk));
  const content = {status_code: 0, question: '原问题', answer: [answer]};
  const result = {state: STATE_REQUEST_SUCCESS, content} as const;
  const {labelDatas, labelFilterDatas, bubbleDatas} = store.dispatch(
    getSuggestionData(readAnswer(result, answersOf(result)[0]), 'first'),
  );
  const {displaycontent, askcontent} = store.getState().BottomSuggestionReducer.inputBarPlaceHolder;
  const labels = labelDatas.map((label) => label.displaycontent);
  return {
    labels,
    filters: labelFilterDatas.length,
    bubbles: bubbleDatas,
    hint: [displaycontent, askcontent],
  };
};
const group = (kind: SuggestionKind) => ({show_type: kind, ...SUGGESTIONS[kind]});

test.each<[SuggestionKind, string[], number, number]>([
  ['common', [], 0, 1],
  ['tab_popup', ['问点别的', '行业', '规模'], 3, 0],
  ['tag', ['问点别的', '债券型'], 1, 1],
  ['tag_iquorra', ['问点别的', '回测一下', '换一批'], 2, 0],
  ['tag_condition', ['再筛一次', '加条件', '问点别的'], 1, 0],
])('suggestions of the kind %s', (kind, labels, filters, bubbles) => {
  const shown = read({source: 'talk', sugArr: [group(kind)]});
  expect([shown.labels, shown.filters, shown.bubbles.length]).toEqual([labels, filters, bubbles]);
});

test('conditions put a hint into the input field, with the question that they narrow', () => {
  expect(read({sugArr: [group('tag_condition')]})).toMatchObject({
    hint: ['输入进一步筛选条件', '原问题'],
  });
});

test('a topic offers labels, and news a label for the next news', () => {
  expect(read({source: 'topic', sugArr: [group('common')]}).labels).toEqual(['哪些基金今年抗跌', '本周有什么热点']);
  expect(read({source: 'information', sugArr: []}).labels).toEqual(['再看一条', '不看了']);
});

test('only the first five entries of a stock engine are shown', () => {
  const sugs = Array.from({length: 7}, (_, i) => ({index: String(i), sug: []}));
  const count = (source: string) =>
    read({source, sugArr: [{show_type: 'common', sugs}]}).bubbles[0]?.content.bubbleSugData.content.length;
  expect([count('zhengu'), count('talk')]).toEqual([5, 7]);
});
