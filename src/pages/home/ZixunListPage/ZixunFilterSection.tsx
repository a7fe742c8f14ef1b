import {type LayoutChangeEvent, Pressable, StyleSheet, View} from 'react-native';
import type {ZixunTag} from '../../../core/GlobalData';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type ChipProps = {tag: ZixunTag; onPress: () => void};

/** A tag that can be chosen in the filter. A tag without a name leaves its place empty. */
export const FilterChip = ({tag: {name, checked}, onPress}: ChipProps) =>
  name ? (
    <Pressable
      style={[styles.chip, checked && styles.chosen]}
      onPress={onPress}
      accessibilityRole="checkbox"
      aria-checked={Boolean(checked)}
    >
      <Text style={[styles.name, checked && styles.chosenName]} numberOfLines={1}>
        {name}
      </Text>
    </Pressable>
  ) : (
    <View style={styles.gap} />
  );

type Props = {tag: ZixunTag; onPress: (child: ZixunTag) => void; onLayout: (event: LayoutChangeEvent) => void};

/** A tag with its sub-tags. */
export const ZixunFilterSection = ({tag, onPress, onLayout}: Props) => (
  <View style={styles.section} onLayout={onLayout}>
    <Text style={styles.heading}>{tag.name}</Text>
    <View style={styles.chips}>
      {(tag.children_tag ?? []).map((child, index) => (
        <View key={child.id ?? `${child.name} ${index}`} style={styles.cell}>
          <FilterChip tag={child} onPress={() => onPress(child)} />
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  chip: {
    height: 32,
    paddingHorizontal: 4,
    borderRadius: 4,
    borderWidth: onePx,
    borderColor: '#F5F6F8',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#F5F6F8',
  },
  chosen: {borderColor: '#1379ff', backgroundColor: '#F0F6FF'},
  name: {fontSize: 13, color: '#333849'},
  chosenName: {color: '#1379ff'},
  gap: {height: 32},
  section: {paddingTop: 16, paddingLeft: 12},
  heading: {paddingHorizontal: 8, fontSize: 14, fontWeight: '500', color: '#1b1b28'},
  chips: {maxWidth: 248, flexDirection: 'row', flexWrap: 'wrap'},
  cell: {width: '50%', marginTop: 12, paddingHorizontal: 8},
});
