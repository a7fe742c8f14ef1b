/*
 * Lets the user tick products among the favourites or the results of a search, and hands the
 * ticked ones to the opener's callback. Both lists draw their rows with `renderSearchItem`, and
 * every press ends in `turnOver`, which changes the one `selection` they share. That array is a
 * plain field, so each change has to be followed by `update`.
 */
import {ScrollView, StyleSheet, View} from 'react-native';
import {RightViewTextButton} from '../../../commonView/bars/HeaderRightView';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {fundSearchProducts} from '../../../core/api/products';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {ID_DELETE, ID_SELECT} from '../../../core/StatIds';
import {deepCompare} from '../../../core/texts/json';
import type {ListRequest} from '../../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {adjustScale, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {type ComparableKind, comparableKinds, MOST, placeOf, type SelectableProduct} from '../comparableProducts';
import {ProductSelectItem} from './ProductSelectItem';

type Params = {
  type: ComparableKind;
  /** The products that were selected before. */
  didSelectData: SelectableProduct[];
  /** The favourites, which are offered until something is searched. */
  favData: SelectableProduct[];
  confirmSelect: (selection: SelectableProduct[]) => void;
};

/** Chooses products for a comparison. The screen that opened it gets them only through "确定". */
export class ProductSelectPage extends SearchBasePage<SelectableProduct, Params> {
  /**
   * Anything but '银行理财', a missing parameter included, counts as '基金'. This field has to stay
   * above `kind` and the titles, because initialisers run from top to bottom and those read it.
   */
  private type: ComparableKind = this.getParam('type') === '银行理财' ? '银行理财' : '基金';
  private kind = comparableKinds[this.type];
  /**
   * A copy, since `turnOver` changes the array in place. Without it the opener's own array would
   * change before the user confirms, and `hasUnsaved` would compare the array with itself.
   */
  private selection: SelectableProduct[] = [...this.listOf('didSelectData')];
  private favourites = this.listOf('favData');

  override pageTitle = `选择${this.type}产品`;
  override placeholder = `${this.type}简称/代码/拼音`;
  override rightTitle = '';
  override asksOnWayBack = false;

  override hasUnsaved() {
    return !deepCompare(this.selection, this.listOf('didSelectData'));
  }

  /**
   * A parameter that is missing or isn't an array gives an empty list, so the callers can spread
   * and map it unchecked.
   */
  private listOf(name: 'didSelectData' | 'favData'): SelectableProduct[] {
    const value = this.getParam(name);
    return Array.isArray(value) ? value : [];
  }

  override request: ListRequest<SelectableProduct> = (page, size, done) => {
    // The server is asked for an offset, not for a page number: with 20 rows a page, page 0 starts
    // at 0 and page 2 at 40.
    fundSearchProducts(this.kind.searchType, size, size * page, this.searchedWord, (isSucc, rows) => {
      // `done` stands first so that the list hears of failures too. The total is read only from a
      // first page that `done` accepted, and becomes empty when no rows came.
      if (done(isSucc, rows) && isSucc && page === 0) {
        this.total = rows[0]?.total ?? '';
        this.update();
      }
    });
  };

  /**
   * Ticks a product or unticks it. Unticking is tried first, so it still works when `MOST`
   * products are selected.
   */
  private turnOver(product: SelectableProduct) {
    const place = placeOf(this.selection, product);
    // The event is sent before the limit is checked, so a press that is refused below counts as a
    // selection too.
    postEvent(place < 0 ? ID_SELECT : ID_DELETE, this.kind.pageId);
    if (place >= 0) {
      this.selection.splice(place, 1);
    } else if (this.selection.length < MOST) {
      // Only the name and the code are kept; other fields of a search row don't reach the opener.
      this.selection.push({name: product.name, code: product.code});
    } else {
      // Nothing has changed here, so the method returns without a redraw.
      Toast.show(this.kind.tooMany);
      return;
    }
    this.update();
  }

  /**
   * Hands over the selection before the page closes. While `isResume` is false a press does
   * neither.
   */
  private confirm = () => {
    if (this.isResume) {
      this.getParam('confirmSelect')?.(this.selection);
      this.closePage();
    }
  };

  override renderRightView() {
    return <RightViewTextButton buttonText="确定" onButtonPress={this.confirm} />;
  }

  override renderContent() {
    // A search word of nothing but spaces counts as none, so the favourites stay.
    return this.searchKeyWord.trim() ? this.renderSearchContent() : this.renderFavourites();
  }

  /**
   * The rows are keyed by code, so no two favourites may share one. With "handled", a tap on a row
   * reaches it at once while the keyboard is open, instead of only closing the keyboard.
   */
  private renderFavourites() {
    return (
      <ScrollView style={styles.page} keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag">
        {this.favourites.length > 0 ? <Text style={styles.heading}>自选{this.type}</Text> : null}
        {this.favourites.map((product) => (
          <View key={product.code}>{this.renderSearchItem({item: product})}</View>
        ))}
      </ScrollView>
    );
  }

  override listSettings() {
    return {
      pageSize: 20,
      separatorHeight: 0,
      emptyView: renderSearchEmptyComponent(this.searchedWord, `${this.type}产品`),
    };
  }

  override renderSearchItem({item}: {item: SelectableProduct}) {
    return (
      <ProductSelectItem
        data={item}
        type={this.type}
        isSelected={placeOf(this.selection, item) >= 0}
        banSelect={this.selection.length >= MOST}
        onPress={() => this.turnOver(item)}
      />
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1},
  heading: {
    padding: 15,
    paddingVertical: 10,
    fontSize: 13 * adjustScale,
    color: Colors.gray_999999,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
});
