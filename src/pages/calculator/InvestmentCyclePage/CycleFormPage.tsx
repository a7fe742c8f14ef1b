import {createRef} from 'react';
import {Keyboard} from 'react-native';
import {queryFundStatus} from '../../../core/api/calculator';
import {text} from '../../../core/api/shapes';
import {BasePage} from '../../../core/BasePage';
import {NEW_DAY} from '../../../core/EventNames';
import type {Cycle} from '../../../core/products/dingtou';
import {PAGE_VENTARO_JISUANQI_DETAILSTEP2} from '../../../core/StatIds';
import {getCurrentDate} from '../../../core/texts/dates';
import {deepCompare} from '../../../core/texts/json';
import {DatePickerDialog} from '../../../tessara/DatePickerDialog';
import {DtCyclePickerDialog} from './DtCyclePickerDialog';
import {addDays, datesOf, type FundDates, NO_LIMITS, within} from './fundDates';

const FAR_AWAY_YEARS = 50;

/** The fund that a new setting is for. */
type FundParams = {code: string; name: string};

type Rhythm = {cycle: Cycle; day: string | number};

/** A form about buying one fund period by period. Its days keep to what the fund allows. */
export abstract class CycleFormPage<State extends Rhythm, Params extends object> extends BasePage<
  State,
  FundParams & Params
> {
  protected abstract fund: {code: string; name: string};
  /** The cycles to choose from. */
  protected abstract cycles: Cycle[];
  protected limits = NO_LIMITS;

  private cycleDialog = createRef<DtCyclePickerDialog>();
  private dayDialog = createRef<DatePickerDialog>();

  /** The fund of a stored setting, or the one that a new one is for. */
  protected fundOf(stored?: {fundCode: string; fundName: string}) {
    return {
      code: stored?.fundCode || text(this.getParam('code')) || '',
      name: stored?.fundName || text(this.getParam('name')) || '',
    };
  }

  /**
   * Called when the fund's dates have come, and when a new day begins. If the form is for a new setting, it begins with these
   * dates, unless the user has chosen others.
   */
  protected abstract takeDates(dates: FundDates): void;

  override getPageName() {
    return PAGE_VENTARO_JISUANQI_DETAILSTEP2;
  }

  override getCustomDialogProps() {
    return {outsideCancel: false};
  }

  override componentDidMount() {
    super.componentDidMount();
    this.listen(NEW_DAY, (day) => this.beginDay(day));
    this.loadDates();
  }

  private loadDates = this.need(
    () => {
      const [plainCode] = this.fund.code.split('.');
      return plainCode && queryFundStatus(plainCode);
    },
    (fund) => {
      const dates = datesOf(fund);
      if (!dates) {
        this.showOneBtnDialog(null, '该基金为新发基金，暂不支持定投', '我知道了', () => this.leave(), false);
      } else if (!deepCompare(dates, this.limits)) {
        this.limits = dates;
        this.takeDates(dates);
      }
    },
  );

  protected beginDay(_day: string) {
    if (!this.hasUnsaved()) {
      this.takeDates(this.limits);
    }
  }

  protected leave() {
    this.closePage();
  }

  protected change(changes: Partial<State>) {
    this.setState(changes as State);
  }

  protected chooseCycle = () => {
    Keyboard.dismiss();
    this.cycleDialog.current?.show(this.state.cycle, this.state.day);
  };

  protected chooseDay(
    title: string,
    day: string,
    first: string,
    last: string | undefined,
    choose: (day: string) => void,
  ) {
    Keyboard.dismiss();
    this.dayDialog.current?.show(
      {
        startDateStr: first,
        endDateStr: last ?? addDays(getCurrentDate(), 365 * FAR_AWAY_YEARS),
        nowDateStr: within(day, first, last),
      },
      {title, onRightPress: choose},
    );
  }

  override renderPageDialog() {
    return (
      <>
        <DtCyclePickerDialog
          ref={this.cycleDialog}
          useModal
          cycles={this.cycles}
          onSave={(cycle, day) => this.change({cycle, day} as Partial<State>)}
        />
        <DatePickerDialog ref={this.dayDialog} useModal />
      </>
    );
  }
}
