import {ProductSearchItem} from '../../../commonView/products/ProductSearchItem';
import {openers} from '../../../core/navigation';

/** A product that was found. It leads to those who may buy it. */
export class SearchResultProductItem extends ProductSearchItem {
  override onItemPress() {
    const {item, ptype, navigation} = this.props;
    openers(navigation).push('DealAllUserPage', {type: ptype, name: item.name, code: item.code});
  }
}
