import {indicatorLimit} from '../records/limits';
import {ProcessNum} from '../records/numbers';
import type {PresetNorm} from '../records/wealthInfo';
import {DefaultView, Group} from './formViews';
import {PartEditor} from './PartEditor';

/** What the simulation assumes of prices, wages and houses. */
export class PresetNormItem extends PartEditor<PresetNorm[]> {
  protected override limitOf() {
    return indicatorLimit;
  }

  protected override wheelOf() {
    return undefined;
  }

  /** Who types the usual value has chosen it. */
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
    return this.props.data.map(({name, isDefault, defaultValue, type}) => {
      const field = `${type}.val`;
      return (
        <Group key={type}>
          {this.renderInputTypeView({
            label: name,
            unit: '(%)',
            field,
            placeholder: '请输入自定义数值',
            most: 5,
            end: 20,
          })}
          <DefaultView name={name} value={defaultValue} isDefault={isDefault} field={field} />
        </Group>
      );
    });
  }
}
