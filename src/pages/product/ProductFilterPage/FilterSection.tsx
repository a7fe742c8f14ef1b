/*
 * Lays out one part of the filter page: a grey gap, a heading row, an optional slot and a wrapping
 * box for chips. The sections for types, areas and issuers fill it with their own contents, so a
 * change of spacing here reaches all three.
 */
import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {VerticalSeparator} from '../../../commonView/labels/VerticalSeparator';
import {Colors} from '../../../core/Colors';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

type Props = {
  title: string;
  /** At the right of the title. */
  control?: ReactNode;
  /** Between the title and the chips. */
  top?: ReactNode;
  /**
   * Comes after the shared style and can override its gaps and padding. A false value changes
   * nothing, so a caller may pass a condition.
   */
  chipsStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A part of the filter: its title, and chips in rows. */
export const FilterSection = ({title, control, top, chipsStyle, children}: Props) => (
  <>
    <VerticalSeparator height={10} backgroundColor={Colors.gray_F5F5F7} />
    <View style={styles.heading}>
      <Text style={styles.title}>{title}</Text>
      {control}
    </View>
    {top}
    <View style={[styles.chips, chipsStyle]}>{children}</View>
  </>
);

/**
 * The chips are padded at the left but not at the right. A chip that fills the row has to bring
 * its own right margin.
 */
const styles = StyleSheet.create({
  heading: {
    height: 48,
    paddingLeft: 15 * adjustScale,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: {fontSize: 15, fontWeight: '500', color: Colors.black_262626},
  chips: {
    paddingLeft: 15 * adjustScale,
    paddingBottom: 18,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 7.5 * adjustScale,
    rowGap: 13,
  },
});
