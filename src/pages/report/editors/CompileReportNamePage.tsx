import {StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {type ChicangItem, chicangItems} from '../../../core/api/reports';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';
import {TextInputWithClearIcon} from '../../../tessara/TextInputWithClearIcon';
import {headOf, type InputType, inputTypeOf, type ReportHead, saveHoldings} from '../holdings';
import {reportNameOf} from '../reportName';

type Params = ReportHead & {
  type: InputType;
  /** The report's funds, which are saved together with the name. For a rebalance, those that the client holds now. */
  chicangData: ChicangItem[];
  /** Only for a rebalance: the funds that the client should hold afterwards. */
  xjData: ChicangItem[];
  /** Gets the new name. */
  callback: (reportName: string) => void;
};

/** Gives a report another name. The server takes it only together with the funds. */
export class CompileReportNamePage extends BasePage<{name: string}, Params> {
  override pageTitle = '编辑报告名称';
  override asksOnWayBack = false;

  private head = headOf(this);
  private funds = chicangItems(this.getParam('chicangData'));
  private others = chicangItems(this.getParam('xjData'));
  override state = {name: this.head.reportName};

  override hasUnsaved() {
    return this.state.name !== this.head.reportName;
  }

  private save(funds: ChicangItem[], others: ChicangItem[]) {
    const reportName = reportNameOf(this.state.name);
    if (!reportName) {
      return;
    }
    saveHoldings(this, inputTypeOf(this.getParam('type')), {...this.head, reportName}, funds, others, () => {
      this.callback(reportName);
      this.closePage();
    });
  }

  override renderPage() {
    const {funds, others} = this;
    const {name} = this.state;
    if (!funds || !others) {
      return null;
    }
    return (
      <View style={styles.page}>
        <View style={styles.row}>
          <Text style={styles.label}>报告名称</Text>
          <TextInputWithClearIcon
            wrapStyle={styles.field}
            accessibilityLabel="报告名称"
            placeholder="请输入名称"
            value={name}
            onChangeText={(text) => this.setState({name: text})}
          />
        </View>
        <WideButton
          text="保存"
          disabled={!name || !this.hasUnsaved()}
          style={styles.button}
          onPress={() => this.save(funds, others)}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, paddingTop: 12, backgroundColor: Colors.gray_F5F5F7},
  row: {
    height: 52,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    backgroundColor: Colors.white,
  },
  label: {fontSize: 15, color: Colors.black_262626},
  field: {flex: 1},
  button: {margin: 16, marginTop: 32},
});
