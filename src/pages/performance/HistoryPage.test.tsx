/*
 * Renders the history with two reports, one without a review and one with a published one, and
 * checks the texts of their rows and where their buttons lead.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {envelope} from '../../../sandbox/operations';
import {playNavigation} from '../../../sandbox/playNavigation';
import {playSandbox} from '../../../sandbox/playSandbox';
import {HistoryPage} from './HistoryPage';

const play = playSandbox();

// Months count from 0 in `Date`, so the 2 is March. The time is built and shown in local time,
// which keeps 18:05 right in every time zone.
test('a report leads to its figures, and to its review once that was published', async () => {
  const report = {
    name: '周业绩汇报',
    date: '2026-03-06',
    dead_line: new Date(2026, 2, 6, 18, 5).getTime(),
    dept_name: '滨江支行',
  };
  play.fetch = async () =>
    Response.json(
      envelope([
        {...report, type: 'P', report_id: 1, review_submit: false},
        {...report, type: 'T', report_id: 2, review_id: 9, review_submit: true, review_push_time: report.dead_line},
      ]),
    );
  const {navigation} = playNavigation();
  render(<HistoryPage navigation={navigation} />);
  await act(() => jest.advanceTimersByTimeAsync(500));
  // A text with inserted values has an array as its children, so the parts are joined before they
  // are compared.
  const texts = screen
    .getAllByText(/未编辑|点评生成|截止|汇报主体|查看/)
    .map(({props}) => [props.children].flat().join(''));
  expect(texts).toEqual([
    '截止时间: 2026-03-06 18:05',
    '未编辑点评',
    '查看数据',
    '汇报主体: 滨江支行',
    '截止时间: 2026-03-06 18:05',
    '点评生成于：03.06 18:05',
    '查看数据',
    '查看点评',
  ]);
  // The first of these buttons belongs to the report of type P. It opens its page with `navigate`,
  // whereas the review is pushed and so appears in `dispatch`.
  fireEvent.press(screen.getAllByText('查看数据')[0] as never);
  expect(navigation.navigate.mock.calls).toEqual([['YejiDetaiPage', {isHistory: true, type: 'P', report_id: 1}]]);
  fireEvent.press(screen.getByText('查看点评'));
  expect(navigation.dispatch.mock.calls[0][0].payload).toMatchObject({
    name: 'YejiDianPingDetailPage',
    params: {data: {review_id: 9, from: 'LSJL'}},
  });
});
