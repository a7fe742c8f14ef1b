/*
 * Searches one kind of product and shows the results as a list that loads page by page. The list
 * calls `request`, which passes the current word to `ask` and sorts the answer into rows or a
 * failure message. Derived screens replace `ask`, the refresh of the stars, the rows or the
 * message and keep this path. When the screen comes back into view, the loaded rows stay and just
 * their stars are asked for again.
 */
import type {ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import type {SearchAnswer, SearchHit} from '../../core/api/products';
import type {Callback} from '../../core/api/requestTypes';
import {queryProducts} from '../../core/api/sentiment';
import {text} from '../../core/api/shapes';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {PRODUCT_TYPE_ID_YUQING} from '../../core/products/ProductTypeIds';
import type {CommonListViewProps, ListRequest} from '../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {FavStoreButton} from './FavStoreButton';
import {refreshWatched} from './refreshStars';

/**
 * The server is asked with these names. Kinds that aren't listed, "fund" among them, use the
 * fallback in `ask`.
 */
const LABELS: Partial<Record<string, string>> = {bond: '债券', stock: '股票'};

type KindParams = {
  /** The kind that is searched, such as "fund" or "bond". */
  ptype: string;
  /** The name of the kind, which is shown above the results. */
  productType: string;
  /** Hides the back arrow. The button at the right still closes the screen. */
  hideLeftView: boolean;
};

/** Finds products of one kind, to watch them for bad news. Other searches for a single kind derive from it. */
export class SearchSentimentMorePage<
  Params extends object = object,
  Props extends object = object,
> extends SearchBasePage<SearchHit, KindParams & Params, Props> {
  ptype = text(this.getParam('ptype')) ?? '';
  productType = text(this.getParam('productType')) ?? '';
  refreshStars = refreshWatched;
  /** Whether the screen tells how many results there are. */
  showsTotal = false;

  override onResume(isInit: boolean) {
    // At the first appearance there are no rows yet whose stars could be out of date.
    if (!isInit) {
      this.refreshRows();
    }
  }

  /** The rows stay, but what is starred may have changed on another page. */
  refreshRows() {
    // The list may not be mounted yet, which counts as having no rows.
    const hits: SearchHit[] = this.lv?.getData() ?? [];
    if (hits.length > 0) {
      this.refreshStars(this.ptype, hits, this);
    }
  }

  /**
   * The callback gets either the answer, keyed by kind, or a string with the reason for a failure.
   * `request` tells them apart by the type of the value.
   */
  ask(word: string, page: number, size: number, callback: Callback<SearchAnswer>) {
    queryProducts(size, word, LABELS[this.ptype] ?? '公募基金', page, callback);
  }

  showFailure(message: string) {
    Toast.show(message);
  }

  override request: ListRequest<SearchHit> = (page, size, done) =>
    this.ask(this.searchedWord, page, size, (isSucc: boolean, data: SearchAnswer | string) => {
      if (typeof data === 'string') {
        // `done` returns whether the answer still counts. It doesn't once another word is
        // searched, and then the failure stays untold.
        if (done(false)) {
          this.showFailure(data);
        }
      } else {
        // An answer without this kind is an empty result, not a failure.
        const found = data[this.ptype];
        // `done` has to come first in this condition because it also delivers the rows. Behind
        // `showsTotal` it would be skipped on screens that show no total. The total is taken from
        // page 1 and kept while further pages load.
        if (done(isSucc, found?.products ?? []) && this.showsTotal && page === 1) {
          this.total = found?.total ?? '';
          this.update();
        }
      }
    });

  override renderLeftTitleView(): ReactNode {
    return this.getParam('hideLeftView') ? null : (
      <TouchableOpacity
        style={styles.back}
        accessibilityRole="button"
        accessibilityLabel="返回"
        onPress={() => this.closePage()}
      >
        <Image source={Images.ic_back_black} />
      </TouchableOpacity>
    );
  }

  /**
   * `pageStart` has to agree with the check for page 1 in `request`, or the total would not be
   * set.
   */
  override listSettings(): Partial<CommonListViewProps<SearchHit>> {
    return {
      ListHeaderComponent: this.renderHeaderComponent(),
      pageStart: 1,
      pageSize: 20,
      separatorHeight: 0,
      emptyView: this.renderEmptyView(),
    };
  }

  renderHeaderComponent(): ReactNode {
    return this.productType ? (
      <View style={styles.head}>
        <Text style={styles.title}>{this.productType}</Text>
      </View>
    ) : null;
  }

  renderEmptyView(): ReactNode {
    // `||` instead of `??`, because a missing `productType` is stored as an empty string and
    // should be replaced too.
    return renderSearchEmptyComponent(this.searchedWord, this.productType || '产品');
  }

  override renderSearchItem({item, index}: {item: SearchHit; index: number}): ReactNode {
    return (
      <FavStoreButton
        item={item}
        index={index}
        ptype={this.ptype}
        pageId={PRODUCT_TYPE_ID_YUQING}
        navigation={this.props.navigation}
        searchWord={this.searchedWord}
        showFav
      />
    );
  }
}

const styles = StyleSheet.create({
  back: {height: 50, marginRight: -8, paddingHorizontal: 12, justifyContent: 'center'},
  head: {
    height: 36,
    paddingHorizontal: 16,
    justifyContent: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  title: {fontSize: 12, fontWeight: 'bold', color: Colors.black_262626},
});
