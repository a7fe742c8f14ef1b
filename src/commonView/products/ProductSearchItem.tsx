import {Component, type ReactNode} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import type {SearchHit} from '../../core/api/products';
import {postEvent} from '../../core/api/statistics';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {type Navigation, openers} from '../../core/navigation';
import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_CALCULATOR,
  PRODUCT_TYPE_ID_CHICANGZHENDUAN,
  PRODUCT_TYPE_ID_INSURANCE,
  PRODUCT_TYPE_ID_PRIVATE_EQUITY,
  PRODUCT_TYPE_ID_RAISED_FUNDS,
  PRODUCT_TYPE_ID_YUQING,
} from '../../core/products/ProductTypeIds';
import {
  fundTypeOf,
  jumpBankLicaiDetail,
  jumpBaoxianDetail,
  jumpFundDetail,
  jumpH5YuqingDetailPage,
  jumpSimuFundDetail,
  jumpXintuoDetail,
} from '../../core/products/productDetails';
import {
  ID_FUNDADDING,
  ID_LIST_N,
  PAGE_VENTARO_CHANPIN_BAOXIAN,
  PAGE_VENTARO_CHANPIN_LICAI,
  PAGE_VENTARO_CHANPIN_SIMU,
  PAGE_VENTARO_CHANPIN_XINTUO,
  PAGE_VENTARO_YUQING_SOUSUO,
} from '../../core/StatIds';
import {getSearchKeyText} from '../../core/texts/getSearchKeyText';
import {Icon} from '../../tessara/Icon';
import {onePx} from '../../tessara/ScreenMetrics';

const WITH_CODE = [
  PRODUCT_TYPE_ID_RAISED_FUNDS,
  PRODUCT_TYPE_ID_YUQING,
  PRODUCT_TYPE_ID_CALCULATOR,
  PRODUCT_TYPE_ID_CHICANGZHENDUAN,
];

const LIST_PAGES: Partial<Record<number, string>> = {
  [PRODUCT_TYPE_ID_BANK_FINANCIAL]: PAGE_VENTARO_CHANPIN_LICAI,
  [PRODUCT_TYPE_ID_AFFIANCE]: PAGE_VENTARO_CHANPIN_XINTUO,
  [PRODUCT_TYPE_ID_INSURANCE]: PAGE_VENTARO_CHANPIN_BAOXIAN,
  [PRODUCT_TYPE_ID_PRIVATE_EQUITY]: PAGE_VENTARO_CHANPIN_SIMU,
  [PRODUCT_TYPE_ID_YUQING]: PAGE_VENTARO_YUQING_SOUSUO,
};

type ProductSearchItemProps = {
  item: SearchHit;
  index: number;
  /** The kind of product, one of `PRODUCT_TYPE_ID_*`: it says what the row shows and opens. */
  pageId: number;
  /** In searches for what can be watched: "fund", "bond" or "stock". */
  ptype?: string;
  navigation?: Navigation;
  /** Highlighted where it first occurs in the row. */
  searchWord?: string;
  /** The code stands below the name. */
  codePosition?: boolean;
  showFav?: boolean;
  /** Drawn in place of the star, without `showFav`. */
  rightView?: ReactNode;
  itemOpacity?: number;
  /** Codes whose rows are never dimmed. */
  codeList?: string[];
  /** Called with the product, in searches where the user chooses one. */
  didSelect?: (item: SearchHit) => void;
  /** Handed to the product's page. */
  callback?: () => void;
  /** Called whenever the user taps something in the row. */
  onOperate?: () => void;
};

/** A product that was found: its name, perhaps its code, and a star. Subclasses say what a tap on the star does. */
export class ProductSearchItem<Props extends ProductSearchItemProps = ProductSearchItemProps> extends Component<Props> {
  update() {
    this.forceUpdate();
  }

  /** The star was pressed. */
  onClickStore() {}

  onItemPress() {
    const {item, index, pageId, ptype, navigation, didSelect, callback, onOperate} = this.props;
    const {navigate} = openers(navigation);
    const {code, name} = item;
    onOperate?.();
    const listPage = LIST_PAGES[pageId];
    if (listPage) {
      postEvent(ID_LIST_N, listPage, {index});
    }
    switch (pageId) {
      case PRODUCT_TYPE_ID_BANK_FINANCIAL:
        return jumpBankLicaiDetail(navigate, code, callback);
      case PRODUCT_TYPE_ID_AFFIANCE:
        return jumpXintuoDetail(navigate, code);
      case PRODUCT_TYPE_ID_INSURANCE:
        return jumpBaoxianDetail(navigate, code, callback);
      case PRODUCT_TYPE_ID_PRIVATE_EQUITY:
        return jumpSimuFundDetail(navigate, code, name, callback);
      case PRODUCT_TYPE_ID_RAISED_FUNDS:
        return jumpFundDetail(navigate, fundTypeOf(item.type), code, name, callback);
      case PRODUCT_TYPE_ID_YUQING:
        return jumpH5YuqingDetailPage(navigate, code, name, ptype, {callback});
      case PRODUCT_TYPE_ID_CALCULATOR:
        postEvent(ID_FUNDADDING, '');
        return didSelect?.(item);
      case PRODUCT_TYPE_ID_CHICANGZHENDUAN:
        return didSelect?.(item);
    }
  }

  override render(): ReactNode {
    const {item, itemOpacity, codeList} = this.props;
    return (
      <TouchableOpacity
        style={[styles.row, {opacity: codeList?.includes(item.code) ? 1 : itemOpacity}]}
        activeOpacity={0.7}
        accessibilityRole="link"
        onPress={() => this.onItemPress()}
      >
        <View style={styles.text}>{this.judgeShowTextView()}</View>
        {this.renderRightView()}
      </TouchableOpacity>
    );
  }

  judgeShowTextView(): ReactNode {
    const {item, pageId, codePosition, searchWord} = this.props;
    const code = codePosition || WITH_CODE.includes(pageId) ? item.code : '';
    if (!codePosition) {
      return getSearchKeyText(code ? `${item.name}   (${code})` : item.name, searchWord, styles.line, styles.found);
    }
    // The searched word may begin in the name and end in the code. Then only its part in the name is highlighted.
    const start = searchWord ? (item.name + code).indexOf(searchWord) : -1;
    const inName =
      start >= 0 && start < item.name.length ? item.name.slice(start, start + (searchWord?.length ?? 0)) : '';
    return (
      <>
        {getSearchKeyText(item.name, inName, styles.name, styles.found)}
        {code ? getSearchKeyText(code, inName ? '' : searchWord, styles.code, styles.foundCode) : null}
      </>
    );
  }

  renderRightView(): ReactNode {
    const {item, showFav, rightView} = this.props;
    return showFav ? (
      <TouchableOpacity
        style={styles.star}
        accessibilityRole="button"
        accessibilityLabel={item.has_selected ? '删除自选' : '添加自选'}
        onPress={() => this.onClickStore()}
      >
        <Icon source={item.has_selected ? Images.icon_has_fav : Images.icon_add_fav} />
      </TouchableOpacity>
    ) : (
      rightView
    );
  }
}

const styles = StyleSheet.create({
  row: {
    marginLeft: 16,
    paddingRight: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  text: {flex: 1, paddingVertical: 12, gap: 4},
  line: {fontSize: 15, color: Colors.black_323232},
  name: {fontSize: 16, color: Colors.black_262626},
  code: {fontSize: 14, color: Colors.gray_BBBBBB},
  found: {color: '#1890FF'},
  foundCode: {color: Colors.blue_3377FF},
  star: {alignSelf: 'stretch', marginRight: -16, paddingHorizontal: 16, justifyContent: 'center'},
});
