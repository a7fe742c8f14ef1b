import {Animated, Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {RotateArrowTitle} from '../../../commonView/bars/RotateArrowTitle';
import {allSelfPickData, type SelfPickAlert, type SentimentKind} from '../../../core/api/sentiment';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_STAR_CHANGED} from '../../../core/EventNames';
import {isLogin} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {type SentimentSectionConfig, sentimentConfigs} from '../../../core/products/sentimentConfigs';
import {
  ID_GUANLI,
  ID_GUPIAO,
  ID_JIJIN,
  ID_RETURN,
  ID_SOUSUO,
  ID_ZHAIQUAN,
  PAGE_VENTARO_YUQING,
} from '../../../core/StatIds';
import {turnItem} from '../../../core/turnItem';
import {PullScrollView} from '../../../tessara/PullScrollView';
import {renderEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {REQUEST_STATE_REQUEST_FAILED} from '../../../tessara/requestStates';
import {StickyTop} from '../../../tessara/StickyTop';
import {Text} from '../../../tessara/Text';
import {YuqingSelfPickItem} from './YuqingSelfPickItem';

const ENTRIES = {
  fund: {icon: 'sentiment_jijin', eventId: ID_JIJIN},
  bond: {icon: 'sentiment_zhaiquan', eventId: ID_ZHAIQUAN},
  stock: {icon: 'sentiment_gupiao', eventId: ID_GUPIAO},
} as const;

/** How far the screen scrolls until the search button in the title bar has fully taken the place of the search box. */
const SEARCH_GONE = 50;

type State = {
  /** The latest news about what the manager watches. Undefined until they have loaded. */
  alerts?: Record<SentimentKind, SelfPickAlert[]>;
  hidden: SentimentKind[];
  isRefreshing: boolean;
  canSearchAbove: boolean;
};

/** The latest bad news about what the manager watches, with buttons that open all of them. */
export class YuqingJiankongPage extends BasePage<State> {
  override pageTitle = '舆情监控';
  override state: State = {hidden: [], isRefreshing: true, canSearchAbove: false};

  private searchOpacity = new Animated.Value(0);

  override componentDidMount() {
    super.componentDidMount();
    this.listen(MSG_STAR_CHANGED, () => this.isResume && this.load());
  }

  override getPageName() {
    return PAGE_VENTARO_YUQING;
  }

  override onResume(isInit: boolean) {
    if (isInit || isLogin()) {
      this.load();
    }
  }

  override pressLeftBackIcon() {
    this.postEvent(ID_RETURN);
    this.closePage();
  }

  private load = this.need(
    () => allSelfPickData(),
    (alerts) =>
      this.setState(({hidden}) => ({
        alerts,
        isRefreshing: false,
        // An empty section is unfolded, so that the user sees what they add to it.
        hidden: hidden.filter((type) => alerts[type].length > 0),
      })),
    () => this.setState({isRefreshing: false}),
  );

  private refresh = () => {
    this.setState({isRefreshing: true});
    this.load();
  };

  private search = () => {
    this.postEvent(ID_SOUSUO);
    this.gotoPage('SearchSentimentPage', {
      rightTitle: '完成',
      placeholder: '请输入产品名称/代码',
    });
  };

  private manage = () => {
    this.postEvent(ID_GUANLI);
    this.gotoPage('SentimentMgrPage');
  };

  private add = ({type, title}: SentimentSectionConfig) =>
    this.push('SearchSentimentMorePage', {
      ptype: type,
      rightTitle: '完成',
      placeholder: `请输入${title}名称/代码`,
      hideLeftView: true,
    });

  private openLists(config: SentimentSectionConfig, showSelfPick: boolean, eventId: string) {
    this.postEvent(eventId);
    this.gotoPage('PublicOpinionFundPage', {config, showSelfPick});
  }

  private fold(type: SentimentKind) {
    this.setState(({hidden}) => ({hidden: turnItem(hidden, type)}));
  }

  private onScroll = (y: number) => {
    this.searchOpacity.setValue(Math.max(0, Math.min(1, y / SEARCH_GONE)));
    const canSearchAbove = y > 0;
    if (canSearchAbove !== this.state.canSearchAbove) {
      this.setState({canSearchAbove});
    }
  };

  override renderRightView() {
    const {canSearchAbove} = this.state;
    return (
      <>
        <Animated.View style={{opacity: this.searchOpacity}} aria-hidden={!canSearchAbove}>
          <TouchableOpacity
            style={styles.barIcon}
            disabled={!canSearchAbove}
            accessibilityRole="button"
            accessibilityLabel="搜索"
            onPress={this.search}
          >
            <Image source={Images.searchButton_black} />
          </TouchableOpacity>
        </Animated.View>
        <TouchableOpacity
          style={styles.barIcon}
          accessibilityRole="button"
          accessibilityLabel="自选管理"
          onPress={this.manage}
        >
          <Image source={Images.icon_fav_add_black} />
        </TouchableOpacity>
      </>
    );
  }

  override renderPage() {
    const {alerts, isRefreshing} = this.state;
    const sections =
      alerts || isRefreshing
        ? sentimentConfigs.flatMap((config) => [this.renderHeader(config), this.renderBody(config)])
        : [
            <View key="failed">
              {renderEmptyComponent(REQUEST_STATE_REQUEST_FAILED, undefined, null, this.refresh)}
            </View>,
          ];
    return (
      <PullScrollView
        style={styles.page}
        refreshing={isRefreshing}
        onRefresh={this.refresh}
        stickyHeaderIndices={sections.flatMap((_, i) => (sections.length > 1 && i % 2 === 0 ? 1 + i : []))}
        onScroll={({nativeEvent}) => this.onScroll(nativeEvent.contentOffset.y)}
      >
        {[this.renderTop(), ...sections]}
      </PullScrollView>
    );
  }

  private renderTop() {
    return (
      <View key="top" style={styles.top}>
        <TouchableOpacity style={styles.search} accessibilityRole="search" onPress={this.search}>
          <Image source={Images.icon_search_gray} />
          <Text style={styles.hint}>产品名称/代码</Text>
        </TouchableOpacity>
        <View style={styles.entries}>
          {sentimentConfigs.map((config) => {
            const {icon, eventId} = ENTRIES[config.type];
            return (
              <TouchableOpacity
                key={config.type}
                style={styles.entry}
                accessibilityRole="button"
                onPress={() => this.openLists(config, false, eventId)}
              >
                <Image source={Images[icon]} />
                <Text style={styles.caption}>{config.title}</Text>
              </TouchableOpacity>
            );
          })}
        </View>
      </View>
    );
  }

  private renderHeader(config: SentimentSectionConfig) {
    const {type, title} = config;
    const hasRows = Boolean(this.state.alerts?.[type].length);
    const direction = this.state.hidden.includes(type) ? -90 : 90;
    return (
      <StickyTop key={`${type} header`}>
        <View style={styles.header}>
          <RotateArrowTitle
            title={`自选${title}舆情`}
            initRotate={hasRows ? direction : 0}
            disabled={!hasRows}
            onPress={() => this.fold(type)}
          />
          {hasRows ? (
            <TouchableOpacity
              style={styles.all}
              accessibilityRole="button"
              accessibilityLabel={`全部自选${title}舆情`}
              onPress={() => this.openLists(config, true, type === 'fund' ? 'all' : `${type}all`)}
            >
              <Text style={styles.allText}>全部</Text>
              <Image source={Images.sentiment_entryinto} />
            </TouchableOpacity>
          ) : null}
        </View>
      </StickyTop>
    );
  }

  private renderBody(config: SentimentSectionConfig) {
    const {type, title} = config;
    const rows = this.state.alerts?.[type];
    return (
      <View key={type} style={[styles.body, type === 'stock' && styles.last]}>
        {rows?.length === 0 ? (
          <TouchableOpacity style={styles.add} accessibilityRole="button" onPress={() => this.add(config)}>
            <Text style={styles.addText}>+添加{title}</Text>
          </TouchableOpacity>
        ) : null}
        {this.state.hidden.includes(type)
          ? null
          : rows?.map((alert, i) => <YuqingSelfPickItem key={i} data={alert} ptype={type} />)}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  barIcon: {width: 36, height: 44, alignItems: 'center', justifyContent: 'center'},
  top: {paddingHorizontal: 16, paddingTop: 10, marginBottom: 10, backgroundColor: Colors.white},
  search: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 18,
    backgroundColor: Colors.gray_F5F5F7,
  },
  hint: {fontSize: 14, color: Colors.gray_9FA9BA},
  entries: {flexDirection: 'row', paddingVertical: 16},
  entry: {flex: 1, alignItems: 'center', gap: 8},
  caption: {fontSize: 14, color: Colors.black_262626},
  header: {
    height: 44,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Colors.white,
  },
  all: {height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 4},
  allText: {fontSize: 13, color: Colors.gray_9FA9BA},
  body: {paddingHorizontal: 16, paddingBottom: 16, marginBottom: 10, gap: 10, backgroundColor: Colors.white},
  last: {marginBottom: 40},
  add: {
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 20,
    borderColor: Colors.blue_1379FF,
  },
  addText: {fontSize: 15, color: Colors.blue_1379FF},
});
