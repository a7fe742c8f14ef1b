import {useEffect, useState} from 'react';
import {PendingView} from '../../commonView/lists/PendingView';
import {
  createExamPaper,
  type FormalExamInfo,
  getExamInfo,
  getStartedPaper,
  hasOpenPaper,
} from '../../core/api/formalExams';
import {askBlocking} from '../../core/asking/askBlocking';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import type {Id} from '../../core/ids';
import {NO_TIME} from '../../core/texts/dates';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import type {BankExamInfoParam} from './BankExamInfoPage';
import {ExamClock, useSeconds} from './ExamClock';
import {introText, PaperIntroView, PaperProgress} from './PaperIntroView';

type State = {info?: FormalExamInfo; hasFailed: boolean};

const limitText = (seconds: number) =>
  Number.isNaN(seconds) ? NO_TIME : `${Math.floor(seconds / 60)}分钟${seconds % 60 ? `${seconds % 60}秒` : ''}`;

/** How far the candidate is. Once a paper was begun, its time goes on even while nobody answers. */
const FormalProgress = ({info}: {info: FormalExamInfo}) => {
  const {exam_time, passed_time = 0, finished_question = 0, total_question} = info;
  const [clock] = useState(() => new ExamClock(exam_time - passed_time, true));
  useEffect(() => {
    if (hasOpenPaper(info)) {
      clock.start();
    }
    return () => clock.end();
  }, [clock, info]);
  return <PaperProgress done={finished_question} total={total_question} seconds={exam_time - useSeconds(clock)} />;
};

type Params = {
  exam_id: Id;
};

/** Describes an exam of the institution. From here the user begins it, or goes on with it. */
export class BankEaxmStartPage extends BasePage<State, Params> {
  override pageTitle = '考试说明';
  override state: State = {hasFailed: false};

  private exam_id = this.getParam('exam_id', '');

  override componentDidMount() {
    super.componentDidMount();
    this.refresh();
  }

  private refresh = () => {
    if (!this.exam_id) {
      return;
    }
    askFirst(
      this,
      () => getExamInfo(this.exam_id),
      (info) => this.setState({info}),
    );
  };

  /**
   * Before a new paper is made, we ask whether there is one already: the answer to an earlier attempt may have been lost. A
   * second paper would have a second clock.
   */
  private loadPaper = async () => {
    const info = await getExamInfo(this.exam_id);
    if (!info.isSucc) {
      return info;
    }
    const paper = hasOpenPaper(info.data)
      ? await getStartedPaper(info.data.paper_id ?? '')
      : await createExamPaper(this.exam_id);
    return paper.isSucc ? {...paper, data: {...info.data, ...paper.data}} : paper;
  };

  private goToQuestion = () =>
    askBlocking(this, this.loadPaper, ({questions, remain_time, paper_id = '', current, title}) => {
      if (Number.isNaN(remain_time)) {
        // The candidate wouldn't know when the exam ends, but the servers would close it all the same.
        Toast.show('未获取到剩余时间，请重试');
        return;
      }
      if (questions.length === 0 || !this.isStillHere()) {
        return;
      }
      const param: BankExamInfoParam = {
        exam_id: this.exam_id,
        paper_id,
        title,
        questionsList: questions,
        index: Math.min(current || 1, questions.length) - 1,
        allIndex: questions.length,
        minutes: Math.floor(remain_time / 60),
        seconds: remain_time % 60,
      };
      this.replace('BankExamInfoPage', {param});
    });

  override renderPage() {
    const {info, hasFailed} = this.state;
    if (!info) {
      return this.exam_id ? <PendingView hasFailed={hasFailed} onRetry={this.refresh} /> : null;
    }
    return (
      <PaperIntroView name={info.title} height={208} onStart={this.goToQuestion}>
        <Text style={introText}>考试时间：{limitText(info.exam_time)}</Text>
        <Text style={introText}>总分：{info.score}分</Text>
        <FormalProgress info={info} />
      </PaperIntroView>
    );
  }
}
