import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import type {BrowseRecord} from '../../core/api/visitorProfile';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {getTimeCount, getTimeDiff2, getTimeTitleDiff} from '../../core/texts/relativeTimes';
import {Icon} from '../../tessara/Icon';
import {Text} from '../../tessara/Text';
import {WordTag} from '../labels/WordTag';
import {canOpenShared} from '../people/openSharedContent';
import {CONTENT_KINDS} from './contentKinds';
import type {TrackSection} from './tracks';

/** The height of a row, and of the heading above each day. Where somebody stopped reading is computed from them. */
export const TRACK_HEIGHT = 70;
export const DAY_HEIGHT = 50;

type Props = {
  track: BrowseRecord;
  /** The manager had read up to this row in the list that this one continues. */
  isMarked?: boolean;
  onPress: () => void;
};

/** One time that a visitor read or forwarded something. */
export const TrackRow = ({track, isMarked, onPress}: Props) => {
  const {clue_type, content_type, content_title, duration, time} = track;
  const kind = CONTENT_KINDS.find(({code}) => code && code === content_type);
  const canOpen = canOpenShared(track);
  return (
    <>
      <TouchableOpacity style={styles.row} disabled={!canOpen} accessibilityRole="link" onPress={onPress}>
        <View style={styles.line}>
          <Text style={styles.action}>
            {clue_type === 'LL' ? '浏览' : '转发'}了{getTimeCount(duration || 0, true, true)}
          </Text>
          <Text style={styles.note}>{getTimeDiff2(time)}</Text>
        </View>
        <View style={styles.line}>
          {kind ? <WordTag text={kind.label} color={Colors.gray_69707F} ground={Colors.gray_F5F5F7} /> : null}
          <Text style={styles.title} numberOfLines={1}>
            {content_title}
          </Text>
          {canOpen ? <Icon source={Images.gray_right_arrow} /> : null}
        </View>
      </TouchableOpacity>
      {isMarked ? <Text style={styles.mark}>刚刚看到这里了</Text> : null}
    </>
  );
};

export const TrackHeading = ({section: {date, index}}: {section: TrackSection}) => (
  <View style={[styles.day, index === 0 && styles.firstDay]}>
    <Image source={Images.yxzs_llgj} style={styles.icon} />
    <Text style={styles.date}>{getTimeTitleDiff(date, 1, true)}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: {height: TRACK_HEIGHT, paddingHorizontal: 12, justifyContent: 'center', gap: 8, backgroundColor: Colors.white},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  action: {flex: 1, fontSize: 14, color: Colors.black_262626},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  title: {flex: 1, fontSize: 13, color: Colors.black_595959},
  mark: {height: 30, lineHeight: 30, fontSize: 12, textAlign: 'center', color: Colors.gray_9FA9BA},
  day: {
    height: DAY_HEIGHT,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    backgroundColor: Colors.white,
  },
  firstDay: {height: DAY_HEIGHT + 6, paddingTop: 6},
  icon: {width: 16, height: 16},
  date: {fontSize: 15, fontWeight: 'bold', color: Colors.black_262626},
});
