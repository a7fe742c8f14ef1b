import {StyleSheet, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {type FundSearchPlan, getSearchPlanList} from '../../core/api/screener';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {type Id, isSameId} from '../../core/ids';
import type {ListRequest} from '../../tessara/CommonListView';
import {Header} from '../../tessara/Header';
import {PlansPage} from './plans/PlansPage';
import type {FiltrateResult} from './plans/plans';

type Params = {
  /** The plan that is used by the search from which this screen was opened. */
  planId: Id | null;
  /** Gets the plans, and the place of the one that the search should use. */
  callback: (result: {planList: FundSearchPlan[]; index: number | null}) => void;
};

/** The user's plans: each can be looked at, changed or deleted. */
export class FundFilterPlanListPage extends PlansPage<Params> {
  protected words = {deleted: '已删除方案', all: '全选'};
  protected override emptyOpacity = 0.3;
  private hasLoaded = false;

  protected request: ListRequest<FundSearchPlan> = (_page, _size, done) =>
    getSearchPlanList((isSucc, plans) => {
      this.hasLoaded ||= isSucc;
      done(isSucc, plans);
    });

  protected open({plan_id, plan_name, type}: FundSearchPlan) {
    // No callback is needed: this list loads again when the user comes back.
    this.push('FundFiltrateDetailPage', {planId: plan_id, planName: plan_name, filtrateType: type});
  }

  /** Hands the plans back to the search. By default it goes on with the plan that it used before, if that still exists. */
  private handBack(planList: FundSearchPlan[], planId = this.getParam('planId')) {
    const index = planList.findIndex((plan) => isSameId(plan.plan_id, planId));
    this.callback({planList, index: index < 0 ? null : index});
    this.closePage();
  }

  /** Only the back arrow hands the plans back. After the back key, the search keeps its results as they were. */
  override pressLeftBackIcon() {
    if (this.hasLoaded) {
      this.handBack(this.rows);
    } else {
      this.closePage();
    }
  }

  private create = () =>
    this.push('CreateFiltratePage', {
      callback: ({name, planId = '', filtrateType}: FiltrateResult) =>
        this.handBack([{plan_id: planId, plan_name: name, type: filtrateType}, ...this.rows], planId),
    });

  override renderPageTitle() {
    const {isSetting} = this.state;
    return (
      <Header
        title={isSetting ? '管理' : '我的方案'}
        canGoBack={!isSetting}
        onLeftViewPress={() => this.pressLeftBackIcon()}
        rightView={this.renderManageButton('完成', Images.icon_guanli)}
      />
    );
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        {super.renderPage()}
        {this.state.isSetting ? null : <WideButton text="创建筛选方案" style={styles.create} onPress={this.create} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  create: {margin: 16},
});
