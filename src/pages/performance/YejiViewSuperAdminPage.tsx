import {StyleSheet} from 'react-native';
import {RightViewTextButton} from '../../commonView/bars/HeaderRightView';
import type {MemberEntry, ReportIndicator, ReportTask} from '../../core/api/performance';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';
import {MemberRow} from './IndicatorList';
import {typedNumber} from './numberInput';
import {SmallTag} from './SmallTag';
import {memberValue} from './teamReport';
import {YejiTianbaoAdminPage} from './YejiTianbaoAdminPage';

/** A team's report, to look at and perhaps to review. */
export class YejiViewSuperAdminPage extends YejiTianbaoAdminPage {
  protected override canEdit = false;

  private pressDianping = () =>
    this.gotoPage('AddCommentsPage', {
      deptData: {...this.data},
      callBackData: (review: Partial<ReportTask>) => {
        Object.assign(this.data, review);
        this.callback(review, 'callBackData');
      },
      callback: () => this.callback(),
    });

  override renderRightView() {
    const {review_enable, type} = this.data;
    return review_enable || type !== 'V' ? (
      <RightViewTextButton buttonText="点评" onButtonPress={this.pressDianping} />
    ) : null;
  }

  protected override renderSectionRightValue({value}: ReportIndicator) {
    return <Text style={styles.teamValue}>{typedNumber(value) ?? '--'}</Text>;
  }

  protected override renderItem(member: MemberEntry) {
    const value = memberValue(member);
    return (
      <MemberRow name={member.name}>
        {value === null ? <SmallTag text="未报送" look="red" /> : <Text style={styles.value}>{value}</Text>}
      </MemberRow>
    );
  }

  override renderPageDialog() {
    return null;
  }
}

const styles = StyleSheet.create({
  teamValue: {fontSize: 16, color: Colors.black_262626},
  value: {fontSize: 14, color: Colors.black_262626},
});
