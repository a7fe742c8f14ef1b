import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {webAddress} from '../../commonView/BrowserPage/pageTrust';
import type {NavState} from '../../commonView/BrowserPage/VAWebView.types';

/** The web page with the news about one product. If it opens a new window, a new screen shows that. */
export class YuQingH5Page extends BrowserPage {
  override generateWebViewProps() {
    return {...super.generateWebViewProps(), interceptUrl: 1};
  }

  override webNavigationStateChange(state: NavState) {
    const url = state.newWebView && webAddress(state.url);
    if (url) {
      openBrowserPage(this.push, url, false);
    } else {
      super.webNavigationStateChange(state);
    }
  }
}
