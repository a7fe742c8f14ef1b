import {Image, Pressable, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {ID_ZIDINGYI} from '../../core/StatIds';
import {getCurrentDate} from '../../core/texts/dates';
import {BaseDialog} from '../../tessara/BaseDialog';
import {Text} from '../../tessara/Text';
import {hasStatistics} from './calendar';
import {type DayLook, TimeView} from './TimeView';

type Period = {
  /** "近7日", or "2026-01-05~2026-02-03". */
  date: string;
  selected?: boolean;
  eventId?: string;
};

/** Days are texts such as "2026-03-05". */
type Choice = {
  /** The dialog sets `selected` in this very list. If it has four or more periods, the last one lets the user choose two days. */
  dateList?: Period[];
  /** With a list, the chosen period's label. Else the chosen day. */
  date?: string;
  /** The two days that the user chose. */
  startDate?: string;
  endDate?: string;
};

type Props = Choice & {
  /** True: a list of periods. False: a calendar to choose one day from. */
  isPosition?: boolean;
  /** Without a list: the days that have something to show. */
  data?: string[];
  chooseList?: (label: string, eventId?: string) => void;
  timePress?: (start: string, end: string) => void;
  /** Called with a chosen day and true, or with the first day of a month that came into view and false. */
  onTouchClick?: (day: string, isDayTap: boolean) => void;
  /** Called when the user closes the dialog. The owner must hide it. */
  onCancel?: () => void;
};

const valuesOf = ({isPosition, date, startDate, endDate}: Props) => [isPosition, date, startDate, endDate].join();

/** Chooses the period of a statistics screen, or one day. */
export class TimeViewDialog extends BaseDialog<Props> {
  private datelist: Period[] = [];
  /** With a list: whether the calendar has taken its place. */
  private isCalendar = false;
  /** The first of two days, or the only one. */
  private firstDate = '';
  private showings = 0;

  override show() {
    this.showings += 1;
    this.getInitialData(this.props);
    super.show();
  }

  /** Begins again if the owner gives another period. If the owner is merely drawn again, the user's steps so far stay. */
  override componentDidUpdate(before: this['props']) {
    const isOtherList = before.dateList !== this.props.dateList && !this.isCalendar;
    if (isOtherList || valuesOf(before) !== valuesOf(this.props)) {
      this.getInitialData(this.props);
    }
  }

  /** Returns to the list, with this choice. */
  getInitialData({dateList = [], date, startDate, endDate}: Choice) {
    this.isCalendar = false;
    this.firstDate = '';
    this.datelist = dateList;
    if (startDate && endDate) {
      this.putCustom(startDate, endDate);
    }
    if (date) {
      for (const period of dateList) {
        period.selected = period.date === date;
      }
    }
    this.update();
  }

  private putCustom(start: string, end: string) {
    this.datelist[this.datelist.length - 1] = {date: `${start}~${end}`, selected: true, eventId: ID_ZIDINGYI};
  }

  private choose(chosen: Period) {
    const {datelist} = this;
    const hasCustom = datelist.length >= 4;
    for (const period of datelist) {
      period.selected = period === chosen;
    }
    if (hasCustom && chosen === datelist.at(-1)) {
      this.isCalendar = true;
      this.update();
      return;
    }
    if (hasCustom) {
      this.hide();
    } else {
      this.update();
    }
    this.props.chooseList?.(chosen.date, chosen.eventId);
  }

  private chooseDay = (day: string) => {
    if (!this.props.isPosition) {
      this.firstDate = day;
      this.update();
      this.props.onTouchClick?.(day, true);
    } else if (hasStatistics(day)) {
      this.chooseOfTwo(day);
    }
  };

  private chooseOfTwo(day: string) {
    const {firstDate} = this;
    if (!firstDate || day < firstDate) {
      this.firstDate = day;
    } else {
      this.putCustom(firstDate, day);
      this.isCalendar = false;
      this.firstDate = '';
      this.props.timePress?.(firstDate, day);
    }
    this.update();
  }

  private close = () => {
    this.getInitialData(this.props);
    this.props.onCancel?.();
  };

  private get title() {
    if (!this.isCalendar) {
      return '选择时间';
    }
    return this.firstDate ? '选择结束日期' : '选择开始时间';
  }

  override renderChildren() {
    const {isPosition} = this.props;
    return (
      <View style={styles.panel}>
        <View style={styles.top}>
          <TouchableOpacity
            style={styles.close}
            accessibilityRole="button"
            accessibilityLabel="关闭"
            onPress={isPosition ? this.close : this.props.onCancel}
          >
            <Image source={isPosition ? Images.ic_close_big : Images.icon_close} />
          </TouchableOpacity>
          {isPosition ? <Text style={styles.title}>{this.title}</Text> : null}
        </View>
        {isPosition && !this.isCalendar ? this.renderList() : this.renderDateView()}
      </View>
    );
  }

  private renderList() {
    return (
      <>
        <ScrollView style={styles.list} bounces={false}>
          {this.datelist.map((period) => (
            <TouchableOpacity
              key={period.date}
              style={styles.row}
              accessibilityRole="button"
              aria-selected={period.selected}
              onPress={() => this.choose(period)}
            >
              <Text style={[styles.label, period.selected && styles.selected]}>{period.date}</Text>
              {period.selected ? <Image source={Images.icon_selected} /> : null}
            </TouchableOpacity>
          ))}
        </ScrollView>
        <Pressable style={styles.below} tabIndex={-1} accessible={false} onPress={this.close} />
      </>
    );
  }

  private renderDateView() {
    const {isPosition, date, endDate, onTouchClick} = this.props;
    return (
      <ScrollView bounces={false}>
        <TimeView
          key={this.showings}
          firstShown={(isPosition ? endDate : date) || getCurrentDate()}
          lookOf={isPosition ? this.rangeLook : this.dayLook}
          onDayPress={this.chooseDay}
          onMonthChange={(firstDay) => onTouchClick?.(firstDay, false)}
        />
      </ScrollView>
    );
  }

  private rangeLook = (day: string): DayLook => {
    // The previous range shows until a new one is begun.
    const {startDate, endDate} = this.props;
    const [start, end] = this.firstDate ? [this.firstDate, this.firstDate] : [startDate, endDate];
    if (start && end && day >= start && day <= end) {
      if (day !== start && day !== end) {
        return {color: Colors.black_262626, band: 'both'};
      }
      const band = day === start ? 'right' : 'left';
      return {color: Colors.white, circle: Colors.blue_3377FF, band: start === end ? undefined : band};
    }
    return {color: hasStatistics(day) ? Colors.black_262626 : Colors.gray_CCCCCC};
  };

  private dayLook = (day: string): DayLook => {
    const {date, data} = this.props;
    if (day === (this.firstDate || date)) {
      return {color: Colors.white, circle: Colors.blue_3377FF};
    }
    if (day === getCurrentDate()) {
      return {color: Colors.blue_3377FF};
    }
    return {color: data?.includes(day) ? Colors.black_262626 : Colors.gray_CCCCCC};
  };
}

const styles = StyleSheet.create({
  panel: {height: 435, flexShrink: 1},
  top: {height: 44, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.white},
  close: {position: 'absolute', left: 0, top: 0, width: 52, height: 44, alignItems: 'center', justifyContent: 'center'},
  title: {fontSize: 17, fontWeight: '500', color: Colors.black_262626},
  list: {flexGrow: 0, maxHeight: 330, backgroundColor: Colors.white},
  row: {height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  label: {fontSize: 15, color: Colors.black_262626},
  selected: {color: Colors.blue_3377FF},
  below: {flex: 1},
});
