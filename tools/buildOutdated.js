// Runs before the journeys. They test the builds, so this renews those that were made from other files than there are now.
const {build, isUpToDate} = require('./build');
const {installBrowser} = require('./install');

module.exports = () => {
  installBrowser();
  for (const kind of ['web', 'phone']) {
    if (!isUpToDate(kind)) {
      build(kind);
    }
  }
};
