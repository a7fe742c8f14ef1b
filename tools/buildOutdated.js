// Runs before the journeys. They test the builds, so this renews a build if a file that belongs to it has changed since.
const {execFileSync} = require('node:child_process');
const {existsSync, statSync} = require('node:fs');
const {buildPhone, buildWeb} = require('./build');

const SOURCES = [
  'src',
  ':!*.test.ts*',
  'imgs',
  'index*.js',
  'metro.config.js',
  'package-lock.json',
  'sandbox/settings.env',
];

const timeOf = (file) => (existsSync(file) ? statSync(file).mtimeMs : 0);

const isOutdated = (build, ...sources) => {
  // Git leaves out the files that a build writes into `src`.
  const files = execFileSync('git', [
    'ls-files',
    '-z',
    '--cached',
    '--others',
    '--exclude-standard',
    ...SOURCES,
    ...sources,
  ]);
  const built = timeOf(build);
  return String(files)
    .split('\0')
    .some((file) => timeOf(file) > built);
};

module.exports = () => {
  // In a browser the sandbox plays the phone's native part, too.
  if (isOutdated('build/web/index.html', 'sandbox/native')) {
    buildWeb();
  }
  if (isOutdated('build/phone/index.bundle')) {
    buildPhone();
  }
};
