import {type StyleProp, StyleSheet, type TextStyle, TouchableOpacity, type ViewStyle} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Icon} from '../../tessara/Icon';
import {Text} from '../../tessara/Text';
import {everyTap} from '../../tessara/tapPairs';

export const SORT_TYPE_ASC = 'ASC';
export const SORT_TYPE_DES = 'DESC';
export type SortOrder = typeof SORT_TYPE_ASC | typeof SORT_TYPE_DES;

const arrows = {[SORT_TYPE_ASC]: 'ascending', [SORT_TYPE_DES]: 'descending'} as const;
const meanings = {[SORT_TYPE_ASC]: '升序', [SORT_TYPE_DES]: '降序'};

type Props = {
  title: string;
  /** Only set while the list is sorted by this column. */
  order?: SortOrder | null;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** The title of a column by which a list can be sorted, with an arrow. */
export const SortCell = ({title, order, onPress, style, textStyle}: Props) => (
  <TouchableOpacity
    style={[styles.cell, style]}
    accessibilityRole="button"
    accessibilityLabel={order ? `${title} ${meanings[order]}` : title}
    onPress={everyTap(onPress)}
  >
    <Text style={[styles.title, textStyle]} numberOfLines={2}>
      {title}
    </Text>
    <Icon source={Images[order ? arrows[order] : 'unsort']} />
  </TouchableOpacity>
);

/** A press on the sorted column turns its order over; any other column begins with its greatest. */
export const nextOrder = (order?: SortOrder | null): SortOrder =>
  order === SORT_TYPE_DES ? SORT_TYPE_ASC : SORT_TYPE_DES;

const styles = StyleSheet.create({
  cell: {alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  title: {flexShrink: 1, fontSize: 12, color: Colors.gray_999999},
});
