import {Keyboard, ScrollView, StyleSheet, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {FundBlock} from '../../../commonView/products/FundBlock';
import {
  createJijinDingtouPlan,
  type DtPlan,
  type DtPlanParams,
  FUND_HAS_DT_PLAN,
  modifyJijinDingtouPlan,
  TOO_MANY_DT_PLANS,
} from '../../../core/api/portfolios';
import type {Failure} from '../../../core/api/requestTypes';
import {id, type Of, oneOf, record, text, textOrNumber} from '../../../core/api/shapes';
import {saving} from '../../../core/asking/afterLost';
import {askBlocking} from '../../../core/asking/askBlocking';
import {mayHaveActed} from '../../../core/asking/keepAsking';
import {Colors} from '../../../core/Colors';
import {MSG_REFRESH_CLIENT_DETAIL} from '../../../core/EventNames';
import {raiseEvent} from '../../../core/events';
import type {Id} from '../../../core/ids';
import {type Cycle, cycleAndDay} from '../../../core/products/dingtou';
import {formartDateString, getCurrentDate} from '../../../core/texts/dates';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {CycleFormPage} from './CycleFormPage';
import {firstInvestment} from './firstInvestment';
import {AmountBlock, ChoiceRow, FeeRow, finishAmount, finishFee, formStyles} from './formViews';
import {addDays, type FundDates} from './fundDates';

const REFUSALS: Partial<Record<string, string>> = {
  [TOO_MANY_DT_PLANS]: '最多为客户添加6个进行中的定投计划',
  [FUND_HAS_DT_PLAN]: '一只基金只能设立一个定投计划',
};

/** How long the message about a saved plan is shown before the screen closes. */
const CLOSE_MS = 1000;

const TAGS: Record<string, {text: string; isRunning?: boolean}> = {
  pending: {text: '未开始'},
  processing: {text: '已开始', isRunning: true},
  finished: {text: '已结束'},
};

/** The plan that is changed. Its days are "yyyyMMdd". */
const dtPlanSelection = record({
  pid: id,
  fundCode: text,
  fundName: text,
  regularStartDate: text,
  regularEndDate: text,
  cycle: oneOf<Cycle>(),
  regularDay: textOrNumber,
  invest_amount: text,
  applyRate: text,
});
type DtPlanSelection = Of<typeof dtPlanSelection>;

type Plan = {amount: string; cycle: Cycle; day: string | number; start: string; end: string; rate: string};

/** The stored plan, written as in the form, so that the two can be compared. */
const planOf = (stored: DtPlanSelection): Plan => ({
  amount: finishAmount(stored.invest_amount),
  cycle: stored.cycle,
  day: stored.regularDay,
  start: formartDateString(stored.regularStartDate),
  end: formartDateString(stored.regularEndDate),
  rate: finishFee(stored.applyRate),
});

const nextDays = () => ({start: addDays(getCurrentDate(), 1), end: addDays(getCurrentDate(), 2)});

type Params = {
  client_id: Id;
  /** Whether the plan in `selectData` is changed. Otherwise a new one is made. */
  editAgain: boolean;
  selectData: Record<keyof DtPlanSelection, string | number | null>;
  status: DtPlan['state'];
  /** Called when the plan was saved. */
  callback: () => void;
};

/** A client's real plan to buy one fund period by period, new or changed. */
export class DTCyclePage extends CycleFormPage<Plan, Params> {
  override pageTitle = '基金定投';
  /** The user can't choose "daily" any more, but older plans may still have it. */
  protected cycles: Cycle[] = ['weekly', 'everyTwoWeeks', 'monthly'];

  private stored = this.getParam('editAgain') ? dtPlanSelection(this.getParam('selectData')) : undefined;
  private status = this.stored ? this.getParam('status', 'pending') : 'pending';
  protected fund = this.fundOf(this.stored);
  private client_id = this.getParam('client_id', '');
  private firstDays = nextDays();
  /** The day on which the user last saw the form. */
  private lastDay = getCurrentDate();
  private isSaved = false;
  /** Whether the servers may hold a change whose answer was lost. Then the user must be able to save the old plan. */
  private isUnsure = false;

  override state: Plan = this.stored
    ? planOf(this.stored)
    : {
        amount: '',
        cycle: 'weekly',
        day: 'Mon',
        rate: '0.00',
        ...this.firstDays,
      };

  protected takeDates({lastStart, lastEnd}: FundDates) {
    const {start, end} = this.state;
    const isChosen = start !== this.firstDays.start || end !== this.firstDays.end;
    // Dates that the user has chosen or is saving already stay.
    if (!(this.stored || isChosen || this.isLoading || this.isSaved)) {
      this.firstDays = lastEnd && lastStart ? {start: lastStart, end: lastEnd} : nextDays();
      this.setState(this.firstDays);
    }
  }

  /**
   * A new plan must not begin in the past because its form was left open: the servers would list instalments that nobody has
   * bought. The usual first day is always tomorrow. One that the user has chosen moves on only when it has passed meanwhile.
   */
  protected override beginDay(today: string) {
    const {start} = this.state;
    const tomorrow = addDays(today, 1);
    const {lastStart = tomorrow} = this.limits;
    const isUsual = start === this.firstDays.start;
    const hasPassed = start >= this.lastDay && start < (isUsual ? tomorrow : today);
    if (!this.stored && !this.isSaved && hasPassed && tomorrow <= lastStart) {
      this.firstDays = isUsual ? nextDays() : this.firstDays;
      this.beginOn(tomorrow);
    }
    this.lastDay = today;
  }

  private beginOn(start: string) {
    this.setState(({end}) => ({start, end: start >= end ? addDays(start, 1) : end}));
  }

  /** If a plan is running, only its end can be changed. If it has ended, nothing can. */
  private get isLocked() {
    return this.status !== 'pending';
  }

  private get isEndLocked() {
    return this.status === 'finished';
  }

  /** The plan in the form, with its numbers written in full. This is what we compare, check and send. */
  private get plan(): Plan {
    const {amount, rate, ...others} = this.state;
    return {...others, amount: finishAmount(amount), rate: finishFee(rate)};
  }

  override hasUnsaved() {
    const {amount, rate} = this.state;
    return !this.isSaved && (this.stored ? this.canPressButton : amount !== '' || Number(rate) !== 0);
  }

  private get canPressButton() {
    if (!this.stored) {
      return true;
    }
    const [before, now] = [planOf(this.stored), this.plan];
    const fields: (keyof Plan)[] = this.isLocked ? ['end'] : ['start', 'end', 'amount', 'rate', 'cycle', 'day'];
    return !this.isEndLocked && (this.isUnsure || fields.some((field) => String(before[field]) !== String(now[field])));
  }

  private chooseStart = () => {
    const {firstStart, lastStart} = this.limits;
    this.chooseDay('定投开始日', this.state.start, firstStart, lastStart, (start) => this.beginOn(start));
  };

  private chooseEnd = () => {
    const {start, end} = this.state;
    this.chooseDay('定投结束日', end, addDays(start, 1), this.limits.lastEnd, (chosen) => this.setState({end: chosen}));
  };

  private faultOf({amount, rate, start, end, cycle, day}: Plan) {
    if (!amount) {
      return '请输入每期定投金额';
    }
    if (Number(amount) === 0) {
      return '定投金额不能为0';
    }
    if (!this.state.rate) {
      return '请输入申购费率';
    }
    if (Number(rate) >= 100) {
      return '请输入小于100%的费率';
    }
    return firstInvestment(start, cycle, day) > end ? '请保证至少有一期定投' : '';
  }

  private pressButton = () => {
    const {plan, stored} = this;
    const fault = this.faultOf(plan);
    if (fault) {
      Toast.show(fault);
      return;
    }
    if (this.isSaved) {
      return;
    }
    Keyboard.dismiss();
    const params: DtPlanParams = {
      invest_cycle: plan.cycle,
      invest_day: plan.day,
      invest_start_date: plan.start.replaceAll('-', ''),
      invest_end_date: plan.end.replaceAll('-', ''),
      invest_amount: plan.amount,
      fund_code: this.getParam('code'),
      fund_name: this.getParam('name'),
      client_id: this.client_id,
      rate: plan.rate,
    };
    askBlocking(
      this,
      async () => {
        const answer = await saving(
          stored ? modifyJijinDingtouPlan({...params, pid: stored.pid}) : createJijinDingtouPlan(params),
          this.tellChange,
        );
        this.isUnsure ||= !answer.isSucc && mayHaveActed(answer);
        return answer;
      },
      this.finish,
      this.refuse,
    );
  };

  private tellChange = () => raiseEvent(MSG_REFRESH_CLIENT_DETAIL, this.client_id);

  private finish = () => {
    this.isSaved = true;
    Toast.show('定投申请已提交');
    this.tellChange();
    this.callback();
    const timer = setTimeout(() => this.closePage(), CLOSE_MS);
    this.whenGone(() => clearTimeout(timer));
  };

  private refuse = (message: string, code: Failure['code']) => {
    const refusal = REFUSALS[String(code)];
    if (refusal) {
      this.showOneBtnDialog('提示', refusal, '我知道了', () => this.closePage(), false);
    } else {
      Toast.show(message);
    }
  };

  override renderPage() {
    const {state, isLocked, stored, status} = this;
    if (!this.fund.code || !this.client_id) {
      return renderEmptyComponent();
    }
    const tag = stored && TAGS[status];
    return (
      <View style={formStyles.page}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <FundBlock {...this.fund}>
            {tag ? <Text style={[styles.tag, tag.isRunning && styles.running]}>{tag.text}</Text> : null}
          </FundBlock>
          <View style={formStyles.gap} />
          <AmountBlock value={state.amount} isLocked={isLocked} onChange={(amount) => this.setState({amount})} />
          <View style={formStyles.gap} />
          <ChoiceRow
            title="定投周期"
            value={cycleAndDay(state.cycle, state.day)}
            isLocked={isLocked}
            onPress={this.chooseCycle}
          />
          <ChoiceRow title="定投开始日" value={state.start} isLocked={isLocked} onPress={this.chooseStart} />
          <ChoiceRow title="定投结束日" value={state.end} isLocked={this.isEndLocked} onPress={this.chooseEnd} />
          {status === 'processing' ? (
            <Text style={styles.note}>已开始的定投计划仅支持修改定投结束日</Text>
          ) : (
            <View style={formStyles.gap} />
          )}
          <FeeRow
            title="申购费率(%)"
            isRequired
            value={state.rate}
            isLocked={isLocked}
            onChange={(rate) => this.setState({rate})}
          />
          <WideButton
            text={stored ? '保存' : '确定'}
            disabled={!this.canPressButton}
            style={formStyles.button}
            onPress={this.pressButton}
          />
        </ScrollView>
        <KeyboardSpace />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  tag: {
    paddingHorizontal: 6,
    fontSize: 11,
    lineHeight: 18,
    borderRadius: 3,
    overflow: 'hidden',
    color: Colors.black_595959,
    backgroundColor: Colors.gray_F5F5F5,
  },
  running: {color: Colors.blue_3377FF, backgroundColor: '#F0F7FF'},
  note: {height: 36, paddingHorizontal: 16, lineHeight: 36, fontSize: 12, color: Colors.gray_999999},
});
