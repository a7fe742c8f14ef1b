import {success} from '../../core/api/NetWorkUtils';
import {getAnalysisReportHistoryList, type ReportKind, type ReportRecord} from '../../core/api/reports';
import type {Answer} from '../../core/api/request';
import {createOnce} from '../../core/asking/createOnce';
import {type Id, isSameId} from '../../core/ids';
import {dateOf} from '../../core/texts/relativeTimes';

/**
 * For whatever begins a new report of this name, and answers its id. See `createOnce`. `rename` is for forms in which the user can
 * change the name before the next try. `known` are reports that were there before: the phone's clock may be slow, and renaming
 * empties a report.
 */
export const createReportOnce = (
  type: ReportKind,
  create: (name: string) => Answer<Id>,
  rename: (id: Id, name: string) => Answer = async () => success(null),
  known: readonly ReportRecord[] = [],
) =>
  createOnce<string, Id>({
    create,
    find: async (sent, since) => {
      const latest = await getAnalysisReportHistoryList(1, 10, type);
      const isIt = ({report_id, report_name, report_status, update_time}: ReportRecord) =>
        report_name === sent &&
        report_status === 0 &&
        dateOf(update_time).getTime() > since &&
        !known.some((one) => isSameId(one.report_id, report_id));
      return latest.isSucc ? {...latest, data: latest.data.find(isIt)?.report_id} : latest;
    },
    change: rename,
  });
