import {type FavouriteBankProduct, type FavouriteFund, obtainFavProductList} from '../../core/api/favourites';
import {success} from '../../core/api/NetWorkUtils';
import type {Answer} from '../../core/api/request';
import {filterSignCode} from '../../core/products/ProductContrastData';
import {BANK, MONETARY_FUND, OTHER_FUND} from '../../core/products/productKinds';
import {PAGE_VENTARO_DUIBI_JIJINADD, PAGE_VENTARO_DUIBI_LICAIADD} from '../../core/StatIds';

/** The code of a product has its market in some lists ("000001.OF"), and not in others ("000001"). */
export type SelectableProduct = {name: string; code: string};

export const placeOf = (products: SelectableProduct[], {code}: SelectableProduct) =>
  products.findIndex((product) => filterSignCode(product.code) === filterSignCode(code));

/** How many products can be compared at most. */
export const MOST = 4;

export type ComparableKind = '基金' | '银行理财';

const ALL_FAVOURITES = 1000;

/** What differs between the kinds of product that can be compared. */
export const comparableKinds = {
  基金: {
    searchType: '公募基金',
    tooMany: '最多可添加4支基金产品',
    pageId: PAGE_VENTARO_DUIBI_JIJINADD,
    favouriteTypes: [OTHER_FUND, MONETARY_FUND],
  },
  银行理财: {
    searchType: '银行理财',
    tooMany: '最多可添加4个理财产品',
    pageId: PAGE_VENTARO_DUIBI_LICAIADD,
    favouriteTypes: [BANK],
  },
};

/** The manager's favourites of a kind. */
export const loadFavourites = async (kind: ComparableKind): Answer<SelectableProduct[]> => {
  const answers = await Promise.all(
    comparableKinds[kind].favouriteTypes.map((type) =>
      obtainFavProductList<FavouriteFund | FavouriteBankProduct>(type, null, 1, ALL_FAVOURITES),
    ),
  );
  const data = answers
    .flatMap((answer) => (answer.isSucc ? answer.data : []))
    .map((row) =>
      '基金代码' in row ? {name: row.基金简称, code: row.基金代码} : {name: row.产品名称, code: row.产品代码},
    );
  return answers.find((answer) => !answer.isSucc) ?? success(data);
};
