// Writes to src/core/build.json when the app was built, and from which commit. `metro.config.js` runs this for every build, and
// npm install runs it because the types need the file.
const {execFileSync} = require('node:child_process');
const {writeFileSync} = require('node:fs');
const {join} = require('node:path');

const git = (...args) => {
  try {
    return execFileSync('git', args, {cwd: __dirname, encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore']}).trim();
  } catch {
    return '';
  }
};

/** "2022-01-06 19:48:19", by the clock of the machine. */
const now = () => new Date().toLocaleString('sv-SE');

exports.writeBuildInfo = () => {
  const info = {
    MakePackageTime: now(),
    GitBranch: git('rev-parse', '--abbrev-ref', 'HEAD'),
    GitCommit: git('rev-parse', '--short=7', 'HEAD'),
  };
  writeFileSync(join(__dirname, '../src/core/build.json'), JSON.stringify(info));
};

if (require.main === module) {
  exports.writeBuildInfo();
}
