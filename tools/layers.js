// Checks the imports in src: a lower layer must not import from a higher one, nor a feature from another feature. The layers are
// listed in README.md.
const {existsSync, readdirSync, readFileSync} = require('node:fs');
const {dirname, join, relative, resolve} = require('node:path');

const src = join(__dirname, '../src');

const ALLOWED = {
  tessara: [],
  core: ['tessara'],
  commonView: ['core', 'tessara'],
  voiceassistant: ['commonView', 'core', 'tessara'],
  pages: ['commonView', 'core', 'tessara'],
  app: ['pages', 'voiceassistant', 'commonView', 'core', 'tessara'],
};
/** The assistant's rooms. Each may use those before it, and may be used by those after it. */
const ASSISTANT = ['language', 'state', 'services', 'conversation', 'charts', 'cards', 'chat', 'screen', 'routes'];
/** The only file that may import from the sandbox: in a browser, the sandbox plays the app's native part. */
const SANDBOX_DOOR = 'core/native/host.web.ts';

const importsOf = (text) =>
  [...text.matchAll(/(?:\bfrom\s+|\bimport\s*\(?\s*|\brequire\(\s*)'(\.{1,2}\/[^']+)'/g)].map((match) => match[1]);

const faults = readdirSync(src, {recursive: true})
  .filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file))
  .flatMap((file) =>
    importsOf(readFileSync(join(src, file), 'utf8')).flatMap((path) => {
      const target = relative(src, resolve(src, dirname(file), path));
      const [floor, room] = file.split('/');
      const [itsFloor, itsRoom] = target.split('/');
      if (target.startsWith('..')) {
        return file === SANDBOX_DOOR || target.startsWith('../imgs/')
          ? []
          : [`${file} imports ${path}: the app knows nothing outside src but its pictures`];
      }
      if (floor !== itsFloor) {
        return ALLOWED[floor].includes(itsFloor) ? [] : [`${file} imports ${path}: ${floor} lies below ${itsFloor}`];
      }
      if (floor === 'voiceassistant' && ASSISTANT.indexOf(itsRoom) > ASSISTANT.indexOf(room.replace('.ts', ''))) {
        return [`${file} imports ${path}: in the assistant ${room} comes before ${itsRoom}`];
      }
      const isForeign = floor === 'pages' && room !== itsRoom && existsSync(join(src, floor, itsRoom));
      return isForeign ? [`${file} imports ${path}: features open each other's screens by name`] : [];
    }),
  );

for (const fault of faults) {
  console.error(`src/${fault}`);
}
process.exit(faults.length > 0 ? 1 : 0);
