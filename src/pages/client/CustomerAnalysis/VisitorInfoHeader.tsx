import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Avatar} from '../../../commonView/people/Avatar';
import {CountFigure} from '../../../commonView/people/CountFigure';
import type {VisitorAnalysis} from '../../../core/api/clients';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {useOpeners} from '../../../core/navigation';
import {getTimeDiff} from '../../../core/texts/relativeTimes';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/** Shown until the visitor has been loaded. */
const UNKNOWN: VisitorAnalysis = {name: '姓名', location: '地区'};

/** `data` is missing until the visitor has been loaded. */
type Props = {data?: VisitorAnalysis; visitorId: Id};

/** Who a visitor is, and under which name the manager sees them. */
export const VisitorInfoHeader = ({data, visitorId}: Props) => {
  const {push} = useOpeners();
  const {name, remarkName, icon, location, latestAccessTime, readCount, forwardCount} = data ?? UNKNOWN;
  const noVisit = data ? '暂无记录' : '--';
  const edit = () => push('CustomerRemarkPage', {remark: remarkName, visitorId});
  return (
    <View style={styles.header}>
      <View style={styles.person}>
        <Avatar image={icon} />
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={1}>
            {remarkName || name}
            {remarkName && name ? <Text style={styles.note}>({name})</Text> : null}
          </Text>
          {location ? <Text style={styles.note}>{location}</Text> : null}
          <Text style={styles.note}>最近访问: {latestAccessTime ? getTimeDiff(latestAccessTime) : noVisit}</Text>
        </View>
        <TouchableOpacity hitSlop={12} accessibilityRole="button" accessibilityLabel="修改备注名" onPress={edit}>
          <Image source={Images.edit} />
        </TouchableOpacity>
      </View>
      <View style={styles.counts}>
        <CountFigure label="查看次数 (次)" value={readCount} />
        <CountFigure label="转发次数 (次)" value={forwardCount} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  header: {backgroundColor: Colors.white},
  person: {padding: 16, flexDirection: 'row', alignItems: 'center', gap: 12},
  texts: {flex: 1, gap: 4},
  name: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  note: {fontSize: 12, fontWeight: 'normal', color: Colors.gray_9FA9BA},
  counts: {flexDirection: 'row', paddingVertical: 14, borderTopWidth: onePx, borderTopColor: Colors.gray_EBEBEB},
});
