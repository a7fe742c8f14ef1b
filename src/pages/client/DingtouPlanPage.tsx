import {createRef} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {ROUND_DELETE_WIDTH, RoundDeleteButton} from '../../commonView/lists/RoundDeleteButton';
import {
  type DtPlan,
  deleteJijinDingtouPlanByFundCode,
  deleteJijinDingtouPlanByPlanId,
  queryJijinDingtouList,
} from '../../core/api/portfolios';
import type {Answer} from '../../core/api/request';
import {deleting} from '../../core/asking/afterLost';
import {askBlocking} from '../../core/asking/askBlocking';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {MSG_REFRESH_CLIENT_DETAIL} from '../../core/EventNames';
import {getH5Url} from '../../core/environment';
import {raiseEvent} from '../../core/events';
import {isLogin} from '../../core/GlobalData';
import {hearNewDay} from '../../core/hearNewDay';
import {Images} from '../../core/Images';
import {type Id, isSameId} from '../../core/ids';
import {CYCLES, WEEKDAYS} from '../../core/products/dingtou';
import {jumpFundDetail} from '../../core/products/productDetails';
import {asWritten} from '../../core/texts/money';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import type {RowMap} from '../../tessara/SwipeListView';
import {Text} from '../../tessara/Text';
import {ActionRow} from './ActionRow';

const STATES: Partial<Record<string, {label: string; color: string}>> = {
  pending: {label: '未开始', color: '#3cc294'},
  processing: {label: '进行中', color: '#57aaee'},
  finished: {label: '已终止', color: '#798190'},
};

/** On which days a plan buys. */
const planDay = ({invest_cycle, invest_day}: Pick<DtPlan, 'invest_cycle' | 'invest_day'>) => {
  switch (invest_cycle) {
    case 'monthly':
      return `每月${invest_day}号`;
    case 'daily':
      return CYCLES.daily;
    default:
      return WEEKDAYS[invest_day] ?? '--';
  }
};

type Params = {
  client_id: Id;
  fund_code: string;
  fund_name: string;
  fund_type: string;
};

/** A client's plans to buy one fund periodically. */
export class DingtouPlanPage extends BasePage<object, Params> {
  override pageTitle = '定投计划';

  private fund_code = this.getParam('fund_code', '');
  private fund_name = this.getParam('fund_name', '');
  private client_id = this.getParam('client_id', '');
  private list = createRef<CommonListView<DtPlan>>();
  /** The first page of plans. As long as it's missing, nobody knows whether there are any. */
  private firstPlans?: DtPlan[];

  override getCustomDialogProps() {
    return {rightBtnColor: Colors.red_FF3D33};
  }

  override componentDidMount() {
    super.componentDidMount();
    this.listen(MSG_REFRESH_CLIENT_DETAIL, (id) => isSameId(id, this.client_id) && this.list.current?.refreshLoaded());
    // A plan may begin today. Then only its end can still be changed.
    this.whenGone(hearNewDay(() => this.list.current?.refreshLoaded()));
  }

  /** Overnight, the session may have ended. Then the new day's plans come after the login. */
  override onResume(isInit: boolean) {
    if (!isInit && isLogin()) {
      this.list.current?.refreshLoaded();
    }
  }

  private request: ListRequest<DtPlan> = (page, size, done) => {
    queryJijinDingtouList(this.client_id, this.fund_code, null, page, size, (isSucc, plans) => {
      if (done(isSucc, plans) && isSucc && page === 1) {
        this.firstPlans = [...plans];
        this.forceUpdate();
      }
    });
  };

  private add = () => this.push('DTCyclePage', {name: this.fund_name, code: this.fund_code, client_id: this.client_id});

  private edit(plan: DtPlan) {
    const day = (text: string) => text.replaceAll('-', '');
    const {pid, fund_code, fund_name, invest_cycle, invest_day, invest_amount, rate, state} = plan;
    this.push('DTCyclePage', {
      editAgain: true,
      selectData: {
        pid,
        fundCode: fund_code,
        fundName: fund_name,
        regularStartDate: day(plan.invest_start_date),
        regularEndDate: day(plan.invest_end_date),
        cycle: invest_cycle,
        regularDay: invest_day,
        invest_amount,
        applyRate: rate,
      },
      client_id: this.client_id,
      status: state,
    });
  }

  private openRecords = () => {
    const {client_id, fund_code} = this;
    openBrowserPage(this.push, getH5Url('fixedcalculator/singlefundfixedrecord', {client_id, fund_code}));
  };

  /** Asks the user, deletes something, and tells all screens that show the client's plans. */
  private askToDelete(question: string, remove: () => Answer, done: () => void) {
    this.showTwoBtnDialog('提示', question, '取消', '确定', null, () =>
      askBlocking(
        this,
        () => deleting(remove(), this.tellChange),
        () => {
          done();
          this.tellChange();
        },
      ),
    );
  }

  private tellChange = () => raiseEvent(MSG_REFRESH_CLIENT_DETAIL, this.client_id);

  private deletePlan({pid}: DtPlan, index: number, rowMap: RowMap) {
    this.askToDelete(
      '确定删除该定投计划?',
      () => {
        rowMap[index]?.closeRow();
        return deleteJijinDingtouPlanByPlanId(pid, this.client_id);
      },
      () => this.list.current?.removeIds([pid]),
    );
  }

  private endAll = () =>
    this.askToDelete(
      '确定删除该基金定投及其全部相关记录?',
      () => deleteJijinDingtouPlanByFundCode(this.fund_code, this.client_id),
      () => this.closePage(),
    );

  override renderPage() {
    if (!this.client_id || !this.fund_code) {
      return renderEmptyComponent();
    }
    return (
      <View style={styles.page}>
        <CommonListView<DtPlan>
          ref={this.list}
          initRefresh
          request={this.request}
          pageStart={1}
          separatorHeight={0}
          ListHeaderComponent={this.renderTop()}
          useSwipeList
          rightOpenValue={-ROUND_DELETE_WIDTH}
          disableRightSwipe
          closeOnRowPress
          keyExtractor={({pid}) => String(pid)}
          renderItem={({item}) => this.renderPlan(item)}
          renderHiddenItem={({item, index}, rowMap) => (
            <RoundDeleteButton onPress={() => this.deletePlan(item, index, rowMap)} />
          )}
          emptyMsg="暂无定投计划,点击添加"
        />
      </View>
    );
  }

  private renderTop() {
    const {firstPlans} = this;
    const canAddPlan = !firstPlans?.some(({state}) => state === 'pending' || state === 'processing');
    const hasNone = firstPlans?.length === 0;
    return (
      <View style={styles.top}>
        <TouchableOpacity
          style={styles.fund}
          accessibilityRole="link"
          onPress={() => jumpFundDetail(this.push, this.getParam('fund_type', ''), this.fund_code, this.fund_name)}
        >
          <View style={styles.texts}>
            <Text style={styles.name} numberOfLines={1}>
              {this.fund_name}
            </Text>
            <Text style={styles.note}>({this.fund_code})</Text>
          </View>
          <Text style={styles.note}>基金详情 &gt;</Text>
        </TouchableOpacity>
        <ActionRow
          actions={[
            ...(canAddPlan ? [{label: '添加定投计划', icon: Images.ic_jiacang, onPress: this.add}] : []),
            {label: '查看定投记录', icon: Images.ic_dingtou, disabled: hasNone, onPress: this.openRecords},
            {label: '关闭基金定投', icon: Images.ic_delete, disabled: hasNone, onPress: this.endAll},
          ]}
        />
      </View>
    );
  }

  private renderPlan(plan: DtPlan) {
    const {label, color} = STATES[plan.state] ?? {};
    const text = [styles.planText, !color && styles.dark];
    return (
      <TouchableOpacity
        style={[styles.plan, {backgroundColor: color}]}
        activeOpacity={0.9}
        accessibilityRole="link"
        onPress={() => this.edit(plan)}
      >
        <View style={styles.line}>
          <Text style={text}>定投起止日</Text>
          <Text style={[styles.days, !color && styles.dark]}>
            {plan.invest_start_date || '--'}~{plan.invest_end_date || '--'}
          </Text>
        </View>
        <View style={styles.line}>
          <Text style={text}>定投日期: {planDay(plan)}</Text>
          <Text style={text}>定投金额: {asWritten(plan.invest_amount)} 元</Text>
        </View>
        {label ? <Text style={[styles.badge, {color}]}>{label}</Text> : null}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  top: {marginBottom: 12, backgroundColor: Colors.white},
  fund: {padding: 16, flexDirection: 'row', alignItems: 'center'},
  texts: {flex: 1, gap: 6},
  name: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  // The space above keeps the dates below the badge. On a narrow phone they would run into it.
  plan: {
    marginHorizontal: 16,
    marginBottom: 12,
    padding: 16,
    paddingTop: 24,
    gap: 14,
    borderRadius: 8,
    overflow: 'hidden',
  },
  line: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 16, rowGap: 6},
  planText: {fontSize: 13, color: Colors.white},
  dark: {color: Colors.black_262626},
  days: {
    paddingHorizontal: 10,
    fontSize: 12,
    lineHeight: 22,
    borderRadius: 11,
    overflow: 'hidden',
    color: Colors.white,
    backgroundColor: Colors.white_opacity33,
  },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 10,
    fontSize: 11,
    lineHeight: 22,
    borderBottomLeftRadius: 8,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
});
