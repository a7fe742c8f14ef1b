import {fireEvent, screen} from '@testing-library/react-native';
import {answerOf} from '../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../sandbox/assistant/drawAnswer';
import {hearEvent} from '../../core/events';
import {JUMP_BROWSER} from '../state/chatEvents';
import {transData} from './XuanGuHuiCe';

const days = (count: number, missing?: number) =>
  Array.from({length: count}, (_, i) =>
    i === missing ? {time: i} : {time: i, income: {hushen: i, query: String(-i)}},
  );

test.each<[string, unknown, number[]]>([
  ['a year', days(250), Array.from({length: 50}, (_, i) => 5 * i)],
  ['three days', days(3), [0]],
  ['a gap', days(12, 5), [0, 10]],
  ['no list', '[]', []],
])('of %s every fifth day is drawn', (_, points, drawn) => {
  expect(transData(points).map(({values}) => values)).toEqual([drawn, drawn.map((day) => 0 - day)]);
});

test.each([
  [{annualYield: 0, winRate: '0.5'}, ['年化收益率', '0.00%', '成功率', '50.00%']],
  [{annualYield: -0.05, components: [], show_type: 'global'}, ['年化收益率', '-5.00%', '成功率', '--']],
  [{winRate: null}, ['年化收益率', '成功率', '--']],
])('%j reads %j, and opens the test of the whole question', (content, figures) => {
  const question = '涨幅大于5%&换手率小于3%';
  const opened = jest.fn();
  const listener = hearEvent(JUMP_BROWSER, opened);
  const answer = answerOf('iquorra', [{type: 'huice', content}], {table: []});
  const {texts} = drawAnswer(answer, {question, showFeedBackView: false});
  expect(texts().slice(texts().indexOf(question))).toEqual([question, ...figures]);
  fireEvent.press(screen.getByText(question));
  expect(new URL(opened.mock.calls[0][0].url).searchParams.get('query')).toBe(question);
  listener.remove();
});
