/*
 * Draws a rounded bar with an icon and a text that can be pressed but not typed in. A press
 * anywhere on it runs `onPress`, and the owner decides there what opens.
 */
import {Image, type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Text} from '../../tessara/Text';

type Props = {placeholder: string; style?: StyleProp<ViewStyle>; onPress: () => void};

/** Looks like a search field, and opens the search. */
export const SearchBox = ({placeholder, style, onPress}: Props) => (
  <TouchableOpacity
    style={[styles.box, style]}
    accessibilityRole="search"
    accessibilityLabel={placeholder}
    onPress={onPress}
  >
    <Image source={Images.client_searchIcon} />
    <Text style={styles.text}>{placeholder}</Text>
  </TouchableOpacity>
);

/**
 * The radius is half the height (36 / 2 = 18), which makes both ends half circles. Change the two
 * together.
 */
const styles = StyleSheet.create({
  box: {
    height: 36,
    marginHorizontal: 16,
    marginVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 18,
    backgroundColor: Colors.gray_EBEBEB,
  },
  text: {fontSize: 14, color: Colors.gray_999999},
});
