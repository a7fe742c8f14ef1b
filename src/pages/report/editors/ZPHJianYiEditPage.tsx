import {StyleSheet, TouchableOpacity, View} from 'react-native';
import type {ChicangItem} from '../../../core/api/reports';
import {Colors} from '../../../core/Colors';
import {GlobalData} from '../../../core/GlobalData';
import {modifyLocalFirstOpenTag} from '../../../core/session';
import {Text} from '../../../tessara/Text';
import {
  holds,
  INPUT_ZPHJIANYISHU,
  INPUT_ZPHXJJIANYISHU,
  type InputType,
  inputWays,
  isSameFund,
  openInputPage,
} from '../holdings';
import {ProposalEditPage} from './ProposalEditPage';
import {RecommendAgainBox, RecommendAgainGuide} from './recommendAgainViews';

/** The editor of a rebalance. It has two lists: the funds that the client holds, and those that they should hold instead. */
export class ZPHJianYiEditPage extends ProposalEditPage {
  protected override lists: [InputType, InputType] = [INPUT_ZPHJIANYISHU, INPUT_ZPHXJJIANYISHU];

  private get recommended() {
    return this.state.report.funds;
  }

  private recommendAgain(fund: ChicangItem) {
    const {limit} = inputWays[INPUT_ZPHXJJIANYISHU];
    if (this.recommended.length < limit) {
      this.save(INPUT_ZPHXJJIANYISHU, [fund, ...this.recommended]);
      return;
    }
    this.showTwoBtnDialog(
      '基金个数超上限',
      `新荐基金最多可添加${limit}支基金\n是否去管理已选基金`,
      '取消',
      '去管理',
      null,
      () => this.push('ChiCangListManagePage', {...this.head, type: INPUT_ZPHXJJIANYISHU}),
    );
  }

  /** The recommended funds without this one. */
  private without({hold_product_code}: ChicangItem) {
    return this.recommended.filter((one) => !isSameFund(one.hold_product_code, hold_product_code));
  }

  private withdraw(fund: ChicangItem) {
    this.showTwoBtnDialog(
      null,
      '确定取消勾选该持仓？\n取消后，新推荐组合中将同步删除该基金',
      '继续勾选',
      '取消勾选',
      null,
      () => this.save(INPUT_ZPHXJJIANYISHU, this.without(fund)),
    );
  }

  /** Asks how much of the fund the client should hold. It counts as a new fund there, and so moves to the top of the list. */
  private adjust(fund: ChicangItem) {
    const otherData = this.without(fund);
    openInputPage(this.push, INPUT_ZPHXJJIANYISHU, this.head, {
      choosedData: this.recommended.filter((one) => !otherData.includes(one)),
      otherData,
      other: this.state.report.origin,
    });
  }

  protected override renderFooterView(fund: ChicangItem, type: InputType) {
    if (type !== INPUT_ZPHJIANYISHU) {
      return null;
    }
    const isRecommended = holds(this.recommended, fund.hold_product_code);
    return (
      <View style={styles.footer}>
        <RecommendAgainBox
          isChecked={isRecommended}
          onPress={() => (isRecommended ? this.withdraw(fund) : this.recommendAgain(fund))}
        />
        {isRecommended ? (
          <TouchableOpacity style={styles.adjust} accessibilityRole="button" onPress={() => this.adjust(fund)}>
            <Text style={styles.adjustText}>去调仓</Text>
          </TouchableOpacity>
        ) : null}
      </View>
    );
  }

  private endGuide = () => {
    modifyLocalFirstOpenTag('is_first_open_zph_jianyishu');
    this.forceUpdate();
  };

  override renderPageDialog() {
    const isFirst = GlobalData.localData.is_first_open_zph_jianyishu;
    return (
      <>
        {super.renderPageDialog()}
        {isFirst && this.state.report.origin.length > 0 ? (
          <RecommendAgainGuide
            onShow={(offset) => this.column.current?.scrollTo(offset, false)}
            onEnd={this.endGuide}
          />
        ) : null}
      </>
    );
  }
}

const styles = StyleSheet.create({
  footer: {flex: 1, flexDirection: 'row', justifyContent: 'space-between'},
  adjust: {paddingHorizontal: 16, justifyContent: 'center'},
  adjustText: {fontSize: 13, color: Colors.blue_3377FF},
});
