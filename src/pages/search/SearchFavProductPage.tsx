/*
 * Searches favourites within a single kind, page by page. Typing, paging and the refresh on return
 * come from the base class, which calls the `ask`, `refreshStars` and `renderSearchItem` given
 * here.
 */
import {searchProductList} from '../../core/api/favourites';
import type {SearchAnswer, SearchHit} from '../../core/api/products';
import type {Callback} from '../../core/api/requestTypes';
import {NewsFavItem} from './NewsFavItem';
import {refreshFavourites} from './refreshStars';
import {SearchSentimentMorePage} from './SearchSentimentMorePage';

type Params = {
  /** The kind of product, one of `PRODUCT_TYPE_ID_*`. */
  pageId: number;
};

/** Finds products of one kind, to make them favourites. */
export class SearchFavProductPage<Props extends object = object> extends SearchSentimentMorePage<Params, Props> {
  override rightTitle = '完成';
  /**
   * Replaces the base's refresh of watched products, since the stars here stand for favourites.
   */
  override refreshStars = refreshFavourites;
  override placeholder = '请输入产品名称/代码';

  private pageId = this.getParam('pageId', -1);

  /**
   * Passes the kind along, where the search over all kinds passes null and a fixed first page.
   */
  override ask(word: string, page: number, size: number, callback: Callback<SearchAnswer>) {
    searchProductList(this.ptype, word, page, size, callback);
  }

  // The list itself shows that it couldn't load.
  override showFailure() {}

  override renderSearchItem({item, index}: {item: SearchHit; index: number}) {
    return (
      <NewsFavItem
        item={item}
        index={index}
        ptype={this.ptype}
        pageId={this.pageId}
        navigation={this.props.navigation}
        searchWord={this.searchedWord}
        showFav
      />
    );
  }
}
