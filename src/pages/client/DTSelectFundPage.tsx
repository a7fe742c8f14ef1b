import {StyleSheet, TouchableOpacity} from 'react-native';
import {SearchBasePage} from '../../commonView/SearchBasePage';
import {dtFundSearchProducts} from '../../core/api/calculator';
import type {PortfolioFund} from '../../core/api/portfolios';
import {Colors} from '../../core/Colors';
import {MSG_REFRESH_CLIENT_DETAIL} from '../../core/EventNames';
import {getSearchKeyText} from '../../core/getSearchKeyText';
import {type ListRequest, renderSearchEmptyComponent} from '../../tessara';
import {openFundAssetsPage} from './open';

type Fund = {name: string; code: string; type: string};

const PAGE_SIZE = 20;

/** Finds the fund of a new plan. */
export class DTSelectFundPage extends SearchBasePage {
  override placeholder = '基金简称/代码/拼音';

  private client_id = this.getParam('client_id', '');
  private zuhe_code = this.getParam('zuhe_code', '');

  override componentDidMount() {
    super.componentDidMount();
    // The plan has been made: the way back leads to the client.
    this.listen(MSG_REFRESH_CLIENT_DETAIL, () => this.closePage());
  }

  override request: ListRequest = (page, _rows, done) =>
    dtFundSearchProducts(page + 1, PAGE_SIZE, this.searchedWord, (isSucc, found) => {
      const rows = isSucc
        ? found.data.map(({fund_name: name, fund_code: code, fund_type: type}) => ({name, code, type}))
        : undefined;
      if (done(isSucc, rows) && page === 0) {
        this.total = (isSucc && found.total) || '';
        this.update();
      }
    });

  private choose({name, code}: Fund) {
    const held = this.getParam<PortfolioFund[]>('zuheCodeList', []);
    if (held.some(({fund_code}) => fund_code === code)) {
      this.showTwoBtnDialog('提示', '该基金已持仓,是否前往编辑?', '取消', '确定', null, () =>
        openFundAssetsPage(this.replace, code, name, this.zuhe_code, this.client_id),
      );
      return;
    }
    this.onEdit();
    this.pushPage('DTCyclePage', {name, code, client_id: this.client_id});
  }

  override listSettings() {
    return {pageSize: PAGE_SIZE, emptyView: renderSearchEmptyComponent(this.searchedWord, '基金')};
  }

  override renderSearchItem({item}: {item: Fund}) {
    return (
      <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={() => this.choose(item)}>
        {getSearchKeyText(item.name, this.searchedWord, styles.name)}
        {getSearchKeyText(item.code, this.searchedWord, styles.code)}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  row: {height: 64, paddingHorizontal: 16, justifyContent: 'center', gap: 4, backgroundColor: Colors.white},
  name: {fontSize: 15, color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_B3B3B3},
});
