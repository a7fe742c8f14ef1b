const {readFileSync} = require('node:fs');
const {join} = require('node:path');
const {parseEnv} = require('node:util');

/** The environment in which the app is built for the sandbox, which listens on `port`. */
exports.sandboxEnvironment = (port = 8080) => ({
  ...process.env,
  ...parseEnv(readFileSync(join(__dirname, '../sandbox/settings.env'), 'utf8').replaceAll('8080', String(port))),
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
});
