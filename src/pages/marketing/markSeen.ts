import type {VisitorLastClue} from '../../core/api/marketing';
import type {CommonListView} from '../../tessara/CommonListView';

/** The manager has read all clues of a visitor: their row in a list no longer counts any. */
export const markSeen = (list: CommonListView | null, visitorId?: string) =>
  list?.updateData(
    list.getData().map((clue: VisitorLastClue) => (clue.id === visitorId ? {...clue, unread: 0} : clue)),
  );
