// Runs before the journeys, and builds what has never been built. It doesn't renew an old build: `npm run build:…` does.
const {existsSync} = require('node:fs');
const {buildPhone, buildWeb} = require('./build');

module.exports = () => {
  if (!existsSync('build/web/index.html')) {
    buildWeb();
  }
  if (!existsSync('build/phone/index.bundle')) {
    buildPhone();
  }
};
