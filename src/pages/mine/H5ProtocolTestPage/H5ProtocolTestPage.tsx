import {BrowserPage} from '../../../commonView/BrowserPage/BrowserPage';
import {API} from '../../../core/environment';
import type {PageProps} from '../../../core/PageView';
import {protocolPage} from './protocolPage';

/** For developers: a web page with a button for each thing that web pages can ask the app for. */
export class H5ProtocolTestPage extends BrowserPage {
  override capturePreview = {showUserInfoCard: true};

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.source = {uri: `${protocolPage}?server=${encodeURIComponent(API.baseUrl)}`};
    this.state = {...this.state, title: 'H5协议测试页面'};
  }
}
