import {Pressable, StyleSheet} from 'react-native';
import {Text} from '../../../tessara/Text';
import {wordsOf} from '../../language/texts';
import {onePx, pxToDim} from '../../language/VALayoutUtils';

/** The last row of a bubble that tells more elsewhere. */
export const SearchMoreButton = ({text, onPress}: {text?: unknown; onPress: () => void}) => (
  <Pressable style={styles.row} accessibilityRole="button" onPress={onPress}>
    <Text style={styles.text}>{wordsOf(text) ?? '查看更多'}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    justifyContent: 'center',
    height: pxToDim(80),
    borderTopWidth: onePx,
    borderTopColor: '#eeeeee',
  },
  text: {fontSize: pxToDim(28), color: '#4691ee'},
});
