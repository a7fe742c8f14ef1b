import type {ReactNode} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {writeDate} from '../../core/texts/dates';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {SmallTag} from './SmallTag';

type Props = {
  report: {name: string; dead_line: number; dept_name?: string};
  /** Whether it is a department's report, and not one person's. */
  isTeam: boolean;
  /** Whether the report was handed in: see `renderTianbaoStateView`. */
  state: ReactNode;
  /** Whether there is a review, and since when. */
  review?: string;
  /** The buttons: see `RowButton`. */
  children: ReactNode;
};

/** The row of a report in a list. */
export const ReportRow = ({report: {name, dead_line, dept_name}, isTeam, state, review, children}: Props) => (
  <View style={styles.row}>
    <View style={styles.line}>
      <RowName name={name} isTeam={isTeam} />
      {state}
    </View>
    <View style={styles.line}>
      <Text style={[styles.detail, styles.yielding]} numberOfLines={1}>
        {isTeam && dept_name ? `汇报主体: ${shorten(dept_name)}` : ''}
      </Text>
      <Text style={[styles.detail, styles.whole]}>截止时间: {writeDate(new Date(dead_line), 'yyyy-MM-dd hh:mm')}</Text>
    </View>
    <View style={styles.line}>
      <Text style={[styles.detail, styles.yielding]}>{review}</Text>
      <View style={styles.buttons}>{children}</View>
    </View>
  </View>
);

const shorten = (dept: string) => (dept.length > 8 ? `${dept.slice(0, 8)}...` : dept);

/** The title of a row, which is shortened if it is too long. */
export const RowName = ({name, isTeam}: {name: string; isTeam?: boolean}) => (
  <View style={styles.title}>
    {isTeam ? <SmallTag text="团队" /> : null}
    <Text style={styles.name} numberOfLines={1}>
      {name.slice(0, 16)}
    </Text>
  </View>
);

type ButtonProps = {text: string; color?: string; isFilled?: boolean; onPress: () => void};

/** The colour of the buttons that lead to a review. */
export const REVIEW_COLOR = '#FF8A1E';

export const RowButton = ({text, color = Colors.blue_1379FF, isFilled, onPress}: ButtonProps) => (
  <TouchableOpacity
    style={[styles.button, {borderColor: color}, isFilled && {backgroundColor: color}]}
    hitSlop={8}
    accessibilityRole="button"
    onPress={onPress}
  >
    <Text style={[styles.buttonText, {color: isFilled ? Colors.white : color}]}>{text}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {
    marginHorizontal: 15,
    paddingVertical: 14,
    gap: 10,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  line: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12},
  // On a narrow phone the text at the left is shortened, so that the deadline and the buttons have enough room.
  yielding: {flexShrink: 1},
  whole: {flexShrink: 0},
  title: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6},
  name: {flexShrink: 1, fontSize: 15, fontWeight: '500', color: Colors.black_262626},
  detail: {fontSize: 12, color: Colors.gray_999999},
  buttons: {minHeight: 28, flexDirection: 'row', gap: 12},
  button: {width: 80, height: 28, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 4},
  buttonText: {fontSize: 13},
});
