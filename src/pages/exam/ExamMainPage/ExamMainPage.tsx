/*
 * Lists the institution's exams and the practice subjects, and opens the screen that fits a tap.
 * The exams live in the state, while the subjects' ids go into GlobalData.examSubjects, which
 * outlives the page. onResume loads both. A tap on an exam fetches the list again and passes the
 * matching exam to enter; a tap on a subject uses the stored ids, and offers to load them again if
 * that had failed.
 */
import {Image, Pressable, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {type ExamSubject, querySubjectInfo} from '../../../core/api/exams';
import {type FormalExam, getExamList} from '../../../core/api/formalExams';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {GlobalData, isLogin} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {type Id, isSameId} from '../../../core/ids';
import {PAGE_VENTARO_KAOSHI} from '../../../core/StatIds';
import {modifyLocalFirstOpenTag} from '../../../core/session';
import {LinearGradientView} from '../../../tessara/LinearGradientView';
import {adjustScale, onePx, statusBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {examFamilies, type SubjectTile} from './examFamilies';
import {FormalExamEntrance} from './FormalExamEntrance';

/**
 * Partial, as a status may be missing from a table. The lookup then gives undefined, which enter
 * has to handle.
 */
type ByStatus<What> = Partial<Record<FormalExam['status'], What>>;

/**
 * A status stands either here or in REFUSALS. One that is in neither makes a tap do nothing.
 */
const SCREENS: ByStatus<'BankEaxmStartPage' | 'BankExamCompletePage'> = {
  未考试: 'BankEaxmStartPage',
  进行中: 'BankEaxmStartPage',
  已考试: 'BankExamCompletePage',
};

const REFUSALS: ByStatus<string> = {未开始: '当前考试未开始', 已结束: '当前考试已结束'};

/** The main page of the exams: those of the institution, and practice for the exams of the profession. */
export class ExamMainPage extends BasePage<{exams: FormalExam[]}> {
  override state = {exams: [] as FormalExam[]};

  /**
   * A failure shows its message and leaves the exams that are already listed.
   */
  private loadExams = this.need(
    () => getExamList(),
    (exams) => this.setState({exams}),
    ({data}) => Toast.show(data),
  );
  /** Whether loading the subjects has failed. Without their ids, no subject opens. */
  private lacksSubjects = false;
  /**
   * A failure isn't shown at once, but only noted. The user hears of it when they tap a subject
   * that has no ids.
   */
  private loadSubjects = this.need(
    () => querySubjectInfo(),
    (subjects) => this.takeSubjects(subjects),
    () => {
      this.lacksSubjects = true;
    },
  );

  override getPageName() {
    return PAGE_VENTARO_KAOSHI;
  }

  override componentDidMount() {
    super.componentDidMount();
    modifyLocalFirstOpenTag('is_first_open_kszq');
  }

  /**
   * The status of an exam has changed if it was begun or handed in meanwhile. After a login, the subjects' ids have to be loaded
   * again.
   */
  override onResume(isInit: boolean) {
    // The first time, both are loaded even without a login. Later, a user who isn't logged in
    // causes no requests.
    if (!isInit && !isLogin()) {
      return;
    }
    this.loadExams();
    // Ids that are already there are kept on coming back, so the subjects are asked for again only
    // once the store has been emptied.
    if (isInit || Object.keys(GlobalData.examSubjects).length === 0) {
      this.loadSubjects();
    }
  }

  /** Ends the wait for an exam, as the user has gone to another screen. */
  override onStop() {
    this.hideLoading();
  }

  /**
   * Adds to the shared store: a subject with the same name is replaced, and others stay. Clearing
   * the flag here covers the first load and the retry alike.
   */
  private takeSubjects(subjects: ExamSubject[]) {
    this.lacksSubjects = false;
    for (const {subject_name, train_sub_id, common_sub_id} of subjects) {
      GlobalData.examSubjects[subject_name] = {train_sub_id, common_sub_id};
    }
  }

  /** Asks for the exam's status again, as it may have changed since the list was loaded. */
  private openExam(tapped?: Id) {
    askBlocking(
      this,
      () => getExamList(),
      (exams) => {
        // The new list is taken even if the user has left, but a screen or dialog comes only if
        // they are still here.
        this.setState({exams});
        // With an empty list the entrance just disappears. If E1 was tapped and only E2 comes
        // back, find gives undefined, and enter says that the exam doesn't exist.
        if (this.isStillHere() && exams.length > 0) {
          this.enter(exams.find(({exam_id}) => isSameId(exam_id, tapped)));
        }
      },
    );
  }

  /**
   * 进行中 gives a screen, 已结束 gives a reason, and a missing exam gives the reason that it doesn't
   * exist. The screen is looked up only when there is an exam, so exam_id can be read in the first
   * branch.
   */
  private enter(exam?: FormalExam) {
    const screen = exam && SCREENS[exam.status];
    const reason = exam ? REFUSALS[exam.status] : '当前考试不存在，请退出当前页面重试';
    if (screen) {
      this.push(screen, {exam_id: exam.exam_id});
    } else if (reason) {
      this.showOneBtnDialog('提示', reason, '知道了');
    }
  }

  /**
   * Both ids are needed. If the subjects were loaded but this one lacks an id, the tap does
   * nothing, since a retry is offered only after a failed load.
   */
  private openSubject(tile: SubjectTile, family: string) {
    const {code, subtitle, razorId} = tile;
    const {train_sub_id, common_sub_id} = GlobalData.examSubjects[code] ?? {};
    if (train_sub_id && common_sub_id) {
      this.postEvent(razorId);
      this.push('ExamSubjectPage', {
        title: subtitle,
        subTitle: family,
        train_sub_id,
        common_sub_id,
        razorPageName: razorId,
      });
    } else if (this.lacksSubjects) {
      this.showTwoBtnDialog('提示', '科目信息加载失败', '取消', '重新试试', null, () =>
        askBlocking(
          this,
          () => querySubjectInfo(),
          (subjects) => {
            // The ids have to be stored before the second try. This also clears lacksSubjects, so
            // a subject that still lacks an id ends quietly instead of asking again and again.
            this.takeSubjects(subjects);
            this.openSubject(tile, family);
          },
        ),
      );
    }
  }

  private openDates = () => {
    this.postEvent('shijianbiao');
    this.push('ExamDatePage');
  };

  private openGrades = () => {
    this.postEvent('chengji');
    this.push('ExamResultPage');
  };

  /**
   * The index of a tapped card is turned into an exam_id at once, as the list that comes back may
   * have another order. Without exams the entrance is left out.
   */
  override renderPage() {
    const {exams} = this.state;
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        {this.renderBanner()}
        <TouchableOpacity activeOpacity={0.8} accessibilityRole="button" onPress={this.openGrades}>
          <LinearGradientView startColor="#46aaff" endColor="#273aff" style={styles.grades}>
            <Image source={Images.icon_score} />
            <Text style={styles.gradesText}>查询考试成绩</Text>
            <View style={styles.pill}>
              <Text style={styles.pillText}>现在查询</Text>
            </View>
          </LinearGradientView>
        </TouchableOpacity>
        {exams.length > 0 ? (
          <FormalExamEntrance data={exams} onPress={(index) => this.openExam(exams[index]?.exam_id)} />
        ) : null}
        {examFamilies.map(this.renderFamily)}
      </ScrollView>
    );
  }

  /**
   * The picture is positioned absolutely and takes no room, so the back button and the date area
   * lie over it. The date area fills what is left: with a status bar of 24, that is 224 - 24 - 44
   * = 156. It draws nothing itself, hence its label for screen readers.
   */
  private renderBanner() {
    return (
      <View style={[styles.banner, {paddingTop: statusBarHeight()}]}>
        <Image source={Images.icon_kaoshi_banner} style={styles.picture} />
        <TouchableOpacity style={styles.back} accessibilityRole="button" onPress={() => this.closePage()}>
          <Image source={Images.whiteBack} />
          <Text style={styles.backText}>返回</Text>
        </TouchableOpacity>
        <Pressable
          style={styles.dates}
          accessibilityRole="button"
          accessibilityLabel="从业考试时间表"
          onPress={this.openDates}
        />
      </View>
    );
  }

  /**
   * An arrow function, because map gets it without its object and the taps need this. The family's
   * title goes along as the subtitle of the subject's screen.
   */
  private renderFamily = ({title, picture, subjects}: (typeof examFamilies)[number]) => (
    <View key={title}>
      <View style={styles.heading}>
        <Image source={picture} />
        <Text style={styles.family}>{title}</Text>
      </View>
      <View style={styles.tiles}>
        {subjects.map((tile) => (
          <TouchableOpacity
            key={tile.code}
            style={styles.tile}
            accessibilityRole="button"
            onPress={() => this.openSubject(tile, title)}
          >
            <Image source={tile.img} />
            <Text style={styles.subject}>{tile.subtitle}</Text>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
}

/**
 * Three tiles of 33.33% make 99.99% and fit in a row; rounded up to 33.34% they would make
 * 100.02%, and the third would wrap. The banner's overflow has to stay hidden: on a phone 320
 * wide, the picture reaches 375 - 320 = 55 beyond the edge.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  content: {gap: 16, paddingBottom: 32},
  banner: {height: 224, overflow: 'hidden'},
  // On a narrow phone the picture is cut off at its right end, and its title keeps the margin.
  picture: {position: 'absolute', left: 0, width: '100%', minWidth: 375, height: 224},
  back: {
    height: 44,
    alignSelf: 'flex-start',
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
  },
  backText: {fontSize: 16 * adjustScale, color: Colors.white},
  dates: {flex: 1},
  grades: {
    width: 'auto',
    height: 63,
    marginHorizontal: 15,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderRadius: 6,
  },
  gradesText: {flex: 1, fontSize: 16 * adjustScale, color: Colors.white},
  pill: {height: 25, paddingHorizontal: 12, justifyContent: 'center', borderRadius: 13, backgroundColor: Colors.white},
  pillText: {fontSize: 12 * adjustScale, color: '#1379ff'},
  heading: {
    height: 44,
    marginHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    borderBottomWidth: onePx,
    borderBottomColor: '#e9e9e9',
  },
  family: {fontSize: 16 * adjustScale, color: Colors.black_41475D},
  tiles: {flexDirection: 'row', flexWrap: 'wrap'},
  tile: {width: '33.33%', paddingVertical: 12, alignItems: 'center', gap: 8},
  subject: {fontSize: 12 * adjustScale, color: Colors.black_41475D},
});
