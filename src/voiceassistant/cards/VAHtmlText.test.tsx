import {fireEvent, render, screen} from '@testing-library/react-native';
import {DeviceEventEmitter, View} from 'react-native';
import {parse, transformHTMLLineToRN} from './VAHtmlText';

test('an answer shows its text without marks, and its links can be tapped', () => {
  const opened: string[] = [];
  DeviceEventEmitter.addListener('jumpBrowser', ({url}) => opened.push(url));
  const answer = parse(
    'A&amp;B<br/><strong class="x">涨<em>停</em></strong>, <a href="https://host/1">看<strong >详情</strong></a>' +
      '<a name="x">没有地址</a><a href="https://host/2">iOS下载</a>',
  );
  render(<View>{answer}</View>);
  expect(screen.root).toHaveTextContent('A&B\n涨停, 看详情iOS下载');
  fireEvent.press(screen.getByText('详情'));
  fireEvent.press(screen.getByText('iOS下载'));
  expect(opened).toEqual(['https://host/1']);
});

test('nothing is drawn for marks alone', () => {
  expect([parse(''), parse('<p><span></span></p>')]).toEqual([null, null]);
});

test('a lone ampersand hides no reference behind it', () => {
  expect(transformHTMLLineToRN('R&D &lt;5% &copy;')).toBe('R&D <5% &copy;');
});
