import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import type {EventParams} from '../../commonView/BrowserPage/bridgeMessages';
import {TITLE_BAR_HIDE} from '../../commonView/BrowserPage/pageSettings';
import type {PageProps} from '../../core/PageView';

type Params = {
  /** "货币" or "非货币". */
  type: string;
};

/** The web page of a product, or of a fund's diagnosis. It draws its own title bar, and can open the ranking of funds. */
export class FundsDiagnosisPage extends BrowserPage<Params> {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.hideHead = true;
    this.appTitleBarSet = TITLE_BAR_HIDE;
  }

  override handleOtherEvent(eventName: string, params: EventParams) {
    super.handleOtherEvent(eventName, params);
    if (eventName === 'jumptoAnotherWiew' && params.url === 'DiagnosisRankPage') {
      this.push('JijinZhenduanPage', {typeId: params.query?.fundType});
    }
  }
}
