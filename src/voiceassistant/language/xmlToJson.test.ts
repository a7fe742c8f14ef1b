import {xmlToJson} from './xmlToJson';

test('elements nest, also where the server forgot to close them, and references stay as written', () => {
  expect(xmlToJson('<P style="color: red">涨<br>5%&amp;<IMG src="/a?b=1&amp;c"></p><!--x--><b>完')).toEqual([
    {
      type: 'element',
      tagName: 'p',
      attributes: [{key: 'style', value: 'color: red'}],
      children: [
        {type: 'text', content: '涨'},
        {type: 'element', tagName: 'br', attributes: [], children: []},
        {type: 'text', content: '5%&amp;'},
        {type: 'element', tagName: 'img', attributes: [{key: 'src', value: '/a?b=1&amp;c'}], children: []},
      ],
    },
    {type: 'comment', content: 'x'},
    {type: 'element', tagName: 'b', attributes: [], children: [{type: 'text', content: '完'}]},
  ]);
});
