/*
 * Draws a row of equally wide cells, one per period, of which one is marked. The choice itself
 * belongs to the parent: a press only reports the period, and the mark moves when a new `selected`
 * comes in.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/**
 * The texts serve as label, key and value at once, so `periods` must not hold duplicates. If
 * `selected` isn't among them, no cell is marked.
 */
type Props = {periods: string[]; selected: string; onSelected: (period: string) => void};

/** Chooses the period over which the funds are compared. */
export const FundCyclePicker = ({periods, selected, onSelected}: Props) => (
  <View style={styles.bar}>
    {periods.map((period) => {
      // The marked cell is also disabled, so pressing it again doesn't report the same period a
      // second time.
      const isSelected = period === selected;
      return (
        <Pressable
          key={period}
          style={[styles.cell, isSelected && styles.selected]}
          disabled={isSelected}
          accessibilityRole="radio"
          aria-checked={isSelected}
          onPress={() => onSelected(period)}
        >
          <Text style={[styles.text, isSelected && styles.selectedText]}>{period}</Text>
        </Pressable>
      );
    })}
  </View>
);

/**
 * The thin lines between the cells are the bar's own background, which shows through the gap of
 * `onePx`.
 */
const styles = StyleSheet.create({
  bar: {
    height: 45,
    flexDirection: 'row',
    gap: onePx,
    borderTopWidth: onePx,
    borderBottomWidth: onePx,
    borderColor: Colors.gray_E1E3EC,
    backgroundColor: Colors.gray_E1E3EC,
  },
  cell: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.gray_F5F5F7},
  selected: {backgroundColor: Colors.blue_1379FF},
  text: {fontSize: 14, color: Colors.gray_798999},
  selectedText: {color: Colors.white},
});
