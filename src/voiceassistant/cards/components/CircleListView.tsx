import {ScrollView, StyleSheet} from 'react-native';
import {txtIsUndefined} from '../../../core/texts/fields';
import {pxToDim} from '../../language/VALayoutUtils';
import {TopBottomView} from '../diagnosis/TopBottomView';
import {recordsOf} from '../partRecord';
import type {ComponentProps} from './ComponentAnswer';

const LEAST = 4;

/** Key figures in rings, side by side. Fewer than four aren't shown; what doesn't fit is scrolled to. */
export const CircleListView = ({component: {data}}: ComponentProps) => {
  const badges = recordsOf(data);
  return badges.length < LEAST ? null : (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {badges.map(({label, name, nameColor}, i) => (
        <TopBottomView
          // biome-ignore lint/suspicious/noArrayIndexKey: a badge is its place.
          key={i}
          label={String(txtIsUndefined(label))}
          text={String(txtIsUndefined(name))}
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
    gap: pxToDim(4),
    paddingVertical: pxToDim(24),
    paddingHorizontal: pxToDim(32),
  },
});
