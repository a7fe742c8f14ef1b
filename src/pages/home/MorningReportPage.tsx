import {renderLoadErrorView} from '../../commonView/BrowserPage/renderLoadErrorView';
import {WholePage} from '../../commonView/BrowserPage/WholePage';
import {refreshInstCertification} from '../../core/checkInstCertification';
import {MSG_MODIFY_USER_FROM_H5, NEW_DAY} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {GlobalData, isLogin} from '../../core/GlobalData';
import type {PageProps} from '../../core/PageView';
import {PAGE_VENTARO_ZAOBAO} from '../../core/StatIds';
import type {UrlParams} from '../../core/texts/buildGetUrl';
import {Toast} from '../../tessara/Toast';

type Params = {
  /** The report that a message is about. */
  version: string;
  /** Whether that report is the institution's own. */
  isOrg: boolean;
  /**
   * Whether the user tapped the message among the phone's notifications. Then today's report opens, whichever one the message is
   * about.
   */
  fromNotification: boolean;
};

/** The morning report: the institution's own for its members, the general one for everybody else. */
export class MorningReportPage extends WholePage<Params> {
  override capturePreview = {showUserInfoCard: false};

  private hasNoAnswer = false;
  private openedWith = this.props.route?.params;

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.chooseAtOnce();
  }

  override getPageName() {
    return PAGE_VENTARO_ZAOBAO;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.listen(NEW_DAY, () => {
      if (!this.getParam('version')) {
        this.startAnew();
      }
    });
  }

  /**
   * The user may come back from the login page. An answer about the user before them is dropped, so the report is chosen again.
   */
  override onResume() {
    if (!this.url) {
      this.chooseReport();
    }
  }

  /** The navigator hands an open screen the next message rather than opening a second one. */
  override componentDidUpdate() {
    const params = this.props.route?.params;
    if (params !== this.openedWith) {
      this.openedWith = params;
      this.startAnew();
    }
  }

  /**
   * Today's report may have the same address as yesterday's, and a web view doesn't reload the same address. So the page is drawn
   * without an address first: this removes the web view, and a new one loads today's report.
   */
  private startAnew() {
    this.loadSucc = false;
    this.url = '';
    this.forceUpdate(this.chooseReport);
  }

  private choose(isOfInstitution: boolean, params: UrlParams) {
    this.choosePage(isOfInstitution ? 'organizationreport' : 'firstknows', params);
  }

  /**
   * Chooses the report if that can be done without asking the server: for a message that names one, and for a user who isn't
   * signed in.
   */
  private chooseAtOnce() {
    this.url = '';
    const version = this.getParam('version');
    if (version && !this.getParam('fromNotification')) {
      this.choose(this.getParam('isOrg') === true, {version, source: 'push'});
    } else if (!isLogin()) {
      this.choose(false, {});
    }
  }

  private chooseReport = () => {
    this.hasNoAnswer = false;
    this.chooseAtOnce();
    this.update();
    if (this.url) {
      return;
    }
    refreshInstCertification((isSucc, message) => {
      if (this.isUnmount || this.url) {
        return;
      }
      if (isSucc) {
        const {userId, instUser} = GlobalData.userInfo;
        this.choose(Boolean(instUser), {uid: userId});
      } else {
        Toast.show(message);
        this.hasNoAnswer = true;
      }
      this.update();
    });
  };

  /** The user may have changed their profile on the page. */
  override tellClosed() {
    raiseEvent(MSG_MODIFY_USER_FROM_H5);
    super.tellClosed();
  }

  override renderPage() {
    return !this.url && this.hasNoAnswer
      ? renderLoadErrorView(true, this.chooseReport, this.props.navigation, true)()
      : super.renderPage();
  }
}
