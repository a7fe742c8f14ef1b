import {Component, createRef} from 'react';
import {Fund, PUBLIC_FUND_ROW_HEIGHT, PublicFundItem} from '../../../commonView/products/PublicFundItem';
import {obtainPublicFundList} from '../../../core/api/products';
import type {Navigation} from '../../../core/navigation';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {countReceived} from '../../../tessara/countReceived';
import {REQUEST_STATE_LOAD_FAILED} from '../../../tessara/requestStates';
import type {PublicFundQuery} from './publicFundQuery';

type Props = {
  query: PublicFundQuery;
  /** Only the list that is looked at loads. */
  isShown: boolean;
  isMoney: boolean;
  navigation?: Navigation;
  /** Called when the first page has come or has failed. */
  onLoaded: () => void;
};

/** The funds of one kind. The list doesn't scroll: the page around it does, and calls `loadMore` near its end. */
export class PublicFundsList extends Component<Props> {
  private list = createRef<CommonListView<Fund>>();
  /** The query of the newest request, as JSON. */
  private asked = '';

  override componentDidMount() {
    this.follow();
  }

  override componentDidUpdate() {
    this.follow();
  }

  private follow() {
    const {query, isShown} = this.props;
    const question = JSON.stringify(query);
    if (isShown && question !== this.asked) {
      this.asked = question;
      this.list.current?.startAnew();
    }
  }

  refresh() {
    this.list.current?.refresh();
  }

  /**
   * The page calls this for every scroll event near its end; the list ignores the calls while it loads. After a failure it loads
   * more only when the user asks for it.
   */
  loadMore() {
    const list = this.list.current;
    if (list?.hasData() && list.getRequestState() !== REQUEST_STATE_LOAD_FAILED) {
      list.refresh(false, true);
    }
  }

  private request: ListRequest<Fund> = (page, size, done) => {
    obtainPublicFundList({...this.props.query, page_num: page, page_size: size}, (isSucc, data) => {
      const isTaken = isSucc
        ? done(
            true,
            data.map((row) => new Fund(row)),
            countReceived(data),
          )
        : done(false);
      if (isTaken && page === 0) {
        this.props.onLoaded();
      }
    });
  };

  override render() {
    const {isMoney, navigation} = this.props;
    return (
      <CommonListView<Fund>
        ref={this.list}
        request={this.request}
        renderItem={({item}) => (
          <PublicFundItem fund={item} fundType={isMoney ? '货币' : '非货币'} navigation={navigation} />
        )}
        scrollEnabled={false}
        enableFooterComponent
        rowHeight={PUBLIC_FUND_ROW_HEIGHT}
        emptyMsg="找不到相关产品"
      />
    );
  }
}
