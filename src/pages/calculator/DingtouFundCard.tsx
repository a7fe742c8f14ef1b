import {Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {DingtouFundSetting} from '../../core/api/calculator';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {fenhongType, frequency, getDate} from '../../core/products/dingtou';
import {asWritten} from '../../core/texts/money';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {item: DingtouFundSetting; clickEdit: () => void; clickDelete: () => void};

/** A fund of a calculation, and how it is bought. */
export const DingtouFundCard = ({item, clickEdit, clickDelete}: Props) => (
  <View style={cardStyles.card}>
    <TouchableOpacity accessibilityRole="button" accessibilityHint="编辑" onPress={clickEdit}>
      <View style={styles.fund}>
        <Text style={styles.name}>{item.fundName}</Text>
        <View style={styles.line}>
          <Text style={styles.code}>{item.fundCode}</Text>
          <Text style={styles.tag}>{fenhongType(item.method)}</Text>
        </View>
      </View>
      <View style={cardStyles.facts}>
        <Fact label="每期定投(¥)" value={asWritten(item.regularMoney)} />
        <Fact label="定投周期" value={`${getDate(item.regularStartDate)}至${getDate(item.regularEndDate)}`} />
        <Fact label="定投频次" value={frequency(item.cycle, item.regularDay)} />
      </View>
    </TouchableOpacity>
    <View style={styles.actions}>
      <Action text="编辑" icon={Images.item_edit} onPress={clickEdit} />
      <View style={styles.divider} />
      <Action text="删除" icon={Images.delete_card} onPress={clickDelete} />
    </View>
  </View>
);

export const Fact = ({label, value}: {label: string; value: string}) => (
  <View style={styles.fact}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

const Action = ({text, icon, onPress}: {text: string; icon: ImageSourcePropType; onPress: () => void}) => (
  <TouchableOpacity style={styles.action} accessibilityRole="button" onPress={onPress}>
    <Image source={icon} />
    <Text style={styles.actionText}>{text}</Text>
  </TouchableOpacity>
);

export const cardStyles = StyleSheet.create({
  card: {marginHorizontal: 16, marginBottom: 12, borderRadius: 8, backgroundColor: Colors.white},
  facts: {
    marginHorizontal: 16,
    paddingVertical: 12,
    gap: 10,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
});

const styles = StyleSheet.create({
  fund: {padding: 16, gap: 8},
  name: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  code: {fontSize: 13, color: Colors.gray_9FA9BA},
  tag: {
    paddingHorizontal: 6,
    fontSize: 11,
    lineHeight: 18,
    borderRadius: 3,
    overflow: 'hidden',
    color: Colors.blue_3377FF,
    backgroundColor: Colors.blue_EBF3FF,
  },
  fact: {flexDirection: 'row', justifyContent: 'space-between', gap: 12},
  label: {fontSize: 14, color: Colors.gray_999999},
  value: {flexShrink: 1, fontSize: 14, color: Colors.black_262626},
  actions: {height: 44, flexDirection: 'row', alignItems: 'center', borderTopWidth: onePx, borderTopColor: '#EBEBEB'},
  action: {flex: 1, height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6},
  actionText: {fontSize: 14, color: Colors.black_666666},
  divider: {width: onePx, height: 20, backgroundColor: Colors.gray_EBEBEB},
});
