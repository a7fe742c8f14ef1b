import {ScrollView, StyleSheet} from 'react-native';
import {PendingView} from '../../../commonView/lists/PendingView';
import {type AssetClient, queryAssetClient} from '../../../core/api/clients';
import {editAnalysisClientInfo, getModuleProposalData} from '../../../core/api/reports';
import {askFirst} from '../../../core/asking/askFirst';
import {Colors} from '../../../core/Colors';
import type {Id} from '../../../core/ids';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {AssetClientForm} from '../clientForm/AssetClientForm';
import {FormSection} from '../clientForm/formRows';
import {levelOf} from '../holdings';
import {type ProposalParams, proposalOf} from './savePart';

type State = {hasLoaded: boolean; hasFailed: boolean};

type Params = ProposalParams & {
  /** The risk level in the proposal's editor, from 1 to 5. Null while none is chosen. */
  riskLevelValue: number | null;
  /** Gets the level that the server holds, when it has loaded and after each change. */
  callback: (client: {riskIndex?: number}) => void;
};

/** The return and the risk that a proposal assumes for its client. They may differ from those in the client's own record. */
export class ProposalClientInfoPage extends AssetClientForm<State, Params> {
  override pageTitle = '客户信息';
  override state = {
    client: {client_name: ''} as AssetClient,
    levels: [] as string[],
    hasLoaded: false,
    hasFailed: false,
  };

  private proposal = proposalOf(this);

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  private load() {
    const {reportId, moduleType} = this.proposal;
    if (!reportId) {
      Toast.show('Id不存在');
      return;
    }
    askFirst(
      this,
      () => getModuleProposalData(reportId, 'client', moduleType),
      ({proposal: {client = {}}}) => {
        // The level can also be chosen in the proposal's editor, which saves it together with the funds. That one counts.
        const risk_index = levelOf(this.getParam('riskLevelValue')) ?? client.risk_index;
        this.setState({client: {client_name: '', invest: {...client, risk_index}}, hasLoaded: true});
        this.tellLevel(risk_index);
      },
    );
  }

  /** The proposal's editor must know the latest level, as it saves the level with every list of funds. */
  private tellLevel(riskIndex?: number) {
    this.callback({riskIndex});
  }

  protected override save = async ({invest = {}}: AssetClient) => {
    const {reportId, moduleType} = this.proposal;
    const answer = await editAnalysisClientInfo(moduleType, reportId, invest);
    if (answer.isSucc) {
      this.tellLevel(invest.risk_index);
    }
    return answer;
  };

  private copyClient = ({clientId}: {clientId: Id}) => {
    if (!clientId) {
      return;
    }
    this.showLoading(false);
    queryAssetClient(clientId, (isSucc, client) => {
      this.hideLoading();
      if (isSucc && client) {
        // For a client without a profile an empty one is sent. If there were none at all, the server would keep the old one.
        this.change({invest: client.invest ?? {}});
      } else {
        Toast.show(String(client ?? '客户不存在'));
      }
    });
  };

  override renderPage() {
    const {hasLoaded, hasFailed} = this.state;
    if (!hasLoaded) {
      return this.proposal.reportId ? <PendingView hasFailed={hasFailed} onRetry={() => this.load()} /> : null;
    }
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.form}>
        <FormSection>{this.renderInvestRows()}</FormSection>
        <Text
          style={styles.copy}
          accessibilityRole="button"
          onPress={() => this.push('ChiCangClientPage', {title: '客户数据', callback: this.copyClient})}
        >
          使用客户数据
        </Text>
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  form: {paddingVertical: 10},
  copy: {padding: 16, fontSize: 15, textAlign: 'center', color: Colors.blue_3377FF},
});
