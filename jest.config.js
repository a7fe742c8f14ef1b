const {readFileSync} = require('node:fs');
const {parseEnv} = require('node:util');

// Tests use the sandbox's settings, as the builds for the sandbox do.
Object.assign(process.env, parseEnv(readFileSync(`${__dirname}/sandbox/settings.env`, 'utf8')));

// The preset is the bundler's. Jest also needs the plugin: without it, `import()` doesn't work here.
const babel = {
  configFile: false,
  presets: ['babel-preset-expo'],
  plugins: ['@babel/plugin-transform-dynamic-import'],
};

module.exports = {
  preset: '@react-native/jest-preset',
  roots: ['<rootDir>/src', '<rootDir>/sandbox', '<rootDir>/tools'],
  // By default tools/test.js would count as a test too, and start everything again.
  testMatch: ['**/*.test.{ts,tsx}'],
  haste: {defaultPlatform: 'android', platforms: ['android', 'native']},
  transform: {'\\.m?[jt]sx?$': ['babel-jest', babel]},
  transformIgnorePatterns: [
    'node_modules/(?!(@shopify|aedes/|expo/virtual|@react-native|react-native|@react-navigation|react-redux|redux|redux-thunk|d3-[a-z]+|internmap)[/-]?)',
  ],
  moduleNameMapper: {'^(.*)/host$': '$1/host.web'},
  setupFiles: ['react-native-gesture-handler/jestSetup'],
  setupFilesAfterEnv: ['<rootDir>/sandbox/jest.setup.ts'],
  fakeTimers: {enableGlobally: true},
  // On a new machine, the first test of a file also waits until all files that it imports have been compiled.
  testTimeout: 30_000,
};
