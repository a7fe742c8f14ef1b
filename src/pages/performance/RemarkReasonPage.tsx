/*
 * Lets the user write a reason and choose whether it applies to other indicators too, then gives
 * both to the opener's callback. The state has the same shape as the result, so `save` only has to
 * trim the text and check it. Typing also sets `hasEdit`, which `hasUnsaved` reports and which
 * goes with the question in `askToLeave`.
 */
import type {ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {RightViewTextButton} from '../../commonView/bars/HeaderRightView';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {CountedField} from './CountedField';

export type ReasonResult = {
  reason: string;
  /** Whether the reason also explains the member's other indicators that have no value. */
  forAll: boolean;
};

type Params = {
  reason: string;
  callback: (result: ReasonResult) => void;
};

/** Where a leader notes why a member hasn't reported. */
export class RemarkReasonPage extends BasePage<ReasonResult, Params> {
  override pageTitle = '备注未报送原因';
  /**
   * Only the reason comes from the opener. The option starts ticked each time the page is opened.
   */
  override state: ReasonResult = {reason: this.getParam('reason', ''), forAll: true};
  /**
   * Set by typing alone; a press on the option leaves it as it is. It is no state, as nothing on
   * the screen depends on it.
   */
  private hasEdit = false;

  private save() {
    const {forAll} = this.state;
    // `trim` also removes line breaks and the full-width blank U+3000, so a text made only of
    // these counts as empty and brings up the toast.
    const reason = this.state.reason.trim();
    if (!reason) {
      Toast.show('请输入内容');
    } else if (this.isResume) {
      // The opener gets the result before the page closes. While `isResume` is false, neither of
      // the two happens.
      this.callback({reason, forAll});
      this.closePage();
    }
  }

  override hasUnsaved() {
    return this.hasEdit;
  }

  override askToLeave(leave: () => void) {
    // The null belongs to 取消, which has nothing to do as the user stays; `leave` belongs to 确定.
    this.showTwoBtnDialog('提示', '内容未保存，确定离开？', '取消', '确定', null, leave);
  }

  override renderRightView(): ReactNode {
    return <RightViewTextButton buttonText="保存" onButtonPress={() => this.save()} />;
  }

  override renderPage() {
    const {reason, forAll} = this.state;
    return (
      <View style={styles.page}>
        <Text style={styles.heading}>备注</Text>
        <CountedField
          value={reason}
          maxLength={100}
          placeholder="请输入未填报原因..."
          height={134}
          onChangeText={(typed) => {
            // The text is stored as `CountedField` passes it on. This page doesn't cut it, so the
            // limit of 100 rests on that field.
            this.hasEdit = true;
            this.setState({reason: typed});
          }}
        />
        <TouchableOpacity
          style={styles.option}
          accessibilityRole="checkbox"
          aria-checked={forAll}
          onPress={() => this.setState({forAll: !forAll})}
        >
          <Image source={forAll ? Images.ic_checked : Images.ic_uncheck} />
          <Text style={styles.optionText}>同步至(员工/网点/机构)的其他未录入指标</Text>
        </TouchableOpacity>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, paddingHorizontal: 15, backgroundColor: Colors.white},
  heading: {marginTop: 20, fontSize: 20, fontWeight: 'bold', color: Colors.black_262626},
  option: {marginTop: 12, paddingVertical: 10, flexDirection: 'row', alignItems: 'center', gap: 6},
  optionText: {flex: 1, fontSize: 14, color: Colors.black_595959},
});
