import {Pressable, StyleSheet} from 'react-native';
import {Text} from '../../../tessara/Text';
import {wordsOf} from '../../language/texts';
import {onePx, pxToDim} from '../../language/VALayoutUtils';

type Props = {
  text?: unknown;
  /** It was tapped, and what it opens is on its way. */
  isWaiting?: boolean;
  onPress: () => void;
};

/** The last row of a bubble: a button that opens more. */
export const SearchMoreButton = ({text, isWaiting, onPress}: Props) => (
  <Pressable style={styles.row} disabled={isWaiting} accessibilityRole="button" onPress={onPress}>
    <Text style={[styles.text, isWaiting && styles.waiting]} numberOfLines={1}>
      {wordsOf(text) ?? '查看更多'}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    justifyContent: 'center',
    height: pxToDim(80),
    paddingHorizontal: pxToDim(32),
    borderTopWidth: onePx,
    borderTopColor: '#eeeeee',
  },
  text: {fontSize: pxToDim(28), color: '#4691ee'},
  waiting: {color: '#999999'},
});
