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

/** Only what may have changed since is asked for when the screen opens. */
const SETTLED = [INST_INPUT, INST_SUBMIT_SUCC, INST_CHECK_DISABLED];

/** Which institution the user belongs to: the application for it, or what became of that. */
export class JigouAuthPage extends BasePage<{hasFailed: boolean}> {
  override pageTitle = '机构认证';
  override state = {hasFailed: false};

  /** Looked at before anything is drawn: who has read that the application was sent finds it under review. */
  private isSettled = SETTLED.includes(GlobalData.institution.type);
  /** The first step of an application is being filled in. */
  private isApplying = false;

  override componentDidMount() {
    super.componentDidMount();
    this.listen(INST_UPDATE, this.refresh);
    this.listen(ORG_STATUS_CHANGE, this.redraw);
    if (!this.isSettled) {
      this.refresh();
    }
  }

  /** Back from the login page. Who has turned it down would only be led there again. */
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

  /** Shows what is known, then what the server says. */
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
    // With the session the app forgets the state, and only the same user comes back here: what they have typed stays.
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
