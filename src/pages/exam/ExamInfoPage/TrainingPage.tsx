import {createRef} from 'react';
import {StyleSheet} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {PendingView} from '../../../commonView/lists/PendingView';
import {getTrainQuestion, NO_TRAIN_QUESTIONS, type TrainQuestion} from '../../../core/api/exams';
import type {Answer} from '../../../core/api/request';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {GlobalData} from '../../../core/GlobalData';
import {windowHeight} from '../../../tessara/ScreenMetrics';
import {Toast} from '../../../tessara/Toast';
import {ExamHeader} from '../ExamHeader';
import type {PracticeParams} from '../examModes';
import {AnswerAnalysisDialog} from './AnswerAnalysisDialog';
import {Practice} from './Practice';
import {PracticeView} from './PracticeView';

/** The server picks each question by how the last one was answered. */
export class TrainingPage extends BasePage<{hasFailed: boolean}, PracticeParams> {
  override state = {hasFailed: false};

  private subject_id = this.getParam('param')?.subject_id;
  private question?: TrainQuestion;
  /** The answer to this question. */
  private practice?: Practice;
  /** The answer that the sheet explains. While the sheet slides out, the next question is already shown behind it. */
  private judged?: Practice;
  private sheet = createRef<AnswerAnalysisDialog>();
  /** The request for the next question, until that is shown. */
  private coming?: Answer<TrainQuestion>;

  override componentDidMount() {
    super.componentDidMount();
    this.onceGone(() => this.callback());
    this.next();
  }

  /**
   * Tells the servers how the last question was answered, and asks for the next one. A second call waits for the same request.
   */
  private ask = async () => {
    const {subject_id = 0, question, practice} = this;
    const {question_id = null, cluster_label = null, type = null} = question ?? {};
    const right = practice?.record?.right ?? null;
    this.coming ??= getTrainQuestion(subject_id, GlobalData.userInfo.userId, question_id, cluster_label, right, type);
    const answer = await this.coming;
    if (!answer.isSucc) {
      this.coming = undefined;
    }
    return answer;
  };

  private next = () => {
    if (!this.subject_id) {
      return;
    }
    askBlocking(
      this,
      this.ask,
      (next) => this.take(next),
      (message, code) => {
        this.sheet.current?.hide();
        if (code === NO_TRAIN_QUESTIONS) {
          Toast.show('该科目暂无训练题');
          this.closePage();
        } else {
          Toast.show(message);
          this.setState({hasFailed: true});
        }
      },
    );
  };

  private take(question: TrainQuestion) {
    const {question_id, question_type} = question;
    this.coming = undefined;
    this.question = question;
    this.practice = new Practice([{question_id, order: 1, user_answer: null, right: null}]);
    this.practice.add(question_id, {...question, isMultiple: question_type !== 0});
    this.forceUpdate();
    this.sheet.current?.hide();
  }

  private confirm = () => {
    const {practice} = this;
    if (!practice?.record?.user_answer) {
      Toast.show('请至少选择一项哦');
      return;
    }
    practice.explain();
    this.judged = practice;
    this.forceUpdate(() => this.sheet.current?.show());
    // The servers are told at once, as the phone may end the app while the user reads the explanation.
    this.ask();
  };

  override hasUnsaved() {
    return this.practice !== undefined;
  }

  override askToLeave(leave: () => void) {
    const save = () => this.saveAnd(leave);
    this.showTwoBtnDialog('提示', '确定退出训练？退出后将保留当前进度', '取消', '确定', null, save);
  }

  /** Closes the screen when the servers know the last answer. Without that it wouldn't count. */
  private saveAnd(leave: () => void) {
    if (!this.practice?.record?.explain_read) {
      leave();
      return;
    }
    askBlocking(this, this.ask, leave, (message, code) =>
      code === NO_TRAIN_QUESTIONS
        ? leave()
        : this.showTwoBtnDialog('当前进度未保存', message, '直接退出', '继续训练', leave),
    );
  }

  override renderPageTitle() {
    return <ExamHeader title="考试详情" onBack={() => this.pressLeftBackIcon()} />;
  }

  override renderPage() {
    const {practice, judged} = this;
    if (!practice) {
      return this.state.hasFailed ? <PendingView hasFailed onRetry={this.next} /> : null;
    }
    return (
      <>
        <PracticeView practice={practice} onChange={() => this.forceUpdate()}>
          <WideButton text="确定" style={styles.confirm} onPress={this.confirm} />
        </PracticeView>
        {judged ? (
          <AnswerAnalysisDialog
            ref={this.sheet}
            {...judged.analysis}
            contentHeight={windowHeight()}
            touchOutsideHide={false}
            clickClose={() => this.sheet.current?.hide()}
            selNext={this.next}
          />
        ) : null}
      </>
    );
  }
}

const styles = StyleSheet.create({confirm: {marginTop: 24, marginHorizontal: 16}});
