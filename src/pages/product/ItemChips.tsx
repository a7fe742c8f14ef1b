/*
 * Draws a grid of checkboxes, one for each entry of `defaultItems`. It keeps no state: the caller
 * owns `choice`, and a press only reports the item's index, so adding, removing or refusing it is
 * up to the caller.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {adjustScale, onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {defaultItems, type ItemChoice} from './comparisonItems';

type Props = {choice: ItemChoice; onPress: (item: number) => void};

/** All items by which bank products can be compared, three in a row. */
export const ItemChips = ({choice, onPress}: Props) => (
  <View style={styles.grid}>
    {defaultItems.map((title, item) => {
      // `choice` holds positions in `defaultItems` and not titles, so reordering that array
      // changes what a given choice means.
      const isChosen = choice.includes(item);
      return (
        <Pressable
          key={title}
          style={[styles.chip, isChosen && styles.chosen]}
          accessibilityRole="checkbox"
          aria-checked={isChosen}
          onPress={() => onPress(item)}
        >
          <Text style={[styles.text, isChosen && styles.chosenText]}>{title}</Text>
        </Pressable>
      );
    })}
  </View>
);

/**
 * The chip's basis of 26% makes the rows: four would need 104% of the width, so the fourth wraps,
 * and `flexGrow` stretches the three to fill the row. A last row with fewer chips gets wider ones.
 */
const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 27.25 * adjustScale,
    rowGap: 10,
    paddingVertical: 12,
    paddingHorizontal: 19.25 * adjustScale,
  },
  chip: {
    flexGrow: 1,
    flexBasis: '26%',
    minWidth: 90 * adjustScale,
    height: 35,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: onePx,
    borderRadius: 4,
    borderColor: Colors.gray_EFEFEF,
  },
  chosen: {borderColor: Colors.blue_1379FF, backgroundColor: Colors.blue_1379FF},
  text: {fontSize: 14 * adjustScale, color: Colors.gray_999999},
  chosenText: {color: Colors.white},
});
