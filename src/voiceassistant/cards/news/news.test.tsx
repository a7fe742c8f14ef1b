import {screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {aboutStock} from '../../../../sandbox/assistant/cards/answer';
import {drawAnswer} from '../../../../sandbox/assistant/drawAnswer';
import {drag} from '../../../../sandbox/drag';

const titles = () => screen.queryAllByText(/^新闻/).map((text) => text.props.children);
const isDot = ({width, height}: {width?: number; height?: number} = {}) => width === 6 && height === 6;
const dots = () =>
  screen.UNSAFE_root.findAll(
    (node) => typeof node.type === 'string' && isDot(StyleSheet.flatten(node.props.style)),
  ).map(({props}) => StyleSheet.flatten(props.style).backgroundColor);

test('news stand on pages of three, and a dot tells which is seen', () => {
  const list = Array.from({length: 7}, (_, i) => ({title: `新闻${i}`}));
  drawAnswer(aboutStock({show_type: 'textblocklinkone', data: {list: [null, ...list]}}));
  expect(titles()).toEqual(['新闻0', '新闻1', '新闻2']);
  expect(dots()).toEqual(['#666666', '#cccccc', '#cccccc']);
  drag(screen.getByText('新闻0'), {dx: -700});
  expect(titles()).toEqual(['新闻3', '新闻4', '新闻5']);
  expect(dots()).toEqual(['#cccccc', '#666666', '#cccccc']);
});
