import {readFileSync} from 'node:fs';
import {dirname, join} from 'node:path';
import {icons as plain} from '@iconify-json/fluent';
import {icons as coloured} from '@iconify-json/fluent-color';
import * as fontkit from 'fontkit';

/** A picture before it is painted: its size in the design's units, and what stands inside its svg element. */
export interface Drawing {
  width: number;
  height: number;
  body: string;
}

/**
 * One colour, or several from the top left to the bottom right: '#3DA5FF #1F61FB'.
 * A last word changes the way: '#3DA5FF #1F61FB down' or '… right'.
 */
export type Paint = string;

const attributes = (values: Record<string, string | number>) =>
  Object.entries(values)
    .map(([name, value]) => ` ${name}="${value}"`)
    .join('');

export const shape = (name: string, values: Record<string, string | number>) => `<${name}${attributes(values)}/>`;

export const path = (d: string, fill: Paint, more = {}) => shape('path', {d, fill, ...more});

export const stroke = (d: string, paint: Paint, width: number, more = {}) =>
  shape('path', {
    d,
    fill: 'none',
    stroke: paint,
    'stroke-width': width,
    'stroke-linecap': 'round',
    'stroke-linejoin': 'round',
    ...more,
  });

export const rect = (x: number, y: number, width: number, height: number, fill: Paint, rx = 0, more = {}) =>
  shape('rect', {x, y, width, height, rx, fill, ...more});

export const circle = (cx: number, cy: number, r: number, fill: Paint, more = {}) =>
  shape('circle', {cx, cy, r, fill, ...more});

export const group = (values: Record<string, string | number>, ...parts: string[]) =>
  `<g${attributes(values)}>${parts.join('')}</g>`;

/** Puts a drawing into another one, its top left corner at a point. */
export const at = (x: number, y: number, {body}: Drawing) => group({transform: `translate(${x} ${y})`}, body);

export const drawing = (width: number, height: number, ...parts: string[]): Drawing => ({
  width,
  height,
  body: parts.join(''),
});

/** One drawing in the middle of another. */
export const on = (ground: Drawing, top: Drawing, dx = 0, dy = 0): Drawing => ({
  ...ground,
  body: ground.body + at((ground.width - top.width) / 2 + dx, (ground.height - top.height) / 2 + dy, top),
});

export const disc = (size: number, fill: Paint) => drawing(size, size, circle(size / 2, size / 2, size / 2, fill));

export const tile = (width: number, height: number, fill: Paint, radius = 0) =>
  drawing(width, height, rect(0, 0, width, height, fill, radius));

/** The icon family has a separate drawing for each size. The next larger one, made smaller, keeps its lines crisp. */
const glyphOfSize = (family: typeof plain, name: string, size: number, weight = '') => {
  const sizes = [12, 16, 20, 24, 28, 32, 48].filter((known) => family.icons[`${name}-${known}${weight}`]);
  const fitting = sizes.find((known) => known >= size) ?? sizes.at(-1);
  if (!fitting) {
    throw new Error(`The icon family has no glyph "${name}"${weight}.`);
  }
  const scale = size / fitting;
  const {body = ''} = family.icons[`${name}-${fitting}${weight}`] ?? {};
  return drawing(size, size, scale === 1 ? body : group({transform: `scale(${scale})`}, body));
};

const painted = (glyph: Drawing, paint: Paint): Drawing => ({
  ...glyph,
  body: glyph.body.replaceAll('currentColor', paint),
});

/** A glyph in thin lines. */
export const line = (name: string, size: number, paint: Paint) =>
  painted(glyphOfSize(plain, name, size, '-regular'), paint);

/** A glyph as a filled form. */
export const solid = (name: string, size: number, paint: Paint) =>
  painted(glyphOfSize(plain, name, size, '-filled'), paint);

/** A glyph in the colours that its family gave it. */
export const colour = (name: string, size: number) => glyphOfSize(coloured, name, size);

const fontFolder = dirname(require.resolve('@fontsource-variable/noto-sans-sc/package.json'));

/** The font comes in some hundred files, each for a few ranges of characters. */
const fontFiles = Object.entries<string>(JSON.parse(readFileSync(join(fontFolder, 'unicode.json'), 'utf8'))).map(
  ([key, ranges]) => ({
    file: join(fontFolder, `files/noto-sans-sc-${key.replace(/\W/g, '')}-wght-normal.woff2`),
    ranges: ranges.split(',').map((range) => {
      const [first = 0, last = first] = range
        .replace('U+', '')
        .split('-')
        .map((digits) => Number.parseInt(digits, 16));
      return {first, last};
    }),
  }),
);

const fonts = new Map<string, fontkit.Font>();

const fontOf = (code: number, weight: number) => {
  const file = fontFiles.find(({ranges}) => ranges.some(({first, last}) => first <= code && code <= last))?.file ?? '';
  const key = file + weight;
  const font = fonts.get(key) ?? (fontkit.create(readFileSync(file)) as fontkit.Font).getVariation({wght: weight});
  fonts.set(key, font);
  return font;
};

/** A line of text as outlines, so that it looks the same wherever it is painted. As high as its font size. */
export const text = (words: string, size: number, paint: Paint, weight = 700): Drawing => {
  let width = 0;
  const letters = [...words].map((letter) => {
    const code = letter.codePointAt(0) ?? 0;
    const font = fontOf(code, weight);
    const glyph = font.glyphForCodePoint(code);
    const scale = size / font.unitsPerEm;
    const x = width;
    width += glyph.advanceWidth * scale;
    const place = `matrix(${scale} 0 0 ${-scale} ${x.toFixed(2)} ${(size * 0.88).toFixed(2)})`;
    return shape('path', {d: glyph.path.toSVG(), transform: place});
  });
  return drawing(width, size, group({fill: paint}, ...letters));
};

const directions: Record<string, string> = {right: 'x2="1" y2="0"', down: 'x2="0" y2="1"'};

/**
 * The text of the picture's SVG file, in which each paint with several colours is a gradient. A view can stretch the picture like
 * a bitmap.
 */
export const toSvg = ({width, height, body}: Drawing) => {
  const gradients = new Map<string, string>();
  const filled = body.replace(/"((?:#\w+ )+(?:#\w+|right|down))"/g, (_, paint: string) => {
    const words = paint.split(' ');
    const colours = words.filter((word) => word.startsWith('#'));
    const id = paint.replace(/\W+/g, '');
    const stops = colours.map((stop, index) => `<stop offset="${index / (colours.length - 1)}" stop-color="${stop}"/>`);
    const way = directions[words.at(-1) ?? ''] ?? 'x2="1" y2="1"';
    gradients.set(id, `<linearGradient id="${id}" x1="0" y1="0" ${way}>${stops.join('')}</linearGradient>`);
    return `"url(#${id})"`;
  });
  const defs = gradients.size > 0 ? `<defs>${[...gradients.values()].join('')}</defs>` : '';
  const size = `width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="none"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size}>${defs}${filled}</svg>\n`;
};
