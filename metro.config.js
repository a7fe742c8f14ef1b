const {existsSync, readFileSync} = require('node:fs');
const {join} = require('node:path');
const {getDefaultConfig} = require('expo/metro-config');
const {writeBuildInfo} = require('./tools/buildInfo');
const {packPages} = require('./tools/webPages');

writeBuildInfo();
packPages();

const names = [...new Set(readFileSync(join(__dirname, 'src/core/settings.ts'), 'utf8').match(/EXPO_PUBLIC_\w+/g))];

// Every build passes here, the host's own included, so no release can leave with a hole in its settings.
const missing = names.filter((name) => !process.env[name]);
if (process.env.NODE_ENV === 'production' && missing.length > 0) {
  throw new Error(`Missing build settings: ${missing.join(', ')}. sandbox/settings.env explains them.`);
}

// With its default, a package that hands on the names of its files loads all of them for one. The bundler calls the setting
// unstable: modules that import each other may meet undefined names, which the walk through the phone would notice.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = 'false';

const config = getDefaultConfig(__dirname);
// The values become part of the compiled files, which the bundler keeps: other values, other files.
config.cacheVersion = JSON.stringify(names.map((name) => process.env[name]));

// The browser would get the coarsest density of a picture on every screen: it takes the vector that lies beside it.
config.resolver.resolveRequest = (context, name, platform) => {
  // The navigator looks there for what React Native no longer has, and in browsers loads all of it on the way.
  if (name.endsWith('/InteractionManager.js')) {
    return {type: 'empty'};
  }
  const found = context.resolveRequest(context, name, platform);
  const vector = found.type === 'assetFiles' && found.filePaths[0].replace(/(@\dx)?\.\w+$/, '.svg');
  return platform === 'web' && vector && existsSync(vector) ? {type: 'assetFiles', filePaths: [vector]} : found;
};

// A module runs when something first uses it, not when a file that names it is loaded: the start runs only what it shows.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
});

module.exports = config;
