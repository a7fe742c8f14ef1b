/*
 * Sets up the base list for public funds, with one class serving two layouts. The `type` prop
 * decides once, when the list is created, and the columns, the row's figures and the detail page
 * all follow from it.
 */
import type {FavouriteFund} from '../../../core/api/favourites';
import {jumpFundDetail} from '../../../core/products/productDetails';
import {MONETARY_FUND} from '../../../core/products/productKinds';
import {PAGE_VENTARO_ZIXUAN} from '../../../core/StatIds';
import {FAV_FUND_SHARES, FavFundItem} from './FavFundItem';
import {FavProductListBase} from './FavProductListBase';

/** Favourite public funds: money funds, or all others. */
export class FavFundList extends FavProductListBase<FavouriteFund> {
  override itemNameKey = '基金简称' as const;
  override itemCodeKey = '基金代码' as const;

  /**
   * Field initializers run from top to bottom, so this must stay above `sorts`, and `sorts` above
   * `headings`, which reads it.
   */
  private isMoneyFund = this.props.type === MONETARY_FUND;

  override sorts = this.isMoneyFund ? ['万份收益', '七日年化'] : ['估算净值', '最新净值'];
  /**
   * The middle titles are taken from `sorts`, so a heading and its sort name can't differ.
   */
  override headings = [
    {title: '名称', share: FAV_FUND_SHARES.name, isLeft: true},
    ...this.sorts.map((title) => ({title, share: FAV_FUND_SHARES.figure})),
    {title: '舆情', share: FAV_FUND_SHARES.opinion},
  ];

  override renderRow(fund: FavouriteFund) {
    const {基金简称: name, 基金代码: code} = fund;
    return (
      <FavFundItem
        fund={fund}
        isMoneyFund={this.isMoneyFund}
        onPress={() => {
          this.postEvent(`${this.eventId}.kapiandianji`, PAGE_VENTARO_ZIXUAN);
          jumpFundDetail(this.navigate, this.isMoneyFund ? '货币' : '非货币', code, name);
        }}
        onPressOpinion={() => this.gotoPage('PublicOpinionFundPage', {selfPickList: [{name, code}]})}
      />
    );
  }
}
