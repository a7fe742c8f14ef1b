import {ScrollView, StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {type DingtouTemplate, dingtouTemplate} from '../../../core/api/calculator';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Logger} from '../../../core/Logger';
import {Text} from '../../../tessara/Text';
import {DingtouItem} from './DingtouItem';

type Params = {
  data: DingtouTemplate;
};

/** A saved calculation to look at, and to start another from. */
export class MobanRecordPage extends BasePage<object, Params> {
  override pageTitle = '模版记录';

  private data = dingtouTemplate(this.getParam('data'));

  override componentDidMount() {
    super.componentDidMount();
    Logger.log('MobanRecordPage', this.data);
  }

  override renderPage() {
    const {data} = this;
    return data ? (
      <View style={styles.page}>
        <ScrollView>
          {data.content.map((fund) => (
            <DingtouItem key={fund.fundCode} item={fund} />
          ))}
          {data.startDateIsFirstPay === '1' ? <Text style={styles.flag}>开始日为首次扣款日</Text> : null}
          {data.showTogether === '1' ? <Text style={styles.flag}>定投费用合计显示</Text> : null}
        </ScrollView>
        <WideButton text="重新计算" style={styles.button} onPress={() => this.replace('JisuanqiMainPage', {data})} />
      </View>
    ) : null;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  flag: {padding: 16, fontSize: 15, color: Colors.black_262626, backgroundColor: Colors.white},
  button: {margin: 12},
});
