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
import {askCovered} from '../../core/asking/askCovered';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {type Id, isSameId} from '../../core/ids';
import {getLastMonth, getNextMonth, getWeekDay2} from '../../core/texts/dates';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {IndicatorList, MemberRow} from './IndicatorList';
import {ReasonBottomDialog} from './ReasonBottomDialog';
import {SmallTag} from './SmallTag';
import {memberValue} from './teamReport';

type State = Partial<TeamReportDetail> & {
  /** The day of the report that is shown. */
  date: string;
  hasFailed: boolean;
  /** The days that are known to have a report. */
  reportDates: string[];
};

/** What was reported: in one report of the past, or from day to day. */
export class YejiDetaiPage extends BasePage<State> {
  override pageTitle = '业绩详情';
  override state: State = {date: this.getParam('date', '2020-01-01'), hasFailed: false, reportDates: []};

  private isHistory = this.getParam('isHistory', false);
  private plan_id = this.getParam<Id>('plan_id', 0);
  private staff_id = this.getParam<Id>('staff_id', 0);
  /** A team's, rather than one person's. */
  private isTeam = this.isHistory ? this.getParam('type') === 'T' : isSameId(this.staff_id, 0);
  private calendar = createRef<TimeViewDialog>();
  private reason = createRef<ReasonBottomDialog>();

  override componentDidMount() {
    super.componentDidMount();
    this.request();
  }

  private request = () => {
    if (!this.isHistory) {
      this.showDate(this.state.date);
      return;
    }
    const report_id = this.getParam<Id | undefined>('report_id');
    if (report_id !== undefined) {
      askFirst(
        this,
        () => queryHistoryReport(report_id),
        (detail) => this.setState({detail}),
      );
    }
  };

  /** The day changes together with its figures: those of another day never stand under it. */
  private showDate(date: string) {
    const {staff_id, plan_id} = this;
    const ask = () => queryYejihuibaoReportDetail(staff_id, this.getParam<Id>('dept_id', 0), date, plan_id);
    const show = ({previous_date, next_date, detail}: TeamReportDetail) =>
      this.setState({date, previous_date, next_date, detail});
    if (this.state.detail) {
      askCovered(this, ask, show);
    } else {
      askFirst(this, ask, show);
    }
    this.findReportDates(date);
  }

  /** Learns which days of the month, and of those beside it, have a report. */
  private findReportDates(date: string) {
    queryYejihuibaoReportDate(this.plan_id, getLastMonth(date), getNextMonth(date), (isSucc, found) => {
      if (isSucc) {
        this.setState(({reportDates}) => ({reportDates: [...new Set([...reportDates, ...found])]}));
      } else {
        Toast.show(found);
      }
    });
  }

  private touchCalendar = (day: string, isDayTap: boolean) => {
    if (!isDayTap) {
      this.findReportDates(day);
      return;
    }
    this.calendar.current?.hide();
    if (this.state.reportDates.includes(day)) {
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
          key={date}
          // Nobody enters anything here, so that nothing is marked as required.
          indicators={detail.map((indicator) => ({...indicator, required: false}))}
          top={this.isHistory ? null : this.renderDates()}
          hasArrows={this.isTeam}
          hasBand={({data}, isLast) => !isLast && Boolean(data?.length)}
          renderValue={({value}: ReportIndicator) => <Text style={styles.total}>{value}</Text>}
          renderMember={(member) => <MemberRow name={member.name.slice(0, 16)}>{this.renderValue(member)}</MemberRow>}
        />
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
        {this.renderStep('上一个汇报日', previous_date)}
        <TouchableOpacity
          style={styles.day}
          accessibilityRole="button"
          accessibilityHint="选择汇报日"
          onPress={() => this.calendar.current?.show()}
        >
          <Text style={styles.date}>{date}</Text>
          <Text style={styles.weekday}>{getWeekDay2(date)}</Text>
        </TouchableOpacity>
        {this.renderStep('下一个汇报日', next_date, true)}
      </View>
    );
  }

  private renderStep(text: string, date: string | undefined, isForward = false) {
    const arrow = <Image source={isForward ? Images.icon_arrow_right : Images.icon_arrow_left} />;
    return (
      <TouchableOpacity
        style={[styles.step, !date && styles.pale]}
        accessibilityRole="button"
        onPress={() => (date ? this.showDate(date) : Toast.show(`暂无${text}`))}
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
  dates: {
    height: 64,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Colors.gray_F5F5F7,
  },
  step: {height: 64, paddingHorizontal: 12 * adjustScale, flexDirection: 'row', alignItems: 'center', gap: 4},
  pale: {opacity: 0.35},
  stepText: {fontSize: 13 * adjustScale, color: Colors.black_262626},
  day: {height: 64, alignItems: 'center', justifyContent: 'center', gap: 2},
  date: {fontSize: 18 * adjustScale, fontWeight: 'bold', color: Colors.black_262626},
  weekday: {fontSize: 12, color: Colors.gray_999999},
  total: {fontSize: 16, color: Colors.black_262626},
  value: {fontSize: 14, color: Colors.black_262626},
  link: {paddingVertical: 12, color: Colors.blue_1379FF},
});
