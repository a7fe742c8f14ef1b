/*
 * Supplies the base list with what is special to bank products: the fields for name and code, the
 * columns, and the row.
 */
import {BankProductItem} from '../../../commonView/products/BankProductItem/BankProductItem';
import type {FavouriteBankProduct} from '../../../core/api/favourites';
import {PAGE_VENTARO_ZIXUAN} from '../../../core/StatIds';
import {FavProductListBase} from './FavProductListBase';

export class FavBankProductList extends FavProductListBase<FavouriteBankProduct> {
  override itemNameKey = '产品名称' as const;
  override itemCodeKey = '产品代码' as const;
  /**
   * These match the titles of the last two headings letter for letter. The name column isn't among
   * them.
   */
  override sorts = ['产品期限', '预期收益'];
  override headings = [
    {title: '名称', share: 2, isLeft: true},
    {title: '产品期限', share: 1, isLeft: true},
    {title: '预期收益', share: 1},
  ];

  /** The code without its market. The server adds the market to the code in this list only. */
  override codeOf({产品代码: code}: FavouriteBankProduct) {
    // "123.AB" becomes "123". Without a dot `end` is -1, and with a leading dot it is 0. Both
    // leave the code whole, so that it isn't cut to nothing.
    const end = code.indexOf('.');
    return end > 0 ? code.slice(0, end) : code;
  }

  override renderRow(product: FavouriteBankProduct) {
    return (
      <BankProductItem
        bankProduct={product}
        itemPressId={`${this.eventId}.kapiandianji`}
        pageName={PAGE_VENTARO_ZIXUAN}
      />
    );
  }
}
