// Puts the libraries that draw charts and word clouds into the pages that draw them, on the phone and in the browser. Every
// build passes here through the bundler's settings; npm install runs it too, as tests need the pages.
const {readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');

/** The packed pages by what they are made of. On the phone they lie among the app's assets, under the last of the names. */
const PAGES = [
  {page: 'CustomEcharts/chart.html', library: 'echarts/dist/echarts.min.js', packed: 'CustomEcharts/tpl.html'},
  {
    page: 'AIPortraitWordCloud/cloud.html',
    library: 'wordcloud/src/wordcloud2.js',
    packed: 'AIPortraitWordCloud/wordCloud.html',
  },
];

const folder = join(__dirname, '../src/commonView');

/** Whatever the host packs: these, and one that needs no library. */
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
