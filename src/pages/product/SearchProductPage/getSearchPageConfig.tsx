/*
 * Holds what the product search needs to know about each kind, keyed by product type id.
 * `getSearchPageConfig` looks a kind up, and the search page takes its texts, its request
 * parameter and its way of drawing results from the entry.
 */
import type {ReactElement} from 'react';
import {BankProductItem} from '../../../commonView/products/BankProductItem/BankProductItem';
import {InsuranceProductItem} from '../../../commonView/products/InsuranceProductItem';
import {TrustProductItem} from '../../../commonView/products/TrustProductItem';
import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_INSURANCE,
  PRODUCT_TYPE_ID_PRIVATE_EQUITY,
  PRODUCT_TYPE_ID_RAISED_FUNDS,
} from '../../../core/products/ProductTypeIds';
import {
  ID_XIANGQING,
  ID_XIANGQINGRUKOU,
  PAGE_VENTARO_CHANPIN_BAOXIAN,
  PAGE_VENTARO_CHANPIN_LICAI,
  PAGE_VENTARO_CHANPIN_LICAI_SOUSUO,
  PAGE_VENTARO_CHANPIN_XINTUO,
} from '../../../core/StatIds';

type SearchPageConfig = {
  /** The kind's name, for the message that nothing was found. */
  title: string;
  placeholder: string;
  /** What the server calls the kind. */
  product_type: string;
  /** Draws a result with its figures, once the keyboard's search key was pressed. */
  renderCardItem?: (row: any) => ReactElement;
  /** The search's id in the statistics. Without one it isn't counted. */
  pageName?: string;
};

/**
 * The two hints differ in what can be typed besides the name: an issuer, or a fund company for
 * public and private funds.
 */
const BY_ISSUER = '产品名称/机构/首字母';
const BY_COMPANY = '产品名称/基金公司/首字母';

/**
 * `Partial` makes the type of a lookup include undefined, so callers must deal with unknown ids.
 * Public and private funds have neither `renderCardItem` nor `pageName`: their results never turn
 * into cards.
 */
const configs: Partial<Record<number, SearchPageConfig>> = {
  [PRODUCT_TYPE_ID_BANK_FINANCIAL]: {
    title: '银行理财',
    placeholder: BY_ISSUER,
    product_type: '银行理财',
    pageName: PAGE_VENTARO_CHANPIN_LICAI_SOUSUO,
    // The cards are given the page id `PAGE_VENTARO_CHANPIN_LICAI`, not the search's own id from
    // `pageName` above.
    renderCardItem: (row) => (
      <BankProductItem
        bankProduct={row}
        canContrast
        itemPressId={ID_XIANGQINGRUKOU}
        pageName={PAGE_VENTARO_CHANPIN_LICAI}
      />
    ),
  },
  [PRODUCT_TYPE_ID_INSURANCE]: {
    title: '保险',
    placeholder: BY_ISSUER,
    product_type: '保险',
    pageName: PAGE_VENTARO_CHANPIN_BAOXIAN,
    renderCardItem: (row) => (
      <InsuranceProductItem insurance={row} itemPressId={ID_XIANGQING} pageName={PAGE_VENTARO_CHANPIN_BAOXIAN} />
    ),
  },
  [PRODUCT_TYPE_ID_AFFIANCE]: {
    title: '信托',
    placeholder: BY_ISSUER,
    product_type: '信托',
    pageName: PAGE_VENTARO_CHANPIN_XINTUO,
    renderCardItem: (row) => <TrustProductItem fiduciary={row} />,
  },
  [PRODUCT_TYPE_ID_RAISED_FUNDS]: {title: '公募', placeholder: BY_COMPANY, product_type: '公募基金'},
  [PRODUCT_TYPE_ID_PRIVATE_EQUITY]: {title: '私募', placeholder: BY_COMPANY, product_type: '私募基金'},
};

/**
 * Returns undefined for an id without an entry, such as -1.
 */
export const getSearchPageConfig = (productTypeId: number) => configs[productTypeId];
