import {StyleSheet, View} from 'react-native';
import {queryInstitutionalCertification} from '../../../core/api/institution';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {checkInstCertification} from '../../../core/checkInstCertification';
import {INST_UPDATE} from '../../../core/EventNames';
import {
  forSameUser,
  GlobalData,
  INST_CHECK_DISABLED,
  INST_INIT,
  INST_INPUT,
  INST_SUBMIT_SUCC,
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

  private question = {};

  override componentDidMount() {
    super.componentDidMount();
    this.listen(INST_UPDATE, this.refresh);
    if (!SETTLED.includes(GlobalData.institution.type)) {
      this.refresh();
    }
  }

  /** Somebody else may have signed in meanwhile. */
  override onResume(isInit: boolean) {
    if (!isInit && GlobalData.institution.type === INST_INIT) {
      this.refresh();
    }
  }

  /** Shows what is known, then what the server says. */
  private refresh = () => {
    const question = {};
    this.question = question;
    this.setState({hasFailed: false});
    this.showLoading();
    queryInstitutionalCertification(
      forSameUser((isSucc, record) => {
        if (this.isUnmount || this.question !== question) {
          return;
        }
        this.hideLoading();
        if (isSucc) {
          checkInstCertification(record);
        } else {
          Toast.show(record);
        }
        this.setState({hasFailed: !isSucc});
      }),
    );
  };

  /** What the server was asked before no longer holds. */
  private redraw = () => {
    this.question = {};
    this.forceUpdate();
  };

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
    switch (institution.type) {
      case INST_INIT:
        return this.state.hasFailed
          ? renderEmptyComponent(REQUEST_STATE_REQUEST_FAILED, undefined, null, this.refresh)
          : null;
      case INST_INPUT:
        return <InstCertFirstStep navigation={navigation} />;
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
