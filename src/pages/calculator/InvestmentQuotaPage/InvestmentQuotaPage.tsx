/*
 * Collects the amount, the dividend method and the fees of a plan, and hands them over together
 * with what the earlier steps chose. Fees are either typed or fetched. Two flags keep these apart:
 * `wantsNormalRate` changes at once and decides whether a request is made, while `normalRate` is
 * what the box shows and locks the fee fields. `loadFees` reads the amount and the kind of fee
 * from the state, so a change to either must be in the state before it is called. `save` merges
 * everything into one setting for `addFund`.
 */
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {type DingtouFundSetting, requestDefaultFee} from '../../../core/api/calculator';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {METHODS, RATE_TYPES} from '../../../core/products/dingtou';
import {
  ID_BACKEND,
  ID_DEFAULT_RATE,
  ID_FENHONG,
  ID_FRONTEND,
  ID_SAVE,
  ID_ZAITOU,
  PAGE_VENTARO_JISUANQI_DETAILSTEP3,
} from '../../../core/StatIds';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {toDecimal, typedDecimal} from '../decimals';
import {ChoiceRow, FeeRow, formStyles} from '../InvestmentCyclePage/formViews';
import type {AddedFund} from '../SelectFundPage';
import {BottomSelectSheet} from './BottomSelectSheet';
import {DtStepBar} from './DtStepBar';

type Method = DingtouFundSetting['method'];
type RateType = DingtouFundSetting['rateType'];

type State = {
  quotaValue: string;
  applyValue: string;
  redeemValue: string;
  method: Method;
  rateType: RateType;
  /** Whether the fund's own fees are used. */
  normalRate: boolean;
  /**
   * Which sheet is open. Undefined while none is.
   */
  choosing?: 'method' | 'rateType';
};

/**
 * Finds the code for a label, so labels within one table must differ. The cast holds because the
 * sheet offers only labels from the table that is searched.
 */
const codeOf = <Code extends string>(labels: Record<Code, string>, text: string) =>
  (Object.keys(labels) as Code[]).find((code) => labels[code] === text) as Code;

type Params = {
  /** Gives the calculation the setting. */
  addFund: (added: AddedFund) => void;
  /** What was chosen in the steps before. */
  selectData: DingtouFundSetting;
  /** The setting as it was, when one is changed. */
  didEditData: DingtouFundSetting;
};

/** The last of three steps to a fund's setting: the amount and the fees. `InvestmentCyclePage` has all three on one page. */
export class InvestmentQuotaPage extends BasePage<State, Params> {
  override pageTitle = '定投额度';

  /**
   * The order of these fields matters, since they are set from top to bottom: `state` reads
   * `edited`, and `wantsNormalRate` and `keptAmount` read `state`.
   */
  private setting = this.getParam('selectData');
  private edited = this.getParam('didEditData');

  /**
   * The numbers stay texts while the form is open, so that a half-typed one isn't rewritten. A new
   * setting starts with empty fees and the box off.
   */
  override state: State = {
    quotaValue: this.edited?.regularMoney ?? '',
    applyValue: this.edited?.applyRate ?? '',
    redeemValue: this.edited?.redeemRate ?? '',
    method: this.edited?.method ?? 'money',
    rateType: this.edited?.rateType ?? 'front',
    normalRate: this.edited?.defaultRate === '1',
  };

  /** Whether the user wants the fund's own fees. `normalRate` only becomes true when they have come. */
  private wantsNormalRate = this.state.normalRate;

  /** The amount when the screen was opened, or when it was last saved. */
  private keptAmount = this.state.quotaValue;

  override getPageName() {
    return PAGE_VENTARO_JISUANQI_DETAILSTEP3;
  }

  override hasUnsaved() {
    // Compared as numbers, so "500" and "500.00" count as the same amount, and so do an empty
    // field and "0".
    return Number(this.state.quotaValue) !== Number(this.keptAmount);
  }

  /**
   * `normalRate` and both fees are set in one step, so the box isn't ticked before the fees are
   * there. If the user doesn't want them, the first function gives false instead of a request.
   */
  private loadFees = this.need(
    () => {
      const {quotaValue, rateType} = this.state;
      return (
        this.wantsNormalRate &&
        requestDefaultFee({
          pratetype: rateType === 'front' ? '0' : '1',
          qrkcode: this.setting?.fundCode ?? '',
          money: quotaValue,
          sdate: this.setting?.regularStartDate ?? '',
          edate: this.setting?.regularEndDate ?? '',
        })
      );
    },
    ({sg, sh}) => this.setState({normalRate: true, applyValue: toDecimal(sg, 5), redeemValue: toDecimal(sh, 5)}),
    () => Toast.show('获取默认费率失败'),
  );

  private turnNormalRate = () => {
    this.postEvent(ID_DEFAULT_RATE);
    // Written as "not above 0" so that a text that isn't a number is refused too: NaN > 0 is
    // false.
    if (!(Number(this.state.quotaValue) > 0)) {
      Toast.show('请输入有效定投金额');
      return;
    }
    // After a failure the box is still empty, and a tap asks again.
    this.wantsNormalRate = !this.state.normalRate;
    // Turning the box off leaves the fetched fees in the fields, now open for typing. `loadFees`
    // needn't wait for this `setState`, as it reads the plain field `wantsNormalRate` and not
    // `normalRate`.
    this.setState({normalRate: false});
    this.loadFees();
  };

  /** Changes the form, and asks for the fund's own fees again: they depend on the amount and on the kind of fee. */
  private change(changes: Partial<State>) {
    // The request has to wait for the callback, because `this.state` may still hold the old amount
    // right after `setState`. The amount field comes here on blur too, so leaving it asks for
    // wanted fees again.
    this.setState(changes as State, () => {
      if (Number(this.state.quotaValue) > 0) {
        this.loadFees();
      }
    });
  }

  /** Takes a fee that the user types. If the fund's own fees are still on their way, they must not replace it. */
  private typeFee(field: 'applyValue' | 'redeemValue', text: string) {
    // A field also calls this when it loses the focus.
    if (!this.state.normalRate && text !== this.state[field]) {
      // Must come before `loadFees`, which then finds that the fund's own fees are no longer
      // wanted.
      this.wantsNormalRate = false;
      this.setState({[field]: text} as unknown as State);
      this.loadFees();
    }
  }

  private choose = (text: string) => {
    if (this.state.choosing === 'method') {
      const method = codeOf(METHODS, text);
      this.postEvent(method === 'money' ? ID_FENHONG : ID_ZAITOU);
      // Plain `setState` is enough here, as the fees don't depend on the dividend method. The kind
      // of fee below goes through `change`, since it is part of the request.
      this.setState({method});
    } else {
      const rateType = codeOf(RATE_TYPES, text);
      this.postEvent(rateType === 'front' ? ID_FRONTEND : ID_BACKEND);
      this.change({rateType});
    }
  };

  private save = () => {
    const {quotaValue, applyValue, redeemValue, method, rateType, normalRate} = this.state;
    this.postEvent(ID_SAVE);
    // "99.99" passes and "100" doesn't. An empty fee counts as 0 here and is stored as "0.00". The
    // amount isn't checked, because the button is disabled until it is above 0.
    if (Number(applyValue) >= 100 || Number(redeemValue) >= 100) {
      Toast.show('请输入小于100%的费率');
      return;
    }
    // The earlier steps' setting is spread first, so that the values from this page replace any it
    // already has.
    const data: DingtouFundSetting = {
      ...(this.setting as DingtouFundSetting),
      regularMoney: toDecimal(quotaValue, 10),
      method,
      rateType,
      applyRate: toDecimal(applyValue, 5) || '0.00',
      redeemRate: toDecimal(redeemValue, 5) || '0.00',
      defaultRate: normalRate ? '1' : '0',
    };
    const {edited} = this;
    // `index` tells the calculation which of its funds the changed setting belongs to. A new one
    // has none.
    this.callback(edited ? {data, didEdit: true, index: edited.index} : {data}, 'addFund');
    // From here `hasUnsaved` is false until the amount changes again.
    this.keptAmount = quotaValue;
  };

  override renderPage() {
    const {quotaValue, applyValue, redeemValue, method, rateType, normalRate, choosing} = this.state;
    // Without the earlier steps' setting there is no fund to ask fees for or to save.
    if (!this.setting) {
      return null;
    }
    // While no sheet is open this falls back to the fee labels, which doesn't show because the
    // sheet then renders nothing.
    const labels: Record<string, string> = choosing === 'method' ? METHODS : RATE_TYPES;
    const canSave = Number(quotaValue) > 0;
    return (
      <View style={formStyles.page}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <DtStepBar scheduleIndex={3} />
          <FeeRow
            title="每期定投金额(¥)"
            isRequired
            placeholder="0.00"
            value={quotaValue}
            most={9}
            type={(text) => typedDecimal(text, 9)}
            finish={(text) => toDecimal(text, 9)}
            onChange={(text) => this.change({quotaValue: text})}
          />
          <ChoiceRow title="分红方式" value={METHODS[method]} onPress={() => this.setState({choosing: 'method'})} />
          <View style={formStyles.gap} />
          <ChoiceRow
            title="费率类型"
            value={RATE_TYPES[rateType]}
            onPress={() => this.setState({choosing: 'rateType'})}
          />
          <FeeRow
            title="申购费率(%)"
            value={applyValue}
            isLocked={normalRate}
            onChange={(text) => this.typeFee('applyValue', text)}
          />
          <FeeRow
            title="赎回费率(%)"
            value={redeemValue}
            isLocked={normalRate}
            onChange={(text) => this.typeFee('redeemValue', text)}
          />
          <TouchableOpacity
            style={styles.default}
            accessibilityRole="checkbox"
            aria-checked={normalRate}
            onPress={this.turnNormalRate}
          >
            <Text style={styles.text}>使用默认费率</Text>
            <Image source={normalRate ? Images.selected : Images.unselected} />
          </TouchableOpacity>
        </ScrollView>
        <View style={styles.bar}>
          <TouchableOpacity style={styles.button} accessibilityRole="button" onPress={() => this.pressLeftBackIcon()}>
            <Text style={styles.text}>上一步</Text>
          </TouchableOpacity>
          <TouchableOpacity
            style={[styles.button, styles.save, !canSave && styles.pale]}
            disabled={!canSave}
            accessibilityRole="button"
            onPress={this.save}
          >
            <Text style={styles.saveText}>保 存</Text>
          </TouchableOpacity>
        </View>
        <KeyboardSpace />
        <BottomSelectSheet
          visible={choosing !== undefined}
          showTitle={choosing === 'method' ? '分红方式' : '费率类型'}
          showData={Object.values(labels)}
          closeText="取消"
          didSelect={this.choose}
          onRequestClose={() => this.setState({choosing: undefined})}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  default: {
    height: 52,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Colors.white,
  },
  text: {fontSize: 15, color: Colors.black_262626},
  bar: {
    height: 50,
    flexDirection: 'row',
    backgroundColor: Colors.white,
    borderTopWidth: onePx,
    borderTopColor: '#E9E9E9',
  },
  button: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  save: {backgroundColor: Colors.blue_3377FF},
  pale: {opacity: 0.5},
  saveText: {fontSize: 16, color: Colors.white},
});
