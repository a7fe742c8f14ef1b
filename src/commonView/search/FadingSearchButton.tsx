import {Animated, Image, StyleSheet, TouchableOpacity} from 'react-native';
import {Images} from '../../core/Images';

type Props = {
  /** How far the search field at the top of the page has scrolled away. */
  opacity: Animated.Value;
  onPress: () => void;
};

/** A search button in the title bar, which appears while the search field scrolls away with the page. */
export const FadingSearchButton = ({opacity, onPress}: Props) => (
  <Animated.View style={{opacity}}>
    <TouchableOpacity style={styles.button} accessibilityRole="button" accessibilityLabel="搜索" onPress={onPress}>
      <Image source={Images.searchButton_black} />
    </TouchableOpacity>
  </Animated.View>
);

const styles = StyleSheet.create({button: {width: 48, height: 44, alignItems: 'center', justifyContent: 'center'}});
