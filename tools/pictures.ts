import {existsSync, readdirSync, readFileSync, unlinkSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import sharp from 'sharp';
import {fileNames} from '../imgs/drawings/fileNames';
import {frames, kitPictures, pictures} from '../imgs/drawings/pictures';
import {type Drawing, drawing, group, toSvg} from '../imgs/drawings/shapes';

/**
 * Draws all pictures of `imgs/drawings/pictures.ts`. Phones get bitmaps in three sizes. Browsers get an SVG file, because of the
 * bitmaps they would always show the smallest. Then this writes `src/core/Images.ts`, from which the app takes the pictures.
 *
 * A designer's own pictures are in `imgs/designed`, in the same three sizes. They replace the drawings with the same names.
 */

const root = join(__dirname, '..');
const designed = join(root, 'imgs/designed');
const FRAME_MS = 300;

const write = (file: string, content: string | Buffer) => {
  if (!existsSync(file) || !readFileSync(file).equals(Buffer.from(content))) {
    writeFileSync(file, content);
    console.log(file.slice(root.length + 1));
  }
};

const raster = (picture: Drawing, scale: number) => sharp(Buffer.from(toSvg(picture)), {density: 72 * scale});

/** With few colours a file is small, but wide gradients get stripes. Those are hardly larger with all colours, and keep them. */
const png = async (picture: Drawing, scale: number) => {
  const few = await raster(picture, scale).png({palette: true, quality: 90, dither: 0.5, effort: 10}).toBuffer();
  const all = await raster(picture, scale).png({compressionLevel: 9, adaptiveFiltering: true}).toBuffer();
  return all.length < few.length * 1.5 ? all : few;
};

const encoders: Record<string, (moments: Drawing[], scale: number) => Promise<Buffer>> = {
  png: ([picture], scale) => png(picture as Drawing, scale),
  jpg: ([picture], scale) =>
    raster(picture as Drawing, scale)
      .flatten()
      .jpeg({quality: 84, mozjpeg: true})
      .toBuffer(),
  gif: async (moments, scale) => {
    const painted = await Promise.all(moments.map((moment) => raster(moment, scale).png().toBuffer()));
    return sharp(painted, {join: {animated: true}})
      .gif({delay: moments.map(() => FRAME_MS), loop: 0})
      .toBuffer();
  },
};

/** One SVG that shows the moments of an animation one after the other. */
const moving = (moments: Drawing[]) => {
  const parts = moments.map(({body}, shown) => {
    const values = moments.map((_, index) => (index === shown ? 1 : 0)).join(';');
    const timing = `dur="${moments.length * FRAME_MS}ms" calcMode="discrete" repeatCount="indefinite"`;
    return group({}, body, `<animate attributeName="opacity" values="${values}" ${timing}/>`);
  });
  return drawing(moments[0]?.width ?? 0, moments[0]?.height ?? 0, ...parts);
};

const paint = async (folder: string, file: string, moments: Drawing[]) => {
  const [name = '', type = ''] = file.split('.');
  const encode = encoders[type];
  const [picture] = moments;
  if (!encode || !picture) {
    throw new Error(`Nothing to paint for ${file}.`);
  }
  write(join(folder, `${name}.svg`), toSvg(moments.length > 1 ? moving(moments) : picture));
  for (const scale of [1, 2, 3]) {
    write(join(folder, `${name}${scale === 1 ? '' : `@${scale}x`}.${type}`), await encode(moments, scale));
  }
};

const paintAll = async (folder: string, files: Map<string, Drawing[]>) => {
  await Promise.all([...files].map(([file, moments]) => paint(folder, file, moments)));
  const names = new Set([...files.keys()].map((file) => file.split('.')[0]));
  for (const file of readdirSync(folder).filter((found) => found.includes('.'))) {
    if (!names.has(file.split(/[.@]/)[0])) {
      console.log(`${file} is gone: nothing draws it`);
      unlinkSync(join(folder, file));
    }
  }
};

const designedFiles = new Map(
  (existsSync(designed) ? readdirSync(designed) : [])
    .filter((file) => /^\w+\.(png|jpg|gif)$/.test(file))
    .map((file): [string, string] => [file.replace(/\..*/, ''), `designed/${file}`]),
);

const fileOf = (name: string) => designedFiles.get(name) ?? fileNames[name] ?? `${name}.png`;

const drawn = {...Object.fromEntries(Object.entries(pictures).map(([name, picture]) => [name, [picture]])), ...frames};
const files = new Map(
  Object.entries(drawn)
    .filter(([name]) => !designedFiles.has(name))
    .map(([name, moments]) => [fileOf(name), moments]),
);
const names = [...new Set([...Object.keys(drawn), ...Object.keys(fileNames), ...designedFiles.keys()])].sort(
  (one, other) => one.localeCompare(other, 'en'),
);

const entry = (name: string) => `  get ${name}(): Picture { return require('../../imgs/${fileOf(name)}'); },\n`;
const table = `// biome-ignore-all format: one line a picture
// Made from imgs/drawings and imgs/designed by "npm run pictures".
import type {ImageSourcePropType as Picture} from 'react-native';

/** The app's pictures by name. Each loads when it is first asked for, so that the table costs the start nothing. */
export const Images = {
${names.map(entry).join('')}};
`;

const run = async () => {
  await paintAll(join(root, 'imgs'), files);
  const kit = Object.entries(kitPictures).map(([name, same]): [string, Drawing[]] => [
    `${name}.png`,
    drawn[same] ?? [],
  ]);
  await paintAll(join(root, 'src/tessara/pictures'), new Map(kit));
  write(join(root, 'src/core/Images.ts'), table);
};

run();
