// npm test: all checks that a change has to pass. It goes on after a failure, and lists the failures at the end.
const {spawnSync} = require('node:child_process');
const {join} = require('node:path');
const {installBrowser, installPackages} = require('./install');

const steps = {
  'Types, lint and layers': 'npm run check',
  'Unit tests': 'npm run unit',
  'The bundle for the phone': 'npm run build:phone',
  'The build for the browser': 'npm run build:web',
  'Journeys, and the walk through the phone': 'npm run journeys',
};

installPackages();
installBrowser();

const failed = Object.entries(steps).filter(([name, command]) => {
  console.log(`\n── ${name}: ${command}`);
  return spawnSync(command, {shell: true, cwd: join(__dirname, '..'), stdio: 'inherit'}).status !== 0;
});

console.log(failed.length > 0 ? `\nFailed: ${failed.map(([name]) => name).join('; ')}` : '\nAll is well.');
console.log(`${Object.keys(steps).length - failed.length} passed, ${failed.length} failed`);
process.exit(failed.length > 0 ? 1 : 0);
