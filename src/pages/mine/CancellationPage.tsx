import {BrowserPage} from '../../commonView/BrowserPage/BrowserPage';
import {isOwnSender} from '../../commonView/BrowserPage/pageTrust';
import type {PageMessageEvent} from '../../commonView/BrowserPage/VAWebView.types';
import {cancellation_url} from '../../core/environment';
import {Logger} from '../../core/Logger';
import type {PageProps} from '../../core/PageView';
import {parseStored} from '../../core/StorageUtils';
import {signOut} from '../../core/session';
import {Toast} from '../../tessara/Toast';

/**
 * The account service's web page where users delete their account. The only message that it sends to the app says that this is
 * done.
 */
export class CancellationPage extends BrowserPage {
  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.url = cancellation_url();
    // Nobody may delete their account under a title that says something else.
    this.state = {...this.state, title: '注销账号'};
    this.showShare = 0;
    this.openWebViewJsBridge = true;
  }

  override handleInnerEvent({nativeEvent: {data, url}}: PageMessageEvent) {
    Logger.log('CancellationPage', data);
    if (isOwnSender(url ?? '', this.url) && isDone(data)) {
      signOut();
      this.navigate('Main');
      Toast.show('注销成功');
    }
  }
}

/** With `openWebViewJsBridge`, a page sends its messages as a list in JSON. */
const isDone = (text: string) => {
  const messages: unknown = parseStored(text);
  const first = Array.isArray(messages) ? messages[0] : undefined;
  return first?.handlerName === 'goback' && first.data?.type === 'component';
};
