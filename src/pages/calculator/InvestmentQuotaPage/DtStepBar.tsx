/*
 * Draws the three steps as dots with labels, joined by lines, and colours them up to the current
 * one.
 */
import {StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';

/**
 * The labels are also the keys, so they must differ.
 */
const STEPS = ['选择基金', '定投周期', '定投额度'];

/** How far the user has come, from 1 to 3. */
export const DtStepBar = ({scheduleIndex}: {scheduleIndex: number}) => (
  <View style={styles.bar}>
    {STEPS.map((label, i) => {
      // `i` counts from 0 and `scheduleIndex` from 1. With 2, the dots at 0 and 1 are active and
      // the one at 2 is grey, as 2 > 2 is false. The line before the second dot is blue even at
      // step 1.
      const isActive = i === 0 || scheduleIndex > i;
      return (
        <View key={label} style={styles.step}>
          {i > 0 ? <View style={[styles.line, (i === 1 || isActive) && styles.activeLine]} /> : null}
          <View style={[styles.dot, isActive && styles.activeDot]} />
          <Text style={[styles.label, isActive && styles.activeLabel]}>{label}</Text>
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    height: 40,
    marginTop: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  step: {flexDirection: 'row', alignItems: 'center', gap: 6},
  line: {width: 24, height: 1, marginLeft: 6, backgroundColor: Colors.gray_D9D9D9},
  activeLine: {backgroundColor: Colors.blue_3377FF},
  dot: {width: 8, height: 8, borderRadius: 4, borderWidth: 2, borderColor: Colors.gray_D9D9D9},
  activeDot: {width: 10, height: 10, borderRadius: 5, borderWidth: 2.5, borderColor: Colors.blue_3377FF},
  label: {fontSize: 13, color: Colors.gray_CCCCCC},
  activeLabel: {color: Colors.black_333333},
});
