import {Image, Pressable, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {type LifeCurveModel, loadModelInfo, saveClientBasicData, updateClientBasicData} from '../../core/api/lifeCurve';
import {COMMON_BUSS_CODE_DATA_NOT_EXIST} from '../../core/api/NetWorkUtils';
import type {Answer} from '../../core/api/request';
import {text} from '../../core/api/shapes';
import {askBlocking} from '../../core/asking/askBlocking';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {type Id, isSameId} from '../../core/ids';
import {newPlanningClient, type PlanningClientInfo} from '../../core/people/planningClient';
import {ID_JINGJIZHIBIOA, ID_MOBAN, ID_SHURU, ID_XIANGQING, ID_ZHIYE, PAGE_VENTARO_SMQX} from '../../core/StatIds';
import {modifyLocalFirstOpenTag} from '../../core/session';
import {deepCompare, deepCopy} from '../../core/texts/json';
import {KeyboardSpace} from '../../tessara/KeyboardSpace';
import {LinearGradientView} from '../../tessara/LinearGradientView';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {BottomBtn, ClickView, Group, SetView} from './editors/formViews';
import {PlanningInputViews} from './editors/PlanningInputViews';
import {acceptAge, ageWheel, PersonViews, sexOf} from './editors/person';
import {checkBasics, checkPerson} from './records/checks';
import {heldClient, matchToWealthInfo, matchWealthInfo} from './records/convert';
import {clientLimits} from './records/limits';
import {
  type Diagnosis,
  type Draft,
  type PlanningParts,
  type PresetNorm,
  type WealthInfo,
  withDetails,
  withTotals,
} from './records/wealthInfo';

const ASSETS = 0;
const PURCHASES = 3;

type Params = {
  clientInfo: Partial<PlanningClientInfo>;
};

/** The first screen of a client's financial diagnosis: a form with the basic figures, from which the details can be opened. */
export class WealthCurvePage extends PlanningInputViews<Params> {
  override pageTitle = '财务诊断';
  protected override needed = ['retire_age'];

  private draft: Draft<WealthInfo> & {client: PlanningClientInfo} = {
    client: heldClient({
      ...newPlanningClient(),
      ...this.getParam('clientInfo'),
      client_name: text(this.getParam('clientInfo')?.client_name) ?? '',
    }),
    assets: null,
    income: null,
    expenditure: null,
    house_purchasing: null,
    economic_index: null,
    save: 'Y',
  };
  /** The figures as they were opened, or saved last. */
  private kept = deepCopy(this.draft);
  /** The saved model that the figures come from. */
  private template_id: Id | null = null;

  override componentDidMount() {
    super.componentDidMount();
    modifyLocalFirstOpenTag('is_first_open_cfgl');
  }

  override hasUnsaved() {
    return !deepCompare(this.draft, this.kept);
  }

  override getPageName() {
    return PAGE_VENTARO_SMQX;
  }

  protected override recordOf() {
    return this.draft.client;
  }

  protected override limitOf(field: string) {
    return clientLimits[field];
  }

  /** Also checks the fields that the user hasn't typed in: imported and saved figures must keep the same limits. */
  override finishEditing() {
    return super.finishEditing() && Object.keys(clientLimits).every((field) => this.keepsLimit(field));
  }

  protected override accepts(value: number, field: string) {
    return field !== 'client_age' || acceptAge(value, this.draft.client, this.draft);
  }

  override onPress(field: string, value?: string) {
    const {draft} = this;
    switch (field) {
      case 'client_sex':
        draft.client.client_sex = sexOf(value);
        draft.client.retire_age = value === '男' ? 60 : 55;
        break;
      case 'save':
        draft.save = draft.save === 'Y' ? 'N' : 'Y';
        break;
      case 'house_purchasing':
        this.postEvent(ID_ZHIYE);
        this.openDetails(PURCHASES);
        break;
      case 'economic_index':
        this.postEvent(ID_JINGJIZHIBIOA);
        this.openIndicators();
        break;
      case 'compute':
        this.postEvent(ID_XIANGQING);
        this.compute();
        break;
      default:
        this.choose(ageWheel(field, draft.client));
    }
    this.changed();
  }

  private openDetails(pageIndex: number) {
    const {draft} = this;
    if (!this.finishEditing() || checkPerson(draft.client)) {
      return;
    }
    this.push('PerfectAssetsPage', {
      ...deepCopy(withDetails(draft.client, draft)),
      clientInfo: deepCopy(draft.client),
      pageIndex,
      callback: (parts: PlanningParts) => {
        this.draft = {...this.draft, ...parts, client: withTotals(this.draft.client, parts)};
        this.forceUpdate();
      },
    });
  }

  private openIndicators() {
    this.push('PresetNormPage', {
      economic_index: this.draft.economic_index,
      callback: (economic_index: PresetNorm[]) => {
        this.draft.economic_index = economic_index;
      },
    });
  }

  private openTemplates = () => {
    this.postEvent(ID_MOBAN);
    this.push('AssetsListPage', {
      callback: this.load,
      onDelete: (ids: Id[]) => {
        // The form keeps its figures. They will be saved as a new template.
        if (ids.some((id) => isSameId(id, this.template_id))) {
          this.template_id = null;
        }
      },
    });
  };

  private load = (id: Id) => {
    this.showLoading(false);
    loadModelInfo(id, (isSucc, model) => {
      this.hideLoading();
      if (this.isUnmount) {
        return;
      }
      if (isSucc) {
        this.template_id = id;
        this.draft = matchToWealthInfo(model);
        this.kept = deepCopy(this.draft);
        this.forceUpdate();
      } else {
        Toast.show(model);
      }
    });
  };

  private compute() {
    const {draft} = this;
    // After a quick second tap, the result may already be opening.
    if (
      this.isLoading ||
      !this.isResume ||
      !this.finishEditing() ||
      checkBasics(draft.client, draft.economic_index) ||
      !draft.economic_index
    ) {
      return;
    }
    const info: WealthInfo = {
      client: draft.client,
      ...withDetails(draft.client, draft),
      economic_index: draft.economic_index,
      save: draft.save ?? 'Y',
    };
    this.draft = info;
    if (info.save === 'N') {
      // Without an id, nothing that the user tries out on the next screens is saved to the template.
      this.openResult(info, null);
      return;
    }
    askBlocking(
      this,
      () => this.store({...matchWealthInfo(info), save: info.save}),
      (id) => {
        this.kept = deepCopy(info);
        if (this.isStillHere()) {
          this.openResult(info, id);
        }
      },
    );
  }

  /** Saves the figures to the template that they come from, or to a new one. Answers the template's id. */
  private async store(model: Omit<LifeCurveModel, 'template_id'>): Answer<Id> {
    const {template_id} = this;
    if (template_id) {
      const answer = await updateClientBasicData({...model, template_id, module_name: 'ALL'});
      if (answer.code !== COMMON_BUSS_CODE_DATA_NOT_EXIST) {
        return answer.isSucc ? {...answer, data: template_id} : answer;
      }
      // The template was deleted on another phone.
      this.template_id = null;
    }
    return saveClientBasicData({...model, template_id: null});
  }

  private openResult(info: WealthInfo, template_id: Id | null) {
    this.push('AssetsUserNamePage', {
      wealthInfo: deepCopy(info),
      template_id,
      callback: (edited: Diagnosis) => {
        this.draft = edited.wealthInfo;
        if (edited.template_id) {
          this.kept = deepCopy(edited.wealthInfo);
        }
        this.forceUpdate();
      },
    });
  }

  override renderRightView() {
    return (
      <TouchableOpacity
        style={styles.templates}
        accessibilityRole="button"
        accessibilityLabel="财务诊断模版"
        onPress={this.openTemplates}
      >
        <Image source={Images.icon_moban_black} />
      </TouchableOpacity>
    );
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <Pressable
            accessibilityRole="button"
            onPress={() => {
              this.postEvent(ID_SHURU);
              this.openDetails(ASSETS);
            }}
          >
            <LinearGradientView startColor="#2BB1FF" endColor="#1379FF" style={styles.banner}>
              <Text style={styles.bannerText}>完善全部信息，结果更精确</Text>
              <Text style={styles.bannerText}>立即完善 &gt;</Text>
            </LinearGradientView>
          </Pressable>
          <PersonViews client={this.draft.client} />
          <Group>
            {this.renderInputTypeView({label: '现有房产价值', unit: '(万)', field: 'existing_house_value', most: 8})}
            {this.renderInputTypeView({label: '可投资资产', unit: '(万)', field: 'investible_assets'})}
          </Group>
          <Group>
            {this.renderInputTypeView({label: '工资等固定收入', unit: '(万/年)', field: 'salary'})}
            {this.renderInputTypeView({
              label: '预期投资收益',
              unit: '(%)',
              field: 'invest_return_rate',
              placeholder: '允许保留一位小数',
              most: 5,
            })}
          </Group>
          <Group>
            {this.renderInputTypeView({label: '日常生活支出', unit: '(万/年)', field: 'daily_living_expense'})}
          </Group>
          <Group>
            <SetView label="置业目标" field="house_purchasing" text="完善全部置业详情" isLink />
            <SetView label="预设经济指标" field="economic_index" text="点击查看" isLink />
          </Group>
          <ClickView label="保存至模版" field="save" isOn={this.draft.save === 'Y'} />
          <BottomBtn title="计算" field="compute" />
        </ScrollView>
        <KeyboardSpace />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  templates: {height: 44, justifyContent: 'center'},
  banner: {
    width: '100%',
    height: 32,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  bannerText: {fontSize: 13, color: Colors.white},
});
