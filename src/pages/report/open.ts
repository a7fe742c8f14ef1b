import type {ReportRecord} from '../../core/api/reports';
import {getH5Url} from '../../core/environment';
import {GlobalData} from '../../core/GlobalData';
import type {Id} from '../../core/ids';
import type {Navigate} from '../../core/navigation';
import {modifyLocalFirstOpenTag} from '../../core/session';
import {IOSBottomBarHeight, statusBarHeight} from '../../tessara/ScreenMetrics';
import {type KindInfo, kindOf} from './reportKinds';

/** The web page that shows a finished report. */
export const pageOfReport = (reportId: Id, reportName?: string, type?: string, first_report = 'N', isZCJY = 0) => ({
  url: getH5Url(kindOf(isZCJY).pageId, {
    report_id: reportId,
    statusHeight: statusBarHeight(),
    report_title: reportName,
    bottomBarHeight: IOSBottomBarHeight,
    first_report,
    type,
  }),
  hideHead: true,
  hideStatus: true,
  showShare: 0,
});

/**
 * Shows a finished report. `type` is "read" when it is opened from a list. If the screen is open already, it keeps its old
 * parameters where it gets no new ones. So every parameter is passed, even an undefined one.
 */
export const openChiCangReportDetailPage = (
  navigate: Navigate,
  reportId: Id,
  reportName: string | undefined,
  type?: string,
  first_report = 'N',
  isZCJY = 0,
  callback?: () => void,
) =>
  navigate('ChiCangReportDetailPage', {
    ...pageOfReport(reportId, reportName, type, first_report, isZCJY),
    reportId,
    reportName,
    type,
    first_report,
    isZCJY,
    callback,
  });

/** Shows a finished report. The first one that is ever shown on a phone also explains itself. */
export const jumpFirstReport = (
  navigate: Navigate,
  reportId: Id,
  reportName: string | undefined,
  type?: string,
  isZCJY?: number,
) => {
  const isFirst = GlobalData.localData.is_first_open_zcjs_report_detail;
  modifyLocalFirstOpenTag('is_first_open_zcjs_report_detail');
  openChiCangReportDetailPage(navigate, reportId, reportName, type, isFirst ? 'Y' : 'N', isZCJY);
};

/** `isNeedList` is false for a report that was created just now: there is nothing to load. */
export const openEditor = (navigate: Navigate, {editor}: KindInfo, reportId: Id, name: string, isNeedList = true) =>
  navigate(editor, {reportId, name, isNeedList});

/** Opens a report from a list. If it isn't finished, this opens its editor. */
export const openReport = (
  navigate: Navigate,
  kind: KindInfo,
  {report_id, report_name, report_status}: ReportRecord,
) => {
  if (report_status === 0) {
    openEditor(navigate, kind, report_id, report_name);
  } else {
    jumpFirstReport(navigate, report_id, report_name, 'read', kind.isZCJY);
  }
};
