import {safeHtml} from './safeHtml';

const REFRESH = '<meta http-equiv="refresh" content="0;url=tel:95555">';

test.each([
  [
    '<h3 style="color: red">规则</h3><p>净值<1 &amp; A&lt;B<br>每人一次</p>',
    '<h3 style="color: red">规则</h3><p>净值&#60;1 &#38; A&#60;B<br>每人一次</p>',
  ],
  [
    '<a href="https://a.test/?b=1&amp;c=2" target="_top" onclick="x()">说明</a>',
    '<a href="https://a.test/?b=1&#38;c=2">说明</a>',
  ],
  ['<img src="a.png" alt="&quot; onerror=&quot;x()">', '<img src="a.png" alt="&#34; onerror=&#34;x()">'],
  [`<iframe srcdoc="${REFRESH.replace(/"/g, '&quot;').replace('-', '&#45;')}"></iframe>规则`, '规则'],
  [`${REFRESH}<base href="https://a.test"><link rel="stylesheet" href="a.css">规则`, '规则'],
  ['<form action="https://a.test"><button formaction="b">报名</button></form>', '报名'],
  ['<object data="a.html">旧</object><embed src="a.html"><svg><a href="b"><text>图</text></a></svg>规则', '规则'],
  [
    `<script>x()</script><style>@import "a.css"</style><xmp>${REFRESH}</xmp>规则`,
    expect.not.stringMatching(/<|x\(\)|@import/),
  ],
  ['<svg><style><img src=a onerror=x()></style></svg><math><mi><!--</mi>--></math>规则', '规则'],
])('of %s only what can be shown is left', (html, shown) => {
  expect(safeHtml(html)).toEqual(shown);
});
