import {Image, StyleSheet, TouchableOpacity, useWindowDimensions} from 'react-native';
import type {MemoVoice} from '../../../core/api/memos';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';
import {MAX_RECORD_TIME} from './VoiceRecorder';

const LEAST_WIDTH = 40;

type Props = {
  voice: MemoVoice;
  isPlaying: boolean;
  /** How much of the window's width is left beside the bar of the longest recording, not counting `LEAST_WIDTH`. */
  beside: number;
  onPress: () => void;
};

/** A recording. The longer it lasts, the wider is the bar. */
export const VoiceBar = ({voice: {length}, isPlaying, beside, onPress}: Props) => {
  const range = useWindowDimensions().width - beside;
  const minWidth = LEAST_WIDTH + (range * Math.min(length || 0, MAX_RECORD_TIME)) / MAX_RECORD_TIME;
  return (
    <TouchableOpacity
      style={[styles.bar, {minWidth}]}
      hitSlop={{top: 8, bottom: 8, right: 40}}
      accessibilityRole="button"
      accessibilityLabel={`${isPlaying ? '停止' : '播放'}${length}秒录音`}
      onPress={onPress}
    >
      <Image source={isPlaying ? Images.client_playVoice : Images.ic_volume} style={styles.icon} />
      <Text style={styles.text}>{length}"</Text>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  bar: {
    height: 28,
    alignSelf: 'flex-start',
    paddingHorizontal: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderRadius: 14,
    backgroundColor: Colors.blue_3377FF,
  },
  icon: {width: 12, height: 12, tintColor: Colors.white},
  text: {fontSize: 12, color: Colors.white},
});
