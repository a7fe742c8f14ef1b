/*
 * Draws a strip of periods, with a button that switches between two groups if there are several.
 * The group and the chosen periods belong to the parent, and every press only reports to
 * `onChoose`. The bar itself keeps nothing but measurements: the width of the strip and the place
 * of each chip, from which an effect works out how far to scroll.
 */
import {useEffect, useRef, useState} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import type {PeriodGroup} from './periods';

/**
 * Also the distance by which the page shifts the bar to hide it, so the style below must use this
 * same value.
 */
export const PERIOD_BAR_HEIGHT = 49;

type Props = {
  /**
   * At most two: the switch computes the other group as `1 - group`, which a third could never be
   * reached by.
   */
  groups: PeriodGroup[];
  /** The group that is shown. */
  group: number;
  /** The chosen period of each group. */
  chosen: number[];
  /**
   * Called for a switch of group as well, then with the period that was last chosen there.
   */
  onChoose: (group: number, place: number) => void;
};

/** The bar below a table in which the user chooses its period. */
export const FundPeriodBar = ({groups, group, chosen, onChoose}: Props) => {
  const strip = useRef<ScrollView>(null);
  // 0 until the first layout, and the effect doesn't scroll before that.
  const [width, setWidth] = useState(0);
  // A ref, because storing a measurement must not cause a render. After a switch of group, the new
  // chips overwrite the old places by index.
  const places = useRef<{x: number; width: number}[]>([]);
  const {name = '', data = []} = groups[group] ?? {};
  const current = chosen[group] ?? 0;

  // Scrolls the chosen period to the middle, if the strip is long enough.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another group has other places.
  useEffect(() => {
    // The delay gives the chips time to report their layout, as right after a switch the places
    // may still be those of the other group.
    const timer = setTimeout(() => {
      const place = places.current[current];
      if (place && width > 0) {
        // A chip at x 300 with width 80 in a strip 240 wide scrolls to 300 + 40 - 120 = 220. One
        // at x 8 with width 60 would give -82, so it stays at 0.
        strip.current?.scrollTo({x: Math.max(0, place.x + place.width / 2 - width / 2), animated: true});
      }
    }, 100);
    // A newer choice cancels a scroll that is still waiting, as does unmounting.
    return () => clearTimeout(timer);
  }, [current, group, width]);

  return (
    <View style={styles.bar}>
      {groups.length > 1 ? (
        <TouchableOpacity
          style={styles.switch}
          accessibilityRole="button"
          onPress={() => onChoose(1 - group, chosen[1 - group] ?? 0)}
        >
          <Image source={Images.qiehuan} />
          <Text style={styles.switchText}>{name}</Text>
        </TouchableOpacity>
      ) : null}
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={[styles.chips, data.length === 2 && styles.halves]}
        onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}
      >
        {data.map(({title, id}, i) => (
          <TouchableOpacity
            key={id}
            style={[styles.chip, data.length === 2 && styles.half, i === current && styles.chosen]}
            accessibilityRole="radio"
            aria-checked={i === current}
            onLayout={({nativeEvent}) => {
              // Measured within the scrolled content, so the value doesn't depend on how far the
              // strip is scrolled.
              places.current[i] = nativeEvent.layout;
            }}
            onPress={() => i !== current && onChoose(group, i)}
          >
            <Text style={[styles.text, i === current && styles.chosenText]}>{title}</Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
    </View>
  );
};

/**
 * Exactly two periods share the whole strip: `halves` lets the content grow to the strip's width,
 * and `half` divides it equally. Otherwise the chips keep their own width and scroll.
 */
const styles = StyleSheet.create({
  bar: {
    height: PERIOD_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_E1E3EC,
  },
  switch: {height: '100%', paddingLeft: 15, paddingRight: 8, flexDirection: 'row', alignItems: 'center', gap: 4},
  switchText: {fontSize: 13, color: Colors.black_262626},
  chips: {paddingHorizontal: 8, alignItems: 'center', gap: 8},
  halves: {flexGrow: 1, paddingHorizontal: 15},
  chip: {
    height: 30,
    paddingHorizontal: 12,
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Colors.gray_F5F5F7,
  },
  half: {flex: 1, alignItems: 'center'},
  chosen: {backgroundColor: Colors.blue_EBF3FF},
  text: {fontSize: 13, color: Colors.black_262626},
  chosenText: {color: Colors.blue_3377FF},
});
