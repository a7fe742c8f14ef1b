// node tools/build.js web | phone | release: builds the app just as it ships, the first two with the sandbox's settings.
const {spawnSync} = require('node:child_process');
const {copyFileSync, existsSync, mkdirSync, readFileSync, rmSync, writeFileSync} = require('node:fs');
const {basename, dirname, join} = require('node:path');
const {sandboxEnvironment} = require('./environment');
const {sourcesOf} = require('./sources');
const {packedPages} = require('./webPages');

const root = join(__dirname, '..');

let settings = sandboxEnvironment();

const run = (command, ...args) => {
  const env = {...settings, NODE_ENV: 'production'};
  // The bundler lists the hundreds of files that it writes. That is shown only if it fails.
  const {status, stdout} = spawnSync(command, args, {cwd: root, env, stdio: ['inherit', 'pipe', 'inherit']});
  if (status !== 0) {
    process.stdout.write(stdout);
    process.exit(status ?? 1);
  }
};

const expo = (...args) => run(process.execPath, 'node_modules/expo/bin/cli', ...args);

/** The browser's files. */
const buildWeb = () => {
  expo('export', '--platform', 'web', '--output-dir', 'build/web');
  compileAtOnce(join(root, 'build/web'));
};

const PARTS = 4;

/**
 * Makes the app's first script start faster. Most of its functions are called at once, but by default the browser compiles each
 * one only when it is called. A comment in the first line makes it compile all of them while the script loads. The script is cut
 * into parts, because the browser compiles these in parallel.
 */
const compileAtOnce = (folder) => {
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  const [, tag, script] = /.*(<script src="([^"]+)".*?<\/script>)/s.exec(page);
  // Each line is a whole module, so the script can be cut between lines.
  const modules = readFileSync(join(folder, script), 'utf8').split('\n');
  const length = modules.join('').length / PARTS;
  const parts = Array.from({length: PARTS}, () => ['//# allFunctionsCalledOnLoad']);
  let before = 0;
  for (const code of modules) {
    parts[Math.min(PARTS - 1, Math.floor(before / length))].push(code);
    before += code.length;
  }
  const tags = parts.map((part, i) => {
    const name = script.replace('.js', `-${i}.js`);
    writeFileSync(join(folder, name), part.join('\n'));
    return tag.replace(script, name);
  });
  writeFileSync(
    join(folder, 'index.html'),
    page.replace(tag, () => tags.join('')),
  );
};

/** Writes one bundle, which begins with the file `entry`. */
const bundle = (platform, entry, output, ...options) =>
  expo(
    ...['export:embed', '--platform', platform, '--entry-file', entry, '--dev', 'false'],
    ...['--bundle-output', output, ...options],
  );

/** The phone's bundle as plain JavaScript, which tests can run, and the same compiled, which the host runs. */
const buildPhone = (output = 'build/phone/index.bundle', entry = 'index.js') => {
  const folder = dirname(output);
  mkdirSync(join(root, folder, 'android_asset'), {recursive: true});
  const sourceMap = ['--sourcemap-output', `${output}.map`];
  bundle('android', entry, output, '--minify', 'false', '--assets-dest', `${folder}/assets`, ...sourceMap);
  // The host packs the folder `android_asset` as the app's assets: web views find their pages there. `metro.config.js` made them.
  for (const page of packedPages) {
    copyFileSync(page, join(root, folder, 'android_asset', basename(page)));
  }
  const compiler = 'node_modules/hermes-compiler/hermesc/linux64-bin/hermesc';
  // This also writes a source map, which doesn't ship.
  run(compiler, '-emit-binary', '-O', '-w', '-output-source-map', '-out', output.replace('.bundle', '.hbc'), output);
};

/** What a host packs. The bundler also reads `.env.production`, and refuses to go on while a setting is missing. */
const buildRelease = () => {
  settings = {...process.env, EXPO_NO_TELEMETRY: '1'};
  buildPhone('build/release/index.bundle');
};

const builds = {web: buildWeb, phone: buildPhone, release: buildRelease};

/** Notes which files a build was made from. */
const noteOf = (kind) => join(root, 'build', kind, 'sources');

const build = (kind) => {
  console.log(`Building ${kind} …`);
  const sources = sourcesOf(kind);
  // Otherwise, a picture that was removed since the last build would still ship.
  rmSync(join(root, 'build', kind), {recursive: true, force: true});
  builds[kind]();
  writeFileSync(noteOf(kind), sources);
};

const isUpToDate = (kind) => existsSync(noteOf(kind)) && readFileSync(noteOf(kind), 'utf8') === sourcesOf(kind);

module.exports = {build, buildPhone, bundle, isUpToDate};

if (require.main === module) {
  const kind = process.argv[2];
  if (!builds[kind]) {
    console.error('Build what? node tools/build.js web | phone | release');
    process.exit(1);
  }
  build(kind);
}
