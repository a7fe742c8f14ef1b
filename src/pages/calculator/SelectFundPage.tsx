import {type FoundFund, FundSelectPage} from '../../commonView/products/FundSelectPage';
import type {DingtouFundSetting} from '../../core/api/calculator';
import {postEvent} from '../../core/api/statistics';
import {MSG_CALCULATOR_ADD_FUND} from '../../core/EventNames';
import {ID_FUNDADDING} from '../../core/StatIds';

/** After the form has gone, the next fund can be typed. */
const FOCUS_MS = 200;

type Params = {
  /** Of the calculation that gets the fund. */
  pageId: number;
  /** The funds that it has. */
  didSelectData: DingtouFundSetting[];
  /** How many they are. Without it only one can be added at a time. */
  currentSize: number;
};

/** Finds the next fund of a calculation, and opens the form for how it is bought. */
export class SelectFundPage extends FundSelectPage<Params> {
  private pageId = this.getParam('pageId');
  /** Those that the calculation has. What is added from here joins them. */
  private chosen = [...this.getParam('didSelectData', [])];
  private count = this.getParam('currentSize');

  override componentDidMount() {
    super.componentDidMount();
    this.listen(MSG_CALCULATOR_ADD_FUND, this.follow);
  }

  private follow = ({data, didEdit, index, pageId, isBackSearch, jishuanNum}: AddedFund) => {
    if (pageId !== this.pageId) {
      return;
    }
    if (!isBackSearch) {
      this.closePage();
      return;
    }
    if (didEdit) {
      this.chosen[index ?? 0] = data;
    } else {
      this.chosen.push(data);
    }
    this.count = jishuanNum;
    const timer = setTimeout(() => this.searchTextInput?.getTextInputRef()?.focus(), FOCUS_MS);
    this.whenGone(() => clearTimeout(timer));
  };

  protected choose({name, code}: FoundFund) {
    postEvent(ID_FUNDADDING, '');
    const index = this.chosen.findIndex(({fundCode}) => fundCode === code);
    const {pageId} = this;
    const goBack = () => this.onEdit();
    const chosen = this.chosen[index];
    this.push(
      'InvestmentCyclePage',
      chosen
        ? {editAgain: true, selectData: {...chosen, index}, goBack, pageId}
        : {name, code, goBack, pageId, jishuanNum: this.count},
    );
  }
}

/** What the form tells the calculation that asked for a fund. */
export type AddedFund = {
  data: DingtouFundSetting;
  pageId: number;
  /** The place of a setting that was changed. */
  didEdit?: boolean;
  index?: number;
  /** The user wants to add another. */
  isBackSearch: boolean;
  jishuanNum?: number;
};
