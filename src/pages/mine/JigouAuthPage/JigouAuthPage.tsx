import {StyleSheet, View} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {refreshInstCertification} from '../../../core/checkInstCertification';
import {INST_UPDATE, ORG_STATUS_CHANGE} from '../../../core/EventNames';
import {
  GlobalData,
  INST_CHECK_DISABLED,
  INST_INIT,
  INST_INPUT,
  INST_SUBMIT_SUCC,
  isLogin,
} from '../../../core/GlobalData';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {REQUEST_STATE_REQUEST_FAILED} from '../../../tessara/requestStates';
import {Toast} from '../../../tessara/Toast';
import {ExamineAndSubmitPage} from './ExamineAndSubmitPage';
import {InstCertFirstStep} from './InstCertFirstStep';

/** If the institution is in one of these states, the screen opens without asking the server for it again. */
const SETTLED = [INST_INPUT, INST_SUBMIT_SUCC, INST_CHECK_DISABLED];

/** The user's institution: the form to apply to one, or the state of the application. */
export class JigouAuthPage extends BasePage<{hasFailed: boolean}> {
  override pageTitle = '机构认证';
  override state = {hasFailed: false};

  /**
   * Must be read before the first drawing: `ExamineAndSubmitPage` changes `INST_SUBMIT_SUCC` to `INST_CHECKING` as soon as it is
   * shown.
   */
  private isSettled = SETTLED.includes(GlobalData.institution.type);
  /** Whether the user is filling in the first step of an application. */
  private isApplying = false;

  override componentDidMount() {
    super.componentDidMount();
    this.listen(INST_UPDATE, this.refresh);
    this.listen(ORG_STATUS_CHANGE, this.redraw);
    if (!this.isSettled) {
      this.refresh();
    }
  }

  /**
   * The user may come back from the login page. If they haven't signed in, the screen closes, as asking the server would open the
   * login page again.
   */
  override onResume(isInit: boolean) {
    if (isInit || GlobalData.institution.type !== INST_INIT) {
      return;
    }
    if (isLogin()) {
      this.refresh();
    } else {
      this.closePage();
    }
  }

  /** Asks the server for the institution's state. Until the answer comes, the last known one is shown. */
  private refresh = () => {
    this.setState({hasFailed: false});
    this.showLoading();
    refreshInstCertification((isSucc, message) => {
      if (this.isUnmount) {
        return;
      }
      this.hideLoading();
      if (!isSucc) {
        Toast.show(message);
      }
      this.setState({hasFailed: !isSucc});
    });
  };

  private redraw = () => this.forceUpdate();

  override renderPage() {
    return (
      <View style={styles.page}>
        {this.renderBody()}
        <KeyboardSpace />
      </View>
    );
  }

  private renderBody() {
    const {institution} = GlobalData;
    const {navigation} = this.props;
    // When a session ends, the app forgets the institution's state. Only the same user can come back to this screen, so the form
    // stays open with what they have typed.
    this.isApplying = institution.type === INST_INPUT || (this.isApplying && institution.type === INST_INIT);
    if (this.isApplying) {
      return <InstCertFirstStep navigation={navigation} />;
    }
    switch (institution.type) {
      case INST_INIT:
        return this.state.hasFailed
          ? renderEmptyComponent(REQUEST_STATE_REQUEST_FAILED, undefined, null, this.refresh)
          : null;
      default:
        return (
          <ExamineAndSubmitPage
            {...institution}
            navigation={navigation}
            onUpdate={this.redraw}
            onClosePage={this.refresh}
          />
        );
    }
  }
}

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Colors.gray_F5F5F7}});
