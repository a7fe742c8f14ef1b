/*
 * Shows the progress in one subject as a filling circle, with buttons to training, a mock exam and
 * the question banks below it. The progress is loaded on mount, on a retry and by the callback
 * handed to the training page; each time it lands in the state, from which the number, the water
 * and the button's label are drawn. Training takes one subject id and everything about papers
 * takes the other, and without both of them the page stays empty. Two refs reach the wave, which
 * pauses with the page, and the dialog that explains the training.
 */
import {createRef} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {RightViewWithOneButton} from '../../../commonView/bars/HeaderRightView';
import {type QuestionBank, queryLearningProgress} from '../../../core/api/exams';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {CircleWaveProgress} from '../../../tessara/CircleWaveProgress';
import {FROM_TOP_TO_BOTTOM, LinearGradientView} from '../../../tessara/LinearGradientView';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {MODEL_KAOSHI, MODEL_XUNLIAN, TYPE_START} from '../examModes';
import {TrainingGuide} from './TrainingGuide';

type Bank = {label: string; type: QuestionBank | 'CT'; eventId: string};

/**
 * The rows in their order on the page. The type is the React key too, so it has to differ in each
 * row. CT is no question bank to ask the server for: openBank sends it to a page of its own.
 */
const BANKS: Bank[] = [
  {label: '真题', type: 'ZT', eventId: 'zhenti'},
  {label: '模拟题', type: 'MN', eventId: 'moniti'},
  {label: '章节题库', type: 'ZJ', eventId: 'zhangjie'},
  {label: '错题集', type: 'CT', eventId: 'cuoti'},
];

/** A user who knows this many percent will most likely pass the exam. */
const ENOUGH = 65;

/**
 * The padding of the circle is half the difference to the water, (182 - 168) / 2 = 7 on each side.
 * Change one number and the water stays centred.
 */
const CIRCLE = 182;
/** The water is smaller than the circle, to leave room for the ring around it. */
const WATER = 168;

/** `progress` is in percent, and unknown until the servers have told it. */
type State = {progress?: number; hasFailed: boolean};

type Params = {
  title: string;
  subTitle: string;
  /** The subject has two ids: one for the training, and one for the papers. */
  train_sub_id: Id;
  common_sub_id: Id;
  /** For the statistics. */
  razorPageName: string;
};

/** One subject: how much of it the user knows, and all ways to practise it. */
export class ExamSubjectPage extends BasePage<State, Params> {
  override pageTitle = this.getParam('title', '');
  override pageSubTitle = this.getParam('subTitle', '');
  /**
   * Progress is left out rather than set to 0, because 0 would be shown as a real result, 0%,
   * while undefined gives '--'.
   */
  override state: State = {hasFailed: false};

  private trainId = this.getParam('train_sub_id');
  private commonId = this.getParam('common_sub_id');
  /**
   * Without a training id the && stops before queryLearningProgress. A failure sets only the flag
   * and leaves an earlier progress in place, so a failed reload still shows the last known number.
   */
  private loadProgress = this.need(
    () => this.trainId && queryLearningProgress(this.trainId),
    (progress) => this.setState({progress, hasFailed: false}),
    () => this.setState({hasFailed: true}),
  );
  /**
   * Both refs are empty until their views are mounted, and the wave is missing for good when an id
   * is missing, hence the ?. at each use.
   */
  private wave = createRef<CircleWaveProgress>();
  private guide = createRef<BaseDialog>();

  /**
   * Adds the prefix only to a given name: 'abc' becomes 'ventaro_abc', while no name gives '' and
   * not the bare prefix.
   */
  override getPageName() {
    const name = this.getParam('razorPageName', '');
    return name ? `ventaro_${name}` : '';
  }

  override componentDidMount() {
    super.componentDidMount();
    this.updateProgress();
  }

  /**
   * The wave is animated only while the page is in front: onStop halts it and this starts it
   * again.
   */
  override onResume() {
    this.wave.current?.resumeStart();
  }

  override onStop() {
    this.wave.current?.resumeStop();
  }

  /**
   * Clears the failure first, so that the retry text gives way while the request runs. It is an
   * arrow function because it is handed on without the page, as onPress and as the callback of
   * ExamInfoPage.
   */
  private updateProgress = () => {
    this.setState({hasFailed: false});
    this.loadProgress();
  };

  private pressJixuXunlian = () => {
    this.postEvent('xunlian');
    // An unknown progress counts as 0, so a failed load does not keep the user from training. The
    // exact value is compared, not the rounded one on the screen: 64.5 trains at once, 65 asks.
    if ((this.state.progress ?? 0) < ENOUGH) {
      this.train();
    } else {
      this.showTwoBtnDialog(
        '提示',
        '您当前所掌握的知识点已有较大概率通过考试,确定继续加码训练?',
        '取消',
        '确定',
        null,
        this.train,
      );
    }
  };

  /**
   * Runs either directly or from the dialog's confirm button. The callback lets the training page
   * have the progress loaded anew, since this page stays mounted below it and would keep the old
   * number.
   */
  private train = () =>
    this.push('ExamInfoPage', {
      modelType: MODEL_XUNLIAN,
      type: TYPE_START,
      param: {subject_id: this.trainId},
      callback: this.updateProgress,
    });

  /**
   * Takes commonId where train takes trainId. Mixing them up would still compile, as both have the
   * type Id.
   */
  private openMockExam = () => {
    this.postEvent('mock');
    this.push('ExamStartPage', {modelType: MODEL_KAOSHI, type: TYPE_START, param: {subject_id: this.commonId}});
  };

  private openBank({label, type, eventId}: Bank) {
    this.postEvent(eventId);
    // This check also narrows the type: after it, only a QuestionBank is left for
    // ExamPaperListPage. The row 真题, for example, opens that page with the title 真题 and the type
    // ZT.
    if (type === 'CT') {
      this.push('WrongQuestionsPage', {param: {subject_id: this.commonId}});
    } else {
      this.push('ExamPaperListPage', {title: label, subjectId: this.commonId, type});
    }
  }

  private explain = () => {
    this.postEvent('guize');
    this.guide.current?.show();
  };

  override renderRightView() {
    return (
      <RightViewWithOneButton
        leftIcon={Images.icon_ques_black}
        leftLabel="智能刷题训练说明"
        onLeftButtonPress={this.explain}
      />
    );
  }

  /**
   * Both ids are needed, since the buttons below use one or the other. A 0 or an empty id counts
   * as missing.
   */
  override renderPage() {
    return this.trainId && this.commonId ? (
      <ScrollView style={styles.page} bounces={false}>
        {this.renderTraining()}
        <View style={styles.panel}>
          <TouchableOpacity activeOpacity={0.8} accessibilityRole="button" onPress={this.openMockExam}>
            <LinearGradientView startColor="#da3bff" endColor="#6b16f1" style={styles.mock}>
              <Image source={Images.icon_moni_kaoshi} />
              <View>
                <Text style={styles.mockTitle}>模拟考试</Text>
                <Text style={styles.mockText}>{this.pageSubTitle + this.pageTitle}</Text>
              </View>
            </LinearGradientView>
          </TouchableOpacity>
          <Text style={styles.heading}>题库</Text>
          {BANKS.map((bank) => (
            <TouchableOpacity
              key={bank.type}
              style={styles.bank}
              accessibilityRole="button"
              onPress={() => this.openBank(bank)}
            >
              <Text style={styles.bankText}>{bank.label}</Text>
              <Image source={Images.gray_right_arrow} />
            </TouchableOpacity>
          ))}
        </View>
      </ScrollView>
    ) : null;
  }

  /**
   * The number is rounded to one decimal, and Number drops a trailing zero: 64.52 gives 64.5, and
   * 70 gives '70.0' and then 70. The wave takes a share, so 70 becomes 0.7. The retry text appears
   * only if no progress is known at all. The button says 开始训练 for 0 as well as for unknown.
   */
  private renderTraining() {
    const {progress, hasFailed} = this.state;
    return (
      <LinearGradientView
        startColor="#0d047d"
        endColor="#3e0669"
        gradientDirection={FROM_TOP_TO_BOTTOM}
        style={styles.training}
      >
        {DOTS.map((dot) => (
          <View key={dot.left} style={[styles.dot, dot]} />
        ))}
        <View style={styles.circle}>
          <Image source={Images.icon_xunlian_progress} style={styles.ring} />
          <CircleWaveProgress ref={this.wave} width={WATER} ratio={(progress ?? 0) / 100} />
          <View style={styles.known}>
            <Text style={styles.progress}>
              {progress === undefined ? '--' : Number(progress.toFixed(1))}
              {progress === undefined ? null : <Text style={styles.percent}>%</Text>}
            </Text>
            {hasFailed && progress === undefined ? (
              <Text style={[styles.knownText, styles.failed]} accessibilityRole="button" onPress={this.updateProgress}>
                加载失败，<Text style={styles.retry}>重新试试</Text>
              </Text>
            ) : (
              <Text style={styles.knownText}>该科目您已掌握</Text>
            )}
          </View>
        </View>
        <TouchableOpacity activeOpacity={0.8} accessibilityRole="button" onPress={this.pressJixuXunlian}>
          <LinearGradientView startColor="#46aaff" endColor="#273aff" style={styles.train}>
            <Text style={styles.trainText}>{progress ? '继续训练' : '开始训练'}</Text>
          </LinearGradientView>
        </TouchableOpacity>
      </LinearGradientView>
    );
  }

  override renderPageDialog() {
    return (
      <BaseDialog ref={this.guide} useModal>
        <TrainingGuide onClose={() => this.guide.current?.hide()} />
      </BaseDialog>
    );
  }
}

/**
 * Only the left edge is scaled with the screen, because the area behind the dots has the full
 * width but a fixed height. Half the size as radius makes a circle.
 */
const dot = (left: number, top: number, size: number, backgroundColor: string) => ({
  left: left * adjustScale,
  top,
  width: size,
  height: size,
  borderRadius: size / 2,
  backgroundColor,
});

/**
 * The left edge is the React key of each dot, so no two dots may share it.
 */
const DOTS = [
  dot(36, 64, 8, '#4D6BFF'),
  dot(62, 168, 5, '#B14DFF'),
  dot(84, 28, 5, '#46FAFF'),
  dot(300, 44, 6, '#DA3BFF'),
  dot(328, 150, 9, '#3A8DFF'),
];

/** Keeps white texts readable where the water is light. */
const onWater = {textShadowColor: '#0d047dCC', textShadowRadius: 6, textShadowOffset: {width: 0, height: 1}};

/**
 * In the training area, padding, circle, gap and button take 24 + 182 + 24 + 48 = 278 of the 330.
 * The panel slides 20 over its lower end, so that its round corners lie on the gradient, and 32
 * stay free below the button.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  training: {width: '100%', height: 330, paddingTop: 24, alignItems: 'center', gap: 24},
  dot: {position: 'absolute'},
  circle: {width: CIRCLE, height: CIRCLE, padding: (CIRCLE - WATER) / 2},
  ring: {position: 'absolute', left: 0, top: 0, width: CIRCLE, height: CIRCLE},
  known: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
  progress: {fontSize: 48, lineHeight: 58, fontWeight: 'bold', color: Colors.white, ...onWater},
  percent: {fontSize: 18},
  knownText: {fontSize: 12, color: Colors.white, ...onWater},
  // Large enough for a finger.
  failed: {marginVertical: -12, paddingVertical: 12},
  retry: {textDecorationLine: 'underline'},
  train: {width: 200, height: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 24},
  trainText: {fontSize: 16, fontWeight: '500', color: Colors.white},
  panel: {
    marginTop: -20,
    padding: 16,
    paddingBottom: 32,
    gap: 12,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
  },
  mock: {
    width: '100%',
    height: 68,
    paddingHorizontal: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    borderRadius: 34,
  },
  mockTitle: {fontSize: 16, fontWeight: 'bold', color: Colors.white},
  mockText: {marginTop: 2, fontSize: 12, color: Colors.white},
  heading: {marginTop: 8, fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
  bank: {
    height: 56,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderWidth: 1,
    borderColor: '#E2E4EA',
    borderRadius: 8,
  },
  bankText: {fontSize: 15, fontWeight: 'bold', color: Colors.black_41475D},
});
