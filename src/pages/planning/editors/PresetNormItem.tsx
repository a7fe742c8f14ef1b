import {Fragment} from 'react';
import {indicatorLimit} from '../records/limits';
import {ProcessNum} from '../records/numbers';
import type {PresetNorm} from '../records/wealthInfo';
import {DefaultView, Group} from './formViews';
import {PartEditor} from './PartEditor';

/** The place of the first growth rate among the indicators. The growth rates are drawn as one group. */
const GROWTH_RATES = 5;

/** The form for what the simulation assumes about prices, wages and houses. */
export class PresetNormItem extends PartEditor<PresetNorm[]> {
  protected override limitOf() {
    return indicatorLimit;
  }

  protected override wheelOf() {
    return undefined;
  }

  /** If the user types the default value, it counts as chosen. */
  protected override put(field: string, value: string) {
    super.put(field, value);
    const item = this.itemOf(field);
    if (item) {
      item.isDefault = ProcessNum(item.val) === item.defaultValue;
    }
  }

  private itemOf(field: string) {
    return this.props.data[Number.parseInt(field, 10)];
  }

  override onChangeType(isDefault: boolean, field: string) {
    const item = this.itemOf(field);
    if (item) {
      item.isDefault = isDefault;
      item.val = isDefault ? item.defaultValue : item.val;
      this.changed();
    }
  }

  protected override renderRows() {
    const {data} = this.props;
    return (
      <>
        {data.slice(0, GROWTH_RATES).map((item) => (
          <Group key={item.type}>{this.renderItem(item)}</Group>
        ))}
        <Group>{data.slice(GROWTH_RATES).map((item) => this.renderItem(item))}</Group>
      </>
    );
  }

  private renderItem({name, isDefault, defaultValue, type}: PresetNorm) {
    const field = `${type}.val`;
    return (
      <Fragment key={type}>
        {this.renderInputTypeView({
          label: name,
          unit: '(%)',
          field,
          placeholder: '请输入自定义数值',
          most: 5,
          end: 20,
        })}
        <DefaultView name={name} value={defaultValue} isDefault={isDefault} field={field} />
      </Fragment>
    );
  }
}
