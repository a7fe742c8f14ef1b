// Checks the order of the house. A lower layer must not import from a higher one, nor a feature from another feature: README.md
// lists the layers. And a class must not leave out what its base class does when a screen opens, closes, comes or goes.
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

const files = readdirSync(src, {recursive: true})
  .filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file))
  .map((file) => ({file, text: readFileSync(join(src, file), 'utf8')}));

const toldAsStray = (place, kind, list) => [
  `${place} is no ${kind}. Move it into one, or add it to ${list} in tools/layers.js and to README.md`,
];

/** Tells of a file whose place the lists above don't name, so that it isn't known what the file may import. */
const strayPlace = ({file}) => {
  const [floor, room] = file.split('/');
  if (!ALLOWED[floor]) {
    return toldAsStray(floor, 'layer', 'ALLOWED');
  }
  const isRoom = floor !== 'voiceassistant' || ASSISTANT.includes(room.replace(/\.tsx?$/, ''));
  return isRoom ? [] : toldAsStray(`${floor}/${room}`, 'room of the assistant', 'ASSISTANT');
};

const importsOf = (text) =>
  [...text.matchAll(/(?:\bfrom\s+|\bimport\s*\(?\s*|\brequire\(\s*)'(\.{1,2}\/[^']+)'/g)].map((match) => match[1]);

const wrongImports = ({file, text}) =>
  importsOf(text).flatMap((path) => {
    const target = relative(src, resolve(src, dirname(file), path));
    const [floor, room] = file.split('/');
    const [itsFloor, itsRoom] = target.split('/');
    if (target.startsWith('..')) {
      return file === SANDBOX_DOOR || /^\.\.\/(imgs|build\/pages)\//.test(target)
        ? []
        : [`${file} imports ${path}: the app knows nothing outside src but its pictures and packed pages`];
    }
    if (floor !== itsFloor) {
      return ALLOWED[floor].includes(itsFloor)
        ? []
        : [`${file} imports ${path}: ${floor} uses only ${['itself', ...ALLOWED[floor]].join(', ')}`];
    }
    if (floor === 'voiceassistant' && ASSISTANT.indexOf(itsRoom) > ASSISTANT.indexOf(room.replace('.ts', ''))) {
      return [`${file} imports ${path}: in the assistant ${room} comes before ${itsRoom}`];
    }
    const isForeign = floor === 'pages' && room !== itsRoom && existsSync(join(src, floor, itsRoom));
    return isForeign ? [`${file} imports ${path}: features open each other's screens by name`] : [];
  });

const classes = files.flatMap(({file, text}) =>
  text
    .split(/^(?=(?:export )?(?:abstract )?class )/m)
    .slice(1)
    .map((body) => {
      const [head] = body.split(/\{\}?$/m);
      const [, name] = /class (\w+)/.exec(head);
      // Type parameters may extend something, too. They come before the base class.
      const [, base] = /.*\bextends (\w+)/s.exec(head) ?? [];
      return {file, name, base, body};
    }),
);

/** Whether the class has this method, and not just an empty one. */
const does = ({body}, method) => new RegExp(`^  (\\w+ )*${method}( = )?\\(.*\\{$`, 'm').test(body);

const inherits = ({base}, method) => {
  const parent = classes.find(({name}) => name === base);
  return parent !== undefined && (does(parent, method) || inherits(parent, method));
};

/**
 * Methods that leave out what their base class does, such as hearing the back key. An empty override isn't among them: it is meant
 * to do nothing.
 */
const forgottenSupers = ['componentDidMount', 'componentWillUnmount', 'onResume', 'onStop'].flatMap((method) =>
  classes
    .filter((one) => does(one, method) && inherits(one, method) && !one.body.includes(`super.${method}(`))
    .map(
      ({file, name, base}) =>
        `${file}: ${method} of ${name} must call super.${method}(), or what ${base} does there is lost`,
    ),
);

const strays = [...new Set(files.flatMap(strayPlace))];
const faults = [...(strays.length > 0 ? strays : files.flatMap(wrongImports)), ...forgottenSupers];

for (const fault of faults) {
  console.error(`src/${fault}`);
}
process.exit(faults.length > 0 ? 1 : 0);
