/*
 * Searches the products of one kind, which the route's `productTypeId` picks. That number selects
 * a config with the server's name for the kind, the texts and perhaps a card renderer. `request`
 * feeds the list page by page, and `renderSearchItem` draws each hit as a card, a fund row or a
 * plain name, depending on `showsCards` and the kind.
 */
import {StyleSheet, View} from 'react-native';
import {ProductSearchItem} from '../../../commonView/products/ProductSearchItem';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {fundSearchProducts, type ProductHit} from '../../../core/api/products';
import {number} from '../../../core/api/shapes';
import {Colors} from '../../../core/Colors';
import {PRODUCT_TYPE_ID_BANK_FINANCIAL, PRODUCT_TYPE_ID_RAISED_FUNDS} from '../../../core/products/ProductTypeIds';
import {fundTypeOf, jumpFundDetail, jumpFundZhenDuan} from '../../../core/products/productDetails';
import {ID_CANCEL, ID_DELETE} from '../../../core/StatIds';
import type {ListRequest} from '../../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {ContrastFloatButton} from '../ContrastFloatButton/ContrastFloatButton';
import {FundHitRow} from '../FundHitRow';
import {getSearchPageConfig} from './getSearchPageConfig';

type Params = {
  productTypeId: number;
};

/** Finds products of one kind. It lists their names and, for most kinds, their figures once the search key was pressed. */
export class SearchProductPage extends SearchBasePage<ProductHit, Params> {
  // A push message may write the number as text.
  private productTypeId = number(this.getParam('productTypeId')) ?? -1;
  /**
   * Fields are set in the order they are written, so this must stay below `productTypeId` and
   * above `placeholder`. An unknown kind, such as the fallback -1, gives undefined.
   */
  private config = getSearchPageConfig(this.productTypeId);
  private showsCards = false;

  override placeholder = this.config?.placeholder ?? '';

  override getPageName() {
    return this.config?.pageName ?? '';
  }

  /**
   * Without a config it reports success with no rows, so the list ends up empty instead of failed.
   * Otherwise the page number becomes an offset: page 2 with a size of 20 starts at row 40.
   */
  override request: ListRequest<ProductHit> = (page, size, done) => {
    const {config} = this;
    if (!config) {
      done(true, []);
      return;
    }
    fundSearchProducts(config.product_type, size, size * page, this.searchedWord, (isSucc, rows) => {
      // The total is read from the first row of the first page, and only if `done` accepted the
      // answer. An empty result makes it an empty string.
      if (done(isSucc, rows) && isSucc && page === 0) {
        this.total = rows[0]?.total ?? '';
        this.update();
      }
    });
  };

  /**
   * Kinds without a card renderer, such as public funds, keep their rows. Nothing in this class
   * switches the cards off again.
   */
  override endEdit() {
    if (this.config?.renderCardItem) {
      this.showsCards = true;
      this.update();
    }
  }

  override clearAction() {
    this.postEvent(ID_DELETE);
    super.clearAction();
  }

  override cancelAction() {
    this.postEvent(ID_CANCEL);
    super.cancelAction();
  }

  override listSettings() {
    return {
      pageSize: 20,
      separatorHeight: this.separatorHeight,
      separatorColor: Colors.gray_F5F5F5,
      emptyView: renderSearchEmptyComponent(this.searchedWord, `${this.config?.title ?? ''}产品`),
    };
  }

  override renderSearchContent() {
    return (
      <View style={styles.page}>
        {super.renderSearchContent()}
        {this.canCompare && this.lv?.hasData() ? (
          <View style={styles.basket}>
            <ContrastFloatButton />
          </View>
        ) : null}
      </View>
    );
  }

  /**
   * The button for comparing belongs to the cards of bank products, so it also stays away while
   * only names are listed.
   */
  private get canCompare() {
    return this.showsCards && this.productTypeId === PRODUCT_TYPE_ID_BANK_FINANCIAL;
  }

  /**
   * Gives 20 between cards. Undefined leaves the height to the list, while 0 removes the line.
   */
  private get separatorHeight() {
    if (this.showsCards) {
      return 20;
    }
    // The rows of public funds need the list's usual line. All others draw their own.
    return this.productTypeId === PRODUCT_TYPE_ID_RAISED_FUNDS ? undefined : 0;
  }

  override renderSearchItem({item, index}: {item: ProductHit; index: number}) {
    if (this.showsCards && this.config?.renderCardItem) {
      return this.config.renderCardItem(item);
    }
    return this.productTypeId === PRODUCT_TYPE_ID_RAISED_FUNDS ? (
      this.renderFund(item)
    ) : (
      <ProductSearchItem item={item} index={index} pageId={this.productTypeId} navigation={this.props.navigation} />
    );
  }

  /**
   * The fund's type decides which detail page opens. The diagnosis gets the same "非货币" for every
   * fund.
   */
  private renderFund({name, code, type}: ProductHit) {
    return (
      <FundHitRow
        name={name}
        code={code}
        searchWord={this.searchedWord}
        onPress={() => jumpFundDetail(this.navigate, fundTypeOf(type), code, name)}
        onDiagnose={() => jumpFundZhenDuan(this.navigate, '非货币', code)}
      />
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  basket: {position: 'absolute', right: 13, bottom: 140},
});
