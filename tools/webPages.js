// Some charts and the word clouds are drawn by web pages. This copies the libraries that they need into these pages.
// `metro.config.js` runs it for every build, and npm install runs it because tests need the pages.
const {readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');

/** `packed` is the page with its library inside. On the phone it is one of the app's assets, with the same file name. */
const PAGES = [
  {page: 'CustomEcharts/chart.html', library: 'echarts/dist/echarts.min.js', packed: 'CustomEcharts/tpl.html'},
  {
    page: 'AIPortraitWordCloud/cloud.html',
    library: 'wordcloud/src/wordcloud2.js',
    packed: 'AIPortraitWordCloud/wordCloud.html',
  },
];

const folder = join(__dirname, '../src/commonView');

/** All pages that the host packs: those above, and one that needs no library. */
const packedPages = [
  ...PAGES.map(({packed}) => join(folder, packed)),
  join(__dirname, '../src/pages/mine/H5ProtocolTestPage/h5_protocol.html'),
];

const packPages = () => {
  for (const {page, library, packed} of PAGES) {
    const source = readFileSync(require.resolve(library), 'utf8');
    const whole = readFileSync(join(folder, page), 'utf8').replace('/* library */', () => source);
    writeFileSync(join(folder, packed), whole);
  }
};

module.exports = {packedPages, packPages};

if (require.main === module) {
  packPages();
}
