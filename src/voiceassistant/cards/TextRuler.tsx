import {StyleSheet, type TextStyle, View} from 'react-native';
import {Text} from '../../tessara/Text';

type Props = {text: string; style: TextStyle & {lineHeight: number}; onLines: (count: number) => void};

/** Tells how many lines a text takes at the width of its parent, without showing it. */
export const TextRuler = ({text, style, onLines}: Props) => (
  <View style={styles.ruler} aria-hidden importantForAccessibility="no-hide-descendants">
    <Text style={style} onLayout={({nativeEvent: {layout}}) => onLines(Math.round(layout.height / style.lineHeight))}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  ruler: {position: 'absolute', left: 0, right: 0, top: 0, opacity: 0, pointerEvents: 'none'},
});
