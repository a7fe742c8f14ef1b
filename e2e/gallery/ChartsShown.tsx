/*
 * Builds a long list of chart cards from invented data and shows it in one scroll view. Small
 * generators at module level make series, candles and company records, and cardsIn places them in
 * one flat array together with hand-written cases. Many cards exist for an edge case, such as
 * missing values, zeros, negative numbers or a single point. The data is computed without
 * randomness, so the same window width gives the same cards on each run. The position of a card in
 * the array also serves as its address, which makes the order part of the contract.
 */
import {useState} from 'react';
import {ScrollView, useWindowDimensions, View} from 'react-native';
import {Provider} from 'react-redux';
import {applyMiddleware, legacy_createStore as createStore} from 'redux';
import {thunk} from 'redux-thunk';
import {statusBarHeight} from '../../src/tessara/ScreenMetrics';
import {ArcContainerWithAnim} from '../../src/voiceassistant/charts/ArcContainerWithAnim';
import {ArcWithLineAnim} from '../../src/voiceassistant/charts/ArcWithLineAnim';
import {BarOrLineContainer} from '../../src/voiceassistant/charts/BarOrLineContainer';
import {BullAndBear} from '../../src/voiceassistant/charts/BullAndBear';
import {CircleRadarContainer} from '../../src/voiceassistant/charts/CircleRadarContainer';
import {DiskStockContainer} from '../../src/voiceassistant/charts/DiskStock';
import {FixedBarContainer} from '../../src/voiceassistant/charts/FixedBar';
import {type DetailRecord, fundamentalPages, PAGE_TITLES} from '../../src/voiceassistant/charts/fundamentals';
import {KLine} from '../../src/voiceassistant/charts/KLine';
import {KLineContainer} from '../../src/voiceassistant/charts/KLineContainer';
import {LineAndBarTabContainer} from '../../src/voiceassistant/charts/LineAndBarTabContainer';
import {MessageAnalysis} from '../../src/voiceassistant/charts/MessageAnalysis';
import {type IndustryCard, RadarContainer} from '../../src/voiceassistant/charts/RadarContainer';
import {GG_DATA, HY_DATA} from '../../src/voiceassistant/charts/RadarMetricTables';
import {SanKeyContainer} from '../../src/voiceassistant/charts/SanKeyContainer';
import {TouchableChart} from '../../src/voiceassistant/charts/TouchableChart';
import {SimpleText, ZhenguScoreAndSugs} from '../../src/voiceassistant/charts/textCards';
import {ZiJinBars} from '../../src/voiceassistant/charts/ZiJinBars';
import type {KLineRow} from '../../src/voiceassistant/state/KLineConfigReducer';
import {reducers} from '../../src/voiceassistant/state/reducers';

/**
 * Dates are strings in the form YYYYMMDD. The bar and line cards near the end cut them to the year
 * with slice(0, 4).
 */
const years = ['20211231', '20221231', '20231231', '20241231', '20251231'];
/**
 * Sixty consecutive days: indexes 0 to 30 are 20261001 to 20261031, and 31 to 59 are 20261101 to
 * 20261129. The formula knows only these two months, so a length above 61 would produce days that
 * do not exist.
 */
const days = Array.from({length: 60}, (_, i) => `2026${i < 31 ? '10' : '11'}${String((i % 31) + 1).padStart(2, '0')}`);
const months = ['2024-11', '2024-12', '2025-01', '2025-02', '2025-03', '2025-04', '2025-05', '2025-06', '2025-07'];
/**
 * Takes unknown values so that a case can include '--' among its numbers. Names repeat after six
 * slices: a seventh value would be called 白酒 again.
 */
const pie = (...values: unknown[]) => ({
  series: [
    {
      unit: '亿',
      data: values.map((value, i) => ({
        name: ['白酒', '系列酒', '包装物', '其他业务', '利息收入', '租赁'][i % 6],
        value,
      })),
    },
  ],
});

/**
 * The type doubles as the series name, and a name given by the caller wins because it is spread
 * later. The title is also the React key, so two diagrams must not share one. There are three
 * categories, the last three years, while some cases pass fewer values, such as one for 单位.
 */
const diagram = (title: string, ...series: {type: string; data: unknown[]; unit?: string; name?: string}[]) => (
  <LineAndBarTabContainer
    key={title}
    data={{title, xAxis: [{data: years.slice(-3)}], series: series.map((one) => ({name: one.type, ...one}))}}
  />
);

/**
 * Makes rows for a candlestick chart that follow a sine wave around price, with swing as the
 * amplitude. A swing of 0 makes open, high, low and close equal in each row, which is the flat
 * case.
 */
const candles = (count: number, price: number, swing = 0.3) => {
  // The length stays 33 whatever the count, so a short series is padded to the full number of
  // slots: candles(20, ...) has 20 real rows and 13 blank ones.
  const data: KLineRow[] = Array.from({length: 33}, (_, i) => {
    // A blank row keeps its index in the sixth place and the same eight columns, so code that
    // reads columns by position also works on the padding.
    if (i >= count) {
      return ['', '', '', '', '', i, '', ''];
    }
    // Adding i % 4 to the phase of the close separates it from the next open and gives both rising
    // and falling candles. Around 12.4 with swing 0.3, row 0 rises from 12.40 to 12.50 and row 3
    // falls from 12.65 to 12.12.
    const [open, close] = [price + swing * Math.sin(i / 3), price + swing * Math.sin((i + 1) / 3 + (i % 4))];
    // The low lies a quarter of the swing below the body and the high a third above it, so low <=
    // open, close <= high holds for any swing that is not negative.
    const [low, high] = [Math.min(open, close) - swing / 4, Math.max(open, close) + swing / 3];
    // Columns are date, open, high, low, close, index, low, high. The four prices are text, while
    // the last two columns are unrounded numbers. Prices under 2 get three decimals, because a
    // fund near 1.025 moving by 0.0065 would lose most of its movement with two.
    return [days[i] ?? '', ...[open, high, low, close].map((one) => one.toFixed(price < 2 ? 3 : 2)), i, low, high];
  });
  // The count travels with the rows because data.length is 33 in each case and does not tell how
  // many rows are real.
  return {data, effectDataNum: count};
};

/**
 * The key 603208 must equal the stockCode given to RadarContainer further down. Each axis has the
 * maximum 158, the same number as 总数, and the five values include a 0 to show a point at the
 * centre.
 */
const industry: IndustryCard = {
  data: {
    show_info: {
      codesInfo: {
        603208: {朔岚二级行业: '化学制药', 总数: 158, 描述: '公司成长能力居行业前列，现金流稳健，估值处于合理区间。'},
      },
    },
    option: {
      polarIndicator: PAGE_TITLES.map((text) => ({text, max: 158})),
      series: [{data: [{value: [140, 120, 0, 96, 133]}]}],
    },
  },
};

const quarters = ['20240630', '20240930', '20241231', '20250331', '20250630', '20250930', '20251231', '20260331'];
/**
 * Each value stays between 0.6 and 1.4 times size and keeps its sign, while place shifts the wave
 * so that neighbouring series differ. With size 12 and place 0, the first two quarters are 12 and
 * about 16.04. Places 1, 5, 9 and so on have '-' at 20250331, a gap in the middle of a series.
 */
const series = (size: number, place: number) =>
  quarters.map((time, i) => ({time, value: i === 3 && place % 4 === 1 ? '-' : size * (1 + 0.4 * Math.sin(i + place))}));
/**
 * Both lists are mapped from the metric tables, so their order and length follow those tables.
 * Names containing 率 or 每股 get values around 12, the others around 3.2 billion, negative if the
 * name starts with 投资. In hydata the fourth entry is an empty series, and the last three
 * descriptions are empty, to cover absent data.
 */
const record: DetailRecord = {
  description: ['公司近两年利润与收入稳步增长。', '盈利能力高于行业平均。', '', '', ''],
  ggdata: GG_DATA.map((name, i) => series(/率|每股/.test(name) ? 12 : 3.2e9 * (name.startsWith('投资') ? -1 : 1), i)),
  hydata: HY_DATA.map((_, i) => (i === 3 ? [] : series(10, i + 2))),
};

/**
 * Spread groups take one index per element: the four gauges are 18 to 21, so a card inserted
 * before them shifts all later addresses. The width is a parameter because some charts need a
 * number in pixels; they get it less 32, 16 for each side. The case 单位 mixes units: 5e6 元 equals
 * 500 万元, beside 800 万元. The sixteen quarters run from 20220331 to 20251231 and turn negative at
 * the sixth. flatMap flattens the pages of fundamental charts by one level, and their labels serve
 * as keys.
 */
const cardsIn = (windowWidth: number) => [
  <LineAndBarTabContainer
    key="bars and line"
    data={{
      title: '营业收入与增长率',
      xAxis: [{data: years}],
      series: [
        {name: '营业收入', type: 'bar', unit: '亿元', data: [10.94, 12.75, 15.05, 17.09, '18.61']},
        {name: '营业支出', type: 'bar', unit: '万元', data: [51_200, 60_100, 58_800, null, 71_000]},
        {name: '同比增长', type: 'line', unit: '%', data: [11.7, 16.5, '--', 15.7, 8.9]},
      ],
    }}
  />,
  <LineAndBarTabContainer
    key="days"
    data={{
      title: '主力资金净流入',
      xAxis: [{data: days}],
      series: [
        {name: '净流入', type: 'bar', unit: '万元', data: days.map((_, i) => Math.round(900 * Math.sin(i / 4)))},
      ],
    }}
  />,
  <LineAndBarTabContainer
    key="months"
    data={{
      title: '新增客户',
      xAxis: [{data: months}],
      series: [{name: '新增客户', type: 'bar', unit: '人', data: months.map((_, i) => 12 + ((5 * i) % 9))}],
    }}
  />,
  <LineAndBarTabContainer
    key="lines"
    data={{
      title: '市盈率',
      xAxis: [{data: years.slice(0, 4)}],
      series: [{name: '市盈率', type: 'line', unit: '倍', data: [100, null, '--', 102]}],
    }}
  />,
  <LineAndBarTabContainer
    key="one"
    data={{
      title: '每股收益',
      xAxis: [{data: ['20251231']}],
      series: [{name: '每股收益', type: 'bar', unit: '元', data: [3.2]}],
    }}
  />,
  diagram('正负', {type: 'bar', data: [10, 12, 15]}, {type: 'line', data: [20, -25, 30]}),
  diagram('相等', {type: 'bar', data: [1, 2, 3]}, {type: 'line', data: [5, 5, 5]}),
  diagram('折线', {type: 'line', data: [10, -30, '--']}),
  diagram('单位', {type: 'bar', unit: '元', data: [5e6]}, {type: 'bar', unit: '万元', data: [800]}),
  diagram('零', {type: 'bar', data: [0, '0', null]}),
  diagram('没有', {type: 'bar', data: [null, '--']}, {type: 'line', data: []}),
  <LineAndBarTabContainer key="none" data={{title: '没有数据', xAxis: [{data: []}], series: []}} />,
  <ArcWithLineAnim key="pie" data={pie(30, '--', 70)} />,
  <ArcWithLineAnim key="thirds" data={pie(1, 1, 1)} />,
  <ArcWithLineAnim key="small" data={pie(96, 1, 1, 1, 1, 1)} />,
  <ArcWithLineAnim key="whole" data={pie(5)} legend={{position: 'center'}} />,
  <ArcContainerWithAnim
    key="profile"
    needFTenTitle
    map={{
      area: '贵州省',
      hy: '食品饮料-白酒',
      zyyw: '白酒及系列酒的生产与销售，以及包装材料的开发',
      yygc: {
        report: '2025年报',
        data: [
          {name: '高端白酒', value: {value: 1459.28, unit: '亿'}},
          {name: '系列酒', value: {value: 246.84, unit: '亿'}},
          {name: '酒店业务与其他服务收入', value: {value: 8600, unit: '万'}},
        ],
      },
    }}
  />,
  <ArcContainerWithAnim key="one product" map={{yygc: {data: [{name: '白酒', value: {value: 12, unit: '亿'}}]}}} />,
  ...[0, 100, '--', 62].map((score, i) => (
    <View key={`gauge ${score}`} style={{padding: 16}}>
      <BullAndBear score={score} text={['卖出', '强烈推荐', '中性', '增持'][i] ?? ''} />
    </View>
  )),
  <DiskStockContainer
    key="dial"
    title="今日盘面"
    data={[
      {label: '大盘强度', text: 6.4},
      {label: '上涨', text: 2318, unit: '家'},
      {label: '下跌', text: 1904, unit: '家'},
      {label: '点评', text: '两市缩量整理，资金回流防御板块，短线宜控制仓位。'},
    ]}
  />,
  <DiskStockContainer key="zero" data={[{label: '大盘强度', text: 0}]} />,
  <DiskStockContainer key="no score" data={[{label: '大盘强度', text: '--'}]} />,
  <ZhenguScoreAndSugs
    key="diagnosis"
    data={{
      title: '远岫医药（603208）',
      data: {
        _score: 7.5,
        _bull: 4,
        _short: '短线震荡，可逢低关注',
        _mid: '中期趋势向上，持股待涨',
        _long: '行业地位稳固，估值合理',
        _content: '<p>公司创新药管线进入<strong>收获期</strong>。<br/>机构一致预期三年复合增长 18%。</p>',
      },
    }}
  />,
  <ZhenguScoreAndSugs key="no diagnosis" data={{title: '远岫医药（603208）'}} />,
  <SimpleText
    key="text"
    data={{
      title: '估值',
      data: {result: [{title: '财务指标', content: [{label: '市盈率', text: 12.4}, {text: '低于行业平均'}]}]},
    }}
  />,
  <FixedBarContainer
    key="fixed"
    data={{
      title: '机构评级',
      data: {
        option: {
          title_text: '近三个月共 36 家机构评级',
          xAxis: [['买入', '增持', '中性']],
          series: [{data: [0.72, 0.25, 0.03], desc: ['26家', '9家', '1家'], text: ['72%', '25%', '3%']}],
        },
      },
    }}
  />,
  ...[
    [3250, -1020, 880, -310],
    ['0', '0', '0', '0'],
    [-12, -8, -3.5, -1],
  ].map((values) => (
    <ZiJinBars
      key={`funds ${values}`}
      width={windowWidth - 32}
      aAxisDataX={['特大单', '大单', '中单', '小单']}
      aAxisDataY={values}
    />
  )),
  <View key="news" style={{padding: 16}}>
    <MessageAnalysis
      rows={[
        {label: '利好', value: 10},
        {label: '中性', value: '5'},
        {label: '利空', value: 5},
      ]}
      total={20}
      unit="条"
    />
  </View>,
  <BarOrLineContainer
    key="bar"
    titleText="净利润"
    time="2025-12-31"
    items={['净利润', '营业收入']}
    units={['元']}
    chartTypes={['bar']}
    barDatas={[years.map((year, i) => ({x: year.slice(0, 4), y: [1.2e8, 2.4e8, -0.6e8, 2.9e8, null][i]}))]}
  />,
  <BarOrLineContainer
    key="line"
    titleText="毛利率"
    items={['毛利率']}
    units={['%']}
    chartTypes={['line']}
    barDatas={[years.map((year, i) => ({x: year.slice(0, 4), y: [31, 33.5, '--', 30.2, 35][i]}))]}
  />,
  <KLine
    key="candles"
    {...candles(33, 12.4)}
    width={windowWidth - 32}
    height={192}
    markNum={5}
    markStartDate="20261020"
  />,
  <KLineContainer key="quotes" data={{code: '603208'}} hqmarketcode="17" bubbleId="gallery" index={0} />,
  <KLine key="fund" {...candles(20, 1.025, 0.0065)} width={windowWidth - 32} height={192} />,
  <KLine key="flat" {...candles(33, 10, 0)} width={windowWidth - 32} height={192} />,
  <CircleRadarContainer
    key="radar"
    data={{
      content: {
        title: '板块表现对比',
        data: {
          option: {
            legend_data: ['远岫医药', '行业平均', '沪深300', '创业板'],
            polarIndicator: ['盈利', '成长', '估值', '资金', '技术', '消息'].map((text, i) => ({
              text,
              max: i === 2 ? 0 : 100,
            })),
            series: [
              {
                data: [
                  [80, 62, 5, 44, 90, 70],
                  [50, 50, 5, 50, 50, 50],
                  [30, 0, 2, 70, 20, 100],
                  [66, 20, 4, 30, 41, 12],
                ].map((value) => ({value})),
              },
            ],
          },
        },
      },
    }}
  />,
  <RadarContainer key="industry" data={industry} stockCode="603208" />,
  <SanKeyContainer
    key="flow"
    data={{
      title: '资金流向',
      data: ['近1日', '近5日', '近20日'].map((title, i) => ({
        title,
        data: [
          {show_type: 'sankey'},
          {
            show_type: 'simpletext',
            data: {
              result: [
                {
                  content: [
                    {label: '主力流入', text: `${(i + 1) * 12} 亿元，主要来自医药与电子`},
                    {label: '流出', text: '银行、地产', labelColor: '#4db840'},
                  ],
                },
              ],
            },
          },
        ],
      })),
    }}
  />,
  <View key="quarters" style={{paddingHorizontal: 16}}>
    <TouchableChart
      index={0}
      label="十六个季度"
      data={[
        {
          type: 'bar',
          label: '净利润',
          unit: 'money',
          data: Array.from({length: 16}, (_, i) => ({
            time: `${2022 + Math.floor(i / 4)}${['0331', '0630', '0930', '1231'][i % 4]}`,
            value: 3e8 * Math.cos(i / 3),
          })),
        },
        {type: 'line', label: '行业平均值', unit: 'percent', data: []},
      ]}
    />
  </View>,
  ...fundamentalPages(record).flatMap((charts) =>
    charts.map((chart) => (
      <View key={chart.label} style={{paddingHorizontal: 16}}>
        <TouchableChart {...chart} />
      </View>
    )),
  ),
];

/** All cards, or only one: the address `/gallery?show=Charts&card=3` shows the card with the index 3. */
export const Shown = () => {
  // Kept in state so that one store lasts as long as the screen. A resize renders this component
  // again, and a store built in the body would then be replaced and its contents lost.
  const [store] = useState(() => createStore(reducers, applyMiddleware(thunk)));
  // The elements for all cards are created on each render, even if one is asked for, but React
  // mounts only those that are returned below. A change of the window's width flows through here
  // into the charts of fixed width.
  const cards = cardsIn(useWindowDimensions().width);
  // Reads the browser's address, so this screen relies on running on the web. The result is a
  // string, or null when the parameter is absent.
  const card = new URLSearchParams(window.location.search).get('card');
  // The test is on the string, so "0" counts as present and selects the first card. An absent or
  // empty parameter shows the whole list. An index past the end, or text that is not a number,
  // finds no element and leaves the page blank.
  return (
    <Provider store={store}>
      <ScrollView contentContainerStyle={{paddingTop: statusBarHeight(), gap: 24}}>
        {card ? cards[Number(card)] : cards}
      </ScrollView>
    </Provider>
  );
};
