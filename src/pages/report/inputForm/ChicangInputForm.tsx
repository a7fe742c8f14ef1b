/*
 * Base of the forms that fill in amounts fund by fund and then save the whole list. The state
 * holds the funds being edited; fields write to it through `change`, and `goOn` checks one fund
 * before it turns to the next. On the last page it calls `save`, which checks all funds, joins
 * them with the rest of the list and closes the page once that is stored. Subclasses give the
 * `type` and can replace `renderItem`, together with `pageHeight` when the content needs more
 * room.
 */
import {createRef, type ReactNode} from 'react';
import {Image, Keyboard, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {RightViewTextButton} from '../../../commonView/bars/HeaderRightView';
import {WideButton} from '../../../commonView/bars/WideButton';
import {FundBlock} from '../../../commonView/products/FundBlock';
import type {ChicangItem} from '../../../core/api/reports';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {KeyboardSpace} from '../../../tessara/KeyboardSpace';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ViewPager} from '../../../tessara/ViewPager';
import {ChicangFundPickDialog} from '../ChicangFundPickDialog';
import {
  fundsOf,
  headOf,
  INPUT_ZHENDUAN,
  type InputType,
  inputWays,
  type ReportHead,
  saveHoldings,
  type ToEnter,
} from '../holdings';
import {AmountField} from './AmountField';
import {canGoOn, faultOf, finishedFund, isDated, isWorthKeeping, listWith} from './enteredFunds';

/** How long the keyboard takes to go away. */
const KEYBOARD_MS = 200;

/**
 * `page` counts from 0 and is an index into `choosedData`, whose order is also the order of the
 * pager's pages.
 */
type State = {choosedData: ChicangItem[]; page: number};

type Params = ReportHead &
  ToEnter & {
    /** One of these is the report's second list: the funds that the client holds before a rebalance, or the recommended ones. */
    chicangData: ChicangItem[];
    xjData: ChicangItem[];
  };

/** Asks for the amounts of some funds, one after the other, and saves the whole list of the report with them. */
export abstract class ChicangInputForm extends BasePage<State, Params> {
  /** The list that the funds belong to. */
  protected abstract readonly type: InputType;

  override pageTitle = '录入持仓信息';
  /**
   * Must stand before `oldFund`, which reads the state while the fields are being set up.
   */
  override state: State = {choosedData: fundsOf(this, 'choosedData').map(finishedFund), page: 0};

  /**
   * -1 means that the funds are new to the list: there is then no old fund to compare with, and
   * `listWith` puts them in front.
   */
  private reportIndex = this.getParam('reportIndex', -1);
  /** The old state of the fund, if the list has it already. */
  private oldFund = this.reportIndex >= 0 ? this.state.choosedData[0] : undefined;
  private pager = createRef<ViewPager>();
  private list = createRef<ChicangFundPickDialog>();

  /**
   * Builds on the latest state and not on the rendered one, so two changes in quick succession
   * both survive.
   */
  protected change(page: number, changes: Partial<ChicangItem>) {
    this.setState(({choosedData}) => ({
      choosedData: choosedData.map((fund, i) => (i === page ? {...fund, ...changes} : fund)),
    }));
  }

  /**
   * The pager can't be swiped, so this is where it moves. State and pager have to change together,
   * or the count and the buttons would belong to another fund than the one in sight.
   */
  private showPage(page: number) {
    this.setState({page});
    this.pager.current?.setPage(page);
  }

  /**
   * Waits until the keyboard is gone before the page moves. The timer is cleared when the form
   * goes away, so that it doesn't set the state of a closed page.
   */
  private turnTo(page: number) {
    Keyboard.dismiss();
    const timer = setTimeout(() => this.showPage(page), KEYBOARD_MS);
    this.whenGone(() => clearTimeout(timer));
  }

  /**
   * On the last page `save` does the checking, for all funds. Before that only this fund is
   * checked, and its amount gets its final form: "12.3" becomes "12.30" as the page turns.
   */
  private goOn(fund: ChicangItem) {
    const {choosedData, page} = this.state;
    if (page === choosedData.length - 1) {
      this.save();
      return;
    }
    const fault = faultOf(fund);
    if (fault) {
      Toast.show(fault);
    } else {
      this.change(page, finishedFund(fund));
      this.turnTo(page + 1);
    }
  }

  private inputAfter = () => this.save(true);

  /**
   * `isLater` lets empty amounts pass, but not zeros. It is used by the button in the header; the
   * button below the fund requires each amount.
   */
  private save(isLater = false) {
    // After a save the page is closing, and must not save again.
    if (!this.isResume) {
      return;
    }
    Keyboard.dismiss();
    const {choosedData} = this.state;
    const faults = choosedData.map((fund) => faultOf(fund, isLater));
    // With faults only on the second of three funds this is 1. Without any it is -1, where
    // `faults` has no entry, so the save goes on.
    const faulty = faults.findIndex(Boolean);
    if (faults[faulty]) {
      this.showPage(faulty);
      Toast.show(faults[faulty]);
      return;
    }
    // `otherData` is the list without the funds being edited. With A and C there and place 1, an
    // edited B gives A, B, C.
    const list = listWith(choosedData.map(finishedFund), fundsOf(this, 'otherData'), this.reportIndex);
    const {otherList} = inputWays[this.type];
    const head = headOf(this, 'otherData', ...(otherList ? [otherList] : []));
    // The caller is told and the page closed only from this callback. If the server refuses the
    // list, the form stays open with what was typed.
    saveHoldings(this, this.type, head, list, otherList ? fundsOf(this, otherList) : [], () => {
      this.callback();
      this.closePage();
    });
  }

  /**
   * A single fund that was already in the list counts as unsaved only if its amounts differ from
   * the old ones; new funds count as soon as one has an amount.
   */
  override hasUnsaved() {
    return isWorthKeeping(this.state.choosedData, this.oldFund);
  }

  override askToLeave(leave: () => void) {
    Keyboard.dismiss();
    this.showTwoBtnDialog(null, '内容未保存，确定退出', '直接退出', '继续录入', leave, null, false);
  }

  /**
   * Entering later makes sense for new funds only, so there is no button when a saved fund is
   * edited. It stays disabled until each fund has the date that its list may need.
   */
  override renderRightView() {
    const {choosedData} = this.state;
    return this.oldFund || choosedData.length === 0 ? null : (
      <RightViewTextButton
        buttonText="稍后录入"
        disabled={!choosedData.every((fund) => isDated(this.type, fund))}
        onButtonPress={this.inputAfter}
      />
    );
  }

  override renderPage() {
    const {choosedData, page} = this.state;
    const fund = choosedData[page];
    // Without funds there is nothing to ask, and the code below relies on having one.
    if (!fund) {
      return renderEmptyComponent();
    }
    return (
      <View style={styles.page}>
        <ScrollView keyboardShouldPersistTaps="handled">
          {choosedData.length > 1 ? this.renderCount() : null}
          <View style={[styles.funds, {height: this.pageHeight(fund)}]}>
            <ViewPager ref={this.pager} scrollEnabled={false}>
              {choosedData.map((one, i) => this.renderItem(one, i))}
            </ViewPager>
          </View>
          <View style={styles.buttons}>
            <WideButton
              text={page === choosedData.length - 1 ? '保存' : '下一项'}
              disabled={!canGoOn(this.type, fund, this.oldFund)}
              onPress={() => this.goOn(fund)}
            />
            {page > 0 ? <WideButton text="上一项" isPlain onPress={() => this.turnTo(page - 1)} /> : null}
          </View>
        </ScrollView>
        <KeyboardSpace />
      </View>
    );
  }

  private renderCount() {
    const {choosedData, page} = this.state;
    return (
      <TouchableOpacity
        style={styles.count}
        accessibilityRole="button"
        onPress={() => {
          Keyboard.dismiss();
          this.list.current?.show();
        }}
      >
        <Text style={styles.countText}>{`录入${page + 1}/${choosedData.length}`}</Text>
        <Image source={Images.icon_down} />
      </TouchableOpacity>
    );
  }

  /**
   * The pager gets a fixed height from here. A subclass that adds rows in `renderItem` has to
   * return more, or they won't fit.
   */
  protected pageHeight(_fund: ChicangItem) {
    return 200;
  }

  /** What is asked about one fund. */
  protected renderItem(fund: ChicangItem, page: number): ReactNode {
    return (
      <>
        <FundBlock name={fund.hold_product_name} code={fund.hold_product_code} />
        <AmountField
          title="持仓金额"
          isMust={this.type === INPUT_ZHENDUAN}
          value={fund.holding_value}
          onChange={(holding_value) => this.change(page, {holding_value})}
        />
      </>
    );
  }

  override renderPageDialog(): ReactNode {
    return <ChicangFundPickDialog ref={this.list} useModal title="查看录入" data={this.state.choosedData} />;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  count: {height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 4},
  countText: {fontSize: 14, color: Colors.black_595959},
  funds: {backgroundColor: Colors.white},
  buttons: {padding: 16, gap: 12},
});
