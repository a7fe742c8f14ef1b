import {createRef} from 'react';
import {Animated, Image, type ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {MarketingBrowseTracksContent} from '../../../commonView/BrowseTracks/MarketingBrowseTracksContent';
import {DropdownTitleBar} from '../../../commonView/bars/DropdownTitleBar';
import {titleBarHeight} from '../../../commonView/bars/FadingTitleBar';
import {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {type AssetClient, type IsVisitor, type Persona, queryPersonas} from '../../../core/api/clients';
import {type ClueStat, marketingClueStat} from '../../../core/api/visitorProfile';
import {askUntilKnown} from '../../../core/asking/askUntilKnown';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {type Id, isSameId} from '../../../core/ids';
import {afterChange, type PersonChange, watchPeople} from '../../../core/people/people';
import {
  ID_BEIWANG,
  ID_GUIJI,
  ID_HUAXIANG,
  ID_KYC,
  ID_TONGJI,
  PAGE_VENTARO_KEHU_KEHUXIANGQING_YINGXIAO,
  PAGE_VENTARO_YXZS_FANGKEXIANGQING,
} from '../../../core/StatIds';
import {shortName} from '../../../core/texts/shortName';
import {FirstLoading} from '../../../tessara/FirstLoading';
import {PullScrollView} from '../../../tessara/PullScrollView';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {REQUEST_STATE_REFRESH_FAILED} from '../../../tessara/requestStates';
import {windowHeight, windowWidth} from '../../../tessara/ScreenMetrics';
import {ViewPager} from '../../../tessara/ViewPager';
import {AIPortraitTab} from '../AIPortraitTab/AIPortraitTab';
import {ClientDetailFloatTitle} from '../ClientMainPage/ClientDetailFloatTitle';
import {PersonHeader} from '../ClientMainPage/PersonHeader';
import {HistoryTalkList} from '../HistoryTalk/HistoryTalkList';
import {MAVisitorBigDataPage} from '../MAVisitorBigDataPage';
import {ServiceMemoContent} from '../ServiceMemo/ServiceMemoContent';
import {ClueFigures} from './ClueFigures';
import {talkReadTo, trackReadTo} from './readingPlace';
import type {LoadedRows, RecordTabProps} from './recordTabs';

const KYC = 1;
const TRACKS = 2;
const MEMOS = 4;

const TABS = [
  {title: 'AI用户画像', eventId: ID_HUAXIANG},
  {title: 'KYC对话', eventId: ID_KYC},
  {title: '浏览轨迹', eventId: ID_GUIJI},
  {title: '大数据统计', eventId: ID_TONGJI},
  {title: '服务备忘', eventId: ID_BEIWANG},
];

/** The tabs that have a screen with all of their rows, each with the text of the button that leads there. */
const PILLS: Partial<Record<number, string>> = {[KYC]: '全部历史对话', [TRACKS]: '全部浏览轨迹'};

/** A tab loads this many pages at most. The rest is on the screen with all rows. */
const LAST_PAGE = 4;

const TAB_HEIGHT = 44;

const tabWidth = (count: number) => {
  const width = windowWidth();
  if (width < 360) {
    return 95;
  }
  return count === 5 && width < 500 ? width / 3.8 : width / count;
};

type Props = {
  /** Shown until the person has been loaded. */
  name: string;
  client_id: Id;
  visitor_id?: Id | null;
  is_visitor: IsVisitor;
  /** The picture that the page was opened with. */
  image?: string | null;
  /** Whether this is a tab beside the client's assets. Then the owner calls `refresh`. Otherwise it loads by itself. */
  isNewClient: boolean;
  clickMore?: () => void;
  /** Called when it begins to load, if the user hasn't seen the guide yet. */
  callback: () => void;
  updateVisitorId: (id: Id | undefined) => void;
  onEditClient: (record: Partial<AssetClient>) => void;
};

type State = {
  persona?: Persona;
  stat?: ClueStat;
  visitorId?: Id;
  /** Whether we know which visitor the client is. Often we have to ask the servers. It's also "known" that there is none. */
  identity: 'asked' | 'known' | 'failed';
  index: number;
  isRefreshing: boolean;
  /** Whether the strip of tabs has been scrolled up to the title bar, where it stays. */
  isStuck: boolean;
};

/** How far the user has read in a tab: how far down they have scrolled, and what the tab has loaded for them. */
type Reading = LoadedRows & {deepest: number};

/** What a client or visitor did with what the manager shared. */
export class ClientMarketingRecord extends BasePage<State, object, Props> {
  override isPage = false;
  override state: State = {
    visitorId: this.props.visitor_id || undefined,
    identity: this.props.visitor_id || !this.props.client_id ? 'known' : 'asked',
    index: 0,
    isRefreshing: false,
    isStuck: false,
  };

  private scroll = createRef<ScrollView>();
  private strip = createRef<TypeTabBar>();
  private stuckStrip = createRef<TypeTabBar>();
  private pager = createRef<ViewPager>();
  private pill = createRef<DropdownTitleBar>();
  private memos = createRef<ServiceMemoContent>();
  private contents: Partial<Record<number, {refresh(): void; loadMore?(): void} | null>> = {};

  private loadPersona = this.need(
    () => this.id && queryPersonas(this.id, this.props.is_visitor),
    (persona) => this.take(persona),
    () => {
      this.refreshFinish();
      this.setState(({identity}) => ({identity: identity === 'known' ? identity : 'failed'}), this.loadParts);
    },
  );
  /** Not `this.need`, which would also ask on a new day: `loadPersona` does, and then calls this. */
  private loadStat = askUntilKnown(
    () => this.state.visitorId && marketingClueStat(this.state.visitorId, '', ''),
    (stat) => this.setState(({persona}) => ({stat, persona: {...persona, remark_name: stat.remark_name}})),
    () => !this.isUnmount,
  );

  private topOpacity = new Animated.Value(0);
  /** How far the user must scroll until the header is gone and the strip of tabs stands under the title bar. */
  private collapsed = 232 - titleBarHeight();
  private scrollY = 0;
  private contentHeight = 0;
  /** The tabs that have loaded since the person was last loaded. The others load when they are selected. */
  private loaded = new Set([0]);
  private readings: Partial<Record<number, Reading>> = {};
  /** What the pill says while it is shown. */
  private pillText?: string;

  override getPageName() {
    return this.props.isNewClient ? PAGE_VENTARO_KEHU_KEHUXIANGQING_YINGXIAO : PAGE_VENTARO_YXZS_FANGKEXIANGQING;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.whenGone(watchPeople(this.hear));
    if (!this.props.isNewClient) {
      this.refresh();
    }
  }

  override componentDidUpdate({client_id, is_visitor}: Props) {
    if (client_id !== this.props.client_id || is_visitor !== this.props.is_visitor) {
      this.refresh();
    }
  }

  private hear = (change: PersonChange) => {
    const {visitorId: visitor_id} = this.state;
    const person = {client_id: this.props.client_id, visitor_id};
    const next = afterChange(person, change);
    if (change.type === 'edited' && next && next.visitor_id !== visitor_id) {
      this.forget();
      this.setState({persona: undefined, visitorId: next.visitor_id, identity: 'asked'}, this.refresh);
    } else if (change.type === 'edited' || (change.type === 'renamed' && next !== person)) {
      this.refresh();
    }
  };

  /** Removes what was loaded for one visitor when the person turns out to be another. */
  private forget() {
    this.readings = {};
    this.updatePill();
    this.setState({stat: undefined});
  }

  private readingOf(index: number) {
    this.readings[index] ??= {deepest: 0, rows: [], page: 1, showHistory: false};
    return this.readings[index];
  }

  private get isClient() {
    return this.props.is_visitor === 'N';
  }

  private get id() {
    return this.props.client_id || this.props.visitor_id || '';
  }

  refresh = () => {
    if (GlobalData.localData.is_first_open_client_detail) {
      this.props.callback();
    }
    if (this.state.identity === 'failed') {
      this.setState({identity: 'asked'});
    }
    this.loadPersona();
  };

  private take(persona: Persona) {
    this.refreshFinish();
    // Unless the client was added by hand, the id of their record is a visitor's.
    const isByHand = this.isClient && persona.client_type === 'NEW';
    const visitorId = persona.relate_visitor?.id ?? (isByHand ? undefined : persona.id);
    if (!isSameId(visitorId, this.state.visitorId)) {
      this.forget();
    }
    this.setState({persona, visitorId, identity: 'known'}, this.loadParts);
    this.props.updateVisitorId(visitorId);
    if (!this.isClient) {
      this.props.onEditClient({client_name: persona.remark_name || persona.name, visitor_image: persona.image});
    }
  }

  private loadParts = () => {
    this.loaded = new Set([this.state.index]);
    this.loadStat();
    this.contents[this.state.index]?.refresh();
  };

  private pull = () => {
    this.setState({isRefreshing: true});
    this.refresh();
    setTimeout(this.refreshFinish, 10_000);
  };

  private refreshFinish = () => {
    if (this.state.isRefreshing && !this.isUnmount) {
      this.setState({isRefreshing: false});
    }
  };

  private selectTab = (index: number) => {
    const kept = Math.min(this.scrollY, this.collapsed);
    for (const strip of [this.strip.current, this.stuckStrip.current]) {
      strip?.setSelectedIndex(index);
      strip?.scrollSelLine(index, 0);
    }
    this.postEvent(TABS[index]?.eventId ?? '');
    this.setState({index}, () => {
      this.pager.current?.setPage(index, false, () => {
        if (!this.loaded.has(index)) {
          this.loaded.add(index);
          this.contents[index]?.refresh();
        }
      });
      this.readingOf(index).deepest = kept;
      this.scroll.current?.scrollTo({y: kept, animated: false});
      this.updatePill();
    });
  };

  private follow = (y: number) => {
    const {index, isStuck} = this.state;
    const reading = this.readingOf(index);
    this.scrollY = y;
    this.topOpacity.setValue(Math.min(1, Math.max(0, y) / (titleBarHeight() + 80)));
    reading.deepest = Math.max(reading.deepest, y);
    if (y > this.collapsed !== isStuck) {
      this.setState({isStuck: !isStuck});
    }
    this.updatePill();
    if (y > this.contentHeight - (windowHeight() - 44) - 50 && reading.page < LAST_PAGE) {
      this.contents[index]?.loadMore?.();
    }
  };

  private updatePill() {
    const {index} = this.state;
    const isShown = this.readingOf(index).showHistory && this.scrollY > this.collapsed;
    const text = isShown ? PILLS[index] : undefined;
    if (text !== this.pillText) {
      this.pillText = text;
      if (text) {
        this.pill.current?.showList(text);
      } else {
        this.pill.current?.hideList();
      }
    }
  }

  private openAll = () => {
    const {index, visitorId} = this.state;
    const {deepest, rows, page, filter} = this.readingOf(index);
    const all = {name: this.name, data: rows, pageNum: page, visitorId};
    if (index === KYC) {
      this.push('AllHistoryTalkPage', {...all, startIndex: talkReadTo(rows.length, deepest)});
    } else if (index === TRACKS) {
      this.push('MarketingBrowseTracksPage', {...all, ...trackReadTo(rows, deepest), filter});
    }
  };

  private get name() {
    const {persona} = this.state;
    return persona?.remark_name || persona?.name || this.props.name;
  }

  private openLeads = () => {
    const {persona, visitorId, identity} = this.state;
    if (identity !== 'known') {
      return;
    }
    const {relate_visitor, image, portfolio_code, remark_name, is_sent} = persona ?? {};
    // A client who was added by hand may not be linked to a visitor yet. Then there are no leads to show.
    if (this.isClient && !visitorId) {
      this.showTwoBtnDialog('未关联访客', '该客户为手动添加,前往关联访客', '取消', '去关联', null, () =>
        this.push('RelevanceListPage', {customerUser: {...persona, id: this.props.client_id}}),
      );
      return;
    }
    // The leads open this person's page again. So if they are open already, this returns to them: there is no end to going to and fro.
    this.navigate('MarketingLeadsPage', {
      item: {
        name: relate_visitor?.name ?? persona?.name ?? this.props.name,
        remark_name,
        icon: image,
        id: visitorId,
        client: this.isClient,
        portfolio_code,
        client_id: this.props.client_id,
        is_sent,
      },
    });
  };

  private editClient = () => {
    const callback = (record?: AssetClient) => {
      if (record) {
        const {client_name: name} = record;
        this.setState(({persona}) => ({
          persona: persona?.name === name ? persona : {...persona, name, remark_name: ''},
        }));
        this.props.onEditClient(record);
        this.refresh();
      }
    };
    this.push('EditClientPage', {clientId: this.id, callback});
  };

  private openPortrait = () =>
    this.push('AIPortraitDetailPage', {
      visitor_id: this.state.visitorId,
      client_name: this.state.persona?.name ?? this.props.name,
      subTitle: '大数据画像',
    });

  private tabProps(index: number): RecordTabProps {
    return {
      visitorId: this.state.visitorId,
      canLoadMore: (page, showHistory) => showHistory || page < LAST_PAGE,
      onGetData: (loaded) => {
        Object.assign(this.readingOf(index), loaded);
        this.updatePill();
      },
      refreshFinish: this.refreshFinish,
    };
  }

  private keep = (index: number) => (content: {refresh(): void; loadMore?(): void} | null) => {
    this.contents[index] = content;
  };

  override renderPage() {
    const {persona, stat, visitorId, isRefreshing, isStuck, index} = this.state;
    const {image, clickMore} = this.props;
    const tabs = TABS.slice(0, this.isClient ? 5 : 4).map(({title}) => title);
    const strip = {
      typeArray: tabs,
      itemWidth: tabWidth(tabs.length),
      itemHeight: TAB_HEIGHT,
      selLineWidth: 48,
      selLineColor: Colors.blue_3377FF,
      onSelected: this.selectTab,
    };
    return (
      <View style={styles.page}>
        <PullScrollView
          ref={this.scroll}
          style={styles.page}
          refreshing={isRefreshing}
          onRefresh={this.pull}
          onScroll={({nativeEvent}) => this.follow(nativeEvent.contentOffset.y)}
          onContentSizeChange={(_width, height) => {
            this.contentHeight = height;
          }}
        >
          <View
            onLayout={({nativeEvent: {layout}}) => {
              this.collapsed = layout.height - titleBarHeight();
            }}
          >
            <PersonHeader
              name={shortName(this.name)}
              image={persona?.relate_visitor?.image || (visitorId ? image : undefined)}
              isVisitor={!this.isClient}
              onEdit={this.editClient}
            >
              <ClueFigures stat={stat} onPress={this.openLeads} />
            </PersonHeader>
          </View>
          <TypeTabBar key={tabs.length} ref={this.strip} {...strip} selectedIndex={index} />
          {/* With this key all tabs begin anew for another visitor. No rows and no filter of the former one stay. */}
          <ViewPager
            key={visitorId}
            ref={this.pager}
            initialPage={index}
            scrollEnabled={false}
            minHeight={windowHeight() - 130}
          >
            {this.renderTabs()}
          </ViewPager>
        </PullScrollView>
        {isStuck ? (
          <View style={[styles.stuck, {top: titleBarHeight()}]}>
            <TypeTabBar ref={this.stuckStrip} {...strip} selectedIndex={index} />
          </View>
        ) : null}
        <ClientDetailFloatTitle
          name={persona?.name ?? this.props.name}
          topOpacity={this.topOpacity}
          goBack={() => this.closePage()}
          clickMore={clickMore}
        />
        <DropdownTitleBar ref={this.pill} onPress={this.openAll} />
        {index === MEMOS && this.memos.current?.hasData() ? (
          <TouchableOpacity
            style={styles.add}
            accessibilityRole="button"
            accessibilityLabel="添加备忘"
            onPress={() => this.memos.current?.gotoAddSerMemoPage()}
          >
            <Image source={Images.add_service_memo} />
          </TouchableOpacity>
        ) : null}
      </View>
    );
  }

  private renderTabs() {
    const {navigation, client_id} = this.props;
    const {visitorId, identity} = this.state;
    const ofVisitor = [
      <AIPortraitTab
        key="portrait"
        ref={this.keep(0)}
        navigation={navigation}
        visitorId={visitorId}
        clickZoom={this.openPortrait}
      />,
      <HistoryTalkList
        key="talks"
        ref={this.keep(KYC)}
        navigation={navigation}
        name={this.name}
        {...this.tabProps(KYC)}
      />,
      <MarketingBrowseTracksContent
        key="tracks"
        ref={this.keep(TRACKS)}
        navigation={navigation}
        {...this.tabProps(TRACKS)}
      />,
      <MAVisitorBigDataPage key="figures" ref={this.keep(3)} navigation={navigation} {...this.tabProps(3)} />,
    ];
    const tabs = identity === 'known' ? ofVisitor : ofVisitor.map(({key}) => this.renderUnknown(key));
    if (this.isClient) {
      tabs.push(
        <ServiceMemoContent
          key="memos"
          ref={(memos) => {
            this.memos.current = memos;
            this.contents[MEMOS] = memos;
          }}
          navigation={navigation}
          client_id={client_id}
          onAddSerMemoIconChange={() => this.forceUpdate()}
          refreshFinish={this.refreshFinish}
        />,
      );
    }
    return tabs;
  }

  /** Stands in place of a tab until the visitor is known. The tab itself would say that there is nothing. */
  private renderUnknown(key: string | null) {
    const hasFailed = this.state.identity === 'failed';
    return (
      <View key={key}>
        {hasFailed ? renderEmptyComponent(REQUEST_STATE_REFRESH_FAILED, '', null, this.refresh) : <FirstLoading />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  stuck: {position: 'absolute', left: 0, right: 0},
  add: {position: 'absolute', right: 10, bottom: 24},
});
