/*
 * Searches the visitors with the same request as the main list, but with the typed word, and shows
 * them as the same cards. When the user has looked at a visitor's clues, the news goes two ways:
 * to the results here and to the page that opened the search.
 */
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {marketingLastClue, type VisitorLastClue} from '../../core/api/marketing';
import {Colors} from '../../core/Colors';
import type {Id} from '../../core/ids';
import {openVisitor, watchVisitors} from '../../core/people/visitors';
import type {ListRequest} from '../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';
import {MarketingListItem} from './MarketingListItem';
import {markSeen} from './markSeen';

type Params = {
  /** Called with each visitor whose clues the user has looked at. */
  callback: (visitorId: Id) => void;
};

/** Finds one of the marketing assistant's visitors, by their own name or by the one that the manager gave them. */
export class MarketingSearchPage extends SearchBasePage<VisitorLastClue, Params> {
  override request: ListRequest<VisitorLastClue> = (page, size, done) =>
    marketingLastClue(this.searchedWord, page, size, done);

  override componentDidMount() {
    super.componentDidMount();
    // `lv` is looked up at each call, so the watcher works with the list that is current then.
    this.whenGone(watchVisitors(() => this.lv));
  }

  private openClues(clue: VisitorLastClue) {
    // Marks the row in these results first, then passes the id on. Without the second call, the
    // list behind this page would still show the clues as unread.
    const callback = (visitorId: Id) => {
      markSeen(this.lv, visitorId);
      this.callback(visitorId);
    };
    this.push('MarketingLeadsPage', {item: clue, callback});
  }

  override listSettings() {
    return {
      pageStart: 1,
      keyExtractor: ({id}: VisitorLastClue) => id,
      separatorHeight: 0,
      style: {backgroundColor: Colors.gray_F5F5F7},
      emptyView: renderSearchEmptyComponent(this.searchedWord),
    };
  }

  override renderSearchItem({item}: {item: VisitorLastClue}) {
    return (
      <MarketingListItem
        clue={item}
        keyword={this.searchedWord}
        onVisitorPress={() => openVisitor(this.push, item)}
        onCluePress={() => this.openClues(item)}
      />
    );
  }
}
