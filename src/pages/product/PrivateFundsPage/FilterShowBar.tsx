import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type FilterShowItem = {
  text: string;
  /** Whether the item is highlighted: a plain item while it applies to the list, an expandable one while its options are open. */
  isCurrent: boolean;
  canExpand?: boolean;
  onPress: () => void;
};

/** The bar above a list. It tells what the list shows, and a tap on an item changes that. */
export const FilterShowBar = ({items}: {items: FilterShowItem[]}) => (
  <View style={styles.bar}>
    {items.map(({text, isCurrent, canExpand, onPress}) => (
      <TouchableOpacity
        key={text}
        style={styles.item}
        accessibilityRole="button"
        aria-expanded={canExpand ? isCurrent : undefined}
        aria-selected={canExpand ? undefined : isCurrent}
        onPress={onPress}
      >
        <Text style={[styles.text, isCurrent && styles.current]} numberOfLines={1}>
          {text}
        </Text>
        {canExpand ? <Image source={isCurrent ? Images.showexpand_top : Images.showexpand_bottom} /> : null}
      </TouchableOpacity>
    ))}
  </View>
);

const styles = StyleSheet.create({
  bar: {height: 46 * adjustScale, flexDirection: 'row', backgroundColor: Colors.white},
  item: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  text: {flexShrink: 1, fontSize: 14, color: Colors.black_323232},
  current: {color: Colors.blue_1379FF},
});
