import {View} from 'react-native';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {type SearchHit, searchGlobalProductList} from '../../../core/api/products';
import {CommonStyles} from '../../../core/CommonStyles';
import {NEWS, NEWS_SUBJECT} from '../../../core/EventNames';
import {PRODUCT_TYPE_ID_RAISED_FUNDS} from '../../../core/products/ProductTypeIds';
import type {ListRequest} from '../../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {NewsFavItem} from '../NewsFavItem';
import {refreshFavourites} from '../refreshStars';
import {TopicFeedback} from '../TopicFeedback';

const PAGE_SIZE = 20;

type Props = {ptype: string; pageId: number};

/** Everything of one kind, as a page of a search. The screen around it tells it what to search, and when. */
export class GlobalSearchResultList extends SearchBasePage<SearchHit, object, Props> {
  override isPage = false;
  override searchKeyWord = '';

  private get isProduct() {
    const {ptype} = this.props;
    return ptype !== NEWS && ptype !== NEWS_SUBJECT;
  }

  /** The rows stay, but what is starred may have changed on another page. */
  refreshRows() {
    const hits: SearchHit[] = this.lv?.getData() ?? [];
    if (this.isProduct && hits.length > 0) {
      refreshFavourites(this.props.ptype, hits, this);
    }
  }

  override request: ListRequest<SearchHit> = (page, _rows, done) => {
    const {ptype} = this.props;
    searchGlobalProductList(ptype, this.searchedWord, page, PAGE_SIZE, (isSucc, answer) => {
      const found = isSucc ? answer[ptype] : undefined;
      if (done(isSucc, found?.products ?? []) && isSucc && page === 1) {
        this.total = found?.total ?? '';
        this.update();
      }
    });
  };

  override render() {
    return (
      <View style={CommonStyles.flexContainer}>
        {Number(this.total) ? this.renderTopView() : null}
        {this.renderSearchContent()}
      </View>
    );
  }

  override listSettings() {
    const word = this.searchedWord;
    return {
      pageStart: 1,
      pageSize: PAGE_SIZE,
      separatorHeight: 0,
      emptyView: this.isProduct ? renderSearchEmptyComponent(word, '产品') : <TopicFeedback key={word} word={word} />,
    };
  }

  override renderSearchItem({item, index}: {item: SearchHit; index: number}) {
    const {ptype, pageId, navigation} = this.props;
    return (
      <NewsFavItem
        item={item}
        index={index}
        ptype={ptype}
        pageId={pageId}
        navigation={navigation}
        searchWord={this.searchedWord}
        showFav
        codePosition={pageId === PRODUCT_TYPE_ID_RAISED_FUNDS}
      />
    );
  }
}
