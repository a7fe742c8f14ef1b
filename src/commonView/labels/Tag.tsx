/*
 * Draws a short text in a small coloured box of fixed size.
 */
import {type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {tagText: string; tagColor: ColorValue; backColor: ColorValue; style?: StyleProp<ViewStyle>};

/**
 * The box doesn't grow with its text: what doesn't fit on one line is cut off. A caller with
 * longer words can pass a `width` in `style`, which comes last and wins.
 */
export const Tag = ({tagText, tagColor, backColor, style}: Props) => (
  <View style={[styles.box, {backgroundColor: backColor}, style]}>
    <Text style={[styles.text, {color: tagColor}]} numberOfLines={1}>
      {tagText}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  box: {
    width: 53 * adjustScale,
    height: 19,
    borderRadius: 2 * adjustScale,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: {fontSize: 11 * adjustScale},
});
