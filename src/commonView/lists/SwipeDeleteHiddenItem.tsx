import {useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {adjustScale} from '../../tessara/ScreenMetrics';
import type {RowMap} from '../../tessara/SwipeListView';
import {Text} from '../../tessara/Text';

const WIDTH = 75;
const WIDE = 150;

export type HiddenDeleteProps<Item> = {
  data: {item: Item; index: number};
  rowMap: RowMap;
  onRowDelete: (item: Item) => void;
};

/** The first press opens the row further, by `width`, and asks whether to delete it. The second one deletes it. */
export const useDeleteTwice = <Item,>(
  {data: {item, index}, rowMap, onRowDelete}: HiddenDeleteProps<Item>,
  width: number,
) => {
  const [isAsking, setIsAsking] = useState(false);

  const press = () => {
    const row = rowMap[index];
    if (isAsking) {
      row?.closeRow();
      onRowDelete(item);
      return;
    }
    row?.setOnRowClose(() => {
      row.updateRightOpenValue(0);
      setIsAsking(false);
    });
    row?.manuallySwipeRow(-width);
    row?.updateRightOpenValue(-width);
    setIsAsking(true);
  };

  return {isAsking, press};
};

/** The button behind a row that was swiped open by 75. It deletes at the second press. */
export const SwipeDeleteHiddenItem = <Item,>(props: HiddenDeleteProps<Item>) => {
  const {isAsking, press} = useDeleteTwice(props, WIDE);
  return (
    <View style={styles.row}>
      <TouchableOpacity
        style={[styles.button, {width: isAsking ? WIDE : WIDTH}]}
        accessibilityRole="button"
        onPress={press}
      >
        <Text style={styles.text}>{isAsking ? '确定删除' : '删除'}</Text>
      </TouchableOpacity>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {flex: 1, alignItems: 'flex-end', backgroundColor: Colors.red_FF3D33},
  button: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  text: {fontSize: 16 * adjustScale, color: Colors.white},
});
