import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {DatePickerAndroid} from './DatePickerAndroid';
import {dateToyyyy_MM_dd, yyyy_MM_ddToDate} from './dayTexts';

/** Days are texts such as "2026-03-05" or "20260305". */
export type DatePickerDays = {
  /** Where the wheel stands at first. Today, when missing. */
  nowDateStr?: string | null;
  /** The first day that can be chosen, and the last. */
  startDateStr?: string | null;
  endDateStr?: string | null;
};

type Props = DatePickerDays & {
  /** Gets the day as "2026-03-05". */
  onDateChange?: (day: string) => void;
  style?: StyleProp<ViewStyle>;
};

export const DatePickerView = ({nowDateStr, startDateStr, endDateStr, onDateChange, style}: Props) => (
  <DatePickerAndroid
    date={yyyy_MM_ddToDate(nowDateStr)}
    minimumDate={yyyy_MM_ddToDate(startDateStr)}
    maximumDate={yyyy_MM_ddToDate(endDateStr)}
    onDateChange={(date) => onDateChange?.(dateToyyyy_MM_dd(date))}
    style={[styles.wheels, style]}
  />
);

const styles = StyleSheet.create({wheels: {width: '100%', height: 216, backgroundColor: '#F2F2F5'}});
