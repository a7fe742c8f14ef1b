/*
 * Shows the title, the time spent and the points of one exam. Mounting starts the request, its
 * result goes into the state, and that draws the card. Until there is a score, a placeholder
 * stands in its place, whose retry runs the same request again.
 */
import {StyleSheet, View} from 'react-native';
import {PendingView} from '../../commonView/lists/PendingView';
import {type FormalExamScore, getExamScore} from '../../core/api/formalExams';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import type {Id} from '../../core/ids';
import {LinearGradientView} from '../../tessara/LinearGradientView';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {minutesText} from './ExamClock';

/**
 * While `score` is missing, nothing has been loaded yet, and `hasFailed` tells the placeholder
 * what to show.
 */
type State = {score?: FormalExamScore; hasFailed: boolean};

type Params = {
  exam_id: Id;
};

/** The score of an exam that was handed in. */
export class BankExamCompletePage extends BasePage<State, Params> {
  override pageTitle = '已考完';
  override state: State = {hasFailed: false};

  /**
   * Read once, when the page is made. Without an id the page neither sends a request nor shows the
   * placeholder, but stays blank.
   */
  private exam_id = this.getParam('exam_id', '');

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  /**
   * An arrow function, as it is also handed over as `onRetry` and must keep its `this` there.
   */
  private load = () => {
    if (!this.exam_id) {
      return;
    }
    askFirst(
      this,
      () => getExamScore(this.exam_id),
      (score) => this.setState({score}),
    );
  };

  override renderPage() {
    const {score, hasFailed} = this.state;
    // The score is checked before `hasFailed`, so a score that has arrived is shown in any case.
    if (!score) {
      return this.exam_id ? <PendingView hasFailed={hasFailed} onRetry={this.load} /> : null;
    }
    const {title, spend_time, my_score, total_score} = score;
    return (
      <View style={styles.page}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.time}>考试用时：{minutesText(spend_time)}</Text>
        <LinearGradientView startColor="#46AAFF" endColor="#273AFF" style={styles.card}>
          <Text style={styles.text}>我的成绩</Text>
          <Text style={styles.text}>
            <Text style={styles.score}>{my_score}</Text>/{total_score}
          </Text>
        </LinearGradientView>
      </View>
    );
  }
}

/**
 * The page centres its children. The card therefore needs `alignSelf: 'stretch'` to fill the
 * width, less its margins of 15 on both sides.
 */
const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', backgroundColor: Colors.white},
  title: {
    marginTop: 33,
    marginHorizontal: 30,
    fontSize: 18 * adjustScale,
    lineHeight: 26 * adjustScale,
    textAlign: 'center',
    color: Colors.black_262626,
  },
  time: {marginTop: 8, fontSize: 11 * adjustScale, color: '#858B9C'},
  card: {
    alignSelf: 'stretch',
    width: 'auto',
    height: 98,
    marginTop: 44,
    marginHorizontal: 15,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 6,
  },
  text: {fontSize: 12 * adjustScale, color: Colors.white},
  score: {fontSize: 32 * adjustScale, fontWeight: '500'},
});
