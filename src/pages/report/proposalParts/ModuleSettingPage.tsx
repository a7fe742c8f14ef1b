import {ScrollView, StyleSheet, View} from 'react-native';
import {PendingView} from '../../../commonView/lists/PendingView';
import {getModuleProposalData, type ProposalModule} from '../../../core/api/reports';
import {askFirst} from '../../../core/asking/askFirst';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Text} from '../../../tessara/Text';
import {FormSection} from '../clientForm/formRows';
import {forgetLost} from '../lostChanges';
import {areAllOpen, ModuleRow, PartsRow, turnAll, turnOne} from './ModuleRow';
import {type ProposalParams, proposalOf, savePart} from './savePart';

type State = {modules?: ProposalModule[]; hasFailed: boolean};

/** Which chapters a proposal has. */
export class ModuleSettingPage extends BasePage<State, ProposalParams> {
  override pageTitle = '模块设置';
  override state: State = {hasFailed: false};

  private proposal = proposalOf(this);

  override componentDidMount() {
    super.componentDidMount();
    if (this.proposal.reportId) {
      this.load();
    }
  }

  private load = () => {
    const {reportId, moduleType} = this.proposal;
    askFirst(
      this,
      () => getModuleProposalData(reportId, 'module', moduleType),
      ({proposal: {module: modules}}) => {
        forgetLost(reportId, 'module');
        this.setState({modules, hasFailed: !modules});
      },
    );
  };

  private take = (modules: ProposalModule[]) => this.setState({modules});

  private save(modules: ProposalModule[], shown: ProposalModule[]) {
    savePart(this, 'module', modules, shown, () => this.take(modules));
  }

  override renderPage() {
    const {modules, hasFailed} = this.state;
    if (!modules) {
      return this.proposal.reportId ? <PendingView hasFailed={hasFailed} onRetry={this.load} /> : null;
    }
    const rows = modules.map((module, i) => ({type: module.type, row: this.renderModule(module, i, modules)}));
    const appendix = rows.filter(({type}) => type === 'appendix');
    const body = rows.filter(({type}) => type !== 'appendix');
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <FormSection>
          <ModuleRow name="全选" isOpen={areAllOpen(modules)} onPress={() => this.save(turnAll(modules), modules)} />
        </FormSection>
        {appendix.length > 0 ? <Text style={styles.caption}>正文</Text> : null}
        <FormSection>{body.map(({row}) => row)}</FormSection>
        {appendix.length > 0 ? <Text style={styles.caption}>附录</Text> : null}
        <FormSection>{appendix.map(({row}) => row)}</FormSection>
      </ScrollView>
    );
  }

  private renderModule({key, name, open, sub_module}: ProposalModule, index: number, modules: ProposalModule[]) {
    return (
      <View key={key}>
        <ModuleRow name={name} isOpen={open} onPress={() => this.save(turnOne(modules, index), modules)} />
        {open && sub_module.length > 0 ? (
          <PartsRow
            onPress={() =>
              this.push('SubModuleSettingPage', {
                ...this.proposal,
                moduleArray: modules,
                index,
                callback: this.take,
              })
            }
          />
        ) : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  content: {paddingVertical: 10},
  caption: {paddingHorizontal: 16, paddingTop: 6, paddingBottom: 8, fontSize: 13, color: Colors.gray_9FA9BA},
});
