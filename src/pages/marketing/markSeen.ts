import type {VisitorLastClue} from '../../core/api/marketing';
import {type Id, isSameId} from '../../core/ids';
import type {CommonListView} from '../../tessara/CommonListView';

/** Shows in the list that the manager has read all clues of this visitor. A list that is still loading keeps saying so. */
export const markSeen = (list: CommonListView<VisitorLastClue> | null, visitorId?: Id) => {
  if (list?.hasData()) {
    list.updateData(
      list.getData().map((clue: VisitorLastClue) => (isSameId(clue.id, visitorId) ? {...clue, unread: 0} : clue)),
    );
  }
};
