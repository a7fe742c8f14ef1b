import {createRef} from 'react';
import {View} from 'react-native';
import {levelOf} from '../holdings';
import {HeadRow} from './HeadRow';
import {ReportEditBasePage} from './ReportEditBasePage';
import {RiskLevelDialog} from './RiskLevelDialog';

/** The editor of a proposal. It also opens the settings: the chapters, the client's information and the manager's card. */
export abstract class ProposalEditPage extends ReportEditBasePage {
  private levels = createRef<RiskLevelDialog>();

  protected override onGenerateAnalysisReport() {
    if (!this.hasEnoughFunds()) {
      return;
    }
    if (this.head.riskLevelValue === null) {
      this.levels.current?.showDialog(null, (level) => this.saveLevel(level, () => this.generate()));
    } else {
      this.generate();
    }
  }

  /** Tells the screens with the settings which proposal they are for. */
  private get proposal() {
    return {reportId: this.head.reportId, type: this.lists[0]};
  }

  protected override renderHeadListView() {
    return (
      <>
        <HeadRow label="建议书名称" isRequired value={this.head.reportName} onPress={() => this.openNameEditor()} />
        <HeadRow
          label="模块设置"
          detail="设置报告内容模块，可多选"
          value="去选择"
          onPress={() => this.push('ModuleSettingPage', this.proposal)}
        />
        <View style={{height: 12}} />
        <HeadRow
          label="客户信息"
          isRequired
          detail="设置客户的风险等级、投资经验"
          value="去设置"
          onPress={() =>
            this.push('ProposalClientInfoPage', {
              ...this.proposal,
              riskLevelValue: this.head.riskLevelValue,
              callback: ({riskIndex}: {riskIndex?: number}) => this.change({riskLevelValue: levelOf(riskIndex)}),
            })
          }
        />
        <HeadRow
          label="个人名片信息"
          detail="设置你的简介及微信二维码"
          value="去设置"
          onPress={() => this.push('PersonalCardPage', this.proposal)}
        />
      </>
    );
  }

  override renderPageDialog() {
    return <RiskLevelDialog ref={this.levels} useModal />;
  }
}
