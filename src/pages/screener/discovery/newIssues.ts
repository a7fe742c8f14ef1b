/** The states of a new fund. The server knows each by its place in this list. */
export const FundTypeArr = ['不限', '即将发行', '发行中'];

export const InvestTypeArr = [
  {title: '股票型', code: 'GP'},
  {title: '混合型', code: 'HH'},
  {title: '债券型', code: 'ZQ'},
  {title: '货币型', code: 'HB'},
  {title: 'FOF', code: 'FOF'},
  {title: '其他', code: 'OTHER'},
];

/** What the server is sent for all types. */
export const ANY_TYPE = 'NOTHING';

/** Which new funds are listed. */
export type NewIssueFilter = {
  fundState: number;
  /** Codes of `InvestTypeArr`; none for all. */
  investType: string[];
  companyList: string[];
};

export const NO_FILTER: NewIssueFilter = {fundState: 0, investType: [], companyList: []};

export const isFiltered = ({fundState, investType, companyList}: NewIssueFilter) =>
  fundState !== 0 || investType.length > 0 || companyList.length > 0;
