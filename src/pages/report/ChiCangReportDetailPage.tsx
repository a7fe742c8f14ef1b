import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import type {EventParams} from '../../commonView/BrowserPage/bridgeMessages';
import {textOf} from '../../commonView/BrowserPage/pageTrust';
import {editCopyAnalysisReport} from '../../core/api/reports';
import {askBlocking} from '../../core/asking/askBlocking';
import {GOTO_ZICHAN_MAIN_PAGE} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import type {Id} from '../../core/ids';
import {
  isFileName,
  reportFileExist,
  reportFileLength,
  shareReportFile,
  transferReportData,
  uploadReportData,
} from '../../core/native/ZCJSReportModule';
import {ID_BEIWANG, ID_JIANYISHU, ID_PDF, ID_WORD, ID_ZAIPINGHENG, PAGE_VENTARO_JIJINJIANSHI} from '../../core/StatIds';
import {Header} from '../../tessara/Header';
import {isIPhone} from '../../tessara/ScreenMetrics';
import {jumpFirstReport, openEditor, pageOfReport} from './open';
import {kindOf} from './reportKinds';
import {UnnamedReport} from './UnnamedReport';

export const EVENT_TYPE_REPORT_FILE_EXIST = 'reportFileExist';
export const EVENT_TYPE_TRANSFER_REPORT_DATA = 'transferReportData';
export const EVENT_TYPE_SHARE_REPORT_FILE = 'shareReportFile';
export const EVENT_TYPE_UPLOAD_REPORT_DATA = 'uploadReportData';
export const EVENT_TYPE_EDIT_REPORT = 'editReport';
export const EVENT_TYPE_EDIT_REPORT_REMARK = 'editReportRemark';

/** In bytes. The chat app refuses larger files. */
const MAX_SHARED = (isIPhone ? 20 : 10) * 1024 * 1024;
const TOO_LARGE = `当前文件过大，无法直接分享至微信，请尝试${isIPhone ? '' : '微信收藏等'}其他保存方式`;

const FILE_EVENTS: Partial<Record<string, string>> = {'.pdf': ID_PDF, docx: ID_WORD};

type Params = {
  reportId: Id;
  /** Missing if a message has opened the report: only the servers say what it is called. */
  reportName: string;
  /** The kind of report: see `KindInfo`. */
  isZCJY: number;
  /** "read" when it is opened from a list. */
  type: string;
  /** "Y" for the first report that this phone ever shows. The web page then explains itself. */
  first_report: string;
};

/** A finished report. It is a web page, which also makes the report's files. The app stores and shares these. */
export class ChiCangReportDetailPage extends BrowserPage<Params> {
  private isGone = false;
  private shownId = this.reportId;

  // The screen may be given another report while it is open, so the parameters are read each time.
  private get reportId() {
    return this.getParam('reportId', '');
  }

  private get kind() {
    return kindOf(this.getParam('isZCJY'));
  }

  override componentDidMount() {
    super.componentDidMount();
    this.onceGone(() => this.tellGone());
  }

  /** When the screen is given another report, the one before has gone, as if its own screen had closed. */
  override componentDidUpdate() {
    super.componentDidUpdate();
    const {shownId, reportId} = this;
    if (String(shownId) !== String(reportId)) {
      this.shownId = reportId;
      this.loadSucc = false;
      raiseEvent(GOTO_ZICHAN_MAIN_PAGE, shownId);
    }
  }

  override closePage() {
    if (!this.isGone) {
      super.closePage();
      this.tellGone();
    }
  }

  /** Closes the screens that led to this report, such as its editor. */
  private tellGone() {
    if (!this.isGone) {
      this.isGone = true;
      raiseEvent(GOTO_ZICHAN_MAIN_PAGE, this.reportId);
    }
  }

  /** The page makes files under the report's name, so it opens only once that is known. A report may have an empty one. */
  override renderPage() {
    const {reportId} = this;
    if (!reportId || this.getParam('reportName') !== undefined) {
      return super.renderPage();
    }
    return (
      <>
        <Header canGoBack onLeftViewPress={() => this.closePage()} />
        <UnnamedReport key={reportId} reportId={reportId} onNamed={this.takeName} />
      </>
    );
  }

  private takeName = (reportName: string) => {
    const [type, first] = [this.getParam('type'), this.getParam('first_report')];
    const page = pageOfReport(this.reportId, reportName, type, first, this.kind.isZCJY);
    this.props.navigation?.setParams({...page, reportName});
  };

  override handleEvent(eventName: string, params: EventParams, isEventType: boolean) {
    const answer = (result: object) => this.rspToWeb(isEventType, eventName, result);
    const answerCode = (statusCode: number) => answer({statusCode});
    const title = textOf(params.reportTitle);
    const id = textOf(params.reportId);
    const isFile = isFileName(title) && isFileName(id);
    switch (eventName) {
      case EVENT_TYPE_REPORT_FILE_EXIST:
        if (isFile) {
          reportFileExist(title, id, answerCode);
        } else {
          answerCode(1);
        }
        break;
      case EVENT_TYPE_TRANSFER_REPORT_DATA:
        if (isFile) {
          const {reportData, reportTag, isBase64} = params;
          transferReportData(textOf(reportData), title, id, textOf(reportTag), Boolean(isBase64), answerCode);
        } else {
          answerCode(1);
        }
        break;
      case EVENT_TYPE_SHARE_REPORT_FILE:
        if (isFile) {
          this.shareFile(title, id);
        }
        break;
      case EVENT_TYPE_UPLOAD_REPORT_DATA:
        if (isFileName(id)) {
          uploadReportData(textOf(params.reportIndex), id, answer);
        }
        break;
      case EVENT_TYPE_EDIT_REPORT:
        this.editCopy();
        break;
      case EVENT_TYPE_EDIT_REPORT_REMARK:
        if (isFileName(textOf(params.report_id))) {
          this.editMemo(textOf(params.report_id), textOf(params.report_name));
        }
        break;
      default:
        super.handleEvent(eventName, params, isEventType);
    }
  }

  private shareFile(title: string, id: string) {
    const events = [this.kind.eventId, FILE_EVENTS[title.slice(-4)]];
    this.postEvent(events.filter(Boolean).join('.'), PAGE_VENTARO_JIJINJIANSHI);
    reportFileLength(title, id, (bytes) => {
      const share = () => shareReportFile(title, id);
      if (!this.isResume) {
        return;
      }
      if (bytes > MAX_SHARED) {
        this.showOneBtnDialog(TOO_LARGE, '', '知道了', share);
      } else {
        share();
      }
    });
  }

  /** Opens a copy of the report in its editor. A client may have read the report already, so it must not change. */
  private editCopy() {
    askBlocking(
      this,
      () => editCopyAnalysisReport(this.reportId),
      (id) => {
        if (id && this.isStillHere()) {
          openEditor(this.push, this.kind, id, this.getParam('reportName', ''));
        }
      },
    );
  }

  private editMemo(report_id: Id, report_name: string) {
    const {type, isZCJY} = this.kind;
    const isBalance = type === 'balance';
    this.postEvent(`${isBalance ? ID_ZAIPINGHENG : ID_JIANYISHU}.${ID_BEIWANG}`, PAGE_VENTARO_JIJINJIANSHI);
    this.push(isBalance ? 'ZPHXJNotesPage' : 'CustomerNotesPage', {
      report_id,
      report_name,
      // Called when the report has been written again. The new one takes the place of this one.
      callback: () => jumpFirstReport(this.replace, report_id, report_name, undefined, isZCJY),
    });
  }
}
