/*
 * Asks for the amount that a client should hold of each recommended fund. If the client has the
 * fund already, the page also shows the present amount and offers buttons that turn a percentage
 * of it into the new one. Typing and pressing a button both go through `suggest`, which remembers
 * the button and writes the amount to the form's state. The present holdings come from the page's
 * `chicangData` and are only read.
 */
import {StyleSheet, View} from 'react-native';
import {TickChip} from '../../../commonView/labels/TickChip';
import {WordTag} from '../../../commonView/labels/WordTag';
import {FundBlock} from '../../../commonView/products/FundBlock';
import type {ChicangItem} from '../../../core/api/reports';
import {Colors} from '../../../core/Colors';
import {translateCutRMB} from '../../../core/texts/money';
import {Text} from '../../../tessara/Text';
import {fundsOf, INPUT_ZPHXJJIANYISHU, isSameFund} from '../holdings';
import {AmountField} from './AmountField';
import {ChicangInputForm} from './ChicangInputForm';
import {finishedAmount, shareOf} from './enteredFunds';

/**
 * 200 doubles what is held, 50 halves it. The buttons appear in this order.
 */
const PERCENTS = [200, 150, 50, 20];

/** How much of each fund a client should hold after a change, next to what they hold now. */
export class ZPHXJFundInfoEditPage extends ChicangInputForm {
  protected override readonly type = INPUT_ZPHXJJIANYISHU;

  /** For each fund's code, the button that was pressed: the new amount in percent of the amount held now. */
  private percents: Partial<Record<string, number>> = {};

  /** The amount that the client holds of the fund now. Undefined if they don't hold it. */
  private heldOf({hold_product_code}: ChicangItem) {
    // Funds are matched with `isSameFund`, not by comparing the codes directly.
    const held = fundsOf(this, 'chicangData').find((fund) => isSameFund(fund.hold_product_code, hold_product_code));
    // A held fund whose amount can't be read counts as 0.00. That text is still truthy, so the
    // page shows it as held, with the tag and the buttons.
    return held && (finishedAmount(held.holding_value) || '0.00');
  }

  /**
   * Typing passes no `percent`, which clears the tick. `percents` isn't part of the state, so it
   * has to be set before `change`, whose update redraws the buttons. It is kept by fund code, so a
   * tick is still there after turning to another fund and back.
   */
  private suggest(page: number, {hold_product_code}: ChicangItem, holding_value: string, percent?: number) {
    this.percents[hold_product_code] = percent;
    this.change(page, {holding_value});
  }

  /**
   * The extra 100 is for the line with the present amount and the row of buttons, which are drawn
   * under the same condition.
   */
  protected override pageHeight(fund: ChicangItem) {
    return this.heldOf(fund) ? 300 : 200;
  }

  /**
   * Doesn't build on the base version, because the tag goes inside the fund's block and the field
   * has its own title.
   */
  protected override renderItem(fund: ChicangItem, page: number) {
    const held = this.heldOf(fund);
    return (
      <>
        <FundBlock name={fund.hold_product_name} code={fund.hold_product_code}>
          {held ? <WordTag text="再次推荐" /> : null}
        </FundBlock>
        {held ? (
          <View style={styles.held}>
            <Text style={styles.text}>当前持仓(￥)</Text>
            <Text style={styles.text}>{translateCutRMB(held)}</Text>
          </View>
        ) : null}
        <AmountField
          title="建议持仓"
          placeholder="请输入建议持仓金额"
          value={fund.holding_value}
          onChange={(amount) => this.suggest(page, fund, amount)}
        />
        {held ? (
          <View style={styles.percents}>
            {PERCENTS.map((percent) => (
              <TickChip
                key={percent}
                style={styles.percent}
                text={`${percent}%`}
                isChosen={percent === this.percents[fund.hold_product_code]}
                onPress={() => this.suggest(page, fund, shareOf(held, percent), percent)}
              />
            ))}
          </View>
        ) : null}
      </>
    );
  }
}

const styles = StyleSheet.create({
  held: {height: 40, paddingHorizontal: 16, flexDirection: 'row', justifyContent: 'space-between'},
  text: {fontSize: 14, color: Colors.black_595959},
  percents: {paddingHorizontal: 16, paddingTop: 12, flexDirection: 'row', gap: 8},
  percent: {flex: 1, width: undefined},
});
