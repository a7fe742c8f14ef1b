/*
 * Adds a field for profit or loss below the amount of the base form. Both fields write to the same
 * fund through `change`, and the base form does the checking and saving.
 */
import type {ChicangItem} from '../../../core/api/reports';
import {INPUT_ZHENDUAN} from '../holdings';
import {AmountField} from './AmountField';
import {ChicangInputForm} from './ChicangInputForm';

/** What a diagnosis needs to know of the funds that a client holds. */
export class InputChicangInforPage extends ChicangInputForm {
  protected override readonly type = INPUT_ZHENDUAN;

  /**
   * 90 more than the base form, to make room for the second field.
   */
  protected override pageHeight() {
    return 290;
  }

  protected override renderItem(fund: ChicangItem, page: number) {
    return (
      <>
        {super.renderItem(fund, page)}
        <AmountField
          title="持仓盈亏"
          isProfit
          value={fund.holding_profit_loss}
          onChange={(holding_profit_loss) => this.change(page, {holding_profit_loss})}
        />
      </>
    );
  }
}
