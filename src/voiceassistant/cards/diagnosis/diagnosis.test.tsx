/*
 * Draws whole answers with made-up data and compares the texts on the screen, in their order, with
 * the expected ones. The cases mix numbers with numbers written as text, and good entries with
 * null, incomplete or unknown ones, since the views have to cope with both. Links are checked by
 * the event they send, and bars by the widths in the drawn tree.
 */
import {fireEvent, screen} from '@testing-library/react-native';
import {answerOf, pieces} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../../sandbox/assistant/drawAnswer';
import {hearEvent} from '../../../core/events';
import {JUMP_BROWSER} from '../../state/chatEvents';

/**
 * The feedback part is switched off, so that the expected texts needn't name it.
 */
const draw = (card: object) => drawAnswer(answerOf('zhengu', [{content: card}]), {showFeedBackView: false});

/**
 * Without `pubtime` it makes a message that must not be drawn.
 */
const sentiment = (tag_type: unknown, text: unknown, pubtime?: string) => ({tag_type, content: [{text}], pubtime});

// In the first case only 甲 and 乙 remain: null is no record, 丙 has no time and the last entry no
// content. 乙 has the unknown type 4, so no word stands before it. Counts that are null or missing
// show as two dashes.
test.each<[string, object, string[]]>([
  [
    'counts and messages',
    {
      duokongStatus: {codeName: '远岫医药', totalNum: 9, kanduoNum: '5', zhongxingNum: null},
      data: [sentiment('1', '甲', '今天'), null, sentiment(4, '乙', '昨天'), sentiment(2, '丙'), {tag_type: 3}],
    },
    ['为您统计到远岫医药的搜索结果：', '利好', '中性', '利空', '5条', '--', '--', '利好', '甲', '今天', '乙', '昨天'],
  ],
  ['messages alone', {data: [sentiment(3, '甲', '今天')]}, ['中性', '甲', '今天']],
  ['nothing', {}, []],
])('what is said about a stock: %s, also when it is drawn again', (_, result, texts) => {
  const drawn = draw({show_type: 'message_monitor', data: {result}});
  expect(drawn.texts()).toEqual([...texts, '查看更多']);
  drawn.again();
  expect(drawn.texts()).toEqual([...texts, '查看更多']);
});

test('more of what is said about a stock is told on its page; without a stock there is none', () => {
  const opened: string[] = [];
  const listener = hearEvent(JUMP_BROWSER, ({url}) => opened.push(url));
  for (const show_info of [{code: '600888'}, {}, undefined]) {
    const {leave} = draw({show_type: 'message_monitor', data: {show_info}});
    fireEvent.press(screen.getByText('查看更多'));
    // Taken down each round, so that the next search finds one link and not several.
    leave();
  }
  // Three presses but one address: the two cards without a code opened nothing.
  expect(opened).toEqual([expect.stringMatching(/action=msgMonitor&w=600888$/)]);
  listener.remove();
});

const [RED, GREEN, DARK] = ['#e93030', '#009900', '#323232'];

// The colour belongs to the second text, which is the score. In the last case there is no score
// and that text is a label, so an empty colour skips the check.
test.each<[object, string[], string]>([
  [
    {score: '78', suggest: '4', ko: 91.2, ranking: 12, totalStocks: 148},
    ['综合得分', '78', '持仓建议', '增持', '打败股票', '91.2%', '同行排名', '12/148'],
    RED,
  ],
  [{score: 31, suggest: 2}, ['综合得分', '31', '持仓建议', '减持', '打败股票', '同行排名'], GREEN],
  [{score: 50, suggest: 0, ranking: 3}, ['综合得分', '50', '持仓建议', '打败股票', '同行排名'], DARK],
  [{score: 0, suggest: 9, ko: '--'}, ['综合得分', '持仓建议', '打败股票', '同行排名'], ''],
])('the diagnosis %j', (baseData, texts, color) => {
  // The first has HTML to clean up, the second a type without a tag, and the third no text, so it
  // must not appear.
  const desc = [
    {tag_type: 'funds', text: '&nbsp; 流入<br/>增加'},
    {tag_type: 'other', text: '其他'},
    {tag_type: 'basic'},
  ];
  const drawn = draw({show_type: 'multi_doctor', data: {result: {baseData, desc}}});
  expect(drawn.texts()).toEqual([...texts, '基金面', '流入\n增加', '其他']);
  if (color) {
    expect(screen.getByText(texts[1] ?? '')).toHaveStyle({color});
  }
});

/**
 * Made to be passed to `map`: the list gives the types, and the index numbers the texts.
 */
const row = (type: unknown, i: number) => ({type, abstract: `话${i}`, time: `${i}日`, title: `题${i}`});

// A `page_size` of '2' cuts three rows to two. Without a size four comments become three, and a
// size of 0 doesn't hide the list.
test.each<[string, object | null, unknown, string[]]>([
  ['messages', {type: 3, page_size: '2'}, ['1', 0, 2].map(row), ['利好', '话0', '0日', '中性', '话1', '1日']],
  ['four comments', {type: '3'}, Array(4).fill({title: '题', abstract: '话'}), ['题', '话', '题', '话', '题', '话']],
  ['a comment alone', {type: '3', page_size: 0}, [null, {abstract: '话'}], ['话']],
  ['news', {type: '2'}, [row('', 0)], ['题0', '话0', '0日']],
  ['another kind', {type: '4'}, [row(1, 0)], []],
  ['no kind', null, [row(1, 0)], []],
  ['no list', {type: '3'}, {0: row(1, 0)}, []],
])('a list of %s', (_, config, data, texts) => {
  const drawn = drawAnswer(pieces({show_type: 'list1', config, data}), {showFeedBackView: false});
  // The first four texts come before the list.
  expect(drawn.texts().slice(4)).toEqual(texts);
});

test('bars of voices are as long as their share, and never longer than their room', () => {
  const widths = (total: unknown, ...values: unknown[]) => {
    const data = {list: values.map((value) => ({label: '看多', value})), meta: {total}};
    const {leave} = drawAnswer(pieces({show_type: 'strip1', data}));
    // Finds widths given in percent only; the slice then cuts `"width":"` and the closing quote,
    // leaving 30%.
    const found = JSON.stringify(screen.toJSON()).match(/"width":"[^"]*%"/g) ?? [];
    leave();
    return found.map((width) => width.slice(9, -1));
  };
  expect(widths(100, 30, '50', 20)).toEqual(['30%', '50%', '20%']);
  // A total of 0 must give empty bars, not a division by zero.
  expect(widths(0, 3, 5)).toEqual(['0%', '0%']);
  // 12 of 10 stops at the full width, and negative or unreadable values give none.
  expect(widths('10', 12, -1, '--')).toEqual(['100%', '0%', '0%']);
});
