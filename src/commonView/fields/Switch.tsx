import {type ColorValue, StyleSheet, TouchableOpacity, View} from 'react-native';

type Props = {label: string; isOn: boolean; onPress: () => void; colour?: ColorValue};

/** Turns one thing on or off. `label` says what, to those who can't see the text beside it. */
export const Switch = ({label, isOn, onPress, colour = '#3377FF'}: Props) => (
  <TouchableOpacity
    style={[styles.track, isOn && styles.on, isOn && {backgroundColor: colour}]}
    accessibilityRole="switch"
    accessibilityLabel={label}
    aria-checked={isOn}
    onPress={onPress}
  >
    <View style={styles.knob} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  track: {width: 46, height: 26, padding: 2, borderRadius: 13, backgroundColor: '#D5D9E2', alignItems: 'flex-start'},
  on: {alignItems: 'flex-end'},
  knob: {width: 22, height: 22, borderRadius: 11, backgroundColor: '#ffffff'},
});
