/*
 * Draws the data tab as one scrolling column: a grid of product entries, two cards that open
 * tools, and the market charts. The page itself holds no state; the calculator's card and the
 * charts look after their own permission and data, and can appear later than the rest. What
 * remains here is navigation, along with a statistics event for each press and for reaching the
 * bottom.
 */
import type {ComponentProps} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {ID_BOTTOM, ID_CHENGJIAO, ID_JINZHANGHU, PAGE_VENTARO_CHANPIN} from '../../../core/StatIds';
import {BelowStatusBar} from '../../../tessara/BelowStatusBar';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {EntryGrid} from '../EntryGrid';
import {type ProductType, ProductTypes} from '../ProductTypes';
import {BankYieldChart} from './BankYieldChart';
import {GoldAccountCard} from './GoldAccountCard';
import {IssuePager} from './IssuePager';
import {FundCountChart, FundScaleChart, FundTypeShareChart} from './MarketCharts';
import {renderFuncItem} from './renderFuncItem';

/** The data tab: buttons for every kind of product, and charts of the market. */
export class ProductPage extends BasePage {
  // The tab bar counts the page views of the tabs.
  override isPage = false;

  override getPageName() {
    return PAGE_VENTARO_CHANPIN;
  }

  /**
   * The product type itself says which page to open, whether a login is needed and which event to
   * send, so a new entry in `ProductTypes` needs no change here.
   */
  private openType({toolPage, needLogin, eventId}: ProductType) {
    this.gotoPage(toolPage, null, needLogin);
    this.postEvent(eventId);
  }

  /**
   * Built once per page, so the grid gets the same array at every render. `openType` is on the
   * prototype and is called only on a press, so the order of the fields doesn't matter to it.
   */
  private entries = ProductTypes.map((type) => ({
    title: type.toolName,
    icon: type.toolIcon,
    isFirstOpenKey: type.isFirstOpenKey,
    onPress: () => this.openType(type),
  }));

  private openDeals = () => {
    // The third argument is the one that `openType` fills with `needLogin`. The calculator below
    // is opened without it.
    this.gotoPage('ChengJiaoYiXiangPage', null, true);
    this.postEvent(ID_CHENGJIAO);
  };

  private openCalculator = () => {
    this.postEvent(ID_JINZHANGHU);
    this.gotoPage('GlodAccountCalcPage');
  };

  /**
   * Runs when the momentum of a scroll ends, not during the scroll. Each such stop at the bottom
   * sends the event again.
   */
  private contentViewScroll: ComponentProps<typeof ScrollView>['onMomentumScrollEnd'] = ({nativeEvent}) => {
    const {contentOffset, layoutMeasurement, contentSize} = nativeEvent;
    // Both sides are rounded down because positions can be fractions of a point. An offset of
    // 800.4 and a height of 600 give 1400.4, which is short of a content height of 1400.7, yet
    // both become 1400 and count as the bottom.
    if (Math.floor(contentOffset.y + layoutMeasurement.height) >= Math.floor(contentSize.height)) {
      this.postEvent(ID_BOTTOM);
    }
  };

  override renderPage() {
    return (
      <View style={styles.page}>
        <BelowStatusBar height={44} style={styles.bar}>
          <Text style={styles.title}>数据</Text>
        </BelowStatusBar>
        <ScrollView showsVerticalScrollIndicator={false} onMomentumScrollEnd={this.contentViewScroll}>
          <EntryGrid entries={this.entries} />
          <Image source={Images.chanpin_fengexian} style={styles.separator} />
          {renderFuncItem(Images.product_cjyx_bg, '成交意向', '洞察潜在客户的成交意向', this.openDeals)}
          <GoldAccountCard onPress={this.openCalculator} />
          <BankYieldChart />
          <IssuePager />
          <FundTypeShareChart />
          <FundScaleChart />
          <FundCountChart />
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F5},
  bar: {
    paddingLeft: 16,
    justifyContent: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  title: {fontSize: 24, fontWeight: 'bold', color: Colors.black_262626},
  separator: {width: '100%', height: 20},
});
