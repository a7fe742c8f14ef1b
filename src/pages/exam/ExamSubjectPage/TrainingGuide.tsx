/*
 * Draws the sheet that explains the training: a title with a close button, and below it a numbered
 * list made from fixed texts. It keeps no state and leaves closing to its caller through onClose.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/**
 * The numbers come from the position, so a new text in the middle renumbers the rest. Each text is
 * also its row's React key and must differ from the others.
 */
const POINTS = [
  '训练以通过考试为目标：先快速掌握最适合您学习习惯的60%知识点，不必学完全部内容。',
  '题目根据每个人的训练情况安排，因此每个人掌握的60%各不相同。',
  '答错的题目会再次出现，直到系统确认您已经掌握。',
  '系统分析历年考题，优先训练考点集中的知识点。',
];

/** How training picks its questions. */
export const TrainingGuide = ({onClose}: {onClose: () => void}) => (
  <View style={styles.sheet}>
    <View style={styles.heading}>
      <Text style={styles.title}>智能刷题训练说明</Text>
      <TouchableOpacity style={styles.close} accessibilityRole="button" accessibilityLabel="关闭" onPress={onClose}>
        <Image source={Images.ic_close_bwl} />
      </TouchableOpacity>
    </View>
    {POINTS.map((point, i) => (
      <View key={point} style={styles.point}>
        <Text style={styles.text}>{i + 1}.</Text>
        <Text style={[styles.text, styles.wide]}>{point}</Text>
      </View>
    ))}
  </View>
);

/**
 * The close button is positioned absolutely, so the title stays centred across the whole width;
 * its height matches the heading's 52. The flex of wide makes long points wrap beside their
 * number.
 */
const styles = StyleSheet.create({
  sheet: {paddingBottom: 24, gap: 12, backgroundColor: Colors.white},
  heading: {height: 52, justifyContent: 'center', borderBottomWidth: onePx, borderBottomColor: '#E2E4EA'},
  title: {textAlign: 'center', fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  close: {position: 'absolute', right: 0, height: 52, paddingHorizontal: 16, justifyContent: 'center'},
  point: {paddingHorizontal: 16, flexDirection: 'row', gap: 6},
  text: {fontSize: 14, lineHeight: 22, color: Colors.black_41475D},
  wide: {flex: 1},
});
