import {type DealIntentionProduct, searchDealUsersAllProduct} from '../../core/api/visitorProfile';
import {BasePage} from '../../core/BasePage';
import type {Id} from '../../core/ids';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {DealIntentionList} from './AIPortraitTab/DealIntentionList';

type Params = {
  /** The visitor's id. */
  uId: Id;
};

/** All products that a visitor may buy. */
export class DealUserAllPage extends BasePage<object, Params> {
  override pageTitle = '成交意向';

  private request: ListRequest<DealIntentionProduct> = (page, size, done) => {
    const uId = this.getParam('uId', '');
    if (uId) {
      searchDealUsersAllProduct(page, size, uId, done);
    } else {
      done(true, []);
    }
  };

  override renderPage() {
    return (
      <CommonListView<DealIntentionProduct>
        initRefresh
        request={this.request}
        pageStart={1}
        pageSize={20}
        renderItem={({item}) => <DealIntentionList data={item} navigation={this.props.navigation} />}
        emptyMsg="暂无数据"
      />
    );
  }
}
