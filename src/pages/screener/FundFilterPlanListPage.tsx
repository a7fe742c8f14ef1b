import {Image, StyleSheet, View} from 'react-native';
import {WideButton} from '../../commonView/bars/WideButton';
import {EditableListPage} from '../../commonView/lists/EditableListPage';
import {deleteFunds, type FundSearchPlan, getSearchPlanList} from '../../core/api/screener';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {type Id, isSameId} from '../../core/ids';
import type {CommonListViewProps, ListRequest} from '../../tessara/CommonListView';
import {Header} from '../../tessara/Header';
import {Text} from '../../tessara/Text';
import {PlanTag} from './plans/PlanTag';
import type {FiltrateResult} from './plans/plans';

type Params = {
  /** The plan that the opener searches by. */
  planId: Id | null;
  /** Gets the plans, and the place of the one to search by. */
  callback: (result: {planList: FundSearchPlan[]; index: number | null}) => void;
};

/** The user's plans: each can be looked at, changed or deleted. */
export class FundFilterPlanListPage extends EditableListPage<FundSearchPlan, Params> {
  protected words = {deleted: '已删除方案', all: '全选'};
  protected override emptyOpacity = 0.3;
  private hasLoaded = false;

  protected request: ListRequest = (_page, _rows, done) =>
    getSearchPlanList((isSucc, plans) => {
      this.hasLoaded ||= isSucc;
      done(isSucc, plans);
    });

  protected idOf({plan_id}: FundSearchPlan) {
    return plan_id;
  }

  protected remove(ids: Id[], answer: (isSucc: boolean, message?: string) => void) {
    deleteFunds(ids, (isSucc: boolean, message: string) => answer(isSucc, message));
  }

  protected open({plan_id, plan_name, type}: FundSearchPlan) {
    // Back here, the list loads anew.
    this.push('FundFiltrateDetailPage', {planId: plan_id, planName: plan_name, filtrateType: type});
  }

  protected override listSettings(): Partial<CommonListViewProps<FundSearchPlan>> {
    return {
      initRefresh: true,
      pageStart: 1,
      pageSize: 100,
      enablePullTofresh: !this.state.isSetting,
      emptyMsg: '暂无筛选方案',
    };
  }

  /** The opener goes on with the plan that it had, if that is still there. */
  private handBack(planList: FundSearchPlan[], planId = this.getParam('planId')) {
    const index = planList.findIndex((plan) => isSameId(plan.plan_id, planId));
    this.callback({planList, index: index < 0 ? null : index});
    this.closePage();
  }

  private leave() {
    if (this.hasLoaded) {
      this.handBack(this.rows);
    } else {
      this.closePage();
    }
  }

  override handleHardwareBackPress() {
    this.leave();
    return true;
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
        onLeftViewPress={() => this.leave()}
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

  protected renderRow(plan: FundSearchPlan) {
    return <PlanListItem plan={plan} isEditable={this.state.isSetting} />;
  }
}

/** A plan in a list that can be edited. */
export const PlanListItem = ({plan: {plan_name, type}, isEditable}: {plan: FundSearchPlan; isEditable: boolean}) => (
  <View style={styles.row}>
    <PlanTag type={type} />
    <Text style={styles.name} numberOfLines={1}>
      {plan_name}
    </Text>
    {isEditable ? null : <Image source={Images.gray_arrow_right} />}
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  create: {margin: 16},
  row: {height: 56, flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
});
