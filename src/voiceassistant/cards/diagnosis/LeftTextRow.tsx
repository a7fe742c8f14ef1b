import {StyleSheet, View} from 'react-native';
import {isIPhone} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {isContainNumAndLetter} from '../../language/texts';
import {onePx, pxToDim} from '../../language/VALayoutUtils';
import {plainText} from '../news/news';

/** A comment behind a tag that tells what it is about. */
export const LeftTextRow = ({leftText, text}: {leftText?: unknown; text?: unknown}) => {
  const comment = plainText(text);
  // Lines that hold Chinese characters only stand lower on iPhones.
  const isLow = isIPhone && !isContainNumAndLetter(comment);
  return (
    <View style={styles.row}>
      {leftText ? (
        <View style={[styles.tag, isLow && styles.low]}>
          <Text style={styles.label}>{plainText(leftText)}</Text>
        </View>
      ) : null}
      {comment ? (
        <Text style={styles.text} numberOfLines={3}>
          {comment}
        </Text>
      ) : null}
    </View>
  );
};

const ORANGE = '#ff801a';

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: pxToDim(16)},
  tag: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: pxToDim(70),
    height: pxToDim(28),
    marginTop: pxToDim(4),
    paddingHorizontal: pxToDim(4),
    borderWidth: onePx,
    borderColor: ORANGE,
  },
  low: {marginTop: pxToDim(10)},
  label: {fontSize: pxToDim(20), color: ORANGE},
  text: {flex: 1, fontSize: pxToDim(30), lineHeight: pxToDim(35), color: '#323232'},
});
