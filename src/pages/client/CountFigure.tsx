import {StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

type Props = {label: string; value?: number | string; size?: number};

/** How often or how long somebody did something, over what it was. */
export const CountFigure = ({label, value, size = 18}: Props) => (
  <View style={styles.figure}>
    <Text style={[styles.value, {fontSize: size}]}>{value === undefined || Number.isNaN(value) ? '--' : value}</Text>
    <Text style={styles.label}>{label}</Text>
  </View>
);

const styles = StyleSheet.create({
  figure: {flex: 1, alignItems: 'center', gap: 4},
  value: {fontWeight: 'bold', color: Colors.black_262626},
  label: {fontSize: 12, color: Colors.gray_9FA9BA},
});
