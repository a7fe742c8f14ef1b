import {InvestmentInfoContent} from '../editors/InvestmentInfoContent';
import {checkInvestmentInfo} from '../records/checks';
import {matchInvestmentInfo} from '../records/convert';
import type {WealthInfo} from '../records/wealthInfo';
import {type EditorSettings, PlanningSetPage} from './PlanningSetPage';

/** What the client is going to buy. */
export class InvestmentInfoSetPage extends PlanningSetPage {
  protected moduleName = 'HOUSE_PURCHASING';

  protected hasFault({house_purchasing}: WealthInfo, showsMessage: boolean) {
    return checkInvestmentInfo(house_purchasing, showsMessage);
  }

  protected sectionOf({house_purchasing}: WealthInfo) {
    return {house_purchasing: matchInvestmentInfo(house_purchasing)};
  }

  protected override unmark({house_purchasing}: WealthInfo) {
    house_purchasing.isHouses = false;
  }

  protected renderEditor({house_purchasing}: WealthInfo, settings: EditorSettings) {
    return <InvestmentInfoContent data={house_purchasing} {...settings} />;
  }
}
