import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {
  CustomerVisitTypeView,
  hasShares,
  TIME_SLOTS,
  VISIT_COLORS,
} from '../../commonView/people/CustomerVisitTypeView';
import {marketingClueBehaviorStat} from '../../core/api/marketing';
import type {NewsPreference} from '../../core/api/news';
import {queryVisitorClueAnalysis, type VisitorClueAnalysis} from '../../core/api/visitorProfile';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {PAGE_VENTARO_YXZS_XINGWEIDASHUJU} from '../../core/StatIds';
import {withDecimals} from '../../core/texts/money';
import {FirstLoading} from '../../tessara/FirstLoading';
import {FROM_LEFT_TO_RIGHT, LinearGradientView} from '../../tessara/LinearGradientView';
import {renderEmptyComponent} from '../../tessara/renderEmptyComponent';
import {REQUEST_STATE_REFRESH_FAILED, REQUEST_STATE_REQUEST_SUCCESS_WITHOUT_DATA} from '../../tessara/requestStates';
import {Text} from '../../tessara/Text';
import type {RecordTabProps} from './ClientMarketingRecord/recordTabs';

const CONTENT_TITLES = [
  '早报',
  '资讯',
  '市场分析',
  '基金诊断',
  '产品详情',
  '产品对比',
  '财富微店',
  '财富曲线',
  '打新日历',
];

/** Group titles that are too short to be clear. They get "资讯" in front. */
const SHORT_GROUPS = ['属性', '分类', '话题'];

const BAR_WIDTH = 180;

type State = {data: Partial<VisitorClueAnalysis>; hasFailed: boolean; isLoading: boolean};

/**
 * When and what visitors read. With `isIndustry` it's a screen about all of the manager's visitors. Otherwise it's a tab in the
 * record of one client or visitor.
 */
export class MAVisitorBigDataPage extends BasePage<State, {isIndustry: boolean}, Partial<RecordTabProps>> {
  private isIndustry = this.props.route !== undefined && this.getParam('isIndustry', false);

  override isPage = this.isIndustry;
  override pageTitle = this.props.route && '行为大数据';
  override state: State = {data: {}, hasFailed: false, isLoading: this.isIndustry || Boolean(this.props.visitorId)};

  private load = this.need<State['data']>(
    () => {
      const {visitorId} = this.props;
      return this.isIndustry ? marketingClueBehaviorStat() : visitorId && queryVisitorClueAnalysis(visitorId);
    },
    (data) => this.finish({data, hasFailed: false}),
    () => this.finish({hasFailed: true}),
  );

  override getPageName() {
    return this.isIndustry ? PAGE_VENTARO_YXZS_XINGWEIDASHUJU : '';
  }

  override componentDidMount() {
    super.componentDidMount();
    if (this.isIndustry) {
      this.refresh();
    }
  }

  refresh = () => {
    if (this.isIndustry || this.props.visitorId) {
      this.setState({isLoading: true});
    } else {
      this.finish({data: {}, hasFailed: false});
    }
    this.load();
  };

  private finish(change: Partial<State>) {
    this.props.refreshFinish?.();
    this.setState({...(change as State), isLoading: false});
  }

  override renderPage() {
    if (this.isIndustry) {
      return <ScrollView style={styles.page}>{this.renderSections()}</ScrollView>;
    }
    return this.renderSections();
  }

  private renderSections() {
    const {content_type_statistics, time_statistics, news_label_statistics = []} = this.state.data;
    return (
      <View style={styles.sections}>
        {this.isIndustry ? null : (
          <Section title="浏览内容分布">
            {hasShares(content_type_statistics) ? (
              <CustomerVisitTypeView
                type="clueAnalysis"
                data={content_type_statistics ?? {}}
                titleArray={CONTENT_TITLES}
                colorArray={VISIT_COLORS}
                contentHeight={286}
              />
            ) : (
              this.renderNoData()
            )}
          </Section>
        )}
        <Section title="线索时段分布">
          {hasShares(time_statistics) ? (
            <CustomerVisitTypeView
              type="time"
              data={time_statistics ?? {}}
              titleArray={TIME_SLOTS}
              colorArray={VISIT_COLORS.slice(0, TIME_SLOTS.length)}
              contentHeight={286}
            />
          ) : (
            this.renderNoData()
          )}
        </Section>
        <Section title={this.isIndustry ? '访客资讯偏好' : '资讯类型偏好'}>
          {news_label_statistics.length > 0
            ? news_label_statistics.map((group) => <Preferences key={group.type} {...group} />)
            : this.renderNoData()}
        </Section>
      </View>
    );
  }

  private renderNoData() {
    const {hasFailed, isLoading} = this.state;
    const state = hasFailed ? REQUEST_STATE_REFRESH_FAILED : REQUEST_STATE_REQUEST_SUCCESS_WITHOUT_DATA;
    return (
      <View style={styles.empty}>
        {isLoading ? <FirstLoading /> : renderEmptyComponent(state, '暂无数据', null, this.refresh)}
      </View>
    );
  }
}

const Section = ({title, children}: {title: string; children: ReactNode}) => (
  <View>
    <Text style={styles.title}>{title}</Text>
    <View style={styles.card}>{children}</View>
  </View>
);

const Preferences = ({type, statistics}: NewsPreference) => (
  <View style={styles.group}>
    <Text style={styles.groupTitle}>{SHORT_GROUPS.includes(type) ? `资讯${type}` : type}</Text>
    {(statistics ?? []).map(({name, ratio}, i) => (
      <View key={i} style={styles.entry}>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
        {ratio > 0 ? (
          <LinearGradientView
            startColor={Colors.blue_09A8FC}
            endColor={Colors.blue_1E82FF}
            gradientDirection={FROM_LEFT_TO_RIGHT}
            style={{width: (BAR_WIDTH * ratio) / 100, height: 14}}
          />
        ) : null}
        <Text style={styles.value}>{ratio === 0 ? '0' : withDecimals(ratio, '%')}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  sections: {paddingHorizontal: 10, paddingBottom: 24},
  title: {paddingTop: 16, paddingBottom: 10, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  card: {borderRadius: 8, overflow: 'hidden', backgroundColor: Colors.white},
  empty: {height: 286},
  group: {paddingHorizontal: 12, paddingVertical: 14, gap: 10},
  groupTitle: {fontSize: 14, fontWeight: '500', color: Colors.black_262626},
  entry: {flexDirection: 'row', alignItems: 'center'},
  name: {width: 60, marginRight: 8, fontSize: 12, color: Colors.gray_9FA9BA},
  value: {marginLeft: 6, fontSize: 12, color: Colors.black_595959},
});
