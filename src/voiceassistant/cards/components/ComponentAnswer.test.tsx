/*
 * Draws single pieces inside an answer and reads the texts that come out, one row for each kind or
 * edge case. Further tests press titles, links and the legend of a radar. Opened addresses are
 * caught as JUMP_BROWSER events, so nothing leaves the test.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {pieces, SUBJECT} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../../sandbox/assistant/drawAnswer';
import {hearEvent} from '../../../core/events';
import {JUMP_BROWSER} from '../../state/chatEvents';

// Lets the first test run time forward by itself instead of waiting.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Stands above each answer in four texts. The first test drops as many texts as this has, without
 * comparing them.
 */
const TITLE = [SUBJECT.name, SUBJECT.code, '78.88', '+2.35%'];
const segment = (index: object) => ({show_type: 'segment1', data: {index}});
const text = (content: unknown) => ({show_type: 'txt1', data: {content}});
/**
 * The time is always there, so a first row with a type makes the whole list messages. Type 0 then
 * reads 中性, and a row whose type is null has no tag and shows its text only.
 */
const message = (type: unknown, abstract: string) => ({type, abstract, time: '今天'});
const radar = (title_data: object) => ({show_type: 'radar1', config: {title_data}});

test.each<[object, string[]]>([
  [segment({per: 0.45}), ['中性']],
  [segment({per: '0.6'}), ['增持']],
  [segment({per: 1}), ['买入']],
  [segment({per: -0.1}), ['卖出']],
  [segment({per: '--'}), ['中性']],
  [segment({per: 0.1, label: '强烈推荐'}), ['强烈推荐']],
  [text('  <p> 甲&lt;乙<br>丙 <strong>丁</strong></p>'), ['甲<乙\n丙 丁']],
  [text('<p> </p>'), []],
  [text(null), []],
  [{show_type: 'kline2', data: null}, ['暂时无法显示该K线形态']],
  [{show_type: 'title1', config: {display: true, type: '4'}, data: {h1: '评级'}}, ['评级']],
  [{show_type: 'title1', config: {display: false, type: '1'}, data: {h1: '评级'}}, []],
  [{show_type: 'title1', config: {display: '0', type: '1'}, data: {h1: '评级'}}, []],
  [{show_type: 'title1', config: {display: true, type: 1}, data: {h2: '评级'}}, []],
  [
    {show_type: 'list1', config: {type: 3}, data: [message(0, '甲'), message(null, '乙'), {}]},
    ['中性', '甲', '今天', '乙'],
  ],
  [radar({所属行业: '银行', 行业家数: 42}), ['银行 共42家']],
  [radar({}), ['共家']],
  [
    {show_type: 'tab2', tab_list: [{tab_name: '近5日', list: [{show_type: 'sankey1'}]}, {tab_name: '今日'}]},
    ['近5日', '今日'],
  ],
  [{show_type: 'pie1', data: {甲: 30, 乙: '70'}}, ['30.00%', '30', '70.00%', '70', '甲', '乙']],
])('%j reads %j', (component, texts) => {
  const drawn = drawAnswer(pieces(component), {showFeedBackView: false});
  // Two seconds pass before the texts are read, so that what appears with a delay or an animation
  // is there.
  act(() => jest.advanceTimersByTime(2000));
  expect(drawn.texts().slice(TITLE.length)).toEqual(texts);
});

test('a title with an address opens it, and a text its links', () => {
  const opened: string[] = [];
  const listener = hearEvent(JUMP_BROWSER, ({url}) => opened.push(url));
  const title = (h1: string, url?: string) => ({show_type: 'title1', config: {display: true, url}, data: {h1}});
  drawAnswer(
    pieces(
      title('评级', 'https://host/ratings'),
      title('说明'),
      text('见<a href="https://host/?a=1&amp;b=2">报告</a>'),
    ),
  );
  // Three presses but two addresses: 说明 has none and must open nothing. The link in the text is
  // opened with & in place of &amp;.
  for (const name of ['评级', '说明', '报告']) {
    fireEvent.press(screen.getByText(name));
  }
  expect(opened).toEqual(['https://host/ratings', 'https://host/?a=1&b=2']);
  listener.remove();
});

test('a tap on the name of a radar empties its area, and the next one fills it again', () => {
  const data = [{x: '成长', y: 0.5, z: '远岫'}];
  drawAnswer(pieces({show_type: 'radar1', config: {legend: {is_show: true}}, data}));
  // Counts the painted shapes in the drawn tree, as the area has no text or role to find it by.
  // Other shapes are painted too, so only the difference of one tells about the area.
  const fills = () => JSON.stringify(screen.toJSON()).match(/brushRef/g)?.length ?? 0;
  const filled = fills();
  // Without this, a renamed property would count as 0 and the cause would be hard to see.
  expect(filled).toBeGreaterThan(0);
  fireEvent.press(screen.getByRole('checkbox', {checked: true}));
  expect(fills()).toBe(filled - 1);
  fireEvent.press(screen.getByRole('checkbox', {checked: false}));
  expect(fills()).toBe(filled);
});
