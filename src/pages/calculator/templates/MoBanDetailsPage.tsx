import {createRef} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {headerRightViewStyles, RightViewWithTwoButton} from '../../../commonView/bars/HeaderRightView';
import {WideButton} from '../../../commonView/bars/WideButton';
import {
  type DingtouFundSetting,
  type DingtouTemplate,
  dingtouTemplate,
  saveTemplate,
} from '../../../core/api/calculator';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {TEMPLATE_CHANGED} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import {deepCompare} from '../../../core/texts/json';
import {Header} from '../../../tessara/Header';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {CalculatorSettingDialog} from '../CalculatorSettingDialog';
import {flagOf, fundsOf, MOST_FUNDS, openResult, type Settings, withNumbers} from '../calculations';
import {DingtouFundCard} from '../DingtouFundCard';
import type {AddedFund} from '../SelectFundPage';

/** How long it takes to draw an added fund. Only then can the page scroll to it. */
const SCROLL_MS = 100;

type State = {name: string; funds: DingtouFundSetting[]; settings: Settings; isBusy: boolean};

type Params = {
  data: DingtouTemplate;
};

/** A saved calculation. Changes are saved when the user lets it calculate again. */
export class MoBanDetailsPage extends BasePage<State, Params> {
  private template = dingtouTemplate(this.getParam('data'));
  private scroll = createRef<ScrollView>();
  private settingsDialog = createRef<CalculatorSettingDialog>();

  override state: State = {
    name: this.template?.templateName ?? '',
    funds: this.template?.content ?? [],
    settings: {
      showTogether: this.template?.showTogether === '1',
      startDateIsFirstPay: this.template?.startDateIsFirstPay === '1',
    },
    isBusy: false,
  };

  private takeFund = ({data, didEdit, index}: AddedFund) => {
    this.setState(({funds}) => ({
      funds: didEdit ? funds.map((fund, i) => (i === index ? data : fund)) : [...funds, data],
    }));
    const timer = setTimeout(() => this.scroll.current?.scrollToEnd(), SCROLL_MS);
    this.whenGone(() => clearTimeout(timer));
  };

  private get form(): Pick<State, 'funds' | 'settings'> {
    const {funds, settings} = this.state;
    return {funds: withNumbers(funds), settings};
  }

  /** The form when the screen was opened, or when it was last calculated. */
  private kept = this.form;

  override hasUnsaved() {
    return !deepCompare(this.kept, this.form);
  }

  private rename = () =>
    this.push('EditMoBanNamePage', {
      TemplateName: this.state.name,
      TemplateId: this.template?.templateId,
      callback: (name: string) => this.setState({name}),
    });

  private addFund = () => {
    const {funds} = this.state;
    if (funds.length >= MOST_FUNDS) {
      Toast.show(`最多添加${MOST_FUNDS}支基金`);
    } else {
      this.push('SelectFundPage', {didSelectData: funds, addFund: this.takeFund});
    }
  };

  private delete(fund: DingtouFundSetting) {
    this.showTwoBtnDialog('', '确定删除该定投基金', '取消', '删除', null, () =>
      this.setState(({funds}) => ({funds: funds.filter((one) => one !== fund)})),
    );
  }

  private clickRecalculate = async () => {
    const {name, funds, settings, isBusy} = this.state;
    // The second of two quick taps may come when the result is opening already.
    if (isBusy || !this.isResume) {
      return;
    }
    this.setState({isBusy: true});
    const template: DingtouTemplate = {
      ...this.template,
      templateName: name,
      content: withNumbers(funds),
      showTogether: flagOf(settings.showTogether),
      startDateIsFirstPay: flagOf(settings.startDateIsFirstPay),
      cover: '0',
      preCreate: '1',
    };
    const answer = await saveTemplate(template);
    this.setState({isBusy: false});
    if (!answer.isSucc) {
      Toast.show(answer.data);
      return;
    }
    const saved = {funds: template.content, settings};
    if (!deepCompare(this.kept, saved)) {
      raiseEvent(TEMPLATE_CHANGED, {templateId: template.templateId});
    }
    this.template = {...template, templateId: answer.data || template.templateId};
    this.kept = saved;
    if (this.isStillHere()) {
      // If the user has wanted to leave meanwhile, a question about unsaved changes is still open. They are saved now.
      this.dimissDialog();
      openResult(this.push, this.template.templateId, settings.showTogether, fundsOf(funds), true);
    }
  };

  override renderPageTitle() {
    return (
      <Header
        title="模版详情"
        subTitle={this.state.name}
        canGoBack
        onLeftViewPress={() => this.pressLeftBackIcon()}
        rightView={
          this.template ? (
            <RightViewWithTwoButton
              leftIcon={Images.shezhi}
              leftLabel="计算设置"
              onLeftButtonPress={() => this.settingsDialog.current?.show(this.state.settings)}
              rightIcon={Images.dingtou_edit}
              rightLabel="编辑名称"
              onRightButtonPress={this.rename}
            />
          ) : null
        }
        rightViewContainerStyle={headerRightViewStyles.rightViewWithTwoButtonContainer}
      />
    );
  }

  override renderPage() {
    const {funds, isBusy} = this.state;
    return this.template ? (
      <View style={styles.page}>
        <ScrollView ref={this.scroll} contentContainerStyle={styles.content}>
          {funds.map((fund, index) => (
            <DingtouFundCard
              key={fund.fundCode}
              item={fund}
              clickEdit={() =>
                this.push('InvestmentCyclePage', {
                  editAgain: true,
                  selectData: {...fund, index},
                  addFund: this.takeFund,
                })
              }
              clickDelete={() => this.delete(fund)}
            />
          ))}
          <TouchableOpacity style={styles.add} accessibilityRole="button" onPress={this.addFund}>
            <Image source={Images.add} />
            <Text style={styles.addText}>添加基金</Text>
          </TouchableOpacity>
        </ScrollView>
        <WideButton
          text={isBusy ? '计算中...' : '重新计算'}
          disabled={isBusy || funds.length === 0}
          style={styles.button}
          onPress={this.clickRecalculate}
        />
      </View>
    ) : null;
  }

  override renderPageDialog() {
    return (
      <CalculatorSettingDialog ref={this.settingsDialog} useModal callback={(settings) => this.setState({settings})} />
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  content: {paddingVertical: 12},
  add: {
    height: 48,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  addText: {fontSize: 15, color: Colors.blue_3377FF},
  button: {margin: 12},
});
