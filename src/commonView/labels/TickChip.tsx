/*
 * Draws a chip whose border, text colour and tick follow `isChosen`. It keeps no state, so a press
 * changes nothing until the owner passes a new `isChosen`.
 */
import type {ReactNode} from 'react';
import {Image, Pressable, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {adjustScale, onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  text: string;
  isChosen: boolean;
  /** Without it the chip only shows what is chosen. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  /** Stands behind the text. */
  children?: ReactNode;
};

/** Something to choose. Once chosen, it has a tick in its corner. */
export const TickChip = ({text, isChosen, onPress, style, children}: Props) => {
  // Shared by both variants below, so that a chip looks the same whether or not it can be pressed.
  const look = [styles.chip, isChosen && styles.chosen, style];
  const content = (
    <>
      {isChosen ? <Image source={Images.icon_label_sel} style={styles.tick} /> : null}
      <Text style={[styles.text, isChosen && styles.chosenText]} numberOfLines={1}>
        {text}
      </Text>
      {children}
    </>
  );
  // Without a handler it is a plain view, which isn't announced as a checkbox.
  return onPress ? (
    <Pressable style={look} onPress={onPress} accessibilityRole="checkbox" aria-checked={isChosen}>
      {content}
    </Pressable>
  ) : (
    <View style={look}>{content}</View>
  );
};

/**
 * The tick is positioned absolutely, so choosing a chip doesn't shift its text, and `overflow`
 * clips the tick to the rounded corner. The text may shrink, which leaves room for `children`
 * beside a long one.
 */
const styles = StyleSheet.create({
  chip: {
    width: 110 * adjustScale,
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: onePx,
    borderRadius: 4,
    borderColor: Colors.gray_D9D9D9,
    overflow: 'hidden',
  },
  chosen: {borderColor: Colors.blue_1379FF},
  tick: {position: 'absolute', left: 0, top: 0, width: 16, height: 16},
  text: {flexShrink: 1, fontSize: 12 * adjustScale, color: Colors.black_333333},
  chosenText: {color: Colors.blue_1379FF},
});
