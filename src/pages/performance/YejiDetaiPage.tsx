import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {PendingView} from '../../commonView/lists/PendingView';
import {TimeViewDialog} from '../../commonView/TimeViewDialog/TimeViewDialog';
import {
  type MemberEntry,
  queryHistoryReport,
  queryYejihuibaoReportDate,
  queryYejihuibaoReportDetail,
  type ReportIndicator,
  type TeamReportDetail,
} from '../../core/api/performance';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {type Id, isSameId} from '../../core/ids';
import {getLastMonth, getNextMonth, getWeekDay2} from '../../core/texts/dates';
import {LoadingBox} from '../../tessara/LoadingModal';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {everyTap} from '../../tessara/tapPairs';
import {IndicatorList, MemberRow} from './IndicatorList';
import {ReasonBottomDialog} from './ReasonBottomDialog';
import {SmallTag} from './SmallTag';
import {memberValue} from './teamReport';

type State = Partial<TeamReportDetail> & {
  /** The day of the report that is shown. */
  date: string;
  /** Whether the report of another day has been asked for, and hasn't come yet. */
  isAsking: boolean;
  hasFailed: boolean;
  /** The days that are known to have a report. */
  reportDates: string[];
};

type Params = {
  /**
   * Whether to show only one past report, which `report_id` and `type` name. Otherwise the other parameters tell whose reports
   * are shown, and from which day on.
   */
  isHistory: boolean;
  report_id: Id;
  /** "T" for a team's. */
  type: string;
  date: string;
  plan_id: Id;
  dept_id: Id;
  /** 0 or null for a team's. */
  staff_id: Id | null;
};

const monthOf = (day: string) => day.slice(0, 7);

/** The figures of one past report, or of all reports, day by day. */
export class YejiDetaiPage extends BasePage<State, Params> {
  override pageTitle = '业绩详情';
  override state: State = {
    date: this.getParam('date', '2020-01-01'),
    isAsking: false,
    hasFailed: false,
    reportDates: [],
  };

  private isHistory = this.getParam('isHistory', false);
  private plan_id = this.getParam('plan_id', 0);
  private staff_id = this.getParam('staff_id', 0);
  /** Whether these are a team's reports, and not one person's. */
  private isTeam = this.isHistory ? this.getParam('type') === 'T' : isSameId(this.staff_id, 0);
  private calendar = createRef<TimeViewDialog>();
  private reason = createRef<ReasonBottomDialog>();
  /** How many reports the user wants to go on, or back if it is negative. They can tap again while a report is loading. */
  private ahead = 0;
  /** A day in the month whose report dates were asked for last. */
  private month = this.state.date;
  /** The months whose report dates are known. */
  private knownMonths = new Set<string>();

  /** Loads which days of the month, and of the one before it, have a report. */
  private loadReportDates = this.need(
    () => queryYejihuibaoReportDate(this.plan_id, getLastMonth(this.month), getNextMonth(this.month)),
    (found) => {
      this.knownMonths.add(monthOf(this.month));
      this.setState(({reportDates}) => ({reportDates: [...new Set([...reportDates, ...found])]}));
    },
    ({data}) => Toast.show(data),
  );

  override componentDidMount() {
    super.componentDidMount();
    this.request();
  }

  private request = () => {
    if (!this.isHistory) {
      this.showDate(this.state.date);
      return;
    }
    const report_id = this.getParam('report_id');
    if (report_id !== undefined) {
      askFirst(
        this,
        () => queryHistoryReport(report_id),
        (detail) => this.setState({detail}),
      );
    }
  };

  /** Loads the report of a day. The heading changes to that day only together with the figures, so that both always match. */
  private showDate(date: string) {
    const {staff_id, plan_id} = this;
    this.setState({isAsking: true});
    askFirst(
      this,
      () => queryYejihuibaoReportDetail(staff_id, this.getParam('dept_id', 0), date, plan_id),
      ({previous_date, next_date, detail}) =>
        this.setState({date, previous_date, next_date, detail, isAsking: false}, this.goOn),
    );
    this.findReportDates(date);
  }

  private get isWaiting() {
    return this.state.isAsking && !this.state.hasFailed;
  }

  /**
   * Goes to the previous or the next report. Only the answer tells which days come before and after it. So taps that come while
   * it is loading are counted in `ahead`.
   */
  private step(by: 1 | -1) {
    if (this.isWaiting) {
      this.ahead += by;
    } else {
      this.ahead = by;
      this.goOn();
    }
  }

  private goOn = () => {
    const by = Math.sign(this.ahead);
    const {previous_date, next_date} = this.state;
    const date = by < 0 ? previous_date : next_date;
    if (by !== 0 && date) {
      this.ahead -= by;
      this.showDate(date);
    } else if (by !== 0) {
      this.ahead = 0;
      Toast.show(by < 0 ? '暂无上一个汇报日' : '暂无下一个汇报日');
    }
  };

  private findReportDates(date: string) {
    this.month = date;
    this.loadReportDates();
  }

  private touchCalendar = (day: string, isDayTap: boolean) => {
    if (!isDayTap) {
      this.findReportDates(day);
      return;
    }
    this.calendar.current?.hide();
    // If the month's report dates aren't known, we simply ask for the day's report.
    if (this.state.reportDates.includes(day) || !this.knownMonths.has(monthOf(day))) {
      this.ahead = 0;
      this.showDate(day);
    } else {
      Toast.show('暂无数据');
    }
  };

  override renderPage() {
    const {detail, hasFailed, date} = this.state;
    if (this.isHistory && this.getParam('report_id') === undefined) {
      return renderEmptyComponent();
    }
    if (!detail) {
      return <PendingView hasFailed={hasFailed} onRetry={this.request} />;
    }
    return (
      <View style={styles.page}>
        <IndicatorList
          day={date}
          // Nobody can enter anything here, so nothing is marked as required.
          indicators={detail.map((indicator) => ({...indicator, required: false}))}
          top={this.isHistory ? null : this.renderDates()}
          hasArrows={this.isTeam}
          hasBand={({data}, isLast) => !isLast && Boolean(data?.length)}
          renderValue={({value}: ReportIndicator) => <Text style={styles.total}>{value}</Text>}
          renderMember={(member) => <MemberRow name={member.name.slice(0, 16)}>{this.renderValue(member)}</MemberRow>}
        />
        {this.isWaiting ? (
          <View style={styles.waiting} aria-label="正在加载">
            <LoadingBox />
          </View>
        ) : null}
      </View>
    );
  }

  private renderValue(member: MemberEntry) {
    const value = memberValue(member);
    const {reason} = member;
    if (value !== null) {
      return <Text style={styles.value}>{value}</Text>;
    }
    return reason ? (
      <Text
        style={[styles.value, styles.link]}
        accessibilityRole="button"
        onPress={() => this.reason.current?.showWithText(reason)}
      >
        查看
      </Text>
    ) : (
      <SmallTag text="未报送" look="red" />
    );
  }

  private renderDates() {
    const {date, previous_date, next_date} = this.state;
    return (
      <View style={styles.dates}>
        {this.renderStep('上一个汇报日', -1, previous_date)}
        <TouchableOpacity
          style={styles.day}
          accessibilityRole="button"
          accessibilityHint="选择汇报日"
          onPress={() => this.calendar.current?.show()}
        >
          <Text style={styles.date}>{date}</Text>
          <Text style={styles.weekday}>{getWeekDay2(date)}</Text>
        </TouchableOpacity>
        {this.renderStep('下一个汇报日', 1, next_date)}
      </View>
    );
  }

  private renderStep(text: string, by: 1 | -1, date?: string) {
    const isForward = by > 0;
    const arrow = <Image source={isForward ? Images.icon_arrow_right : Images.icon_arrow_left} />;
    return (
      <TouchableOpacity
        style={[styles.step, !date && styles.pale]}
        accessibilityRole="button"
        onPress={everyTap(() => this.step(by))}
      >
        {isForward ? null : arrow}
        <Text style={styles.stepText}>{text}</Text>
        {isForward ? arrow : null}
      </TouchableOpacity>
    );
  }

  override renderPageDialog() {
    const {date, reportDates} = this.state;
    return (
      <>
        <TimeViewDialog
          ref={this.calendar}
          useModal
          isPopup={false}
          topHeight={0}
          date={date}
          data={reportDates}
          onTouchClick={this.touchCalendar}
          onCancel={() => this.calendar.current?.hide()}
        />
        <ReasonBottomDialog ref={this.reason} useModal />
      </>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  waiting: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none'},
  dates: {
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Colors.gray_F5F5F7,
  },
  // Where the window has become narrow, its text takes two lines.
  step: {
    flexShrink: 1,
    height: 64,
    paddingHorizontal: 12 * adjustScale,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
  pale: {opacity: 0.35},
  stepText: {flexShrink: 1, fontSize: 13 * adjustScale, color: Colors.black_262626},
  day: {height: 64, alignItems: 'center', justifyContent: 'center', gap: 2},
  date: {fontSize: 18 * adjustScale, fontWeight: 'bold', color: Colors.black_262626},
  weekday: {fontSize: 12, color: Colors.gray_999999},
  total: {fontSize: 16, color: Colors.black_262626},
  value: {fontSize: 14, color: Colors.black_262626},
  link: {paddingVertical: 12, color: Colors.blue_1379FF},
});
