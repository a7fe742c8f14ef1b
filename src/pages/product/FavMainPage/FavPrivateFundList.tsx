import {PrivateFundItem} from '../../../commonView/products/PrivateFundItem';
import type {PrivateFund} from '../../../core/api/products';
import {PAGE_VENTARO_ZIXUAN} from '../../../core/StatIds';
import {FavProductListBase} from './FavProductListBase';

export class FavPrivateFundList extends FavProductListBase<PrivateFund> {
  override itemNameKey = '基金名称' as const;
  override itemCodeKey = '私募代码' as const;
  override sorts = ['最新净值', '今年以来'];
  override headings = [
    {title: '名称', share: 0.52, isLeft: true},
    {title: '最新净值', share: 0.26},
    {title: '今年以来', share: 0.22},
  ];

  override renderRow(fund: PrivateFund) {
    return (
      <PrivateFundItem fundProduct={fund} itemPressId={`${this.eventId}.kapiandianji`} pageName={PAGE_VENTARO_ZIXUAN} />
    );
  }
}
