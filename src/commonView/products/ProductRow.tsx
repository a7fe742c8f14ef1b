import type {ReactNode} from 'react';
import {Pressable, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

type Props = {
  name: string;
  /** Under the name, in grey. */
  note?: string;
  height?: number;
  /** How much of the row's width the name gets. The figures have a `share` in the same way. */
  nameShare?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  onPress: () => void;
  onLongPress?: () => void;
};

/** A product in a list: its name, and beside it its figures, each below a heading of the list. */
export const ProductRow = ({name, note, height = 86, nameShare = 2, style, children, onPress, onLongPress}: Props) => (
  <Pressable
    style={({pressed}) => [styles.row, {height}, style, pressed && styles.pressed]}
    accessibilityRole="link"
    onPress={onPress}
    onLongPress={onLongPress}
  >
    <View style={[styles.name, {flex: nameShare}]}>
      <Text style={[styles.title, styles.inset]} numberOfLines={2}>
        {name}
      </Text>
      {note ? (
        <Text style={[styles.note, styles.inset]} numberOfLines={1}>
          {note}
        </Text>
      ) : null}
    </View>
    {children}
  </Pressable>
);

type FigureProps = {
  text: string;
  color?: string;
  /** Under the figure, in grey. */
  note?: string;
  share?: number;
  isLeft?: boolean;
};

/** One figure of a product. What is missing reads "--". */
export const ProductFigure = ({text, color = Colors.black_323232, note, share = 1, isLeft}: FigureProps) => (
  <View style={[styles.figure, {flex: share}, isLeft && styles.left]}>
    <Text style={[styles.value, !isLeft && styles.apart, {color}]} numberOfLines={2}>
      {/* Lets a long range such as "3.5%~4.2%" break after the "~". */}
      {text.replace('~', '~\u200b')}
    </Text>
    {note ? <Text style={styles.note}>{note}</Text> : null}
  </View>
);

const styles = StyleSheet.create({
  row: {width: '100%', flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  pressed: {backgroundColor: Colors.white_FAFAFA},
  name: {gap: 6},
  // Padding of the column itself would push the others away from their headings.
  inset: {marginLeft: 16, marginRight: 8},
  title: {fontSize: 15, lineHeight: 20, color: Colors.black_323232},
  note: {fontSize: 12, color: Colors.gray_999999},
  figure: {alignItems: 'center', gap: 4},
  left: {alignItems: 'flex-start'},
  value: {fontSize: 13, textAlign: 'center'},
  // Keeps a wide figure off the edge of the screen.
  apart: {marginHorizontal: 4},
});
