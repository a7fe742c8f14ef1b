// npm install runs this: it puts the chart library into the one page that draws charts, on the phone and in the browser.
const {readFileSync, writeFileSync} = require('node:fs');
const {join} = require('node:path');

const folder = join(__dirname, '../src/commonView/CustomEcharts');
const library = readFileSync(require.resolve('echarts/dist/echarts.min.js'), 'utf8');

writeFileSync(
  join(folder, 'tpl.html'),
  readFileSync(join(folder, 'chart.html'), 'utf8').replace('/* echarts */', () => library),
);
