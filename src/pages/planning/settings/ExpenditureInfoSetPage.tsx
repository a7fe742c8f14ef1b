import {ExpenditureInfoContent} from '../editors/ExpenditureInfoContent';
import {checkExpenditureInfo} from '../records/checks';
import {matchExpenditureInfo} from '../records/convert';
import type {WealthInfo} from '../records/wealthInfo';
import {type EditorSettings, PlanningSetPage} from './PlanningSetPage';

/** What the client spends. */
export class ExpenditureInfoSetPage extends PlanningSetPage {
  protected moduleName = 'EXPENDITURE';

  protected override spread({client, expenditure}: WealthInfo) {
    client.daily_living_expense = expenditure.dailyExpenditure;
  }

  protected hasFault({client, expenditure}: WealthInfo, showsMessage: boolean) {
    return checkExpenditureInfo(expenditure, Number(client.client_age), showsMessage);
  }

  protected sectionOf({expenditure}: WealthInfo) {
    return {expenditure: matchExpenditureInfo(expenditure)};
  }

  protected override markedRowY({expenditure}: WealthInfo) {
    if (expenditure.isEntertainmentExpenditure) {
      return 107;
    }
    return expenditure.isSerMedExpenditure ? 612 : 0;
  }

  protected override unmark({expenditure}: WealthInfo) {
    Object.assign(expenditure, {
      isEntertainmentExpenditure: false,
      isSerMedExpenditure: false,
      isDailyExpenditure: false,
    });
  }

  protected renderEditor({expenditure}: WealthInfo, settings: EditorSettings) {
    return <ExpenditureInfoContent data={expenditure} {...settings} />;
  }
}
