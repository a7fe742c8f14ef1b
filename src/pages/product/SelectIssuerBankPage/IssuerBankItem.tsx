/*
 * Draws one issuer as a checkbox, either as a bordered cell of a grid or as a row of a list. It
 * keeps no state: the parent passes `isSelected` and changes it when `onSelectedStateChanged`
 * reports a press.
 */
import {Image, Pressable, StyleSheet} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {adjustScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/** In the grid of common issuers. */
export const BANK_ITEM_TYPE_COMMON = 0;
/** In the list of all. */
export const BANK_ITEM_TYPE_NORMAL = 1;

type Props = {
  bank: {name: string};
  /**
   * One of the two constants above. Any value other than `BANK_ITEM_TYPE_COMMON` is drawn as a
   * row.
   */
  bankItemType: number;
  isSelected: boolean;
  onSelectedStateChanged: () => void;
};

export const IssuerBankItem = ({bank, bankItemType, isSelected, onSelectedStateChanged}: Props) => {
  const isCommon = bankItemType === BANK_ITEM_TYPE_COMMON;
  // Later styles win, so the selected ones must follow the base style to replace its colours. A
  // row shows a mark in both states, but a cell only when selected, and `selectedCell` then
  // spreads name and mark apart.
  return (
    <Pressable
      style={[
        isCommon ? styles.cell : styles.row,
        isSelected && styles.selected,
        isCommon && isSelected && styles.selectedCell,
      ]}
      onPress={onSelectedStateChanged}
      accessibilityRole="checkbox"
      aria-checked={isSelected}
    >
      <Text style={[isCommon ? styles.cellName : styles.name, isSelected && styles.selectedName]} numberOfLines={1}>
        {bank.name}
      </Text>
      {isCommon && !isSelected ? null : (
        <Image source={isSelected ? Images.selected : Images.unselected} style={isCommon && styles.cellMark} />
      )}
    </Pressable>
  );
};

/**
 * The names may shrink, so a long one is cut to its single line and leaves room for the mark.
 */
const styles = StyleSheet.create({
  cell: {
    width: 110 * adjustScale,
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: onePx,
    borderRadius: 4,
    borderColor: Colors.gray_D9D9D9,
  },
  selectedCell: {justifyContent: 'space-between', paddingHorizontal: 10, borderColor: Colors.blue_1379FF},
  row: {
    height: 46,
    paddingHorizontal: 15 * adjustScale,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Colors.white,
  },
  selected: {backgroundColor: Colors.white_F0F5FF},
  cellName: {flexShrink: 1, fontSize: 14 * adjustScale, color: Colors.black_333333},
  name: {flexShrink: 1, fontSize: 15, color: Colors.black_141414},
  selectedName: {color: Colors.blue_1379FF},
  cellMark: {width: 16, height: 16},
});
