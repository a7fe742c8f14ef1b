/*
 * Shows one form for a person's department, post, name and number, and sends it either as the last
 * step of an application or as a correction of the data in GlobalData.institution. The page type
 * is read once and fixes the starting values and the request that is sent. Choosing a department
 * or post ends in move, which also clears the person and loads the staff if names come from a
 * list. Submitting checks the form, sends one request and, in its callback, closes the page or
 * makes the form usable again.
 */
import {createRef, type RefObject} from 'react';
import {Keyboard, ScrollView, StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {AgePickerDialog} from '../../../commonView/sheets/AgePickerDialog';
import {EDIT_NOT_ALLOWED, editUserDetail} from '../../../core/api/account';
import {
  type InstFirstStepResult,
  instApplicationFinally,
  instApplicationSecondStep,
  type OrgRelatedDetail,
  orgRelatedDetail,
  type PostEntry,
  type StaffEntry,
} from '../../../core/api/institution';
import type {Callback} from '../../../core/api/requestTypes';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {INST_UPDATE} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {GlobalData, INST_SUBMIT_SUCC, type Institution} from '../../../core/GlobalData';
import {isSameId, type MaybeId} from '../../../core/ids';
import type {PageProps} from '../../../core/PageView';
import type {BaseDialog} from '../../../tessara/BaseDialog';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {CustomEntryDialog} from './CustomEntryDialog';
import {ChoiceCell, cardStyles, PersonCells, trimmed} from './cells';
import {type Department, DepartmentSheet} from './DepartmentSheet';

const EDIT = 1;

/** The kind of certification that an institution gives its staff. */
const AUTH_JIGOU = '0';

const NOBODY: StaffEntry = {name: '', number: ''};

/**
 * Empty parts are dropped, so NOBODY gives '' and the cell falls back to its placeholder instead
 * of showing bare blanks.
 */
const staffText = ({name, number}: StaffEntry) => [name, number].filter(Boolean).join('    ');

type State = {
  detail?: OrgRelatedDetail;
  department: Department;
  post: PostEntry;
  /** The person whose name and number are sent. `source` tells whether they were chosen from the list ("XZ") or typed ("SD"). */
  person: StaffEntry;
  source: 'XZ' | 'SD';
  /** The people who have this post in this department. Undefined until they are loaded. */
  staff?: StaffEntry[];
  /**
   * Set just before a request goes out and reset only when it fails and the form stays open.
   */
  isBusy: boolean;
};

/**
 * Two missing ids count as the same: '' against undefined gives false, so a department that was
 * never chosen isn't a change.
 */
const isOther = (one: MaybeId, other: MaybeId) => Boolean(one || other) && !isSameId(one, other);

type Params = {
  /** 0 for an application, 1 to correct what the institution knows. */
  pageType: 0 | 1;
  pageTitle: string;
  institution_name: string;
  /** The server's answer to the first step of the application. */
  data: Partial<InstFirstStepResult>;
  /** Called after a correction. With `isFail`, the user wasn't allowed to make it. */
  callback: (result: {isFail: boolean}) => void;
};

/** The user's place in the institution, and who they are there: for an application, or to correct it later. */
export class InstEditInfoPage extends BasePage<State, Params> {
  /**
   * Fields are set in the order they are written, and isAuto, before, institution and state all
   * build on this one or on each other. Keep them in this order.
   */
  private isEditing = this.getParam('pageType') === EDIT;
  private first = this.getParam('data', {});
  /** Whether the user chooses their name from the institution's list of staff. */
  private isAuto = !this.isEditing && Boolean(this.first.auto_examine);
  /** The data that the user corrects. An application starts empty, even if the user belongs to another institution. */
  private before: Partial<Institution> = this.isEditing ? {...GlobalData.institution} : {};
  /**
   * A missing id becomes '', which keeps both loadDetail and pressJob from asking the server.
   */
  private institution = this.isEditing
    ? {id: this.before.institution_id ?? '', name: this.before.institution_name ?? ''}
    : {id: this.first.inst_id ?? '', name: this.getParam('institution_name', '')};

  private askDetail = () => orgRelatedDetail(this.institution.id);
  private loadDetail = this.need(
    () => this.institution.id && this.askDetail(),
    (detail) => this.setState({detail}),
  );

  /**
   * Reads the department and the post from the state when it is called, so a new choice must be in
   * the state before this runs.
   */
  private askStaff = () => {
    const {department, post} = this.state;
    return instApplicationSecondStep(department.depart_name, post.post_name, this.institution.id);
  };
  /**
   * Needs both a department and a post, and no list yet. After the first of the two choices in an
   * application nothing is requested; the second one starts the request.
   */
  private loadStaff = this.need(
    () => this.hasPlace && !this.state.staff && this.askStaff(),
    (staff) => this.takeStaff(staff),
    ({data}) => Toast.show(data),
  );

  private departments = createRef<DepartmentSheet>();
  private posts = createRef<AgePickerDialog>();
  private staff = createRef<AgePickerDialog>();
  private customEntry = createRef<CustomEntryDialog>();

  /**
   * For a list, the source starts as 'XZ' with an empty person, which lets takeStaff fill in the
   * first entry. Otherwise it is 'SD', so that the typed text is trimmed before it is compared or
   * sent.
   */
  override state: State = {
    department: {depart_id: this.before.department_id ?? '', depart_name: this.before.department_name ?? ''},
    post: {post_id: this.before.job_id ?? '', post_name: this.before.job_name ?? ''},
    person: {name: this.before.staff_name ?? '', number: this.before.staff_number ?? ''},
    source: this.isAuto ? 'XZ' : 'SD',
    isBusy: false,
  };
  override asksOnWayBack = false;

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.pageTitle = this.getParam('pageTitle', '机构认证');
  }

  override componentDidMount() {
    super.componentDidMount();
    this.loadDetail();
  }

  /**
   * The argument is both the key of the list in detail and the choice of the sheet. If detail
   * hasn't arrived, it is requested here and the method calls itself again, this time to show the
   * sheet or the message.
   */
  private pressJob(what: 'depart_list' | 'post_list') {
    Keyboard.dismiss();
    const {detail} = this.state;
    const [name, sheet]: [string, RefObject<BaseDialog | null>] =
      what === 'depart_list' ? ['部门信息', this.departments] : ['岗位信息', this.posts];
    if (!detail && this.institution.id) {
      // The second call waits for the setState callback, because pressJob reads detail from the
      // state and would otherwise ask again.
      askBlocking(this, this.askDetail, (answer) => this.setState({detail: answer}, () => this.pressJob(what)));
    } else if (detail?.[what]) {
      // An empty array also gets here and opens the sheet; only a list that is absent leads to the
      // message.
      sheet.current?.show();
    } else {
      Toast.show(`暂无${name}`);
    }
  }

  /** Changes the department or the post. Other people work there, so the list of staff is loaded again. */
  private move(place: Partial<Pick<State, 'department' | 'post'>>) {
    // A typed name doesn't depend on the place, so it is kept.
    if (!this.isAuto) {
      this.setState(place as State);
      return;
    }
    // The old list must go, as loadStaff and takeStaff both do nothing while there is one. The
    // source returns to 'XZ' so that the first person of the new list is chosen even after a typed
    // name. Loading waits until the new place is in the state.
    this.setState({...place, person: NOBODY, source: 'XZ', staff: undefined} as State, this.loadStaff);
  }

  private get hasPlace() {
    const {department, post} = this.state;
    return Boolean(department.depart_id && post.post_id);
  }

  /**
   * The optional function runs whether or not the list is used, so a caller that waits for the
   * staff can go on in both cases.
   */
  private takeStaff(staff: StaffEntry[], then?: () => void) {
    // If the list was requested twice, only the first answer counts: the user may have chosen from it already.
    if (this.state.staff) {
      then?.();
      return;
    }
    // Chooses the first person in the list, unless the user has typed their name in the meantime.
    this.setState(({source, person}) => ({staff, person: source === 'XZ' ? (staff[0] ?? NOBODY) : person}), then);
  }

  /**
   * Tells a list that isn't loaded from one that is empty: undefined leads to a request, [] to a
   * message.
   */
  private pressStaff = () => {
    const {staff} = this.state;
    if (!this.hasPlace) {
      Toast.show('请先选择部门及岗位');
    } else if (!staff) {
      // Calls pressStaff again once the list is stored. An empty answer then ends in the message
      // and not in another request, since [] is truthy.
      askBlocking(this, this.askStaff, (answer) => this.takeStaff(answer, this.pressStaff));
    } else if (staff.length === 0) {
      Toast.show('暂无人员信息');
    } else {
      this.staff.current?.show();
    }
  };

  private pressCustomEntry = () => {
    if (this.hasPlace) {
      this.customEntry.current?.show(this.state.person);
    } else {
      Toast.show('请先选择部门和岗位');
    }
  };

  /** The person who is sent. A typed name loses the blanks around it; one from the list is sent exactly as it came. */
  private get person() {
    const {person, source} = this.state;
    return source === 'XZ' ? person : trimmed(person);
  }

  /**
   * Also decides whether the submit button is enabled. It compares the trimmed person, so typing
   * 'A12 ' over a stored 'A12' is no change. For an application the stored data is empty, so a
   * single filled field is enough.
   */
  override hasUnsaved() {
    const {department, post} = this.state;
    const {person} = this;
    const {department_id, job_id, staff_name, staff_number} = this.before;
    return (
      person.name !== (staff_name ?? '') ||
      person.number !== (staff_number ?? '') ||
      isOther(department.depart_id, department_id) ||
      isOther(post.post_id, job_id)
    );
  }

  /**
   * Gives the message for the first thing that is missing, or '' if the form is complete. A typed
   * name of blanks only is trimmed to '' and counts as missing.
   */
  private get problem() {
    const {department, post} = this.state;
    const {person} = this;
    if (this.isAuto && !(person.name && person.number)) {
      return '请选择姓名及工号';
    }
    if (!person.name) {
      return '请输入姓名';
    }
    if (!person.number) {
      return '请输入员工号';
    }
    if (!department.depart_id) {
      return '请选择部门名称';
    }
    return post.post_id ? '' : '请选择岗位名称';
  }

  /**
   * Runs from the button and from the dialog for a typed person. The dialog doesn't pass through
   * the button's disabled state, so the checks for a running request and for missing fields have
   * to be made here.
   */
  private _institutionalCertification = () => {
    const {department, post, source, isBusy} = this.state;
    const {person} = this;
    if (isBusy) {
      return;
    }
    if (this.problem) {
      Toast.show(this.problem);
      return;
    }
    Keyboard.dismiss();
    this.setState({isBusy: true});
    // The fixed tuple type lets both requests take these four values as positional arguments, in
    // this order.
    const place = [department.depart_id, post.post_id, person.name, person.number] as const;
    if (this.isEditing) {
      editUserDetail(...place, 0, this.finishEditing);
    } else {
      instApplicationFinally(this.institution.id, ...place, source, this.finishApplication);
    }
  };

  private finishApplication: Callback = (isSucc, message) => {
    if (!isSucc) {
      this.setState({isBusy: false});
      Toast.show(message);
      return;
    }
    // GlobalData is changed before the event is raised, so that a listener that reads it finds the
    // submitted state.
    GlobalData.institution.type = INST_SUBMIT_SUCC;
    GlobalData.institution.institution_type = AUTH_JIGOU;
    raiseEvent(INST_UPDATE);
    this.closePage();
  };

  /**
   * Success and a refusal for lack of permission both end the correction and close the page. After
   * any other failure the page stays open with what was entered.
   */
  private finishEditing: Callback = (isSucc, message, code) => {
    const isRefused = code === EDIT_NOT_ALLOWED;
    if (isSucc || isRefused) {
      Toast.show(isSucc ? '信息修改成功！' : '信息修改失败，没有修改权限!');
      this.callback({isFail: isRefused});
      raiseEvent(INST_UPDATE);
      this.closePage();
    } else {
      this.setState({isBusy: false});
      // The message that came with the answer is shown only if there is no code; with a code, the
      // user gets a fixed text.
      Toast.show(code === null ? message : '信息修改失败，请联系管理员!');
    }
  };

  override renderPage() {
    // Takes the person from the state and not from the trimming getter. Otherwise a blank typed
    // after 'Li' would vanish before the next word could follow.
    const {department, post, person, isBusy} = this.state;
    return (
      <View style={styles.page}>
        <ScrollView
          style={isBusy && styles.busy}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
        >
          <Text style={styles.heading}>{this.institution.name}</Text>
          <View style={cardStyles.card}>
            <ChoiceCell
              label="部门"
              value={department.depart_name}
              placeholder="请选择部门"
              onPress={() => this.pressJob('depart_list')}
            />
            <ChoiceCell
              label="岗位"
              value={post.post_name}
              placeholder="请选择岗位"
              onPress={() => this.pressJob('post_list')}
            />
            {this.isAuto ? (
              <ChoiceCell
                label="姓名及工号"
                value={staffText(person)}
                placeholder="请选择姓名及工号"
                onPress={this.pressStaff}
              />
            ) : (
              <PersonCells person={person} onChange={(typed) => this.setState({person: typed})} />
            )}
          </View>
          <WideButton
            text="提交认证"
            disabled={!this.hasUnsaved() || isBusy}
            style={styles.button}
            onPress={this._institutionalCertification}
          />
          {this.isAuto ? (
            <Text style={styles.missing}>
              找不到自己的名字？
              <Text style={styles.link} accessibilityRole="button" onPress={this.pressCustomEntry}>
                点击录入
              </Text>
            </Text>
          ) : null}
        </ScrollView>
        <KeyboardSpace />
      </View>
    );
  }

  override renderPageDialog() {
    const {detail, department, post, person, staff = []} = this.state;
    const posts = detail?.post_list ?? [];
    return (
      <>
        <DepartmentSheet
          ref={this.departments}
          useModal
          departments={detail?.depart_list ?? []}
          chosen={department}
          onChoose={(chosen) => this.move({department: chosen})}
        />
        <AgePickerDialog
          ref={this.posts}
          useModal
          title="选择岗位"
          rightText="保存"
          list={posts}
          textOf={(one: PostEntry) => one.post_name}
          defIndex={posts.findIndex(({post_id}) => isSameId(post_id, post.post_id))}
          rightTitlePress={(chosen?: PostEntry) => {
            this.posts.current?.hide();
            // Confirming the post that is already set does nothing, as move would clear the chosen
            // person and load the same list again.
            if (chosen && !isSameId(chosen.post_id, post.post_id)) {
              this.move({post: chosen});
            }
          }}
        />
        <AgePickerDialog
          ref={this.staff}
          useModal
          title="选择姓名及工号"
          rightText="确定"
          list={staff}
          textOf={({name, number}: StaffEntry) => `${name}    -    ${number}`}
          defIndex={staff.findIndex(({number}) => number === person.number)}
          rightTitlePress={(chosen: StaffEntry) => {
            this.staff.current?.hide();
            // Sets the source too, since an earlier typed entry may have left it at 'SD', and this
            // person must be sent untrimmed.
            this.setState({person: chosen, source: 'XZ'});
          }}
        />
        <CustomEntryDialog
          ref={this.customEntry}
          useModal
          onSubmit={(typed) => this.setState({person: typed, source: 'SD'}, this._institutionalCertification)}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  // While the form is being sent, the user can't change it.
  busy: {pointerEvents: 'none'},
  content: {padding: 16},
  heading: {marginBottom: 16, fontSize: 20, fontWeight: '500', color: Colors.black_262626},
  button: {marginTop: 32},
  missing: {marginTop: 16, fontSize: 14, textAlign: 'center', color: Colors.gray_999999},
  link: {color: Colors.blue_3377FF},
});
