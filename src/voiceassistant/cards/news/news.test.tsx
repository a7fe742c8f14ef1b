/*
 * Draws news, searches and subjects through drawAnswer and then acts as a user would, by dragging,
 * pressing and asking on. The results are read from the screen, from the store or from the
 * JUMP_BROWSER event. Some tests set the clock or the host's configuration first, as dates and the
 * button for more depend on them.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {aboutStock, answerOf} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../../sandbox/assistant/drawAnswer';
import {drag} from '../../../../sandbox/drag';
import {hearEvent} from '../../../core/events';
import {doCloseLastAnswer} from '../../conversation/VAQueryService';
import {ENTRY_TYPE_ZX_ROBOT} from '../../language/VAConstants';
import type {BubbleMessage} from '../../state/BubbleMessageReducer';
import {JUMP_BROWSER} from '../../state/chatEvents';
import {VAGlobalStatus} from '../../state/VAGlobalStatus';

// Puts back the hostConfig that a test has replaced, so that half a page doesn't carry over to the
// next test.
afterEach(() => jest.restoreAllMocks());

const titles = () => screen.queryAllByText(/^新闻/).map((text) => text.props.children);
/**
 * A dot is 12 wide in the styles, which pxToDim turns into 6 here.
 */
const isDot = ({width, height}: {width?: number; height?: number} = {}) => width === 6 && height === 6;
/**
 * Only host elements have a string as type. Without this check a dot would also be found as the
 * component around it.
 */
const dots = () =>
  screen.UNSAFE_root.findAll(
    (node) => typeof node.type === 'string' && isDot(StyleSheet.flatten(node.props.style)),
  ).map(({props}) => StyleSheet.flatten(props.style).backgroundColor);

test('news stand on pages of three, and a dot tells which is seen', () => {
  const list = Array.from({length: 7}, (_, i) => ({title: `新闻${i}`}));
  // The null is dropped and takes no place on a page, so the seven news fill 3, 3 and 1.
  drawAnswer(aboutStock({show_type: 'textblocklinkone', data: {list: [null, ...list]}}));
  expect(titles()).toEqual(['新闻0', '新闻1', '新闻2']);
  expect(dots()).toEqual(['#666666', '#cccccc', '#cccccc']);
  drag(screen.getByText('新闻0'), {dx: -700});
  expect(titles()).toEqual(['新闻3', '新闻4', '新闻5']);
  expect(dots()).toEqual(['#cccccc', '#666666', '#cccccc']);
});

// The calendar day counts, not the hours passed: 23:59 of the day before still shows its day. The
// news of 2019 have today's day and month but another year, so they show the day too.
test.each([
  ['2024-03-07 09:05', '09:05'],
  ['2024-03-06 23:59:30', '03-06 23:59'],
  ['2019/03/07 14:30', '03-07 14:30'],
  ['刚刚', '刚刚'],
])('news of %s say %s', (date, shown) => {
  // Months count from 0 in this constructor, so 2 is March.
  jest.setSystemTime(new Date(2024, 2, 7, 15, 0));
  drawAnswer(answerOf('information', [{content: [{title: '新闻', date}, {title: '更早的'}]}]));
  expect(screen.getByText(shown)).toBeTruthy();
});

/**
 * The <em> marks must not be seen as text, so the tests look for "集采规则".
 */
const RESULTS = [{title: '<em>集采</em>规则'}, {title: '集采影响'}];
const HALF_SCREEN = {entryType: ENTRY_TYPE_ZX_ROBOT};
const subjectWith = (description: object) => ({content: RESULTS, type: 'news_subject', description});

type Case = {
  name: string;
  part: {content: unknown};
  change?: Partial<BubbleMessage>;
  config?: object;
  hasMore: boolean;
};

// A subject needs just a "more" record. Its empty text falls back to "查看更多", which is what the
// test looks for.
test.each<Case>([
  {name: 'a search with two results', part: {content: RESULTS}, hasMore: true},
  {name: 'a search with one', part: {content: RESULTS.slice(0, 1)}, hasMore: false},
  {name: 'a search of an earlier day', part: {content: RESULTS}, change: {isHistory: true}, hasMore: false},
  {name: 'a search over half a page', part: {content: RESULTS}, config: HALF_SCREEN, hasMore: false},
  {name: 'a subject', part: subjectWith({more: {text: ''}}), hasMore: true},
  {name: 'a subject that has no more', part: subjectWith({}), hasMore: false},
  {name: 'a subject over half a page', part: subjectWith({more: {}}), config: HALF_SCREEN, hasMore: false},
])('$name leads to more: $hasMore', ({part, change, config, hasMore}) => {
  jest.replaceProperty(VAGlobalStatus, 'hostConfig', {...VAGlobalStatus.hostConfig, ...config});
  // A part with a type is answered as news, one without as a search.
  drawAnswer(answerOf('type' in part ? 'news' : 'search', [part]), change);
  expect(screen.getByText('集采规则')).toBeTruthy();
  expect(screen.queryByText('集采影响')).toBeNull();
  expect(screen.queryByText('查看更多') !== null).toBe(hasMore);
});

test('what a search has found leads to more until the next question', () => {
  const {store} = drawAnswer(answerOf('search', [{content: RESULTS}]));
  fireEvent.press(screen.getByText('查看更多'));
  const {pageName, extraData} = store.getState().PageJumpReducer;
  // The titles go to the page with their marks, as the page gets the results and not what was
  // drawn.
  expect({pageName, extraData}).toMatchObject({
    pageName: 'SearchSourcePage',
    extraData: {question: '问题', listData: [{newsTitle: RESULTS[0]?.title}, {newsTitle: RESULTS[1]?.title}]},
  });
  // The dispatch runs in act, so the card is drawn again before the button is looked for.
  act(() => store.dispatch(doCloseLastAnswer()));
  expect(screen.queryByText('查看更多')).toBeNull();
});

test('only web pages open', () => {
  const opened: string[] = [];
  const listener = hearEvent(JUMP_BROWSER, ({url}) => opened.push(url));
  // An address that starts with two slashes opens with https. The script and the missing address
  // must not raise an event.
  const addresses = ['//example.com/1', 'https://example.com/2', 'javascript:alert(1)', undefined];
  drawAnswer(answerOf('news', [{content: addresses.map((URL, i) => ({title: `新闻${i}`, URL}))}]));
  drag(screen.getByText('新闻0'), {dx: -700});
  // Titles out of view after the drag are pressed as well, so that no address is passed over.
  for (const title of screen.getAllByText(/^新闻/, {includeHiddenElements: true})) {
    fireEvent.press(title);
  }
  expect(opened).toEqual(['https://example.com/1', 'https://example.com/2']);
  listener.remove();
});
