import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {
  EVENT_TYPE_GOTOAPPPAGE,
  EVENT_TYPE_TRANSPORT_JSONDATA,
  type EventParams,
} from '../../commonView/BrowserPage/bridgeMessages';
import {TITLE_BAR_HIDE} from '../../commonView/BrowserPage/pageSettings';
import {text} from '../../core/api/shapes';
import {getH5Url} from '../../core/environment';
import type {Id} from '../../core/ids';
import {mayOpenFromOutside} from '../../core/mayOpenFromOutside';
import type {PageProps} from '../../core/PageView';
import {withPortfolio} from './withPortfolio';

type Params = {
  client_id: Id;
  zuhe_code: string;
  /** Gets what the page sends. */
  callback: (data: unknown) => void;
};

/** The servers' page on which funds are bought for a client. */
class JijinShengou extends BrowserPage<Params> {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.url = getH5Url('fundcombination/search', {code: this.getParam('zuhe_code', ''), service: 'shengou'});
    this.hideHead = true;
    this.appTitleBarSet = TITLE_BAR_HIDE;
  }

  /** Other web pages call `callback` when they close. Here it is only for what the page sends. */
  override tellClosed() {}

  /** Always goes back one screen, never on to the home tab. */
  override closePage() {
    this.props.navigation?.goBack();
  }

  override handleOtherEvent(eventName: string, params: EventParams) {
    if (eventName === EVENT_TYPE_TRANSPORT_JSONDATA) {
      this.callback(params.jsonData);
    } else if (eventName === EVENT_TYPE_GOTOAPPPAGE) {
      // The page only knows the fund. This screen adds the client and the portfolio. As it does so in its own name, every
      // screen takes them.
      const {appPageName, appPageParam, needCloseH5} = params;
      const fund_code = text((appPageParam as {fund_code?: unknown} | undefined)?.fund_code) ?? '';
      const client_id = this.getParam('client_id');
      // An open screen may know the client that a page has left out here.
      const bought: object = {zuhe_code: this.getParam('zuhe_code'), fund_code, ...(client_id && {client_id})};
      if (mayOpenFromOutside(appPageName)) {
        this.gotoPage(appPageName, bought, false, needCloseH5 === true);
      }
    } else {
      super.handleOtherEvent(eventName, params);
    }
  }
}

export const JijinShengouPage = withPortfolio(JijinShengou);
