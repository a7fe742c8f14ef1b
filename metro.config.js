const {existsSync, readFileSync} = require('node:fs');
const {join} = require('node:path');
const {getDefaultConfig} = require('expo/metro-config');
const {writeBuildInfo} = require('./tools/buildInfo');
const {packPages} = require('./tools/webPages');

writeBuildInfo();
packPages();

const names = [...new Set(readFileSync(join(__dirname, 'src/core/settings.ts'), 'utf8').match(/EXPO_PUBLIC_\w+/g))];

// Every build reads this file, also one that the host starts. So no release can be built with a setting missing.
const missing = names.filter((name) => !process.env[name]);
if (process.env.NODE_ENV === 'production' && missing.length > 0) {
  throw new Error(`Missing build settings: ${missing.join(', ')}. sandbox/settings.env explains them.`);
}

// With the default, importing one name from a package's index file loads every file that the index exports from. The bundler
// calls this setting unstable: where modules import each other, a name may be undefined. `e2e/phone/screens.spec.ts` would
// notice that, as it opens every screen.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = 'false';

const config = getDefaultConfig(__dirname);
// The settings' values are compiled into the files, and the bundler caches these. So each set of values needs its own cache.
config.cacheVersion = JSON.stringify(names.map((name) => process.env[name]));

// For browsers, the bundler takes only the smallest size of a picture, which is blurred on most screens. So they get the SVG file
// that lies beside it.
config.resolver.resolveRequest = (context, name, platform) => {
  // The navigator looks in React Native for `InteractionManager`, and can do without it. In browsers this file would load the whole
  // of React Native for it.
  if (
    platform === 'web' &&
    name === '../InteractionManager' &&
    context.originModulePath.includes('@react-navigation')
  ) {
    return {type: 'empty'};
  }
  const found = context.resolveRequest(context, name, platform);
  const vector = found.type === 'assetFiles' && found.filePaths[0].replace(/(@\dx)?\.\w+$/, '.svg');
  return platform === 'web' && vector && existsSync(vector) ? {type: 'assetFiles', filePaths: [vector]} : found;
};

// A module runs when it is first used, not when a file that imports it is loaded. So the start runs only what it needs.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
});

module.exports = config;
