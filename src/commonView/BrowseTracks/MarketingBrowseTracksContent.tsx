import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {type BrowseRecord, marketingVisitorBrowseRecord} from '../../core/api/visitorProfile';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {hearNewDay} from '../../core/hearNewDay';
import type {Id} from '../../core/ids';
import {CommonListView, type ListRequest} from '../../tessara/CommonListView';
import {REQUEST_STATE_LOAD_SUCCESS, REQUEST_STATE_LOAD_SUCCESS_NO_MORE_DATA} from '../../tessara/requestStates';
import {windowHeight} from '../../tessara/ScreenMetrics';
import {NothingInPeriod} from '../people/NothingInPeriod';
import {openSharedContent} from '../people/openSharedContent';
import {TypeChoosePopup} from '../sheets/TypeChoosePopup';
import {daysOf, PeriodDialog} from '../TimeViewDialog/PeriodDialog';
import type {TimeViewDialog} from '../TimeViewDialog/TimeViewDialog';
import {CONTENT_KINDS} from './contentKinds';
import {TrackFilterBar} from './TrackFilterBar';
import {TrackHeading, TrackRow} from './TrackRow';
import {sectionsOf, type TrackSection} from './tracks';

const USUAL = {period: '近7日', start: '', end: '', type: '全部类型', code: ''};

const PERIODS = ['今日', '近7日', '近30日', '自定义'].map((date) => ({date}));

/** After this time, a screen that opens has slid in. */
const OPENING_MS = 400;

export type TrackFilter = typeof USUAL;

type State = TrackFilter & {isPeriodOpen: boolean; isTypeOpen: boolean; mark?: TrackMark};

/** How far somebody has read: the day, and the place in it. */
type TrackMark = {date: string; index: number};

/** What another list had loaded and shown when the user left it for this one, which continues it. */
type BegunTracks = {
  sections: TrackSection[];
  page: number;
  filter?: TrackFilter;
  mark: TrackMark;
  scrollY: number;
};

type Props = {
  visitorId?: Id;
  /** If given, the list scrolls by itself and continues another one. Otherwise the page around it scrolls. */
  begun?: BegunTracks;
  canLoadMore?: (page: number, showHistory: boolean) => boolean;
  onGetData?: (loaded: {rows: TrackSection[]; page: number; showHistory: boolean; filter: TrackFilter}) => void;
  refreshFinish?: () => void;
};

/** What a visitor read and forwarded, day by day. Stands alone, with `begun`, or in a page that scrolls and calls `loadMore`. */
export class MarketingBrowseTracksContent extends BasePage<State, object, Props> {
  override isPage = false;
  /** The title is only needed when a push message opens this as a screen of its own. */
  override pageTitle = this.props.route && '浏览轨迹';
  override state: State = {
    ...USUAL,
    ...this.props.begun?.filter,
    isPeriodOpen: false,
    isTypeOpen: false,
    mark: this.props.begun?.mark,
  };

  private list = createRef<CommonListView<BrowseRecord>>();
  private periodDialog = createRef<TimeViewDialog>();
  private typePopup = createRef<TypeChoosePopup>();
  private types = CONTENT_KINDS.map(({label, code}) => ({
    date: label,
    type: label,
    id: code || 'all',
    selected: code === this.state.code,
  }));

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(
      hearNewDay(() => {
        if (!this.state.start) {
          this.ask({});
        }
      }),
    );
    const {begun} = this.props;
    const list = this.list.current;
    if (begun && begun.sections.length > 0) {
      list?.updatePageNum(begun.page);
      list?.updateData([...begun.sections]);
      list?.updateState(REQUEST_STATE_LOAD_SUCCESS);
      list?.refresh(false, true);
      // Scroll now, not when the next page has come: by then the user may be reading, and the list would jump.
      const offset = Math.max(0, begun.scrollY - 0.4 * windowHeight());
      const timer = setTimeout(() => list?.getSubListRef()?.scrollToOffset({offset, animated: true}), OPENING_MS);
      this.whenGone(() => clearTimeout(timer));
    } else if (begun) {
      list?.refresh(true);
    }
  }

  refresh() {
    this.list.current?.refresh();
  }

  loadMore() {
    this.list.current?.refresh(false, true);
  }

  private request: ListRequest<BrowseRecord> = (page, size, done, sections: TrackSection[]) => {
    const {visitorId, refreshFinish, canLoadMore, onGetData} = this.props;
    if (!visitorId) {
      refreshFinish?.();
      done(true, []);
      return;
    }
    const {period, start, end, type, code} = this.state;
    const [from, to] = daysOf({period, start, end});
    marketingVisitorBrowseRecord(visitorId, page, size, from, to, code, (isSucc, records) => {
      if (page === 1) {
        refreshFinish?.();
      }
      if (!isSucc) {
        done(false);
        return;
      }
      if (done(true, sectionsOf(records, page === 1 ? [] : sections))) {
        if (page === 1) {
          // The mark belongs to the rows of the old list.
          this.setState({mark: undefined});
        }
        const showHistory = records.show_history === 'Y';
        if (canLoadMore?.(page, showHistory) === false) {
          this.list.current?.updateState(REQUEST_STATE_LOAD_SUCCESS_NO_MORE_DATA);
        }
        const rows = [...(this.list.current?.getSections<TrackSection>() ?? [])];
        onGetData?.({rows, page, showHistory, filter: {period, start, end, type, code}});
      }
    });
  };

  private ask(filter: Partial<State>) {
    this.setState(filter as State, () => {
      this.list.current?.startAnew();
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

  override render() {
    return (
      <>
        {this.renderPageTitle()}
        {this.renderTracks()}
      </>
    );
  }

  private renderTracks() {
    const {period, start, end, type, isPeriodOpen, isTypeOpen, mark} = this.state;
    const {begun} = this.props;
    return (
      <View style={[styles.tab, begun && styles.alone]}>
        <View style={[styles.card, begun && styles.wholeCard]}>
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
            scrollEnabled={begun !== undefined}
            stickySectionHeadersEnabled={begun !== undefined}
            enableFooterComponent
            renderSectionHeader={({section}) => <TrackHeading section={section} />}
            renderItem={({item, index, section}) => (
              <TrackRow
                track={item}
                isMarked={mark?.date !== '' && mark?.date === section?.date && mark?.index === index}
                onPress={() => openSharedContent(this.push, item)}
              />
            )}
            emptyView={
              <NothingInPeriod onReset={period === USUAL.period && type === USUAL.type ? undefined : this.reset} />
            }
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
  alone: {flex: 1},
  wholeCard: {flex: 1},
  card: {borderRadius: 8, overflow: 'hidden', backgroundColor: Colors.white},
});
