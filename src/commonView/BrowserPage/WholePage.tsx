import type {ReactNode} from 'react';
import {getH5Url} from '../../core/environment';
import type {PageProps} from '../../core/PageView';
import type {UrlParams} from '../../core/texts/buildGetUrl';
import {FirstLoading} from '../../tessara/FirstLoading';
import {Header} from '../../tessara/Header';
import {IOSBottomBarHeight, statusBarHeight} from '../../tessara/ScreenMetrics';
import {BrowserPage} from './BrowserPage';
import {TITLE_BAR_HIDE} from './pageSettings';

/**
 * One of the servers' own pages. It fills the whole screen and draws its own title bar. Until the screen knows which page to
 * show, it draws a bar with a back arrow.
 */
export class WholePage<Params extends object = object> extends BrowserPage<Params> {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.url = '';
    this.hideHead = true;
    this.hideStatus = true;
    this.appTitleBarSet = TITLE_BAR_HIDE;
  }

  protected choosePage(pageId: string, params?: UrlParams) {
    this.url = getH5Url(pageId, {...params, statusHeight: statusBarHeight(), bottomBarHeight: IOSBottomBarHeight});
  }

  override renderPage(): ReactNode {
    return this.url ? (
      super.renderPage()
    ) : (
      <>
        <Header canGoBack onLeftViewPress={() => this.closePage()} />
        <FirstLoading />
      </>
    );
  }
}
