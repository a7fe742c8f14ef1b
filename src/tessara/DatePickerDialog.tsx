import {BaseDialog, renderDialogTitleView} from './BaseDialog';
import {type DatePickerDays, DatePickerView} from './DatePickerView';
import {dateToyyyy_MM_dd, yyyy_MM_ddToDate} from './dayTexts';

type Props = {
  /** Hears of every turn of the wheel. Days are texts such as "2026-03-05". */
  onDateChange?: (day: string) => void;
};

type DialogProps = {
  title?: string;
  onLeftPress?: () => void;
  onRightPress?: (day: string) => void;
  /** Leaves out the row with the title, "取消" and "确定". */
  hideTopView?: boolean;
};

/** A sheet on which the user turns to a day. */
export class DatePickerDialog extends BaseDialog<Props> {
  private datePickerProps: DatePickerDays = {};
  private pickerDialogProps: DialogProps = {};
  private dateStr = '';
  /** Counts the calls of `show`. As the picker's key, it makes new wheels each time, which begin at the given day. */
  private showings = 0;

  override show(pickerProps: DatePickerDays = {}, dialogProps: DialogProps = {}) {
    this.datePickerProps = pickerProps;
    this.pickerDialogProps = dialogProps;
    this.dateStr = dateToyyyy_MM_dd(yyyy_MM_ddToDate(pickerProps.nowDateStr) ?? new Date());
    this.showings += 1;
    super.show();
  }

  private turn = (day: string) => {
    this.dateStr = day;
    this.props.onDateChange?.(day);
  };

  override renderChildren() {
    return (
      <>
        {this.pickerDialogProps.hideTopView ? null : this.renderTopView()}
        <DatePickerView
          key={this.showings}
          {...this.datePickerProps}
          nowDateStr={this.dateStr}
          onDateChange={this.turn}
        />
      </>
    );
  }

  renderTopView() {
    const {title, onLeftPress, onRightPress} = this.pickerDialogProps;
    return renderDialogTitleView({
      title,
      onLeftPress: () => {
        this.hide();
        onLeftPress?.();
      },
      onRightPress: () => {
        this.hide();
        onRightPress?.(this.dateStr);
      },
    });
  }
}
