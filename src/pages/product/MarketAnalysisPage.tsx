import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {TITLE_BAR_HIDE} from '../../commonView/BrowserPage/pageSettings';
import {getH5Url} from '../../core/environment';
import type {PageProps} from '../../core/PageView';

/** How the market does. The page draws its own title bar. */
export class MarketAnalysisPage extends BrowserPage {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.hideHead = true;
    this.appTitleBarSet = TITLE_BAR_HIDE;
    this.url = getH5Url('marketanalysis');
  }
}
