/*
 * Draws answers from the sandbox and checks which of their parts appear, in what order and with
 * what margins. `answerOf` builds an answer from its engine and parts, `drawAnswer` renders it,
 * and `rows` turns the rendered tree into one string for each part. The later tests press the
 * links of cards, or look for the question whether the answer was useful.
 */
import {fireEvent, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {answerOf, SUBJECT} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../../sandbox/assistant/drawAnswer';
import {hearEvent} from '../../../core/events';
import {TYPE_BUBBLE_MESSAGE_CLIENT_TIP} from '../../language/VABubbleTypes';
import {ENTRY_TYPE_ZX_ROBOT} from '../../language/VAConstants';
import {JUMP_BROWSER} from '../../state/chatEvents';
import {VAGlobalStatus} from '../../state/VAGlobalStatus';

/**
 * The title is the only text given to this card, so it tells in a row which card was drawn.
 */
const card = (title: string) => ({content: {show_type: 'simpletext', title}});
const say = (content: string, type?: string) => ({type, content});

/** Each part: how far below the one before it stands, how far from the window's sides, and what it says. */
const rows = (): string[] => {
  // Joins the strings of all descendants in their order. A node without children adds nothing.
  const text = (node: any): string => (typeof node === 'string' ? node : (node?.children ?? []).map(text).join(''));
  // `toJSON` gives null when nothing has been drawn, and the rows are then an empty list.
  const answer: any = screen.toJSON();
  return (answer?.children ?? []).map((row: any) => {
    // A style may be a nested list, which `flatten` merges into one record. A card 甲 that stands 6
    // below the part before it and reaches the sides gives "6 0 甲".
    const {marginTop = 0, marginHorizontal = 0} = StyleSheet.flatten(row.props.style);
    return `${marginTop} ${marginHorizontal} ${text(row)}`;
  });
};
const draw = (answer: object) => {
  // The question whether the answer was useful is switched off, so that its text doesn't get among
  // the rows.
  drawAnswer(answer, {showFeedBackView: false});
  return rows();
};

/**
 * Two items tell an engine that draws the whole list, as `news` does, from one that stops after
 * the first, as `information` does.
 */
const NEWS = JSON.stringify([{title: '甲'}, {title: '乙'}]);
const UNKNOWN = '该答案内容暂不支持';

// The columns are the name, the engine, the parts, further fields of the answer, and the rows
// expected. Parts are not judged alone: `iquorra` keeps a sentence before a single card, but drops
// one that stands between two cards.
test.each<[string, string, Parameters<typeof answerOf>[1], object, string[]]>([
  ['a sentence and a card', 'iquorra', [say('找到2只', 'str'), card('甲')], {}, ['0 16 找到2只', '6 0 甲']],
  ['two cards', 'iquorra', [card('甲'), say('多余'), card('乙')], {}, ['0 0 甲', '0 0 乙']],
  ['nothing found', 'iquorra', [say('没有'), say('换个问法')], {table: []}, ['0 16 没有', '6 16 换个问法']],
  ['an economy', 'iquorra', [say('多余'), card('甲')], {table: [], secondary_source: 'macro'}, ['0 0 甲']],
  ['an empty table', 'iquorra', [{type: 'table', ...card('甲')}], {table: []}, ['0 0 甲']],
  ['small pieces beside a card', 'zhengu', [{content: {components: []}}, card('甲')], {}, ['0 0 ', '6 0 甲']],
  ['a part without content', 'zhengu', [card('甲'), say(''), card('乙')], {}, ['0 0 甲', '0 0 乙']],
  ['HTML marks', 'zhengu', [say('甲<br>乙<a href="https://host">丙</a>', 'NORMAL_TEXT')], {}, ['0 16 甲\n乙丙']],
  [
    "only HTML that can't be drawn",
    'talk',
    [{content: {answer: '<table><td>甲</td></table>'}}],
    {},
    ['0 16 该答案暂不支持'],
  ],
  ['news', 'news', [say(NEWS), say('多余')], {}, ['0 0 甲乙']],
  ['news of a subject', 'news', [say(NEWS, 'news_subject')], {}, ['0 16 甲']],
  ['one piece of news', 'information', [say(NEWS)], {}, ['0 16 甲']],
  ['what a search has found', 'search', [say(NEWS)], {}, ['0 16 甲查看更多']],
  ['recommendations', 'recommend', [say('甲')], {}, []],
  ['an explanation', 'soniu', [say('甲')], {}, ['0 16 甲']],
  ['texts of an unknown engine', 'active', [say('甲'), card('乙')], {}, [`0 16 ${UNKNOWN}`, `6 16 ${UNKNOWN}`]],
  [
    'a question that was meant otherwise',
    'zhengu',
    [{type: 'table', description: {title: '您是不是要问'}, ...card('甲')}],
    {ans_type: 'DOUBLE_CHECK'},
    ['0 16 您是不是要问', '0 0 甲'],
  ],
])('an answer with %s', (_, source, parts, more, expected) => {
  expect(draw(answerOf(source, parts, more))).toEqual(expected);
});

test('a tip of the app itself needs no engine', () => {
  // Neither `source` names an engine, so only `bubbleType` can make the text appear. This calls
  // `drawAnswer` directly because `draw` passes no such options.
  drawAnswer(answerOf('', [say('感谢反馈')]), {bubbleType: TYPE_BUBBLE_MESSAGE_CLIENT_TIP, source: undefined});
  expect(rows()).toEqual(['0 16 感谢反馈']);
});

test('in half a window a search shows its cards only', () => {
  const {entryType} = VAGlobalStatus.hostConfig;
  // The same answer in the table above also shows its sentence, so the entry type makes the
  // difference. `hostConfig` is shared with the other tests, hence the old value is put back.
  VAGlobalStatus.hostConfig.entryType = ENTRY_TYPE_ZX_ROBOT;
  expect(draw(answerOf('iquorra', [say('找到2只', 'str'), card('甲')]))).toEqual(['0 0 甲']);
  VAGlobalStatus.hostConfig.entryType = entryType;
});

/**
 * The least a radar needs here: one axis that ends at 5, and the value 4 on it.
 */
const option = {polarIndicator: [{text: '盈利', max: 5}], series: [{data: [{value: [4]}]}]};

test.each<[string, object, RegExp | undefined]>([
  ['bars', {type: 'bar', title: '营收', series: []}, /营收/],
  ['fixed bars', {type: 'line', sub_type: 'fixed_bar', title: '仓位'}, /仓位/],
  ['a pie', {type: 'pie', series: [{data: [{name: '股票', value: 1}]}]}, /股票/],
  ['a radar', {type: 'radar', content: {title: '实力', data: {option}}}, /实力/],
  ['a place in an industry', {type: 'radar', sub_type: 'rank_radar', content: {data: {option}}}, /行业内竞争力/],
  ['nothing for an unknown diagram', {type: 'map'}, undefined],
])('an answer draws %s, also if it comes as JSON text', (_, diagram, text) => {
  // The two positions point to the same diagram, once as a record and once as JSON text. Both must
  // be drawn, so the expected row is repeated; without a text nothing may appear.
  const idx = [{type: 'diagram', pos: [0, 1]}];
  const drawn = draw(answerOf('zhengu', [], {idx, diagram: [diagram, JSON.stringify(diagram)]}));
  expect(drawn).toEqual(text ? Array(2).fill(expect.stringMatching(text)) : []);
});

test("a card leads to its company's page, whether the company is named before or after the card", () => {
  const opened: string[] = [];
  // Collects the paths of the pages that the presses ask for, in the order of the presses.
  const subscription = hearEvent(JUMP_BROWSER, ({url}) => opened.push(new URL(url).pathname));
  const named = (hqcode: string) => ({
    content: {show_type: 'global', data: {global: {subjects: {[hqcode]: {...SUBJECT, hqcode}}}}},
  });
  const facts = {content: {show_type: 'ften', data: {main: {}}}};
  // The first card has no company before it and takes the next one, 600001. The second stands
  // between both and keeps to the one before it, again 600001. The third takes 600002.
  draw(answerOf('zhengu', [facts, named('600001'), facts, named('600002'), facts]));
  for (const more of screen.getAllByText('查看更多')) {
    fireEvent.press(more);
  }
  subscription.remove();
  expect(opened).toEqual(['600001', '600001', '600002'].map((code) => `/mobile/${code}/mainn.html`));
});

test.each([
  ['kefu', '甲', true],
  ['news', NEWS, true],
  ['talk', '甲', false],
  ['zhengu', '', false],
])('whether an answer of "%s" that says "%s" may be judged: %s', (source, text, isJudged) => {
  // `showFeedBackView` is left out here, so the engine and the text decide: `talk` is not judged
  // even with a text, `zhengu` not without one.
  drawAnswer(answerOf(source, [say(text)]));
  expect(screen.queryAllByText('答案是否有用?')).toHaveLength(isJudged ? 1 : 0);
});
