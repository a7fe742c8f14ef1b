/*
 * Draws the cards for a client's holdings: one for a fund, one for a periodic plan. Both pass raw
 * server values to the figure components, which format them, and put '--' where a date or count is
 * missing. A tap is first reported to the statistics, if the card was given a page id, and then
 * opens the detail page.
 */
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WordTag} from '../../../commonView/labels/WordTag';
import type {DtPlanOverview, PortfolioFundAsset} from '../../../core/api/portfolios';
import {postEvent} from '../../../core/api/statistics';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {type Navigation, openers} from '../../../core/navigation';
import {ID_DINGTOU, ID_JIJIN} from '../../../core/StatIds';
import {asWritten} from '../../../core/texts/money';
import {getTimeToDate} from '../../../core/texts/relativeTimes';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {openDingtouPlanPage, openFundAssetsPage} from '../open';
import {AssetFigure, HeldFigure, ProfitFigure, RateFigure} from './AssetFigure';

/**
 * Keyed by a fund's `is_auto`. The type is partial because other codes may come, and a fund with
 * such a code simply gets no tag.
 */
const TAGS: Partial<Record<string, {text: string; color: string; ground: string}>> = {
  Y: {text: '定投', color: '#3377FF', ground: '#F0F7FF'},
  M: {text: '认购期', color: '#E93030', ground: '#FFF2F0'},
};

/**
 * What both cards need to open a page about the right client.
 */
type OfClient = {
  navigation?: Navigation;
  client_id: Id;
  /** The page for which the statistics count the taps. Without it they aren't counted. */
  pageId?: string;
};

type FundProps = OfClient & {fund: PortfolioFundAsset; zuhe_code: string};

/** A fund that a client holds. */
export const FundAssetCard = ({fund, navigation, zuhe_code, client_id, pageId}: FundProps) => {
  const {fund_code, fund_name, price_date, is_auto} = fund;
  // A missing `is_auto` is looked up as an empty key, which has no entry here.
  const tag = TAGS[is_auto ?? ''];
  // Cuts the first five characters, so a date written as 2024-03-15 leaves 03-15. If nothing is
  // left, the card shows '--' instead of the day of the update.
  const day = getTimeToDate(price_date).slice(5);
  const open = () => {
    if (pageId) {
      postEvent(ID_JIJIN, pageId);
    }
    // The last argument is true for just those funds that carry the 认购期 tag, so the page opened
    // and the tag depend on the same code.
    openFundAssetsPage(openers(navigation).push, fund_code, fund_name, zuhe_code, client_id, is_auto === 'M');
  };
  // The outer figures align to the card's edges, while the middle one keeps the default, centred.
  return (
    <TouchableOpacity style={styles.card} activeOpacity={0.9} accessibilityRole="link" onPress={open}>
      <View style={styles.top}>
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={1}>
            {fund_name}
          </Text>
          <View style={styles.line}>
            <Text style={styles.note}>{day ? `${day}更新` : '--'}</Text>
            {tag ? <WordTag {...tag} /> : null}
          </View>
        </View>
        <Image source={Images.gray_right_arrow} />
      </View>
      <View style={styles.line}>
        <HeldFigure label="持仓金额" amount={fund.position_assets} align="flex-start" />
        <ProfitFigure label="持仓收益" amount={fund.float_profit} />
        <RateFigure label="持仓收益率" amount={fund.float_proportion} align="flex-end" />
      </View>
    </TouchableOpacity>
  );
};

/** A client's plan to buy a fund periodically. */
export const DtPlanCard = ({plan, navigation, client_id, pageId}: OfClient & {plan: DtPlanOverview}) => {
  const {fund_code, fund_name, fund_type, periods, cost, invest_start_date, invest_end_date} = plan;
  const open = () => {
    if (pageId) {
      postEvent(ID_DINGTOU, pageId);
    }
    openDingtouPlanPage(navigation, fund_code, fund_name, fund_type, client_id);
  };
  // `??` keeps a count of 0 periods visible and replaces only a missing one. The dates use `||`,
  // so an empty text becomes '--' as well.
  return (
    <TouchableOpacity style={styles.card} activeOpacity={0.9} accessibilityRole="link" onPress={open}>
      <View style={styles.top}>
        <Text style={[styles.name, styles.texts]} numberOfLines={1}>
          {fund_name}
        </Text>
        <Image source={Images.gray_right_arrow} />
      </View>
      <View style={styles.line}>
        <AssetFigure value={periods ?? '--'} label="已定投期数" align="flex-start" />
        <AssetFigure value={asWritten(cost)} label="已定投成本" align="flex-end" />
      </View>
      <Text style={styles.period}>
        定投起止日: {invest_start_date || '--'} ~ {invest_end_date || '--'}
      </Text>
    </TouchableOpacity>
  );
};

/**
 * `texts` takes the free width in both cards, which keeps the arrow at the right edge and makes a
 * long name end in an ellipsis.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: 15,
    marginTop: 10,
    marginBottom: 5,
    padding: 14,
    gap: 14,
    borderRadius: 8,
    backgroundColor: Colors.white,
    boxShadow: '0 1px 8px #00000012',
  },
  top: {flexDirection: 'row', alignItems: 'center', gap: 8},
  texts: {flex: 1, gap: 6},
  name: {fontSize: 16, color: Colors.black_262626},
  line: {flexDirection: 'row', alignItems: 'center', gap: 8},
  note: {fontSize: 12, color: Colors.gray_B3B3B3},
  period: {
    paddingTop: 10,
    fontSize: 12,
    color: Colors.gray_9FA9BA,
    borderTopWidth: onePx,
    borderTopColor: Colors.gray_EBEBEB,
  },
});
