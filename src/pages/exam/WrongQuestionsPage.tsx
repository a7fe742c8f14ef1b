import {StyleSheet} from 'react-native';
import {TabbedPager} from '../../commonView/bars/TabbedPager';
import {PendingView} from '../../commonView/lists/PendingView';
import {
  getExamedPaperInfo,
  getWrongExamedPaperList,
  type QuestionBank,
  type ReviewState,
  type WrongPaperRow,
  type WrongPapers,
} from '../../core/api/exams';
import {askBlocking} from '../../core/asking/askBlocking';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {SHIJUAN_LIST_WRONG_CHANGE} from '../../core/EventNames';
import {GlobalData} from '../../core/GlobalData';
import {windowWidth} from '../../tessara/ScreenMetrics';
import {Toast} from '../../tessara/Toast';
import {MODEL_CUOTIJI, type PracticeParams} from './examModes';
import {openWrongSet} from './openWrongSet';
import {isMastered, WrongPaperList} from './WrongPaperList';

const BANKS: {title: string; type: QuestionBank}[] = [
  {title: '真题', type: 'ZT'},
  {title: '模拟题', type: 'MN'},
  {title: '章节题', type: 'ZJ'},
];

type Tab = {papers?: WrongPapers; hasFailed?: boolean};

/** A subject's papers with wrong answers, to go over these again. */
export class WrongQuestionsPage extends BasePage<{tabs: Tab[]}, PracticeParams> {
  override pageTitle = '错题集';
  override hideSeparator = true;
  override state: {tabs: Tab[]} = {tabs: BANKS.map(() => ({}))};

  private subject_id = this.getParam('param', {}).subject_id;
  private current = 0;
  /** One function for each tab, so that an answer gets to its own tab even if the user has selected another one meanwhile. */
  private loaders = BANKS.map(({type}, index) =>
    this.need(
      () => this.subject_id && getWrongExamedPaperList(this.subject_id, GlobalData.userInfo.userId, type),
      (papers) => this.change(index, {papers}),
      ({data}) => {
        Toast.show(data);
        this.change(index, {hasFailed: true});
      },
    ),
  );

  override componentDidMount() {
    super.componentDidMount();
    this.listen(SHIJUAN_LIST_WRONG_CHANGE, this.load);
    this.load();
  }

  private load = () => {
    this.change(this.current, {hasFailed: false});
    this.loaders[this.current]?.();
  };

  private change(index: number, change: Tab) {
    this.setState(({tabs}) => ({tabs: tabs.map((tab, i) => (i === index ? {...tab, ...change} : tab))}));
  }

  private open = (row: WrongPaperRow, state: ReviewState) => {
    const paper = {exam_paper_id: row.id, subject_id: this.subject_id, title: row.name};
    const show = (pageName: 'ExamSuccPage' | 'QuestionListPage') =>
      this.push(pageName, {modelType: MODEL_CUOTIJI, param: paper});
    if (state !== '已温习') {
      openWrongSet(this, this.push, paper);
    } else if (isMastered(row)) {
      show('ExamSuccPage');
    } else {
      askBlocking(
        this,
        () => getExamedPaperInfo(row.id, GlobalData.userInfo.userId),
        () => this.isStillHere() && show('QuestionListPage'),
      );
    }
  };

  override renderPage() {
    if (!this.subject_id) {
      return null;
    }
    return (
      <TabbedPager
        titles={BANKS.map(({title}) => title)}
        bar={{
          itemHeight: 42,
          selLineWidth: windowWidth() / BANKS.length,
          selLineColor: '#1379ff',
          selectTextColor: '#1379ff',
        }}
        style={styles.page}
        onSelected={(index) => {
          this.current = index;
          this.load();
        }}
      >
        {this.state.tabs.map(({papers, hasFailed = false}, i) =>
          papers ? (
            <WrongPaperList key={BANKS[i]?.type} data={papers} onOpen={this.open} />
          ) : (
            <PendingView key={BANKS[i]?.type} hasFailed={hasFailed} onRetry={this.load} />
          ),
        )}
      </TabbedPager>
    );
  }
}

const styles = StyleSheet.create({page: {backgroundColor: Colors.white}});
