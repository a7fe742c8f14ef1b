import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {openBrowserPage} from '../../commonView/BrowserPage/openBrowserPage';
import {CONTENT_KINDS} from '../../commonView/BrowseTracks/contentKinds';
import {NoTracks, TrackFilterBar} from '../../commonView/BrowseTracks/TrackFilterBar';
import {TrackHeading, TrackRow} from '../../commonView/BrowseTracks/TrackRow';
import {TypeChoosePopup} from '../../commonView/BrowseTracks/TypeChoosePopup';
import {sectionsOf, type TrackSection} from '../../commonView/BrowseTracks/tracks';
import {PeriodDialog} from '../../commonView/TimeViewDialog/PeriodDialog';
import type {TimeViewDialog} from '../../commonView/TimeViewDialog/TimeViewDialog';
import {type BrowseRecord, marketingVisitorBrowseRecord} from '../../core/api/visitorProfile';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {getEndDate} from '../../core/periods';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import type {RecordTabProps} from './ClientMarketingRecord/recordTabs';

const USUAL = {period: '近7日', start: '', end: '', type: '全部类型', code: ''};

const PERIODS = ['今日', '近7日', '近30日', '自定义'].map((date) => ({date}));

type State = typeof USUAL & {isPeriodOpen: boolean; isTypeOpen: boolean};

/** What a visitor read and forwarded, day by day, in a page that scrolls and tells it when to load. */
export class MarketingBrowseTracksContent extends BasePage<State, Partial<RecordTabProps>> {
  override isPage = false;
  override state: State = {...USUAL, isPeriodOpen: false, isTypeOpen: false};

  private list = createRef<CommonListView<BrowseRecord>>();
  private periodDialog = createRef<TimeViewDialog>();
  private typePopup = createRef<TypeChoosePopup>();
  private types = CONTENT_KINDS.map(({label, code}) => ({
    date: label,
    type: label,
    id: code || 'all',
    selected: !code,
  }));

  refresh() {
    this.list.current?.refresh();
  }

  loadMore() {
    this.list.current?.refresh(false, true);
  }

  private request: ListRequest = (page, sections: TrackSection[], done) => {
    const {visitorId, refreshFinish, canLoadMore, onGetData} = this.props;
    if (!visitorId) {
      refreshFinish?.();
      done(true, []);
      return;
    }
    const {period, start, end, code} = this.state;
    const [from, to] = [start || getEndDate(period), end || getEndDate('今日')];
    marketingVisitorBrowseRecord(visitorId, page, 10, from, to, code, (isSucc, records) => {
      if (page === 1) {
        refreshFinish?.();
      }
      if (!isSucc) {
        done(false);
        return;
      }
      if (done(true, sectionsOf(records, page === 1 ? [] : sections))) {
        canLoadMore?.(page, records.show_history === 'Y');
        onGetData?.([...(this.list.current?.getData() ?? [])], page);
      }
    });
  };

  private ask(filter: Partial<State>) {
    this.setState(filter as State, () => {
      this.list.current?.reset();
      this.refresh();
    });
  }

  private reset = () => {
    for (const entry of this.types) {
      entry.selected = entry.id === 'all';
    }
    this.ask(USUAL);
  };

  private openPeriods = () => {
    this.setState({isPeriodOpen: true});
    this.periodDialog.current?.show();
  };

  private openTypes = () => {
    this.setState({isTypeOpen: true});
    this.typePopup.current?.showWithData((type, index) => {
      if (type !== undefined) {
        this.ask({type, code: CONTENT_KINDS[index ?? 0]?.code ?? ''});
      }
    });
  };

  private open({page_address, content_type}: BrowseRecord) {
    if (page_address) {
      openBrowserPage(this.push, page_address, true, {hideStatus: content_type === 'JGZB'});
    } else {
      this.pushPage('AICardNewPage');
    }
  }

  override render() {
    const {period, start, end, type, isPeriodOpen, isTypeOpen} = this.state;
    const {onContentSizeChange} = this.props;
    return (
      <View
        style={styles.tab}
        onLayout={({nativeEvent: {layout}}) => onContentSizeChange?.(layout.width, layout.height)}
      >
        <View style={styles.card}>
          <TrackFilterBar
            {...{isPeriodOpen, isTypeOpen, period, start, end, type}}
            onPeriod={this.openPeriods}
            onType={this.openTypes}
          />
          <CommonListView<BrowseRecord>
            ref={this.list}
            request={this.request}
            pageStart={1}
            useSectionList
            scrollEnabled={false}
            enableFooterComponent
            renderSectionHeader={({section}) => <TrackHeading section={section} />}
            renderItem={({item}) => <TrackRow track={item} onPress={() => this.open(item)} />}
            emptyView={<NoTracks period={period} type={type} onReset={this.reset} />}
          />
        </View>
        <PeriodDialog
          dialog={this.periodDialog}
          periods={PERIODS}
          chosen={{period, start, end}}
          onChoose={(chosen) => this.ask({...chosen, isPeriodOpen: false})}
          onHide={() => this.setState({isPeriodOpen: false})}
        />
        <TypeChoosePopup
          ref={this.typePopup}
          isPopup={false}
          useModal
          topHeight={0}
          data={this.types}
          onHide={() => this.setState({isTypeOpen: false})}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  tab: {paddingHorizontal: 10, paddingTop: 12, paddingBottom: 24},
  card: {borderRadius: 8, overflow: 'hidden', backgroundColor: Colors.white},
});
