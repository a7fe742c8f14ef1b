/*
 * Builds answers with tables as plain records, once when the module loads, so each request gets
 * the same objects. A table has three parts that meet only through shared key strings: `columns`
 * name the keys to show, `configuration_data` says how a key's values are displayed, and `rowsOf`
 * files the values under the keys. A key that is renamed in one part must be renamed in the
 * others, and no type checks this. The helpers from `./answer` then wrap the tables, and `TABLES`
 * files each answer under its question.
 */
import {aboutStock, answerOf, type CardAnswer, pieces} from './answer';

/** A column's titles and keys, and what else belongs to it. */
const column = (title: string[], data_index: string[], more: object = {}) => ({title, data_index, ...more});
/** A title over several columns. */
const over = (title: string, ...title_children: object[]) => ({title: [title], title_children});

/**
 * The operand is a number for the sign rules and the text '*' for the percentage rule, so the type
 * allows both. What `effect` means depends on the list that holds the rule: a colour in `hl`, a
 * number written as text in `percentage`.
 */
const rule = (comp_relation: string, comp_with: number | string, effect: string) => ({
  comp_relation,
  comp_with,
  effect,
});
/**
 * Both comparisons are strict, so a rise of '0.0000' matches neither rule and gets no colour from
 * them. The stocks and the funds share this one list, and a change here shows in both.
 */
const RISES_AND_FALLS = [rule('>', 0, 'red'), rule('<', 0, 'green')];

/** Makes a record of each row: the first key is for its first value, and so on. */
const rowsOf = (keys: string[], rows: unknown[][]) =>
  rows.map((row) => Object.fromEntries(keys.map((key, i) => [key, row[i]])));

/**
 * `config` and `data` are loose objects, so the compiler accepts a column whose key is in no row.
 */
type Search = {question: string; domain: string; conditions: string[]; config: object; data: object[]};

/**
 * The total is counted from the rows, so six stocks give 6 and a new row needs no other change.
 * The question must be encoded for the address: it holds Chinese characters, and the '%' of "20%"
 * has to become "%25" to be read back as a percent sign.
 */
const search = ({question, domain, conditions, config, data}: Search) =>
  answerOf(
    'iquorra',
    [
      {
        type: 'table',
        condition_id: '20261223',
        content: {
          show_type: 'table1',
          config,
          data,
          analyze_data: {total: data.length, data: conditions.map((name) => ({name}))},
        },
      },
    ],
    {
      secondary_source: domain,
      outside_url: `https://example.com/stockpick/search?w=${encodeURIComponent(question)}`,
    },
  );

/**
 * The order is that of the values in each row below. The rows have seven values for these eight
 * keys, so '公告' is undefined in every record, and JSON leaves it out. Its column gets a label and
 * a link from `trace_config` instead.
 */
const STOCK_KEYS = ['股票简称', '股票代码', '涨跌幅', '最新价', '净利润2024', '净利润2025', '净利润2026', '公告'];

/**
 * Rises are fractions here, 0.0235 for 2.35%, which is why '涨跌幅' has a percentage rule under a
 * title in percent. The link's `{$股票代码$}` names a key of the row, so the rows need that key even
 * though the code shares its column with the name. The rows also cover a fall, a rise of zero, a
 * name with an asterisk and a missing profit.
 */
const STOCKS = search({
  question: '净利润连续三年增长的医药股',
  domain: 'stock',
  conditions: ['净利润连续三年增长(312)', '所属行业是医药生物(486)', '市盈率低于40倍(1208)'],
  config: {
    columns: [
      column(['股票简称'], ['股票简称', '股票代码'], {fixed: 'left'}),
      column(['涨跌幅(%)'], ['涨跌幅']),
      column(['最新价(元)'], ['最新价']),
      over(
        '净利润(元)',
        column(['2024年'], ['净利润2024']),
        column(['2025年'], ['净利润2025']),
        column(['2026年', '前三季度'], ['净利润2026']),
      ),
      column(['最新公告'], ['公告']),
    ],
    configuration_data: {
      涨跌幅: {type: 'DOUBLE', display_config: {percentage: [rule('include', '*', ' 100 ')], hl: RISES_AND_FALLS}},
      最新价: {type: 'DOUBLE', display_config: {accuracy: [{effect: '2'}]}},
      净利润2024: {type: 'DOUBLE'},
      净利润2025: {type: 'DOUBLE'},
      净利润2026: {type: 'DOUBLE'},
      公告: {
        type: 'STR',
        trace_config: [
          null,
          null,
          [{event: 1, type: 1, label: '查看', url: 'https://example.com/notice?code={$股票代码$}'}],
        ],
      },
    },
  },
  data: rowsOf(STOCK_KEYS, [
    ['远岫医药', '600888.SH', '0.0235', '78.8800', '824000000', '987000000', '912000000'],
    ['松澜生物', '300971.SZ', '-0.0118', '42.1500', '318400000', '402700000', '376100000'],
    ['*ST青禾', '000879.SZ', '0.0498', '5.2700', '12600000', '18900000', null],
    ['云栖制药', '688421.SH', '0.0000', '116.0000', '894500000', '1012000000', '928300000'],
    ['海棠医疗科技', '301288.SZ', '0.1024', '29.6100', '86200000', '131700000', '142800000'],
    ['北辰药业', '002967.SZ', '-0.0302', '13.0800', '205100000', '238600000', '251400000'],
  ]),
});

/**
 * The returns are percents already, 28.3600 for 28.36%, so they have no percentage rule, unlike
 * the rises of the stocks. Only '收益' has an entry in `configuration_data`; the other columns do
 * without one.
 */
const FUNDS = search({
  question: '近一年收益超过20%的债券基金',
  domain: 'fund',
  conditions: ['近一年收益率大于20%的债券型基金(8)'],
  config: {
    columns: [
      column(['基金简称'], ['基金简称', '基金代码'], {fixed: 'left'}),
      column(['近一年收益(%)'], ['收益']),
      column(['基金经理'], ['经理']),
    ],
    configuration_data: {收益: {type: 'DOUBLE', display_config: {hl: RISES_AND_FALLS}}},
  },
  data: rowsOf(
    ['基金简称', '基金代码', '收益', '经理'],
    [
      ['澄湖可转债A', '519204.OF', '28.3600', '沈牧'],
      ['恒山双利债券C', '001872.OF', '24.1500', '陆一帆、周其琛'],
      ['长汀稳进回报债券', '007316.OF', '21.0800', '何远'],
    ],
  ),
});

/**
 * The periods of a year all begin on its first day, so their revenues overlap: the third quarter
 * of 2026 alone is 4286000000 - 2794000000 = 1492000000. In the second table the three products
 * add up to 4862000000, the revenue of the whole of 2025, and a change to one table should keep
 * this. Its second column has two titles but one key, and its last row has a product without
 * values.
 */
const REPORTS = pieces(
  {
    show_type: 'table2',
    config: {
      columns: [column(['报告期'], ['期间']), column(['营业收入(元)'], ['营收'])],
      configuration_data: {期间: {type: 'date'}, 营收: {type: 'DOUBLE'}},
    },
    data: rowsOf(
      ['期间', '营收'],
      [
        ['20260101-20260930', '4286000000'],
        ['20260101-20260630', '2794000000'],
        ['20260101-20260331', '1342000000'],
        ['20250101-20251231', '4862000000'],
        ['20250101-20250930', '3571000000'],
      ],
    ),
  },
  {
    show_type: 'table2',
    config: {
      columns: [column(['产品'], ['产品']), column(['收入(元)', '占比(%)'], ['收入']), column(['披露日期'], ['日期'])],
      configuration_data: {
        产品: {type: 'STR'},
        收入: {type: 'DOUBLE', display_config: {accuracy: [{effect: 1}]}},
        日期: {type: 'date'},
      },
    },
    data: rowsOf(
      ['产品', '收入', '日期'],
      [
        ['抗肿瘤药', '2640000000', '2026-04-22'],
        ['心血管药，含中成药及其提取物', '1410000000', '2026-04-22'],
        ['研发服务', '812000000', '2026-04-22'],
        ['其他', null, null],
      ],
    ),
  },
);

/**
 * '来源' has no column of its own: it is the second key of the first column, after the indicator.
 */
const MACRO_KEYS = ['指标', '来源', '本期', '上期', '同比', '环比'];

/**
 * One column mixes index points with amounts in the trillions, so no single unit fits it. In the
 * row of retail sales '环比' follows from the two values before it: 4539600000000 / 4111200000000 is
 * 1.1042, a rise of 10.42%. One '同比' is null, to have a gap inside a group of columns.
 */
const PRICES = {
  show_type: 'table3',
  config: {
    columns: [
      column(['指标'], ['指标', '来源'], {fixed: 'left'}),
      over('数值', column(['本期'], ['本期']), column(['上期'], ['上期'])),
      over('增减(%)', column(['同比'], ['同比']), column(['环比'], ['环比'])),
    ],
    configuration_data: {
      本期: {type: 'DOUBLE'},
      上期: {type: 'DOUBLE'},
      同比: {type: 'DOUBLE', display_config: {accuracy: [{effect: 1}]}},
      环比: {type: 'DOUBLE', display_config: {accuracy: [{effect: 1}]}},
    },
    other_info: {footer_info: {url: 'https://example.com/macro?id=cpi&from=chat'}},
  },
  data: rowsOf(MACRO_KEYS, [
    ['CPI', '统计局', '100.3', '100.4', '0.34', '-0.31'],
    ['PPI', '统计局', '97.1', '97.2', '-2.93', '-0.12'],
    ['社会消费品零售总额', '统计局', '4539600000000', '4111200000000', '4.82', '10.42'],
    ['制造业PMI', '物流采购联合会', '50.1', '49.8', null, '0.60'],
  ]),
};

/**
 * The table is inside `components` of a single entry here, while `search` passes its table as the
 * entry itself.
 */
const MACRO = answerOf('zhengu', [{content: {components: [PRICES]}}]);

/**
 * `renameKey` is the title and also the key of the values in the rows. The rows must therefore
 * repeat it exactly, with its markup, as in '人均<br>创收'.
 */
const field = (renameKey: string, fieldType = 'STR', more: object = {}) => ({renameKey, fieldType, ...more});

/**
 * Values are numbers here, not texts as in the tables above. The degrees add up to the 8642
 * employees of 2025, and the shares follow from that: 214 / 8642 is 2.4763%. A unit may belong to
 * a whole table or to one field, and only the first table has `meta`. `more` has no scheme, so
 * whoever opens it must add one.
 */
const STAFF = aboutStock({
  show_type: 'multi_table',
  data: {
    list: [
      {
        name: '员工人数',
        unit: '人',
        table: {
          fields: [
            field('年度'),
            field('员工总数', 'LONG'),
            field('研发人员', 'LONG'),
            field('人均<br>创收', 'DOUBLE', {unit: '万元', accuracy: '1'}),
            field('人均薪酬', 'DOUBLE', {unit: '万元', accuracy: '1'}),
          ],
          data: rowsOf(
            ['年度', '员工总数', '研发人员', '人均<br>创收', '人均薪酬'],
            [
              ['2025年', 8642, 2315, 56.2601, 21.4406],
              ['2024年', 7918, 1986, 51.8818, 20.1385],
              ['2023年', 7206, 1702, 48.3902, 18.9267],
            ],
          ),
          meta: {fixedColumns: 1},
        },
      },
      {
        name: '学历构成',
        table: {
          fields: [field('学历'), field('人数', 'LONG', {unit: '人'}), field('占比', 'DOUBLE', {unit: '%'})],
          data: rowsOf(
            ['学历', '人数', '占比'],
            [
              ['博士', 214, 2.4763],
              ['硕士', 1873, 21.6732],
              ['本科', 4120, 47.6742],
              ['大专及以下，含各生产基地的一线操作人员', 2435, 28.1763],
            ],
          ),
        },
      },
      {name: '专业构成', table: {fields: [field('专业'), field('人数', 'LONG')], data: [{专业: '生产', 人数: 3906}]}},
    ],
    more: '//example.com/staff?code=600888',
  },
});

/** Answers with tables. */
export const TABLES: Record<string, CardAnswer> = {
  净利润连续三年增长的医药股: STOCKS,
  近一年收益超过20的债券基金: FUNDS,
  远岫医药的营业收入: REPORTS,
  最新的宏观数据: MACRO,
  远岫医药有多少员工: STAFF,
};
