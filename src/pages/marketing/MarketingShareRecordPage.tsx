import {createRef} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {NothingInPeriod} from '../../commonView/people/NothingInPeriod';
import {FadingSearchButton} from '../../commonView/search/FadingSearchButton';
import {SearchBox} from '../../commonView/search/SearchBox';
import {PeriodButton} from '../../commonView/TimeViewDialog/PeriodButton';
import {type Period, PeriodDialog} from '../../commonView/TimeViewDialog/PeriodDialog';
import type {TimeViewDialog} from '../../commonView/TimeViewDialog/TimeViewDialog';
import {marketingShareList, type SharedContent} from '../../core/api/marketing';
import {BasePage} from '../../core/BasePage';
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
import {formatDate} from '../../core/texts/dates';
import {getEndDate} from '../../core/texts/periods';
import {getTimeTitleDiff} from '../../core/texts/relativeTimes';
import {sectionsBy} from '../../core/texts/sectionsBy';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {PopupView} from '../../tessara/PopupView';
import {Text} from '../../tessara/Text';
import {isMorningReport} from './isMorningReport';
import {SharedContentCard} from './SharedContentCard';

const PAGE_SIZE = 10;
const SEARCH = '搜索分享内容';

/** Of the search field above the list. Scrolled so far, the headings of the days stay at the top. */
const SEARCH_HEIGHT = 44;

const USUAL: Period = {period: '近7日', start: '', end: ''};

const PERIODS = [
  {date: '今日', eventId: ID_TODAY},
  {date: '近7日', eventId: ID_7_DAYS},
  {date: '近30日', eventId: ID_30_DAYS},
  {date: '自定义', eventId: ID_ZIDINGYI},
];

const dayOf = ({time}: SharedContent) => formatDate(new Date(time), 'yyyy年MM月dd日');

/** What the manager shared lately, day by day. */
export class MarketingShareRecordPage extends BasePage<Period & {isScrolled: boolean}> {
  override pageTitle = '分享记录';
  override state = {...USUAL, isScrolled: false};

  private list = createRef<CommonListView<SharedContent>>();
  private banner = createRef<PopupView>();
  private dialog = createRef<TimeViewDialog>();
  private searchOpacity = new Animated.Value(0);
  private scrollY = 0;

  override getPageName() {
    return PAGE_VENTARO_YXZS_FENXIANGJILU;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.postEvent(ID_7_DAYS);
  }

  private request: ListRequest = (page, _days, done) => {
    const {period, start, end} = this.state;
    marketingShareList(
      page,
      PAGE_SIZE,
      '',
      start || getEndDate(period),
      end || getEndDate('今日'),
      (isSucc, contents) => {
        const isTaken = isSucc ? done(true, sectionsBy(contents, dayOf), contents.length) : done(false);
        if (isTaken && page === 1) {
          this.banner.current?.tellLoaded(isSucc);
        }
      },
    );
  };

  private choosePeriod = (chosen: Period, eventId = '') => {
    this.postEvent(eventId);
    this.setState({...chosen, isScrolled: false}, () => {
      this.list.current?.getSubListRef()?.scrollToOffset({offset: 0, animated: false});
      this.list.current?.startAnew();
    });
  };

  private search = () => {
    this.postEvent(ID_SEARCH);
    this.gotoPage('MAShareSearchPage', {placeholder: SEARCH});
  };

  private open(content: SharedContent) {
    this.postEvent(isMorningReport(content) ? ID_ZAOBAO : ID_FEIZAOBAO);
    this.pushPage('ShareDetailPage', {data: content});
  }

  private scroll = (y: number) => {
    this.scrollY = y;
    this.searchOpacity.setValue(Math.max(0, Math.min(1, y / 38)));
    if (y >= SEARCH_HEIGHT !== this.state.isScrolled) {
      this.setState({isScrolled: !this.state.isScrolled});
    }
  };

  override renderRightView() {
    return <FadingSearchButton opacity={this.searchOpacity} onPress={() => this.scrollY >= 8 && this.search()} />;
  }

  override renderPage() {
    const {period, start, end, isScrolled} = this.state;
    return (
      <View style={styles.page}>
        <CommonListView<SharedContent>
          ref={this.list}
          initRefresh
          request={this.request}
          pageStart={1}
          pageSize={PAGE_SIZE}
          useSectionList
          stickySectionHeadersEnabled
          separatorHeight={12}
          separatorColor={Colors.transparent}
          onScroll={({nativeEvent}) => this.scroll(nativeEvent.contentOffset.y)}
          ListHeaderComponent={() => (
            <>
              <SearchBox style={styles.search} placeholder={SEARCH} onPress={this.search} />
              {this.list.current?.hasData() ? null : <View style={styles.day}>{this.renderPeriod()}</View>}
            </>
          )}
          renderSectionHeader={({section}) => this.renderDay(section)}
          renderItem={({item}) => (
            <View style={styles.row}>
              <SharedContentCard content={item} onPress={() => this.open(item)} />
            </View>
          )}
          emptyView={
            <NothingInPeriod
              onReset={period === USUAL.period ? undefined : () => this.choosePeriod(USUAL, ID_7_DAYS)}
            />
          }
        />
        {isScrolled ? <View style={styles.above}>{this.renderPeriod()}</View> : null}
        <PopupView ref={this.banner} />
        <PeriodDialog
          dialog={this.dialog}
          periods={PERIODS}
          chosen={{period, start, end}}
          onChoose={this.choosePeriod}
        />
      </View>
    );
  }

  private renderDay({title}: {title: string}) {
    const isFirst = title === this.list.current?.getData()[0]?.title;
    return (
      <View style={styles.day}>
        <Text style={styles.dayText}>{getTimeTitleDiff(title, 2, true)}</Text>
        {isFirst ? this.renderPeriod() : null}
      </View>
    );
  }

  private renderPeriod() {
    return <PeriodButton text={this.state.period} onPress={() => this.dialog.current?.show()} />;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  search: {marginBottom: 0, backgroundColor: Colors.white},
  day: {height: 44, paddingHorizontal: 12, flexDirection: 'row', backgroundColor: Colors.gray_F5F5F7},
  dayText: {lineHeight: 44, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  above: {position: 'absolute', top: 0, right: 12, backgroundColor: Colors.gray_F5F5F7},
  row: {marginHorizontal: 12},
});
