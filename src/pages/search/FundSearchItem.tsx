/*
 * Draws one row with a product's name, code and tick, and keeps no state of its own. A press hands
 * the product and the opposite of `isSelected` to the parent, and the tick moves only when the
 * parent renders the row again with the new value. While `canChangeSelectedState` is false,
 * presses do nothing, but the tick still shows.
 */
import {StyleSheet, TouchableOpacity} from 'react-native';
import type {SearchHit} from '../../core/api/products';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Icon} from '../../tessara/Icon';
import {Text} from '../../tessara/Text';

/**
 * With `isSelected` true, a press calls `onSelectedStateChanged(fund, false)`.
 */
type Props = {
  fund: SearchHit;
  isSelected: boolean;
  canChangeSelectedState: boolean;
  onSelectedStateChanged: (fund: SearchHit, isSelected: boolean) => void;
};

/** A found product that can be ticked. */
export const FundSearchItem = ({fund, isSelected, canChangeSelectedState, onSelectedStateChanged}: Props) => (
  <TouchableOpacity
    style={[styles.row, isSelected && styles.selectedRow]}
    disabled={!canChangeSelectedState}
    accessibilityRole="checkbox"
    aria-checked={isSelected}
    onPress={() => onSelectedStateChanged(fund, !isSelected)}
  >
    <Text style={[styles.text, isSelected && styles.selectedText]} numberOfLines={1}>
      {fund.name}({fund.code})
    </Text>
    <Icon source={isSelected ? Images.selected : Images.unselected} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {height: 46, paddingHorizontal: 15, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  selectedRow: {backgroundColor: Colors.white_EDF2F9},
  text: {flex: 1, fontSize: 15, color: Colors.black_141414},
  selectedText: {color: Colors.blue_1379FF},
});
