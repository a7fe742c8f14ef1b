/*
 * Adds a date of purchase to the base form. When the page opens it loads the first day of each
 * fund, then gives the funds without a date a usual one. Until then those funds have no date,
 * which keeps the buttons for saving disabled. The user can choose another date in a dialog,
 * within the limits that the first day sets.
 */
import {createRef} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {queryFundBasic} from '../../../core/api/products';
import type {ChicangItem} from '../../../core/api/reports';
import {Colors} from '../../../core/Colors';
import {getDayBeforeOrLater} from '../../../core/texts/dates';
import {DatePickerDialog} from '../../../tessara/DatePickerDialog';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Toast} from '../../../tessara/Toast';
import {FormRow, FormValue} from '../clientForm/formRows';
import {INPUT_ZPHJIANYISHU, isSameFund} from '../holdings';
import {ChicangInputForm} from './ChicangInputForm';

/** Until the user chooses a date, a fund counts as bought so many days ago. */
const USUAL_DAYS = 60;

/**
 * Compares texts, which is right only while both dates have the year first and padded months and
 * days, as in "2024-03-05".
 */
const laterOf = (one: string, other: string) => (one > other ? one : other);

/** How much of each fund a client holds before a change, and since when. */
export class ZPHFundInfoEditPage extends ChicangInputForm {
  protected override readonly type = INPUT_ZPHJIANYISHU;

  /** The first day of each fund. It can't have been bought earlier. */
  private started: {fund_code: string; start_date: string}[] = [];
  private days = createRef<DatePickerDialog>();

  override componentDidMount() {
    super.componentDidMount();
    this.loadStarts();
  }

  /**
   * Asks for all funds at once, and for nothing if there are none. If it fails, the message is
   * shown and the dates stay missing.
   */
  private loadStarts = this.need(
    () => {
      const codes = this.state.choosedData.map(({hold_product_code}) => hold_product_code);
      return codes.length > 0 && queryFundBasic(codes);
    },
    (started) => {
      // Has to be set before the state, because `usualDate` looks up the first days here. A date
      // that a fund already has is kept.
      this.started = started;
      this.setState(({choosedData}) => ({
        choosedData: choosedData.map((fund) => ({...fund, date: fund.date || this.usualDate(fund)})),
      }));
    },
    ({data}) => Toast.show(data),
  );

  /**
   * Gives an empty text while the first days haven't loaded, or if the fund isn't among them.
   */
  private startOf({hold_product_code}: ChicangItem) {
    return this.started.find(({fund_code}) => isSameFund(fund_code, hold_product_code))?.start_date ?? '';
  }

  /**
   * A fund that began 10 days ago gets that day; one that began a year ago gets the day 60 days
   * back.
   */
  private usualDate(fund: ChicangItem) {
    return laterOf(getDayBeforeOrLater(USUAL_DAYS), this.startOf(fund));
  }

  private chooseDate(fund: ChicangItem, page: number) {
    const start = this.startOf(fund);
    Keyboard.dismiss();
    // The last day on offer is yesterday. For a fund that began today it is today, so the range
    // never ends before it starts.
    this.days.current?.show(
      {
        startDateStr: start,
        endDateStr: laterOf(getDayBeforeOrLater(1), start),
        nowDateStr: fund.date || this.usualDate(fund),
      },
      {title: '请选择日期', onRightPress: (date) => this.change(page, {date})},
    );
  }

  protected override pageHeight() {
    return 260;
  }

  protected override renderItem(fund: ChicangItem, page: number) {
    return (
      <>
        {super.renderItem(fund, page)}
        <View style={styles.date}>
          <View style={styles.line} />
          <FormRow title="买入日期" onPress={() => this.chooseDate(fund, page)}>
            <FormValue text={fund.date} />
          </FormRow>
        </View>
      </>
    );
  }

  override renderPageDialog() {
    return (
      <>
        {super.renderPageDialog()}
        <DatePickerDialog ref={this.days} useModal />
      </>
    );
  }
}

const styles = StyleSheet.create({
  date: {marginTop: 'auto'},
  line: {height: onePx, marginLeft: 16, backgroundColor: Colors.gray_EBEBEB},
});
