import type {PortfolioDates, PortfolioPosition} from '../../core/api/portfolios';
import {hasValue} from '../../core/texts/fields';
import {asWritten} from '../../core/texts/money';

export const TRADES = 0;
export const DIVIDENDS = 1;

const CODES: Partial<Record<string, string>> = {
  手动调仓: '1',
  分红再投调仓: '2',
  现金分红: '3',
  折算调仓日: '4',
  基金到期清仓: '5',
  现金存取: '6',
};

export const codeOfType = (type: string) => CODES[type] ?? '1';

/** The kinds of records that a tab can show, each with the days that have any. */
export const typesOf = (tab: number, dates: PortfolioDates = {}) => [
  tab === DIVIDENDS
    ? {type: '现金分红', days: dates.bonus_date ?? []}
    : {type: '手动调仓', days: dates.manual_silo_date ?? []},
  {type: '基金到期清仓', days: dates.fund_expire_date ?? []},
];

type Row = NonNullable<PortfolioPosition['items']>[number];
type Field = keyof Row;

const LABELS: Record<Field, string> = {
  trade_code: '交易代码',
  product_abbreviation: '产品简称',
  operate: '业务操作',
  net_turnover: '成交净值',
  net_daily_turnover: '成交净值日',
  day_business_number: '成交数量',
  first_purchase_date: '首次买入日期',
  bonus_count: '分红金额',
  bonus_way: '分红方式',
  count: '金额（元）',
};

const FIELDS: Partial<Record<string, Field[]>> = {
  3: ['trade_code', 'product_abbreviation', 'bonus_count', 'bonus_way'],
  6: ['operate', 'count'],
};

const TRADE_FIELDS: Field[] = [
  'trade_code',
  'product_abbreviation',
  'operate',
  'net_turnover',
  'net_daily_turnover',
  'day_business_number',
];

/**
 * The columns of the table for records of this kind. The date of the first purchase has a column only if the first row has this
 * date.
 */
export const columnsOf = (type: string, rows: Row[]) => {
  const fields = FIELDS[codeOfType(type)] ?? [
    ...TRADE_FIELDS,
    ...(rows[0]?.first_purchase_date ? (['first_purchase_date'] as const) : []),
  ];
  const digits = (field: Field) => (field === 'net_turnover' ? 4 : 2);
  return fields.map((field) => ({
    label: LABELS[field],
    cells: rows.map((row) => (hasValue(row[field]) ? asWritten(row[field], digits(field)) : '')),
  }));
};
