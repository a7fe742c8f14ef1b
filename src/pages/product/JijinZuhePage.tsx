import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {TITLE_BAR_HIDE} from '../../commonView/BrowserPage/pageSettings';
import {getH5Url} from '../../core/environment';
import type {PageProps} from '../../core/PageView';

/** The manager's fund portfolios. The page draws its own title bar. */
export class JijinZuhePage extends BrowserPage {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.hideHead = true;
    this.appTitleBarSet = TITLE_BAR_HIDE;
    this.url = getH5Url('fundcombination');
  }
}
