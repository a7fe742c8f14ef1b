import {searchProductList} from '../../core/api/favourites';
import type {SearchAnswer, SearchHit} from '../../core/api/products';
import type {Callback} from '../../core/api/requestTypes';
import {FavTypeArray} from '../../core/products/FavTypeArray';
import {PRODUCT_TYPE_ID_RAISED_FUNDS} from '../../core/products/ProductTypeIds';
import {beginningWith, productSections, type SearchSection} from '../../core/products/searchSections';
import {filterWord} from '../../core/texts/filterWord';
import {NewsFavItem} from './NewsFavItem';
import {refreshFavourites} from './refreshStars';
import {HITS_PER_KIND, SearchSentimentPage} from './SearchSentimentPage';

type Params = {
  /** The place in `FavTypeArray` of the kind that comes first. */
  index: number;
};

/**
 * Finds products of all kinds, to make them favourites. When the screen closes, `callback` gets the kind of the star that was
 * pressed last, so that the favourites tab can show this kind.
 */
export class SearchFavAllPage<Props extends object = object> extends SearchSentimentPage<Params, Props> {
  override rightTitle = '完成';
  override refreshStars = refreshFavourites;
  override sections = beginningWith(productSections, FavTypeArray[this.getParam('index', -1)]);

  lastOperateType?: string;

  override getPageName() {
    return '';
  }

  override componentDidMount() {
    super.componentDidMount();
    this.onceGone(() => this.callback(this.lastOperateType));
  }

  /** The part of the typed text that is searched. The box keeps the whole text: a change would disturb the input of Chinese. */
  essenceOf = filterWord;

  override requestSearch(word: string) {
    super.requestSearch(this.essenceOf(word));
  }

  override ask(word: string, callback: Callback<SearchAnswer>) {
    searchProductList(null, word, 1, HITS_PER_KIND, callback);
  }

  override gotoMore({title, ptype, pageId}: SearchSection) {
    this.push('SearchFavProductPage', {ptype, productType: title, searchKeyWord: this.searchedWord, pageId});
  }

  override renderHit(hit: SearchHit, index: number, {ptype, pageId}: SearchSection) {
    return (
      <NewsFavItem
        item={hit}
        index={index}
        ptype={ptype}
        pageId={pageId}
        navigation={this.props.navigation}
        searchWord={this.searchedWord}
        showFav
        codePosition={pageId === PRODUCT_TYPE_ID_RAISED_FUNDS}
        onOperate={() => {
          this.lastOperateType = ptype;
        }}
      />
    );
  }
}
