import {StyleSheet, TouchableOpacity} from 'react-native';
import {CountFigure} from '../../../commonView/people/CountFigure';
import type {ClueStat} from '../../../core/api/visitorProfile';
import {Colors} from '../../../core/Colors';
import {formatVisitDuration} from '../../../core/texts/relativeTimes';

/** How often and how long somebody read what the manager shared. */
export const ClueFigures = ({stat, onPress}: {stat?: ClueStat; onPress: () => void}) => (
  <TouchableOpacity style={styles.card} activeOpacity={0.9} accessibilityRole="link" onPress={onPress}>
    <CountFigure size={20} label="访问次数(次)" value={stat?.view_num} />
    <CountFigure size={20} label="转发次数(次)" value={stat?.forward_num} />
    <CountFigure size={20} label="访问时长" value={formatVisitDuration(stat?.duration)} />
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
