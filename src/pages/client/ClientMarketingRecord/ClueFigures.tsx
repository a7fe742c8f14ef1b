import {StyleSheet, TouchableOpacity, View} from 'react-native';
import type {ClueStat} from '../../../core/api/visitorProfile';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';

/** Hours and minutes; seconds only of what lasted less than an hour. */
export const formatSecondsTime = (seconds: number) => {
  const hours = Math.floor(seconds / 3600);
  const minutes = Math.floor((seconds % 3600) / 60);
  return (hours > 0 ? `${hours}h` : '') + (minutes > 0 ? `${minutes}m` : '') + (hours > 0 ? '' : `${seconds % 60}s`);
};

const isKnown = (value?: number): value is number => value !== undefined && !Number.isNaN(value);

/** How often and how long somebody read what the manager shared. */
export const ClueFigures = ({stat, onPress}: {stat?: ClueStat; onPress: () => void}) => (
  <TouchableOpacity style={styles.card} activeOpacity={0.9} accessibilityRole="link" onPress={onPress}>
    <Figure label="访问次数(次)" value={isKnown(stat?.view_num) ? String(stat?.view_num) : '--'} />
    <Figure label="转发次数(次)" value={isKnown(stat?.forward_num) ? String(stat?.forward_num) : '--'} />
    <Figure label="访问时长" value={isKnown(stat?.duration) ? formatSecondsTime(stat?.duration ?? 0) : '--'} />
  </TouchableOpacity>
);

const Figure = ({label, value}: {label: string; value: string}) => (
  <View style={styles.figure}>
    <Text style={styles.value}>{value}</Text>
    <Text style={styles.label}>{label}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    height: 88,
    marginHorizontal: 12,
    marginBottom: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  figure: {flex: 1, alignItems: 'center', gap: 6},
  value: {fontSize: 20, fontWeight: 'bold', color: Colors.black_262626},
  label: {fontSize: 12, color: Colors.gray_9FA9BA},
});
