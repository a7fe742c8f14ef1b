/*
 * Lays out a paper's questions as numbered circles in rows. The caller gives the state of each
 * question, the width and the number per row; from these follow the gaps, and a table turns each
 * state into colours and a spoken label. It keeps no state, so a tap only reports an index.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import type {SheetCell} from './answers';

const SIZE = 35;

/**
 * "open" and "outside" share one ground. Only the paler number and the label tell that a circle of
 * the second kind can't be pressed.
 */
const COLORS: Record<SheetCell, {ground: string; text: string; label: string}> = {
  right: {ground: '#CAEAD9', text: '#20BF6B', label: '答对'},
  wrong: {ground: '#F7D7D9', text: '#FC5C65', label: '答错'},
  answered: {ground: '#CBDCF7', text: '#1379FF', label: '已答'},
  open: {ground: '#EFF1F7', text: '#41475D', label: '未答'},
  outside: {ground: '#EFF1F7', text: '#C5CAD5', label: '不在错题中'},
};

type Props = {cells: readonly SheetCell[]; width: number; rowNum: number; onPress: (place: number) => void};

/** A circle for each question of a paper, numbered from 1. `onPress` gets the question's index, which begins at 0. */
export const AnswerSheetGrid = ({cells, width, rowNum, onPress}: Props) => {
  // Shares the free width among one gap before each circle and one behind the last. With a width
  // of 300 and 5 circles, (300 - 175) / 6 gives about 20.8, and no sixth circle fits into the
  // rest.
  const marginLeft = (width - SIZE * rowNum) / (rowNum + 1);
  return (
    <View style={[styles.grid, {width}]}>
      {cells.map((cell, i) => (
        <TouchableOpacity
          key={i}
          style={[styles.cell, {marginLeft, backgroundColor: COLORS[cell].ground}]}
          disabled={cell === 'outside'}
          accessibilityRole="button"
          accessibilityLabel={`第${i + 1}题，${COLORS[cell].label}`}
          onPress={() => onPress(i)}
        >
          <Text style={[styles.number, {color: COLORS[cell].text}]}>{i + 1}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  grid: {flexDirection: 'row', flexWrap: 'wrap'},
  cell: {
    width: SIZE,
    height: SIZE,
    marginTop: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
  },
  number: {fontSize: 14 * adjustScale},
});
