import {StyleSheet, View} from 'react-native';
import type {DingtouFundSetting} from '../../../core/api/calculator';
import {Colors} from '../../../core/Colors';
import {fenhongType} from '../../../core/products/dingtou';
import {asWritten} from '../../../core/texts/money';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Fact} from '../DingtouFundCard';

/** A fund of a saved calculation, to read. */
export const DingtouItem = ({item}: {item: DingtouFundSetting}) => (
  <View style={styles.item}>
    <View style={styles.head}>
      <Text style={styles.code}>({item.fundCode})</Text>
      <Text style={styles.name} numberOfLines={1}>
        {item.fundName}
      </Text>
    </View>
    <Fact label="定投开始日" value={item.regularStartDate} />
    <Fact label="" value="~" />
    <Fact label="定投结束日" value={item.regularEndDate} />
    <Fact label="每期定投金额(¥)" value={asWritten(item.regularMoney)} />
    <Fact label="分红方式" value={fenhongType(item.method)} />
  </View>
);

const styles = StyleSheet.create({
  item: {marginBottom: 10, padding: 16, gap: 12, backgroundColor: Colors.white},
  head: {
    paddingBottom: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  code: {fontSize: 12, color: Colors.gray_9FA9BA},
  name: {flex: 1, fontSize: 16, color: Colors.black_262626},
});
