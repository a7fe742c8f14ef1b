/*
 * Shows questions as a strip of cards that snaps into place, above a row of numbered pills. The
 * scroll position leads: scrolling sets `current`, and pressing a pill just scrolls the strip,
 * which then moves the highlight.
 */
import {useEffect, useRef, useState} from 'react';
import {ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions, View} from 'react-native';
import type {Terminology} from '../../../core/api/lifeCurve';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';
import {checkModuleName} from './topics';

type Props = {topics: Terminology[]; onPress: (topic: Terminology) => void};

/**
 * Used both in the style and in `step`. If the two differed, snapping would be further off with
 * each card.
 */
const GAP = 10;

/** What the manager could ask the client next. */
export const TopicCarousel = ({topics, onPress}: Props) => {
  const [current, setCurrent] = useState(0);
  const strip = useRef<ScrollView>(null);
  // The 59 are the padding of 15, the gap of 10 and 34 for the edge of the next card. A window 375
  // wide gives cards of 316.
  const width = useWindowDimensions().width - 59;
  // The distance from one card's start to the next, 326 in that window.
  const step = width + GAP;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new window width moves the current card away.
  useEffect(() => strip.current?.scrollTo({x: current * step, animated: false}), [step]);
  // Rounding moves the highlight halfway between two cards. It also makes the last card reachable:
  // the strip ends 29 short of that card's full offset. With two cards of 316 it stops at 297, and
  // 297 / 326 still rounds to 1.
  return (
    <>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={step}
        decelerationRate="fast"
        scrollEventThrottle={50}
        onScroll={({nativeEvent}) => setCurrent(Math.round(nativeEvent.contentOffset.x / step))}
        contentContainerStyle={styles.cards}
      >
        {topics.map((topic, i) => (
          <TouchableOpacity
            key={i}
            style={[styles.card, {width}]}
            accessibilityRole="button"
            onPress={() => onPress(topic)}
          >
            <Text style={styles.question} numberOfLines={2}>
              {topic.terminology}
            </Text>
            <Text style={styles.caption} numberOfLines={1}>
              {checkModuleName(topic.module_name)} &gt;
            </Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
      <View style={styles.pills}>
        {topics.map((_, i) => (
          <TouchableOpacity
            key={i}
            style={[styles.pill, i === current && styles.wide]}
            hitSlop={{top: 12, bottom: 12}}
            accessibilityRole="button"
            accessibilityLabel={`问题${i + 1}`}
            aria-selected={i === current}
            onPress={() => strip.current?.scrollTo({x: i * step})}
          >
            <Text style={[styles.number, i === current && styles.chosen]}>
              {i === current ? `问题${i + 1}` : i + 1}
            </Text>
          </TouchableOpacity>
        ))}
      </View>
    </>
  );
};

/**
 * `wide` must come after `pill` in the list of styles to replace its width and colour. The chosen
 * pill needs the room for its longer label.
 */
const styles = StyleSheet.create({
  cards: {paddingHorizontal: 15, gap: GAP},
  card: {
    height: 100,
    padding: 15,
    justifyContent: 'space-between',
    borderRadius: 8,
    backgroundColor: Colors.white_F0F5FF,
  },
  question: {fontSize: 15, lineHeight: 22, color: Colors.black_262626},
  caption: {fontSize: 12, textAlign: 'right', color: Colors.blue_3377FF},
  pills: {flexDirection: 'row', justifyContent: 'center', gap: 8, marginVertical: 16},
  pill: {
    width: 24,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: Colors.gray_F1F2F5,
  },
  wide: {width: 44, backgroundColor: Colors.blue_3377FF},
  number: {fontSize: 11, color: Colors.gray_9FA9BA},
  chosen: {color: Colors.white},
});
