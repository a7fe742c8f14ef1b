/*
 * Searches one kind of product for the current word and pages through the hits. The kind prop
 * supplies the ptype for the query and the pageId for the rows, while the base class supplies the
 * word and draws the list from request, listSettings and renderSearchItem.
 */
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {searchProductList} from '../../../core/api/favourites';
import type {SearchHit} from '../../../core/api/products';
import type {SearchSection} from '../../../core/products/searchSections';
import type {ListRequest} from '../../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {SearchResultProductItem} from './SearchResultProductItem';

/** All products of one kind. */
export class IntentionProductKindList extends SearchBasePage<SearchHit, object, {kind: SearchSection}> {
  override isPage = false;
  override searchKeyWord = '';

  override request: ListRequest<SearchHit> = (page, size, done) => {
    const {ptype} = this.props.kind;
    // The answer is keyed by kind. A successful answer without this kind becomes an empty list,
    // whereas a failure passes undefined together with false, so the two stay distinct.
    searchProductList(ptype, this.searchedWord, page, size, (isSucc, answer) =>
      done(isSucc, isSucc ? (answer[ptype]?.products ?? []) : undefined),
    );
  };

  override render() {
    return this.renderSearchContent();
  }

  override listSettings() {
    return {
      pageStart: 1,
      pageSize: 20,
      separatorHeight: 0,
      emptyView: renderSearchEmptyComponent(this.searchedWord, '产品'),
    };
  }

  override renderSearchItem({item, index}: {item: SearchHit; index: number}) {
    const {kind, navigation} = this.props;
    return (
      <SearchResultProductItem
        item={item}
        index={index}
        pageId={kind.pageId}
        ptype={kind.ptype}
        codePosition
        searchWord={this.searchedWord}
        navigation={navigation}
      />
    );
  }
}
