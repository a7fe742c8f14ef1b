/*
 * Lets the user enter a named portfolio of products and opens the result page once all figures are
 * valid. The typed text lives in the state, and `calcShouyi` does the checking and the arithmetic.
 * A press on the bottom button checks the number of products, then the name, then the figures, and
 * stops at the first fault with a toast. To bring a faulty product into view, the page records
 * scroll position, visible height and the layout of each product as they change.
 */
import {createRef} from 'react';
import {Image, type LayoutRectangle, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {BottomButtonBar} from '../../../commonView/bars/BottomButtonBar';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {Logger} from '../../../core/Logger';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {TextInputWithClearIcon} from '../../../tessara/TextInputWithClearIcon';
import {Toast} from '../../../tessara/Toast';
import {calcShouyi, FEWEST, type GoldCalcProduct, MOST} from './goldAccount';

/**
 * The `id` identifies a product whatever its position. It serves as React key, as key in `places`,
 * and to find the product to change or delete.
 */
type Product = GoldCalcProduct & {id: number};
type State = {zuheName: string; productsData: Product[]};

/**
 * Shared by all instances of the page and only counted up, so the id of a deleted product isn't
 * given out again.
 */
let lastId = 0;

const emptyProduct = (): Product => {
  lastId += 1;
  return {id: lastId, jine: '', shouyilv: ''};
};

/** Puts a portfolio of gold-account products together, and computes what it yields. */
export class GlodAccountCalcPage extends BasePage<State> {
  override pageTitle = '澜桥金账户产品组合';
  override state: State = {zuheName: '', productsData: [emptyProduct(), emptyProduct()]};

  private scroll = createRef<ScrollView>();
  /**
   * This and the next two fields are plain fields, since they change while scrolling or laying out
   * and nothing drawn depends on them.
   */
  private offset = 0;
  private height = 0;
  /**
   * Layouts by product id. The products are direct children of the scroll content, so their `y`
   * can be compared with the scroll offset.
   */
  private places = new Map<number, LayoutRectangle>();

  /**
   * Works on the latest state and finds the product by id, because the `product` passed in is the
   * one from the last render and may be outdated.
   */
  private change(product: Product, changed: Partial<GoldCalcProduct>) {
    this.setState(({productsData}) => ({
      productsData: productsData.map((one) => (one.id === product.id ? {...one, ...changed} : one)),
    }));
  }

  private clickAddProduct = () => {
    const {productsData} = this.state;
    if (productsData.length >= MOST) {
      Toast.show(`最多可添加${MOST}个产品`);
    } else {
      this.setState({productsData: [...productsData, emptyProduct()]});
    }
  };

  private clickDeleteItem(product: Product) {
    this.setState(({productsData}) => ({productsData: productsData.filter(({id}) => id !== product.id)}));
  }

  /**
   * Any text in any field counts. Products that were added but left empty don't, so a page with
   * three blank products has nothing unsaved.
   */
  override hasUnsaved() {
    const {zuheName, productsData} = this.state;
    return [zuheName, ...productsData.flatMap(({jine, shouyilv}) => [jine, shouyilv])].some(Boolean);
  }

  private clickCalcAllIncome = () => {
    const {productsData} = this.state;
    // A name of nothing but spaces counts as missing, and the result page gets the trimmed name.
    const zuheName = this.state.zuheName.trim();
    if (productsData.length < FEWEST) {
      Toast.show(`请至少添加${FEWEST}个产品`);
      return;
    }
    if (!zuheName) {
      Toast.show('请输入组合名称');
      // The name field is the first thing in the scroll content, so the top brings it into view.
      this.scroll.current?.scrollTo({y: 0});
      return;
    }
    Logger.log('GlodAccountCalcPage', productsData);
    const result = calcShouyi(productsData);
    // Done before looking for a fault, so that figures already accepted show their two decimals
    // either way: "300" becomes "300.00". The result has one entry per product in the same order
    // but no ids, so each is merged into the product it came from.
    this.setState({productsData: productsData.map((product, i) => ({...product, ...result.productsData[i]}))});
    // Only a fault has a `message`, which also tells the compiler which of the two results this
    // is.
    if ('message' in result) {
      Toast.show(result.message);
      this.scrollItemToVisible(productsData[result.index]);
      return;
    }
    // The spread passes on the figures without the page's ids.
    this.gotoPage('CalcResultPage', {zuheName, ...result});
  };

  /**
   * Scrolls no further than needed, and not at all if the product is already in view or hasn't
   * been laid out.
   */
  private scrollItemToVisible(product?: Product) {
    const place = product && this.places.get(product.id);
    if (!place) {
      return;
    }
    // The smallest offset at which the product's lower edge is visible. With `y` 500, height 200
    // and a visible height of 600 it is 100: from offset 0 the page scrolls to 100, from 550 back
    // to 500, and from 300 it stays.
    const bottom = place.y + place.height - this.height;
    if (this.offset > place.y) {
      this.scroll.current?.scrollTo({y: place.y});
    } else if (this.offset < bottom) {
      this.scroll.current?.scrollTo({y: bottom});
    }
  }

  override renderPage() {
    const {zuheName, productsData} = this.state;
    return (
      <View style={styles.page}>
        <ScrollView
          ref={this.scroll}
          style={styles.page}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          scrollEventThrottle={20}
          onScroll={({nativeEvent}) => {
            // Reported at intervals of about 20 ms while scrolling, as set by
            // `scrollEventThrottle`.
            this.offset = nativeEvent.contentOffset.y;
          }}
          onLayout={({nativeEvent}) => {
            this.height = nativeEvent.layout.height;
          }}
        >
          <View style={[styles.row, styles.first]}>
            <Text style={styles.label}>组合名称</Text>
            <TextInputWithClearIcon
              wrapStyle={styles.field}
              style={styles.input}
              accessibilityLabel="组合名称"
              placeholder="请输入"
              maxLength={30}
              value={zuheName}
              onChangeText={(text) => this.setState({zuheName: text})}
            />
          </View>
          {productsData.length > 0
            ? productsData.map((product, i) => this.renderProductItem(product, i))
            : renderEmptyComponent(null, '暂无产品')}
          <TouchableOpacity style={styles.add} accessibilityRole="button" onPress={this.clickAddProduct}>
            <Text style={styles.addText}>添加产品 &gt;</Text>
          </TouchableOpacity>
        </ScrollView>
        <BottomButtonBar
          bottomBtnTxt="计算总收益"
          bottomBtnBg={Colors.blue_3377FF}
          onClickBottom={this.clickCalcAllIncome}
        />
      </View>
    );
  }

  private renderProductItem(product: Product, index: number) {
    return (
      <View
        key={product.id}
        style={styles.product}
        onLayout={({nativeEvent}) => this.places.set(product.id, nativeEvent.layout)}
      >
        <View style={styles.head}>
          <Text style={styles.label}>产品{index + 1}</Text>
          <TouchableOpacity
            style={styles.delete}
            accessibilityRole="button"
            accessibilityLabel={`删除产品${index + 1}`}
            onPress={() => this.clickDeleteItem(product)}
          >
            <Image source={Images.delete_item} />
          </TouchableOpacity>
        </View>
        <Text style={[styles.label, styles.amountLabel]}>金额</Text>
        <View style={styles.amount}>
          <Image source={Images.ic_dingtou_money} />
          <TextInputWithClearIcon
            wrapStyle={styles.field}
            style={[styles.input, styles.money]}
            accessibilityLabel={`产品${index + 1}金额`}
            placeholder="请输入"
            placeholderFontSize={16}
            keyboardType="numeric"
            maxLength={11}
            decimalCount={2}
            value={product.jine}
            onChangeText={(jine) => this.change(product, {jine})}
          />
        </View>
        <View style={styles.row}>
          <Text style={styles.label}>收益率(%)</Text>
          <TextInputWithClearIcon
            wrapStyle={styles.field}
            style={[styles.input, styles.yield]}
            accessibilityLabel={`产品${index + 1}收益率`}
            placeholder="请输入"
            keyboardType="numeric"
            maxLength={6}
            decimalCount={2}
            value={product.shouyilv}
            onChangeText={(shouyilv) => this.change(product, {shouyilv})}
          />
        </View>
      </View>
    );
  }
}

const MONEY_FONT = 'QRKMoneyfont-Medium';
/**
 * Spread into the styles that need a hairline below them.
 */
const line = {borderBottomWidth: onePx, borderBottomColor: Colors.gray_EBEBEB};

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F5},
  row: {height: 48, paddingRight: 16, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  first: {marginBottom: 12, paddingLeft: 16},
  label: {width: 96, fontSize: 16, color: Colors.black_262626},
  field: {flex: 1, height: 48},
  input: {flex: 1, height: 48, fontSize: 16, color: Colors.black_262626},
  product: {marginBottom: 12, paddingLeft: 16, backgroundColor: Colors.white},
  head: {height: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', ...line},
  delete: {height: 48, paddingHorizontal: 16, justifyContent: 'center'},
  amountLabel: {marginTop: 16},
  amount: {height: 72, paddingRight: 16, flexDirection: 'row', alignItems: 'center', gap: 16, ...line},
  money: {fontSize: 34, fontFamily: MONEY_FONT},
  yield: {fontFamily: MONEY_FONT},
  add: {alignSelf: 'center', padding: 10, marginBottom: 16},
  addText: {fontSize: 16, color: Colors.blue_3377FF},
});
