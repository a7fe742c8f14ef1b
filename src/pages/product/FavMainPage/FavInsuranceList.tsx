/*
 * Supplies the base list with the fields, columns and row for insurance products.
 */
import {InsuranceProductItem} from '../../../commonView/products/InsuranceProductItem';
import type {FavouriteInsurance} from '../../../core/api/favourites';
import {PAGE_VENTARO_ZIXUAN} from '../../../core/StatIds';
import {FavProductListBase} from './FavProductListBase';

export class FavInsuranceList extends FavProductListBase<FavouriteInsurance> {
  override itemNameKey = '产品名称' as const;
  override itemCodeKey = '产品代码' as const;
  /**
   * Two columns of equal share. Unlike the lists for funds and bank products, this one names no
   * `sorts` of its own.
   */
  override headings = [
    {title: '名称', share: 1, isLeft: true},
    {title: '保险标签', share: 1, isLeft: true},
  ];

  override renderRow(insurance: FavouriteInsurance) {
    return (
      <InsuranceProductItem
        insurance={insurance}
        itemPressId={`${this.eventId}.kapiandianji`}
        pageName={PAGE_VENTARO_ZIXUAN}
      />
    );
  }
}
