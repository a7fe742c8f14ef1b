/*
 * Draws whole answers with advice in them and checks the texts shown, the link to the full
 * analysis, and which items are unfolded. The last test runs the same steps on three layouts of an
 * answer, as each must keep the state of its two lists apart.
 */
import {fireEvent, screen} from '@testing-library/react-native';
import {ADVICE_ITEMS} from '../../../../sandbox/assistant/cards/advice';
import {aboutStock, answerOf} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../../sandbox/assistant/drawAnswer';
import {hearEvent} from '../../../core/events';
import {JUMP_BROWSER} from '../../state/chatEvents';

const draw = (answer: object) => drawAnswer(answer, {showFeedBackView: false});
/**
 * Called without an argument, it leaves `result` undefined, which stands for an answer that has no
 * advice.
 */
const card = (result?: unknown) => ({show_type: 'invest_analysis', data: {show_info: {code: '600888'}, result}});

test('an advice tells rates where they are known, and days where there are any', () => {
  const {texts} = draw(
    aboutStock(
      card([
        {
          logicName: '放量',
          nextDayWinRate: '0.1234',
          nextDayAverageIncome: 0,
          nextDayHs300WinRate: '高',
          nextDayHs300AverageIncome: null,
          maxWinRate: -0.05,
          maxWinRateDays: 20,
          maxAverageIncomeDays: 0,
        },
      ]),
    ),
  );
  // The slice drops what is drawn above the advice. The 20 days appear in their column title,
  // while 0 days add nothing to theirs. Of the index row no field holds a usable rate, so it is
  // '--' throughout.
  expect(texts().slice(texts().indexOf('放量'))).toEqual([
    '放量',
    ...['股票类型', '次日表现', '上涨概率', '平均收益', '最佳持仓', '上涨概率(20天)', '平均收益'],
    ...['个股', '12.34%', '--', '-5.00%', '--'],
    ...['沪深300', '--', '--', '--', '--'],
    '诊股时间: --',
    '查看更多',
  ]);
});

test('without advice there is the way to the whole analysis', () => {
  const opened = jest.fn();
  const listener = hearEvent(JUMP_BROWSER, opened);
  draw(aboutStock(card()));
  fireEvent.press(screen.getByText('查看更多'));
  expect(opened.mock.calls[0][0].url).toMatch(/analysis.html\?.*q=600888$/);
  listener.remove();
});

/**
 * The same items in another kind of record, with the advice under `list` and not under `result`.
 */
const component = {show_type: 'investanalysis1', data: {list: ADVICE_ITEMS}};

test.each([
  ['cards', [card(ADVICE_ITEMS), card(ADVICE_ITEMS)]],
  ['pieces of one part', [{components: [component, component]}]],
  ['pieces of two parts', [{components: [component]}, {components: [component]}]],
])('what is unfolded in one of two %s stays so, and changes nothing in the other', (_, parts) => {
  const {again} = draw(
    answerOf(
      'zhengu',
      parts.map((content) => ({content})),
    ),
  );
  // Reads the state from either prop, as the host element may carry `aria-expanded` itself or have
  // it turned into `accessibilityState`.
  const unfolded = () =>
    screen.getAllByRole('button').map(({props}) => props['aria-expanded'] ?? props.accessibilityState?.expanded);
  // Three items for each list, one list after the other, with just the first of each unfolded.
  expect(unfolded()).toEqual([true, false, false, true, false, false]);
  // Folds the first item of the first list, then unfolds the third item of the second. Had the
  // lists shared a key, each press would show up in both halves of the result.
  fireEvent.press(screen.getAllByText(ADVICE_ITEMS[0]?.logicName ?? '')[0] as never);
  fireEvent.press(screen.getAllByText(ADVICE_ITEMS[2]?.logicName ?? '')[1] as never);
  again();
  expect(unfolded()).toEqual([false, false, false, true, false, true]);
});
