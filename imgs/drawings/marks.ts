import {blue, blueSweep, ink, mist, orangeSweep, pale, redSweep, slate, white} from './palette';
import {
  at,
  circle,
  type Drawing,
  disc,
  drawing,
  group,
  line,
  on,
  type Paint,
  path,
  rect,
  solid,
  stroke,
  text,
  tile,
} from './shapes';

/** A soft shadow under a form that floats over the page. */
const shadow = (form: (spread: number) => string) =>
  [3, 2, 1, 0].map((spread) => group({opacity: 0.03}, form(spread))).join('');

/** Our sign: two sails in one wind. */
export const sign = (size: number, front: Paint, back: Paint) =>
  drawing(
    size,
    size,
    group(
      {transform: `scale(${size / 24})`},
      path('M2.4 4.6c4.6 2.3 7.6 7 8.9 15.6C5.9 17.3 2.7 11.9 2.4 4.6Z', back),
      path('M21.8 2.2C13.6 4.7 10 11 12.8 20.8 19.2 16.6 22 10.6 21.8 2.2Z', front),
    ),
  );

export const appIcon = (size: number) =>
  on(tile(size, size, blueSweep, size * 0.23), sign(size * 0.62, white, '#BFDCFF'));

/** Our sign and name in one line, on the blue head of a screen. */
export const wordmark = drawing(
  94,
  16,
  at(0, 0, sign(16, white, white)),
  at(20, 1.8, text('VENTARO', 12.5, white, 800)),
);

/** A glyph on a round ground. */
export const badge = (size: number, ground: Paint, glyph: string) =>
  on(disc(size, ground), solid(glyph, size * 0.58, white));

/** A round button that floats over a list. */
export const floating = (size: number, ground: Paint, glyph: Drawing) => {
  const middle = size / 2;
  const face = drawing(
    size,
    size,
    shadow((spread) => circle(middle, middle + 2, middle - 4 + spread, ink)),
    circle(middle, middle, middle - 4, ground),
  );
  return on(face, glyph);
};

/** Two small arrows, up over down; the one in force is blue. */
export const sortArrows = (up: Paint, down: Paint) =>
  drawing(8, 12, path('M4 .8 7.2 5H.8Z', up), path('M4 11.2 .8 7h6.4Z', down));

export const caret = (paint: Paint, upwards = false) =>
  drawing(
    12,
    12,
    path(upwards ? 'M6 4.5 9.5 8.5h-7Z' : 'M6 8 2.5 4h7Z', paint, {stroke: paint, 'stroke-linejoin': 'round'}),
  );

/** The point of a speech bubble. */
export const bubblePoint = (paint: Paint, upwards: boolean) =>
  drawing(16, 8, path(upwards ? 'M0 8C4 8 6 0 8 0s4 8 8 8Z' : 'M0 0c4 0 6 8 8 8s4-8 8-8Z', paint));

export const person = (size: number, ground: Paint, figure: Paint) => {
  const unit = size / 48;
  return drawing(
    size,
    size,
    `<clipPath id="round"><circle cx="${size / 2}" cy="${size / 2}" r="${size / 2}"/></clipPath>`,
    group(
      {'clip-path': 'url(#round)'},
      rect(0, 0, size, size, ground),
      group(
        {transform: `scale(${unit})`},
        circle(24, 19, 8.5, figure),
        path('M24 30c-9.5 0-16 5.8-16 14.5V48h32v-3.5C40 35.8 33.5 30 24 30Z', figure),
      ),
    ),
  );
};

/** The manager of a fund: a person in a suit. */
export const managerHead = (ground: Paint, suit: Paint) =>
  on(person(24, ground, white), drawing(24, 24, path('M12 16.2 10.6 17.4 12 22.5 13.4 17.4Z', suit)));

export const male = drawing(
  16,
  16,
  circle(8, 8, 8, '#E5F0FF'),
  stroke('M9.2 6.8 12 4M9.6 4H12v2.4', blue, 1.4),
  `<circle cx="7" cy="9" r="2.9" fill="none" stroke="${blue}" stroke-width="1.4"/>`,
);

export const female = drawing(
  16,
  16,
  circle(8, 8, 8, '#FFE8EF'),
  stroke('M8 9.5V13M6.2 11.5h3.6', '#F2578B', 1.4),
  '<circle cx="8" cy="6.3" r="2.9" fill="none" stroke="#F2578B" stroke-width="1.4"/>',
);

/** One entry of the share sheet. */
export const shareEntry = (ground: Paint, glyph: Drawing) => on(disc(50, ground), glyph);

/** A label with words, for example "NEW" over a tool. */
export const label = (words: string, width: number, height: number, ground: string, paint: Paint, size: number) =>
  on(drawing(width, height, ground), text(words, size, paint, 800), 0, -0.2);

export const newLabel = label(
  'NEW',
  28,
  14,
  path('M7 0h14a7 7 0 0 1 0 14H2.5A2.5 2.5 0 0 1 0 11.5V7a7 7 0 0 1 7-7Z', redSweep),
  white,
  9,
);

export const questionKind = (words: string) =>
  label(words, 36, 18, rect(0.5, 0.5, 35, 17, '#EBF3FF', 4, {stroke: blue, 'stroke-width': 0.7}), blue, 11);

/** The label in the upper left corner of a hot topic's card, with its place. */
export const hotCorner = (place: string, ground: Paint) => {
  const flame = at(5, 3, solid('fire', 12, white));
  return drawing(
    34,
    18,
    path('M4 0h30v8a10 10 0 0 1-10 10H0V4a4 4 0 0 1 4-4Z', ground),
    flame,
    at(20, 3.5, text(place, 11, white, 800)),
  );
};

export const place = (words: string, ground: Paint) =>
  label(
    words,
    32,
    20,
    path('M4 0h24a4 4 0 0 1 4 4v12a4 4 0 0 1-4 4H4a4 4 0 0 1-4-4V4a4 4 0 0 1 4-4Z', ground),
    white,
    10,
  );

/** First, second and third, seen at 16 points: two ribbons and a coin with its number. */
export const medal = (number: string, coin: Paint, digit: Paint) =>
  drawing(
    16,
    16,
    path('M3.2 0h4L9 5.5 5.5 7Z', blueSweep),
    path('M12.8 0h-4L7 5.5 10.5 7Z', '#7DB8FF #3377FF'),
    circle(8, 10, 5.8, coin),
    at(8 - text(number, 8.5, digit, 900).width / 2, 5.9, text(number, 8.5, digit, 900)),
  );

/** The stamp on an exam that was passed. */
export const passed = drawing(
  48,
  48,
  group(
    {transform: 'rotate(-14 24 24)'},
    `<circle cx="24" cy="24" r="21.5" fill="none" stroke="${blue}" stroke-width="2"/>`,
    `<circle cx="24" cy="24" r="18" fill="none" stroke="${blue}" stroke-width=".7"/>`,
    rect(0, 15.5, 48, 17, white),
    at(24 - text('通过', 14, blue, 900).width / 2, 16.7, text('通过', 14, blue, 900)),
  ),
);

/** A ticked corner, for a chosen chip. */
export const cornerTick = drawing(
  16,
  16,
  path('M0 16V4a4 4 0 0 1 4-4h12Z', blue),
  stroke('M2.3 4.9 4 6.6l3.7-4.3', white, 1.3),
);

/** Twelve spokes, each a little lighter; the view turns them. */
export const spinner = (size: number, paint: Paint) =>
  drawing(
    size,
    size,
    group(
      {transform: `scale(${size / 40})`, fill: paint},
      ...Array.from({length: 12}, (_, index) =>
        rect(18.4, 3.5, 3.2, 9, paint, 1.6, {
          transform: `rotate(${index * 30} 20 20)`,
          opacity: (0.15 + (index / 11) * 0.85).toFixed(2),
        }),
      ),
    ),
  );

/** A loudspeaker with as many waves as it has just sent. */
export const speaker = (waves: number) =>
  drawing(
    20,
    20,
    path(
      'M9.4 3.6a.7.7 0 0 1 1.2.5v11.8a.7.7 0 0 1-1.2.5L6.2 13.2H3.7a1.2 1.2 0 0 1-1.2-1.2V8a1.2 1.2 0 0 1 1.2-1.2h2.5Z',
      blue,
    ),
    waves > 0 ? stroke('M13 7.6a3.6 3.6 0 0 1 0 4.8', blue, 1.5) : '',
    waves > 1 ? stroke('M15.3 5.4a6.7 6.7 0 0 1 0 9.2', blue, 1.5) : '',
  );

/** The frame around a code that a client scans. */
export const codeFrame = drawing(
  77,
  78,
  rect(3, 3, 71, 72, white, 4),
  stroke(
    'M1 15V5a4 4 0 0 1 4-4h10M62 1h10a4 4 0 0 1 4 4v10M76 63v10a4 4 0 0 1-4 4H62M15 77H5a4 4 0 0 1-4-4V63',
    blue,
    2,
  ),
);

/** The card of a small menu, with its point at the upper right. */
export const menuCard = drawing(
  150,
  128,
  shadow((spread) => rect(6 - spread, 11 - spread, 138 + 2 * spread, 110 + 2 * spread, ink, 6 + spread)),
  path(
    'M12 10h108l7-7a1.5 1.5 0 0 1 2 0l7 7h2a6 6 0 0 1 6 6v98a6 6 0 0 1-6 6H12a6 6 0 0 1-6-6V16a6 6 0 0 1 6-6Z',
    white,
  ),
);

/** One step of an application, grey until the user has reached it. */
export const step = (glyph: string, reached: boolean) =>
  on(disc(32, reached ? blueSweep : mist), solid(glyph, 18, reached ? white : pale));

/** What is shown for a picture that has not come yet. */
export const placeholder = drawing(
  40,
  40,
  stroke(
    'M7.5 5h25A3.5 3.5 0 0 1 36 8.5v23a3.5 3.5 0 0 1-3.5 3.5h-25A3.5 3.5 0 0 1 4 31.5v-23A3.5 3.5 0 0 1 7.5 5Z',
    pale,
    2,
  ),
  circle(26.5, 14, 3.2, pale),
  path(
    'M7 31.5V29l8.5-9.5a1.5 1.5 0 0 1 2.2 0l6 6.7 2.7-2.7a1.5 1.5 0 0 1 2.2 0L33 28.5v3a.8.8 0 0 1-.8.8H7.8a.8.8 0 0 1-.8-.8Z',
    pale,
  ),
);

/** The bank that the portfolio calculator is made for: a bridge over its reflection. */
export const bank = (size: number) =>
  on(
    disc(size, '#2A8FE6 #0C4FB3'),
    drawing(
      24,
      24,
      stroke('M2.5 14.5h19M5 14.5c1.5-6 12.5-6 14 0M9 14.5v-3.8M12 14.5v-4.5M15 14.5v-3.8', white, 1.6),
      stroke('M6 18.2h12M9 21h6', white, 1.2, {opacity: 0.6}),
    ),
  );

/** Stands for another company's app. It shows what the app is for, and not the company's logo. */
export const otherApp = (ground: Paint, glyph: Drawing) => on(tile(48, 48, ground, 11), glyph);

/** A small badge on a person's picture. It tells whether they are a client or a visitor. */
const seal = (ground: Paint, glyph: string, size: number) =>
  on(on(disc(16, white), disc(14, ground)), solid(glyph, size, white));
export const clientStar = seal(orangeSweep, 'star', 9);
export const visitorSeal = seal(blue, 'person-walking', 11);

/** A tile of the theme screen: a small screen in the theme's colours. */
export const theme = (bar: Paint, accent: Paint) =>
  drawing(
    87,
    85,
    rect(0.5, 0.5, 86, 84, white, 6, {stroke: '#E3E7EF'}),
    path('M6 0h75a6 6 0 0 1 6 6v28H0V6a6 6 0 0 1 6-6Z', bar),
    rect(10, 12, 30, 5, white, 2.5, {opacity: 0.9}),
    rect(10, 21, 20, 4, white, 2, {opacity: 0.5}),
    ...[10, 34, 58].map((x) => rect(x, 43, 19, 15, mist, 3)),
    rect(10, 67, 40, 5, mist, 2.5),
    circle(72, 69.5, 5, accent),
  );

export const noTheme = on(
  drawing(87, 85, rect(0.5, 0.5, 86, 84, '#F7F8FB', 6, {stroke: pale, 'stroke-dasharray': '4 3'})),
  line('add', 28, pale),
);

export const emptyCell = drawing(64, 64, rect(1, 1, 62, 62, 'none', 8, {stroke: pale, 'stroke-dasharray': '4 3'}));

/** Connects a client with the visitor who is the same person. */
export const linkLine = drawing(40, 20, stroke('M2 10h36', blue, 1.5, {'stroke-dasharray': '3 3.5'}));

/** The bubble that explains what counts as a clue. */
export const clueGuide = (() => {
  const words = ['线索：客户每次浏览或转发', '您分享的内容，记一条线索'].map((row) => text(row, 13, white, 500));
  const width = Math.max(...words.map((row) => row.width)) + 32;
  return drawing(
    Math.ceil(width),
    72,
    path('M92 8 99 1a1.5 1.5 0 0 1 2 0l7 7Z', '#1B1B28'),
    rect(0, 8, Math.ceil(width), 64, '#1B1B28', 8),
    ...words.map((row, index) => at(16, 22 + index * 22, row)),
  );
})();

/** Shown when a captcha could not be loaded. */
export const failedCode = on(
  tile(96, 36, '#F1F3F7', 4),
  drawing(76, 14, at(0, 0, line('arrow-clockwise', 14, slate)), at(19, 0.5, text('点击刷新', 13, slate, 500))),
);

export const headline = (words: string, size: number, paint: Paint) => text(words, size, paint, 900);

/** Glass over a blue ground; figures stand on it in white. */
export const visitorCard = drawing(
  166,
  88,
  rect(0, 0, 166, 88, white, 8, {opacity: 0.16}),
  rect(0.5, 0.5, 165, 87, 'none', 7.5, {stroke: white, 'stroke-opacity': 0.22}),
  `<clipPath id="card"><rect width="166" height="88" rx="8"/></clipPath>`,
  group({'clip-path': 'url(#card)', opacity: 0.08}, circle(150, 92, 44, white), circle(120, 104, 44, white)),
);

export const sortArrow = (paint: Paint, upwards = false) =>
  drawing(8, 5, path(upwards ? 'M4 .5 7.2 4.5H.8Z' : 'M4 4.5.8.5h6.4Z', paint));

/** How sure a client is to buy: half a heart. */
export const halfHeart = drawing(
  16,
  16,
  solid('heart', 16, '#E3E6EC').body,
  '<clipPath id="left"><rect width="8" height="16"/></clipPath>',
  group({'clip-path': 'url(#left)'}, solid('heart', 16, redSweep).body),
);

/** Opens the basket of products to compare. */
export const compareButton = drawing(
  56,
  56,
  circle(28, 28, 28, '#45A6FF #1F61FB'),
  at(17, 9, line('scales', 22, white)),
  at(28 - text('对比', 11, white, 600).width / 2, 34, text('对比', 11, white, 600)),
);
