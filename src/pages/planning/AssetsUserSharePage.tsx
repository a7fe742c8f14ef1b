import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import type {EventParams} from '../../commonView/BrowserPage/bridgeMessages';
import {TITLE_BAR_HIDE} from '../../commonView/BrowserPage/pageSettings';
import {getH5Url} from '../../core/environment';
import type {PageProps} from '../../core/PageView';

type Params = {
  /** Called with the data that the web page sends. */
  callback: (data: unknown) => void;
};

/** A web page that sends data to the screen from which it was opened. */
export class AssetsUserSharePage extends BrowserPage<Params> {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.hideHead = true;
    this.appTitleBarSet = TITLE_BAR_HIDE;
    this.url = getH5Url('commonuser', {appshare: true});
  }

  override handleOtherEvent(eventName: string, params: EventParams) {
    if (eventName === 'transportJSONData') {
      this.callback(params.jsonData);
      this.closePage();
    } else {
      super.handleOtherEvent(eventName, params);
    }
  }
}
