import {createRef, type ReactNode} from 'react';
import {Keyboard, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {createFundFiltratePlan, modifyFundFiltratePlan, queryFundFiltrateOver50} from '../../../core/api/screener';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {GlobalData, isLogin} from '../../../core/GlobalData';
import {openLoginPage} from '../../../core/openLoginPage';
import {PAGE_VENTARO_JIJINJIANSUO} from '../../../core/StatIds';
import {modifyLocalFirstOpenTag} from '../../../core/session';
import {Header} from '../../../tessara/Header';
import {PromptBubble} from '../../../tessara/PromptBubble';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ViewPager} from '../../../tessara/ViewPager';
import {
  FILTRATE_CONFITION_TYPE,
  FILTRATE_FUND_TYPE,
  type FiltrateResult,
  OPERATE_CREATE,
  OPERATE_FILTRATE,
  OPERATE_MODIFY,
} from '../plans/plans';
import {CreatePlanDialog} from './CreatePlanDialog';
import {BUTTONS_HEIGHT, FiltrateBottomBar, SAVE_HEIGHT} from './FiltrateBottomBar';
import {FiltrateConditionView} from './FiltrateConditionView';
import {FiltrateFundView} from './FiltrateFundView';
import type {PlanParams} from './loadPlan';
import type {PlanEditor} from './PlanEditor';

const KINDS = [
  {title: '按条件', event: 'tiaojianshaixuan', modifyTitle: '修改', nothing: '请至少勾选一项筛选条件'},
  {title: '按基金', event: 'mingchengshaixuan', modifyTitle: '修改筛选基金', nothing: '请至少勾选一支基金'},
];

/** Where the user chooses which funds to find, by conditions or by name. The choice can be saved as a plan. */
export class FundFiltratePage extends BasePage<{kind: number; isSaving: boolean}, PlanParams> {
  protected operate: number = this.getParam('operate', OPERATE_FILTRATE);

  override state = {kind: this.getParam('filtrateType', FILTRATE_CONFITION_TYPE), isSaving: false};

  private pager = createRef<ViewPager>();
  private editors: (PlanEditor | null)[] = [];
  private nameDialog = createRef<CreatePlanDialog>();

  override getPageName() {
    return PAGE_VENTARO_JIJINJIANSUO;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.begin();
  }

  private get editor() {
    return this.editors[this.state.kind];
  }

  private get words() {
    return KINDS[this.state.kind] ?? KINDS[0];
  }

  private begin() {
    this.postEvent(this.words?.event ?? '');
    this.editor?.initData();
  }

  private switchToOther(kind: number) {
    if (kind !== this.state.kind) {
      Keyboard.dismiss();
      this.pager.current?.setPage(kind, false, () => this.setState({kind}, () => this.begin()));
    }
  }

  private handBack(result: FiltrateResult) {
    this.callback(result);
    this.closePage();
  }

  override hasUnsaved() {
    return this.editors.some((editor) => editor?.hasEdit()) || this.nameDialog.current?.hasText() === true;
  }

  override askToLeave(leave: () => void) {
    this.showTwoBtnDialog(null, '内容未保存，确定退出编辑', '直接退出', '继续编辑', leave);
  }

  private clickOk = () => {
    const {kind, isSaving} = this.state;
    const plan = this.editor?.getPlan();
    if (plan === undefined) {
      return;
    }
    this.postEvent(`${this.words?.event}.jieguo`);
    if (this.operate === OPERATE_FILTRATE && !isSaving) {
      if (plan && this.getParam('planId') && !this.editor?.hasEdit()) {
        // The user has changed nothing, so the search goes on with the saved plan.
        this.closePage();
        return;
      }
      this.handBack({name: '', plan, filtrateType: plan ? kind : FILTRATE_CONFITION_TYPE});
    } else if (isLogin()) {
      this.save();
    } else {
      openLoginPage(this.props, () => this.save(), true);
    }
  };

  private save() {
    const plan = this.editor?.getPlan();
    if (!plan) {
      Toast.show(this.words?.nothing ?? '');
    } else if (this.operate === OPERATE_MODIFY) {
      this.modify();
    } else {
      this.askForName();
    }
  }

  private modify() {
    const plan = this.editor?.getPlan();
    if (!plan) {
      return;
    }
    const {kind} = this.state;
    askBlocking(
      this,
      () => modifyFundFiltratePlan(this.getParam('planId', ''), this.getParam('planName', ''), plan, kind),
      () => {
        Toast.show('保存成功');
        this.callback(kind === FILTRATE_FUND_TYPE ? plan : undefined);
        this.closePage();
      },
    );
  }

  private askForName() {
    askBlocking(
      this,
      () => queryFundFiltrateOver50(),
      (isOver) => {
        if (isOver) {
          this.showTwoBtnDialog(
            '方案数超过上线',
            '最多可创建50个基金方案\n是否前往管理方案',
            '取消',
            '去管理',
            null,
            () => this.push('FundFilterPlanListManagerPage'),
          );
        } else {
          this.nameDialog.current?.show();
        }
      },
    );
  }

  private createFiltratePlan = async (name: string, done: (then?: () => void) => void) => {
    const plan = this.editor?.getPlan();
    const {kind} = this.state;
    if (!plan) {
      done();
      return;
    }
    const answer = await createFundFiltratePlan({name, plan, type: kind});
    if (!answer.isSucc) {
      done();
      Toast.show(answer.data);
      return;
    }
    if (this.isUnmount) {
      return;
    }
    // After the first plan, a guide shows where plans are found. The toast would only disturb it.
    if (!GlobalData.localData.is_first_open_fund_friter_create_plan) {
      Toast.show('保存成功');
    }
    done(() => this.handBack({name, plan, planId: answer.data, filtrateType: kind}));
  };

  override renderPageTitle() {
    const isModifying = this.operate === OPERATE_MODIFY;
    return (
      <Header
        canGoBack
        title={isModifying ? this.words?.modifyTitle : undefined}
        onLeftViewPress={() => (isModifying ? this.pressLeftBackIcon() : this.closePage())}
        titleView={isModifying ? undefined : this.renderTopView()}
      />
    );
  }

  renderTopView(): ReactNode {
    return (
      <View style={styles.switch} accessibilityRole="tablist">
        {KINDS.map(({title}, i) => (
          <TouchableOpacity
            key={title}
            style={[styles.half, i === this.state.kind && styles.current]}
            accessibilityRole="tab"
            aria-selected={i === this.state.kind}
            onPress={() => this.switchToOther(i)}
          >
            <Text style={styles.title}>{title}</Text>
          </TouchableOpacity>
        ))}
      </View>
    );
  }

  override renderPage() {
    const keep = (kind: number) => (editor: PlanEditor | null) => {
      this.editors[kind] = editor;
    };
    return (
      <View style={styles.page}>
        <ViewPager ref={this.pager} initialPage={this.state.kind} scrollEnabled={false}>
          {[
            <FiltrateConditionView key="conditions" ref={keep(0)} navigation={this.props.navigation} />,
            <FiltrateFundView key="funds" ref={keep(1)} navigation={this.props.navigation} />,
          ]}
        </ViewPager>
        <FiltrateBottomBar
          operate={this.operate}
          isSaving={this.state.isSaving}
          onTurnSaving={() => this.setState(({isSaving}) => ({isSaving: !isSaving}))}
          onRestPress={() => this.editor?.clear()}
          onOkPress={this.clickOk}
        />
      </View>
    );
  }

  override renderPageDialog() {
    return (
      <>
        <CreatePlanDialog ref={this.nameDialog} useModal onCreate={this.createFiltratePlan} />
        {this.operate === OPERATE_FILTRATE && GlobalData.localData.is_first_open_fund_filtrate_page
          ? this.renderHint()
          : null}
      </>
    );
  }

  private renderHint() {
    const learn = () => {
      modifyLocalFirstOpenTag('is_first_open_fund_filtrate_page');
      this.forceUpdate();
    };
    return (
      <Pressable style={styles.hint} onPress={learn}>
        <View style={styles.dimmed}>
          <PromptBubble
            width={257}
            arrowLeft={231}
            promptText="勾选后，保存筛选方案，方便下次一键筛选"
            btnText="我知道了"
            btnOnPress={learn}
          />
        </View>
        <View style={styles.dimmedButtons} />
      </Pressable>
    );
  }
}

export class CreateFiltratePage extends FundFiltratePage {
  protected override operate = OPERATE_CREATE;
}

export class ModifyFiltratePage extends FundFiltratePage {
  protected override operate = OPERATE_MODIFY;
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  switch: {
    width: 180,
    height: 30,
    padding: 2,
    flexDirection: 'row',
    borderRadius: 6,
    backgroundColor: Colors.gray_F1F2F5,
  },
  half: {flex: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 5},
  current: {backgroundColor: Colors.white},
  title: {fontSize: 14, fontWeight: '500', color: Colors.black_262626},
  // The gap leaves the row that the hint explains undimmed.
  hint: {...StyleSheet.absoluteFill, gap: SAVE_HEIGHT},
  dimmed: {
    flex: 1,
    paddingRight: 8,
    paddingBottom: 8,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    backgroundColor: '#00000080',
  },
  dimmedButtons: {height: BUTTONS_HEIGHT, backgroundColor: '#00000080'},
});
