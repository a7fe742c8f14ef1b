/*
 * Draws a red circle with a delete icon at the right end of the space behind a row, and calls
 * onPress at the first press, without asking again.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Icon} from '../../tessara/Icon';

/**
 * The pressable strip is this wide and as high as the row, so a press beside the circle of 44
 * counts too.
 */
export const ROUND_DELETE_WIDTH = 75;

/** The button that appears when a row is swiped aside. */
export const RoundDeleteButton = ({onPress}: {onPress: () => void}) => (
  <View style={styles.behind}>
    <TouchableOpacity style={styles.button} accessibilityRole="button" accessibilityLabel="删除" onPress={onPress}>
      <View style={styles.circle}>
        <Icon source={Images.ic_del} />
      </View>
    </TouchableOpacity>
  </View>
);

const styles = StyleSheet.create({
  behind: {flex: 1, alignItems: 'flex-end'},
  circle: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: Colors.red_FF3D33,
  },
  button: {width: ROUND_DELETE_WIDTH, flex: 1, alignItems: 'center', justifyContent: 'center'},
});
