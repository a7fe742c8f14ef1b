import {createRef} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {openBrowserPage} from '../../../commonView/BrowserPage/openBrowserPage';
import {
  marketingVisitorInfo,
  marketingVisitorRecord,
  type VisitorAnalysis,
  type VisitRecord,
} from '../../../core/api/clients';
import {type NewsPreference, queryNewsAnalysis} from '../../../core/api/news';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {type Id, isSameId} from '../../../core/ids';
import {PageView} from '../../../core/PageView';
import {watchPeople} from '../../../core/people/people';
import {sectionsBy} from '../../../core/texts/sectionsBy';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {countReceived} from '../../../tessara/countReceived';
import {Icon} from '../../../tessara/Icon';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ChartTitle, DetailCharsContentView} from './DetailCharsContentView';
import {VisitorInfoHeader} from './VisitorInfoHeader';

/** Adds the page's version to its address, as the last parameter. */
const withVersion = (address: string, versionId?: Id) =>
  versionId ? `${address}${address.includes('?') ? '&' : '?'}${versionId}` : address;

type Props = {visitorId: Id; clickItem?: () => void; hideCustomerInfo?: boolean};

/** `hasFailed`: the servers couldn't say who the visitor is. */
type State = {info?: VisitorAnalysis; news: NewsPreference[]; hasFailed: boolean};

/** What one visitor has read, with charts of the kinds and times. */
export class CustomerBrowseRecord extends PageView<State, object, Props> {
  override isPage = false;
  override state: State = {news: [], hasFailed: false};

  private loadNews = this.need(
    () => this.props.visitorId && queryNewsAnalysis(this.props.visitorId),
    (news) => this.setState({news}),
    ({data}) => Toast.show(data),
  );
  private list = createRef<CommonListView<VisitRecord>>();
  /** The servers send it with each page, and want it back when they are asked for the next one. */
  private token?: string;

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(
      watchPeople((change) => {
        if (change.type === 'renamed' && isSameId(change.visitor_id, this.props.visitorId)) {
          this.setState(({info}) => ({info: {...info, remarkName: change.remark_name}}));
        }
      }),
    );
    this.loadNews();
  }

  private request: ListRequest<VisitRecord> = async (page, size, done) => {
    const {visitorId} = this.props;
    if (!visitorId) {
      done(true, []);
      return;
    }
    const [info, answer] = await Promise.all([
      page === 0 ? marketingVisitorInfo(visitorId) : undefined,
      marketingVisitorRecord(visitorId, page === 0 ? '' : this.token, page + 1, size),
    ]);
    const hasFailed = info?.isSucc === false && !this.state.info;
    const records = (answer.isSucc && answer.data.visitRecords) || [];
    const days = sectionsBy(records, ({date}) => date);
    if (!done(answer.isSucc && !hasFailed, days, countReceived(records))) {
      return;
    }
    this.setState(({info: known}) => ({info: info?.isSucc ? info.data : known, hasFailed}));
    if (answer.isSucc) {
      this.token = answer.data.token;
    }
  };

  private open({pageAddress, versionId}: VisitRecord) {
    this.props.clickItem?.();
    if (pageAddress) {
      openBrowserPage(this.push, withVersion(pageAddress, versionId), false);
    }
  }

  override render() {
    const {visitorId, hideCustomerInfo} = this.props;
    const {info, news, hasFailed} = this.state;
    return (
      <CommonListView<VisitRecord>
        ref={this.list}
        initRefresh
        request={this.request}
        pageSize={20}
        useSectionList
        stickySectionHeadersEnabled
        separatorHeight={0}
        style={styles.page}
        ListHeaderComponent={
          hasFailed ? null : (
            <View>
              {hideCustomerInfo ? null : <VisitorInfoHeader data={info} visitorId={visitorId} />}
              <DetailCharsContentView
                visitData={news}
                visitTypeData={info?.visitTypeStatistics}
                visitTimeData={info?.visitTimeStatistics}
                visitTrendData={info?.visitTrend}
                isLoading={Boolean(visitorId) && !info}
              />
              <ChartTitle title="浏览记录" />
            </View>
          )
        }
        renderSectionHeader={({section}) => (
          <View style={styles.day}>
            <View style={styles.ring} />
            <Text style={styles.note}>{section.title}</Text>
          </View>
        )}
        renderItem={({item}) => (
          <TouchableOpacity style={styles.row} accessibilityRole="link" onPress={() => this.open(item)}>
            <View style={styles.timeline} />
            <Text style={styles.type} numberOfLines={1}>
              {item.recordType}
            </Text>
            <Text style={styles.title} numberOfLines={1}>
              {item.recordTitle}
            </Text>
            {item.pageAddress ? (
              <>
                <Text style={styles.note}>详情</Text>
                <Icon source={Images.gray_right_arrow} />
              </>
            ) : null}
          </TouchableOpacity>
        )}
      />
    );
  }
}

const styles = StyleSheet.create({
  page: {backgroundColor: Colors.white},
  day: {
    height: 36,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    backgroundColor: Colors.white,
  },
  ring: {width: 9, height: 9, borderRadius: 4.5, borderWidth: 2, borderColor: Colors.blue_3377FF},
  note: {fontSize: 12, color: Colors.gray_9FA9BA},
  row: {
    height: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: Colors.white,
  },
  timeline: {width: 1, height: 44, marginLeft: 4, marginRight: 8, backgroundColor: Colors.gray_E1E3EC},
  type: {
    width: 68,
    fontSize: 11,
    lineHeight: 20,
    textAlign: 'center',
    borderRadius: 2,
    borderWidth: 1,
    borderColor: Colors.blue_3377FF,
    color: Colors.blue_3377FF,
  },
  title: {flex: 1, fontSize: 14, color: Colors.black_262626},
});
