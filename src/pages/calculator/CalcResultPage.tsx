import {createRef} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {BottomButtonBar} from '../../commonView/bars/BottomButtonBar';
import {list, record, text} from '../../core/api/shapes';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {captureView, deletePic} from '../../core/native/CaptureModule';
import {translateCutRMB} from '../../core/texts/money';
import {LinearGradientView} from '../../tessara/LinearGradientView';
import {onePx, windowWidth} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';

/** How long it takes to draw the screen in the layout of the picture. */
const DRAW_MS = 200;

const ROW_HEIGHT = 48;
const PRODUCT_WIDTH = 56;
const MARGIN = 16;

/** The products, each with its amount and its yearly rate as they were typed. */
const productsOf = list(record({jine: text, shouyilv: text}));

const percent = (rate: string) => (rate ? `${rate}%` : '--');

type State = {
  /** Whether the screen has the layout of the picture. The whole table can be seen there, and is made smaller if necessary. */
  isShareLayout: boolean;
  tableWidth: number;
};

type Params = {
  zuheName: string;
  productsData: {jine: string; shouyilv: string}[];
  /** What all products yield together, as an amount and as a rate. */
  zuheShouyi: string;
  zuheShouyilv: string;
};

/** What a portfolio of gold-account products yields, to be shared as a picture. */
export class CalcResultPage extends BasePage<State, Params> {
  override pageTitle = '组合收益';
  override state: State = {isShareLayout: false, tableWidth: 0};

  private products = productsOf(this.getParam('productsData')) ?? [];
  private area = createRef<View>();
  private columns = createRef<ScrollView>();

  private clickShareBtn = () => {
    if (this.state.isShareLayout) {
      return;
    }
    this.columns.current?.scrollTo({x: 0, animated: false});
    this.setState({isShareLayout: true});
    const timer = setTimeout(() => captureView(this.area, this.finish), DRAW_MS);
    this.whenGone(() => clearTimeout(timer));
  };

  private finish = ({code, msg, path, height}: Parameters<Parameters<typeof captureView>[1]>[0]) => {
    this.setState({isShareLayout: false});
    if (!this.isStillHere()) {
      if (path) {
        deletePic(path);
      }
      return;
    }
    if (code === 0) {
      this.gotoPage('LongPicPreViewPage', {
        picUri: path,
        picHeight: height,
        title: '分享预览',
        useAnimate: true,
        showUserInfoCard: false,
      });
    } else {
      Toast.show(msg ?? '');
    }
  };

  override renderPage() {
    const {isShareLayout} = this.state;
    return (
      <View style={styles.page}>
        <ScrollView>
          <View ref={this.area} collapsable={false} style={styles.page}>
            <View style={[styles.bank, isShareLayout && styles.bankShared]}>
              <Image source={Images.ic_lanqiao_logo} />
              <Text style={styles.caption}>澜桥金账户产品组合</Text>
            </View>
            <View style={styles.result}>
              <Text style={styles.name}>{this.getParam('zuheName', '')}</Text>
              {this.renderTable()}
              <Text style={styles.note}>
                注：产品收益区间取自历史收益或业绩比较基准，历史业绩不代表未来预期，实际收益以投资情况为准，以上测算不作为业绩保证。
              </Text>
            </View>
            <View style={[styles.word, isShareLayout && styles.wordShared]}>
              <Image source={Images.ic_lanqiao_logo_word} />
            </View>
          </View>
        </ScrollView>
        <BottomButtonBar bottomBtnTxt="分享" bottomBtnBg="#3377ff" onClickBottom={this.clickShareBtn} />
      </View>
    );
  }

  private renderTable() {
    const {isShareLayout, tableWidth} = this.state;
    const height = ROW_HEIGHT * (this.products.length + 1);
    if (!isShareLayout) {
      return (
        <View style={styles.table}>
          {this.renderNames()}
          <LinearGradientView startColor="rgba(215, 215, 215, 0.28)" endColor="#FFFFFF" style={{width: 15, height}} />
          <ScrollView ref={this.columns} horizontal bounces={false} showsHorizontalScrollIndicator={false}>
            <View
              style={styles.table}
              onLayout={({nativeEvent}) => this.setState({tableWidth: nativeEvent.layout.width + PRODUCT_WIDTH})}
            >
              {this.renderColumns()}
            </View>
          </ScrollView>
        </View>
      );
    }
    const scale = Math.min(1, (windowWidth() - MARGIN) / tableWidth);
    return (
      // A view that is scaled down still takes its full height. Here it gets only the height that it needs.
      <View style={{height: height * scale}}>
        <View style={[styles.table, {width: tableWidth, transformOrigin: 'top left', transform: [{scale}]}]}>
          {this.renderNames()}
          {this.renderColumns()}
        </View>
      </View>
    );
  }

  private renderNames() {
    return (
      <View style={styles.names}>
        <Text style={[styles.cell, styles.heading, styles.centred]}>产品</Text>
        {this.products.map((_, i) => (
          <Text key={i} style={[styles.cell, styles.centred]}>
            产品{i + 1}
          </Text>
        ))}
      </View>
    );
  }

  private renderColumns() {
    const {products} = this;
    const whole = [styles.cell, styles.whole, {height: ROW_HEIGHT * products.length}];
    return (
      <>
        <Column title="金额(元)" values={products.map(({jine}) => translateCutRMB(jine))} />
        <Column title="年化收益率" values={products.map(({shouyilv}) => percent(shouyilv))} />
        <View>
          <Text style={[styles.cell, styles.heading]}>组合收益(元)</Text>
          <View style={whole}>
            <Text style={styles.total}>{translateCutRMB(this.getParam('zuheShouyi', ''))}</Text>
          </View>
        </View>
        <View style={styles.last}>
          <Text style={[styles.cell, styles.heading]}>组合收益率</Text>
          <View style={whole}>
            <Text style={styles.total}>{percent(this.getParam('zuheShouyilv', ''))}</Text>
          </View>
        </View>
      </>
    );
  }
}

const Column = ({title, values}: {title: string; values: string[]}) => (
  <View>
    <Text style={[styles.cell, styles.heading]}>{title}</Text>
    {values.map((value, i) => (
      <Text key={i} style={styles.cell}>
        {value}
      </Text>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F5},
  bank: {
    height: 52,
    marginBottom: 12,
    paddingHorizontal: MARGIN,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: Colors.white,
  },
  bankShared: {marginBottom: 1},
  caption: {fontSize: 16, color: Colors.black_262626},
  result: {backgroundColor: Colors.white},
  name: {padding: MARGIN, fontSize: 14, color: Colors.black_262626},
  table: {flexDirection: 'row'},
  names: {width: PRODUCT_WIDTH},
  cell: {
    height: ROW_HEIGHT,
    lineHeight: ROW_HEIGHT,
    paddingLeft: 16,
    fontSize: 14,
    textAlign: 'right',
    color: Colors.black_595959,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  heading: {fontSize: 12, color: Colors.gray_999999, backgroundColor: Colors.white_FAFAFA},
  centred: {paddingLeft: 0, textAlign: 'center'},
  // Without products this cell has no height, and its figure would lie on the heading.
  whole: {justifyContent: 'center', alignItems: 'flex-end', overflow: 'hidden'},
  total: {fontSize: 14, fontWeight: 'bold', color: Colors.black_595959},
  last: {marginRight: MARGIN},
  note: {padding: MARGIN, fontSize: 14, lineHeight: 22, color: Colors.gray_B3B3B3},
  word: {paddingVertical: 16, alignItems: 'center'},
  wordShared: {paddingTop: 0, backgroundColor: Colors.white},
});
