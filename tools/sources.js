const {createHash} = require('node:crypto');
const {readdirSync, readFileSync} = require('node:fs');
const {join, relative} = require('node:path');

const root = join(__dirname, '..');

const FILES = [
  'app.json',
  'index.js',
  'index.web.js',
  'metro.config.js',
  'package-lock.json',
  'sandbox/settings.env',
  'tools/build.js',
  'tools/environment.js',
  'tools/webPages.js',
];

const filesIn = (folder) =>
  readdirSync(join(root, folder), {recursive: true, withFileTypes: true})
    .filter((entry) => entry.isFile())
    .map(({parentPath, name}) => relative(root, join(parentPath, name)))
    // Each build writes the last one itself.
    .filter((file) => !/\.test\.tsx?$/.test(file) && file !== 'src/core/build.json');

/** A short text that stands for all files of a build. It differs as soon as one of them changes, comes, goes or is renamed. */
exports.sourcesOf = (kind) => {
  const files = [...FILES, ...filesIn('imgs'), ...filesIn('src')];
  if (kind === 'web') {
    // In a browser the sandbox plays the phone's native part, too.
    files.push(...filesIn('sandbox/native'), 'sandbox/addresses.ts', 'sandbox/openChatLink.ts');
  }
  const hash = createHash('sha256');
  for (const file of files.sort()) {
    hash.update(file).update(readFileSync(join(root, file)));
  }
  return hash.digest('hex');
};
