/*
 * Shows how a paper went, in one of two modes fixed by the route's modelType: the whole paper with
 * its score, or a review of its wrong questions. On mount it loads the data for its mode into the
 * state; renderPage then picks the matching view, and both views share renderResult. Until the
 * paper has arrived, answers handed over in the params can stand in for it. From there the user
 * can open a question, practise the wrong ones or begin again, and the last two replace this page.
 */
import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {PendingView} from '../../commonView/lists/PendingView';
import {
  type ExamedPaperInfo,
  getExamedPaperInfo,
  getExamPaperQuestionList,
  type PracticeAnswer,
  type PracticePaper,
  practiceAnswers,
  restartExam,
} from '../../core/api/exams';
import {askBlocking} from '../../core/asking/askBlocking';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {SHIJUAN_STATE_CHANGE} from '../../core/EventNames';
import {raiseEvent} from '../../core/events';
import {GlobalData} from '../../core/GlobalData';
import {LinearGradientView} from '../../tessara/LinearGradientView';
import {adjustScale, onePx, windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {AnswerSheetGrid} from './AnswerSheetGrid';
import {practiceCell, wrongSetCells} from './answers';
import {minutesText} from './ExamClock';
import {type ExamInfoParam, MODEL_CUOTIJI, type PracticeParams, TYPE_END, TYPE_START} from './examModes';
import {openWrongSet} from './openWrongSet';

/**
 * The value is itself a Text, so a caller can nest a smaller one in it, as in 6 with a small /10.
 */
const Figure = ({label, children}: {label: string; children: ReactNode}) => (
  <View style={styles.figure}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{children}</Text>
  </View>
);

/**
 * Only one of paper and info gets filled, depending on the mode.
 */
type State = {paper?: PracticePaper; info?: ExamedPaperInfo; hasFailed: boolean};

/** The result of a paper that was handed in, or how many of its wrong questions have been answered right since. */
export class QuestionListPage extends BasePage<State, PracticeParams> {
  override state: State = {hasFailed: false};

  private param = this.getParam('param', {});
  /**
   * Has to stand above pageTitle, because fields are set in the order in which they are written.
   */
  private isWrongSet = this.getParam('modelType') === MODEL_CUOTIJI;
  override pageTitle = this.isWrongSet ? '错题模式' : '考试详情';

  override componentDidMount() {
    super.componentDidMount();
    this.onceGone(() => this.callback());
    this.load();
  }

  /**
   * Also the retry of the PendingView, hence an arrow function. Without a paper id nothing is
   * asked for.
   */
  private load = () => {
    const {exam_paper_id} = this.param;
    if (!exam_paper_id) {
      return;
    }
    if (this.isWrongSet) {
      askFirst(
        this,
        () => getExamedPaperInfo(exam_paper_id, GlobalData.userInfo.userId),
        (info) => this.setState({info}),
      );
    } else {
      askFirst(
        this,
        () => getExamPaperQuestionList(exam_paper_id),
        (paper) => this.setState({paper}),
      );
    }
  };

  /**
   * The answers that were just handed in, if all of them have been judged. Those from earlier visits may not have been, and then
   * they can't tell the score.
   */
  private get justJudged() {
    // Only an answer that was given but has no verdict spoils the list. A question left empty may
    // have null: it counts as not right anyway. So A with null gives undefined, and A with true
    // gives a score of 1/1.
    const records = practiceAnswers(this.param.data);
    return records?.some(({user_answer, right}) => user_answer && right === null) ? undefined : records;
  }

  /**
   * The loaded name wins over the one from the params, which fills the gap until then.
   */
  private get title() {
    return this.state.paper?.name ?? this.param.title ?? '';
  }

  /** Shows how a question was answered. `place` counts from 0. */
  private openQuestion(questionsList: PracticeAnswer[], place: number) {
    const {exam_paper_id, subject_id} = this.param;
    // The index counts from 1 and within the given list, not within the paper. In a review where
    // 2, 6 and 9 are still wrong, question 6 has place 1 and opens as 2 of 3.
    const param: ExamInfoParam = {
      exam_paper_id,
      subject_id,
      title: this.title,
      questionsList,
      question_id: questionsList[place]?.question_id,
      index: place + 1,
      allIndex: questionsList.length,
    };
    this.push('ExamInfoPage', {...this.mode, type: TYPE_END, param});
  }

  /**
   * Handed to the next page together, so that it works in the same mode as this one.
   */
  private get mode() {
    return {modelType: this.getParam('modelType'), eType: this.getParam('eType')};
  }

  /**
   * Call it through a wrapper when it serves a button: as a bare onPress it would get the press
   * event as isAnew, which is truthy, and begin anew.
   */
  private practiseWrongOnes = (isAnew = false) =>
    openWrongSet(this, this.replace, {...this.param, title: this.title}, isAnew);

  private restart = () => {
    const {exam_paper_id = 0, subject_id} = this.param;
    askBlocking(
      this,
      () => restartExam(exam_paper_id),
      () => {
        // Tells the listeners that this paper is pending again. It belongs in the function that
        // follows the request, not before it.
        raiseEvent(SHIJUAN_STATE_CHANGE, exam_paper_id, 'pending');
        // Replaces the page, so that going back does not lead to a result that was cleared. The
        // callback is passed on for the first caller, while the old answers in the params are left
        // out.
        this.replace('ExamStartPage', {
          ...this.mode,
          type: TYPE_START,
          callback: this.getParam('callback'),
          param: {exam_paper_id, subject_id},
        });
      },
    );
  };

  private beginAgain = () => {
    // The const assertions keep each pair a tuple; otherwise what and begin would both be typed as
    // text or function. The text also fills the question, as in 确定重新考试？.
    const [what, begin] = this.isWrongSet
      ? (['重做错题', () => this.practiseWrongOnes(true)] as const)
      : (['重新考试', this.restart] as const);
    const question = `确定${what}？${what}后将清空该试卷的全部作答记录`;
    this.showTwoBtnDialog('提示', question, '取消', '确定', null, begin);
  };

  override renderPage() {
    // A loaded paper with questions comes first, then the answers just handed in. An empty list
    // has length 0 and falls back to them as well.
    const {paper, info, hasFailed} = this.state;
    // The paper was handed in, so all answers are marked as right or wrong. Questions without an answer are wrong.
    const judged = paper?.question_ids.length ? paper.question_ids : this.justJudged;
    const records = judged?.map((record) => ({...record, explain_read: true}));
    if (this.isWrongSet && info) {
      return this.renderReview(info);
    }
    // This view does not wait for the request: with judged answers from the params, records is
    // filled and paper still undefined.
    if (!this.isWrongSet && records?.length) {
      return this.renderPaper(records, paper);
    }
    // Reached with a paper only if it has no questions. That counts as a failure, so that the user
    // can retry instead of waiting without end.
    return this.param.exam_paper_id ? (
      <PendingView hasFailed={hasFailed || Boolean(paper)} onRetry={this.load} />
    ) : null;
  }

  private renderPaper(records: PracticeAnswer[], paper?: PracticePaper) {
    // Counts only a true verdict, so null and false both lower the score: 6 true among 10 records
    // show 6/10. The time comes from the loaded paper and is undefined before that; 125 seconds
    // read 2分5秒.
    return this.renderResult(
      <Figure label="我的成绩">
        {records.filter(({right}) => right).length}
        <Text style={styles.total}>/{records.length}</Text>
      </Figure>,
      <AnswerSheetGrid
        cells={records.map(practiceCell)}
        width={windowWidth()}
        rowNum={7}
        onPress={(place) => this.openQuestion(records, place)}
      />,
      `考试用时：${minutesText(paper?.used_seconds)}`,
    );
  }

  private renderReview({wrong_details, redo_right_num, wrong_num, question_total}: ExamedPaperInfo) {
    // The grid covers the whole paper, but only these questions can be opened, so a pressed cell
    // is looked up by its order: place 5 is order 6. For a question outside the list findIndex
    // gives -1, so such cells must not react to a press.
    const wrongs = wrong_details.filter(({right}) => !right);
    return this.renderResult(
      <>
        <Figure label="已答对">{redo_right_num}</Figure>
        <Figure label="剩余">{wrong_num - redo_right_num}</Figure>
      </>,
      <AnswerSheetGrid
        cells={wrongSetCells(question_total, wrongs)}
        width={windowWidth()}
        rowNum={7}
        onPress={(place) =>
          this.openQuestion(
            wrongs,
            wrongs.findIndex(({order}) => order === place + 1),
          )
        }
      />,
    );
  }

  /**
   * The time is left out in a review. The foot stands outside the ScrollView, so it stays in sight
   * while a long sheet scrolls.
   */
  private renderResult(figures: ReactNode, sheet: ReactNode, time?: string) {
    return (
      <>
        <ScrollView style={styles.page} contentContainerStyle={styles.content}>
          <Text style={styles.name}>{this.title}</Text>
          {time ? <Text style={styles.time}>{time}</Text> : null}
          <LinearGradientView startColor="#46AAFF" endColor="#273AFF" style={styles.card}>
            {figures}
          </LinearGradientView>
          <View style={styles.row}>
            <Text style={styles.heading}>答题情况</Text>
            <TouchableOpacity style={styles.again} accessibilityRole="button" onPress={this.beginAgain}>
              <Text style={styles.againText}>{this.isWrongSet ? '重做错题' : '重新考试'}</Text>
            </TouchableOpacity>
          </View>
          {sheet}
        </ScrollView>
        <TouchableOpacity style={styles.foot} accessibilityRole="button" onPress={() => this.practiseWrongOnes()}>
          <Text style={styles.footText}>错题训练</Text>
        </TouchableOpacity>
      </>
    );
  }
}

/**
 * Each figure has flex 1, so a single one is centred in the card and two share it in halves. The
 * page's flex leaves the foot its 48 at the bottom.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  content: {paddingTop: 20, paddingBottom: 24},
  name: {
    marginHorizontal: 16,
    fontSize: 16 * adjustScale,
    fontWeight: '500',
    color: Colors.black_262626,
    textAlign: 'center',
  },
  time: {marginTop: 6, fontSize: 12 * adjustScale, color: '#828894', textAlign: 'center'},
  card: {
    width: 'auto',
    height: 104,
    marginTop: 16,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 8,
  },
  figure: {flex: 1, alignItems: 'center', gap: 4},
  label: {fontSize: 14 * adjustScale, color: '#FFFFFFCC'},
  value: {fontSize: 34 * adjustScale, fontWeight: '600', color: Colors.white},
  total: {fontSize: 16 * adjustScale, fontWeight: '400', color: '#FFFFFFCC'},
  row: {
    marginTop: 24,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  heading: {fontSize: 16 * adjustScale, fontWeight: '500', color: Colors.black_262626},
  again: {height: 28, paddingHorizontal: 12, justifyContent: 'center', borderRadius: 14, backgroundColor: '#1379FF'},
  againText: {fontSize: 13 * adjustScale, color: Colors.white},
  foot: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: onePx,
    borderTopColor: '#E2E4EA',
    backgroundColor: Colors.white,
  },
  footText: {fontSize: 16, color: '#1379FF'},
});
