import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity} from 'react-native';
import {openBrowserPage} from '../../../commonView/BrowserPage/openBrowserPage';
import {Colors} from '../../../core/Colors';
import {getH5Url} from '../../../core/environment';
import {Images} from '../../../core/Images';
import {ID_BIJIAO, ID_DUIBIXIANG, ID_LICAI} from '../../../core/StatIds';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {Text} from '../../../tessara/Text';
import {allItems, columnsOf, type ItemChoice} from '../comparisonItems';
import {CompareButton, type CompareState, CompareView} from './CompareView';
import {ContrastItemPicker} from './ContrastItemPicker';

type Items = {
  items: ItemChoice;
  /** What is chosen in the sheet, and not confirmed yet. */
  choice: ItemChoice;
};

/** Compares bank products by the items that the manager chooses. */
export class BankProductCompareView extends CompareView<Items> {
  override type = '银行理财' as const;
  override eventId = ID_LICAI;
  override state: CompareState & Items = {selection: [], favourites: [], items: allItems, choice: allItems};

  private dialog = createRef<BaseDialog>();

  private compare = () => {
    this.count(ID_BIJIAO);
    const {selection, items} = this.state;
    const product_codes = selection.map(({code}) => code).join(',');
    openBrowserPage(this.navigate, getH5Url('bankcomparison', {product_codes, show_column: columnsOf(items)}));
  };

  private changeItems = () => {
    this.count(ID_DUIBIXIANG);
    this.setState(({items}) => ({choice: items}));
    this.dialog.current?.show();
  };

  override renderHeadingAction() {
    return (
      <TouchableOpacity style={styles.items} accessibilityRole="button" onPress={this.changeItems}>
        <Text style={styles.itemsText}>更换对比项</Text>
        <Image source={Images.arrow_down} />
      </TouchableOpacity>
    );
  }

  override renderButtons() {
    return <CompareButton text="对比" isEnabled={this.canCompare()} onPress={this.compare} />;
  }

  override renderPageDialog() {
    return (
      <BaseDialog ref={this.dialog} useModal touchOutsideHide={false}>
        <ContrastItemPicker
          choice={this.state.choice}
          onChoose={(choice) => this.setState({choice})}
          onConfirm={() => this.setState(({choice}) => ({items: choice}))}
          willClose={() => this.dialog.current?.hide()}
        />
      </BaseDialog>
    );
  }
}

const styles = StyleSheet.create({
  items: {marginLeft: 'auto', height: 48, flexDirection: 'row', alignItems: 'center', gap: 4},
  itemsText: {fontSize: 13, color: Colors.blue_1379FF},
});
