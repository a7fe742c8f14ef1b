import {INPUT_ZHENDUAN} from '../holdings';
import {ChicangProductPicker} from './ChicangProductPicker';
import {EditedList} from './EditedList';

/** Chooses the funds of a diagnosis. */
export class SelectProductPage extends ChicangProductPicker {
  override pageTitle = '选择产品';
  protected list = new EditedList(this, INPUT_ZHENDUAN);
}
