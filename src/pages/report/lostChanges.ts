import {success} from '../../core/api/NetWorkUtils';
import type {ProposalSettings} from '../../core/api/reports';
import type {Answer} from '../../core/api/request';
import {mayHaveActed} from '../../core/asking/keepAsking';
import {GlobalData} from '../../core/GlobalData';
import type {Id} from '../../core/ids';

type Part = 'funds' | 'memo' | keyof ProposalSettings;

/** Saves a part of a report as the user sees it. */
type Undo = () => Answer;

/**
 * Changes to reports that got no answer. The servers may hold them, though the user sees the report without them and may have given them
 * up. So they are undone before the report is written. Only the report's editor knows how to undo changes of its funds.
 */
const lost = new Map<string, Undo | undefined>();

const keyOf = (reportId: Id, part: Part | '') => [GlobalData.userInfo.userId, reportId, part].join(' ');

/** The user sees the part as the servers hold it. */
export const forgetLost = (reportId: Id, part: Part) => lost.delete(keyOf(reportId, part));

/**
 * For a change to a part of a report. After a lost change of the funds, a successful one settles nothing: another screen may have made it,
 * which saves the report as the servers hold it, and not as its editor shows it.
 */
export const changing = async (reportId: Id, part: Part, change: Answer, undo?: Undo): Answer => {
  const key = keyOf(reportId, part);
  const answer = await change;
  if (!answer.isSucc && mayHaveActed(answer)) {
    lost.set(key, undo);
  } else if (answer.isSucc && part !== 'funds') {
    lost.delete(key);
  }
  return answer;
};

/** For before a report is written. If the servers refuse to undo a change, the report is written with it. */
export const undoLost = async (reportId: Id, undoFunds?: Undo): Answer => {
  for (const [key, undo = undoFunds] of lost) {
    if (undo && key.startsWith(keyOf(reportId, ''))) {
      const answer = await undo();
      if (answer.isSucc) {
        lost.delete(key);
      } else if (mayHaveActed(answer)) {
        return answer;
      }
    }
  }
  return success(null);
};
