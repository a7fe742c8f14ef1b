import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

type Props = {
  label: string;
  value?: number | string;
  size?: number;
  /** In a row, the first figure stands at the left edge and the last one at the right. */
  align?: 'flex-start' | 'center' | 'flex-end';
  /** Beside the label. */
  children?: ReactNode;
};

/** A figure with its label below, such as how often somebody did something. */
export const CountFigure = ({label, value, size = 18, align = 'center', children}: Props) => (
  <View style={[styles.figure, {alignItems: align}]}>
    <Text style={[styles.value, {fontSize: size}]}>{value ?? '--'}</Text>
    <View style={styles.line}>
      <Text style={styles.label}>{label}</Text>
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  figure: {flex: 1, gap: 4},
  value: {fontWeight: 'bold', color: Colors.black_262626},
  line: {flexDirection: 'row', alignItems: 'center'},
  label: {fontSize: 12, color: Colors.gray_9FA9BA},
});
