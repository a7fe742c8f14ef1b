import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Text} from '../../../tessara/Text';
import {onePx, pxToDim} from '../../language/VALayoutUtils';

type Props = {label?: string; color?: string; style: StyleProp<ViewStyle>};

/** A short word in a frame. Without a colour it is invisible, but still takes its room. */
export const LabelTag = ({label, color = 'transparent', style}: Props) => (
  <View style={[styles.frame, {borderColor: color}, style]}>
    <Text style={[styles.label, {color}]} numberOfLines={1}>
      {label}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    height: pxToDim(28),
    paddingHorizontal: pxToDim(6),
    borderWidth: onePx,
  },
  label: {fontSize: pxToDim(20)},
});
