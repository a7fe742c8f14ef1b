import type {ComponentProps} from 'react';
import {DeviceEventEmitter, type EmitterSubscription, Image, ScrollView, StyleSheet, View} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {ORG_POWER_CHANGE} from '../../../core/EventNames';
import {hasFuncPermission} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {type ProductType, ProductTypes} from '../../../core/ProductTypes';
import {onePx, statusBarHeight, windowWidth} from '../../../core/ScreenMetrics';
import {ID_BOTTOM, ID_CHENGJIAO, ID_JINZHANGHU, PAGE_VENTARO_CHANPIN} from '../../../core/StatIds';
import {Text} from '../../../tessara/Text';
import {EntryGrid} from '../EntryGrid';
import {FeatureCard} from './FeatureCard';
import {IssuePager} from './IssuePager';
import {BankYieldChart, FundCountChart, FundScaleChart, FundTypeShareChart} from './MarketCharts';

/** The data tab: the way to products of every kind, and how their market does. */
export class ProductPage extends BasePage {
  // The tab bar counts the tabs that are opened.
  override isPage = false;

  private permissions?: EmitterSubscription;

  override componentDidMount() {
    super.componentDidMount();
    this.permissions = DeviceEventEmitter.addListener(ORG_POWER_CHANGE, () => this.forceUpdate());
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.permissions?.remove();
  }

  override getPageName() {
    return PAGE_VENTARO_CHANPIN;
  }

  private openType({toolPage, needLogin, eventId}: ProductType) {
    this.gotoPage(toolPage, null, needLogin);
    this.postEvent(eventId);
  }

  private entries = ProductTypes.map((type) => ({
    title: type.toolName,
    icon: type.toolIcon,
    isFirstOpenKey: type.isFirstOpenKey,
    onPress: () => this.openType(type),
  }));

  private openDeals = () => {
    this.gotoPage('ChengJiaoYiXiangPage', null, true);
    this.postEvent(ID_CHENGJIAO);
  };

  private openCalculator = () => {
    this.postEvent(ID_JINZHANGHU);
    this.gotoPage('GlodAccountCalcPage');
  };

  private countEnd: ComponentProps<typeof ScrollView>['onMomentumScrollEnd'] = ({nativeEvent}) => {
    const {contentOffset, layoutMeasurement, contentSize} = nativeEvent;
    if (Math.floor(contentOffset.y + layoutMeasurement.height) >= Math.floor(contentSize.height)) {
      this.postEvent(ID_BOTTOM);
    }
  };

  override renderPage() {
    return (
      <View style={styles.page}>
        <View style={styles.bar}>
          <Text style={styles.title}>数据</Text>
        </View>
        <ScrollView showsVerticalScrollIndicator={false} onMomentumScrollEnd={this.countEnd}>
          <EntryGrid entries={this.entries} />
          <Image source={Images.chanpin_fengexian} style={styles.separator} />
          <FeatureCard
            background={Images.product_cjyx_bg}
            title="成交意向"
            subtitle="洞察潜在客户的成交意向"
            onPress={this.openDeals}
          />
          {hasFuncPermission('YCZH') ? (
            <FeatureCard
              background={Images.product_jzh_bg}
              title="金账户模拟计算器"
              subtitle="组合收益、组合收益率计算"
              onPress={this.openCalculator}
            />
          ) : null}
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
    height: 44 + statusBarHeight,
    paddingTop: statusBarHeight,
    paddingLeft: 16,
    justifyContent: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  title: {fontSize: 24, fontWeight: 'bold', color: Colors.black_262626},
  separator: {width: windowWidth, height: 20},
});
