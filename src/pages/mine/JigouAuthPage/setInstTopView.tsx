/*
 * Draws the progress of an application as three labelled icons over two halves of a line, coloured
 * up to the step that is passed in.
 */
import {Image, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {Text} from '../../../tessara/Text';

/**
 * Each step names its icon for both states. The first has the same icon twice, as index 0 always
 * counts as reached.
 */
const STEPS = [
  {label: '机构认证', reached: 'firstStep_blue', later: 'firstStep_blue'},
  {label: '部门认证', reached: 'secondStep_blue', later: 'secondStep_gray'},
  {label: '人员认证', reached: 'thirdStep_blue', later: 'thirdStep_gray'},
] as const;

/** The three steps of an application, up to the one that is reached: 1 for the department, 2 for the person. */
export const setInstTopView = (step: number) => {
  // Anything but 1 or 2 becomes 0, so 5 marks the first step only. With 1, the first two steps
  // count as reached and the right half of the line stays grey; with 2, all three steps and both
  // halves are coloured.
  const last = step === 1 || step === 2 ? step : 0;
  return (
    <View style={styles.steps}>
      <View style={[styles.bar, styles.leftBar, styles.reachedBar]} />
      <View style={[styles.bar, styles.rightBar, last === 2 && styles.reachedBar]} />
      {STEPS.map(({label, reached, later}, i) => (
        <View key={label} style={styles.step}>
          <Image source={Images[i <= last ? reached : later]} />
          <Text style={[styles.label, i <= last && styles.reached]}>{label}</Text>
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  steps: {
    paddingTop: 14,
    paddingBottom: 8,
    marginHorizontal: 40,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  step: {width: 50, height: 55, alignItems: 'center', justifyContent: 'space-between'},
  label: {fontSize: 12, color: Colors.gray_999999},
  reached: {color: Colors.black_262626},
  // The two bars meet behind the middle step.
  bar: {position: 'absolute', top: 29, height: 3, backgroundColor: '#E1E3EC'},
  leftBar: {left: 35, right: '50%'},
  rightBar: {left: '50%', right: 35},
  reachedBar: {backgroundColor: Colors.blue_3377FF},
});
