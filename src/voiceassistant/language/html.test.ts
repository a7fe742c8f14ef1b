import {readLine, textIn, transformHTMLLineToRN, xmlToJson} from './html';

test('elements nest, also where the server forgot to close them, and known references are resolved', () => {
  expect(xmlToJson('<P style="color: red">涨<br>R&D<5%&amp;&copy;<IMG src="/a?b=1&amp;c"></p><!--x--><b>完')).toEqual([
    {
      type: 'element',
      tagName: 'p',
      attributes: [{key: 'style', value: 'color: red'}],
      children: [
        {type: 'text', content: '涨'},
        {type: 'element', tagName: 'br', attributes: [], children: []},
        {type: 'text', content: 'R&D<5%&&copy;'},
        {type: 'element', tagName: 'img', attributes: [{key: 'src', value: '/a?b=1&c'}], children: []},
      ],
    },
    {type: 'comment', content: 'x'},
    {type: 'element', tagName: 'b', attributes: [], children: [{type: 'text', content: '完'}]},
  ]);
});

test.each([
  ['<p>MA5<MA10,<br/>R&D &lt;5% &copy;</p>', 'MA5<MA10,\nR&D <5% &copy;'],
  ['5日线<strong class="x">上穿</strong><b>10日线', '5日线上穿<b>10日线'],
])('a sentence loses its tags and nothing else: %s', (html, text) => {
  expect([transformHTMLLineToRN(html), textIn(readLine(html))]).toEqual([text, text]);
});

test('a link outlasts the first cleaning, so that it can still be drawn', () => {
  const html = transformHTMLLineToRN('<p>看<a href="https://host/1"><em>详情</em></a></p>');
  expect(html).toBe('看<a href="https://host/1">详情</a>');
  expect(textIn(readLine(html))).toBe('看详情');
});
