/*
 * Draws a row with a section's title and, when the section says that there is more, a button that
 * runs `onMore`. It keeps no state: both the title and `isMore` come from the `section` it is
 * given.
 */
import {Image, type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import type {SearchSection} from '../../core/products/searchSections';
import {Text} from '../../tessara/Text';

type Props = {section: SearchSection; style?: StyleProp<ViewStyle>; onMore: () => void};

/** Stands above what a search found of one kind, and leads to the rest of it. */
export const SearchSectionHeader = ({section: {title, isMore}, style, onMore}: Props) => (
  <View style={[styles.head, style]}>
    <Text style={styles.title}>{title}</Text>
    {isMore ? (
      <TouchableOpacity
        style={styles.more}
        accessibilityRole="button"
        accessibilityLabel={`更多${title}`}
        onPress={onMore}
      >
        <Text style={styles.moreText}>更多</Text>
        <Image source={Images.sentiment_entryinto} />
      </TouchableOpacity>
    ) : null}
  </View>
);

/**
 * The row has no padding on the right, because `more` brings its own 16. With its full height as
 * well, the button takes presses right up to the row's edge, not just on its text and arrow.
 */
const styles = StyleSheet.create({
  head: {
    height: 36,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Colors.white_FAFAFA,
  },
  title: {fontSize: 12, fontWeight: 'bold', color: Colors.black_262626},
  more: {height: '100%', paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 4},
  moreText: {fontSize: 12, color: Colors.gray_999999},
});
