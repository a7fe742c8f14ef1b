import {PendingView} from '../../commonView/lists/PendingView';
import {
  getExamPaperQuestionList,
  getPaperList,
  type PracticePaper,
  type QuestionBank,
  querySimulationExam,
} from '../../core/api/exams';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {SHIJUAN_STATE_CHANGE} from '../../core/EventNames';
import {GlobalData, isLogin} from '../../core/GlobalData';
import {type Id, isSameId} from '../../core/ids';
import {Text} from '../../tessara/Text';
import {
  type ExamInfoParam,
  type ExamState,
  examStateOf,
  MODEL_KAOSHI,
  MODES,
  type PracticeParams,
  TYPE_END,
  TYPE_START,
} from './examModes';
import {IntroLine, introText, PaperIntroView, PaperProgress} from './PaperIntroView';

type State = {
  paper?: PracticePaper;
  hasFailed: boolean;
  // For a mock exam, the server sends these three with the paper.
  exam_paper_id?: Id;
  type?: ExamState;
  eType?: string;
};

/** What a practice paper is like, and how far the user has come with it. */
export class ExamStartPage extends BasePage<State, PracticeParams> {
  override pageTitle = '考试说明';

  private param = this.getParam('param', {});
  /** A subject without a paper stands for its mock exam. */
  private modelType = this.param.exam_paper_id ? this.getParam('modelType') : MODEL_KAOSHI;
  private isMockExam = this.modelType === MODEL_KAOSHI;

  override state: State = {
    hasFailed: false,
    exam_paper_id: this.param.exam_paper_id,
    type: this.getParam('type'),
    eType: this.getParam('eType'),
  };

  override componentDidMount() {
    super.componentDidMount();
    // A push message may have opened the same paper above this screen. What was answered there must not be answered again here.
    this.listen(SHIJUAN_STATE_CHANGE, (id, state) => {
      if (isSameId(id, this.state.exam_paper_id)) {
        this.setState({type: examStateOf({state}), paper: undefined}, () => this.isResume && this.load());
      }
    });
    this.load();
  }

  override onResume(isInit: boolean) {
    if (!isInit && isLogin() && !this.state.paper) {
      this.load();
    }
  }

  private get isKnown() {
    return Boolean(this.isMockExam ? this.param.subject_id : this.param.exam_paper_id);
  }

  private load = () => {
    const {exam_paper_id, subject_id} = this.param;
    if (!this.isKnown) {
      return;
    }
    if (this.isMockExam) {
      askFirst(
        this,
        () => querySimulationExam(subject_id ?? '', GlobalData.userInfo.userId),
        (paper) =>
          this.take(paper, {exam_paper_id: paper.exam_paper_id, type: paper.state as ExamState, eType: paper.type}),
      );
    } else if (this.state.type) {
      askFirst(
        this,
        () => getExamPaperQuestionList(exam_paper_id ?? ''),
        (paper) => this.take(paper),
      );
    } else {
      this.findState();
    }
  };

  /** A message only names the paper. If it was handed in since, it must not be answered again. */
  private findState() {
    const {exam_paper_id, subject_id} = this.param;
    const eType = (Object.keys(MODES) as QuestionBank[]).find((bank) => MODES[bank] === this.modelType) ?? 'ZT';
    askFirst(
      this,
      () => getPaperList(subject_id ?? '', eType),
      (papers) => {
        const paper = papers.find(({id}) => isSameId(id, exam_paper_id));
        if (paper) {
          this.modelType = MODES[eType];
          this.setState({type: examStateOf(paper), eType}, this.load);
        } else {
          this.setState({hasFailed: true});
        }
      },
    );
  }

  private take(paper: PracticePaper, told: Partial<State> = {}) {
    this.setState({...this.state, ...told, paper}, () => {
      if (this.state.type === TYPE_END && this.isStillHere()) {
        this.goToQuestion();
      }
    });
  }

  /** Opens the question at which the user has stopped. If the paper was handed in, opens its result. */
  private goToQuestion = () => {
    const {paper, exam_paper_id, type, eType} = this.state;
    const questionsList = paper?.question_ids ?? [];
    const index = Math.min(paper?.current_question_id || 1, questionsList.length);
    const question = questionsList[index - 1];
    if (!paper || !question) {
      return;
    }
    const way = {modelType: this.modelType, type, eType, callback: this.getParam('callback')};
    const known = {exam_paper_id, subject_id: this.param.subject_id, title: paper.name};
    if (type === TYPE_END) {
      this.replace('QuestionListPage', {...way, param: known});
      return;
    }
    const seconds = paper.used_seconds || 0;
    const param: ExamInfoParam = {
      ...known,
      question_id: question.question_id,
      index,
      allIndex: questionsList.length,
      minutes: Math.floor(seconds / 60),
      seconds: seconds % 60,
      questionsList,
    };
    this.replace('ExamInfoPage', {...way, param});
  };

  override renderPage() {
    const {paper, hasFailed, type} = this.state;
    if (!paper) {
      return this.isKnown ? <PendingView hasFailed={hasFailed} onRetry={this.load} /> : null;
    }
    const {name, question_num: total} = paper;
    return type === TYPE_START ? (
      <PaperIntroView name={name} height={188} onStart={this.goToQuestion}>
        <IntroLine>
          <Text style={introText}>总分：{total}分</Text>
          <Text style={introText}>总量：{total}题</Text>
        </IntroLine>
      </PaperIntroView>
    ) : (
      <PaperIntroView name={name} height={208} onStart={this.goToQuestion}>
        <Text style={introText}>总分：{total}分</Text>
        <PaperProgress done={paper.question_done_num} total={total} seconds={paper.used_seconds} />
      </PaperIntroView>
    );
  }
}
