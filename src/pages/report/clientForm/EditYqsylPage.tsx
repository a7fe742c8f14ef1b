import {Keyboard, StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/WideButton';
import type {InvestProfile} from '../../../core/api/clients';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Toast} from '../../../tessara/Toast';
import type {Done} from './AssetClientForm';
import {faultOfRange} from './clientFields';
import {FormSection, RangeRow} from './formRows';

type Range = NonNullable<InvestProfile['return_rate']>;

const finished = (bound = '') => (bound && !Number.isNaN(Number(bound)) ? Number(bound).toFixed(2) : '');

export const finishedRange = ({min_income, max_income}: Range = {}): Range => ({
  min_income: finished(min_income),
  max_income: finished(max_income),
});

/** The return that a client expects. */
export class EditYqsylPage extends BasePage<{range: Range}> {
  override pageTitle = '预期收益率';
  override state = {range: this.getParam<Range | undefined>('value') ?? {}};

  private save = () => {
    Keyboard.dismiss();
    const range = finishedRange(this.state.range);
    const fault = faultOfRange(range);
    if (fault) {
      Toast.show(fault);
      return;
    }
    this.showLoading(false);
    this.getParam<((range: Range, done: Done) => void) | undefined>('save')?.(range, (isSucc) => {
      this.hideLoading();
      if (isSucc) {
        this.closePage();
      }
    });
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
