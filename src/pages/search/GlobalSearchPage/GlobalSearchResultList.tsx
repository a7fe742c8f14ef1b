/*
 * Lists the results of a single kind inside a tab of the search screen. It replaces what the base
 * class would do as a screen of its own, so it starts with no word and does nothing on resume.
 * Products and news share the list, but only products have stars to refresh, and an empty result
 * looks different for each.
 */
import {View} from 'react-native';
import {type SearchAnswer, type SearchHit, searchGlobalProductList} from '../../../core/api/products';
import type {Callback} from '../../../core/api/requestTypes';
import {CommonStyles} from '../../../core/CommonStyles';
import {PRODUCT_TYPE_ID_RAISED_FUNDS} from '../../../core/products/ProductTypeIds';
import {NEWS, NEWS_SUBJECT} from '../../../core/products/productKinds';
import {NewsFavItem} from '../NewsFavItem';
import {SearchFavProductPage} from '../SearchFavProductPage';
import {TopicFeedback} from '../TopicFeedback';

type Props = {ptype: string; pageId: number};

/** Everything of one kind, as a page of a search. The screen around it tells it what to search, and when. */
export class GlobalSearchResultList extends SearchFavProductPage<Props> {
  override isPage = false;
  override showsTotal = true;
  /**
   * Read once, when the list is created. The parent uses the kind as the key, so another kind
   * means another list.
   */
  override ptype = this.props.ptype;
  override searchKeyWord = '';

  private get isProduct() {
    return this.ptype !== NEWS && this.ptype !== NEWS_SUBJECT;
  }

  override onResume() {}

  override refreshRows() {
    if (this.isProduct) {
      super.refreshRows();
    }
  }

  override ask(word: string, page: number, size: number, callback: Callback<SearchAnswer>) {
    searchGlobalProductList(this.ptype, word, page, size, callback);
  }

  override renderEmptyView() {
    // The word is the key, so a new word gives a fresh feedback form without the state left from
    // the last one.
    return this.isProduct ? (
      super.renderEmptyView()
    ) : (
      <TopicFeedback key={this.searchedWord} word={this.searchedWord} />
    );
  }

  override render() {
    return (
      <View style={CommonStyles.flexContainer}>
        {Number(this.total) ? this.renderTopView() : null}
        {this.renderSearchContent()}
      </View>
    );
  }

  override renderSearchItem({item, index}: {item: SearchHit; index: number}) {
    const {pageId, navigation} = this.props;
    return (
      <NewsFavItem
        item={item}
        index={index}
        ptype={this.ptype}
        pageId={pageId}
        navigation={navigation}
        searchWord={this.searchedWord}
        showFav
        codePosition={pageId === PRODUCT_TYPE_ID_RAISED_FUNDS}
      />
    );
  }
}
