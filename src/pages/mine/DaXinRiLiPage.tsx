import {EVENT_TYPE_LOADING, type EventParams} from '../../commonView/BrowserPage/bridgeMessages';
import {WholePage} from '../../commonView/BrowserPage/WholePage';
import {NEW_DAY} from '../../core/EventNames';
import type {PageProps} from '../../core/PageView';

const OVERLAY_MS = 1000;

/** Which new shares and bonds can be bought, day by day. */
export class DaXinRiLiPage extends WholePage {
  override capturePreview = {title: '预览', showUserInfoCard: true};

  private overlayTimer?: ReturnType<typeof setTimeout>;

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.choosePage('stagging');
  }

  override componentDidMount() {
    super.componentDidMount();
    this.listen(NEW_DAY, () => this.webView.current?.reload());
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    clearTimeout(this.overlayTimer);
  }

  /** The web page doesn't always tell when it has loaded, so the overlay disappears by itself. */
  override handleEvent(eventName: string, params: EventParams, isEventType: boolean) {
    if (eventName !== EVENT_TYPE_LOADING) {
      super.handleEvent(eventName, params, isEventType);
    } else if (params.state === 'show') {
      this.showLoading();
      clearTimeout(this.overlayTimer);
      this.overlayTimer = setTimeout(() => this.hideLoading(), OVERLAY_MS);
    }
  }
}
