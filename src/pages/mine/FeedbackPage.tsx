import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {TITLE_BAR_HIDE} from '../../commonView/BrowserPage/pageSettings';
import {getH5Url} from '../../core/environment';
import type {PageProps} from '../../core/PageView';

/** The web page where users write what they think of the app. */
export class FeedbackPage extends BrowserPage {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.url = getH5Url('feedback');
    this.hideHead = true;
    this.appTitleBarSet = TITLE_BAR_HIDE;
  }
}
