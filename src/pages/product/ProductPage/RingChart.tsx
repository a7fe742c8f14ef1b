/*
 * Draws a ring chart on the left and a list of names with percentages on the right. Both are made
 * from the same rows, and a row's position alone links its mark in the list to a colour. The rows
 * are neither sorted nor added up here, so order and total are up to the caller.
 */
import {useMemo} from 'react';
import {StyleSheet, View} from 'react-native';
import {CustomEcharts} from '../../../commonView/CustomEcharts/CustomEcharts';
import {ringOption} from '../../../commonView/CustomEcharts/ringOption';
import {Colors} from '../../../core/Colors';
import {asWritten} from '../../../core/texts/money';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

/**
 * The list's marks start over after the seventh colour: the row at index 7 gets the first one
 * again.
 */
const colorArray = ['#0077FF', '#96D449', '#FD6A57', '#3FDEE4', '#C7CACD', '#FFB84D', '#C07736'];

type Props = {
  /** Shares in percent, in their order. */
  rows: {name: string; value: number}[];
  /**
   * In points, 22 if left out. The list grows with the number of rows, while the ring keeps its
   * height of 186.
   */
  rowHeight?: number;
};

/** Shares as a ring, with their names beside it. */
export const RingChart = ({rows, rowHeight = 22}: Props) => {
  // Depends on the array itself, not its contents: a caller that builds new rows at each render
  // has the option built again too.
  const option = useMemo(
    () =>
      ringOption(
        colorArray,
        rows.map(({value}) => value),
      ),
    [rows],
  );
  return (
    <View style={styles.chart}>
      {/* Touches go through the ring. Its web view would take them, and the screen couldn't be scrolled from here. */}
      <View style={styles.ring}>
        <CustomEcharts height={186} option={option} />
      </View>
      <View style={styles.names}>
        {rows.map(({name, value}, i) => (
          <View key={i} style={[styles.row, {height: rowHeight}]}>
            <View style={[styles.mark, {backgroundColor: colorArray[i % colorArray.length]}]} />
            <Text style={[styles.text, styles.name]} numberOfLines={1}>
              {name}
            </Text>
            <Text style={[styles.text, styles.value]}>{asWritten(value)}%</Text>
          </View>
        ))}
      </View>
    </View>
  );
};

/**
 * The percentages have a fixed width so that they line up below each other. The name takes what is
 * left and is cut to one line.
 */
const styles = StyleSheet.create({
  chart: {flexDirection: 'row', alignItems: 'center'},
  ring: {width: '45%', pointerEvents: 'none'},
  names: {flex: 1, paddingLeft: 12 * adjustScale},
  row: {flexDirection: 'row', alignItems: 'center'},
  mark: {width: 8 * adjustScale, height: 8 * adjustScale},
  text: {fontSize: 13, color: Colors.gray_9FA9BA},
  name: {flex: 1, marginLeft: 5 * adjustScale},
  value: {width: 60, paddingLeft: 8 * adjustScale},
});
