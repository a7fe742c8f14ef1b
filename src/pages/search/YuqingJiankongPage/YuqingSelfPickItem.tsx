import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {WordTag} from '../../../commonView/labels/WordTag';
import type {SelfPickAlert, SentimentKind} from '../../../core/api/sentiment';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {useOpeners} from '../../../core/navigation';
import {jumpH5YuqingDetailPage} from '../../../core/products/productDetails';
import {ID_ZIXUAN, PAGE_VENTARO_YUQING} from '../../../core/StatIds';
import {getDateShowText} from '../../../core/texts/relativeTimes';
import {Icon} from '../../../tessara/Icon';
import {Text} from '../../../tessara/Text';

const CHANGE = '基金经理异动';

/** The texts for the server's codes of what has happened. */
const LABELS: Partial<Record<string, string>> = {
  JJJLYD: CHANGE,
  GLRFMZX: '管理人负面资讯',
  JJJYYD: '负面公告',
  FMGG: CHANGE,
  DCZCYJ: '底层资产预警',
  FZRFMZX: '发债人负面资讯',
  FZRFMGG: '发债人负面公告',
  GSFMXW: '公司负面新闻',
  GPFMGG: '股票负面公告',
};

const EVENTS = {fund: ID_ZIXUAN, bond: 'zhaiquanzixuan', stock: 'gupiaozixuan'};

type Props = {data: SelfPickAlert; ptype: SentimentKind};

/** The latest bad news of something that the manager watches. */
export const YuqingSelfPickItem = ({data, ptype}: Props) => {
  const {push} = useOpeners();
  const {code, name, sentiment_type, time} = data;
  const onPressAction = () => {
    postEvent(EVENTS[ptype], PAGE_VENTARO_YUQING);
    jumpH5YuqingDetailPage(push, code, name, ptype);
  };
  return (
    <TouchableOpacity style={styles.card} accessibilityRole="link" onPress={onPressAction}>
      <View style={styles.line}>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
        <Text style={styles.note}>{time ? getDateShowText(time * 1000) : ''}</Text>
      </View>
      <View style={styles.line}>
        <WordTag text={LABELS[sentiment_type] ?? CHANGE} />
        <View style={styles.more}>
          <Text style={styles.note}>详情</Text>
          <Icon source={Images.sentiment_entryinto} />
        </View>
      </View>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  card: {padding: 12, gap: 10, borderRadius: 6, backgroundColor: Colors.white_F8FAFE},
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  more: {flexDirection: 'row', alignItems: 'center', gap: 4},
});
