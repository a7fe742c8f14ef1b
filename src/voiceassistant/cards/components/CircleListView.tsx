/*
 * Draws a row of rings from a list of records and decides by their number and the width of the
 * card whether they spread out or scroll.
 */
import {ScrollView, StyleSheet} from 'react-native';
import {recordsOf} from '../../../core/texts/json';
import {wordsOf} from '../../language/texts';
import {pxToDim, useCardWidth} from '../../language/VALayoutUtils';
import {RING, TopBottomView} from '../diagnosis/TopBottomView';
import type {ComponentProps} from './ComponentAnswer';

const LEAST = 4;
const INSET = pxToDim(32);

/** Key figures in rings, side by side. Fewer than four aren't shown; what doesn't fit is scrolled to. */
export const CircleListView = ({component: {data}}: ComponentProps) => {
  const width = useCardWidth();
  const badges = recordsOf(data);
  // Counts the rings alone, without gaps and padding. Rings that fit share the free room through
  // `space-between`, which works because the content grows to the full width. Rings that don't fit
  // have no room to share and get a fixed gap instead.
  const isTooLong = badges.length * RING > width;
  return badges.length < LEAST ? null : (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={[styles.row, isTooLong && styles.long]}
    >
      {badges.map(({label, name, nameColor}, i) => (
        <TopBottomView
          key={i}
          label={wordsOf(label) ?? '--'}
          text={wordsOf(name) ?? '--'}
          color={nameColor || undefined}
        />
      ))}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    justifyContent: 'space-between',
    paddingVertical: pxToDim(24),
    paddingHorizontal: INSET,
  },
  long: {gap: pxToDim(32)},
});
