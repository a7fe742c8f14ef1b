import {fireEvent, render, screen} from '@testing-library/react-native';
import {View} from 'react-native';
import {hearEvent} from '../../core/events';
import {JUMP_BROWSER} from '../state/chatEvents';
import {parse} from './VAHtmlText';

test('an answer shows its text without marks, and its links can be tapped', () => {
  const opened: string[] = [];
  hearEvent(JUMP_BROWSER, ({url}) => opened.push(url));
  const answer = parse(
    'A&amp;B<br/><strong class="x">涨<em>停</em></strong>, <a href="https://host/1?a=1&amp;b=2">看<strong class="x">详情</strong></a>' +
      '<a name="x">没有地址</a><a href="https://host/2">iOS下载</a><a href="https://host/portfolios">组合</a>',
  );
  render(<View>{answer}</View>);
  expect(screen.root).toHaveTextContent('A&B\n涨停, 看详情iOS下载组合');
  fireEvent.press(screen.getByText('详情'));
  fireEvent.press(screen.getByText('iOS下载'));
  fireEvent.press(screen.getByText('组合'));
  expect(opened).toEqual(['https://host/1?a=1&b=2', 'https://host/portfolios']);
});

test('nothing is drawn for marks alone', () => {
  expect([parse(''), parse('<p><span></span></p>')]).toEqual([null, null]);
});
