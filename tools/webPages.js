// Some charts and the word clouds are drawn by web pages. This copies the libraries that they need into these pages, for every build:
// `metro.config.js` runs it. The whole pages lie outside `src`, where each search would print a megabyte of library.
const {mkdirSync, readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');

const root = join(__dirname, '..');

/** The whole pages, by the names that they have among the assets of the phone's app. */
const PAGES = {
  'tpl.html': {page: 'CustomEcharts/chart.html', library: 'echarts/dist/echarts.min.js'},
  'wordCloud.html': {page: 'AIPortraitWordCloud/cloud.html', library: 'wordcloud/src/wordcloud2.js'},
};

const folder = join(root, 'build/pages');

/** All pages that the host packs: those above, and one that needs no library. */
const packedPages = [
  ...Object.keys(PAGES).map((name) => join(folder, name)),
  join(root, 'src/pages/mine/H5ProtocolTestPage/h5_protocol.html'),
];

const packPages = () => {
  mkdirSync(folder, {recursive: true});
  for (const [name, {page, library}] of Object.entries(PAGES)) {
    const source = readFileSync(require.resolve(library), 'utf8');
    const whole = readFileSync(join(root, 'src/commonView', page), 'utf8').replace('/* library */', () => source);
    writeFileSync(join(folder, name), whole);
  }
};

module.exports = {packedPages, packPages};
