/*
 * Searches several kinds of products at once and shows a few hits of each under its own header.
 * One request brings the hits of all kinds, which are then arranged by `sections`. A header leads
 * on to the search for its kind, which takes over the current word. Derived screens replace `ask`,
 * `sections` and the rows, while the path from the typed word to the list stays here.
 */
import type {ReactNode} from 'react';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {SearchSectionHeader} from '../../commonView/search/SearchSectionHeader';
import type {SearchAnswer, SearchHit} from '../../core/api/products';
import type {Callback} from '../../core/api/requestTypes';
import {queryProducts} from '../../core/api/sentiment';
import {filledSections, type SearchSection, sentimentSections} from '../../core/products/searchSections';
import {ID_MOREGU, ID_MOREJI, ID_MOREZHAI, PAGE_VENTARO_YUQING_SOUSUO} from '../../core/StatIds';
import type {CommonListViewProps, ListRequest} from '../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';
import {Toast} from '../../tessara/Toast';
import {FavStoreButton} from './FavStoreButton';
import {refreshWatched} from './refreshStars';

/** How many results of each kind are shown. */
export const HITS_PER_KIND = 4;

/**
 * Finds products to watch for bad news, with a section for each kind. Other searches with sections derive from it. They send
 * their own requests and draw their own rows.
 */
export class SearchSentimentPage<Params extends object = object, Props extends object = object> extends SearchBasePage<
  SearchHit,
  Params,
  Props
> {
  /**
   * The order of this array is the order on the screen. Derived classes replace it to add kinds or
   * to put one first.
   */
  sections: SearchSection[] = sentimentSections;
  refreshStars = refreshWatched;

  override getPageName() {
    return PAGE_VENTARO_YUQING_SOUSUO;
  }

  override onResume(isInit: boolean) {
    if (!isInit) {
      this.refreshRows();
    }
  }

  /** The rows stay, but what is starred may have changed on another page. */
  refreshRows() {
    // Stars are refreshed section by section, because each kind needs its own `ptype`. Before the
    // list is mounted there is nothing to do.
    for (const {ptype, data} of this.lv?.getSections<SearchSection>() ?? []) {
      this.refreshStars(ptype, data, this);
    }
  }

  ask(word: string, callback: Callback<SearchAnswer>) {
    queryProducts(HITS_PER_KIND, word, undefined, undefined, callback);
  }

  /**
   * Page and size are ignored: the list loads no further pages, and `ask` sets the number of hits
   * itself.
   */
  override request: ListRequest<SearchHit> = (_page, _size, done) =>
    this.ask(this.searchedWord, (isSucc: boolean, data: SearchAnswer | string) => {
      if (typeof data === 'string') {
        // False means that another word is being searched by now, so the message about the old one
        // is dropped.
        if (done(false)) {
          Toast.show(data);
        }
      } else {
        // Kinds without hits get no section. If none is left, the list shows its empty view.
        done(isSucc, filledSections(this.sections, data));
      }
    });

  gotoMore({title, ptype}: SearchSection) {
    // Bonds and stocks have events of their own, and other kinds are counted with the last one.
    this.postEvent({bond: ID_MOREZHAI, stock: ID_MOREGU}[ptype] ?? ID_MOREJI);
    this.push('SearchSentimentMorePage', {
      ptype,
      productType: title,
      rightTitle: '完成',
      searchKeyWord: this.searchedWord,
      placeholder: `请输入${title}名称/代码`,
      // Lets the pushed page close this one too, so that the user needn't go back through both
      // searches.
      callback: () => this.closePage(),
    });
  }

  override listSettings(): Partial<CommonListViewProps<SearchHit>> {
    return {
      useSectionList: true,
      // The section is passed along because a hit alone doesn't tell its kind or `pageId`.
      renderItem: ({item, index, section}) => this.renderHit(item, index, section),
      renderSectionHeader: ({section}) => this.renderSectionHeader(section),
      ListHeaderComponent: this.renderHeader(),
      enableLoadMore: false,
      separatorHeight: 0,
      emptyView: renderSearchEmptyComponent(this.searchedWord, '任何产品'),
    };
  }

  /** Stands above all sections. */
  renderHeader(): ReactNode {
    return null;
  }

  renderSectionHeader(section: SearchSection): ReactNode {
    return <SearchSectionHeader section={section} onMore={() => this.gotoMore(section)} />;
  }

  renderHit(hit: SearchHit, index: number, {ptype, pageId}: SearchSection): ReactNode {
    return (
      <FavStoreButton
        item={hit}
        index={index}
        ptype={ptype}
        pageId={pageId}
        navigation={this.props.navigation}
        searchWord={this.searchedWord}
        showFav
      />
    );
  }
}
