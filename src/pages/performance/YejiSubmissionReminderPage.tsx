/*
 * Shows a reminder with one button that leads to the review, the report form or the main page. The
 * params settle once whether it is about a review. For a completely named report the page asks the
 * server on mounting whether it can still be filled in. Either that answer or the callback from
 * the report form sets `isDone`, which disables the button.
 */
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {queryYejihuibaoState, type ReportTask} from '../../core/api/performance';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {type Id, isSameId} from '../../core/ids';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';

/**
 * What the message says. With a `review_id` it is about a review, otherwise about a report. The fields that name the report may
 * be missing.
 */
type Reminder = Partial<Pick<ReportTask, 'name' | 'date' | 'staff_id' | 'dept_id' | 'plan_id'>> & {
  /**
   * Shown in the card, and handed on to the report form if it isn't empty.
   */
  content?: string;
  /** Empty in a message about a report. */
  review_id?: Id;
};

/**
 * The two change separately: the server's answer sets both, while the form's callback sets
 * `isDone` and leaves the text.
 */
type State = {buttonText: string; isDone: boolean};

/** A message about performance reports: one is due, or has been reviewed. */
export class YejiSubmissionReminderPage extends BasePage<State, Reminder> {
  /**
   * Must stay above the fields below, as they are initialised in order: `isReview` reads it, and
   * the title and the state read `isReview`. A message without params counts as an empty one.
   */
  private reminder = this.props.route?.params ?? {};
  /**
   * Missing, null and '' all mean a report. Any other value means a review, even 0, which a plain
   * truth test would miss.
   */
  private isReview = (this.reminder.review_id ?? '') !== '';

  override pageTitle = this.isReview ? '业绩点评提醒' : '业绩报送提醒';
  /**
   * The button works from the start, so a slow or failed request doesn't keep the user from
   * opening the report.
   */
  override state: State = {buttonText: this.isReview ? '查看点评' : '立即填报', isDone: false};

  private loadState = this.need(
    () => {
      // For a review or an incompletely named report this gives undefined, and no request is sent.
      const report = this.isReview ? undefined : this.report;
      return report && queryYejihuibaoState(report.staff_id, report.dept_id, report.date, report.plan_id);
    },
    (state) => {
      // Other states, such as 'pending', change nothing.
      if (state === 'submitted' || state === 'expired') {
        this.setState({buttonText: state === 'submitted' ? '已提交' : state, isDone: true});
      }
    },
    ({data}) => Toast.show(data),
  );

  override componentDidMount() {
    super.componentDidMount();
    this.loadState();
  }

  /**
   * The report, if the message names it completely. For a team's report `staff_id` is 0, even if the message has it as a text.
   */
  private get report() {
    const {name, date, staff_id, dept_id, plan_id, content} = this.reminder;
    // `!= null` lets 0 through, which is a valid `staff_id` and means the team. An empty `date`
    // counts as missing. `name` isn't required.
    return date && staff_id != null && dept_id != null && plan_id != null
      ? {name, date, staff_id: isSameId(staff_id, 0) ? 0 : staff_id, dept_id, plan_id, ...(content ? {content} : {})}
      : undefined;
  }

  /**
   * An arrow function, as the button calls it without `this`.
   */
  private open = () => {
    const {report} = this;
    // Checked first, because a message about a review may name its report as well and would
    // otherwise open the form.
    if (this.isReview) {
      this.push('YejiDianPingDetailPage', {data: {review_id: this.reminder.review_id}});
    } else if (report) {
      // The strict comparison works because `report` has already turned a '0' into 0.
      this.push(report.staff_id === 0 ? 'YejiTianbaoAdminPage' : 'YejiTianbaoPage', {
        data: report,
        // Disables the button without asking the server again, so the same report can't be opened
        // twice from this message.
        callback: () => this.setState({isDone: true}),
      });
    } else {
      this.gotoPage('YejiWorkMainPage');
    }
  };

  override renderPage() {
    const name = this.getParam('name', '');
    const {buttonText, isDone} = this.state;
    return (
      <View style={styles.page}>
        <Image source={Images.yeji_wave} style={styles.wave} resizeMode="stretch" />
        <ScrollView>
          <View style={styles.head}>
            <Text style={styles.kind}>{this.isReview ? '点评提醒' : '报送提醒'}</Text>
            <Image source={Images.yeji_rocket} />
          </View>
          <View style={styles.card}>
            <Text style={styles.name}>{name ? `${name}:` : this.pageTitle}</Text>
            <Text style={styles.content}>{this.getParam('content', '')}</Text>
            <WideButton
              text={buttonText}
              style={[styles.button, isDone && styles.done]}
              disabled={isDone}
              onPress={this.open}
            />
          </View>
        </ScrollView>
      </View>
    );
  }
}

/**
 * The negative margin draws the card 58 up over the 162 high head, so it starts 104 from the top,
 * below the heading at 46. The wave is rendered before the scroll view and therefore lies behind
 * the card.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#1B83FF'},
  wave: {position: 'absolute', bottom: 0, width: '100%', height: 73},
  head: {
    height: 162,
    paddingHorizontal: 28,
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  kind: {marginTop: 46, fontSize: 20, fontWeight: 'bold', color: Colors.white},
  card: {
    minHeight: 257,
    marginTop: -58,
    marginHorizontal: 16,
    marginBottom: 32,
    padding: 16,
    gap: 12,
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  name: {fontSize: 26, fontWeight: 'bold', color: Colors.black_262626},
  content: {flexGrow: 1, fontSize: 16, lineHeight: 24, color: Colors.black_595959},
  button: {height: 52, borderRadius: 8, backgroundColor: Colors.blue_1379FF},
  done: {backgroundColor: '#B2B7C2'},
});
