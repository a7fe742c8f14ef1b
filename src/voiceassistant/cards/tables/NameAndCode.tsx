/*
 * Stacks two values in one table cell, each cut to a single line. Only the lower one loses a
 * market suffix: "600000.SH" becomes "600000".
 */
import {StyleSheet, View} from 'react-native';
import {Text} from '../../../tessara/Text';
import {pxToDim} from '../../language/VALayoutUtils';
import {withoutMarket} from './columns';
import {alignedText, type ColumnAlign} from './TableHeader';

/**
 * Both are plain strings, so the caller settles what a missing value looks like: one passes "--",
 * another an empty text.
 */
type Props = {name: string; code: string; align?: ColumnAlign};

/** A cell of two values, such as a name with its code below it. */
export const NameAndCode = ({name, code, align = 'flex-start'}: Props) => (
  <View style={styles.cell}>
    <Text style={[styles.name, alignedText[align]]} numberOfLines={1}>
      {name}
    </Text>
    <Text style={[styles.code, alignedText[align]]} numberOfLines={1}>
      {withoutMarket(code)}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  cell: {alignSelf: 'stretch', justifyContent: 'center', height: pxToDim(86), paddingVertical: pxToDim(8)},
  name: {fontSize: pxToDim(28), color: '#323232'},
  code: {fontSize: pxToDim(24), color: '#999999'},
});
