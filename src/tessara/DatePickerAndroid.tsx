import {Component} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {dateToyyyy_MM_dd} from './dayTexts';
import {PickerView} from './PickerView';

type Props = {
  /** Now, when missing. */
  date?: Date;
  /** The first day that can be chosen, and the last. */
  minimumDate?: Date;
  maximumDate?: Date;
  onDateChange?: (date: Date) => void;
  style?: StyleProp<ViewStyle>;
};

type State = {day: Date; given: string};

const FIRST = new Date(1900, 0, 1);
const LAST = new Date(2100, 11, 31);

/** Three wheels that turn a day: year, month and day of the month. */
export class DatePickerAndroid extends Component<Props, State> {
  override state: State = {day: FIRST, given: ''};

  /** The wheels keep their place when their owner is drawn anew, and move when it really gives other days. */
  static getDerivedStateFromProps({date, minimumDate, maximumDate}: Props, state: State): State | null {
    const given = [date, minimumDate, maximumDate].map((day) => (day ? dateToyyyy_MM_dd(day) : 'none')).join();
    return given === state.given ? null : {given, day: date ?? new Date()};
  }

  private turn(year: number, month: number, dayOfMonth: number) {
    const {minimumDate = FIRST, maximumDate = LAST, onDateChange} = this.props;
    const turned = new Date(year, month, Math.min(dayOfMonth, lengthOf(year, month)));
    const day = turned < minimumDate ? minimumDate : turned > maximumDate ? maximumDate : turned;
    this.setState({day});
    onDateChange?.(day);
  }

  override render() {
    const {day} = this.state;
    const [year, month, dayOfMonth] = partsOf(day);
    // If the given day lies beyond the limits, the wheels offer it as well, until the user turns them.
    const first = partsOf(earlier(day, this.props.minimumDate ?? FIRST));
    const last = partsOf(later(day, this.props.maximumDate ?? LAST));
    const isFirstYear = year === first[0];
    const isLastYear = year === last[0];
    const firstMonth = isFirstYear ? first[1] : 0;
    const lastMonth = isLastYear ? last[1] : 11;
    const firstDay = isFirstYear && month === first[1] ? first[2] : 1;
    const lastDay = isLastYear && month === last[1] ? last[2] : lengthOf(year, month);
    return (
      <View style={[styles.wheels, this.props.style]}>
        {renderWheel('年', first[0], last[0], year, (chosen) => this.turn(chosen, month, dayOfMonth))}
        {renderWheel('月', firstMonth + 1, lastMonth + 1, month + 1, (chosen) =>
          this.turn(year, chosen - 1, dayOfMonth),
        )}
        {renderWheel('日', firstDay, lastDay, dayOfMonth, (chosen) => this.turn(year, month, chosen))}
      </View>
    );
  }
}

const partsOf = (date: Date) => [date.getFullYear(), date.getMonth(), date.getDate()] as const;
const lengthOf = (year: number, month: number) => new Date(year, month + 1, 0).getDate();
const earlier = (one: Date, other: Date) => (one < other ? one : other);
const later = (one: Date, other: Date) => (one > other ? one : other);

const renderWheel = (unit: string, first: number, last: number, chosen: number, choose: (value: number) => void) => (
  <PickerView
    list={Array.from({length: last - first + 1}, (_, i) => `${first + i}${unit}`)}
    selectedIndex={chosen - first}
    itemWidth={`${100 / 3}%`}
    maxfontSize={18}
    minfontSize={16}
    onPickerSelected={(text) => choose(Number.parseInt(text, 10))}
  />
);

const styles = StyleSheet.create({wheels: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'}});
