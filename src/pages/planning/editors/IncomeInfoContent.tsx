/*
 * Draws the form for a client's pay, pension, rent, investment return and one-off income. Amounts
 * are typed or set with rulers, while ages come from wheels that wheelOf describes and PartEditor
 * opens. The chosen values are written straight into the record that was passed in.
 */
import {incomeLimits} from '../records/limits';
import type {IncomeInfo} from '../records/wealthInfo';
import {Group} from './formViews';
import {PartEditor} from './PartEditor';

/** What a client earns. */
export class IncomeInfoContent extends PartEditor<IncomeInfo> {
  protected override limitOf(field: string) {
    return incomeLimits[field];
  }

  /**
   * Gives a wheel for whatever name it gets, so a press in this form can't reach the toggling and
   * list handling in onPress. A new field that isn't an age needs its own case.
   */
  protected override wheelOf(field: string) {
    switch (field) {
      case 'unemploymentTime':
        return this.ageAhead('可能失业时间点', field);
      case 'operatingStartTime':
        // Two fields make it a range: the start goes to the first and the end to the second. For a
        // client of 38 the ages begin at 39.
        return this.ageAhead('经营时间', field, 'operatingEndTime');
      default:
        return this.ageAhead('预计获得时间', field);
    }
  }

  protected override renderRows() {
    const {isUnemploymentTime, isExpectedProfitsRate} = this.props.data;
    const perYear = '(万/年)';
    return (
      <>
        <Group>{this.renderInputTypeView({label: '工资等固定收入', unit: perYear, field: 'stableIncome'})}</Group>
        <Group>
          {this.renderPickView('unemploymentTime', {
            label: '可能失业时间点',
            unit: '(岁)',
            isMarked: isUnemploymentTime,
          })}
          {this.renderInputTypeView({label: '退休养老金', unit: perYear, field: 'retirementPension'})}
        </Group>
        <Group>
          {this.renderInputTypeView({label: '租金等营业收入', unit: perYear, field: 'rentIncome'})}
          {this.renderPickView(
            'operatingStartTime',
            {label: '经营时间', isIndented: true},
            this.spanIn('operatingStartTime', 'operatingEndTime'),
          )}
        </Group>
        <Group>
          {this.renderInputTypeView({
            label: '预期投资收益率',
            unit: '(%)',
            field: 'expectedProfitsRate',
            placeholder: '允许保留一位小数',
            most: 5,
            end: 100,
            isMarked: isExpectedProfitsRate,
          })}
        </Group>
        <Group>
          {this.renderInputTypeView({label: '预计其他一次性收入', unit: '(万)', field: 'otherIncome'})}
          {this.renderPickView('expectedGetTime', {label: '预计获得时间', unit: '(岁)', isIndented: true})}
        </Group>
      </>
    );
  }
}
