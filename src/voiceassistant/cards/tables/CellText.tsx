import {type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {Text} from '../../../tessara/Text';
import {pxToDim} from '../../language/VALayoutUtils';
import {widthFor} from './columns';
import {alignedText, type ColumnAlign} from './TableHeader';

const SIZE = pxToDim(32);

type Props = {
  children: string;
  lines: number;
  align: ColumnAlign;
  /** A text that is wider than this is written smaller. Otherwise the unit of a figure could wrap to the next line. */
  room?: number;
  style?: StyleProp<TextStyle>;
};

/** The text of a cell. */
export const CellText = ({children, lines, align, room = Number.POSITIVE_INFINITY, style}: Props) => (
  <Text
    style={[styles.text, widthFor(children, SIZE) > room && styles.small, alignedText[align], style]}
    numberOfLines={lines}
  >
    {children}
  </Text>
);

const styles = StyleSheet.create({
  text: {fontSize: SIZE, lineHeight: pxToDim(40), color: '#323232'},
  small: {fontSize: pxToDim(28)},
});
