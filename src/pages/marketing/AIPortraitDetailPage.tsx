import {createRef} from 'react';
import {AIPortraitWordCloud} from '../../commonView/AIPortraitWordCloud/AIPortraitWordCloud';
import {BasePage} from '../../core/BasePage';
import type {Id} from '../../core/ids';
import {contentHeight, windowWidth} from '../../tessara/ScreenMetrics';

type Params = {
  visitor_id: Id;
  client_name: string;
  subTitle: string;
};

/** A word cloud of what a visitor is interested in. It fills the screen. */
export class AIPortraitDetailPage extends BasePage<object, Params> {
  override pageTitle = this.getParam('client_name', '');
  override pageSubTitle = this.getParam('subTitle', '');

  private cloud = createRef<AIPortraitWordCloud>();

  override componentDidMount() {
    super.componentDidMount();
    this.cloud.current?.refresh();
  }

  override renderPage() {
    return (
      <AIPortraitWordCloud
        ref={this.cloud}
        visitorId={this.getParam('visitor_id')}
        webview_width={windowWidth()}
        webview_height={contentHeight() - 44}
      />
    );
  }
}
