import {StyleSheet, TouchableOpacity} from 'react-native';
import {CountFigure} from '../../../commonView/CountFigure';
import type {ClueStat} from '../../../core/api/visitorProfile';
import {Colors} from '../../../core/Colors';

/** Hours and minutes; seconds only of what lasted less than an hour. */
export const formatSecondsTime = (seconds: number) => {
  const hours = Math.floor(seconds / 3600);
  const minutes = Math.floor((seconds % 3600) / 60);
  return (hours > 0 ? `${hours}h` : '') + (minutes > 0 ? `${minutes}m` : '') + (hours > 0 ? '' : `${seconds % 60}s`);
};

/** How often and how long somebody read what the manager shared. */
export const ClueFigures = ({stat, onPress}: {stat?: ClueStat; onPress: () => void}) => (
  <TouchableOpacity style={styles.card} activeOpacity={0.9} accessibilityRole="link" onPress={onPress}>
    <CountFigure size={20} label="访问次数(次)" value={stat?.view_num} />
    <CountFigure size={20} label="转发次数(次)" value={stat?.forward_num} />
    <CountFigure
      size={20}
      label="访问时长"
      value={stat && !Number.isNaN(stat.duration) ? formatSecondsTime(stat.duration) : undefined}
    />
  </TouchableOpacity>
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
});
