import type {ReactNode} from 'react';
import {type GestureResponderEvent, Keyboard, ScrollView, StyleSheet, View} from 'react-native';
import type {PlanningClientInfo} from '../../../core/people/planningClient';
import {isChosen} from '../records/wealthInfo';
import {ClickView, type LabelProps, SetView} from './formViews';
import {PlanningInputViews, type Wheel} from './PlanningInputViews';
import {LAST_AGE} from './person';

type EditorProps<Part> = {
  /** The part of the diagnosis. The form changes this object itself. */
  data: Part;
  client: PlanningClientInfo;
  /** Whether numbers can also be set with rulers. */
  isEdit?: boolean;
  /** Whether the owner scrolls the form. */
  scrollDisabled?: boolean;
  /** Called after every change. */
  changeData?: () => void;
  /** Called when a ruler opens. */
  showRuler?: (event: GestureResponderEvent) => void;
};

const keys = new WeakMap<object, number>();
let lastKey = 0;

/**
 * A key for the views of a list's item, which stays the same when other items are added or removed. Otherwise a ruler that is
 * still gliding could set the number of another item.
 */
export const keyOf = (item: object) => {
  const key = keys.get(item) ?? ++lastKey;
  keys.set(item, key);
  return key;
};

/**
 * The form for one part of the diagnosis, which a screen shows alone or beside the others. A field of a list's item is named
 * "houses.0.amout". A press on "houses.0" removes the item, and one on "houses" adds a new one.
 */
export abstract class PartEditor<Part extends object, Props extends object = object> extends PlanningInputViews<
  object,
  EditorProps<Part> & Props
> {
  override isPage = false;
  protected override hasRulers = this.props.isEdit === true;

  protected abstract renderRows(): ReactNode;

  /** What the wheel of a field offers, for those that have one. */
  protected abstract wheelOf(field: string): Wheel | undefined;

  protected newItem(_list: string): object {
    return {};
  }

  protected override recordOf(_field: string): object {
    return this.props.data;
  }

  protected override changed() {
    super.changed();
    this.props.changeData?.();
  }

  override showRuler(event: GestureResponderEvent) {
    this.props.showRuler?.(event);
  }

  /** A wheel of the ages that lie ahead of the client. A range needs two of them, however old the client is. */
  protected ageAhead(title: string, ...fields: Wheel['fields']): Wheel {
    const from = Math.min(Number(this.props.client.client_age) + 1, LAST_AGE + 1 - fields.length);
    return {title, from, to: LAST_AGE, fields};
  }

  override onPress(field: string, value?: string) {
    const wheel = this.wheelOf(field);
    if (wheel) {
      this.choose(wheel);
      return;
    }
    const current = this.valueIn(field);
    if (value !== undefined) {
      this.put(field, value);
    } else if (typeof current === 'boolean') {
      this.put(field, !current);
    } else {
      this.changeList(field);
    }
    this.changed();
  }

  private changeList(field: string) {
    const [list = '', place] = field.split('.');
    const items = this.valueIn(list) as object[];
    // Ends the typing first, as the items are about to change their places, and thus the names of their fields.
    Keyboard.dismiss();
    if (place === undefined) {
      items.unshift(this.newItem(list));
    } else {
      items.splice(Number(place), 1);
    }
  }

  protected renderPickView(field: string, label: LabelProps, text = this.textIn(field)) {
    return <SetView {...label} field={field} text={text} />;
  }

  /** Whether something will be sold, and when. */
  protected renderSaleViews(isSold: string, age: string, isMarked?: boolean) {
    const isOn = this.valueIn(isSold) === true;
    return (
      <>
        <ClickView label="是否出售" field={isSold} isOn={isOn} isMarked={isMarked} />
        {isOn ? this.renderPickView(age, {label: '预计出售时间', unit: '(岁)', isMarked}) : null}
      </>
    );
  }

  /** "45岁 ～ 60岁" */
  protected spanIn(start: string, end: string) {
    const from = this.valueIn(start);
    return isChosen(from) ? `${from}岁 ～ ${this.valueIn(end)}岁` : '';
  }

  override renderPage() {
    const rows = (
      <>
        {this.renderRows()}
        <View style={styles.end} />
      </>
    );
    return this.props.scrollDisabled ? rows : <ScrollView keyboardShouldPersistTaps="handled">{rows}</ScrollView>;
  }
}

const styles = StyleSheet.create({end: {height: 50}});
