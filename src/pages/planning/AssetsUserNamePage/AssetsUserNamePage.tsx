/*
 * Computes a client's life curve from a wealth record and draws it in two swipeable charts, above
 * the events found in it and a carousel of questions. The record in the state is the source:
 * `stateOf` derives `base` and `shown` from it, and the charts draw `shown`. Optimising sets
 * `plans` and may replace `shown`, and restoring undoes both. A question or the settings dialog
 * opens a form. Its callback puts the edited record through `stateOf` again, passes it on to the
 * opener and then reloads the questions.
 */
import {createRef} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {ShareContentDialog} from '../../../commonView/BrowserPage/ShareContentDialog';
import {WideButton} from '../../../commonView/bars/WideButton';
import {OwnAvatar} from '../../../commonView/people/OwnAvatar';
import {fetchUserInfo} from '../../../core/api/account';
import {
  getLifeCurveTerminology,
  getOptimizeInfo,
  type OptimizeInfo,
  type Terminology,
} from '../../../core/api/lifeCurve';
import {askBlocking} from '../../../core/asking/askBlocking';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {ORG_STATUS_CHANGE} from '../../../core/EventNames';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {
  ID_CFQX,
  ID_FENXIANG,
  ID_HUANYUAN,
  ID_MONI,
  ID_MONIQUXIAN,
  ID_SHEZHI,
  ID_SZQX,
  ID_YOUHUA,
  PAGE_VENTARO_SMQX_XIANGQING,
  PAGE_VENTARO_SMQX_YOUHUA,
} from '../../../core/StatIds';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {Header} from '../../../tessara/Header';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ViewPager} from '../../../tessara/ViewPager';
import {InOutChartContent, LifeWealthChartContent} from '../charts/ChartContent';
import {checkColor} from '../charts/options';
import {matchWealthInfo} from '../records/convert';
import {type Diagnosis, type DiagnosisParams, type WealthInfo, wealthInfo} from '../records/wealthInfo';
import {computeLifeCurve, type LifeCurveResult} from '../simulation/computeLifeCurve';
import {AssetsSetView, type SettingScreen} from './AssetsSetView';
import {type PlanCard, PlanCards} from './PlanCards';
import {salutationOf, shareDiagnosis} from './shareDiagnosis';
import {TopicCarousel} from './TopicCarousel';
import {topicOf, topicsQuery} from './topics';

/**
 * `info`, `base` and `shown` are set together by `stateOf`. They are also missing together, when
 * the page was opened without a usable record.
 */
type State = {
  /**
   * The record that the settings forms edit and from which the curve, the questions and the
   * request for proposals are derived.
   */
  info?: WealthInfo;
  /** The client's life as it is planned now. */
  base?: LifeCurveResult;
  /** What the charts show: `base`, or the better life that the server proposes. */
  shown?: LifeCurveResult;
  /** The server's proposals, as long as the user looks at them. */
  plans?: OptimizeInfo;
  /**
   * Null until the first answer arrives. The carousel then gets an empty list, while sharing
   * passes the null on.
   */
  topics: Terminology[] | null;
  /** Whether the manager's business card is shown here, and on the page that is shared. */
  hasUserCard: boolean;
  /**
   * Follows the settings dialog, to choose the header's icon. The dialog itself is opened and
   * closed through its ref, so changing this alone doesn't move it.
   */
  isSetOpen: boolean;
  /**
   * The index of the chart in view: 0 for wealth, 1 for income and spending. It chooses the wide
   * mark below the charts.
   */
  page: number;
  /** Whether a finger is on a chart. It then moves the chart's mark, and must not turn to the other chart. */
  isTouched: boolean;
};

/**
 * The statistics id of each chart, by its index in the pager. The order must match the charts in
 * `renderCharts`, and the length decides how many marks are drawn below them.
 */
const PAGE_EVENTS = [ID_CFQX, ID_SZQX];

/**
 * `base` and `shown` start as the same object, not as equal copies. `share` compares them with
 * `===` to find out whether a proposal is on display, so copying one of them here would make it
 * drop the events.
 */
const stateOf = (info: WealthInfo) => {
  const base = computeLifeCurve(matchWealthInfo(info), true);
  return {info, base, shown: base};
};

/**
 * The result of a diagnosis: a client's life in two charts, what will happen in it, questions to ask the client, and proposals.
 */
export class AssetsUserNamePage extends BasePage<State, DiagnosisParams> {
  /**
   * The defaults come first, and the record's fields are added if there are any. Spreading
   * undefined adds nothing, so the page then keeps just the defaults. `opened` has to be a normal
   * method: the arrow functions below are fields, which don't exist yet when this line runs.
   */
  override state: State = {
    topics: null,
    hasUserCard: false,
    isSetOpen: false,
    page: 0,
    isTouched: false,
    ...this.opened(),
  };

  /**
   * Not in the state, because nothing on the screen depends on it. It goes to the forms and into
   * the request for proposals, and changes when a form hands back an edited diagnosis.
   */
  private template_id = this.getParam('template_id') ?? null;

  /**
   * Builds its query from the state at the moment of the call, so a new record must be in the
   * state before this is called. The last function shows a message and leaves the present
   * questions as they are.
   */
  private loadTopics = this.need(
    () => this.state.info && getLifeCurveTerminology(topicsQuery(this.state.info)),
    (topics) => this.setState({topics}),
    ({data}) => Toast.show(data),
  );
  private pager = createRef<ViewPager>();
  private scroll = createRef<ScrollView>();
  private settings = createRef<BaseDialog>();
  private shareDialog = createRef<ShareContentDialog>();

  /**
   * Reads the record from the page's parameter and computes the curve at once, so the first render
   * can already draw the charts.
   */
  private opened() {
    const info = wealthInfo(this.getParam('wealthInfo'));
    return info && stateOf(info);
  }

  /**
   * The first chart is reported here because no swipe leads to it. Later ones are reported when
   * the pager selects them.
   */
  override componentDidMount() {
    super.componentDidMount();
    // `UserCard` reads the manager's data from `GlobalData`, not from the state, so a change there
    // doesn't redraw the page by itself. Without the card there is nothing to redraw.
    this.listen(ORG_STATUS_CHANGE, () => this.state.hasUserCard && this.forceUpdate());
    this.postPage(0);
    this.loadTopics();
  }

  override onResume(isInit: boolean) {
    if (!isInit) {
      // The business card may have been edited.
      fetchUserInfo();
    }
  }

  /**
   * Index 0 posts `ID_CFQX` and index 1 posts `ID_SZQX`.
   */
  private postPage(page: number) {
    this.postEvent(PAGE_EVENTS[page] ?? '', PAGE_VENTARO_SMQX_XIANGQING);
  }

  /**
   * For actions that are possible both with and without proposals on the screen: `plans` decides
   * under which page they are counted.
   */
  private postHere(id: string) {
    this.postEvent(id, this.state.plans ? PAGE_VENTARO_SMQX_YOUHUA : PAGE_VENTARO_SMQX_XIANGQING);
  }

  /**
   * The parameter `wealthInfo` hides the imported function of that name in here. It may be a copy
   * with a marked field, made for a question, so it isn't put into the state. The state changes
   * when the form calls back.
   */
  private openSetting(pageName: SettingScreen, wealthInfo: WealthInfo) {
    this.push(pageName, {
      wealthInfo,
      template_id: this.template_id,
      callback: (edited: Diagnosis) => {
        // Kept for the next form and the next request for proposals, which must refer to the
        // diagnosis as it was last edited.
        this.template_id = edited.template_id;
        // Tells the form at once. However the user leaves this screen, the form must have the change.
        this.callback(edited);
        // `setState` may take effect later, so the questions are loaded in its callback. A call
        // right after it could still send the old record.
        this.setState(stateOf(edited.wealthInfo), () => this.loadTopics());
      },
    });
  }

  /**
   * A question with an unknown `module_name` opens no form, but the press is still counted. `mark`
   * returns a copy, so the highlight doesn't get into this page's own record.
   */
  private openTopic = ({module_name}: Terminology) => {
    const {info, plans} = this.state;
    const topic = topicOf(module_name);
    if (topic && info) {
      this.openSetting(topic.pageName, topic.mark(info));
    }
    this.postHere(plans ? ID_MONI : ID_MONIQUXIAN);
  };

  /**
   * Sends the record to the server and puts its proposals on the screen. The answer is combined
   * with the `base` of the moment of the press: a new curve replaces just `drawData`, and the
   * other results stay those of the client's present plan.
   */
  private optimise = () => {
    const {info, base} = this.state;
    if (!info || !base) {
      return;
    }
    this.postEvent(ID_YOUHUA, PAGE_VENTARO_SMQX_XIANGQING);
    // The server wants the client's own figures as flat fields with other names, such as
    // `client_age` as `age`. The remaining groups go along whole, as the `life_curve_…` fields.
    const {client, ...parts} = matchWealthInfo(info);
    askBlocking(
      this,
      () =>
        getOptimizeInfo({
          model_id: this.template_id,
          name: client.client_name,
          age: client.client_age,
          sex: client.client_sex,
          retire_age: client.retire_age,
          house_value: client.existing_house_value,
          investible_assets: client.investible_assets,
          salary: client.salary,
          expected_invest_return_rate: client.invest_return_rate,
          daily_expense: client.daily_living_expense,
          life_curve_assets: parts.assets,
          life_curve_income: parts.income,
          life_curve_expenditure: parts.expenditure,
          life_curve_zy: parts.house_purchasing,
          life_curve_economic_index: parts.economic_index,
        }),
      (plans) => {
        // Some answers have advice, but no curve for it. Then the charts go on showing the client's own.
        this.setState({plans, shown: plans.draw_data.length > 0 ? {...base, drawData: plans.draw_data} : base});
        // The button stands outside the scroll view, so it can be pressed at any scroll position.
        // This brings the page to the same offset each time, from where the new charts and advice
        // can be read.
        this.scroll.current?.scrollTo({y: 86, animated: false});
      },
    );
  };

  /**
   * Clearing `plans` removes the cards and brings back the button for optimising. `shown` becomes
   * the very object in `base` again, which `share` relies on.
   */
  private restore = () => {
    this.postEvent(ID_HUANYUAN, PAGE_VENTARO_SMQX_YOUHUA);
    this.setState(({base}) => ({plans: undefined, shown: base}));
  };

  /**
   * The press is counted even if the server has sent null for this plan. In that case there is
   * nothing to explain, and no page opens.
   */
  private openPlan = (data: PlanCard) => {
    this.postEvent(data.keyID, PAGE_VENTARO_SMQX_YOUHUA);
    if (data.data) {
      this.push('OptimazationAdvicePage', {data});
    }
  };

  /**
   * Each opening of the dialog starts with the card switched on. The user can switch it off there,
   * and closing the dialog removes it from this page.
   */
  private openShare = () => {
    this.postHere(ID_FENXIANG);
    this.setState({hasUserCard: true});
    this.shareDialog.current?.show();
  };

  /**
   * Takes its values from the state before the request starts. Closing the dialog resets
   * `hasUserCard`, and the shared page must still get the user's choice.
   */
  private share = (channel: number) => {
    const {info, base, shown, topics, hasUserCard} = this.state;
    if (!info || !shown) {
      return;
    }
    // The events belong to `base`, not to a proposal.
    const run = shown === base ? shown : {...shown, result: []};
    shareDiagnosis(this, {client: info.client, run, topics, hasUserCard}, channel);
  };

  /**
   * `isSetOpen` is set back by the dialog's `onHide`, however it gets closed.
   */
  private turnSettings = () => {
    this.postHere(ID_SHEZHI);
    this.setState({isSetOpen: true});
    this.settings.current?.show();
  };

  /**
   * Without a record the header keeps its way back, but has no icons, as there would be nothing to
   * set or share.
   */
  override renderPageTitle() {
    const {info, isSetOpen} = this.state;
    return (
      <Header
        title={info?.client.client_name ?? '财务诊断'}
        subTitle={info && '财务诊断'}
        canGoBack
        onLeftViewPress={() => this.closePage()}
        rightView={
          info ? (
            <View style={styles.icons}>
              <TouchableOpacity accessibilityRole="button" accessibilityLabel="设置" onPress={this.turnSettings}>
                <Image source={isSetOpen ? Images.shezhi_black : Images.shezhi} />
              </TouchableOpacity>
              <TouchableOpacity accessibilityRole="button" accessibilityLabel="分享" onPress={this.openShare}>
                <Image source={Images.share_black} />
              </TouchableOpacity>
            </View>
          ) : null
        }
      />
    );
  }

  override renderPage() {
    const {info, base, shown, plans, hasUserCard} = this.state;
    // The three are missing together. The body then stays empty below the header.
    if (!info || !base || !shown) {
      return null;
    }
    // The card and the foot lie outside the scroll view and stay in place. The events come from
    // `base`, so they don't change when the charts show a proposal. With proposals on the screen,
    // the button for restoring at the end of the page takes the place of the one for optimising.
    return (
      <View style={styles.page}>
        {hasUserCard ? <UserCard /> : null}
        <ScrollView ref={this.scroll} showsVerticalScrollIndicator={false}>
          {this.renderCharts(shown)}
          {plans ? (
            <>
              <Text style={styles.heading}>优化建议</Text>
              <PlanCards plans={plans} onPress={this.openPlan} />
            </>
          ) : null}
          <View style={styles.events}>
            {base.result.map(({word, type}, i) => (
              <View key={i} style={styles.event}>
                <View style={[styles.dot, {backgroundColor: checkColor(type)}]} />
                <Text style={styles.word}>{word}</Text>
              </View>
            ))}
          </View>
          <Text style={styles.about}>
            基于<Text style={styles.name}>{salutationOf(info.client)}</Text>的情况计算发现
          </Text>
          <TopicCarousel topics={this.state.topics ?? []} onPress={this.openTopic} />
          {plans ? <WideButton text="一键还原" isPlain style={styles.button} onPress={this.restore} /> : null}
        </ScrollView>
        {plans ? null : (
          <View style={styles.foot}>
            <WideButton text="一键优化" onPress={this.optimise} />
            <Text style={styles.hint}>根据计算分析，理财师为您匹配更合适您的方案</Text>
          </View>
        )}
      </View>
    );
  }

  private renderCharts(run: LifeCurveResult) {
    const {page, isTouched} = this.state;
    // Both charts draw the same run and report touches to the same flag, which locks the pager
    // while a finger is on either of them.
    const settings = {run, onTouch: (isNow: boolean) => this.setState({isTouched: isNow})};
    return (
      <>
        <ViewPager
          ref={this.pager}
          minHeight={100}
          scrollEnabled={!isTouched}
          onPageSelected={(index) => {
            this.postPage(index);
            this.setState({page: index});
          }}
        >
          {[<LifeWealthChartContent key="wealth" {...settings} />, <InOutChartContent key="flows" {...settings} />]}
        </ViewPager>
        <View style={styles.marks}>
          {PAGE_EVENTS.map((id, i) => (
            <View key={id} style={[styles.mark, i === page && styles.current]} />
          ))}
        </View>
      </>
    );
  }

  override renderPageDialog() {
    return (
      <>
        <BaseDialog
          ref={this.settings}
          useModal
          isPopup={false}
          topHeight={44}
          onHide={() => this.setState({isSetOpen: false})}
        >
          <AssetsSetView
            onPress={(pageName) => {
              // Closes the modal dialog before the form opens, so that it doesn't stay above the
              // new screen.
              this.settings.current?.hide();
              if (this.state.info) {
                this.openSetting(pageName, this.state.info);
              }
            }}
          />
        </BaseDialog>
        <ShareContentDialog
          ref={this.shareDialog}
          useModal
          appearDuration={150}
          dismissDuration={150}
          canShareCard
          navigation={this.props.navigation}
          hasCard={this.state.hasUserCard}
          onShareCard={(hasUserCard) => this.setState({hasUserCard})}
          onItemClick={this.share}
          onHide={() => this.setState({hasUserCard: false})}
        />
      </>
    );
  }
}

/** The manager's business card, as the person who recommends the diagnosis. */
const UserCard = () => {
  // Read anew at each render and not passed as props, which is why the page must redraw itself
  // when this data changes.
  const {real_name, title, company} = GlobalData.userInfo;
  return (
    <View style={styles.card}>
      <OwnAvatar size={40} />
      <View style={styles.person}>
        <Text style={styles.recommended}>
          <Text style={styles.name}>{real_name}</Text>分享推荐
        </Text>
        <Text style={styles.post} numberOfLines={1}>
          {title}|{company}
        </Text>
      </View>
      <Image source={Images.icon_share_phone} />
    </View>
  );
};

/**
 * In a list of styles the later one wins: `current` after `mark` makes a 6 by 6 dot into a bar 16
 * wide and still 6 high. The `dot` of an event is centred on the first line of its text: a margin
 * of 7 plus half its height of 8 gives 11, half the line height of 22.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  icons: {flexDirection: 'row', gap: 16},
  card: {
    height: 64,
    paddingHorizontal: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    backgroundColor: Colors.white_F0F5FF,
  },
  person: {flex: 1, gap: 4},
  recommended: {fontSize: 15, color: Colors.black_262626},
  name: {fontWeight: 'bold', color: Colors.black_262626},
  post: {fontSize: 12, color: Colors.gray_9FA9BA},
  marks: {flexDirection: 'row', justifyContent: 'center', gap: 6, marginBottom: 20},
  mark: {width: 6, height: 6, borderRadius: 3, backgroundColor: Colors.gray_D8D8D8},
  current: {width: 16, backgroundColor: Colors.blue_3377FF},
  heading: {margin: 15, fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
  events: {marginHorizontal: 15, padding: 15, gap: 12, borderRadius: 8, backgroundColor: Colors.gray_F5F5F7},
  event: {flexDirection: 'row', gap: 8},
  dot: {width: 8, height: 8, marginTop: 7, borderRadius: 4},
  word: {flex: 1, fontSize: 14, lineHeight: 22, color: Colors.black_595959},
  about: {margin: 15, marginTop: 24, fontSize: 15, color: Colors.black_595959},
  button: {margin: 15},
  foot: {padding: 15, gap: 8, borderTopWidth: 1, borderTopColor: Colors.gray_F1F2F5},
  hint: {fontSize: 12, textAlign: 'center', color: Colors.gray_9FA9BA},
});
