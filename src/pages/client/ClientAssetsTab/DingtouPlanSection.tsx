import {StyleSheet, View} from 'react-native';
import {type DtPlanOverview, type PortfolioFund, queryJijinDingtouOverview} from '../../../core/api/portfolios';
import {Colors} from '../../../core/Colors';
import {ID_DINGTOU, PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN} from '../../../core/StatIds';
import {openAllDtjhPage} from '../open';
import {DtPlanCard} from './AssetCards';
import {AssetSectionBase, SectionTitle} from './AssetSectionBase';

/** How many plans can run for a client at a time. */
export const MAX_PLANS = 6;

/** The first five of the client's running plans. */
export class DingtouPlanSection extends AssetSectionBase<{getFunds: () => PortfolioFund[]}> {
  /** Whether as many plans are running as can run, so that no other one can be added. */
  overSix = false;

  private plans: DtPlanOverview[] = [];

  protected load = this.need(
    () => queryJijinDingtouOverview(this.props.client_id, 'pending,processing', 1, MAX_PLANS),
    (plans) => {
      this.overSix = plans.length >= MAX_PLANS;
      this.plans = plans.slice(0, MAX_PLANS - 1);
      this.changeToDataState(plans.length > 0);
    },
    this.changeToFailState,
  );

  private showAll = () => {
    const {client_id, portfolio_code, getFunds} = this.props;
    this.postEvent(ID_DINGTOU, PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN);
    openAllDtjhPage(this.push, client_id, portfolio_code, getFunds());
  };

  override render() {
    return (
      <View style={styles.section}>
        <SectionTitle title="定投计划" onPress={this.showAll} />
        {this.renderContentView('暂无进行中计划')}
      </View>
    );
  }

  override renderHasDataView() {
    const {navigation, client_id} = this.props;
    return this.plans.map((plan) => (
      <DtPlanCard
        key={`${plan.fund_code} ${plan.invest_start_date}`}
        plan={plan}
        navigation={navigation}
        client_id={client_id}
        pageId={PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN}
      />
    ));
  }
}

const styles = StyleSheet.create({
  section: {marginTop: 10, paddingBottom: 12, backgroundColor: Colors.white},
});
