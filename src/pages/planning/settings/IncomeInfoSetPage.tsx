import {IncomeInfoContent} from '../editors/IncomeInfoContent';
import {checkIncomeInfo} from '../records/checks';
import {matchIncomeInfo} from '../records/convert';
import type {WealthInfo} from '../records/wealthInfo';
import {type EditorSettings, PlanningSetPage} from './PlanningSetPage';

/** What the client earns. */
export class IncomeInfoSetPage extends PlanningSetPage {
  protected moduleName = 'INCOME';

  protected override spread({client, income}: WealthInfo) {
    client.salary = income.stableIncome;
    client.invest_return_rate = income.expectedProfitsRate;
  }

  protected hasFault({client, income}: WealthInfo, showsMessage: boolean) {
    return checkIncomeInfo(income, Number(client.client_age), showsMessage);
  }

  protected sectionOf({income}: WealthInfo) {
    return {income: matchIncomeInfo(income)};
  }

  protected override markedRowY({income}: WealthInfo) {
    if (income.isUnemploymentTime) {
      return 107;
    }
    return income.isExpectedProfitsRate ? 300 : 0;
  }

  protected override unmark({income}: WealthInfo) {
    Object.assign(income, {isUnemploymentTime: false, isExpectedProfitsRate: false});
  }

  protected renderEditor({income}: WealthInfo, settings: EditorSettings) {
    return <IncomeInfoContent data={income} {...settings} />;
  }
}
