import {INPUT_JIANYISHU} from '../holdings';
import {ChicangProductPicker} from './ChicangProductPicker';
import {EditedList} from './EditedList';

/** Chooses the funds that a proposal recommends. */
export class ChooseFundPage extends ChicangProductPicker {
  override pageTitle = '选择产品';
  protected list = new EditedList(this, INPUT_JIANYISHU);
}
