import type {ClientListItem, ClientListSection} from '../../core/api/clients';
import type {RequestOutcome} from '../../core/api/requestTypes';
import type {MaybeId} from '../../core/ids';
import {watchPeople} from '../../core/people/people';
import type {CommonListView, ListDone} from '../../tessara/CommonListView';
import {countReceived, countReceivedIn} from '../../tessara/countReceived';
import {withoutIds} from '../../tessara/listPages';

type Row = ClientListItem | ClientListSection;

/** The rows of a list of visitors. Whoever becomes a client leaves it, on whichever screen that happens. */
export class VisitorRows {
  /** Who has left. The servers go on listing them. */
  private upgraded: MaybeId[] = [];
  private kind;

  constructor(
    private listOf: () => CommonListView<ClientListItem> | null,
    useSectionList: boolean,
  ) {
    this.kind = {useSectionList, keyExtractor: ({id}: ClientListItem) => id};
  }

  /** How the list has to be set up. */
  get settings() {
    return {pageStart: 1, ...this.kind};
  }

  /** Returns a function that ends this. */
  watch() {
    return watchPeople((change) => {
      const list = this.listOf();
      if (change.type === 'upgraded') {
        this.upgraded.push(change.visitor_id);
        list?.removeIds([change.visitor_id]);
      } else if (change.type !== 'added' && !list?.isIDLE()) {
        // Whose client was deleted is a visitor again.
        this.upgraded = change.type === 'deleted' ? [] : this.upgraded;
        list?.refreshLoaded();
      }
    });
  }

  /** Ends the list's request with a page from the servers. Returns what `done` does. */
  take(done: ListDone<ClientListItem>, ...[isSucc, rows]: RequestOutcome<Row[]>) {
    if (!isSucc) {
      return done(false);
    }
    const received = this.kind.useSectionList ? countReceivedIn(rows as ClientListSection[]) : countReceived(rows);
    return done(true, withoutIds(rows, this.upgraded, this.kind), received);
  }
}
