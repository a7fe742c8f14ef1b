import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {
  EVENT_TYPE_GOTOAPPPAGE,
  EVENT_TYPE_TRANSPORT_JSONDATA,
  type EventParams,
} from '../../commonView/BrowserPage/bridgeMessages';
import {TITLE_BAR_HIDE} from '../../commonView/BrowserPage/pageSettings';
import type {PageProps} from '../../core/BasePage';
import {getH5Url} from '../../core/environment';
import type {Id} from '../../core/ids';

type Params = {
  client_id: Id;
  zuhe_code: string;
  /** Gets what the page sends. */
  callback: (data: unknown) => void;
};

/** The servers' page on which funds are bought for a client. */
export class JijinShengouPage extends BrowserPage<Params> {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.url = getH5Url('fundcombination/search', {code: this.getParam('zuhe_code', ''), service: 'shengou'});
    this.hideHead = true;
    this.appTitleBarSet = TITLE_BAR_HIDE;
  }

  /** `BrowserPage` calls the callback when it closes. Here the callback is only for what the page sends. */
  override closePage() {
    this.props.navigation?.goBack();
  }

  override handleOtherEvent(eventName: string, params: EventParams) {
    if (eventName === EVENT_TYPE_TRANSPORT_JSONDATA) {
      this.callback(params.jsonData);
    } else if (eventName === EVENT_TYPE_GOTOAPPPAGE) {
      // The page only knows the fund. This screen adds the client and the portfolio.
      const {fund_code = ''} = (params.appPageParam ?? {}) as {fund_code?: string};
      const [zuhe_code, client_id] = [this.getParam('zuhe_code'), this.getParam('client_id')];
      super.handleOtherEvent(eventName, {...params, appPageParam: {zuhe_code, client_id, fund_code}});
    } else {
      super.handleOtherEvent(eventName, params);
    }
  }
}
