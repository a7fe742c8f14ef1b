import type {SortOrder} from '../../../commonView/lists/SortCell';

/** The pages of the fund list, by the kind of funds. */
export const FUND_TYPES = ['全部', '货币型', '股票型', '指数型', '债券型', '混合型', '保本型', 'QDII型'];

/** Money funds are judged by other figures and periods than all others. */
export const isMoneyPage = (index: number) => FUND_TYPES[index] === '货币型';

export const periodsOf = (isMoney: boolean) =>
  isMoney ? ['周', '月', '季', '年', '年化'] : ['日', '周', '月', '季', '年', '今年'];

export type FundSort = {sort_name: '净值' | '涨幅'; order: SortOrder};

export type FundFilter = {
  /** Such as "周前1/3"; empty for all. */
  rank: string;
  companies: string[];
};

/** What one list shows. */
export const queryOf = (index: number, period: string, sort: FundSort, {rank, companies}: FundFilter) => ({
  public_fund_type: '公募',
  filter: {
    基金周期: period,
    基金类型: FUND_TYPES[index],
    基金排行: rank,
    // Sorted, so that the same companies always make the same query.
    基金公司: [...companies].sort().join(','),
    基金代码: '',
  },
  sort,
});

export type PublicFundQuery = ReturnType<typeof queryOf>;

/** The headings of the two columns of figures. */
export const labelsOf = (isMoney: boolean, period: string) => ({
  净值: isMoney ? '万份收益' : '最新净值',
  涨幅: period === '年化' ? '七日年化' : `${period}涨幅`,
});
