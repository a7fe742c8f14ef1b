import {createRef, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {SegmentBar} from '../../commonView/bars/SegmentBar';
import {type PortfolioFund, queryJijinZichanList} from '../../core/api/portfolios';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {MSG_REFRESH_CLIENT_DETAIL} from '../../core/EventNames';
import {isLogin} from '../../core/GlobalData';
import {hearNewDay} from '../../core/hearNewDay';
import {type Id, isSameId} from '../../core/ids';
import {CommonListView, type ListDone} from '../../tessara/CommonListView';
import {countReceived} from '../../tessara/countReceived';
import {ViewPager} from '../../tessara/ViewPager';
import {FundAssetCard} from './ClientAssetsTab/AssetCards';
import {withPortfolio} from './withPortfolio';

type Params = {
  client_id: Id;
  zuhe_code: string;
  /** The tab to begin with. */
  initPage: number;
  /** The funds that the client holds. Only `AllDtjhPage` uses them. */
  zuheCodeList: PortfolioFund[];
};

/** Two lists: the funds that a client holds, and those that were sold. `AllDtjhPage` shows two lists of plans instead. */
export class AllJjzc extends BasePage<{pageIndex: number}, Params> {
  override state = {pageIndex: this.getParam('initPage', 0) === 1 ? 1 : 0};

  protected titles = ['持仓资产', '已赎回资产'];
  protected zuhe_code = this.getParam('zuhe_code', '');
  protected client_id = String(this.getParam('client_id', ''));

  private pager = createRef<ViewPager>();
  /** Of funds here, and of plans on `AllDtjhPage`. */
  private lists = [createRef<CommonListView<any>>(), createRef<CommonListView<any>>()];

  override componentDidMount() {
    super.componentDidMount();
    this.listen(MSG_REFRESH_CLIENT_DETAIL, (id) => isSameId(id, this.client_id) && this.refreshAll());
    this.whenGone(hearNewDay(() => this.refreshAll()));
  }

  /** The user may have bought, sold or planned something on another screen. */
  override onResume(isInit: boolean) {
    if (!isInit && isLogin()) {
      this.refreshAll();
    }
  }

  refreshAll() {
    for (const list of this.lists) {
      list.current?.refreshLoaded();
    }
  }

  switchToOther(pageIndex: number) {
    this.setState({pageIndex});
    this.pager.current?.setPage(pageIndex, false);
  }

  request(isLeft: boolean, page: number, size: number, done: ListDone<PortfolioFund>) {
    if (!this.zuhe_code) {
      done(true, []);
      return;
    }
    // The server doesn't know pages. It sends the first `count` funds, and the last of them are the new page.
    const count = page * size;
    queryJijinZichanList(this.zuhe_code, page, count, isLeft ? 'Y' : 'N', (isSucc, funds) =>
      isSucc ? done(true, funds.slice(count - size, count), countReceived(funds) - (count - size)) : done(false),
    );
  }

  renderItem(fund: PortfolioFund): ReactNode {
    const {navigation} = this.props;
    return <FundAssetCard fund={fund} navigation={navigation} zuhe_code={this.zuhe_code} client_id={this.client_id} />;
  }

  renderTopRightView(): ReactNode {
    return null;
  }

  override renderPage() {
    const {pageIndex} = this.state;
    return (
      <View style={styles.page}>
        <SegmentBar
          titles={this.titles}
          selected={pageIndex}
          onSelected={(index) => this.switchToOther(index)}
          goBack={() => this.closePage()}
          right={this.renderTopRightView()}
        />
        <ViewPager ref={this.pager} initialPage={pageIndex} scrollEnabled={false} drawsAll>
          {this.titles.map((title, i) => (
            <CommonListView<any>
              key={title}
              ref={this.lists[i]}
              initRefresh
              request={(page, size, done) => this.request(i === 0, page, size, done)}
              pageStart={1}
              pageSize={20}
              enablePullTofresh={false}
              separatorHeight={0}
              renderItem={({item}) => this.renderItem(item)}
              emptyMsg={`暂无${title}`}
            />
          ))}
        </ViewPager>
      </View>
    );
  }
}

export const AllJjzcPage = withPortfolio(AllJjzc);

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Colors.white}});
