import {RightViewTextButton} from '../../commonView/bars/HeaderRightView';
import type {SearchHit} from '../../core/api/products';
import {type SelfPick, selfPicks} from '../../core/api/sentiment';
import type {Issuer} from '../../core/products/FilterType';
import {onePx} from '../../tessara/ScreenMetrics';
import {Toast} from '../../tessara/Toast';
import {FundSearchItem} from './FundSearchItem';
import {SearchSentimentMorePage} from './SearchSentimentMorePage';

const MOST_PRODUCTS = 50;

type Params = {
  /** What is ticked already. */
  selectedBanks: Issuer[];
  /** What is ticked already can't be unticked. */
  forbidChangeSelectedState: boolean;
  /** Together with `forbidChangeSelectedState`: what was ticked already isn't handed back. */
  isFilterDefaultFunds: boolean;
  onIssuerBankPerform: (chosen: SelfPick[]) => void;
};

/** Where the user ticks products, to get the news about them. The ticks stay while other words are searched. */
export class FundSearchPage extends SearchSentimentMorePage<Params> {
  override pageTitle = '产品搜索';
  override rightTitle = '';
  override asksOnWayBack = false;

  private given = selfPicks(this.getParam('selectedBanks')) ?? [];
  /** All products that were ever ticked, by code. If one is unticked and ticked again, it returns to its place. */
  private ticks = new Map(this.given.map((product) => [product.code, {product, isTicked: true}]));
  private isGivenFixed = this.getParam('forbidChangeSelectedState') === true;

  private isGiven(code: string) {
    return this.given.some((product) => product.code === code);
  }

  override hasUnsaved() {
    return [...this.ticks].some(([code, {isTicked}]) => isTicked !== this.isGiven(code));
  }

  private onSelectedStateChanged = ({code, name}: SearchHit, isTicked: boolean) => {
    this.ticks.set(code, {product: this.ticks.get(code)?.product ?? {code, name}, isTicked});
    this.lv?.updateView();
  };

  private isFixed(code: string) {
    return this.isGivenFixed && this.isGiven(code);
  }

  private onPerformPress = () => {
    const isGivenLeftOut = this.isGivenFixed && this.getParam('isFilterDefaultFunds') === true;
    const chosen = [...this.ticks.values()]
      .filter(({product, isTicked}) => isTicked && !(isGivenLeftOut && this.isFixed(product.code)))
      .map(({product}) => product);
    if (chosen.length > MOST_PRODUCTS) {
      Toast.show(`最多只能选择${MOST_PRODUCTS}种产品`);
      return;
    }
    const perform = this.getParam('onIssuerBankPerform');
    if (typeof perform === 'function') {
      perform(chosen);
    }
    this.closePage();
  };

  override renderRightView() {
    return <RightViewTextButton buttonText="确定" onButtonPress={this.onPerformPress} />;
  }

  override refreshRows() {}

  override renderLeftTitleView() {
    return null;
  }

  override listSettings() {
    return {...super.listSettings(), separatorHeight: onePx, separatorMargin: 20};
  }

  override renderSearchItem({item}: {item: SearchHit}) {
    return (
      <FundSearchItem
        fund={item}
        isSelected={this.ticks.get(item.code)?.isTicked ?? false}
        canChangeSelectedState={!this.isFixed(item.code)}
        onSelectedStateChanged={this.onSelectedStateChanged}
      />
    );
  }
}
