import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {openBrowserPage} from '../../../commonView/BrowserPage/openBrowserPage';
import {type PortfolioFundAsset, queryJijinZichanList} from '../../../core/api/portfolios';
import {Colors} from '../../../core/Colors';
import {getH5Url} from '../../../core/environment';
import {Images} from '../../../core/Images';
import {ID_JIJIN, PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN} from '../../../core/StatIds';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {FundAssetCard} from './AssetCards';
import {AssetSectionBase, SectionTitle} from './AssetSectionBase';

/** The first five funds that the client holds. */
export class JijinZichanSection extends AssetSectionBase {
  private funds: PortfolioFundAsset[] = [];

  protected load = this.need(
    () => queryJijinZichanList(this.props.portfolio_code, 1, 5, 'Y'),
    (funds) => {
      this.funds = funds;
      this.changeToDataState(funds.length > 0);
    },
    this.changeToFailState,
  );

  private showAll = () => {
    const {portfolio_code, client_id} = this.props;
    this.postEvent(ID_JIJIN, PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN);
    this.push('AllJjzcPage', {zuhe_code: portfolio_code, client_id});
  };

  private openPortfolio = () =>
    openBrowserPage(this.push, getH5Url('fundcombination', {code: this.props.portfolio_code}));

  override render() {
    return (
      <View style={styles.section}>
        <SectionTitle title="基金资产" onPress={this.showAll} />
        {this.renderContentView('暂无持仓资产')}
      </View>
    );
  }

  override renderHasDataView() {
    const {navigation, portfolio_code, client_id} = this.props;
    return (
      <>
        <TouchableOpacity style={styles.portfolio} accessibilityRole="link" onPress={this.openPortfolio}>
          <Text style={styles.text}>查看资产组合</Text>
          <Image source={Images.gray_right_arrow} />
        </TouchableOpacity>
        {this.funds.map((fund) => (
          <FundAssetCard
            key={fund.fund_code}
            fund={fund}
            navigation={navigation}
            zuhe_code={portfolio_code}
            client_id={client_id}
            pageId={PAGE_VENTARO_KEHU_KEHUXIANGQING_ZICHAN}
          />
        ))}
      </>
    );
  }
}

const styles = StyleSheet.create({
  section: {marginTop: 10, paddingBottom: 12, backgroundColor: Colors.white},
  portfolio: {
    height: 44,
    marginHorizontal: 15,
    paddingHorizontal: 14,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: 8,
    borderWidth: onePx,
    borderColor: Colors.gray_E1E3EC,
  },
  text: {fontSize: 14, color: Colors.black_262626},
});
