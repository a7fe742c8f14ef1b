import type {EChartsOption} from 'echarts';
import {StyleSheet, View} from 'react-native';
import {CustomEcharts} from '../../../commonView/CustomEcharts/CustomEcharts';
import {type CurvePoint, queryJijinZuheYejiBiaoxian} from '../../../core/api/portfolios';
import {Colors} from '../../../core/Colors';
import {parseDate, writeDate} from '../../../core/texts/dates';
import {type Figure, getColorByProfit, withDecimals} from '../../../core/texts/money';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {AssetSectionBase, SectionTitle} from './AssetSectionBase';
import {createCxfxEchartOptions} from './yieldCurve';

/** A chart of the portfolio's return beside the index. Above it stand both figures for the day that the user touches. */
export class ZuheShouyiSection extends AssetSectionBase {
  private points: CurvePoint[] = [];
  private option: EChartsOption = {};
  /** The day that the user has touched. It stays selected when the data is loaded again. */
  private date?: string;

  protected load = this.need(
    () => queryJijinZuheYejiBiaoxian(this.props.portfolio_code, 'day', 1),
    (curve) => {
      this.points = curve.data ?? [];
      this.option = createCxfxEchartOptions(this.points);
      this.changeToDataState(this.points.length > 0);
    },
    this.changeToFailState,
  );

  private point = ({type, dataIndex = -1}: {type: string; dataIndex?: number}) => {
    const date = this.points[dataIndex]?.date;
    if (type === 'showtip' && date && date !== this.date) {
      this.date = date;
      this.forceUpdate();
    }
  };

  override render() {
    const shown = this.points.find(({date}) => date === this.date) ?? this.points.at(-1);
    return (
      <View style={styles.section}>
        <View style={styles.top}>
          <SectionTitle title="组合收益" />
          {shown ? <Text style={styles.date}>{writeDate(parseDate(shown.date), 'yyyy年MM月dd日')}</Text> : null}
        </View>
        <View style={styles.line}>
          <Indicator color="#3377FF" label="基金组合收益: " value={shown?.total_profit_loss_rate} />
          <Indicator color="#FFBE00" label="沪深300: " value={shown?.index_data} />
        </View>
        {this.renderContentView('暂无数据')}
      </View>
    );
  }

  override renderHasDataView() {
    return (
      <View style={styles.chart}>
        <CustomEcharts option={this.option} height={250 * adjustScale} onPress={this.point} />
      </View>
    );
  }
}

const Indicator = ({color, label, value}: {color: string; label: string; value: Figure}) => (
  <View style={styles.indicator}>
    <View style={[styles.mark, {backgroundColor: color}]} />
    <Text style={styles.label}>{label}</Text>
    <Text style={[styles.label, {color: getColorByProfit(value, '#b2b7be')}]}>{withDecimals(value, '%')}</Text>
  </View>
);

const styles = StyleSheet.create({
  section: {marginTop: 10, backgroundColor: Colors.white},
  top: {paddingRight: 15, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  date: {fontSize: 12, color: Colors.gray_9FA9BA},
  line: {paddingHorizontal: 15, flexDirection: 'row', gap: 20},
  indicator: {flexDirection: 'row', alignItems: 'center'},
  mark: {width: 10, height: 3, marginRight: 6, borderRadius: 1.5},
  label: {fontSize: 12, color: Colors.gray_9FA9BA},
  chart: {width: '93%', marginTop: -30 * adjustScale, alignSelf: 'center', pointerEvents: 'box-none'} as object,
});
