import {type DimensionValue, type StyleProp, StyleSheet, type TextStyle, View} from 'react-native';
import {Text} from '../../tessara/Text';
import {wordsOf} from '../language/texts';
import {pxToDim} from '../language/VALayoutUtils';

type Props = {
  nameData: unknown;
  valueData: unknown;
  /** The width of the label. Without it, label and value each take the room that they need. */
  nameWidth?: DimensionValue;
  /** Longer texts are cut off. */
  lines?: number;
  valueStyle?: StyleProp<TextStyle>;
};

/** A label and its value in one line. */
export const MainIndexRow = ({nameData, valueData, nameWidth, lines, valueStyle}: Props) => (
  <View style={styles.row}>
    <Text style={[styles.name, nameWidth ? {width: nameWidth} : styles.short]} numberOfLines={lines}>
      {wordsOf(nameData) ?? '--'}
    </Text>
    <Text style={[styles.value, !nameWidth && styles.long, valueStyle]} numberOfLines={lines}>
      {wordsOf(valueData) ?? '--'}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-between', marginBottom: pxToDim(40)},
  name: {paddingRight: pxToDim(16), fontSize: pxToDim(28), lineHeight: pxToDim(42), color: '#999999'},
  short: {maxWidth: pxToDim(222)},
  value: {flex: 1, fontSize: pxToDim(30), lineHeight: pxToDim(42), textAlign: 'right', color: '#323232'},
  long: {maxWidth: pxToDim(440)},
});
