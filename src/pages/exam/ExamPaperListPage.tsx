import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {TabbedPager} from '../../commonView/bars/TabbedPager';
import {PendingView} from '../../commonView/lists/PendingView';
import {getPaperList, type PaperRow, type QuestionBank} from '../../core/api/exams';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {SHIJUAN_STATE_CHANGE} from '../../core/EventNames';
import {isLogin} from '../../core/GlobalData';
import {Images} from '../../core/Images';
import {type Id, isSameId} from '../../core/ids';
import {Logger} from '../../core/Logger';
import {CommonListView} from '../../tessara/CommonListView';
import {adjustScale, windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {examStateOf, MODEL_ZHENTI, MODES, TYPE_END} from './examModes';

const FINISHED = {label: '已完成', picture: Images.icon_state_over};
const PROCESSING = {label: '进行中', picture: Images.icon_state_ing};
const PENDING = {label: '未开始', picture: Images.blueRightIcon};

const stateOf = ({state}: PaperRow) =>
  state === 'finished' ? FINISHED : state === 'processing' ? PROCESSING : PENDING;

const TABS: {title: string; state?: PaperRow['state']}[] = [
  {title: '全部'},
  {title: '已考完', state: 'finished'},
  {title: '进行中', state: 'processing'},
  {title: '未开始', state: 'pending'},
];

type State = {papers?: PaperRow[]; hasFailed: boolean};

type Params = {
  subjectId: Id;
  /** The question bank whose papers are shown. */
  type: QuestionBank;
  title: string;
};

/** The papers of one question bank of a subject. */
export class ExamPaperListPage extends BasePage<State, Params> {
  override pageTitle = this.getParam('title', '');
  override state: State = {hasFailed: false};

  private subjectId = this.getParam('subjectId');
  private bank = this.getParam('type', 'ZT');

  /**
   * Takes over the new state of a paper at once. Loading the list again may take long or fail, and until then a paper that was
   * handed in would open as if it could still be answered.
   */
  override componentDidMount() {
    super.componentDidMount();
    this.listen(SHIJUAN_STATE_CHANGE, (id, state) =>
      this.setState(({papers}) => ({
        papers: papers?.map((paper) => (isSameId(paper.id, id) ? {...paper, state} : paper)),
      })),
    );
  }

  /** If a paper was answered meanwhile, it belongs under another tab. */
  override onResume(isInit: boolean) {
    if (isInit || isLogin()) {
      this.refreshPaperList();
    }
  }

  private refreshPaperList = () => {
    const {subjectId} = this;
    if (!subjectId) {
      return;
    }
    askFirst(
      this,
      () => getPaperList(subjectId, this.bank),
      (papers) => {
        if (papers.length > 0 || !this.state.papers) {
          this.setState({papers});
        }
      },
    );
  };

  private goToDetail(paper: PaperRow) {
    const type = examStateOf(paper);
    this.push(type === TYPE_END ? 'QuestionListPage' : 'ExamStartPage', {
      modelType: MODES[this.bank] ?? MODEL_ZHENTI,
      type,
      eType: this.bank,
      param: {exam_paper_id: paper.id, subject_id: this.subjectId},
    });
  }

  override renderPage() {
    const {papers, hasFailed} = this.state;
    if (!papers) {
      return this.subjectId ? <PendingView hasFailed={hasFailed} onRetry={this.refreshPaperList} /> : null;
    }
    return (
      <TabbedPager
        titles={TABS.map(({title}) => title)}
        bar={{
          selLineWidth: windowWidth() / TABS.length,
          selLineColor: '#1379ff',
          selectTextColor: '#1379ff',
        }}
        style={styles.page}
        onSelected={(index) => Logger.log('ExamPaperListPage', String(index))}
      >
        {TABS.map(({title, state}) => (
          <PaperTabList
            key={title}
            papers={state ? papers.filter((paper) => paper.state === state) : papers}
            onPress={(paper) => this.goToDetail(paper)}
          />
        ))}
      </TabbedPager>
    );
  }
}

type ListProps = {papers: PaperRow[]; onPress: (paper: PaperRow) => void};

const PaperTabList = ({papers, onPress}: ListProps) => (
  <CommonListView<PaperRow>
    data={papers}
    enableEmptyComponent={false}
    separatorHeight={0}
    keyExtractor={({id}) => id}
    renderItem={({item}) => {
      const {label, picture} = stateOf(item);
      return (
        <TouchableOpacity style={styles.row} accessibilityRole="button" onPress={() => onPress(item)}>
          <Text style={styles.name} numberOfLines={1}>
            {item.name}
          </Text>
          <View style={styles.state}>
            <Text style={styles.label}>{label}</Text>
            <Image source={picture} />
          </View>
        </TouchableOpacity>
      );
    }}
  />
);

const styles = StyleSheet.create({
  page: {backgroundColor: Colors.white},
  row: {height: 50, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12},
  name: {flex: 1, fontSize: 14 * adjustScale, color: Colors.black_41475D},
  state: {
    height: 26,
    paddingLeft: 10,
    paddingRight: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderWidth: 1,
    borderColor: '#E2E4EA',
    borderRadius: 13,
  },
  label: {fontSize: 12 * adjustScale, color: Colors.black_666F83},
});
