import type {EChartsOption} from 'echarts';
import {type ReactNode, useMemo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {CustomEcharts} from '../../../commonView/CustomEcharts/CustomEcharts';
import {
  CustomerVisitTypeView,
  hasShares,
  TIME_SLOTS,
  VISIT_COLORS,
} from '../../../commonView/people/CustomerVisitTypeView';
import type {VisitorAnalysis} from '../../../core/api/clients';
import type {NewsPreference} from '../../../core/api/news';
import {Colors} from '../../../core/Colors';
import {FirstLoading} from '../../../tessara/FirstLoading';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Text} from '../../../tessara/Text';
import {ViewPager} from '../../../tessara/ViewPager';

const TYPE_TITLES = ['早报', '资讯', '市场分析', '产品分析', '产品详情页', '产品对比', 'AI名片', '财富管理'];
const TYPE_COLORS = [...VISIT_COLORS.slice(0, 7), '#FFF000'];

type Trend = NonNullable<VisitorAnalysis['visitTrend']>;

type Props = {
  visitData: NewsPreference[];
  visitTypeData?: VisitorAnalysis['visitTypeStatistics'];
  visitTimeData?: VisitorAnalysis['visitTimeStatistics'];
  visitTrendData?: Trend;
  isLoading: boolean;
};

/** Charts of what a visitor reads, and when. */
export const DetailCharsContentView = ({visitData, visitTypeData, visitTimeData, visitTrendData, isLoading}: Props) => (
  <>
    <ChartTitle title="浏览类型分布" />
    {hasShares(visitTypeData) ? (
      <CustomerVisitTypeView
        type="type"
        data={visitTypeData ?? {}}
        titleArray={TYPE_TITLES}
        colorArray={TYPE_COLORS}
        contentHeight={286}
      />
    ) : (
      <NoRing isLoading={isLoading} />
    )}
    <ChartTitle title="浏览时段分布" />
    {hasShares(visitTimeData) ? (
      <CustomerVisitTypeView
        type="time"
        data={visitTimeData ?? {}}
        titleArray={TIME_SLOTS}
        colorArray={VISIT_COLORS.slice(0, TIME_SLOTS.length)}
        contentHeight={246}
      />
    ) : (
      <NoRing isLoading={isLoading} />
    )}
    {visitData.length > 0 ? <NewsRings groups={visitData} /> : null}
    <ChartTitle title="近十日浏览走势 (次)" />
    <BrowseTrendBarChart data={visitTrendData} />
  </>
);

const NoRing = ({isLoading}: {isLoading: boolean}) => (
  <View style={styles.noRing}>{isLoading ? <FirstLoading /> : renderEmptyComponent(null, '暂无数据')}</View>
);

export const ChartTitle = ({title}: {title: string}) => (
  <View style={styles.title}>
    <View style={styles.mark} />
    <Text style={styles.titleText}>{title}</Text>
  </View>
);

const NewsRings = ({groups}: {groups: NewsPreference[]}) => {
  const [shown, setShown] = useState(0);
  return (
    <View>
      <View style={styles.pager}>
        <ViewPager onPageSelected={setShown}>{groups.map(renderRing)}</ViewPager>
      </View>
      <View style={styles.dots}>
        {groups.map(({type}, i) => (
          <View key={type} style={[styles.dot, i === shown && styles.selected]} />
        ))}
      </View>
    </View>
  );
};

const renderRing = ({type, statistics}: NewsPreference): ReactNode => (
  <View key={type}>
    <ChartTitle title={`软文线索分布-按${type}`} />
    {statistics.length > 0 ? (
      <CustomerVisitTypeView
        type="analysis"
        data={statistics.map(({ratio}) => ratio)}
        titleArray={statistics.map(({name}) => name)}
        colorArray={statistics.map((_entry, i) => TYPE_COLORS[i % TYPE_COLORS.length] ?? '')}
        contentHeight={286}
      />
    ) : (
      renderEmptyComponent(null, '暂无数据')
    )}
  </View>
);

const axis = {
  axisLabel: {show: true, color: '#9FA9BA'},
  axisLine: {lineStyle: {color: '#E4E4E4', width: 0.5}},
};

/** How often a visitor came on each of the last days. */
const BrowseTrendBarChart = ({data = []}: {data?: Trend}) => {
  const option = useMemo(
    (): EChartsOption => ({
      color: ['#0077FF'],
      xAxis: {type: 'category', data: data.map(({date}) => date), ...axis},
      yAxis: {
        type: 'value',
        minInterval: 1,
        ...axis,
        splitLine: {show: true, lineStyle: {color: '#F4F4F4', width: 0.5}},
      },
      series: [
        {
          type: 'bar',
          barWidth: 10,
          label: {show: true, position: 'top', color: '#323232'},
          data: data.map(({visitCount}) => visitCount || 0),
        },
      ],
    }),
    [data],
  );
  return (
    <View style={styles.trend}>
      <CustomEcharts option={option} height={280} />
    </View>
  );
};

const styles = StyleSheet.create({
  title: {height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 8},
  mark: {width: 3, height: 14, borderRadius: 1.5, backgroundColor: Colors.blue_3377FF},
  titleText: {fontSize: 15, fontWeight: 'bold', color: Colors.black_262626},
  pager: {height: 330},
  dots: {height: 20, flexDirection: 'row', justifyContent: 'center', gap: 6},
  dot: {width: 6, height: 6, borderRadius: 3, backgroundColor: '#E2E4EA'},
  selected: {backgroundColor: '#1379FF'},
  noRing: {height: 246},
  trend: {height: 300, paddingHorizontal: 15},
});
