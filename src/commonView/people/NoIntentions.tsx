import {Image, type ImageSourcePropType, StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';

type Props = {title: string; hints: string[]; picture: ImageSourcePropType};

/** Shown when no client seems about to buy anything. The hints tell the manager how to change that. */
export const NoIntentions = ({title, hints, picture}: Props) => (
  <View style={styles.empty}>
    <View style={styles.question}>
      <Image source={Images.icon_ques_grey} />
      <Text style={styles.title}>{title}</Text>
    </View>
    {hints.map((hint) => (
      <Text key={hint} style={styles.hint}>
        {hint}
      </Text>
    ))}
    <Image source={picture} style={styles.picture} />
  </View>
);

export const NoDealIntentions = () => (
  <NoIntentions
    title="当前暂无成交意向数据"
    hints={['可尝试在早报及资讯等载体中添加产品并完成分享', '客户查看后即可显示成交意向分析结果']}
    picture={Images.deal_nodata}
  />
);

const styles = StyleSheet.create({
  empty: {alignItems: 'center', paddingVertical: 40, paddingHorizontal: 16, gap: 8},
  question: {flexDirection: 'row', alignItems: 'center', gap: 4},
  title: {fontSize: 14, color: Colors.black_595959},
  hint: {fontSize: 12, color: Colors.gray_9FA9BA},
  picture: {marginTop: 16, maxWidth: '100%', resizeMode: 'contain'},
});
