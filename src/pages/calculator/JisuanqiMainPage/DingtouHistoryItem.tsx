import {StyleSheet, TouchableOpacity, View} from 'react-native';
import type {DingtouHistoryRecord} from '../../../core/api/calculator';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {getTimeDiff} from '../../../core/texts/relativeTimes';
import {Icon} from '../../../tessara/Icon';
import {Text} from '../../../tessara/Text';
import {cardStyles} from '../DingtouFundCard';

/** A calculation of the past. */
export const DingtouHistoryItem = ({item, clickItem}: {item: DingtouHistoryRecord; clickItem: () => void}) => (
  <TouchableOpacity style={[cardStyles.card, styles.card]} accessibilityRole="link" onPress={clickItem}>
    <View style={styles.line}>
      <Text style={styles.time}>{getTimeDiff(item.time)}</Text>
      <Text style={styles.look}>查看</Text>
      <Icon source={Images.icon_arrow_right} />
    </View>
    {item.fund_list
      .filter(({fund_code}) => fund_code)
      .map(({fund_code, fund_name}) => (
        <Text key={fund_code} style={styles.fund} numberOfLines={1}>
          {fund_code} {fund_name}
        </Text>
      ))}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  card: {padding: 16, gap: 10},
  line: {flexDirection: 'row', alignItems: 'center', gap: 4},
  time: {flex: 1, fontSize: 12, color: Colors.gray_9FA9BA},
  look: {fontSize: 13, color: Colors.gray_999999},
  fund: {fontSize: 15, color: Colors.black_262626},
});
