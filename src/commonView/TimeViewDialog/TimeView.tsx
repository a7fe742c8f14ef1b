import {Component, type ReactNode} from 'react';
import {Animated, Image, type ImageSourcePropType, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {Glide} from '../../tessara/Glide';
import {windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {everyTap} from '../../tessara/tapPairs';
import {watchWidth} from '../../tessara/watchWidth';
import {
  DAYTIME,
  dayText,
  MONTHTIME,
  type Month,
  monthOf,
  type PageType,
  pageTitleOf,
  turned,
  weeksOf,
  YEARTIME,
} from './calendar';

/** How a day is drawn. The band joins the days of a range, on one side of its first and last day. */
export type DayLook = {
  color: string;
  circle?: string;
  band?: 'left' | 'right' | 'both';
};

type Props = {
  /** The day whose month the calendar shows at first. */
  firstShown: string;
  lookOf: (day: string) => DayLook;
  onDayPress: (day: string) => void;
  /** Called when another page comes into view, with the first day of its month. */
  onMonthChange?: (firstDay: string) => void;
};

type State = {
  type: PageType;
  /** Page 0 shows `origin`, the page before it is -1. */
  page: number;
  origin: Month;
};

const PAGE_HEIGHT = 391;
const DAY_SHARE = `${100 / 7}%` as const;

/** A calendar that is turned by hand to earlier and later months, years or blocks of years without end. */
export class TimeView extends Component<Props, State> {
  override state: State = {type: DAYTIME, page: 0, origin: monthOf(this.props.firstShown)};

  private glide = new Glide({
    isHorizontal: true,
    range: () => [this.placeOf(this.state.page + 1), this.placeOf(this.state.page - 1)],
    rest: (at, speed) => {
      const {page} = this.state;
      const distance = this.placeOf(page) - at;
      const isMeant = Math.abs(distance) > 20 && distance * speed <= 0;
      return this.placeOf(page + (isMeant ? Math.sign(distance) : 0));
    },
    onRelease: (rest) => this.show(Math.round(rest / this.placeOf(1))),
  });
  private endWatch?: () => void;

  override componentDidMount() {
    this.endWatch = watchWidth(() => this.glide.jumpTo(this.placeOf(this.state.page)));
  }

  override componentWillUnmount() {
    this.endWatch?.();
  }

  /** How far the row of pages is shifted when this page is in sight. */
  private placeOf(page: number) {
    return -page * windowWidth();
  }

  private monthAt(page: number) {
    const {type, origin} = this.state;
    return turned(type, origin, page);
  }

  private show(page: number) {
    if (page !== this.state.page) {
      this.setState({page});
      this.props.onMonthChange?.(dayText(this.monthAt(page)));
    }
  }

  private turn(pages: number) {
    // End the last turn if it is still moving: only the pages beside the present one are drawn.
    this.glide.jumpTo(this.placeOf(this.state.page));
    const page = this.state.page + pages;
    this.glide.moveTo(this.placeOf(page));
    this.show(page);
  }

  /** Changes between days, months and years. */
  private zoom(type: PageType, month: Month) {
    this.setState(({page}) => ({type, origin: turned(type, month, -page)}));
    this.props.onMonthChange?.(dayText(month));
  }

  override render() {
    const {page} = this.state;
    return (
      <View {...this.glide.handlers} {...this.glide.wheelHandlers} style={styles.calendar}>
        {this.renderHeader(this.monthAt(page))}
        <Animated.View style={{transform: [{translateX: this.glide.position}]}}>
          {[page - 1, page, page + 1].map((number) => (
            <View key={number} style={[styles.page, {left: `${number * 100}%`}]} aria-hidden={number !== page}>
              {this.renderPage(this.monthAt(number))}
            </View>
          ))}
        </Animated.View>
      </View>
    );
  }

  /** It stays in its place while the pages turn. */
  private renderHeader(month: Month) {
    const {type} = this.state;
    const title = pageTitleOf(type, month);
    return (
      <View style={styles.header}>
        {renderArrow('上一页', Images.icon_arrow_left, () => this.turn(-1))}
        <Text
          style={styles.title}
          accessibilityRole="button"
          onPress={type === YEARTIME ? undefined : () => this.zoom(type === DAYTIME ? MONTHTIME : YEARTIME, month)}
        >
          {title}
        </Text>
        {renderArrow('下一页', Images.icon_arrow_right, () => this.turn(1))}
      </View>
    );
  }

  private renderPage(month: Month) {
    return this.state.type === DAYTIME ? this.renderDays(month) : this.renderParts(month);
  }

  private renderDays(month: Month): ReactNode {
    return (
      <>
        <View style={styles.week}>
          {[...'日一二三四五六'].map((name) => (
            <Text key={name} style={styles.weekday}>
              {name}
            </Text>
          ))}
        </View>
        {weeksOf(month).map((week, i) => (
          <View key={week[0]} style={[styles.week, i === 0 && styles.firstWeek]}>
            {week.map((day) => this.renderDay(day))}
          </View>
        ))}
      </>
    );
  }

  private renderDay(day: string) {
    const {color, circle, band} = this.props.lookOf(day);
    return (
      <TouchableOpacity
        key={day}
        style={styles.day}
        activeOpacity={0.6}
        accessibilityRole="button"
        accessibilityLabel={day}
        aria-selected={Boolean(circle || band)}
        onPress={() => this.props.onDayPress(day)}
      >
        {band ? <View style={[styles.band, band !== 'both' && {[band === 'left' ? 'right' : 'left']: '50%'}]} /> : null}
        <View style={[styles.circle, {backgroundColor: circle}]}>
          <Text style={[styles.number, {color}]}>{Number(day.slice(8))}</Text>
        </View>
      </TouchableOpacity>
    );
  }

  /** The months of a year, or the years of a block. */
  private renderParts({year, month}: Month) {
    const isYears = this.state.type === YEARTIME;
    return (
      <View style={styles.parts}>
        {Array.from({length: 12}, (_, i) => (isYears ? year - 11 + i : i + 1)).map((part) => (
          <TouchableOpacity
            key={part}
            style={styles.part}
            accessibilityRole="button"
            onPress={() =>
              isYears ? this.zoom(MONTHTIME, {year: part, month}) : this.zoom(DAYTIME, {year, month: part})
            }
          >
            <Text style={styles.number}>
              {part}
              {isYears ? '年' : '月'}
            </Text>
          </TouchableOpacity>
        ))}
      </View>
    );
  }
}

const renderArrow = (label: string, picture: ImageSourcePropType, onPress: () => void) => (
  <TouchableOpacity
    style={styles.arrow}
    accessibilityRole="button"
    accessibilityLabel={label}
    onPress={everyTap(onPress)}
  >
    <Image source={picture} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  calendar: {
    height: PAGE_HEIGHT,
    overflow: 'hidden',
    backgroundColor: Colors.white,
    // In a browser, the calendar itself follows sideways movement. A drag must select no text: the next drag would move that
    // text, not the calendar.
    touchAction: 'pan-y',
    userSelect: 'none',
  } as object,
  page: {position: 'absolute', top: 0, width: '100%', height: PAGE_HEIGHT, paddingHorizontal: 15},
  header: {height: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  title: {
    minWidth: 120,
    paddingVertical: 12,
    textAlign: 'center',
    fontSize: 16,
    fontWeight: '500',
    color: Colors.black_262626,
  },
  arrow: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center'},
  week: {flexDirection: 'row'},
  firstWeek: {justifyContent: 'flex-end'},
  weekday: {width: DAY_SHARE, paddingVertical: 8, textAlign: 'center', fontSize: 13, color: Colors.gray_999999},
  day: {width: DAY_SHARE, height: 44, alignItems: 'center', justifyContent: 'center'},
  band: {position: 'absolute', top: 7, bottom: 7, left: 0, right: 0, backgroundColor: Colors.blue_EBF1FF},
  circle: {width: 30, height: 30, borderRadius: 15, alignItems: 'center', justifyContent: 'center'},
  number: {fontSize: 15, color: Colors.black_262626},
  parts: {flexDirection: 'row', flexWrap: 'wrap'},
  part: {width: '25%', height: 86, alignItems: 'center', justifyContent: 'center'},
});
