import {Image, type ImageSourcePropType, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {WordTag} from '../../commonView/labels/WordTag';
import {deleteFundAssets, type FundAssetDetail, queryFundAssetsDetail} from '../../core/api/portfolios';
import {postEvent} from '../../core/api/statistics';
import {deleting} from '../../core/asking/afterLost';
import {askBlocking} from '../../core/asking/askBlocking';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {MSG_REFRESH_CLIENT_DETAIL} from '../../core/EventNames';
import {getH5Url} from '../../core/environment';
import {raiseEvent} from '../../core/events';
import {isLogin} from '../../core/GlobalData';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {filterSignCode} from '../../core/products/ProductContrastData';
import {jumpFundDetail, jumpFundZhenDuan} from '../../core/products/productDetails';
import {ID_KEHUJIJIN, PAGE_VENTARO_ZHENDUAN} from '../../core/StatIds';
import {getNonZeroStr, translateValueToShow} from '../../core/texts/money';
import {getTimeToDate} from '../../core/texts/relativeTimes';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {ActionRow} from './ActionRow';
import {AssetFigure, HeldFigure, RateFigure} from './ClientAssetsTab/AssetFigure';
import {MAX_PLANS} from './ClientAssetsTab/DingtouPlanSection';
import {openDingtouPlanPage} from './open';
import {withPortfolio} from './withPortfolio';

type Params = {
  client_id: Id;
  zuhe_code: string;
  fund_code: string;
  fund_name: string;
  /** Whether the fund is still in its subscription period. */
  isNew: boolean;
};

/** One fund that a client holds, and all that can be done with it. */
class FundAssets extends BasePage<{fund?: FundAssetDetail}, Params> {
  override pageTitle = '基金资产';
  override state: {fund?: FundAssetDetail} = {};

  private fund_code = filterSignCode(String(this.getParam('fund_code', '')));
  private zuhe_code = this.getParam('zuhe_code', '');
  private client_id = this.getParam('client_id', '');
  private isNew = this.getParam('isNew', false);

  /** What the user has asked for before the fund's record had come. It runs when the record is there. */
  private wanted?: () => void;

  private load = this.need(
    () => this.zuhe_code && this.fund_code && queryFundAssetsDetail(this.zuhe_code, this.fund_code),
    (fund) => this.setState({fund}, this.stopWaiting()),
    ({data}) => this.stopWaiting() && Toast.show(data),
  );

  private stopWaiting() {
    const {wanted} = this;
    this.wanted = undefined;
    this.hideLoading();
    return wanted;
  }

  override getCustomDialogProps() {
    return {rightBtnColor: Colors.red_FF3D33};
  }

  override componentDidMount() {
    super.componentDidMount();
    if (this.zuhe_code && this.fund_code) {
      this.showLoading();
      this.load();
    }
  }

  /** The user may have bought, sold or planned something on another screen. */
  override onResume(isInit: boolean) {
    if (!isInit && isLogin()) {
      this.load();
    }
  }

  /** Runs `act` as soon as the fund's record has come. Only the record tells what can be traded and planned. */
  private withFund(act: () => void) {
    if (this.state.fund) {
      act();
      return;
    }
    this.wanted = () => this.isStillHere() && act();
    this.showLoading();
    this.load();
  }

  private get fund_name() {
    return this.getParam('fund_name', '') || this.state.fund?.product_abbreviation || '';
  }

  private get fundType() {
    return this.state.fund?.is_hb === 'Y' ? '货币' : '非货币';
  }

  private openDetail = () =>
    this.withFund(() => jumpFundDetail(this.push, this.fundType, this.fund_code, this.fund_name));

  private trade(service: 'jiacang' | 'shuhui') {
    const params = {
      code: this.zuhe_code,
      service,
      fund_code: this.state.fund?.qrk_code,
      fund_name: this.fund_name,
    };
    openBrowserPage(this.push, getH5Url('fundcombination/newhold', params));
  }

  private openPlans = () => {
    const {is_hb, has_fix_invest, fix_invest_size = 0} = this.state.fund ?? {};
    if (is_hb === 'Y') {
      return;
    }
    if (has_fix_invest !== 'Y' && fix_invest_size >= MAX_PLANS) {
      Toast.show('最多为客户添加6个进行中的定投计划');
    } else {
      openDingtouPlanPage(this.props.navigation, this.fund_code, this.fund_name, this.fundType, this.client_id);
    }
  };

  private tellChange = () => raiseEvent(MSG_REFRESH_CLIENT_DETAIL, this.client_id);

  private delete = () =>
    this.showTwoBtnDialog('提示', '确定删除该基金持仓及全部相关记录?', '取消', '确定', null, () =>
      askBlocking(
        this,
        () => deleting(deleteFundAssets(this.zuhe_code, this.fund_code), this.tellChange),
        () => {
          this.tellChange();
          Toast.show('基金删除成功');
          this.closePage();
        },
      ),
    );

  private openRecords = (pageIndex: number) =>
    this.push('ClientTransListPage', {
      portfolio_code: this.zuhe_code,
      code: this.fund_code,
      pageIndex,
      title: this.fund_name,
    });

  private openPlanRecords = () => {
    const {client_id, fund_code} = this;
    openBrowserPage(this.push, getH5Url('fixedcalculator/singlefundfixedrecord', {client_id, fund_code}));
  };

  private openNews = () =>
    this.push('PublicOpinionFundPage', {selfPickList: [{code: this.fund_code, name: this.fund_name}]});

  private diagnose = () => {
    postEvent(PAGE_VENTARO_ZHENDUAN, '');
    postEvent(ID_KEHUJIJIN, PAGE_VENTARO_ZHENDUAN);
    this.withFund(() => jumpFundZhenDuan(this.push, this.fundType, this.fund_code));
  };

  override renderPage() {
    if (!this.zuhe_code || !this.fund_code) {
      return renderEmptyComponent();
    }
    const {fund} = this.state;
    const isUnknown = fund !== undefined && !fund.qrk_code;
    return (
      <ScrollView style={styles.page}>
        {this.renderFund()}
        <ActionRow
          actions={[
            {
              label: '加仓',
              icon: Images.ic_jiacang,
              disabled: isUnknown,
              onPress: () => this.withFund(() => this.trade('jiacang')),
            },
            {
              label: '赎回',
              icon: Images.ic_shuhui,
              disabled: isUnknown || this.isNew,
              onPress: () => this.withFund(() => this.trade('shuhui')),
            },
            {
              label: '定投',
              icon: Images.ic_dingtou,
              // Plans are the client's. A web page may know only the portfolio.
              disabled: fund?.is_hb === 'Y' || this.isNew || !this.client_id,
              onPress: () => this.withFund(this.openPlans),
            },
            {
              label: '删除',
              icon: Images.ic_delete,
              onPress: this.delete,
            },
          ]}
        />
        <View style={styles.band} />
        <View style={styles.tiles}>
          <Tile title="交易记录" icon={Images.ic_jiaoyi_jilu} onPress={() => this.openRecords(0)} />
          <Tile title="分红记录" icon={Images.ic_fenhong_jilu} onPress={() => this.openRecords(1)} />
          {this.client_id ? (
            <Tile title="定投记录" icon={Images.ic_dingtou_jilu} onPress={this.openPlanRecords} />
          ) : null}
        </View>
        <View style={styles.tiles}>
          <Tile title="基金舆情" note="点击查看基金舆情资讯" icon={Images.ic_jijin_yuqing} onPress={this.openNews} />
          <Tile title="基金诊断" note="点击查看基金诊断详情" icon={Images.ic_jijin_zhenduan} onPress={this.diagnose} />
        </View>
      </ScrollView>
    );
  }

  private renderFund() {
    const {fund = {}} = this.state;
    const {classification = ''} = fund;
    const day = getTimeToDate(fund.date).slice(5);
    const profit = translateValueToShow(fund.holding_profit_loss);
    return (
      <>
        <TouchableOpacity style={styles.fund} accessibilityRole="link" onPress={this.openDetail}>
          <View style={styles.texts}>
            <Text style={styles.name} numberOfLines={1}>
              {fund.product_abbreviation || this.fund_name || '--'}
            </Text>
            <View style={styles.line}>
              <Text style={styles.note}>({fund.qrk_code || '--'})</Text>
              {classification.length > 2 ? <WordTag text={classification.slice(0, -2)} /> : null}
            </View>
          </View>
          <Text style={styles.note}>基金详情</Text>
          <Image source={Images.yxzs_yxzs_right_arrow} />
        </TouchableOpacity>
        <View style={styles.figures}>
          <HeldFigure label="持仓金额" amount={fund.holding_value} />
          <AssetFigure value={profit.toValue} label={`持仓收益(${profit.unit})`} color={profit.showColor} />
          <RateFigure label="持仓收益率" amount={fund.float_proportion} />
        </View>
        <View style={styles.shares}>
          <Text style={styles.note}>持仓份额(份): {getNonZeroStr(fund.holding_number)}</Text>
          <Text style={styles.note}>
            最新价{day ? `(${day})` : ''}: {getNonZeroStr(fund.latest_price, 4)}
          </Text>
        </View>
      </>
    );
  }
}

export const FundAssetsPage = withPortfolio(FundAssets);

type TileProps = {title: string; note?: string; icon: ImageSourcePropType; onPress: () => void};

const Tile = ({title, note = '点击查看详情', icon, onPress}: TileProps) => (
  <TouchableOpacity style={styles.tile} accessibilityRole="link" onPress={onPress}>
    <Image source={icon} style={styles.icon} />
    <Text style={styles.tileTitle}>{title}</Text>
    <Text style={styles.tileNote}>{note}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  fund: {padding: 16, flexDirection: 'row', alignItems: 'center', gap: 6},
  texts: {flex: 1, gap: 6},
  name: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  figures: {paddingHorizontal: 8, paddingBottom: 16, flexDirection: 'row'},
  shares: {
    marginHorizontal: 16,
    marginBottom: 14,
    paddingVertical: 10,
    paddingHorizontal: 12,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 4,
    justifyContent: 'space-between',
    borderRadius: 4,
    backgroundColor: Colors.gray_F5F5F7,
  },
  band: {height: 8, backgroundColor: Colors.gray_F5F5F7},
  tiles: {paddingTop: 12, paddingHorizontal: 16, flexDirection: 'row', gap: 10},
  tile: {
    flex: 1,
    paddingVertical: 12,
    paddingHorizontal: 10,
    gap: 6,
    borderRadius: 8,
    backgroundColor: Colors.gray_F5F5F7,
  },
  icon: {width: 28, height: 28, resizeMode: 'contain'},
  tileTitle: {fontSize: 14, fontWeight: '500', color: Colors.black_262626},
  tileNote: {fontSize: 11, color: Colors.gray_9FA9BA},
});
