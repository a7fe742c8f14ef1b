import {AppState, StyleSheet, View} from 'react-native';
import {type FormalQuestion, formalQuestion, getExamInfo, hasOpenPaper, submitPaper} from '../../core/api/formalExams';
import type {Answer} from '../../core/api/request';
import {list} from '../../core/api/shapes';
import {askBlocking} from '../../core/asking/askBlocking';
import {BasePage} from '../../core/BasePage';
import {forSameUser, isLogin} from '../../core/GlobalData';
import type {Id} from '../../core/ids';
import * as ForbidShotBridge from '../../core/native/forbidShot';
import {translateCutRMB} from '../../core/texts/money';
import {adjustScale} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {AnswerSheetDrawer} from './AnswerSheetDrawer';
import {formalCell} from './answers';
import {ExamClock} from './ExamClock';
import {ExamHeader} from './ExamHeader';
import {FormalPaper} from './FormalPaper';
import {PaperStrip, QuestionBar, QuestionView} from './QuestionView';

/** The parameter `param`, which the start page hands over. */
export type BankExamInfoParam = {
  exam_id: Id;
  paper_id: Id;
  title: string;
  questionsList: FormalQuestion[];
  /** The question to begin with, from 0. */
  index: number;
  /** How many questions there are. */
  allIndex: number;
  /** The time left. */
  minutes: number;
  seconds: number;
};

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ';

/** The candidate is warned when this many seconds are left. */
const LATE = 300;

type State = {isLate: boolean; isSheetOpen: boolean};

type Params = {
  param: Partial<BankExamInfoParam>;
};

/**
 * An exam that counts. When the candidate goes to another question, the answer is saved. If that fails, the question stays on the
 * screen. Once the time is up, the paper can only be handed in.
 */
export class BankExamInfoPage extends BasePage<State, Params> {
  override state: State = {isLate: false, isSheetOpen: false};

  private param = this.getParam('param', {});
  private paper = new FormalPaper(
    this.param.paper_id ?? '',
    list(formalQuestion)(this.param.questionsList) ?? [],
    this.param.index,
  );
  private clock = new ExamClock((this.param.minutes ?? 0) * 60 + (this.param.seconds ?? 0), true);
  /** Whether the paper is closed, so that the server takes no more answers. */
  private isClosed = false;

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(() => this.clock.end());
    if (!this.paper.question) {
      return;
    }
    ForbidShotBridge.setFlag();
    this.whenGone(ForbidShotBridge.clearFlag);
    // We save when the app goes out of sight, as the phone may end it then.
    const appState = AppState.addEventListener('change', (state) => state !== 'active' && this.saveData());
    this.whenGone(() => appState.remove());
    // The screen may also close without asking the candidate. Then we save here, but not if another user has signed in since.
    this.whenGone(forSameUser(() => this.isClosed || this.paper.isSaved || this.paper.save()));
    this.clock.subscribe(this.countTime);
    this.clock.start();
  }

  /**
   * When the time is up, a dialog only lets the candidate hand in the paper. If the session has ended and the user has closed the
   * login page, that can't succeed any more. So the screen closes.
   */
  override onResume(isInit: boolean) {
    // Without a session there is nobody for whom an answer could be saved, until the user signs in again.
    this.asksOnWayBack = isLogin();
    if (!isInit && this.isTimeUp && !isLogin()) {
      this.closePage();
    }
  }

  private get isTimeUp() {
    return this.clock.seconds === 0;
  }

  private countTime = () => {
    const isLate = this.clock.seconds <= LATE;
    if (isLate !== this.state.isLate) {
      this.setState({isLate});
    }
    if (this.isTimeUp) {
      this.clock.stop();
      this.showCompleteView();
    }
  };

  private chooseAnswer = (place: number) => {
    if (this.isTimeUp) {
      this.showCompleteView();
    } else if (!this.isLoading) {
      this.paper.choose(place);
      this.forceUpdate();
    }
  };

  /** Saves the answer if necessary, and calls `goOn` when the server has it. */
  private saveData(goOn = () => {}) {
    if (this.paper.isSaved) {
      goOn();
    } else {
      this.send(
        () => this.paper.save(),
        () => (this.isTimeUp ? this.showCompleteView() : goOn()),
      );
    }
  }

  private submitQuestions = () => {
    const {id, question, answer} = this.paper;
    this.send(
      () => submitPaper(id, question?.question_id ?? 0, answer, this.clock.seconds),
      () => {
        this.isClosed = true;
        this.showResult();
      },
    );
  };

  private showResult() {
    if (!this.isUnmount) {
      this.replace('BankExamCompletePage', {exam_id: this.param.exam_id});
    }
  }

  /**
   * Sends an answer or the whole paper. If the servers refuse, the candidate stays here and keeps the choice, unless the paper is
   * closed. An earlier try may have closed it, although its answer was lost.
   */
  private send(ask: () => Answer<unknown>, goOn: () => void) {
    askBlocking(
      this,
      async () => {
        const answer = await ask();
        // If the code is a text, the servers have refused. It doesn't tell whether the paper is closed or another try may
        // succeed, so we ask.
        if (!answer.isSucc && typeof answer.code === 'string') {
          const info = await getExamInfo(this.param.exam_id ?? '');
          this.isClosed = info.isSucc && !hasOpenPaper(info.data);
        }
        return answer;
      },
      goOn,
      (message) => {
        Toast.show(message);
        if (this.isClosed) {
          this.showResult();
        } else if (this.isTimeUp) {
          this.showCompleteView();
        }
      },
    );
  }

  private goTo(place: number) {
    this.saveData(() => {
      if (this.paper.questions[place]) {
        this.paper.index = place;
      }
      this.setState({isSheetOpen: false});
    });
  }

  private goToNextQuestion = () => this.goTo(this.paper.index + 1);

  private goToBackQuestion = () => this.goTo(this.paper.index - 1);

  private showQuestionsList = () => {
    this.setState({isSheetOpen: true});
    this.saveData();
  };

  private AnswersSubmitQuestions = () =>
    this.showTwoBtnDialog('提示', '确定结束作答，提交试卷？', '取消', '确定', null, this.submitQuestions, false);

  private showCompleteView() {
    this.showOneBtnDialog('提示', '考试时间到，将强制交卷', '提交试卷', this.submitQuestions, false);
  }

  override hasUnsaved() {
    return this.paper.question !== undefined;
  }

  override askToLeave(leave: () => void) {
    if (!isLogin()) {
      super.askToLeave(leave);
      return;
    }
    // Nobody leaves any more without handing in the paper. The question would also take the place of the dialog that says so.
    if (this.isTimeUp) {
      this.showCompleteView();
      return;
    }
    const save = () => this.saveData(leave);
    this.showTwoBtnDialog('提示', '确定退出考试？退出后将保留当前进度', '取消', '确定', null, save, false);
  }

  override renderPageTitle() {
    const {question} = this.paper;
    return (
      <ExamHeader
        title="考试中"
        clock={question && this.clock}
        isLate={this.state.isLate}
        onBack={() => this.pressLeftBackIcon()}
        onOpenSheet={question && this.showQuestionsList}
      />
    );
  }

  override renderPage() {
    const {question, questions, answer, index} = this.paper;
    if (!question) {
      return null;
    }
    const isLast = index + 1 === questions.length;
    return (
      <>
        {this.state.isLate ? (
          <View style={styles.warning}>
            <Text style={styles.warningText}>考试时间到，将强制交卷！</Text>
          </View>
        ) : null}
        <PaperStrip title={this.param.title ?? ''} place={index + 1} total={questions.length} />
        <QuestionView
          key={index}
          text={`${index + 1}、(${translateCutRMB(question.score)}分)${question.question}`}
          isMultiple={question.type === 'M'}
          options={question.option.map((content, i) => ({
            letter: LETTERS[i] ?? '',
            content,
            isChosen: answer.includes(content),
          }))}
          onChoose={this.chooseAnswer}
        />
        <QuestionBar
          onPrevious={index > 0 ? this.goToBackQuestion : undefined}
          next={
            isLast
              ? {text: '提交试卷', onPress: this.AnswersSubmitQuestions}
              : {text: '下一题', onPress: this.goToNextQuestion}
          }
        />
        <AnswerSheetDrawer
          cells={questions.map(formalCell)}
          isOpen={this.state.isSheetOpen}
          onClose={() => this.setState({isSheetOpen: false})}
          onChoose={(place) => this.goTo(place)}
          onSubmit={this.AnswersSubmitQuestions}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  warning: {height: 30, alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFEFEF'},
  warningText: {fontSize: 12 * adjustScale, color: '#FF5B60'},
});
