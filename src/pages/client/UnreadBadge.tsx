import {StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';
import {toTheRight} from '../../tessara/toTheRight';

/** The number of unread messages, at the upper right corner of the view around it. */
export const UnreadBadge = ({count}: {count: number}) =>
  count > 0 ? (
    <View style={styles.badge}>
      <Text style={styles.count}>{count > 99 ? '99+' : count}</Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  badge: {
    ...toTheRight(-12),
    top: -4,
    minWidth: 16,
    height: 16,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: Colors.red_FF3D33,
  },
  count: {fontSize: 10, lineHeight: 14, color: Colors.white},
});
