import {StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import type {InvestProfile} from '../../../core/api/clients';
import {Colors} from '../../../core/Colors';
import {deepCompare} from '../../../core/texts/json';
import {faultOfRange} from './clientFields';
import {FormSection, RangeRow} from './formRows';
import {ValueEditorPage} from './ValueEditorPage';

type Range = NonNullable<InvestProfile['return_rate']>;

const finished = (bound = '') => (bound && !Number.isNaN(Number(bound)) ? Number(bound).toFixed(2) : '');

export const finishedRange = ({min_income, max_income}: Range = {}): Range => ({
  min_income: finished(min_income),
  max_income: finished(max_income),
});

/** The return that a client expects. */
export class EditYqsylPage extends ValueEditorPage<Range, {range: Range}> {
  override pageTitle = '预期收益率';
  private before = this.getParam('value') ?? {};
  override state = {range: this.before};

  override hasUnsaved() {
    return !deepCompare(finishedRange(this.state.range), finishedRange(this.before));
  }

  private save = () => {
    const range = finishedRange(this.state.range);
    this.finish(range, faultOfRange(range));
  };

  override renderPage() {
    return (
      <View style={styles.page}>
        <FormSection>
          <RangeRow value={this.state.range} onChange={(range) => this.setState({range})} />
        </FormSection>
        <WideButton text="保存" style={styles.button} onPress={this.save} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, paddingTop: 10, backgroundColor: Colors.gray_F5F5F7},
  button: {margin: 16},
});
