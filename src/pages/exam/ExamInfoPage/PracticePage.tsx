/*
 * Shows one question at a time and saves the answers in the background while the user goes on. A
 * Practice holds the answers, the place and the loaded questions, and every path that shows a
 * question goes through show. An answer passes from PracticeView to takeAnswer, which marks the
 * page as behind and queues a save; handing in and leaving queue theirs through save. Both end in
 * submit, which sends a paper or a wrong set and raises the event for it. A review has neither
 * clock nor answer sheet, and offers no handing in.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {PendingView} from '../../../commonView/lists/PendingView';
import {
  getQuestionDetail,
  practiceAnswers,
  submitExamUserAnswer,
  submitWrongQuestionExam,
} from '../../../core/api/exams';
import {askBlocking} from '../../../core/asking/askBlocking';
import {mayPass} from '../../../core/asking/keepAsking';
import {BasePage} from '../../../core/BasePage';
import {SHIJUAN_LIST_WRONG_CHANGE, SHIJUAN_STATE_CHANGE} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData} from '../../../core/GlobalData';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {AnswerSheetDrawer} from '../AnswerSheetDrawer';
import {practiceCell} from '../answers';
import {ExamClock} from '../ExamClock';
import {ExamHeader} from '../ExamHeader';
import {MODEL_CUOTIJI, type PracticeParams, TYPE_END} from '../examModes';
import {PaperStrip, QuestionBar} from '../QuestionView';
import {AnswerAnalysisView} from './AnswerAnalysisView';
import {Practice} from './Practice';
import {PracticeView} from './PracticeView';

/**
 * The answers, the place and the loaded questions live in the Practice outside this state, so a
 * change to them needs a forceUpdate to be seen.
 */
type State = {isSheetOpen: boolean; hasFailed: boolean};

/**
 * The questions of a paper, or only those that were answered wrongly. The user answers them, or looks through them in a review.
 */
export class PracticePage extends BasePage<State, PracticeParams> {
  override state: State = {isSheetOpen: false, hasFailed: false};

  /**
   * The fields are set from top to bottom, and the practice and the clock below read the param and
   * the two flags, so these have to stand before them.
   */
  private modelType = this.getParam('modelType');
  private eType = this.getParam('eType', '');
  private param = this.getParam('param', {});
  private isReview = this.getParam('type') === TYPE_END;
  private isWrongSet = this.modelType === MODEL_CUOTIJI;
  private practice = new Practice(practiceAnswers(this.param.questionsList) ?? [], this.param.index, this.isReview);
  /**
   * The clock is given the time in seconds: 2 minutes and 5 seconds make 2 * 60 + 5 = 125. Without
   * a clock, submitPaper sends 0.
   */
  private clock =
    this.isReview || this.isWrongSet
      ? undefined
      : new ExamClock((this.param.minutes ?? 0) * 60 + (this.param.seconds ?? 0));
  /**
   * The user at the time the page was made. After a login as someone else, keep compares the two
   * ids and doesn't send these answers under the new one.
   */
  private userId = GlobalData.userInfo.userId;
  /** The last save. Each save replaces all answers on the servers, so the next one waits until this one has ended. */
  private saved: Promise<unknown> = Promise.resolve();
  /** Whether there are answers that the servers don't have yet. */
  private isBehind = false;
  /**
   * Whether the user has handed the paper in, and the servers haven't refused it. If only their answer is lost, they have the
   * paper already, and saving the progress would open it again. So while this is true, every save hands the paper in.
   */
  private isHandedIn = false;
  /**
   * A repeated save goes through keep, so it waits its turn, and sends nothing if a later save has
   * brought the servers up to date.
   */
  private again = this.keepAsking(() => this.keep());

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(() => this.clock?.end());
    this.onceGone(() => this.callback());
    this.show(this.practice.place);
  }

  /** Saves answers that were refused because the session had ended. */
  override onResume(isInit: boolean) {
    // Coming back with everything saved sends nothing, as keep looks at isBehind first.
    if (!isInit) {
      this.keep();
    }
  }

  /** Shows a question as soon as it's loaded. Until then, the one before stays. */
  private show = (place: number) => {
    // Places count from 1, so place 1 reads answers[0]. A place without an answer has no
    // question_id, and then nothing happens.
    const {practice} = this;
    const {question_id} = practice.answers[place - 1] ?? {};
    const arrive = () => {
      practice.place = place;
      this.clock?.start();
      this.forceUpdate();
    };
    // A question that was loaded before is shown without another request.
    if (practice.questionAt(place)) {
      arrive();
    } else if (question_id) {
      askBlocking(
        this,
        () => getQuestionDetail(question_id),
        (question) => {
          // Only 'radio' takes a single option; with any other type several can be chosen.
          practice.add(question_id, {...question, isMultiple: question.question_type !== 'radio'});
          arrive();
        },
        (message) => {
          // The place hasn't moved, so a question that is in sight stays there under the message.
          // The retry view comes up only if there is none.
          Toast.show(message);
          this.setState({hasFailed: true});
        },
      );
    }
  };

  /**
   * A record with explain_read locks its options in PracticeView, so a paper asks for consent
   * first. The change is then saved like an answer.
   */
  private explain = () => {
    const explain = () => {
      this.practice.explain();
      this.takeAnswer();
    };
    if (this.isWrongSet) {
      explain();
    } else {
      this.confirm('查看解析将导致您的答案不可更改，确定查看？', explain);
    }
  };

  private confirm(question: string, agreed: () => void) {
    // The null stands for the cancel button, which has nothing to do here.
    this.showTwoBtnDialog('提示', question, '取消', '确定', null, agreed);
  }

  private handIn = () => this.confirm('确定结束作答，提交试卷？', () => this.save(true, this.showResult));

  /**
   * One answer that is wrong or still null is enough to lead to the list instead of the success
   * page. A wrong set passes no answers on, a paper passes them all.
   */
  private showResult = () => {
    const {modelType, eType, isWrongSet} = this;
    const {exam_paper_id, subject_id, title} = this.param;
    const {answers} = this.practice;
    const isMastered = isWrongSet && answers.every(({right}) => right);
    this.replace(isMastered ? 'ExamSuccPage' : 'QuestionListPage', {
      modelType,
      eType,
      callback: this.getParam('callback'),
      param: {exam_paper_id, subject_id, title, data: isWrongSet ? undefined : answers},
    });
  };

  /**
   * This stays true when all answers are saved, as leaving also saves the place and the clock's
   * time. Before the first question has loaded, there is nothing to keep.
   */
  override hasUnsaved() {
    return !this.isReview && this.practice.question !== undefined;
  }

  /** The progress is saved before the page closes, as the screen below loads it then. */
  override askToLeave(leave: () => void) {
    // After a hand-in whose answer was lost, leaving hands the paper in again, and the text says
    // so. If the save is refused, the user can still leave without it.
    const outcome = this.isHandedIn ? '再次提交' : '保留当前进度';
    this.confirm(`确定退出${this.isWrongSet ? '训练' : '考试'}？退出后将${outcome}`, () =>
      this.save(false, leave, (message) =>
        this.showTwoBtnDialog('当前进度未保存', message, '直接退出', '继续答题', leave),
      ),
    );
  }

  /**
   * Submits even when no answer is waiting, unlike keep. The flag is set when the turn comes, so
   * saves queued earlier still go out as progress. With ||=, a save on leaving can't take back a
   * hand-in.
   */
  private save(isHandedIn: boolean, goOn: () => void, refused?: (message: string) => void) {
    const submit = () => {
      this.isHandedIn ||= isHandedIn;
      return this.submit();
    };
    askBlocking(this, () => this.inTurn(submit), goOn, refused);
  }

  /**
   * The mark has to be set before keep, which sends nothing without it. A refusal is shown here,
   * while the save in onResume passes no handler and stays silent.
   */
  private takeAnswer = () => {
    this.isBehind = true;
    this.forceUpdate();
    this.keep(Toast.show);
  };

  /** Saves the answers while the user goes on. What is answered meanwhile goes with the next save. */
  private keep(refused?: (message: string) => void) {
    // The check runs when the turn comes, not when the save is queued. With three quick answers,
    // the first save is under way while two more wait; the second sends everything and clears
    // isBehind, so the third sends nothing.
    this.inTurn(async () => {
      if (this.isBehind && GlobalData.userInfo.userId === this.userId) {
        const answer = await this.submit();
        if (!answer.isSucc) {
          refused?.(answer.data);
        } else if (this.isHandedIn && !this.isUnmount) {
          // Here a repeated hand-in has got through after the first one seemed to fail, so the
          // result is opened from here, unless the page is gone.
          this.showResult();
        }
      }
    });
  }

  /** Runs a save when the one before has ended. */
  private inTurn<Result>(save: () => Promise<Result>) {
    // A save has to resolve even when it fails, with isSucc false. A rejection would stay in the
    // chain, and then would skip every save after it.
    const saved = this.saved.then(save);
    this.saved = saved;
    return saved;
  }

  private async submit() {
    // The flag is read once, so that the request and the event agree. isBehind is cleared before
    // the request: an answer given meanwhile sets it again, and clearing it afterwards would lose
    // that answer.
    const {isHandedIn} = this;
    this.isBehind = false;
    const answer = await (this.isWrongSet ? this.submitWrongSet(isHandedIn) : this.submitPaper(isHandedIn));
    if (!answer.isSucc) {
      this.isBehind = true;
      // A hand-in stays in force only if mayPass holds for the failure. After a plain refusal,
      // later saves send progress again.
      this.isHandedIn = isHandedIn && mayPass(answer);
    } else if (this.isWrongSet) {
      raiseEvent(SHIJUAN_LIST_WRONG_CHANGE);
    } else {
      raiseEvent(SHIJUAN_STATE_CHANGE, this.param.exam_paper_id, isHandedIn ? 'finished' : 'processing');
    }
    return answer;
  }

  /**
   * Progress carries the place, counted from 1, and a hand-in carries 0 instead.
   */
  private submitPaper(isHandedIn: boolean) {
    const {answers, place} = this.practice;
    const {exam_paper_id = 0, subject_id = 0} = this.param;
    return submitExamUserAnswer(
      subject_id,
      answers,
      exam_paper_id,
      this.clock?.seconds ?? 0,
      answers.length,
      isHandedIn,
      isHandedIn ? 0 : place,
      this.eType,
      this.again(null),
    );
  }

  /**
   * Sends four fields of each answer. The position is the order of the record in sight, not its
   * place in this list, and 0 on handing in.
   */
  private submitWrongSet(isHandedIn: boolean) {
    const {answers, record} = this.practice;
    return submitWrongQuestionExam(
      this.param.exam_paper_id ?? 0,
      GlobalData.userInfo.userId,
      answers.map(({question_id, user_answer, right, order}) => ({question_id, user_answer, right, order})),
      isHandedIn ? '已温习' : '温习中',
      isHandedIn ? 0 : (record?.order ?? 0),
      this.again(null),
    );
  }

  private turnSheet = (isSheetOpen: boolean) => this.setState({isSheetOpen});

  override renderPageTitle() {
    return (
      <ExamHeader
        title="考试详情"
        clock={this.clock}
        onBack={() => this.pressLeftBackIcon()}
        onOpenSheet={this.isReview || !this.practice.record ? undefined : () => this.turnSheet(true)}
      />
    );
  }

  override renderPage() {
    const {practice, isReview, isWrongSet} = this;
    const {answers, place, question, record} = practice;
    const {isSheetOpen, hasFailed} = this.state;
    // Blank until the first question has either arrived or failed.
    if (!question && !hasFailed) {
      return null;
    }
    // At place 5 of 5 the button hands in instead of going on. In a review end is undefined, so
    // the last question has no next.
    const isLast = place >= answers.length;
    const end = isReview ? undefined : {text: isWrongSet ? '完成' : '提交试卷', onPress: this.handIn};
    return (
      <>
        <PaperStrip title={this.param.title ?? ''} place={place} total={answers.length} />
        {question ? (
          <PracticeView practice={practice} onChange={this.takeAnswer}>
            <View style={styles.band} />
            {record?.explain_read ? (
              <AnswerAnalysisView {...practice.analysis} />
            ) : (
              <TouchableOpacity style={styles.explain} accessibilityRole="button" onPress={this.explain}>
                <Text style={styles.explainText}>查看解析</Text>
              </TouchableOpacity>
            )}
          </PracticeView>
        ) : (
          <View style={styles.failed}>
            <PendingView hasFailed onRetry={() => this.show(place)} />
          </View>
        )}
        <QuestionBar
          onPrevious={place > 1 ? () => this.show(place - 1) : undefined}
          next={isLast ? end : {text: '下一题', onPress: () => this.show(place + 1)}}
        />
        {isReview ? null : (
          <AnswerSheetDrawer
            cells={answers.map(practiceCell)}
            isOpen={isSheetOpen}
            onClose={() => this.turnSheet(false)}
            onChoose={(index) => {
              // The sheet counts from 0 and the places from 1, so cell 4 shows place 5.
              this.turnSheet(false);
              this.show(index + 1);
            }}
            onSubmit={this.handIn}
          />
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  band: {height: 10, marginTop: 16, backgroundColor: '#F5F4F9'},
  explain: {
    alignSelf: 'center',
    height: 36,
    marginTop: 24,
    paddingHorizontal: 24,
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#1379FF',
    borderRadius: 18,
  },
  explainText: {fontSize: 14 * adjustScale, color: '#1379FF'},
  failed: {flex: 1},
});
