import {StyleSheet, View} from 'react-native';
import {BullAndBear} from '../../charts/BullAndBear';
import {figureOf} from '../../charts/figures';
import {RATINGS} from '../../charts/textCards';
import {wordsOf} from '../../language/texts';
import {pxToDim, UNIFORM_MARGIN} from '../../language/VALayoutUtils';
import type {ComponentProps} from './ComponentAnswer';

/** The rating for a value from 0 to 1. Without a value it is the middle one. */
const ratingOf = (part = 0.5) => RATINGS[Math.max(0, Math.min(RATINGS.length - 1, Math.floor(part * RATINGS.length)))];

/** What to do with a stock, from selling to buying. */
export const SegmentContainer = ({component: {data}}: ComponentProps) => {
  const {label, per} = data?.index ?? {};
  const part = figureOf(per);
  return (
    <View style={styles.segment}>
      <BullAndBear score={part === undefined ? part : 100 * part} text={wordsOf(label) ?? ratingOf(part) ?? ''} />
    </View>
  );
};

const styles = StyleSheet.create({
  segment: {marginVertical: UNIFORM_MARGIN, paddingHorizontal: pxToDim(32)},
});
