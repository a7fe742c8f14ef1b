import {type FoundFund, FundSelectPage} from '../../commonView/products/FundSelectPage';
import type {DingtouFundSetting} from '../../core/api/calculator';
import {postEvent} from '../../core/api/statistics';
import {ID_FUNDADDING} from '../../core/StatIds';

/** How long it takes until the form has closed, and the user can type the name of the next fund. */
const FOCUS_MS = 200;

type Params = {
  /** Gives the calculation a fund. */
  addFund: (added: AddedFund) => void;
  /** The funds that the calculation has already. */
  didSelectData: DingtouFundSetting[];
  /** How many funds these are. Without this number, the form doesn't offer to add another fund. */
  currentSize: number;
};

/** Finds the next fund of a calculation, and opens the form for how it is bought. */
export class SelectFundPage extends FundSelectPage<Params> {
  /** The funds of the calculation, with those that were added from here. */
  private chosen = [...this.getParam('didSelectData', [])];
  private count = this.getParam('currentSize');

  private addFund = (added: AddedFund) => {
    const {data, didEdit, index} = added;
    this.callback(added, 'addFund');
    if (didEdit) {
      this.chosen[index ?? 0] = data;
    } else {
      this.chosen.push(data);
      this.count = this.count === undefined ? undefined : this.count + 1;
    }
  };

  private endForm = (isBackSearch: boolean) => {
    if (!isBackSearch) {
      this.closePage();
      return;
    }
    const timer = setTimeout(() => this.searchTextInput?.getTextInputRef()?.focus(), FOCUS_MS);
    this.whenGone(() => clearTimeout(timer));
  };

  protected choose({name, code}: FoundFund) {
    postEvent(ID_FUNDADDING, '');
    const index = this.chosen.findIndex(({fundCode}) => fundCode === code);
    const {addFund, endForm} = this;
    const goBack = () => this.onEdit();
    const chosen = this.chosen[index];
    this.push(
      'InvestmentCyclePage',
      chosen
        ? {editAgain: true, selectData: {...chosen, index}, goBack, addFund, endForm}
        : {name, code, goBack, addFund, endForm, jishuanNum: this.count},
    );
  }
}

/** What a calculation gets from the form for a fund: the setting that was entered there. */
export type AddedFund = {
  data: DingtouFundSetting;
  /** Whether a setting was changed, and its index in the calculation. */
  didEdit?: boolean;
  index?: number;
};
