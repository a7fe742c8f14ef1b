import {fireEvent, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {answerOf, SUBJECT} from '../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../sandbox/assistant/drawAnswer';
import {jumpFenshi, jumpToClientAction} from '../services/VAHostBridge';

// Plays a host that can open charts. This app can't.
jest.mock('../services/VAHostBridge', () => ({
  ...jest.requireActual('../services/VAHostBridge'),
  jumpFenshi: jest.fn(),
  jumpToClientAction: jest.fn(),
}));

const draw = (change: object) => {
  const subjects = {1: {...SUBJECT, ...change}};
  const answer = answerOf('zhengu', [{content: {show_type: 'global', data: {global: {subjects}}}}]);
  return drawAnswer(answer, {showFeedBackView: false});
};

const [RED, GREEN, DARK] = ['#e93030', '#009900', '#323232'];

test.each<[object, string[], string]>([
  [{}, ['78.88', '+2.35%'], RED],
  [{rise_fall_rate: 1.234}, ['78.88', '+1.23%'], RED],
  [{rise_fall_rate: '-0.5'}, ['78.88', '-0.50%'], GREEN],
  [{rise_fall_rate: -0.001}, ['78.88', '-0.00%'], DARK],
  [{rise_fall_rate: null, is_suspended: true}, ['78.88', '停牌'], DARK],
  [{rise_fall_rate: null, is_suspended: '0'}, ['78.88', '--'], DARK],
  [{rise_fall_rate: 0, is_suspended: true}, ['78.88', '0.00%'], DARK],
  [{rise_fall_rate: '--', latest_price: null}, ['--', '--'], DARK],
  [{latest_price: 0}, ['0.00', '+2.35%'], RED],
])('a stock with %j reads %j', (change, figures, colour) => {
  const {texts} = draw(change);
  expect(texts()).toEqual([SUBJECT.name, SUBJECT.code, ...figures]);
  const colours = screen.getAllByText(new RegExp(figures.join('|').replaceAll(/[+.]/g, '\\$&')));
  expect(colours.map(({props}) => StyleSheet.flatten(props.style).color)).toEqual([colour, colour]);
});

test.each([
  ['519888', '519888'],
  [undefined, '600888'],
])('a fund with the code %s has no price, and opens as a fund', (code, opened) => {
  const {texts} = draw({type: 'fund', code});
  expect(texts()).toEqual([SUBJECT.name, opened]);
  fireEvent.press(screen.getByText(opened));
  expect(jumpToClientAction).toHaveBeenLastCalledWith(`client.html?action=vostrel^action=fund,code=${opened}`);
});

test('a stock opens its chart on its market', () => {
  draw({});
  fireEvent.press(screen.getByText(SUBJECT.name));
  expect(jumpFenshi).toHaveBeenCalledWith('600888', '17');
});
