import {StyleSheet, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {PendingView} from '../../commonView/lists/PendingView';
import {getOrgChaoJiUserInfo, type OrgParticipant, type SignUpResult} from '../../core/api/contest';
import {askFirst} from '../../core/asking/askFirst';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {signUp} from './signUp';

/** The fields without which nobody can sign up. The record may have others, which are sent back unchanged. */
const REQUIRED = ['name', 'number', 'dept_id', 'dept_name', 'org_id', 'org_name'] as const;

type State = {participant?: OrgParticipant; hasFailed: boolean};

type Params = {
  match_code: string;
  /** Called after a sign-up. */
  callback: (result: SignUpResult) => void;
};

/** The sign-up for a contest of the user's institution. It knows its managers, so there is nothing to type. */
export class SignupPage extends BasePage<State, Params> {
  override pageTitle = '竞赛报名';
  override state: State = {hasFailed: false};

  private code = this.getParam('match_code', '');

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  private load = () => {
    if (!this.code) {
      return;
    }
    askFirst(
      this,
      () => getOrgChaoJiUserInfo(this.code),
      (participant) => this.setState({participant}),
    );
  };

  override renderPage() {
    const {participant, hasFailed} = this.state;
    if (this.code && !participant) {
      return <PendingView hasFailed={hasFailed} onRetry={this.load} />;
    }
    const rows = {姓名: participant?.name, 所属部门: participant?.dept_name, 员工号: participant?.number};
    return (
      <View style={styles.page}>
        {Object.entries(rows).map(([label, value]) => (
          <View key={label} style={styles.row}>
            <Text style={styles.label}>{label}</Text>
            <Text style={styles.value}>{value}</Text>
          </View>
        ))}
        <WideButton
          style={styles.button}
          text="提交"
          disabled={!participant || REQUIRED.some((field) => !participant[field])}
          onPress={() => participant && signUp(this, '0', participant)}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, paddingHorizontal: 16, backgroundColor: Colors.white},
  row: {
    minHeight: 52,
    paddingVertical: 14,
    flexDirection: 'row',
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  label: {width: 140, fontSize: 16, color: Colors.black_666666},
  value: {flex: 1, fontSize: 16, color: Colors.black_262626},
  button: {marginTop: 55},
});
