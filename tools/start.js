// npm start: the app in a browser, with the servers that it needs, at one address.
const {spawn} = require('node:child_process');
const {createServer} = require('node:net');
const {join} = require('node:path');
const {createInterface} = require('node:readline');
const {sandboxEnvironment} = require('./environment');
const {installPackages} = require('./install');

const port = Number(process.env.PORT || 8080);
const root = join(__dirname, '..');

/** Returns the port `wanted`, or null if it is taken. For 0, returns any free port. */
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
  // Watches the folder, not each file: Git replaces a file that it changes, and a watch over the old file notices nothing more.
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
  // Drops the bundler's first output: it names the bundler's own address, which isn't the one to open.
  bundler.stdout.resume();

  // Asks for the app's script once, so that the bundler has made it before the user opens the app.
  const page = await answers(`http://localhost:${bundlerPort}/`);
  const [, script] = /<script src="([^"]+)"/.exec(page) ?? [];
  await answers(`http://localhost:${bundlerPort}${script}`);
  // Leaves out the app's log, which can be read in the browser. Here it would hide the address and the errors.
  createInterface({input: bundler.stdout}).on('line', (line) => /^Web +LOG /.test(line) || console.log(line));
  console.log(`\nVentaro runs at http://localhost:${port}\n`);
};

main();
