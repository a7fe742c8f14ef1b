import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_INSURANCE,
  PRODUCT_TYPE_ID_RAISED_FUNDS,
} from '../../../core/products/ProductTypeIds';
import {ID_CHANGYONG, ID_SUOYOU, PAGE_VENTARO_CHANPIN_LICAI_SHAIXUAN_YHSOUSUO} from '../../../core/StatIds';

/** How the issuers of one kind of product are chosen. */
type FilterListType = {
  /** The server's name for the kind. */
  productType: string;
  navationTitle: string;
  /** Offered above the list of all. */
  commonData?: {name: string}[];
  firstSectionTitle?: string;
  secondSectionTitle: string;
  /** How many can be chosen at most. */
  chooseLargeCount?: number;
  pageEventId?: string;
  /** Sent to the statistics for a tap on a common issuer. */
  firstEventId?: string;
  /** Sent for a tap in the list of all. */
  secondEventId?: string;
};

const COMMON_BANKS = '工商银行 广发银行 建设银行 交通银行 民生银行 农业银行 浦发银行 招商银行 兴业银行 中国银行';

export const bankListConfig: FilterListType = {
  productType: '银行理财',
  navationTitle: '发行银行',
  commonData: COMMON_BANKS.split(' ').map((name) => ({name})),
  firstSectionTitle: '常用银行',
  secondSectionTitle: '所有银行',
  chooseLargeCount: 20,
  pageEventId: PAGE_VENTARO_CHANPIN_LICAI_SHAIXUAN_YHSOUSUO,
  firstEventId: ID_CHANGYONG,
  secondEventId: ID_SUOYOU,
};

export const insuranceListConfig: FilterListType = {
  productType: '保险',
  navationTitle: '保险公司',
  secondSectionTitle: '所有发行方',
};

export const trustListConfig: FilterListType = {
  productType: '信托',
  navationTitle: '发行机构',
  secondSectionTitle: '所有发行方',
};

export const publicFundsListConfig: FilterListType = {
  productType: '公募基金',
  navationTitle: '基金公司',
  secondSectionTitle: '所有基金公司',
};

const configs = new Map<unknown, FilterListType>([
  [PRODUCT_TYPE_ID_BANK_FINANCIAL, bankListConfig],
  [PRODUCT_TYPE_ID_INSURANCE, insuranceListConfig],
  [PRODUCT_TYPE_ID_AFFIANCE, trustListConfig],
  [PRODUCT_TYPE_ID_RAISED_FUNDS, publicFundsListConfig],
]);

export const getFilterListConfig = (productTypeId?: number) => configs.get(productTypeId);
