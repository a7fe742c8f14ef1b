/*
 * Lists a manager's shares in sections by day, loading them page by page for the chosen period.
 * The list calls request, which asks for one page within this.range, groups the answer by day and
 * hands it to done. The first page's result is also told to the banner. The period button moves:
 * it sits in the first day's heading once there is data, and under the search box while there is
 * none. A tap on a card opens the detail page with that share as its data.
 */
import {StyleSheet, View} from 'react-native';
import {PeriodListPage} from '../../commonView/lists/PeriodListPage';
import {SearchBox} from '../../commonView/search/SearchBox';
import type {Period} from '../../commonView/TimeViewDialog/PeriodDialog';
import {marketingShareList, type SharedContent} from '../../core/api/marketing';
import {Colors} from '../../core/Colors';
import {
  ID_7_DAYS,
  ID_30_DAYS,
  ID_FEIZAOBAO,
  ID_SEARCH,
  ID_TODAY,
  ID_ZAOBAO,
  ID_ZIDINGYI,
  PAGE_VENTARO_YXZS_FENXIANGJILU,
} from '../../core/StatIds';
import {writeDate} from '../../core/texts/dates';
import {getTimeTitleDiff} from '../../core/texts/relativeTimes';
import {sectionsBy} from '../../core/texts/sectionsBy';
import type {CommonListViewProps, ListRequest} from '../../tessara/CommonListView';
import {countReceived} from '../../tessara/countReceived';
import {Text} from '../../tessara/Text';
import {isMorningReport} from './isMorningReport';
import {SharedContentCard} from './SharedContentCard';

const SEARCH = '搜索分享内容';

/**
 * The initial state and usual both take this one value, so the period the page starts with and the
 * usual one cannot drift apart.
 */
const USUAL: Period = {period: '近7日', start: '', end: ''};

/**
 * The text is both the key that groups the shares and the section's title. A share from 5 March
 * 2024 gives 2024年03月05日, whatever its hour.
 */
const dayOf = ({time}: SharedContent) => writeDate(new Date(time), 'yyyy年MM月dd日');

/** What the manager shared lately, day by day. */
export class MarketingShareRecordPage extends PeriodListPage<SharedContent> {
  override pageTitle = '分享记录';
  override state = {...USUAL, isScrolled: false};
  protected usual = USUAL;
  protected periods = [
    {date: '今日', eventId: ID_TODAY},
    {date: '近7日', eventId: ID_7_DAYS},
    {date: '近30日', eventId: ID_30_DAYS},
    {date: '自定义', eventId: ID_ZIDINGYI},
  ];

  override getPageName() {
    return PAGE_VENTARO_YXZS_FENXIANGJILU;
  }

  private request: ListRequest<SharedContent> = (page, size, done) => {
    marketingShareList(page, size, '', ...this.range, (isSucc, contents) => {
      // Grouping hides the number of rows: 20 shares from three days make three sections. So the
      // count is taken from the ungrouped contents and passed along.
      const isTaken = isSucc ? done(true, sectionsBy(contents, dayOf), countReceived(contents)) : done(false);
      // Later pages and answers that done turns down leave the banner alone.
      if (isTaken && page === 1) {
        this.banner.current?.tellLoaded(isSucc);
      }
    });
  };

  protected search = () => {
    this.postEvent(ID_SEARCH);
    this.gotoPage('MAShareSearchPage', {placeholder: SEARCH});
  };

  private open(content: SharedContent) {
    this.postEvent(isMorningReport(content) ? ID_ZAOBAO : ID_FEIZAOBAO);
    this.push('ShareDetailPage', {data: content});
  }

  protected listSettings(): CommonListViewProps<SharedContent> {
    return {
      request: this.request,
      useSectionList: true,
      stickySectionHeadersEnabled: true,
      separatorHeight: 12,
      separatorColor: Colors.transparent,
      // The button for the period stands beside the first day's heading. If there is no day, it stands here.
      ListHeaderComponent: () => (
        <>
          <SearchBox style={styles.search} placeholder={SEARCH} onPress={this.search} />
          {this.list.current?.hasData() ? null : <View style={styles.day}>{this.renderPeriod()}</View>}
        </>
      ),
      renderSectionHeader: ({section}) => this.renderDay(section),
      renderItem: ({item}) => (
        <View style={styles.row}>
          <SharedContentCard content={item} onPress={() => this.open(item)} />
        </View>
      ),
    };
  }

  private renderDay({title}: {title: string}) {
    // With no data yet the first title is undefined, so no heading claims the button and the list
    // header draws it.
    const isFirst = title === this.list.current?.getData()[0]?.title;
    return (
      <View style={styles.day}>
        <Text style={styles.dayText}>{getTimeTitleDiff(title, 2, true)}</Text>
        {isFirst ? this.renderPeriod() : null}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  search: {marginBottom: 0, backgroundColor: Colors.white},
  day: {height: 44, paddingHorizontal: 12, flexDirection: 'row', backgroundColor: Colors.gray_F5F5F7},
  dayText: {lineHeight: 44, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  row: {marginHorizontal: 12},
});
