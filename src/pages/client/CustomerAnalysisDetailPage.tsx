import {BasePage} from '../../core/BasePage';
import type {Id} from '../../core/ids';
import {ID_VIEWINGCONTENT, PAGE_VENTARO_MARKETINGASSISTANT_VISITORDETAILS} from '../../core/StatIds';
import {CustomerBrowseRecord} from './CustomerAnalysis/CustomerBrowseRecord';

type Params = {
  visitorId: Id;
};

/** What one visitor has read. */
export class CustomerAnalysisDetailPage extends BasePage<object, Params> {
  override pageTitle = '客户分析';

  override getPageName() {
    return PAGE_VENTARO_MARKETINGASSISTANT_VISITORDETAILS;
  }

  override renderPage() {
    const visitorId = this.getParam('visitorId', '');
    return (
      <CustomerBrowseRecord
        key={visitorId}
        visitorId={visitorId}
        navigation={this.props.navigation}
        clickItem={() => this.postEvent(ID_VIEWINGCONTENT)}
      />
    );
  }
}
