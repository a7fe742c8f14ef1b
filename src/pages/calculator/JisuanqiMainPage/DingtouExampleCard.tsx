import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Navigate} from '../../../core/navigation';
import {ID_YANGLIJISUAN, PAGE_VENTARO_JISUANQI} from '../../../core/StatIds';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {openExample} from '../calculations';
import {cardStyles, Fact} from '../DingtouFundCard';

const FUNDS = [
  {name: '工银养老产业股票', code: '001171'},
  {name: '易方达瑞景混合', code: '001433'},
];

/** An example of a calculation, for users who haven't made one yet. */
export const DingtouExampleCard = ({navigate}: {navigate: Navigate}) => {
  const gotoResultPage = () => {
    postEvent(ID_YANGLIJISUAN, PAGE_VENTARO_JISUANQI);
    openExample(navigate);
  };
  return (
    <>
      <Text style={styles.heading}>样例</Text>
      <View style={cardStyles.card}>
        {FUNDS.map(({name, code}, i) => (
          <View key={code} style={[styles.fund, i > 0 && styles.next]}>
            <Text style={styles.name}>
              {i + 1}.{name}
            </Text>
            <Text style={styles.code}>{code}</Text>
          </View>
        ))}
        <View style={cardStyles.facts}>
          <Fact label="分红方式" value="现金分红" />
          <Fact label="每期定投(￥)" value="1,000,00" />
          <Fact label="定投周期" value="2020-01-01至2020-07-01" />
          <Fact label="定投频次" value="每周一" />
        </View>
        <TouchableOpacity style={styles.look} accessibilityRole="button" onPress={gotoResultPage}>
          <Text style={styles.lookText}>查看计算结果</Text>
          <Image source={Images.get_result} />
        </TouchableOpacity>
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  heading: {paddingHorizontal: 16, paddingVertical: 12, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  fund: {marginHorizontal: 16, paddingVertical: 12, gap: 4},
  next: {borderTopWidth: onePx, borderTopColor: Colors.gray_EBEBEB},
  name: {fontSize: 15, color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_9FA9BA},
  look: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
  lookText: {fontSize: 15, fontWeight: 'bold', color: Colors.blue_3377FF},
});
