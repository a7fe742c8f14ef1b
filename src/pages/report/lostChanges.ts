import {success} from '../../core/api/NetWorkUtils';
import type {ProposalSettings} from '../../core/api/reports';
import type {Answer} from '../../core/api/request';
import {mayPass} from '../../core/asking/keepAsking';
import type {Id} from '../../core/ids';

type Part = 'funds' | 'memo' | keyof ProposalSettings;

/**
 * Changes to reports that got no answer. The servers may hold them, though the user sees the report without them and may have given them
 * up. So whoever has a report written saves first what the user sees. The funds are on that screen; other parts have an `undo` for it.
 */
const lost = new Map<string, (() => Answer) | undefined>();

const keyOf = (reportId: Id, part: Part) => `${reportId} ${part}`;

export const isLost = (reportId: Id, part: Part) => lost.has(keyOf(reportId, part));

/** The user sees the part as the servers hold it. */
export const forgetLost = (reportId: Id, part: Part) => lost.delete(keyOf(reportId, part));

/** For a change to a part of a report. */
export const changing = async (reportId: Id, part: Part, change: Answer, undo?: () => Answer): Answer => {
  const answer = await change;
  if (answer.isSucc) {
    forgetLost(reportId, part);
  } else if (mayPass(answer)) {
    lost.set(keyOf(reportId, part), undo);
  }
  return answer;
};

/** Saves the parts with an `undo` again, as the user sees them. */
export const undoLost = async (reportId: Id): Answer => {
  for (const [key, undo] of lost) {
    if (undo && key.startsWith(`${reportId} `)) {
      const answer = await undo();
      if (!answer.isSucc) {
        return answer;
      }
      lost.delete(key);
    }
  }
  return success(null);
};
