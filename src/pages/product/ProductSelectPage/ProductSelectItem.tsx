/*
 * Draws one row of a product list with a tick icon at its right end. The row holds no state:
 * whether it is ticked and whether the selection is full come in as props, and a press only calls
 * `onPress`.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {Icon} from '../../../tessara/Icon';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import type {ComparableKind, SelectableProduct} from '../comparableProducts';

type Props = {
  data: SelectableProduct;
  type: ComparableKind;
  isSelected: boolean;
  /** No more products can be selected. */
  banSelect: boolean;
  onPress: () => void;
};

/** A product that can be ticked. A fund has its code beside the name. */
export const ProductSelectItem = ({data: {name, code}, type, isSelected, banSelect, onPress}: Props) => {
  // A fund gets a row 45 high with its name on one line. Other products get 60, which leaves room
  // for a name of two lines.
  const isFund = type === '基金';
  // A ticked row keeps its black text when the selection is full, as it can still be unticked.
  // Grey rows stay pressable, so the owner has to refuse them.
  const text = [styles.text, banSelect && !isSelected && styles.banned];
  return (
    <Pressable
      style={({pressed}) => [styles.row, {height: isFund ? 45 : 60}, pressed && styles.pressed]}
      accessibilityRole="checkbox"
      aria-checked={isSelected}
      aria-label={name}
      onPress={onPress}
    >
      <Text style={[text, styles.name]} numberOfLines={isFund ? 1 : 2}>
        {name}
      </Text>
      {isFund ? <Text style={text}>({code})</Text> : null}
      <View style={styles.rest} />
      <Icon source={isSelected ? Images.selected : Images.unselected} />
    </Pressable>
  );
};

/**
 * `name` may shrink while `rest` keeps at least 16 free before the icon, so a long name is cut
 * instead of pushing the icon out.
 */
const styles = StyleSheet.create({
  row: {
    marginLeft: 15,
    paddingRight: 15,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  pressed: {backgroundColor: Colors.white_FAFAFA},
  text: {fontSize: 15, color: Colors.black_24211F},
  banned: {color: Colors.gray_999999},
  name: {flexShrink: 1},
  rest: {flexGrow: 1, minWidth: 16},
});
