/*
 * Shows how an application to an institution stands: the `type` in the props picks an icon, a
 * title and some lines, and decides which buttons follow. Leaving the institution and applying
 * again both change the shared data first and then call `onUpdate`, so that the owner can draw the
 * new state. Editing happens on another page, which reports back through a callback. Whether it is
 * offered at all depends on a permission that is requested separately.
 */
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {queryCancelInst} from '../../../core/api/institution';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {applyAnew} from '../../../core/checkInstCertification';
import {ZAOBAO_HEAD_TITLE_CHANGE} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {
  GlobalData,
  INST_CHECK_DISABLED,
  INST_CHECK_FAIL,
  INST_CHECK_SUCC,
  INST_CHECKING,
  INST_SUBMIT_SUCC,
  type Institution,
  resetInstitution,
} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {askInstPermission} from '../../../core/session';
import {onePx, windowHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';

/** The server's code for a refusal: without this user, too few people could manage the department's reports. */
const LAST_MANAGERS = 'QRK12123100010';

const MOST_CHARACTERS = 15;

/**
 * The institution's fields come as separate props, and each of them may be missing.
 */
type Props = Partial<Institution> & {
  /** Called when this view has changed the institution's state. */
  onUpdate?: () => void;
  /** Called after the user has edited their data, which has to be loaded again. */
  onClosePage?: () => void;
};

/**
 * A state without an entry here makes `renderPage` show nothing, so a new state needs a line in
 * this table.
 */
const LOOKS: Partial<Record<number, {icon: 'inst_succ' | 'in_exam' | 'inst_fail'; title: string; lines: string[]}>> = {
  [INST_SUBMIT_SUCC]: {icon: 'inst_succ', title: '提交成功', lines: ['提交成功，我们将尽快审核']},
  [INST_CHECKING]: {icon: 'in_exam', title: '审核中', lines: ['请耐心等待']},
  [INST_CHECK_SUCC]: {icon: 'inst_succ', title: '审核通过', lines: []},
  [INST_CHECK_DISABLED]: {icon: 'inst_succ', title: '机构失效', lines: []},
  [INST_CHECK_FAIL]: {
    icon: 'inst_fail',
    title: '未通过审核',
    lines: ['您输入的认证信息有误', '请重新输入并检查无误后，再提交申请'],
  },
};

/** The state of an application to an institution. An accepted member can leave the institution here, or edit their data. */
export class ExamineAndSubmitPage extends BasePage<{staffConfig: boolean}, object, Props> {
  override isPage = false;
  /**
   * Usually this is a view inside `JigouAuthPage`. Only a push message or a web page opens it as a screen, which needs a title.
   */
  override pageTitle = this.props.route && '机构认证';
  override state = {staffConfig: false};

  /**
   * The permission matters only to accepted members, so it is asked for in no other state. The
   * edit button needs an explicit 'Y'; a missing `staff_config` counts as a no.
   */
  private askWhatMayBeEdited = this.need(
    () => this.props.type === INST_CHECK_SUCC && askInstPermission(),
    ({staff_config}) => this.setState({staffConfig: staff_config?.detail_edit === 'Y'}),
  );

  override componentDidMount() {
    super.componentDidMount();
    // "提交成功" is shown only once. The next time the application is under review.
    if (this.props.type === INST_SUBMIT_SUCC) {
      // This changes the shared data but not the props, so the view that is open now still says
      // "提交成功".
      GlobalData.institution.type = INST_CHECKING;
    }
    this.askWhatMayBeEdited();
  }

  override componentDidUpdate({type}: Props) {
    // The view can stay mounted while its type changes, for example from under review to accepted,
    // and the permission has to be asked for then. The comparison is needed because the answer
    // sets state, which leads here again; without it each answer would start another request.
    if (type !== this.props.type) {
      this.askWhatMayBeEdited();
    }
  }

  /**
   * Serves the button after a refusal as well as the end of leaving an institution. `onUpdate`
   * comes second, so that the owner finds the data already changed.
   */
  private recertification = () => {
    applyAnew();
    this.props.onUpdate?.();
  };

  private askToRelease = () =>
    this.showTwoBtnDialog('提示', '确定解除关联？解除后将无法正常接收财经早报', '取消', '确定', null, () =>
      this.releaseOfAssociation(),
    );

  private releaseOfAssociation() {
    askBlocking(
      this,
      () => queryCancelInst(),
      () => {
        // Reached only after the server has agreed, so a failed request leaves the membership as
        // it was. The flag and the institution are reset before `recertification` calls the owner,
        // which would otherwise still find the old membership.
        GlobalData.userInfo.instUser = false;
        resetInstitution();
        this.recertification();
        raiseEvent(ZAOBAO_HEAD_TITLE_CHANGE);
      },
      (message, code) => Toast.show(code === LAST_MANAGERS ? '原部门业绩管理员不足两人，请先交接工作' : message),
    );
  }

  private editInfo = () => {
    const callback = ({isFail}: {isFail: boolean}) => {
      if (isFail) {
        // Takes the edit button away. It can come back when the permission is asked for again,
        // after a change of type or a new mount.
        this.setState({staffConfig: false});
      } else {
        // The edited data isn't passed back here; the owner has to load it again.
        this.props.onClosePage?.();
      }
    };
    this.gotoPage('InstEditInfoPage', {pageType: 1, pageTitle: '个人信息', callback});
  };

  override renderPage() {
    const {type = -1} = this.props;
    const look = LOOKS[type];
    if (!look) {
      return null;
    }
    // A refusal isn't counted here, because it has no details to show. Views without details are
    // short and start a fifth of the way down: in a window 800 high, the padding at the top is 160
    // instead of 28.
    const isDecided = type === INST_CHECK_SUCC || type === INST_CHECK_DISABLED;
    return (
      <ScrollView contentContainerStyle={[styles.page, !isDecided && {paddingTop: windowHeight() / 5}]}>
        <Image source={Images[look.icon]} style={isDecided ? styles.smallIcon : styles.icon} />
        <Text style={styles.title}>{look.title}</Text>
        {look.lines.map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
        {isDecided ? this.renderDetails(type === INST_CHECK_SUCC && this.state.staffConfig) : null}
        {type === INST_CHECK_FAIL ? (
          <WideButton text="重新认证" style={styles.button} onPress={this.recertification} />
        ) : null}
      </ScrollView>
    );
  }

  /**
   * Department and post say "暂未录入" when they are empty, while the other rows just stay blank.
   * `mayEdit` is true only for an accepted member with the permission, so a disabled one can leave
   * but not edit.
   */
  private renderDetails(mayEdit: boolean) {
    const {staff_name, institution_name, department_name, job_name, staff_number} = this.props;
    return (
      <>
        <View style={styles.card}>
          <Detail label="姓名" value={staff_name} />
          <Detail label="机构名" value={institution_name} />
          <Detail label="部门" value={department_name} none="暂未录入" />
          <Detail label="岗位" value={job_name} none="暂未录入" />
          <Detail label="员工号" value={staff_number} />
        </View>
        <WideButton text="解除关联" isPlain style={styles.button} onPress={this.askToRelease} />
        {mayEdit ? (
          <TouchableOpacity style={styles.edit} accessibilityRole="button" onPress={this.editInfo}>
            <Text style={styles.editText}>修改个人信息</Text>
          </TouchableOpacity>
        ) : null}
      </>
    );
  }
}

/**
 * `none` replaces an undefined or empty value and is drawn in a paler grey, so that it doesn't
 * look like real data.
 */
const Detail = ({label, value, none = ''}: {label: string; value?: string; none?: string}) => (
  <View style={styles.detail}>
    <Text style={styles.label}>{label}</Text>
    <Text style={[styles.value, !value && styles.none]}>{shorten(value || none)}</Text>
  </View>
);

const shorten = (text: string) => {
  // Spreading splits the text into code points. A rare Chinese character that takes two UTF-16
  // units counts as one and is never cut in half. A text of 15 characters stays whole; of 16, the
  // first 15 are kept, followed by "...".
  const characters = [...text];
  return characters.length > MOST_CHARACTERS ? `${characters.slice(0, MOST_CHARACTERS).join('')}...` : text;
};

const styles = StyleSheet.create({
  page: {alignItems: 'center', paddingVertical: 28, paddingHorizontal: 16},
  icon: {width: 50, height: 50},
  smallIcon: {width: 44, height: 44},
  title: {marginTop: 12, marginBottom: 8, fontSize: 18, fontWeight: '500', color: Colors.black_262626},
  line: {fontSize: 14, lineHeight: 22, color: Colors.gray_999999},
  card: {alignSelf: 'stretch', marginTop: 16, paddingHorizontal: 16, borderRadius: 8, backgroundColor: Colors.white},
  detail: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  label: {fontSize: 15, color: Colors.gray_999999},
  value: {fontSize: 15, color: Colors.black_262626},
  none: {color: Colors.gray_BBBBBB},
  button: {alignSelf: 'stretch', marginTop: 32},
  edit: {height: 44, marginTop: 8, justifyContent: 'center'},
  editText: {fontSize: 15, color: Colors.blue_3377FF},
});
