/*
 * Lists the products in the comparison basket, lets the user remove them or change the compared
 * items, and opens the comparison page in the browser view. The panel keeps its own copy of the
 * basket and renews it when the basket's event arrives; the chosen items belong to the parent and
 * come in as props. The items are shown on a layer that slides in from the right over the list and
 * leaves the compare button free.
 */
import {Component} from 'react';
import {Animated, Easing, Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {openBrowserPage} from '../../../commonView/BrowserPage/openBrowserPage';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {MSG_PRODUCTCONTRAST} from '../../../core/EventNames';
import {getH5Url} from '../../../core/environment';
import {hearEvent} from '../../../core/events';
import {Images} from '../../../core/Images';
import type {Navigate} from '../../../core/navigation';
import {fetchContrastList, removeContrastData} from '../../../core/products/ProductContrastData';
import {ID_BIJIAO, ID_LISTDELETE, PAGE_VENTARO_CHANPIN_LICAI} from '../../../core/StatIds';
import {turnItem} from '../../../core/turnItem';
import {adjustScale, onePx, windowWidth} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {columnsOf, type ItemChoice} from '../comparisonItems';
import {ItemChips} from '../ItemChips';

type Props = {
  /**
   * In the order of choice, which is also the order of the columns on the comparison page.
   */
  items: ItemChoice;
  /**
   * Gets the whole new choice, not just the item pressed. The chips change only once the parent
   * passes it back as `items`.
   */
  onChoose: (items: ItemChoice) => void;
  navigate: Navigate;
  onClose: () => void;
};

/**
 * `isItemsOpen` changes at once when a slide starts, while `cover` follows during the animation.
 */
type State = {basket: ReturnType<typeof fetchContrastList>; isItemsOpen: boolean};

/** The products in the comparison basket, and the items by which they are compared. */
export class ContrastPanel extends Component<Props, State> {
  /**
   * The basket is read here because the event tells only of later changes.
   */
  override state: State = {basket: fetchContrastList(), isItemsOpen: false};

  /** Whether the layer with the items lies over the panel, 1, or beside it, 0. */
  private cover = new Animated.Value(0);

  /**
   * A changed basket brings the list back to the front. Flag and position are reset together, or
   * the layer would cover the list while marked as hidden. `setValue` also stops a slide that is
   * still running.
   */
  private listener = hearEvent(MSG_PRODUCTCONTRAST, () => {
    this.setState({basket: fetchContrastList(), isItemsOpen: false});
    this.cover.setValue(0);
  });

  override componentWillUnmount() {
    // Otherwise the event would go on calling `setState` on a panel that is gone.
    this.listener.remove();
  }

  /**
   * The flag hides the layer from screen readers while it is away. The native driver can't animate
   * layout properties such as `left`, so the layer is moved by a transform.
   */
  private slideItems(to: 0 | 1) {
    this.setState({isItemsOpen: to === 1});
    Animated.timing(this.cover, {toValue: to, duration: 222, easing: Easing.linear, useNativeDriver: true}).start();
  }

  /**
   * An arrow function, because it is passed as a handler without its object.
   */
  private compare = () => {
    const {basket} = this.state;
    const {items, navigate, onClose} = this.props;
    // The dialog is closed first, so that it doesn't stay over the page that opens.
    onClose();
    postEvent(ID_BIJIAO, PAGE_VENTARO_CHANPIN_LICAI);
    // Products go in the order of the basket: 1 and 3 give `1,3`.
    const product_codes = basket.map(({code}) => code).join(',');
    openBrowserPage(navigate, getH5Url('bankcomparison', {product_codes, show_column: columnsOf(items)}));
  };

  /**
   * Leaves the state alone: removing the product sets off the basket's event, and the listener
   * then reloads the list. The parent hears the same event and chooses all items again.
   */
  private remove(product: State['basket'][number]) {
    postEvent(ID_LISTDELETE, PAGE_VENTARO_CHANPIN_LICAI);
    removeContrastData(product);
  }

  override render() {
    const {basket, isItemsOpen} = this.state;
    const {items, onChoose, onClose} = this.props;
    // With fewer than two products the button is faded and can't be pressed.
    const canCompare = basket.length >= 2;
    const width = windowWidth();
    // With a width of 400, the layer is 400 to the right at 0, halfway in at 0.5 and in place at
    // 1. The panel's `overflow: 'hidden'` clips what lies outside.
    const translateX = this.cover.interpolate({inputRange: [0, 1], outputRange: [width, 0]});
    return (
      <View style={styles.panel}>
        {renderHead('取消', '产品对比', onClose)}
        <ScrollView style={styles.basket}>
          {basket.map((product) => (
            <View key={product.code} style={styles.row}>
              <Text style={styles.name} numberOfLines={2}>
                {product.name}
              </Text>
              <TouchableOpacity
                style={styles.delete}
                accessibilityRole="button"
                accessibilityLabel={`删除${product.name}`}
                onPress={() => this.remove(product)}
              >
                <Image source={Images.deleteContrast} />
              </TouchableOpacity>
            </View>
          ))}
          {basket.length === 0 ? <Text style={styles.empty}>长按产品，可加入对比</Text> : null}
        </ScrollView>
        <TouchableOpacity style={styles.items} accessibilityRole="button" onPress={() => this.slideItems(1)}>
          <Text style={styles.itemsText}>更换对比项</Text>
          <Image source={Images.blueRightIcon} />
        </TouchableOpacity>
        <Animated.View style={[styles.layer, {transform: [{translateX}]}]} aria-hidden={!isItemsOpen}>
          {renderHead('返回', '更换对比项', () => this.slideItems(0))}
          <ScrollView>
            <ItemChips choice={items} onPress={(item) => onChoose(turnItem(items, item))} />
          </ScrollView>
        </Animated.View>
        <View style={styles.foot}>
          <TouchableOpacity
            style={[styles.compare, !canCompare && styles.faded]}
            disabled={!canCompare}
            accessibilityRole="button"
            onPress={this.compare}
          >
            <Text style={styles.compareText}>对比</Text>
          </TouchableOpacity>
        </View>
      </View>
    );
  }
}

/**
 * Serves both the panel and the layer, where the left button means closing and going back. That
 * button is positioned absolutely, so the title stays centred however long the button's text is.
 */
const renderHead = (leftText: string, title: string, onPress: () => void) => (
  <View style={styles.head}>
    <Text style={styles.title}>{title}</Text>
    <TouchableOpacity style={styles.left} accessibilityRole="button" onPress={onPress}>
      <Text style={styles.leftText}>{leftText}</Text>
    </TouchableOpacity>
  </View>
);

/**
 * Spread into the styles that end in a thin line: the head, the rows and the button for the items.
 */
const line = {borderBottomWidth: onePx, borderBottomColor: Colors.gray_E9E9E9};

/**
 * `basket` shows four rows of 70 before it scrolls. The `bottom` of `layer` is the height of the
 * foot, its padding of 12 twice plus the button's 44 scaled, so 68 at a scale of 1. If the foot
 * changes, `layer` must change with it, or it will cover the compare button or leave a gap above
 * it.
 */
const styles = StyleSheet.create({
  panel: {flexShrink: 1, backgroundColor: Colors.white, overflow: 'hidden'},
  head: {height: 50 * adjustScale, alignItems: 'center', justifyContent: 'center', ...line},
  title: {fontSize: 15, color: Colors.black_323232},
  left: {
    position: 'absolute',
    left: 0,
    height: 50 * adjustScale,
    paddingHorizontal: 16,
    justifyContent: 'center',
  },
  leftText: {fontSize: 16, color: Colors.blue_2E6CFF},
  basket: {height: 280 * adjustScale, flexGrow: 0},
  row: {height: 70 * adjustScale, marginLeft: 24, flexDirection: 'row', alignItems: 'center', ...line},
  name: {flex: 1, fontSize: 15, color: Colors.black_323232},
  delete: {alignSelf: 'stretch', paddingHorizontal: 24, justifyContent: 'center'},
  empty: {marginTop: 120 * adjustScale, textAlign: 'center', fontSize: 14, color: Colors.gray_999999},
  items: {
    height: 50 * adjustScale,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    ...line,
  },
  itemsText: {fontSize: 15, color: Colors.blue_1379FF},
  layer: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: 0,
    bottom: 24 + 44 * adjustScale,
    backgroundColor: Colors.white,
  },
  foot: {padding: 12},
  compare: {
    height: 44 * adjustScale,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 2,
    backgroundColor: Colors.blue_1379FF,
  },
  faded: {backgroundColor: Colors.blue_1379FF33},
  compareText: {fontSize: 16, color: Colors.white},
});
