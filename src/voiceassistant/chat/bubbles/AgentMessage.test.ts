/*
 * Checks how the markup of an agent's message is split into texts and pictures, one message to a
 * row.
 */
import {piecesOf} from './AgentMessage';

const text = (...texts: string[]) => texts.map((one) => ({text: one}));

// "[em_76]" and "[em_05]" name no emoticon and vanish, while three digits make no mark and stay.
test.each([
  ['你好<br/>再见', text('你好', '再见')],
  ['你好<BR />再见', text('你好', '再见')],
  ['你好<br>再见', text('你好', '<br>', '再见')],
  ['<span class="a">涨</span>停', text('涨停')],
  ['<img src="https://h/a.png"/>', [{picture: 'https://h/a.png'}]],
  ["<img src='https://h/a.png' >", [{picture: 'https://h/a.png'}]],
  ['<img alt="" src=https://h/a.png?a&amp;b />', [{picture: 'https://h/a.png?a&b'}]],
  ['[em_5]好[em_76][em_05][em_123]', text('😆好[em_123]')],
  ['R&amp;D&nbsp;5%', text('R&D 5%')],
  ['', []],
])('an agent writes %s', (message, pieces) => {
  expect(piecesOf(message)).toEqual(pieces);
});
