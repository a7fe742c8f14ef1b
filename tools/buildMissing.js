// Before the journeys: a fresh clone has nothing built yet. What is there stays as it is, and `npm run build:…` renews it.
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
