import {Image, StyleSheet, View} from 'react-native';
import {EditableListPage} from '../../../commonView/lists/EditableListPage';
import {deleteFunds, type FundSearchPlan} from '../../../core/api/screener';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import type {CommonListViewProps} from '../../../tessara/CommonListView';
import {isFailed} from '../../../tessara/renderEmptyComponent';
import {renderFooterComponent} from '../../../tessara/renderFooterComponent';
import {REQUEST_STATE_REFRESH_SUCCESS_NO_MORE_DATA} from '../../../tessara/requestStates';
import {Text} from '../../../tessara/Text';
import {PlanTag} from './PlanTag';

/** The user's plans, which come all at once. */
export abstract class PlansPage<Params extends object = object> extends EditableListPage<FundSearchPlan, Params> {
  protected idOf({plan_id}: FundSearchPlan) {
    return plan_id;
  }

  protected remove(ids: Id[]) {
    return deleteFunds(ids);
  }

  protected override listSettings(): Partial<CommonListViewProps<FundSearchPlan>> {
    return {
      initRefresh: true,
      pageStart: 1,
      pageSize: 100,
      enablePullTofresh: true,
      emptyMsg: '暂无筛选方案',
      ListFooterComponent: (state: number) =>
        renderFooterComponent(isFailed(state) ? state : REQUEST_STATE_REFRESH_SUCCESS_NO_MORE_DATA, this.rows, () =>
          this.refresh(),
        ),
    };
  }

  protected renderRow({plan_name, type}: FundSearchPlan) {
    return (
      <View style={styles.row}>
        <PlanTag type={type} />
        <Text style={styles.name} numberOfLines={1}>
          {plan_name}
        </Text>
        {this.state.isSetting ? null : <Image source={Images.gray_arrow_right} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {height: 56, flexDirection: 'row', alignItems: 'center', gap: 8},
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
});
