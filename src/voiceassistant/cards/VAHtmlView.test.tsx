import {fireEvent, render, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {hearEvent} from '../../core/events';
import {ImageView} from '../../tessara/ImageView';
import {JUMP_BROWSER} from '../state/chatEvents';
import {VAHtmlView} from './VAHtmlView';

type Node = {type: string; props: {style?: object}; children: (Node | string)[] | null};

const textIn = (node: Node | string): string =>
  typeof node === 'string' ? node : (node.children ?? []).map(textIn).join('');
/** The texts that aren't inside another text, with their styles. */
const linesIn = (node: Node | string): Node[] => {
  if (typeof node === 'string') {
    return [];
  }
  return node.type === 'Text' ? [node] : (node.children ?? []).flatMap(linesIn);
};
const lines = () => linesIn(screen.toJSON() as unknown as Node);

test.each([
  ['one<div>two</div>three', ['one', 'two', 'three']],
  ['<p>a</p>\n<p>b</p>', ['a', 'b']],
  ['<b>粗</b>体<br>下一行', ['粗体\n下一行']],
  ['一\r\n  <br/>\n二<br/>\n<BR>\n  三\n四', ['一\n二\n\n三\n四']],
  ['R&D &lt;5% &copy; &amp;lt;', ['R&D <5% &copy; &lt;']],
])('%s is drawn as %j', (html, expected) => {
  render(<VAHtmlView html={html} />);
  expect(lines().map(textIn)).toEqual(expected);
  for (const {props} of lines()) {
    expect(StyleSheet.flatten(props.style)).toMatchObject({fontSize: 16, color: '#323232'});
  }
});

test('a block inside a line is left out, and logged', () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  render(<VAHtmlView html="<span>in<div>block</div>out</span>" />);
  expect(lines().map(textIn)).toEqual(['inout']);
  expect(error).toHaveBeenCalledWith('Inline element span can only have inline children, div is invalid!');
});

test('a picture comes from the network, or within the answer', () => {
  render(<VAHtmlView html='<img src="//host/1.png"><img src="data:image/gif;base64,R0lGODlhAQABAAAAACw=">' />);
  const addresses = screen.UNSAFE_getAllByType(ImageView).map(({props}) => props.source.uri);
  expect(addresses).toEqual(['https://host/1.png', 'data:image/gif;base64,R0lGODlhAQABAAAAACw=']);
});

test('links open web pages, but only with `hasLinks`', () => {
  const opened: string[] = [];
  const listener = hearEvent(JUMP_BROWSER, ({url}) => opened.push(url));
  const html =
    '<a href="https://host/?a=1&amp;b=2">一</a><a href="javascript:alert(1)">二</a><a href="https://host/iOS">三</a>';
  const view = render(<VAHtmlView html={html} hasLinks />);
  for (const text of ['一', '二', '三']) {
    fireEvent.press(screen.getByText(text));
  }
  view.rerender(<VAHtmlView html={html} />);
  fireEvent.press(screen.getByText('一'));
  listener.remove();
  expect(opened).toEqual(['https://host/?a=1&b=2']);
});
