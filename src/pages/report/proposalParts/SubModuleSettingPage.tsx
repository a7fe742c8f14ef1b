import {ScrollView, StyleSheet} from 'react-native';
import {type ProposalModule, proposalModules} from '../../../core/api/reports';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {FormSection} from '../clientForm/formRows';
import {areAllOpen, ModuleRow, turnAll, turnOne} from './ModuleRow';
import {type ProposalParams, savePart} from './savePart';

type Params = ProposalParams & {
  /** All chapters, and the place of the one whose parts are chosen. */
  moduleArray: ProposalModule[];
  index: number;
  /** Gets all chapters. */
  callback: (modules: ProposalModule[]) => void;
};

/** Chooses the parts of one chapter of a proposal. All chapters are saved together. */
export class SubModuleSettingPage extends BasePage<{modules: ProposalModule[]}, Params> {
  override pageTitle = '子模块设置';
  override state = {modules: proposalModules(this.getParam('moduleArray')) ?? []};

  private index = this.getParam('index', 0);
  override pageSubTitle = this.state.modules[this.index]?.name;

  private save(sub_module: ProposalModule['sub_module']) {
    const modules = this.state.modules.map((module, i) => (i === this.index ? {...module, sub_module} : module));
    savePart(this, 'module', modules, this.state.modules, () => {
      this.setState({modules});
      this.callback(modules);
    });
  }

  override renderPage() {
    const parts = this.state.modules[this.index]?.sub_module;
    return parts ? (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <FormSection>
          <ModuleRow name="全选" isOpen={areAllOpen(parts)} onPress={() => this.save(turnAll(parts))} />
          {parts.map(({name, open}, i) => (
            <ModuleRow key={i} name={name} isOpen={open} onPress={() => this.save(turnOne(parts, i))} />
          ))}
        </FormSection>
      </ScrollView>
    ) : null;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  content: {paddingVertical: 10},
});
