/*
 * Draws a bar with a back button on the left, touching segments in the middle and optional content
 * on the right. The bar keeps no state: a press passes the segment's index to `onSelected`, and
 * the look changes only when the owner gives a new `selected`. Both side areas are positioned
 * absolutely, so their widths don't push the segments off centre.
 */
import type {ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {BelowStatusBar} from '../../tessara/BelowStatusBar';
import {adjustScale, onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';

type Props = {
  titles: string[];
  /**
   * An index into `titles`. With a value outside them, no segment is highlighted and all can be
   * pressed.
   */
  selected: number;
  onSelected: (index: number) => void;
  goBack: () => void;
  itemWidth?: number;
  right?: ReactNode;
};

/** A title bar whose title chooses between two lists. */
export const SegmentBar = ({titles, selected, onSelected, goBack, itemWidth = 115, right}: Props) => (
  <BelowStatusBar height={44} style={styles.bar}>
    <TouchableOpacity style={styles.back} accessibilityRole="button" accessibilityLabel="返回" onPress={goBack}>
      <Image source={Images.icon_back} />
    </TouchableOpacity>
    <View style={styles.segments} accessibilityRole="tablist">
      {titles.map((title, i) => {
        // The selected segment is also disabled, so `onSelected` hears only of changes. The titles
        // serve as keys and must differ from each other. Index 0 gets the rounded corners on the
        // left and any other index those on the right, which suits two titles.
        const isSelected = i === selected;
        return (
          <TouchableOpacity
            key={title}
            style={[
              styles.segment,
              {width: itemWidth},
              isSelected && styles.selected,
              i === 0 ? styles.first : styles.last,
            ]}
            accessibilityRole="tab"
            aria-selected={isSelected}
            disabled={isSelected}
            onPress={() => onSelected(i)}
          >
            <Text style={[styles.text, isSelected && styles.selectedText]}>{title}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
    <View style={styles.right}>{right}</View>
  </BelowStatusBar>
);

/**
 * Used as padding, not as a margin, so that this strip along the edge belongs to the back button's
 * touch area.
 */
const EDGE = 16 * adjustScale;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
    backgroundColor: Colors.white,
  },
  back: {position: 'absolute', left: 0, bottom: 0, height: 44, paddingHorizontal: EDGE, justifyContent: 'center'},
  right: {position: 'absolute', right: 0, bottom: 0, height: 44, paddingHorizontal: EDGE, justifyContent: 'center'},
  segments: {flexDirection: 'row'},
  segment: {
    height: 33,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: onePx,
    borderColor: '#cfd1d6',
  },
  first: {borderTopLeftRadius: 4, borderBottomLeftRadius: 4},
  last: {borderTopRightRadius: 4, borderBottomRightRadius: 4},
  selected: {borderColor: '#2e69e7', backgroundColor: '#2e69e7'},
  text: {fontSize: 14, color: '#828894'},
  selectedText: {color: Colors.white},
});
