/*
 * Loads the funds of one portfolio and copies the ticked ones into a report's list. Unlike the
 * page of favourite funds, it lets the user tick a fund that the list already has, because the
 * import then replaces that entry. `import` takes one of three ways: it offers to delete funds if
 * the result is too long, opens the input page for a rebalance, or saves the merged list directly
 * and closes the way back to the editor. The saved funds are followed throughout, since they may
 * change on the page for deleting while this one is open.
 */
import {StyleSheet, View} from 'react-native';
import {AssetsTemplateSelectAllBar} from '../../../commonView/lists/AssetsTemplateSelectAllBar';
import {type PortfolioHolding, queryPortfolioHoldingDetail} from '../../../core/api/portfolios';
import {text} from '../../../core/api/shapes';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {translateCutRMB} from '../../../core/texts/money';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {Toast} from '../../../tessara/Toast';
import {inputTypeOf, inputWays, isSameFund, type ListParams} from '../holdings';
import {areTicked, newFund, roomFor, tickAll, tickOne, withHoldings} from './choices';
import {EditedList} from './EditedList';
import {allShown, ImportButton, TickRow} from './importViews';

type State = {holdings: PortfolioHolding[]; ticked: string[]};

/** The funds of a portfolio, to copy them into a report's list. */
export class FundZuheDetailPage extends BasePage<State, ListParams & {name: string; code: string}> {
  override pageTitle = '组合详情';
  override pageSubTitle = text(this.getParam('name')) ?? '';
  override state: State = {holdings: [], ticked: []};
  override asksOnWayBack = false;

  private code = text(this.getParam('code')) ?? '';
  private list = new EditedList(this, inputTypeOf(this.getParam('type')));
  /** A rebalance needs more than a fund's amount, so the user enters the figures of each fund by hand. */
  private isByHand = inputWays[this.list.type].kind === 'balance';

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(this.list.follow());
  }

  override hasUnsaved() {
    return this.state.ticked.length > 0;
  }

  private request: ListRequest<PortfolioHolding> = (_page, _size, done) =>
    queryPortfolioHoldingDetail(this.code, (isSucc, answer) => {
      const holdings = isSucc ? (answer.items ?? []) : [];
      // `done` comes first in the condition, so the list view hears of a failure too. The holdings
      // are stored if it accepts the answer, and the ticks start afresh, as they belong to the
      // former holdings.
      if (done(isSucc, holdings) && isSucc) {
        this.setState({holdings, ticked: []});
      }
      if (!isSucc) {
        Toast.show(answer);
      }
    });

  /**
   * Includes funds that the list has already, so ticking all covers the whole portfolio.
   */
  private get codes() {
    return this.state.holdings.map(({trade_code}) => trade_code);
  }

  private take(ticked?: string[]) {
    if (ticked) {
      this.setState({ticked});
    } else {
      Toast.show(`最多可选${this.list.limit}支基金`);
    }
  }

  private get room() {
    return roomFor(this.codes, this.list.held, this.list.limit);
  }

  private import = () => {
    const {holdings, ticked} = this.state;
    const {list} = this;
    const taken = holdings.filter(({trade_code}) => ticked.includes(trade_code));
    // The merged list decides about the limit, not the number of ticks, because a ticked fund may
    // replace one that is there.
    const result = withHoldings(list.held, taken);
    if (result.length > list.limit) {
      list.askToManage(this);
    } else if (this.isByHand) {
      // A ticked fund that the list has is entered anew, so it must leave the rest, or it would be
      // in both. With A and B in the list and B and C ticked, B and C are entered and A is the
      // rest.
      list.enter(
        taken.map(({trade_code, product_abbreviation}) => newFund(trade_code, product_abbreviation)),
        list.held.filter(({hold_product_code}) => !ticked.some((code) => isSameFund(code, hold_product_code))),
      );
    } else {
      // Closing is left to the callback of the save, so the tap itself doesn't close the page.
      list.save(result, () => {
        Toast.show('导入成功');
        list.finish();
      });
    }
  };

  override renderPage() {
    const {holdings, ticked} = this.state;
    return (
      <View style={styles.page}>
        {holdings.length > 0 ? (
          <AssetsTemplateSelectAllBar
            isSelAll={areTicked(ticked, this.codes)}
            onClickSelAll={() => this.take(tickAll(ticked, this.codes, this.room))}
          />
        ) : null}
        <CommonListView<PortfolioHolding>
          initRefresh={this.code !== ''}
          request={this.request}
          renderItem={({item}) => this.renderHolding(item)}
          separatorHeight={0}
          enableLoadMore={false}
          emptyMsg="暂无基金"
          ListFooterComponent={() => allShown(holdings)}
        />
        {holdings.length > 0 ? <ImportButton disabled={ticked.length === 0} onPress={this.import} /> : null}
      </View>
    );
  }

  private renderHolding({trade_code, product_abbreviation, holding_value}: PortfolioHolding) {
    const {ticked} = this.state;
    // A missing value gives no text. Otherwise it gets two decimals before it is formatted, so
    // 1234.5 goes in as 1234.50. For a rebalance the row shows the code instead, as the amount
    // isn't taken over there.
    const amount = holding_value && `持仓金额(元)：${translateCutRMB(Number(holding_value).toFixed(2))}`;
    return (
      <TickRow
        name={product_abbreviation}
        text={this.isByHand ? trade_code : amount}
        height={72}
        isTicked={ticked.includes(trade_code)}
        onPress={() => this.take(tickOne(ticked, trade_code, this.room))}
      />
    );
  }
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Colors.gray_F5F5F7}});
