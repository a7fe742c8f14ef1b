import {Component, createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity} from 'react-native';
import {queryUserMatchList} from '../../../core/api/contest';
import {type PortfolioSummary, queryPortfolioList} from '../../../core/api/portfolios';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {isFailed} from '../../../tessara/renderEmptyComponent';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import type {EditedList} from './EditedList';
import {allShown} from './importViews';

type Portfolio = {name: string; code: string};

type Props = {
  /** The report's list into which the funds of a portfolio are copied. */
  list: EditedList;
  /** The clients' portfolios, or the manager's own. */
  type?: 'kehu' | 'zidingyi';
  /** The portfolios of both types, once one of the two lists has loaded them. A single request brings all. */
  portfolios?: PortfolioSummary[];
  onLoad?: (portfolios: PortfolioSummary[]) => void;
};

/** Portfolios whose funds can be copied into a report's list. */
export class ZPHPortfolioList extends Component<Props, {rows?: Portfolio[]}> {
  override state: {rows?: Portfolio[]} = {};
  private view = createRef<CommonListView<Portfolio>>();

  /** Loads the portfolios again if that has failed. */
  refresh() {
    if (isFailed(this.view.current?.getRequestState())) {
      this.view.current?.refresh();
    }
  }

  protected ask(answer: (rows: Portfolio[] | undefined, message?: string) => void) {
    queryPortfolioList((isSucc, portfolios) => {
      if (isSucc) {
        this.props.onLoad?.(portfolios);
        answer(this.rowsOf(portfolios));
      } else {
        answer(undefined, portfolios);
      }
    });
  }

  private rowsOf(portfolios: PortfolioSummary[]): Portfolio[] {
    return portfolios
      .filter(({is_client}) => (is_client === 'Y') === (this.props.type === 'kehu'))
      .map(({portfolio_name: name, portfolio_code: code}) => ({name, code}));
  }

  private request: ListRequest<Portfolio> = (_page, _size, done) =>
    this.ask((rows, message = '') => {
      if (done(Boolean(rows), rows) && rows) {
        this.setState({rows});
      }
      if (!rows) {
        Toast.show(message);
      }
    });

  override render() {
    const {portfolios} = this.props;
    const rows = portfolios ? this.rowsOf(portfolios) : this.state.rows;
    return (
      <CommonListView<Portfolio>
        ref={this.view}
        initRefresh={!rows}
        request={this.request}
        data={rows}
        renderItem={({item}) => this.renderPortfolio(item)}
        separatorHeight={0}
        enablePullTofresh={false}
        enableLoadMore={false}
        emptyMsg="该基金组合内暂无基金"
        ListFooterComponent={() => allShown(rows ?? [])}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
      />
    );
  }

  private renderPortfolio(portfolio: Portfolio) {
    return (
      <TouchableOpacity
        style={styles.row}
        accessibilityRole="link"
        onPress={() => this.props.list.openPortfolio(portfolio)}
      >
        <Text style={styles.name} numberOfLines={1}>
          {portfolio.name}
        </Text>
        <Image source={Images.gray_arrow_right} />
      </TouchableOpacity>
    );
  }
}

/** The manager's portfolios in contests. */
export class ZPHMatchPortfolioList extends ZPHPortfolioList {
  protected override ask(answer: (rows: Portfolio[] | undefined, message?: string) => void) {
    queryUserMatchList((isSucc, matches) => {
      if (isSucc) {
        answer(matches.map(({match_name: name, portfolio_code: code}) => ({name, code})));
      } else {
        answer(undefined, matches);
      }
    });
  }
}

const styles = StyleSheet.create({
  row: {
    height: 48,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
  },
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
});
