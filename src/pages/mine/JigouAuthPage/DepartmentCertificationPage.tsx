/*
 * Loads an institution by the id in the page's parameters, lets the user choose a department and a
 * post in two dialogs, and sends both choices to the server. The dialogs write to the page's
 * state, and the button's handler reads them from there. The staff list in the answer goes on to
 * `StaffCertificationPage`, together with the names and ids chosen here. Until the institution has
 * arrived, a pending view takes the place of the form.
 */
import {createRef} from 'react';
import {FlatList, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {PendingView} from '../../../commonView/lists/PendingView';
import {
  instApplicationSecondStep,
  type OrgRelatedDetail,
  orgRelatedDetail,
  type PostEntry,
} from '../../../core/api/institution';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {INST_UPDATE} from '../../../core/EventNames';
import type {Id} from '../../../core/ids';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ChoiceCell, cardStyles} from './cells';
import {type Department, DepartmentSheet} from './DepartmentSheet';
import {setInstTopView} from './setInstTopView';

/**
 * Shared by the title and the rows of the post sheet. Its box is at most 404 high: less 20 of
 * padding and 48 for the title, 336 remain, which is seven rows of 48. Longer lists scroll.
 */
const ROW_HEIGHT = 48;

type State = {
  institution?: OrgRelatedDetail;
  hasFailed: boolean;
  department?: Department;
  post?: PostEntry;
  isBusy: boolean;
};

type Params = {
  /** Names the institution. All that is shown of it comes from the servers, so that nobody applies to another one than they see. */
  data: {inst_id: Id};
};

/**
 * The second step of an application to an institution, if each step has a screen of its own: the user's department and post. Only a
 * push message or a web page opens it.
 */
export class DepartmentCertificationPage extends BasePage<State, Params> {
  override pageTitle = '部门认证';
  override state: State = {hasFailed: false, isBusy: false};
  override asksOnWayBack = false;

  private inst_id = this.getParam('data')?.inst_id ?? '';
  /**
   * A failure only sets `hasFailed`. The institution stays undefined, so the pending view remains
   * and can offer another try.
   */
  private loadInstitution = this.need(
    () => this.inst_id && orgRelatedDetail(this.inst_id),
    (institution) => this.setState({institution}),
    () => this.setState({hasFailed: true}),
  );
  private departments = createRef<DepartmentSheet>();
  private posts = createRef<BaseDialog>();

  override componentDidMount() {
    super.componentDidMount();
    // The application has been sent, so this form is no longer needed.
    this.listen(INST_UPDATE, () => this.closePage());
    this.load();
  }

  private load = () => {
    // Clears an earlier failure first, so that the pending view doesn't go on showing it while the
    // new request runs.
    this.setState({hasFailed: false});
    this.loadInstitution();
  };

  override hasUnsaved() {
    // One choice is enough to count as unsaved, even if the other is still open.
    const {department, post} = this.state;
    return Boolean(department || post);
  }

  private _institutionalCertification = () => {
    const {inst_id} = this;
    // These are read once, before the request. What goes to the next screen is therefore the
    // choice that was sent, even if the user picks something else before the answer comes.
    const {institution, department, post} = this.state;
    if (!department || !post) {
      // With neither chosen, the department is asked for first.
      Toast.show(department ? '请选择岗位名称' : '请选择部门名称');
      return;
    }
    // Disables the button until the answer is there, so that further presses don't send the same
    // step again.
    this.setState({isBusy: true});
    // The server gets the names of the department and the post here; their ids are only handed to
    // the next screen.
    instApplicationSecondStep(department.depart_name, post.post_name, inst_id, (isSucc, staff_list) => {
      this.setState({isBusy: false});
      if (!isSucc) {
        // On failure the second argument is the message to show, not a list of staff.
        Toast.show(staff_list);
      } else if (this.isStillHere()) {
        // Opened only if the user is still on this page when the answer arrives, so that a late
        // one doesn't pull them away from elsewhere.
        this.gotoPage('StaffCertificationPage', {
          institution_name: institution?.institution_name,
          department_name: department.depart_name,
          job_name: post.post_name,
          inst_id,
          depart_id: department.depart_id,
          post_id: post.post_id,
          staff_list,
        });
      }
    });
  };

  /**
   * A post counts as soon as it is pressed, whereas a department has to be confirmed in its sheet.
   */
  private choosePost(post: PostEntry) {
    this.setState({post});
    this.posts.current?.hide();
  }

  override renderPage() {
    const {institution, hasFailed, department, post, isBusy} = this.state;
    if (!institution) {
      // Without an id there is nothing to load, so nothing is shown instead of a pending view that
      // would never end.
      return this.inst_id ? <PendingView hasFailed={hasFailed} onRetry={this.load} /> : null;
    }
    return (
      <View style={styles.page}>
        {setInstTopView(1)}
        <Text style={styles.heading}>{institution.institution_name}</Text>
        <View style={cardStyles.card}>
          <ChoiceCell
            label="部门"
            value={department?.depart_name ?? ''}
            placeholder="请输入部门名称"
            onPress={() => this.departments.current?.show()}
          />
          <ChoiceCell
            label="岗位"
            value={post?.post_name ?? ''}
            placeholder="请输入岗位名称"
            onPress={() => this.posts.current?.show()}
          />
        </View>
        <WideButton text="下一步" disabled={isBusy} onPress={this._institutionalCertification} />
      </View>
    );
  }

  override renderPageDialog() {
    // The dialogs are described even before the institution has arrived, so both lists may still
    // be missing.
    const {depart_list, post_list} = this.state.institution ?? {};
    return (
      <>
        <DepartmentSheet
          ref={this.departments}
          useModal
          departments={depart_list ?? []}
          chosen={this.state.department}
          onChoose={(department) => this.setState({department})}
        />
        <BaseDialog ref={this.posts} useModal>
          <View style={styles.sheet}>
            <View style={styles.posts}>
              <Text style={styles.title}>选择岗位</Text>
              <FlatList
                data={post_list ?? []}
                keyExtractor={({post_id}) => String(post_id)}
                renderItem={({item}) => (
                  <TouchableOpacity
                    style={styles.post}
                    accessibilityRole="button"
                    onPress={() => this.choosePost(item)}
                  >
                    <Text style={styles.text}>{item.post_name}</Text>
                  </TouchableOpacity>
                )}
              />
            </View>
            <WideButton text="取消" isPlain style={styles.cancel} onPress={() => this.posts.current?.hide()} />
          </View>
        </BaseDialog>
      </>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, paddingHorizontal: 16, gap: 16, backgroundColor: Colors.gray_F5F5F7},
  heading: {fontSize: 20, fontWeight: '500', color: Colors.black_262626},
  sheet: {padding: 12, gap: 12},
  posts: {maxHeight: 404, paddingBottom: 20, borderRadius: 8, backgroundColor: Colors.white},
  title: {height: ROW_HEIGHT, lineHeight: ROW_HEIGHT, fontSize: 14, textAlign: 'center', color: Colors.gray_999999},
  post: {
    height: ROW_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
  text: {fontSize: 16, color: Colors.black_262626},
  cancel: {height: 44, borderWidth: 0},
});
