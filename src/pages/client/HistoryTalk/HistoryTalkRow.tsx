import {StyleSheet, TouchableOpacity, View} from 'react-native';
import type {KycDialog} from '../../../core/api/visitorProfile';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {getTimeDiff2} from '../../../core/texts/relativeTimes';
import {Icon} from '../../../tessara/Icon';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/** The height of a card, without and with the gap below it. `talkReadTo` computes from them how far the user has read. */
export const TALK_HEIGHT = 115;
export const TALK_STEP = 127;

type Props = {
  talk: KycDialog;
  /** Whether the manager had read up to here on the screen before. */
  isMarked?: boolean;
  onPress: () => void;
};

/** A dialogue that a visitor has had while reading an article. */
export const HistoryTalkRow = ({talk, isMarked, onPress}: Props) => (
  <View style={!isMarked && styles.gap}>
    <TouchableOpacity style={styles.card} accessibilityRole="link" onPress={onPress}>
      <View style={styles.line}>
        <Text style={styles.title} numberOfLines={1}>
          {talk.dialog_title}
        </Text>
        <Text style={styles.note}>{getTimeDiff2(talk.access_time)}</Text>
      </View>
      <View style={styles.line}>
        <Text style={styles.note}>来自资讯</Text>
        <Text style={styles.source} numberOfLines={1}>
          {talk.news_title}
        </Text>
      </View>
      <View style={[styles.line, styles.details]}>
        <Text style={styles.text}>对话明细</Text>
        <Icon source={Images.gray_right_arrow} />
      </View>
    </TouchableOpacity>
    {isMarked ? <Text style={styles.mark}>刚刚看到这里了</Text> : null}
  </View>
);

const styles = StyleSheet.create({
  gap: {marginBottom: TALK_STEP - TALK_HEIGHT},
  card: {
    height: TALK_HEIGHT,
    marginHorizontal: 10,
    paddingHorizontal: 12,
    borderRadius: 8,
    justifyContent: 'space-between',
    backgroundColor: Colors.white,
  },
  line: {height: 36, flexDirection: 'row', alignItems: 'center', gap: 8},
  title: {flex: 1, fontSize: 16, color: Colors.black_262626},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  source: {flex: 1, fontSize: 13, color: Colors.black_595959},
  details: {justifyContent: 'space-between', borderTopWidth: onePx, borderTopColor: Colors.gray_EBEBEB},
  text: {fontSize: 13, color: Colors.black_595959},
  mark: {height: 30, lineHeight: 30, fontSize: 12, textAlign: 'center', color: Colors.gray_9FA9BA},
});
