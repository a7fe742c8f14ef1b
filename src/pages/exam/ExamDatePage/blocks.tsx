/*
 * Builds the pieces of a timetable page: numbered headings, paragraphs and table rows. They are
 * plain functions that return elements, not components, so they set the keys that React needs in a
 * list themselves.
 */
import {StyleSheet, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';

// What both timetables are built from.

export const renderTitle = (number: number, text: string) => (
  <View style={styles.heading}>
    <View style={styles.circle}>
      <Text style={styles.number}>{number}</Text>
    </View>
    <Text style={styles.title}>{text}</Text>
  </View>
);

/**
 * The text is its own key, so a list must not hold the same paragraph twice.
 */
export const renderContent = (text: string) => (
  <Text key={text} style={styles.paragraph}>
    {text}
  </Text>
);

/** How the width is shared among the four columns. */
const WEIGHTS = [0.3, 0.4, 0.4, 0.3];

/**
 * The first cell is the key and must differ from row to row. The weights add up to 1.4, so the
 * first column gets 0.3 / 1.4, about 21% of the width. A fifth cell would get no share.
 */
export const renderRow = (texts: string[], isHeader: boolean) => (
  <View key={texts[0]} style={[styles.row, isHeader && styles.header]}>
    {texts.map((text, i) => renderCell(WEIGHTS[i] ?? 0, text, isHeader, i))}
  </View>
);

/**
 * `headerCell` comes after `cell`, so that its font size of 10 replaces the 9.
 */
export const renderCell = (flex: number, text: string, isHeader: boolean, key?: number) => (
  <Text key={key} style={[styles.cell, isHeader && styles.headerCell, {flex}]}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  heading: {flexDirection: 'row', alignItems: 'center', gap: 8},
  circle: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: Colors.blue_1379FF,
  },
  number: {fontSize: 14 * adjustScale, color: Colors.white},
  title: {fontSize: 18 * adjustScale, fontWeight: 'bold', color: '#2e2e33'},
  paragraph: {marginTop: 8, marginLeft: 8, fontSize: 12 * adjustScale, lineHeight: 20, color: '#41485d'},
  row: {flexDirection: 'row', alignItems: 'center', paddingVertical: 8},
  header: {paddingVertical: 5, backgroundColor: '#e2e4ea'},
  cell: {textAlign: 'center', fontSize: 9 * adjustScale, lineHeight: 13 * adjustScale, color: '#41485d'},
  headerCell: {fontSize: 10 * adjustScale, fontWeight: 'bold'},
});
