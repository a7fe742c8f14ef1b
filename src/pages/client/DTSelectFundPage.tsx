import {type FoundFund, FundSelectPage} from '../../commonView/products/FundSelectPage';
import {dtFundSearchProducts} from '../../core/api/calculator';
import type {PortfolioFund} from '../../core/api/portfolios';
import type {Id} from '../../core/ids';
import {openFundAssetsPage} from './open';

type Params = {
  client_id: Id;
  zuhe_code: string;
  /** The funds that the client has. */
  zuheCodeList: PortfolioFund[];
};

/** Finds the fund of a client's new plan. */
export class DTSelectFundPage extends FundSelectPage<Params> {
  private client_id = this.getParam('client_id', '');
  private zuhe_code = this.getParam('zuhe_code', '');

  protected override find(...[page, size, answer]: Parameters<FundSelectPage['find']>) {
    dtFundSearchProducts(page + 1, size, this.searchedWord, (isSucc, found) => {
      if (isSucc) {
        const funds = found.data.map(({fund_name: name, fund_code: code}) => ({name, code}));
        answer(funds, found.total || '');
      } else {
        answer();
      }
    });
  }

  protected choose({name, code}: FoundFund) {
    const held = this.getParam('zuheCodeList', []);
    if (held.some(({fund_code}) => fund_code === code)) {
      this.showTwoBtnDialog('提示', '该基金已持仓,是否前往编辑?', '取消', '确定', null, () =>
        openFundAssetsPage(this.replace, code, name, this.zuhe_code, this.client_id),
      );
      return;
    }
    this.onEdit();
    // Once the plan is made, the user comes back to the client.
    this.push('DTCyclePage', {name, code, client_id: this.client_id, callback: () => this.closePage()});
  }
}
