/*
 * Shows the funds that meet a saved plan or unsaved conditions, in one table for each tab. State
 * holds the selection, the open tab and the chosen periods. Whatever changes these first waits for
 * its setState and then calls `ask()`, which turns the chosen period into the server's number and
 * starts the visible list. The list fetches the conditions itself through `getQuestion`, and
 * reports back through callbacks for the count, the scrolling and an opened fund. The editor and
 * the plan pages return their results through callbacks that end in `select()`.
 */
import {createRef} from 'react';
import {Animated, Easing, Image, Pressable, StyleSheet, TouchableOpacity, View} from 'react-native';
import {RightViewWithOneButton} from '../../../commonView/bars/HeaderRightView';
import {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {
  type FundFilterPlan,
  type FundSearchPlan,
  type FundSearchRow,
  getSearchPlanList,
} from '../../../core/api/screener';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {NEW_DAY} from '../../../core/EventNames';
import {GlobalData, isLogin} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {isSameId} from '../../../core/ids';
import {fundTypeOf, jumpFundDetail} from '../../../core/products/productDetails';
import {PAGE_VENTARO_JIJINJIANSUO} from '../../../core/StatIds';
import {modifyLocalFirstOpenTag} from '../../../core/session';
import {deepCompare} from '../../../core/texts/json';
import {withDecimals} from '../../../core/texts/money';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {Header} from '../../../tessara/Header';
import {PromptBubble} from '../../../tessara/PromptBubble';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {ViewPager} from '../../../tessara/ViewPager';
import {type FiltrateResult, typeOfPlan} from '../plans/plans';
import {resultTabs} from './columns';
import {FundFilterList, type Question, TABS_HEIGHT} from './FundFilterList';
import {FundPeriodBar, PERIOD_BAR_HEIGHT} from './FundPeriodBar';
import {PlanDropdown} from './PlanDropdown';
import {periodsAt} from './periods';

/**
 * Also stands in the title while unsaved conditions apply, since only a plan has a name.
 */
const PROMPT = '请选择筛选方案';

/** What the search uses: a saved plan, or conditions that weren't saved. If both are there, the plan counts. */
type Selection = {plan: FundSearchPlan | null; term: FundFilterPlan | null};

/** What the server is asked with a selection. */
const searchedBy = ({plan, term}: Selection) => ({planId: plan?.plan_id ?? null, term});

type State = Selection & {
  /** The user's plans. Undefined until they have loaded. */
  plans?: FundSearchPlan[];
  /**
   * Only turns the arrow in the title. The dropdown itself is opened and closed through its ref.
   */
  isDropped: boolean;
  /**
   * Index into `tabs`, `lists` and `periods`, which must keep the same order.
   */
  tab: number;
  /** For each tab: the group of periods that is shown, and the chosen period of each group. */
  periods: {group: number; chosen: number[]}[];
  /** Whether the dropdown explains itself. It does so after the user has created their first plan. */
  showsPlanGuide: boolean;
};

/** The funds that meet the user's conditions, in five tables. */
export class FundFilterSearchPage extends BasePage<State> {
  /**
   * Must stand before `state` and `lists`, whose initial values are built from it. Both this and
   * `periodGroups` depend on the date and are replaced together in `followPeriods`.
   */
  private tabs = resultTabs(new Date());
  private periodGroups = periodsAt(new Date());

  /**
   * `chosen` has two places because the period bar switches between group 0 and group 1. A tab
   * with fewer groups leaves the rest unused.
   */
  override state: State = {
    plan: null,
    term: null,
    isDropped: false,
    tab: 0,
    periods: this.tabs.map(() => ({group: 0, chosen: [0, 0]})),
    showsPlanGuide: false,
  };

  /**
   * The refs are made once and matched to the tabs by index. That holds after a change of date
   * too, because `resultTabs` returns the same number of tabs for each date.
   */
  private lists = this.tabs.map(() => createRef<FundFilterList>());
  private pager = createRef<ViewPager>();
  private dropdown = createRef<BaseDialog>();
  /**
   * 0 while the bars are shown, 1 when they are hidden. Both bars and all lists share this one
   * value, so they move in step.
   */
  private hidden = new Animated.Value(0);
  /**
   * Where the last animation was heading, so that repeated scroll reports don't start it again.
   */
  private isAway = false;
  /** Whether a toast must tell how many funds there are, as soon as they have come. */
  private isCountDue = false;
  /** The server's number for the period. The tab "购买信息" has no periods, and sends the one that was used last. */
  private attributeValue = 0;

  override getPageName() {
    return PAGE_VENTARO_JIJINJIANSUO;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.listen(NEW_DAY, this.followPeriods);
    // Doesn't wait for the plans: the first question has neither a plan nor conditions, so it
    // needs nothing from them.
    this.ask();
  }

  override onResume(isInit: boolean) {
    // The first time, the plans are requested even without a login. On a later return that happens
    // only for a user who is logged in.
    if (isInit || isLogin()) {
      this.loadPlans();
    }
    if (!isInit) {
      // Goes through the lists of all tabs, not just the visible one.
      for (const {current} of this.lists) {
        current?.checkOpened();
      }
    }
  }

  private loadPlans = this.need(
    () => getSearchPlanList(),
    (plans) => {
      // Users who have a plan don't need the guide, which replaces the toast "保存成功" for the first plan.
      if (plans.length > 0) {
        modifyLocalFirstOpenTag('is_first_open_fund_friter_create_plan');
      }
      // The updater form takes the plan that is selected when the answer arrives, which may differ
      // from the one at the time of the request.
      this.setState(({plan}) => ({
        plans,
        // The plan may have been renamed or deleted elsewhere.
        plan: plans.find(({plan_id}) => isSameId(plan_id, plan?.plan_id)) ?? null,
      }));
    },
  );

  /**
   * When a new quarter or year begins, the server's numbers stand for later periods than before. So the titles change, and the
   * funds are loaded again.
   */
  private followPeriods = () => {
    // One date serves both the groups and the tabs, so that they can't fall on different sides of
    // midnight.
    const now = new Date();
    const groups = periodsAt(now);
    if (!deepCompare(groups, this.periodGroups)) {
      this.periodGroups = groups;
      this.tabs = resultTabs(now);
      // Neither field is part of the state, so the new titles need a forced render. Asking in its
      // callback means that the lists already have their new columns.
      this.forceUpdate(() => this.ask());
    }
  };

  /**
   * Empty for a tab without periods. `ask` and `renderPage` both rely on this: the first keeps the
   * old period number, the second leaves out the bar.
   */
  private groupsOf(tab: number) {
    const {periods} = this.tabs[tab] ?? {};
    return periods ? this.periodGroups[periods] : [];
  }

  /**
   * Reads the tab and the periods from the state, so after a change it must run in the callback of
   * setState. Called right after setState, it could still load the previous tab or period.
   */
  private ask() {
    const {tab, periods} = this.state;
    const {group = 0, chosen = []} = periods[tab] ?? {};
    const groups = this.groupsOf(tab);
    // With group 1 and chosen [3, 0], for example, this takes the id of the first period in the
    // second group. If there is no such period, the last number stays.
    this.attributeValue = groups[group]?.data[chosen[group] ?? 0]?.id ?? this.attributeValue;
    // The bars come back with each new question, as the user may have scrolled them away in the
    // old table.
    this.scrollAway(false);
    this.lists[tab]?.current?.ask(groups.length === 0);
  }

  /**
   * Put together anew at each call, so a list gets the current selection. The period number is the
   * one that the latest `ask` has stored.
   */
  private getQuestion = (): Question => ({...searchedBy(this.state), attributeValue: this.attributeValue});

  /** Loads the funds of another selection. With `isCounted`, a toast tells how many there are. */
  private select(selection: Partial<Selection>, isCounted = true) {
    // Compares the question before and after the change. Choosing the plan that is already in use
    // therefore loads the funds again, but makes no toast due.
    const {plan, term} = this.state;
    // A toast that is already due stays due, even if the next selection is not counted, until a
    // total arrives.
    this.isCountDue ||= isCounted && !deepCompare(searchedBy({plan, term, ...selection}), searchedBy({plan, term}));
    // Only the given parts are replaced. `select({plan})` leaves `term` as it is, so clearing
    // everything takes both keys.
    this.setState(selection as State, () => this.ask());
  }

  /**
   * Null comes from the entry "不限" and clears the conditions along with the plan. No toast becomes
   * due for it.
   */
  private choosePlan = (plan: FundSearchPlan | null) => {
    this.dropdown.current?.hide();
    if (plan) {
      this.postEvent('fangan');
      this.select({plan});
    } else {
      this.select({plan: null, term: null}, false);
    }
  };

  /** What the editor hands back: a plan that it has saved, or unsaved conditions. */
  private takeResult = ({name, plan: term, planId, filtrateType}: FiltrateResult) => {
    // No id means that the conditions were not saved. The plan must be cleared here, since it
    // would otherwise outweigh the new conditions.
    if (!planId) {
      this.select({plan: null, term});
      return;
    }
    // The saved plan is put at the front of the list without asking the server. While the plans
    // are still loading, `others` is undefined and so stays `plans`, which keeps the dropdown in
    // its loading view.
    const {plans: others} = this.state;
    const plan = {plan_id: planId, plan_name: name, type: filtrateType};
    const plans = others && [plan, ...others];
    this.setState({plans});
    this.select({plan});
    // Uses the local `plans`, because the state may not have been updated yet. An empty list plus
    // the new plan gives length 1, the first plan; the stored flag prevents a second showing.
    if (plans?.length === 1 && GlobalData.localData.is_first_open_fund_friter_create_plan) {
      this.setState({showsPlanGuide: true});
      this.dropdown.current?.show();
    }
  };

  private openEditor = () => {
    const {plan, term} = this.state;
    this.postEvent('shaixuanfangshi');
    // A plan goes to the editor by its id, unsaved conditions as they are. With neither, the
    // spread adds nothing and the editor gets just the type and the callback.
    this.gotoPage('FundFiltratePage', {
      filtrateType: plan?.type ?? typeOfPlan(term),
      ...(plan ? {planId: plan.plan_id} : term && {filtrateData: term}),
      callback: this.takeResult,
    });
  };

  private openPlans = () => {
    this.dropdown.current?.hide();
    this.postEvent('bianjifangan');
    this.gotoPage('FundFilterPlanListPage', {
      planId: searchedBy(this.state).planId,
      // `index` is a place in the returned list, not in the old one. Null or a place outside the
      // list leaves no plan selected, and then conditions still held in `term` count again.
      callback: ({planList, index}: {planList: FundSearchPlan[]; index: number | null}) => {
        this.setState({plans: planList});
        this.select({plan: index === null ? null : (planList[index] ?? null)}, index !== null);
      },
    });
  };

  private create = () => {
    this.dropdown.current?.hide();
    this.gotoPage('CreateFiltratePage', {callback: this.takeResult});
  };

  private drop = () => {
    this.postEvent('xuanzefangan');
    this.setState({isDropped: true});
    this.dropdown.current?.show();
  };

  /**
   * Runs as the dialog's `onHide`, so the guide is marked as seen when the dropdown hides, whether
   * through a button or a chosen plan.
   */
  private closeDropdown = () => {
    if (this.state.showsPlanGuide) {
      modifyLocalFirstOpenTag('is_first_open_fund_friter_create_plan');
    }
    this.setState({isDropped: false, showsPlanGuide: false});
  };

  /**
   * The pager turns first, then the state follows, and only then are the funds requested, because
   * `ask` looks up the list by `state.tab`. Swiping is switched off, so tabs change only here.
   */
  private openTab = (tab: number) => {
    this.pager.current?.setPage(tab, false, () => this.setState({tab}, () => this.ask()));
  };

  /**
   * Also switches groups. From {group: 0, chosen: [0, 0]}, choosing (0, 3) gives chosen [3, 0];
   * switching with (1, 0) then gives group 1 and still [3, 0]. So each group remembers its period,
   * and other tabs are left alone.
   */
  private choosePeriod = (group: number, place: number) => {
    const {tab} = this.state;
    this.setState(
      ({periods}) => ({
        periods: periods.map((one, i) =>
          i === tab ? {group, chosen: one.chosen.map((old, j) => (j === group ? place : old))} : one,
        ),
      }),
      () => this.ask(),
    );
  };

  /** Hides the tabs and the periods while the user scrolls down, and shows them again afterwards. */
  private scrollAway = (isAway: boolean) => {
    if (isAway !== this.isAway) {
      this.isAway = isAway;
      const toValue = isAway ? 1 : 0;
      // The native driver can't animate layout properties, which is why the bars are moved by a
      // transform and not by their height.
      Animated.timing(this.hidden, {toValue, duration: 300, easing: Easing.linear, useNativeDriver: true}).start();
    }
  };

  /**
   * Clearing the flag first limits the toast to one for each counted change. Totals that come
   * after a change of tab or period alone stay silent.
   */
  private tellCount = (total: number) => {
    if (this.isCountDue) {
      this.isCountDue = false;
      Toast.show(`总共${withDecimals(total, '', 0)}支基金`);
    }
  };

  private openFund = ({fund_type, fund_code, fund_name}: FundSearchRow) =>
    jumpFundDetail(this.push, fundTypeOf(fund_type), fund_code, fund_name);

  /**
   * With unsaved conditions the title still shows the prompt, and only the blue filter icon tells
   * that something limits the funds.
   */
  override renderPageTitle() {
    const {plan, term, isDropped} = this.state;
    return (
      <Header
        canGoBack
        onLeftViewPress={() => this.closePage()}
        titleView={
          <TouchableOpacity style={styles.title} accessibilityRole="button" onPress={this.drop}>
            <Text style={styles.titleText}>基金检索</Text>
            <View style={styles.plan}>
              <Text style={styles.planText} numberOfLines={1}>
                {plan?.plan_name ?? PROMPT}
              </Text>
              <Image source={isDropped ? Images.icon_up : Images.icon_down} />
            </View>
          </TouchableOpacity>
        }
        rightView={
          <RightViewWithOneButton
            leftIcon={plan || term ? Images.icon_jijin_shaixuan_blue : Images.icon_jijin_shaixuan_black}
            leftLabel="筛选"
            onLeftButtonPress={this.openEditor}
          />
        }
      />
    );
  }

  override renderPage() {
    // `chosen[0]` picks the columns. On "业绩排行" place 1 selects the second view, the yearly
    // returns. A tab with a single view finds nothing at place 3, for example, and falls back to
    // `views[0]`.
    const {tab, periods} = this.state;
    const groups = this.groupsOf(tab);
    // Ties a shift to `hidden`: at 0 a bar is in place, at 1 it has moved by the whole distance.
    // The tabs leave upwards, the periods downwards.
    const move = (distance: number) => ({
      transform: [{translateY: this.hidden.interpolate({inputRange: [0, 1], outputRange: [0, distance]})}],
    });
    return (
      <View style={styles.page}>
        <ViewPager ref={this.pager} scrollEnabled={false} drawsAll>
          {this.tabs.map(({title, views}, i) => (
            <FundFilterList
              key={title}
              ref={this.lists[i]}
              view={(views[periods[i]?.chosen[0] ?? 0] ?? views[0]) as never}
              isShown={i === tab}
              getQuestion={this.getQuestion}
              hidden={this.hidden}
              onScrollAway={this.scrollAway}
              onFound={this.tellCount}
              onOpen={this.openFund}
            />
          ))}
        </ViewPager>
        <Animated.View style={[styles.tabs, move(-TABS_HEIGHT)]}>
          <TypeTabBar
            typeArray={this.tabs.map(({title}) => title)}
            itemWidth={88}
            itemHeight={44}
            selLineWidth={32}
            selLineColor={Colors.blue_3377FF}
            selectTextColor={Colors.blue_3377FF}
            onSelected={this.openTab}
          />
        </Animated.View>
        {groups.length > 0 ? (
          <Animated.View style={[styles.periods, move(PERIOD_BAR_HEIGHT)]}>
            <FundPeriodBar
              key={tab}
              groups={groups}
              {...(periods[tab] ?? {group: 0, chosen: []})}
              onChoose={this.choosePeriod}
            />
          </Animated.View>
        ) : null}
      </View>
    );
  }

  /**
   * While the plan guide shows, the dropdown above it takes no touches, so the user has to close
   * the guide before choosing. The second guide depends on a stored flag, not on the state.
   */
  override renderPageDialog() {
    const {plans, plan, term, showsPlanGuide} = this.state;
    return (
      <>
        <BaseDialog ref={this.dropdown} useModal isPopup={false} onHide={this.closeDropdown}>
          <View style={showsPlanGuide && styles.copy}>
            <PlanDropdown
              plans={plans}
              planId={plan?.plan_id ?? null}
              isUnlimited={!plan && !term}
              onChoose={this.choosePlan}
              onEdit={this.openPlans}
              onCreate={this.create}
            />
          </View>
          {showsPlanGuide ? (
            <Pressable style={styles.planGuide} onPress={() => this.dropdown.current?.hide()}>
              <PromptBubble
                arrowOnTop
                width={257}
                promptText="这里可以编辑、选择方案。"
                btnText="我知道了"
                btnOnPress={() => this.dropdown.current?.hide()}
              />
            </Pressable>
          ) : null}
        </BaseDialog>
        {GlobalData.localData.is_first_open_fund_friter ? this.renderPeriodGuide() : null}
      </>
    );
  }

  private renderPeriodGuide() {
    const learn = () => {
      modifyLocalFirstOpenTag('is_first_open_fund_friter');
      // The flag lives outside the state, so nothing would remove the guide without this.
      this.forceUpdate();
    };
    // The bar shown here is a copy with fixed values and an empty `onChoose`. It takes no touches,
    // so a press on it reaches the surrounding Pressable and closes the guide.
    return (
      <Pressable style={styles.guide} onPress={learn}>
        <PromptBubble
          style={styles.bubble}
          width={257}
          arrowLeft={28}
          promptText={'这里可以切换"按时间"、"按年份"'}
          btnText="我知道了"
          btnOnPress={learn}
        />
        <View style={styles.copy}>
          <FundPeriodBar groups={this.periodGroups.times} group={0} chosen={[0, 0]} onChoose={() => {}} />
        </View>
      </Pressable>
    );
  }
}

/**
 * `page` needs `overflow: 'hidden'` to clip the bars that are shifted beyond its edges. `copy`
 * must keep `pointerEvents: 'none'`, on which both guides rely.
 */
const styles = StyleSheet.create({
  page: {flex: 1, overflow: 'hidden', backgroundColor: Colors.white},
  title: {alignItems: 'center'},
  titleText: {fontSize: 17, fontWeight: '500', color: Colors.black_262626},
  plan: {maxWidth: 200, flexDirection: 'row', alignItems: 'center', gap: 3},
  planText: {flexShrink: 1, fontSize: 11, color: Colors.gray_9FA9BA},
  tabs: {position: 'absolute', top: 0, left: 0, right: 0, height: TABS_HEIGHT, backgroundColor: Colors.white},
  periods: {position: 'absolute', bottom: 0, left: 0, right: 0},
  planGuide: {padding: 15, backgroundColor: Colors.white},
  guide: {...StyleSheet.absoluteFill, justifyContent: 'flex-end', backgroundColor: '#00000080'},
  bubble: {marginLeft: 15, marginBottom: 12},
  copy: {pointerEvents: 'none'},
});
