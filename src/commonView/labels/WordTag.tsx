import {type ColorValue, StyleSheet} from 'react-native';
import {Colors} from '../../core/Colors';
import {Text} from '../../tessara/Text';

type Props = {text: string; color?: ColorValue; ground?: ColorValue};

/** A word on a ground of its own, as wide as it is. */
export const WordTag = ({text, color = Colors.blue_3377FF, ground = Colors.white_F0F5FF}: Props) => (
  <Text style={[styles.tag, {color, backgroundColor: ground}]}>{text}</Text>
);

const styles = StyleSheet.create({
  tag: {paddingHorizontal: 6, fontSize: 11, lineHeight: 18, borderRadius: 2, overflow: 'hidden'},
});
