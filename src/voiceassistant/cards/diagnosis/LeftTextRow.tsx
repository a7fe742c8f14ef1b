import {StyleSheet, View} from 'react-native';
import {isIPhone} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {plainText} from '../../language/html';
import {isContainNumAndLetter, mostWidthOf} from '../../language/texts';
import {pxToDim} from '../../language/VALayoutUtils';
import {LabelTag} from './LabelTag';

const SHORTEST = pxToDim(70);

/** How wide a tag is with its word. */
export const tagWidthOf = (label: unknown) => pxToDim(mostWidthOf(plainText(label), 20) + 14);

type Props = {
  leftText?: unknown;
  text?: unknown;
  /** The width of the longest tag in a list. All tags become this wide, so that the comments beside them are aligned. */
  tagWidth?: number;
};

/** A comment behind a tag that tells what it is about. */
export const LeftTextRow = ({leftText, text, tagWidth = 0}: Props) => {
  const comment = plainText(text);
  // On iPhones, a text without letters and digits is drawn a little lower. So its tag is moved down, too.
  const isLow = isIPhone && !isContainNumAndLetter(comment);
  return (
    <View style={styles.row}>
      {leftText ? (
        <LabelTag
          label={plainText(leftText)}
          color="#ff801a"
          style={[styles.tag, {minWidth: Math.max(SHORTEST, tagWidth)}, isLow && styles.low]}
        />
      ) : null}
      {comment ? (
        <Text style={styles.text} numberOfLines={3}>
          {comment}
        </Text>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: pxToDim(16)},
  tag: {maxWidth: '50%', marginTop: pxToDim(4)},
  low: {marginTop: pxToDim(10)},
  text: {flex: 1, fontSize: pxToDim(30), lineHeight: pxToDim(35), color: '#323232'},
});
