/*
 * Draws SVG pictures on request, so the sandbox needs no image files. In most routes a name from
 * the path seeds a random generator, which then chooses a gradient, a motif and the motif's
 * details. `drawing` wraps the finished shapes into a response. Motifs are plain strings in a
 * space of 320 by 200, which the larger pictures move and scale to fit. Text taken from the path
 * goes through `html`, which escapes it, before it is joined to the rest.
 */
import {Hono} from 'hono';
import {html, raw} from 'hono/html';
import {addressOf} from './addresses';
import {createRandom, type Random} from './world/random';

/**
 * The motifs use this space with some fixed numbers too, such as the ring's centre at 160, 100. A
 * new size means changing those and the scales in the poster and banner routes.
 */
const WIDTH = 320;
const HEIGHT = 200;

const line = (points: [x: number, y: number][]) => points.map(([x, y]) => `${x.toFixed()},${y.toFixed()}`).join(' ');

/**
 * Nine points from edge to edge, at x 0, 40, 80 and so on to 320. SVG's y grows downwards, so
 * going from 150 to 60 draws a climbing line. The random part makes it uneven.
 */
const rise = (random: Random, low: number, high: number) =>
  Array.from({length: 9}, (_, i): [number, number] => [
    (i * WIDTH) / 8,
    low + ((high - low) * i) / 8 + random.between(-12, 12),
  ]);

/** White shapes on the cover's colours: charts, hills and coins, as on business pages. */
const MOTIFS: ((random: Random) => string)[] = [
  (random) => {
    const points = line(rise(random, 150, 60));
    return `<polygon points="0,${HEIGHT} ${points} ${WIDTH},${HEIGHT}" fill="#fff" opacity=".18"/>
      <polyline points="${points}" fill="none" stroke="#fff" stroke-width="5" stroke-linejoin="round" opacity=".85"/>`;
  },
  (random) =>
    Array.from({length: 7}, (_, i) => {
      // The trend outweighs the random part over the whole row: the first bar is 26 to 54 high,
      // the last 104 to 132.
      const height = 40 + i * 13 + random.between(-14, 14);
      return `<rect x="${34 + i * 38}" y="${HEIGHT - height}" width="22" height="${height}" rx="4" fill="#fff" opacity="${0.25 + i * 0.08}"/>`;
    }).join(''),
  (random) => {
    // The length of the arc that is drawn. The circle measures about 352 around (2π × 56), so 90
    // to 220 fills roughly 26 to 63 percent of it. The gap of 400 is longer than the circle, so no
    // second dash appears. The rotation lets the arc begin at the top.
    const share = random.between(90, 220);
    return `<g fill="none" stroke="#fff" stroke-width="30" transform="rotate(-90 160 100)">
      <circle cx="160" cy="100" r="56" opacity=".25"/>
      <circle cx="160" cy="100" r="56" opacity=".85" stroke-dasharray="${share} 400"/></g>`;
  },
  (random) => {
    // Back to front: each range lies 26 lower than the one before and is more opaque, so the
    // nearest looks brightest. The hills take their random numbers before the sun does, although
    // the sun comes first in the markup.
    const hills = [0.22, 0.35, 0.55].map((opacity, i) => {
      const points = line(rise(random, 120 + i * 26, 96 + i * 26));
      return `<polygon points="0,${HEIGHT} ${points} ${WIDTH},${HEIGHT}" fill="#fff" opacity="${opacity}"/>`;
    });
    return `<circle cx="${random.whole(200, 270)}" cy="56" r="24" fill="#fff" opacity=".8"/>${hills.join('')}`;
  },
  () =>
    [0, 1, 2]
      .flatMap((column) => Array.from({length: column + 2}, (_, i) => [column, i] as const))
      .map(
        ([column, i]) =>
          `<ellipse cx="${90 + column * 70}" cy="${164 - i * 17}" rx="30" ry="11" fill="#fff" stroke="#0002" opacity=".75"/>`,
      )
      .join(''),
];

/** The hues at the two ends of each gradient. */
const COLOURS = [
  [212, 224],
  [222, 238],
  [198, 214],
  [186, 202],
  [24, 10],
  [38, 22],
  [252, 264],
  [166, 184],
] as const;

const gradient = (random: Random) => {
  // The id `ground` below is what the callers' `url(#ground)` refers to, so the two have to change
  // together.
  const [from, to] = random.pick(COLOURS);
  return `<defs><linearGradient id="ground" x2="1" y2="1">
    <stop stop-color="hsl(${from} 84% 62%)"/><stop offset="1" stop-color="hsl(${to} 76% 48%)"/>
  </linearGradient></defs>`;
};

/**
 * `content` goes in as it is, without escaping. Callers must pass finished markup.
 */
const drawing = (width: number, height: number, content: string) =>
  new Response(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`,
    {headers: {'content-type': 'image/svg+xml'}},
  );

/** The address of a picture for what has none of its own. The name decides what it shows. */
export const coverOf = (name: string) => addressOf(`/pages/covers/${name}.svg`);

/** Draws the pictures of news, topics and banners. */
export const covers = new Hono();

covers.get('/pages/covers/:file', ({req}) => {
  // The seed is the whole file name with its ending. Gradient, choice of motif and motif share
  // this one generator, so an additional draw in an early step changes all that is drawn after it.
  const random = createRandom(req.param('file'));
  const ground = `${gradient(random)}<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#ground)"/>`;
  return drawing(WIDTH, HEIGHT, ground + random.pick(MOTIFS)(random));
});

covers.get('/pages/logos/:file', ({req}) => {
  // `html` escapes the name, which comes from the address and could contain characters such as `<`
  // or `&`.
  const text = html`<text x="40" y="26" font-size="26" font-family="sans-serif" fill="#7a2f12">${req.param('file').replace('.svg', '')}</text>`;
  return drawing(146, 32, `<path d="M4 26a14 14 0 0 1 28 0zM0 28h34v3H0z" fill="#c8451c"/>${text}`);
});

/** Draws the digits of a captcha, which the user has to type. */
covers.get('/pages/codes/:file', ({req}) => {
  const random = createRandom(req.param('file'));
  const digits = [...req.param('file').replace('.svg', '')].map((digit, i) => {
    // Moving before rotating turns each digit about its own start and not about the picture's
    // corner. Four digits start at x 14, 33, 52 and 71, within the width of 90.
    const place = `translate(${14 + i * 19} 23) rotate(${random.whole(-18, 18)})`;
    return html`<text transform="${place}" font-size="22" font-family="serif" fill="#2a5db0">${digit}</text>`;
  });
  return drawing(90, 30, `<path d="M0 0h90v30H0z" fill="#eef3fb"/>${digits.join('')}`);
});

/**
 * Modules per side. The white ground in the route below is written as a fixed 200, which is 25 ×
 * 8, and has to follow if this changes.
 */
const MODULES = 25;

/** The corners by which a camera finds a code. */
const FINDERS = [
  [0, 0],
  [MODULES - 7, 0],
  [0, MODULES - 7],
] as const;

/** The QR code by which clients would add a manager in the chat app. It only looks like one, and can't be scanned. */
covers.get('/pages/contacts/:file', ({req}) => {
  const random = createRandom(req.param('file'));
  // A finder is 7 wide, so its centre is 3 from its corner. Keeping a distance of more than 4
  // leaves a free margin of one module around it. For the finder at 18, 0 the centre is at x 21: x
  // 17 stays empty beside it, x 16 may have a dot.
  const isFree = (x: number, y: number) =>
    FINDERS.every(([left, top]) => Math.abs(x - left - 3) > 4 || Math.abs(y - top - 3) > 4);
  // Numbers the modules row by row: 27 becomes x 2, y 1. Each remaining dot is a square of one
  // unit in the path.
  const dots = Array.from({length: MODULES ** 2}, (_, i) => [i % MODULES, Math.floor(i / MODULES)] as const)
    .filter(([x, y]) => isFree(x, y) && random.chance(0.5))
    .map(([x, y]) => `M${x} ${y}h1v1h-1z`);
  // Three nested squares in one path. The middle one runs in the opposite direction, so under
  // SVG's nonzero fill rule it cuts a hole into the outer one, and the innermost fills the centre
  // again. Drawn in the same direction, all would merge into a solid block.
  const finders = FINDERS.map(([x, y]) => `M${x} ${y}h7v7h-7zM${x + 1} ${y + 1}v5h5v-5zM${x + 2} ${y + 2}h3v3h-3z`);
  return drawing(
    MODULES * 8,
    MODULES * 8,
    `<path d="M0 0h200v200H0z" fill="#fff"/><path transform="scale(8)" d="${[...dots, ...finders].join('')}" shape-rendering="crispEdges"/>`,
  );
});

/** `/pages/posters/TITLE/TEXT.svg`, as high as a phone. Each part of a sentence gets its own line. */
covers.get('/pages/posters/:title/:file', ({req}) => {
  const {title, file} = req.param();
  // Only the text is the seed, so posters with the same text and different titles share colours
  // and motif.
  const random = createRandom(file);
  // The lookbehind splits after a punctuation mark without removing it. `稳健，长久` gives `稳健，` at y
  // 450 and `长久` at y 528.
  const lines = file
    .replace('.svg', '')
    .split(/(?<=[，。：；])/)
    .map((line, i) => html`<text x="75" y="${450 + i * 78}" font-size="46" opacity=".95">${line}</text>`);
  return drawing(
    750,
    1200,
    `${gradient(random)}<rect width="750" height="1200" fill="url(#ground)"/>
    <g transform="translate(0 731) scale(2.344)">${random.pick(MOTIFS)(random)}</g>
    <g fill="#fff" font-family="sans-serif">
      <text x="70" y="250" font-size="130" font-weight="bold">${html`${title}`}</text>
      <rect x="75" y="310" width="90" height="8" rx="4"/>${lines.join('')}
    </g>`,
  );
});

/** `/pages/banners/TITLE/SUBTITLE.svg?height=379`, 690 wide */
covers.get('/pages/banners/:title/:file', ({req}) => {
  const {title, file} = req.param();
  const height = Number(req.query('height') ?? 260);
  // Here the title is the seed, so neither a new subtitle nor another height changes the colours
  // or the motif.
  const random = createRandom(title);
  const text = html`<g fill="#fff" font-family="sans-serif">
    <text x="40" y="120" font-size="48" font-weight="bold">${title}</text>
    <text x="42" y="176" font-size="26" opacity=".9">${file.replace('.svg', '')}</text>
  </g>`;
  // Scaled by 0.9, the motif is 288 wide. Starting at 400 it ends at 688, just inside the banner.
  return drawing(
    690,
    height,
    `${gradient(random)}<rect width="690" height="${height}" fill="url(#ground)"/>
    <g transform="translate(400 40) scale(.9)">${random.pick(MOTIFS)(random)}</g>${raw(String(text))}`,
  );
});

/** The button on the phone in each step of the forwarding wizard's guide. */
const GUIDE = ['复制链接', '开始编辑', '插入名片分享'];

/**
 * `step` counts from 0, as an index of `GUIDE`, while the file names count from 1.
 */
const guidePicture = (step: number) => {
  const label = html`<text x="150" y="330" font-size="22" font-family="sans-serif" text-anchor="middle" fill="#fff">${GUIDE[step]}</text>`;
  const lines = [110, 140, 170, 200, 230].map(
    (y) => `<rect x="76" y="${y}" width="${y % 60 ? 148 : 96}" height="12" rx="6" fill="#DCE3F0"/>`,
  );
  return `<rect x="50" y="20" width="200" height="400" rx="26" fill="#fff" stroke="#C9D3E6" stroke-width="6"/>
    <rect x="76" y="60" width="120" height="20" rx="6" fill="#8FA3C7"/>${lines.join('')}
    <rect x="76" y="302" width="148" height="42" rx="21" fill="#3377FF"/>${label}
    <circle cx="206" cy="352" r="16" fill="#FF8A3D" opacity=".8">
      <animate attributeName="r" values="16;24;16" dur="1.2s" repeatCount="indefinite"/>
    </circle>`;
};

/** Pictures that aren't part of the app. All are SVGs, also those called .gif or .png: browsers go by the content type. */
covers.get('/m/ventaro/:file', ({req}) => {
  const file = req.param('file');
  // `zfjl_02.gif` gives "2", which becomes index 1, `开始编辑`. Other numbers don't match and get the
  // general icon at the end.
  const step = /^zfjl_0([1-3])\.gif$/.exec(file)?.[1];
  if (step) {
    return drawing(300, 440, guidePicture(Number(step) - 1));
  }
  if (file === 'share_white.png') {
    return drawing(120, 120, '<rect width="120" height="120" fill="#fff"/>');
  }
  const random = createRandom(file);
  return drawing(
    120,
    120,
    `${gradient(random)}<rect width="120" height="120" fill="url(#ground)"/>
    <g fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round"><path d="M52 68l16-16M48 50l-8 8a15 15 0 0 0 22 22l8-8M72 70l8-8a15 15 0 0 0-22-22l-8 8"/></g>`,
  );
});
