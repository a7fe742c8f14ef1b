/*
 * Shows the first few hits of several product kinds in one sectioned list. One query without a
 * kind covers them; filledSections turns the answer into sections with the help of the kinds prop,
 * and those sections feed both the headings and the rows. A heading's onMore passes its ptype to
 * the parent, which is left to show the rest of that kind.
 */
import {StyleSheet} from 'react-native';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {SearchSectionHeader} from '../../../commonView/search/SearchSectionHeader';
import {searchProductList} from '../../../core/api/favourites';
import type {SearchHit} from '../../../core/api/products';
import {Colors} from '../../../core/Colors';
import {filledSections, type SearchSection} from '../../../core/products/searchSections';
import type {ListRequest} from '../../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Toast} from '../../../tessara/Toast';
import {SearchResultProductItem} from './SearchResultProductItem';

const HITS = 4;

type Props = {
  kinds: SearchSection[];
  /** The user wants to see everything of a kind. */
  onMore: (ptype: string) => void;
};

/** A few products of each kind. */
export class IntentionProductSearchList extends SearchBasePage<SearchHit, object, Props> {
  override isPage = false;
  override searchKeyWord = '';

  /**
   * The list's own page and size are ignored: each request asks for page 1 with HITS rows. That
   * fits enableLoadMore being false below, as a second page would fetch the same hits again.
   */
  override request: ListRequest<SearchHit> = (_page, _size, done) =>
    searchProductList(null, this.searchedWord, 1, HITS, (isSucc, answer) => {
      // On failure the answer is the message to show. done runs first, and a result it turns down
      // raises no toast.
      if (done(isSucc, isSucc ? filledSections(this.props.kinds, answer) : undefined) && !isSucc) {
        Toast.show(answer);
      }
    });

  override render() {
    return this.renderSearchContent();
  }

  override listSettings() {
    return {
      useSectionList: true,
      enableLoadMore: false,
      separatorHeight: 0,
      renderSectionHeader: ({section}: {section: SearchSection}) => (
        <SearchSectionHeader section={section} style={styles.section} onMore={() => this.props.onMore(section.ptype)} />
      ),
      // The section is optional in this signature, hence the fallback of -1 for the page id.
      renderItem: ({item, index, section}: {item: SearchHit; index: number; section?: SearchSection}) => (
        <SearchResultProductItem
          item={item}
          index={index}
          pageId={section?.pageId ?? -1}
          ptype={section?.ptype}
          codePosition
          searchWord={this.searchedWord}
          navigation={this.props.navigation}
        />
      ),
      emptyView: renderSearchEmptyComponent(this.searchedWord, '任何产品'),
    };
  }
}

const styles = StyleSheet.create({
  section: {
    height: 42,
    borderTopWidth: 10,
    borderTopColor: Colors.gray_F5F5F5,
    backgroundColor: Colors.white,
  },
});
