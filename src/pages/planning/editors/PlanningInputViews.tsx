import {createRef, type ReactNode} from 'react';
import {type GestureResponderEvent, Keyboard} from 'react-native';
import {AgePickerDialog} from '../../../commonView/sheets/AgePickerDialog';
import {TwoColumnPickerDialog} from '../../../commonView/sheets/TwoColumnPickerDialog';
import {BasePage} from '../../../core/BasePage';
import {Toast} from '../../../tessara/Toast';
import {faultOf, type Limits} from '../records/limits';
import {getValWithEditing, ProcessNum, ProcessOneNum} from '../records/numbers';
import {AmoutCursorItem, type CursorProps, NormCursorItem} from './cursorViews';
import {AmtView, type FormHooks, FormProvider, InputView} from './formViews';

export type Wheel = {
  title: string;
  /** The first and the last value. */
  from: number;
  to: number;
  /** The field that gets the choice, or those that get the start and the end. */
  fields: [string] | [string, string];
};

type NumberOptions = Omit<CursorProps, 'value' | 'placeholder' | 'most' | 'end'> &
  Partial<Pick<CursorProps, 'placeholder' | 'most' | 'end'>>;

type Node = Record<string, unknown>;

/**
 * Finds the object that has the field, such as the first house for "houses.0.amout". There is none if the item has been removed.
 */
const locate = (record: object, field: string) => {
  const path = field.split('.');
  const name = path.pop() ?? '';
  const owner = path.reduce<Node | undefined>((node, step) => node?.[step] as Node | undefined, record as Node);
  return {owner, name};
};

const countFrom = (first: number, last: number) => Array.from({length: last - first + 1}, (_, i) => first + i);

/**
 * How long `finishEditing` returns false after a number was refused. When the user presses a button, a browser ends the editing
 * of the field first, and the number is refused before the button's handler runs. The handler must still notice it.
 */
const READING_MS = 500;

/**
 * A form of the financial diagnosis. It changes its record in place, field by field, draws itself and reports each change. A
 * subclass says what the record is, what its fields may hold, and draws the rows.
 */
export abstract class PlanningInputViews<Params extends object = object, Props extends object = object>
  extends BasePage<object, Params, Props>
  implements FormHooks
{
  /** Whether numbers can also be set with rulers. */
  protected hasRulers = false;
  protected texts = ['client_name'];
  /** The fields that have one decimal. */
  protected rates = ['invest_return_rate', 'expectedProfitsRate'];

  private focused?: string;
  private refusedAt = 0;
  private wheel?: Wheel;
  private picker = createRef<AgePickerDialog>();
  private rangePicker = createRef<TwoColumnPickerDialog>();

  /** The object to which the field belongs. */
  protected abstract recordOf(field: string): object;
  protected abstract limitOf(field: string): Limits[string];

  /** Called after each change of the record. */
  protected changed() {
    this.forceUpdate();
  }

  protected valueIn(field: string) {
    const {owner, name} = locate(this.recordOf(field), field);
    return owner?.[name];
  }

  protected textIn(field: string) {
    return String(this.valueIn(field) ?? '');
  }

  protected put(field: string, value: unknown) {
    const {owner, name} = locate(this.recordOf(field), field);
    if (owner) {
      owner[name] = value;
    }
  }

  onFocus = (field: string) => {
    this.focused = field;
  };

  onEdit(text: string, field: string) {
    this.put(field, this.texts.includes(field) ? text : getValWithEditing(text));
    this.changed();
    return this.textIn(field);
  }

  /** Called when the user has finished typing. Gives the number its decimals and checks its limit. */
  endEdit(field: string) {
    this.focused = undefined;
    if (this.texts.includes(field)) {
      return;
    }
    const text = this.textIn(field);
    this.put(field, this.rates.includes(field) ? ProcessOneNum(text) : ProcessNum(text));
    this.keepsLimit(field);
    this.changed();
  }

  /** Whether the number keeps its limit. If it doesn't, it is removed, and a message tells the user why. */
  protected keepsLimit(field: string) {
    const fault = faultOf(this.limitOf(field), this.textIn(field));
    if (fault) {
      this.put(field, '');
      this.refusedAt = Date.now();
      Toast.show(fault);
      this.changed();
    }
    return !fault;
  }

  /** Ends the editing of the field that has the focus. Returns false if a number has just been refused. */
  finishEditing() {
    if (this.focused) {
      this.endEdit(this.focused);
    }
    return Date.now() - this.refusedAt > READING_MS;
  }

  onValueChange(value: string, field: string) {
    this.put(field, value);
    this.changed();
  }

  onPress(_field: string, _value?: string) {}

  onChangeType(_isDefault: boolean, _field: string) {}

  showRuler(_event: GestureResponderEvent) {}

  /** Lets the user choose a number, or the two ends of a range. */
  protected choose(wheel: Wheel) {
    Keyboard.dismiss();
    this.wheel = wheel;
    this.forceUpdate(() => (wheel.fields.length === 2 ? this.rangePicker : this.picker).current?.show());
  }

  /** Whether the chosen value is allowed. */
  protected accepts(_value: number, _field: string) {
    return true;
  }

  private take = (...values: (number | '')[]) => {
    const [field = '', last] = this.wheel?.fields ?? [];
    const [value = '', end = ''] = values;
    if (value !== '' && !this.accepts(value, field)) {
      return;
    }
    this.put(field, value);
    if (last) {
      this.put(last, end);
    }
    this.changed();
    this.picker.current?.hide();
    this.rangePicker.current?.hide();
  };

  /** The fields that must have a value. Their wheels have no button to clear them. */
  protected needed: string[] = [];

  renderInputTypeView(options: NumberOptions) {
    const props = this.numberProps(options);
    return this.hasRulers ? <NormCursorItem {...props} /> : <InputView {...props} isMarked={undefined} />;
  }

  renderAmtTypeView(options: NumberOptions) {
    const props = this.numberProps(options);
    return this.hasRulers ? <AmoutCursorItem {...props} /> : <AmtView {...props} />;
  }

  private numberProps(options: NumberOptions): CursorProps {
    return {
      ...options,
      placeholder: options.placeholder ?? '允许保留两位小数',
      most: options.most ?? 7,
      end: options.end ?? 1000,
      value: this.textIn(options.field),
    };
  }

  override render(): ReactNode {
    return <FormProvider value={this}>{super.render()}</FormProvider>;
  }

  override renderPageDialog() {
    const {title, from = 0, to = 0, fields = ['']} = this.wheel ?? {};
    const list = countFrom(from, to);
    const [first, last] = fields;
    const settings = {
      useModal: true,
      title,
      rightText: '确定',
      list,
      cleanAllBtn: !this.needed.includes(first),
      cleanAllPress: () => this.take('', ''),
      rightTitlePress: this.take,
    };
    const placeOf = (field: string) => Math.max(0, list.indexOf(Number(this.valueIn(field))));
    return (
      <>
        <AgePickerDialog ref={this.picker} {...settings} defIndex={placeOf(first)} />
        <TwoColumnPickerDialog
          ref={this.rangePicker}
          {...settings}
          defLeftIndex={placeOf(first)}
          defRightIndex={placeOf(last ?? first)}
        />
      </>
    );
  }
}
