import type {ReactElement} from 'react';
import {SORT_TYPE_DES} from '../../../commonView/lists/SortCell';
import {BankProductItem} from '../../../commonView/products/BankProductItem/BankProductItem';
import {InsuranceProductItem} from '../../../commonView/products/InsuranceProductItem';
import {TrustProductItem} from '../../../commonView/products/TrustProductItem';
import {Colors} from '../../../core/Colors';
import {FilterType} from '../../../core/products/FilterType';
import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_INSURANCE,
} from '../../../core/products/ProductTypeIds';
import {
  ID_QIXIAN,
  ID_SHOUYI,
  ID_XIANGQING,
  ID_XIANGQINGRUKOU,
  PAGE_VENTARO_CHANPIN_BAOXIAN,
  PAGE_VENTARO_CHANPIN_LICAI,
} from '../../../core/StatIds';
import {SortType} from '../SortTypeBar';

/** What differs between the lists of bank products, trusts and insurances. */
type ProductListConfig = {
  /** The screen's title, and the server's name for the kind. */
  title: string;
  /** The groups of the filter, with nothing chosen. */
  defaultSelectedFilterTypes: FilterType[];
  /** The server's name for the filter by issuer. */
  issuerName: string;
  /** The server also filters by the issuer's area. */
  hasIssuerArea?: boolean;
  /** What the server sorts by while no column was chosen. */
  defaultSort: {sort_name: string; order: string};
  /** Without them the list can't be sorted. */
  sortTypes?: SortType[];
  renderCardItem: (row: any) => ReactElement;
  /** The space between two rows. */
  gap: number;
};

const groups = (...names: string[]) => names.map((name) => new FilterType<string>(name, name, []));

const column = (name: string, eventId: string) =>
  new SortType(name, name, undefined, true, Colors.black_323232, eventId);

const bankFinancialConfig: ProductListConfig = {
  title: '银行理财',
  defaultSelectedFilterTypes: groups('产品期限', '收益类型', '币种', '风险等级'),
  issuerName: '发行银行',
  defaultSort: {sort_name: '', order: ''},
  sortTypes: [column('产品期限', ID_QIXIAN), column('预期收益', ID_SHOUYI)],
  renderCardItem: (row) => (
    <BankProductItem
      bankProduct={row}
      canContrast
      itemPressId={ID_XIANGQINGRUKOU}
      pageName={PAGE_VENTARO_CHANPIN_LICAI}
    />
  ),
  gap: 20,
};

const affianceProductConfig: ProductListConfig = {
  title: '信托',
  defaultSelectedFilterTypes: groups('产品期限', '预期最高收益率', '产品状态', '投资领域'),
  issuerName: '发行机构',
  hasIssuerArea: true,
  defaultSort: {sort_name: ' ', order: ' '},
  sortTypes: [column('预期收益', ID_SHOUYI), column('产品期限', ID_QIXIAN)],
  renderCardItem: (row) => <TrustProductItem fiduciary={row} />,
  gap: 20,
};

const insuranceProductConfig: ProductListConfig = {
  title: '保险',
  defaultSelectedFilterTypes: groups('保障期限', '险种类型', '缴费方式'),
  issuerName: '保险公司',
  defaultSort: {sort_name: '全部', order: SORT_TYPE_DES},
  renderCardItem: (row) => (
    <InsuranceProductItem insurance={row} itemPressId={ID_XIANGQING} pageName={PAGE_VENTARO_CHANPIN_BAOXIAN} />
  ),
  gap: 10,
};

const configs = {
  [PRODUCT_TYPE_ID_BANK_FINANCIAL]: bankFinancialConfig,
  [PRODUCT_TYPE_ID_AFFIANCE]: affianceProductConfig,
  [PRODUCT_TYPE_ID_INSURANCE]: insuranceProductConfig,
};

export type ListedKind = keyof typeof configs;

export const getFirstPageConfig = (productTypeId: ListedKind) => configs[productTypeId];
