import {appIcon, sign} from './marks';
import {banner, blueSweep, ink, mist, orangeSweep, white} from './palette';
import {
  at,
  circle,
  colour,
  type Drawing,
  disc,
  drawing,
  group,
  on,
  type Paint,
  path,
  rect,
  solid,
  stroke,
  text,
  tile,
} from './shapes';

const WINDOW = 375;

const clipped = (width: number, height: number, radius: number, ...parts: string[]) =>
  drawing(
    width,
    height,
    `<clipPath id="edge"><rect width="${width}" height="${height}" rx="${radius}"/></clipPath>`,
    group({'clip-path': 'url(#edge)'}, ...parts),
  );

/** Large, faint rings and a rising line: what all blue grounds have in common. */
const air = (width: number, height: number) => {
  const faint = {opacity: 0.07};
  const [low, middle, high] = [0.84, 0.7, 0.3].map((share) => Math.round(height * share));
  const [first, second, third] = [0.25, 0.55, 0.8].map((share) => Math.round(width * share));
  return [
    circle(width * 0.93, height * 0.08, height * 0.55, white, faint),
    circle(width * 0.93, height * 0.08, height * 0.34, white, faint),
    path(
      `M0 ${low}C${first} ${middle} ${first} ${low} ${second} ${middle}S${third} ${middle} ${width} ${high}V${height}H0Z`,
      white,
      faint,
    ),
  ].join('');
};

/** The ground under the white texts at the top of a screen. */
export const ground = (height: number, paint: Paint = banner, width = WINDOW) =>
  drawing(width, height, rect(0, 0, width, height, paint), air(width, height));

/** The head of the calculator. The calendar is at the right, between logo and search field, where no phone cuts it off. */
export const calculatorHead = drawing(WINDOW, 236, ground(236).body, at(258, 74, colour('calendar-data-bar', 56)));

/** The head of a report card on the home screen; dark words stand at its left. */
export const cardHead = (paint: Paint, glyph: string, top = 10) =>
  clipped(
    309,
    69,
    0,
    rect(0, 0, 309, 69, paint),
    group({opacity: 0.45}, circle(282, 8, 46, white), circle(214, 74, 30, white)),
    at(243, top, colour(glyph, 48)),
  );

/** A feature's card on the data tab; the arrow at its right stays free. */
export const featureCard = (paint: Paint, glyph: string) =>
  clipped(
    355,
    89,
    8,
    rect(0, 0, 355, 89, white),
    rect(0, 0, 355, 89, paint, 0, {opacity: 0.55}),
    group({opacity: 0.6}, circle(290, 20, 52, white), circle(230, 92, 26, white)),
    at(258, 20, colour(glyph, 48)),
  );

/** For an empty list: a large icon in front of a cloud. */
export const nothing = (glyph: string) =>
  drawing(
    160,
    120,
    path('M30 96a22 22 0 0 1-3-43.5 33 33 0 0 1 60-19 25 25 0 0 1 37 21.5 21 21 0 0 1 6 41Z', '#EAF1FC'),
    shapeShadow,
    at(48, 32, solid(glyph, 64, '#A9CBFA #6F9FEE')),
    circle(22, 34, 3, '#CFE0FA'),
    circle(140, 30, 4, '#CFE0FA'),
    stroke('M134 52h7M137.5 48.5v7M16 62h6M19 59v6', '#B7D0F6', 1.6),
  );

const shapeShadow = `<ellipse cx="80" cy="104" rx="46" ry="5" fill="#DCE6F5"/>`;

/** The outcome of an application. */
export const outcome = (paint: Paint, halo: Paint, glyph: string) =>
  on(on(disc(50, halo), disc(40, paint)), solid(glyph, 24, white));

/** A picture in the middle of a soft square, for example on the card of a report's kind. */
export const framed = (size: number, halo: Paint, glyph: string) => on(disc(size, halo), colour(glyph, size * 0.62));

/** The background of a card about one stage of life, which has a white title. */
export const lifePlan = (paint: Paint, glyph: string) =>
  clipped(
    165,
    66,
    6,
    rect(0, 0, 165, 66, paint),
    group({opacity: 0.14}, circle(20, 62, 34, white), circle(150, 4, 30, white)),
    group({opacity: 0.32}, at(122, 26, solid(glyph, 48, white))),
  );

/** The speech bubble of a first-use guide. `point` is how far from the left its tip is. With `isAbove` the tip points down. */
const bubble = (words: string[], button: string, point: number, isAbove = false) => {
  const rows = words.map((row, index) =>
    text(row, index === 0 ? 17 : 13, index === 0 ? ink : '#666F83', index === 0 ? 700 : 400),
  );
  const width = Math.ceil(Math.max(...rows.map((row) => row.width), 150) + 40);
  const height = 34 + rows.length * 24 + 44;
  const pill = on(tile(76, 30, blueSweep, 15), text(button, 13, white, 600));
  const tip = path(`M${point - 10} 10 ${point - 1.5} 1.5a2 2 0 0 1 3 0L${point + 10} 10Z`, white);
  const top = isAbove ? 0 : 9;
  return drawing(
    width,
    height,
    isAbove ? group({transform: `matrix(1 0 0 -1 0 ${height})`}, tip) : tip,
    rect(0, top, width, height - 9, white, 12),
    ...rows.map((row, index) => at(20, top + 18 + index * 25, row)),
    at(width - 96, top + height - 55, pill),
  );
};

/** One step of the guide. It covers the button that it explains, so it draws the button again above the bubble. */
export const guideTo = (glyph: Drawing, name: string, words: string[]) => {
  const explained = text(name, 15, ink, 400);
  const spot = tile(glyph.width + explained.width + 36, 44, white, 8);
  const below = bubble(words, '下一步', 40);
  return drawing(
    Math.max(spot.width, below.width),
    below.height + 60,
    at(0, 9, spot),
    at(14, 31 - glyph.height / 2, glyph),
    at(glyph.width + 22, 31 - explained.height / 2, explained),
    at(0, 59, below),
  );
};

/** The last step, which stands above the example that it offers. */
export const guideToExample = (words: string[]) => bubble(words, '看样例', 40, true);

export const launchIcon = (() => {
  const name = text('澈衡', 24, ink, 800);
  return drawing(96, 136, at(8, 0, appIcon(80)), at(48 - name.width / 2, 100, name));
})();

export const rocket = (() => {
  const flame = path('M46 112c-6 10-3 22 6.5 33 9.5-11 12.5-23 6.5-33Z', orangeSweep);
  return drawing(
    105,
    147,
    group({opacity: 0.35}, stroke('M14 96v28M26 112v22M90 92v26M80 114v24', white, 3)),
    flame,
    path('M50 116c-3 6-1.5 13 2.5 19 4-6 5.5-13 2.5-19Z', '#FFF0B8'),
    path('M33 72 16 92c-2 2.5-2 6-1 10l1.5 6L38 98ZM72 72l17 20c2 2.5 2 6 1 10l-1.5 6L67 98Z', '#FF8A7A #F0323F'),
    path('M52.5 4C36 18 29 40 30 64c.5 16 4 30 9 44h27c5-14 8.5-28 9-44 1-24-6-46-22.5-60Z', '#FFFFFF #C9DDFB right'),
    path('M52.5 4c-8 7-13.8 16-17.3 26h34.6c-3.5-10-9.3-19-17.3-26Z', '#FF8A7A #F0323F right'),
    circle(52.5, 54, 11.5, '#BBD3F7'),
    circle(52.5, 54, 8.5, blueSweep),
    path('M47 50a7 7 0 0 1 6-3.5', 'none', {stroke: white, 'stroke-width': 1.8, 'stroke-linecap': 'round'}),
    rect(39, 106, 27, 7, '#8FA9CF', 3),
  );
})();

export const waves = drawing(
  WINDOW,
  73,
  path('M0 34C50 8 96 8 150 30s110 26 225-12v55H0Z', white, {opacity: 0.14}),
  path('M0 52c60-26 120-16 180 0s120 12 195-16v37H0Z', white, {opacity: 0.2}),
);

export const newVersion = drawing(
  280,
  180,
  '<clipPath id="edge"><path d="M12 30h256a12 12 0 0 1 12 12v138H0V42a12 12 0 0 1 12-12Z"/></clipPath>',
  group(
    {'clip-path': 'url(#edge)'},
    rect(0, 30, 280, 150, '#4FA8FF #2A5CF5'),
    at(-50, 10, drawing(0, 0, air(WINDOW, 180))),
  ),
  group({transform: 'translate(196 4) rotate(24 36 60) scale(.72)'}, rocket.body),
);

/** The screen puts this on a gradient from #FF9700 to #FFC74A. */
export const contestGround = drawing(
  WINDOW,
  110,
  group(
    {opacity: 0.22},
    ...[-58, -38, -19, 0, 19, 38, 58].map((degrees) =>
      path('M187.5 118 172-60h31Z', white, {transform: `rotate(${degrees} 187.5 118)`}),
    ),
  ),
  at(34, 34, colour('coin-multiple', 40)),
  at(300, 26, colour('trophy', 44)),
);

export const contestTitle = (() => {
  const words = text('模拟投资大赛', 34, white, 900);
  const shade = text('模拟投资大赛', 34, '#E06A00', 900);
  const below = text('实盘行情 · 零风险练手', 13, white, 600);
  return drawing(
    Math.ceil(words.width) + 4,
    66,
    group({opacity: 0.7}, at(2, 3, shade)),
    at(0, 0, words),
    at((words.width - below.width) / 2, 46, below),
  );
})();

export const examBanner = drawing(
  WINDOW,
  224,
  rect(0, 0, WINDOW, 224, '#3D8BFF #4A48EA'),
  air(WINDOW, 224),
  at(28, 106, text('从业资格考试', 28, white, 900)),
  at(28, 146, text('看考试日程，按计划备考', 14, '#DCE9FF', 500)),
  circle(262, 128, 56, white, {opacity: 0.12}),
  at(214, 80, colour('certificate', 96)),
);

export const reader = drawing(
  110,
  92,
  `<ellipse cx="55" cy="86" rx="46" ry="5" fill="${ink}" opacity=".07"/>`,
  circle(55, 22, 14, '#FFD9BF'),
  path('M40 22c-1-12 7-18 16-17 9-.5 15 7 13.5 16-3-5-6-7.5-11-8-5 4-11 5-15 4.5-1.5 1-3 2.5-3.5 4.5Z', '#2B3358'),
  path('M55 38c-17 0-27 10-29 27l-2 19h62l-2-19c-2-17-12-27-29-27Z', blueSweep),
  path('M55 38l-7 4 7 10 7-10Z', white),
  path('M55 58c-9-6-20-7-31-5v26c11-2 22-1 31 5Z', '#FFFFFF #DDE8FA right'),
  path('M55 58c9-6 20-7 31-5v26c-11-2-22-1-31 5Z', '#EEF4FE #C9DBF7 right'),
  stroke(
    'M31 60c6-.6 12 .2 17 2.5M31 67c6-.6 12 .2 17 2.5M79 60c-6-.6-12 .2-17 2.5M79 67c-6-.6-12 .2-17 2.5',
    '#9DB9E8',
    1.6,
  ),
);

/** Shown during maintenance: the cloud that an empty list has, with tools in place of the icon. */
export const repairs = drawing(
  160,
  120,
  nothing('cloud').body.split(shapeShadow)[0] + shapeShadow,
  at(44, 30, colour('wrench-screwdriver', 72)),
);

/** Shown when pictures have been saved to the phone, to be sent from the chat app. */
export const saved = drawing(
  150,
  110,
  `<ellipse cx="75" cy="103" rx="44" ry="5" fill="#DCE6F5"/>`,
  rect(46, 4, 58, 96, '#DCE8FA', 9),
  rect(50, 8, 50, 88, white, 6),
  ...[0, 1, 2, 3].map((index) =>
    rect(54 + (index % 2) * 22, 16 + Math.floor(index / 2) * 22, 20, 20, index === 3 ? mist : '#BFD8FB', 3),
  ),
  at(60, 20, solid('image', 10, white)),
  at(88, 58, on(disc(38, '#FFFFFF'), on(disc(34, '#6FE29A #12A05A'), solid('arrow-download', 20, white)))),
);

export const forwarding = drawing(
  132,
  104,
  circle(70, 54, 46, white, {opacity: 0.12}),
  rect(30, 20, 58, 70, white, 6),
  rect(38, 29, 42, 20, '#BFD8FB', 3),
  ...[57, 66, 75].map((y, index) => rect(38, y, index === 2 ? 24 : 42, 4, '#DCE6F5', 2)),
  at(72, 44, on(disc(48, orangeSweep), solid('send', 26, white))),
);

/** A white pattern at the right edge of a theme's card. */
export const themeGround = drawing(
  150,
  100,
  group(
    {opacity: 0.5},
    ...[26, 42, 34, 58, 72].map((height, index) =>
      rect(30 + index * 24, 100 - height, 14, height, '#DCE9FF #F3F8FF down', 4),
    ),
  ),
  stroke('M37 64 61 46l24 10 24-24 24-16', '#E3EDFF', 2.5),
  circle(133, 16, 4, '#CADFFF'),
);

/** Where the white head of a page ends in the grey of what follows. */
export const divider = drawing(
  WINDOW,
  20,
  rect(0, 0, WINDOW, 20, '#F5F5F5'),
  path(`M0 0h${WINDOW}c0 5.5-4.5 10-10 10H10C4.5 10 0 5.5 0 0Z`, white),
);

export const firstPlace = drawing(
  343,
  60,
  rect(0, 0, 343, 60, '#FFF3D6 #FFFFFF right'),
  // Between the name and the figure.
  group({opacity: 0.5}, at(194, 6, solid('trophy', 48, '#FFE9B8'))),
);

/** Around the wave that shows how much is learned. */
export const progressRing = drawing(
  182,
  182,
  circle(91, 91, 90, '#FFFFFF', {opacity: 0.06}),
  circle(91, 91, 80, '#FFFFFF', {opacity: 0.08}),
  `<circle cx="91" cy="91" r="86" fill="none" stroke="#5BC2FF #7A4DFF" stroke-width="3"/>`,
  circle(91, 5, 4.5, '#8FE3FF'),
  circle(30, 152, 3, '#C9A7FF'),
);

/** The ground of the page, which begins below the curve. */
export const mineStrip = drawing(WINDOW, 76, path(`M0 30c120 26 255 26 ${WINDOW} 0v46H0Z`, '#F5F5F7'));

export const mineSign = drawing(150, 130, group({opacity: 0.12}, at(14, 0, sign(124, white, white))));

/** For those whom their institution has confirmed. It leaves room for the bell at its right and the button below. */
export const mineMember = drawing(150, 130, group({opacity: 0.2}, at(22, 26, solid('ribbon-star', 76, '#F3DFC8'))));

export const cover = (paint: Paint, glyph: string) =>
  drawing(
    345,
    110,
    rect(0, 0, 345, 110, paint),
    air(345, 110),
    circle(278, 56, 40, white, {opacity: 0.16}),
    at(246, 24, colour(glyph, 64)),
    ...[0, 1, 2, 3, 4].map((index) =>
      rect(30 + index * 30, 84 - index * 12, 16, 26 + index * 12, white, 4, {opacity: 0.2 + index * 0.05}),
    ),
    stroke('M34 66 66 56l30 6 32-24 34-14', white, 3, {opacity: 0.9}),
    circle(162, 24, 5, white),
  );
