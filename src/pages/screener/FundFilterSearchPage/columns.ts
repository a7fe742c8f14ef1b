/*
 * Describes the result tables as data: each tab has views, and each view has columns and a
 * function that finds its figures in a fund's row. A column's `cellOf` then turns those figures
 * into text. Most columns are made by `column()`, which deals with missing values before a format
 * sees them. Titles that depend on the year are built from the date passed to `resultTabs`.
 */
import type {FundSearchRow} from '../../../core/api/screener';
import {getColorByProfit} from '../../../core/texts/money';
import {lastYears} from './periods';

/**
 * The values are unknown on purpose: numbers, strings and arrays all occur, so each format
 * converts for itself.
 */
type Figures = Partial<Record<string, unknown>>;

/**
 * `note` is a second text beside the value, here used for the date of the net value.
 */
type Cell = {text: string; color?: string; note?: string};

export type Column = {
  title: string;
  /** The server's name for the column, in its figures and for sorting. */
  type: string;
  width: number;
  align?: 'left' | 'center' | 'right';
  canSort?: boolean;
  /** For ranks, of which the lowest is the best. "Descending" must begin with the best, so the server gets the other order. */
  isInverted?: boolean;
  lines?: number;
  /**
   * Gets all figures of the view and not just its own, because a fee range needs two of them.
   */
  cellOf: (figures: Figures) => Cell;
};

/** What a tab shows of a fund. */
export type ResultView = {
  /** The server's number of the tab. */
  mark: number;
  columns: Column[];
  /**
   * Undefined if the row lacks this part.
   */
  figuresOf: (row: FundSearchRow) => Figures | undefined;
};

export const NAME_WIDTH = 160;

const MISSING: Cell = {text: '--'};

/**
 * 0 is not missing: with two digits and "%" it is written as "0.00%", not as "--".
 */
const isMissing = (value: unknown) => value === undefined || value === null || value === '' || value === false;

/**
 * "1.5" with two digits and "%" gives "1.50%". Text that isn't a number is returned unchanged and
 * without the unit.
 */
const write = (value: unknown, digits: number, unit = '') =>
  Number.isNaN(Number(value)) ? String(value) : `${Number(value).toFixed(digits)}${unit}`;

/**
 * When called through `column()`, the value is never missing. Other figures may be.
 */
type Format = (value: unknown, figures: Figures) => Cell;

const fixed =
  (digits: number, unit = ''): Format =>
  (value) => ({text: write(value, digits, unit)});

const plain: Format = (value) => ({text: String(value)});

/** A gain has its sign and its colour, unless it rounds to nothing. */
const gain: Format = (value) => {
  // Sign and colour follow the rounded number, not the raw one: 1.236 becomes "+1.24%", while
  // 0.004 becomes "0.00%" without a sign or colour.
  const text = write(value, 2);
  const rounded = Number(text);
  return {text: `${rounded > 0 ? '+' : ''}${text}%`, color: rounded ? getColorByProfit(rounded) : undefined};
};

/**
 * A state that isn't listed is shown as the server sent it.
 */
const STATES: Partial<Record<string, string>> = {1: '开放', 2: '暂停', 3: '未开发', 4: '终止'};
const status: Format = (value) => ({text: STATES[String(value)] ?? String(value)});

/** From the lowest to the highest: "0.60-1.50%". */
const fees =
  (highest: string): Format =>
  (value, figures) => {
    // Compared after rounding, so 1.199 and 1.201 give just "1.20%". If the highest fee is null or
    // undefined, the lowest stands in for it and a single fee is shown.
    const [low, high] = [write(value, 2), write(figures[highest] ?? value, 2)];
    return {text: low === high ? `${high}%` : `${low}-${high}%`};
  };

type Options = Partial<Pick<Column, 'align' | 'canSort' | 'isInverted' | 'lines'>>;

/**
 * Columns are centred and sortable unless the options say otherwise, so the options must be spread
 * after the defaults.
 */
const column = (title: string, type: string, width: number, format: Format, options: Options = {}): Column => ({
  title,
  type,
  width,
  align: 'center',
  canSort: true,
  ...options,
  cellOf: (figures) => (isMissing(figures[type]) ? MISSING : format(figures[type], figures)),
});

/**
 * Kept apart so that the overview can reuse its cell and add the date to it.
 */
const netValue = column('单位净值', 'net_value', 98, fixed(4));

const overview: ResultView = {
  mark: 0,
  // The date is added outside the check for missing values, so it can appear below a "--" as well.
  figuresOf: ({fund_overview}) => fund_overview,
  columns: [
    {...netValue, cellOf: (figures) => ({...netValue.cellOf(figures), note: String(figures.net_value_date ?? '')})},
    column('区间收益', 'range_profit', 98, fixed(2, '%')),
    column('同类排名', 'similar_rank', 98, plain, {isInverted: true}),
    column('夏普比率', 'sharpe_ratio', 98, fixed(4)),
    column('基金规模', 'fund_scale', 98, fixed(2, '亿'), {align: 'left'}),
    column('成立年限', 'established_year', 98, fixed(2)),
    column(
      '基金经理',
      'fund_manager',
      119,
      (names) => ({text: Array.isArray(names) ? names.join('、') : String(names)}),
      {
        align: 'left',
        canSort: false,
        lines: 2,
      },
    ),
    column('基金公司', 'fund_company', 154, plain, {align: 'left', canSort: false, lines: 2}),
  ],
};

const gains = (titles: [string, string][]) => titles.map(([title, type]) => column(title, type, 87, gain));

/**
 * Has the same `mark` as the yearly returns: both belong to one tab, and only `figuresOf` tells
 * them apart.
 */
const rangeReturns: ResultView = {
  mark: 1,
  figuresOf: ({revenue_rank}) => revenue_rank?.range_profit,
  columns: gains([
    ['今年以来', 'range_profit_this_year'],
    ['近1月', 'range_profit_last_1m'],
    ['近3月', 'range_profit_last_3m'],
    ['近6月', 'range_profit_last_6m'],
    ['近1年', 'range_profit_last_1y'],
    ['近2年', 'range_profit_last_2y'],
    ['近3年', 'range_profit_last_3y'],
    ['成立以来', 'range_profit_established'],
    ['年化回报', 'annualized_return'],
  ]),
};

/**
 * The years run along with the server's numbering: the first of `lastYears` reads
 * `range_profit_back_1y`, the second `range_profit_back_2y`. A change in their order would put
 * figures under the wrong year.
 */
const yearlyReturns = (now: Date): ResultView => ({
  mark: 1,
  figuresOf: ({revenue_rank}) => revenue_rank?.year_profit,
  columns: gains([
    ['成立至今', 'range_profit_established'],
    ['年化回报', 'annualized_return'],
    ['今年以来', 'range_profit_this_year'],
    ...lastYears(now).map((year, i): [string, string] => [year, `range_profit_back_${i + 1}y`]),
  ]),
});

const risk: ResultView = {
  mark: 2,
  figuresOf: ({risk_return}) => risk_return,
  columns: [
    column('Alpha(年化)', 'alpha', 100, fixed(4)),
    column('Beta', 'beta', 100, fixed(4)),
    column('sharpe(年化)', 'sharpe_ratio', 100, fixed(4)),
    column('sortino', 'sortino', 100, fixed(4)),
    column('最大回撤率', 'max_retreat', 100, fixed(4)),
    column('年化波动率', 'annualized_fluctuat', 100, fixed(4)),
    column('下行风险', 'downside_risk', 100, fixed(4)),
  ],
};

/**
 * The fee columns carry the name of the lowest fee as `type`, so that is also what they are sorted
 * by.
 */
const purchase: ResultView = {
  mark: 4,
  figuresOf: ({purchase_information}) => purchase_information,
  columns: [
    column('成立日期', 'established_date', 96, plain),
    column('申购状态', 'purchase_status', 88, status),
    column('赎回状态', 'redeem_status', 88, status),
    column('最小投资额', 'min_investment', 96, plain, {align: 'right'}),
    column('认购费', 'min_subscription_fee', 130, fees('max_subscription_fee')),
    column('申购费', 'min_purchase_fee', 130, fees('max_purchase_fee')),
    column('赎回费', 'min_redemption_fee', 130, fees('max_redemption_fee')),
    column('管理费', 'management_fee', 88, fixed(2, '%')),
    column('托管费', 'custody_fee', 88, fixed(2, '%')),
  ],
};

const STYLES: Partial<Record<string, string>> = {1: '成长型', 2: '价值型', 3: '平衡型'};

/**
 * The style column is written out without `column()`, which would show "--" for a missing style.
 * It leaves `canSort` unset.
 */
const assets: ResultView = {
  mark: 3,
  figuresOf: ({asset_allocaion}) => asset_allocaion,
  columns: [
    {
      title: '基金风格',
      type: 'fund_invest_style',
      width: 110,
      align: 'left',
      // An unknown style counts as "其他", not as missing.
      cellOf: ({fund_invest_style}) => ({text: STYLES[String(fund_invest_style)] ?? '其他'}),
    },
    column('股票仓位', 'stock_position', 82, fixed(2, '%')),
    column('股票投资较上期增长', 'stock_invest_increase_than_previous', 152, fixed(2, '%')),
    column('前十大持股占比', 'top_10_position', 124, fixed(2, '%')),
    column('债券仓位', 'bond_position', 82, fixed(2, '%')),
    column('债券投资较上期增长', 'bond_invest_increase_than_previous', 152, fixed(2, '%')),
    column('前五大债券占比', 'top_5_bond_position', 134, fixed(2, '%')),
  ],
};

type ResultTab = {
  title: string;
  /** The periods that the user can choose on this tab. */
  periods?: 'times' | 'returns' | 'quarters';
  /** A single view, or one for each period if the periods have different columns. */
  views: ResultView[];
};

/**
 * The order here gives the tab's index on the page, which is not its `mark`: "购买信息" stands fourth
 * with mark 4, "资产配置" fifth with mark 3. Several views must follow the order of the periods in
 * their first group.
 */
export const resultTabs = (now: Date): ResultTab[] => [
  {title: '总览', periods: 'times', views: [overview]},
  {title: '业绩排行', periods: 'returns', views: [rangeReturns, yearlyReturns(now)]},
  {title: '风险收益', periods: 'times', views: [risk]},
  {title: '购买信息', views: [purchase]},
  {title: '资产配置', periods: 'quarters', views: [assets]},
];
