/*
 * Configures the shared favourites list for trust products: the keys under which name and code are
 * found, the sortable columns, the headings, and the row drawn for each trust.
 */
import {TrustProductItem} from '../../../commonView/products/TrustProductItem';
import type {FavouriteTrust} from '../../../core/api/favourites';
import {FavProductListBase} from './FavProductListBase';

export class FavTrustList extends FavProductListBase<FavouriteTrust> {
  override itemNameKey = '产品名称' as const;
  override itemCodeKey = '产品代码' as const;
  override sorts = ['预期收益', '产品期限'];
  override headings = [
    {title: '名称', share: 2, isLeft: true},
    {title: '预期收益', share: 1},
    {title: '产品期限', share: 1},
  ];

  override renderRow(trust: FavouriteTrust) {
    return <TrustProductItem fiduciary={trust} />;
  }
}
