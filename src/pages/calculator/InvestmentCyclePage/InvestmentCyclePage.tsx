import {Image, Keyboard, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {TickChip} from '../../../commonView/labels/TickChip';
import {FundBlock} from '../../../commonView/products/FundBlock';
import {
  type DefaultFeeQuery,
  type DingtouFundSetting,
  dingtouFundSetting,
  requestCalculatorDate,
  requestDefaultFee,
} from '../../../core/api/calculator';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {type Cycle, cycleAndDay, METHODS, RATE_TYPES} from '../../../core/products/dingtou';
import {ID_BAOCUN} from '../../../core/StatIds';
import {formartDateString, getCurrentDate} from '../../../core/texts/dates';
import {deepCompare} from '../../../core/texts/json';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {MOST_FUNDS} from '../calculations';
import type {AddedFund} from '../SelectFundPage';
import {CycleFormPage} from './CycleFormPage';
import {AmountBlock, ChoiceRow, FeeRow, finishAmount, finishFee, formStyles} from './formViews';
import {type FundDates, within} from './fundDates';

type Method = DingtouFundSetting['method'];
type RateType = DingtouFundSetting['rateType'];

type State = {
  amount: string;
  cycle: Cycle;
  day: string | number;
  /** "yyyy-MM-dd" */
  start: string;
  end: string;
  redemption: string;
  /** Whether the user has chosen the day on which the fund is sold. Otherwise it's sold today. */
  isRedeem: boolean;
  method: Method;
  rateType: RateType;
  applyRate: string;
  redeemRate: string;
  /** Whether the fund's own fees are used. */
  isDefault: boolean;
  showsMore: boolean;
};

const compact = (day: string) => day.replaceAll('-', '');

type Params = {
  /** Gives the calculation the setting. */
  addFund: (added: AddedFund) => void;
  /** Called after `addFund`, when the form closes. Gets whether the user wants to add another fund. */
  endForm: (isBackSearch: boolean) => void;
  /** Whether the setting in `selectData` is changed. Otherwise a new one is made. */
  editAgain: boolean;
  /** The setting, with its index in the calculation. */
  selectData: DingtouFundSetting & {index: number};
  /** How many funds the calculation has. */
  jishuanNum: number;
  /** Called when the form is left. */
  goBack: () => void;
};

/** A form for how one fund would have been bought period by period. */
export class InvestmentCyclePage extends CycleFormPage<State, Params> {
  override pageTitle = '定投';
  protected cycles: Cycle[] = ['daily', 'weekly', 'everyTwoWeeks', 'monthly'];

  private today = getCurrentDate();
  /** The first and the last day of a new setting, until the user chooses others. */
  private usualDays = {start: this.today, end: this.today};
  /** The setting that is changed, or undefined if a new one is made. */
  private edited = this.getParam('editAgain') ? dingtouFundSetting(this.getParam('selectData')) : undefined;
  protected fund = this.fundOf(this.edited);

  override state: State = {
    amount: '',
    cycle: 'daily',
    day: 'Mon',
    ...this.usualDays,
    redemption: this.today,
    isRedeem: false,
    method: 'money',
    rateType: 'front',
    applyRate: '0.00',
    redeemRate: '0.00',
    isDefault: true,
    showsMore: false,
    ...this.storedState(),
  };

  /** The setting as it was when the form was opened, or as the calculation has got it. `hasUnsaved` compares the form with it. */
  private opened = this.edited && this.setting;
  /** Whether the form has its fees: those that the user types are always "there", the fund's own have to come first. */
  private fees: 'there' | 'coming' | 'failed' = 'there';
  private isSaving = false;

  private storedState(): Partial<State> {
    const {edited, today} = this;
    if (!edited) {
      return {};
    }
    // A stored setting may lack a day.
    const dayOf = (stored: string) => formartDateString(stored) || today;
    const redemption = dayOf(edited.redemptionDate);
    return {
      amount: finishAmount(edited.regularMoney),
      cycle: edited.cycle,
      day: edited.regularDay,
      start: dayOf(edited.regularStartDate),
      end: dayOf(edited.regularEndDate),
      redemption,
      isRedeem: redemption !== today,
      method: edited.method,
      rateType: edited.rateType,
      applyRate: finishFee(edited.applyRate),
      redeemRate: finishFee(edited.redeemRate),
      isDefault: edited.defaultRate === '1',
    };
  }

  override componentDidMount() {
    super.componentDidMount();
    if (!this.edited && this.fund.code) {
      this.requestNormalFee();
    }
  }

  protected takeDates({begin, lastEnd}: FundDates) {
    const {start, end} = this.state;
    // Dates that the user has chosen or is saving already stay.
    if (!this.edited && !this.isSaving && start === this.usualDays.start && end === this.usualDays.end) {
      this.usualDays = {start: begin ?? this.today, end: lastEnd ?? this.today};
      this.change(this.usualDays);
    }
  }

  protected override beginDay(day: string) {
    const isUntouched = !this.hasUnsaved();
    this.today = day;
    if (!this.state.isRedeem) {
      this.setState({redemption: day});
    }
    if (this.opened && isUntouched) {
      // If the fund is sold "today", that is another day now. It isn't a change by the user, so it doesn't count as unsaved.
      this.opened = this.setting;
    }
    super.beginDay(day);
  }

  /** Changes the form, and asks for the fund's own fees again if they depend on the change. */
  protected override change(changes: Partial<State>) {
    const {feeQuery} = this;
    this.setState(changes as State, () => {
      if (!deepCompare(feeQuery, this.feeQuery)) {
        this.requestNormalFee();
      }
    });
  }

  /** What the fund's own fees depend on. Undefined while the user types other fees. */
  private get feeQuery(): DefaultFeeQuery | undefined {
    const {rateType, amount, start, end, isDefault} = this.state;
    if (!isDefault) {
      return undefined;
    }
    return {
      pratetype: rateType === 'front' ? '0' : '1',
      money: finishAmount(amount),
      qrkcode: this.fund.code,
      sdate: compact(start),
      edate: compact(end),
    };
  }

  private requestNormalFee() {
    this.fees = this.state.isDefault ? 'coming' : 'there';
    this.loadFees();
  }

  /**
   * Asks for the fund's own fees. If the user has switched to other fees, it asks nothing, and an answer that is still on its way
   * no longer counts.
   */
  private loadFees = this.need(
    () => this.feeQuery && requestDefaultFee(this.feeQuery),
    ({sg, sh}) => {
      // On a new day the fees come again by themselves. A save that is running then already has them.
      const isSaveWaiting = this.isSaving && this.fees === 'coming';
      this.fees = 'there';
      this.setState({applyRate: finishFee(sg), redeemRate: finishFee(sh)}, () => {
        if (isSaveWaiting) {
          this.checkDates();
        }
      });
    },
    () => {
      this.fees = 'failed';
      this.endSaving();
      Toast.show('获取默认费率失败');
    },
  );

  /**
   * The back arrow calls `goBack`, which empties the search field on the screen below. The back key leaves the search as it was.
   */
  override pressLeftBackIcon() {
    if (this.hasUnsaved()) {
      this.askToLeave(() => this.leave());
    } else {
      this.leave();
    }
  }

  protected override leave() {
    const goBack = this.getParam('goBack');
    if (typeof goBack === 'function') {
      goBack();
    }
    this.closePage();
  }

  private chooseStart = () => {
    const {firstStart, lastStart = this.today} = this.limits;
    this.chooseDay('定投开始日', this.state.start, firstStart, lastStart, (start) => this.change({start}));
  };

  private chooseEnd = () => {
    const {start, end, redemption} = this.state;
    const {lastEnd = this.today} = this.limits;
    this.chooseDay('定投结束日', end, start, lastEnd, (chosen) =>
      this.change({end: chosen, redemption: within(redemption, chosen)}),
    );
  };

  private chooseRedemption = () => {
    const {end, redemption} = this.state;
    this.chooseDay('定投赎回日', redemption, end, this.today, (chosen) => this.change({redemption: chosen}));
  };

  private turnDefault = () => {
    const isDefault = !this.state.isDefault;
    this.change(isDefault ? {isDefault} : {isDefault, applyRate: '0.00', redeemRate: '0.00'});
  };

  override hasUnsaved() {
    return this.opened ? !deepCompare(this.opened, this.setting) : this.state.amount !== '' || !this.state.isDefault;
  }

  private get setting(): DingtouFundSetting {
    const {state, fund, today} = this;
    return {
      fundCode: fund.code,
      fundName: fund.name,
      cycle: state.cycle,
      regularDay: state.day,
      regularStartDate: compact(state.start),
      regularEndDate: compact(state.end),
      redemptionDate: compact(state.isRedeem ? state.redemption : today),
      regularMoney: finishAmount(state.amount),
      method: state.method,
      rateType: state.rateType,
      applyRate: finishFee(state.applyRate),
      redeemRate: finishFee(state.redeemRate),
      defaultRate: state.isDefault ? '1' : '0',
    };
  }

  private pressButton = () => {
    const {regularMoney, applyRate, redeemRate} = this.setting;
    if (Number(applyRate) >= 100 || Number(redeemRate) >= 100) {
      Toast.show('请输入小于100%的费率');
      return;
    }
    if (!(Number(regularMoney) > 0)) {
      Toast.show('请输入定投金额');
      return;
    }
    if (this.isSaving) {
      return;
    }
    this.isSaving = true;
    Keyboard.dismiss();
    this.showLoading(false);
    if (this.fees === 'there') {
      this.checkDates();
    } else if (this.fees === 'failed') {
      this.requestNormalFee();
    }
    // Otherwise they are still coming. Then `loadFees` goes on with the save.
  };

  private endSaving() {
    this.isSaving = false;
    this.hideLoading();
  }

  private checkDates() {
    const {setting} = this;
    const {fundCode, cycle, regularDay, regularStartDate, regularEndDate, redemptionDate} = setting;
    const dates = {fundCode, cycle, regularDay, regularStartDate, regularEndDate, redemptionDate};
    requestCalculatorDate(dates, (_isSucc, answer) => {
      if (this.isUnmount) {
        return;
      }
      if (answer !== 'success') {
        this.endSaving();
        // The server's message begins with the fund's code, which the user needn't see.
        const [, text, more] = answer.split('.OF');
        Toast.show(text !== undefined && more === undefined ? text : answer);
        return;
      }
      this.saveAction(setting);
      const count = this.getParam('jishuanNum');
      if (!this.edited && count !== undefined && count < MOST_FUNDS - 1) {
        this.hideLoading();
        this.showTwoBtnDialog(
          null,
          '添加成功',
          '不了',
          '继续添加',
          () => this.end(false),
          () => this.end(true),
          false,
        );
      } else {
        this.end(false);
      }
    });
  }

  private saveAction(data: DingtouFundSetting) {
    const {method, rateType, isRedeem, isDefault} = this.state;
    postEvent(ID_BAOCUN, this.getPageName(), {
      zhouqi: data.cycle,
      fenhong: method === 'money' ? 'xianjin' : 'zaitou',
      feilvleixin: rateType === 'front' ? 'qianduan' : 'houduan',
      shuhui: isRedeem ? 'shuhui' : 'bushuihui',
      morenfeilv: isDefault ? 'morenfeilv' : 'zidingyifeilv',
    });
    const {edited} = this;
    this.callback(edited ? {data, didEdit: true, index: edited.index} : {data}, 'addFund');
    this.opened = data;
  }

  private end(isBackSearch: boolean) {
    this.callback(isBackSearch, 'endForm');
    this.leave();
  }

  override renderPage() {
    const {state, fund} = this;
    const {method, applyRate, isDefault} = state;
    if (!fund.code) {
      return renderEmptyComponent();
    }
    return (
      <View style={formStyles.page}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <FundBlock {...fund} />
          <View style={formStyles.gap} />
          <AmountBlock value={state.amount} onChange={(amount) => this.change({amount})}>
            <Text style={styles.hint}>
              分红方式为{METHODS[method]},{isDefault ? '使用默认费率,' : ''}申购费率{applyRate || '0.00'}%
            </Text>
          </AmountBlock>
          <View style={formStyles.gap} />
          <ChoiceRow title="定投周期" value={cycleAndDay(state.cycle, state.day)} onPress={this.chooseCycle} />
          <ChoiceRow title="定投开始日" value={state.start} onPress={this.chooseStart} />
          <ChoiceRow title="定投结束日" value={state.end} onPress={this.chooseEnd} />
          <View style={formStyles.gap} />
          {state.showsMore ? this.renderMore() : this.renderLess()}
          <WideButton text="保存" style={formStyles.button} onPress={this.pressButton} />
        </ScrollView>
        <KeyboardSpace />
      </View>
    );
  }

  private renderLess() {
    return (
      <TouchableOpacity style={styles.more} accessibilityRole="button" onPress={() => this.setState({showsMore: true})}>
        <Text style={styles.moreText}>更多设置</Text>
        <Image source={Images.expand} />
      </TouchableOpacity>
    );
  }

  private renderMore() {
    const {method, rateType, isRedeem, redemption, isDefault, applyRate, redeemRate} = this.state;
    return (
      <>
        <Options title="分红方式" options={METHODS} chosen={method} onChoose={(one) => this.change({method: one})} />
        <Options
          title="费率类型"
          options={RATE_TYPES}
          chosen={rateType}
          onChoose={(one) => this.change({rateType: one})}
        />
        <View style={formStyles.gap} />
        <Switch title="是否赎回" isOn={isRedeem} onPress={() => this.setState({isRedeem: !isRedeem})} />
        {isRedeem ? <ChoiceRow title="定投赎回日" value={redemption} onPress={this.chooseRedemption} /> : null}
        <View style={formStyles.gap} />
        <Switch title="使用默认费率" isOn={isDefault} onPress={this.turnDefault} />
        <FeeRow
          title="申购费率"
          value={applyRate}
          isLocked={isDefault}
          onChange={(text) => this.setState({applyRate: text})}
        >
          <Text>%</Text>
        </FeeRow>
        <FeeRow
          title="赎回费率"
          value={redeemRate}
          isLocked={isDefault}
          onChange={(text) => this.setState({redeemRate: text})}
        >
          <Text>%</Text>
        </FeeRow>
      </>
    );
  }
}

type OptionsProps<Option extends string> = {
  title: string;
  options: Record<Option, string>;
  chosen: Option;
  onChoose: (option: Option) => void;
};

const Options = <Option extends string>({title, options, chosen, onChoose}: OptionsProps<Option>) => (
  <View style={styles.row}>
    <Text style={styles.title}>{title}</Text>
    {(Object.keys(options) as Option[]).map((option) => (
      <TickChip
        key={option}
        text={options[option]}
        isChosen={option === chosen}
        style={styles.chip}
        onPress={() => option !== chosen && onChoose(option)}
      />
    ))}
  </View>
);

const Switch = ({title, isOn, onPress}: {title: string; isOn: boolean; onPress: () => void}) => (
  <TouchableOpacity style={styles.row} accessibilityRole="switch" aria-checked={isOn} onPress={onPress}>
    <Text style={styles.title}>{title}</Text>
    <Image source={isOn ? Images.selected : Images.unselected} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  hint: {paddingTop: 10, fontSize: 12, color: Colors.gray_9FA9BA},
  more: {height: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4},
  moreText: {fontSize: 14, color: Colors.gray_999999},
  row: {
    height: 52,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    backgroundColor: Colors.white,
  },
  title: {flex: 1, fontSize: 15, color: Colors.black_262626},
  chip: {width: 84, height: 32},
});
