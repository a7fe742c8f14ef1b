// npm start: the app in a browser, with the servers that it needs, at one address.
const {spawn} = require('node:child_process');
const {createServer} = require('node:net');
const {join} = require('node:path');
const {createInterface} = require('node:readline');
const {sandboxEnvironment} = require('./environment');
const {installPackages} = require('./install');

const port = Number(process.env.PORT || 8080);
const root = join(__dirname, '..');

/** A free port, `wanted` if there is one; null when that is taken. */
const findPort = (wanted) =>
  new Promise((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(null));
    server.listen(wanted, 'localhost', () => {
      const {port: found} = server.address();
      server.close(() => resolve(found));
    });
  });

const answers = async (url) => {
  for (;;) {
    try {
      return await (await fetch(url)).text();
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 200));
    }
  }
};

const main = async () => {
  if (!(await findPort(port))) {
    console.error(`Port ${port} is in use. Stop what uses it, or choose another: PORT=${port + 10} npm start`);
    process.exit(1);
  }
  installPackages();
  const bundlerPort = await findPort(0);
  const env = {...sandboxEnvironment(port), PORT: String(port), BUNDLER_PORT: String(bundlerPort)};
  const run = (...args) => {
    const child = spawn(process.execPath, args, {cwd: root, env, stdio: ['ignore', 'pipe', 'inherit']});
    child.on('exit', (code) => process.exit(code ?? 0));
    return child;
  };
  console.log('Starting …');
  const bundler = run('node_modules/expo/bin/cli', 'start', '--localhost', '--port', String(bundlerPort));
  // Git replaces the files that it brings back, and a watch over each of them loses sight of it: this one is over the folder.
  const watch = ['watch', '--include=sandbox', '--clear-screen=false'];
  const sandbox = run('node_modules/tsx/dist/cli.mjs', ...watch, 'sandbox/main.ts');
  process.on('exit', () => {
    bundler.kill();
    sandbox.kill();
  });
  for (const signal of ['SIGINT', 'SIGTERM']) {
    process.on(signal, () => process.exit(0));
  }
  sandbox.stdout.pipe(process.stdout);
  // It begins with an address of its own, which isn't the one to open.
  bundler.stdout.resume();

  // The first look at the app shouldn't have to wait for the bundler.
  const page = await answers(`http://localhost:${bundlerPort}/`);
  const [, script] = /<script src="([^"]+)"/.exec(page) ?? [];
  await answers(`http://localhost:${bundlerPort}${script}`);
  // The app's own log can be read in the browser. Here it would bury the address and every mistake.
  createInterface({input: bundler.stdout}).on('line', (line) => /^Web +LOG /.test(line) || console.log(line));
  console.log(`\nVentaro runs at http://localhost:${port}\n`);
};

main();
