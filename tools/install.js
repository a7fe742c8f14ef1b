const {execFileSync} = require('node:child_process');
const {createHash} = require('node:crypto');
const {existsSync, readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');

const root = join(__dirname, '..');

/** Installs the app's packages, unless those of this lock file are there already. */
exports.installPackages = () => {
  const mark = join(root, 'node_modules/.installed');
  const lock = createHash('sha256')
    .update(readFileSync(join(root, 'package-lock.json')))
    .digest('hex');
  if (existsSync(mark) && readFileSync(mark, 'utf8') === lock) {
    return;
  }
  console.log('Installing packages, once …');
  execFileSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {cwd: root, stdio: 'inherit'});
  writeFileSync(mark, lock);
};

const has = (command, ...args) => {
  try {
    return execFileSync(command, args, {stdio: ['ignore', 'pipe', 'ignore']}).length > 0;
  } catch {
    return false;
  }
};

/** Installs the browser that journeys run in, and a font that can write Chinese. */
exports.installBrowser = () => {
  const missing = [
    has('which', 'chromium') ? [] : ['chromium'],
    has('fc-list', ':lang=zh') ? [] : ['fonts-wqy-microhei', 'fontconfig'],
  ].flat();
  if (missing.length === 0) {
    return;
  }
  console.log(`Installing ${missing.join(', ')}, once …`);
  const [apt, ...sudo] = process.getuid() === 0 ? ['apt-get'] : ['sudo', 'apt-get'];
  const options = {stdio: ['ignore', 'ignore', 'inherit'], env: {...process.env, DEBIAN_FRONTEND: 'noninteractive'}};
  execFileSync(apt, [...sudo, 'update'], options);
  execFileSync(apt, [...sudo, 'install', '-y', '--no-install-recommends', ...missing], options);
};
