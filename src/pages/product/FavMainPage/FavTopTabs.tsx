/*
 * Draws two page titles as tabs and animates their font sizes when the other one is pressed. The
 * selection lives here and starts at the first title; the parent hears of a change through
 * `pressTab` but can't set it.
 */
import {useRef, useState} from 'react';
import {Animated, Easing, Pressable, StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {AnimatedText} from '../../../tessara/Text';

const TITLES = ['产品', '组合'];
const LARGE = 24;
const SMALL = 16;

/** The names of the tab's two pages. The name of the page in sight is larger. */
export const FavTopTabs = ({pressTab}: {pressTab: (index: number) => void}) => {
  const [selected, select] = useState(0);
  // The ref keeps the same animated values over all renders. New ones would jump to the starting
  // sizes whenever `selected` changes.
  const sizes = useRef(TITLES.map((_, i) => new Animated.Value(i === 0 ? LARGE : SMALL))).current;

  const press = (index: number) => {
    if (index === selected) {
      return;
    }
    select(index);
    pressTab(index);
    // Both titles change at once: pressing index 1 takes the first from 24 to 16 and the second
    // from 16 to 24. Font size is beyond the native driver.
    Animated.parallel(
      sizes.map((size, i) =>
        Animated.timing(size, {
          toValue: i === index ? LARGE : SMALL,
          duration: 200,
          easing: Easing.linear,
          useNativeDriver: false,
        }),
      ),
    ).start();
  };

  return (
    <View style={styles.tabs} accessibilityRole="tablist">
      {TITLES.map((title, index) => (
        <Pressable
          key={title}
          style={styles.tab}
          accessibilityRole="tab"
          aria-selected={index === selected}
          onPress={() => press(index)}
        >
          <AnimatedText style={[styles.title, index === selected && styles.selected, {fontSize: sizes[index]}]}>
            {title}
          </AnimatedText>
        </Pressable>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  tabs: {alignSelf: 'stretch', flexDirection: 'row', gap: 22},
  tab: {justifyContent: 'center'},
  title: {color: Colors.black_323232},
  selected: {fontWeight: 'bold'},
});
