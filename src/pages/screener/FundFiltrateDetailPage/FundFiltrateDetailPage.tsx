/*
 * Shows one saved fund filter plan, found by the id among the page's parameters. The plan is
 * fetched first and then drawn either as a list of funds or as conditions, which `planSections`
 * groups and `fourRows` shortens, with the full values in a sheet. The number of funds comes from
 * the plan itself for a list, but from a second query for conditions. Renaming and modifying
 * happen on other pages, which report back through callbacks: a new name is taken over directly, a
 * changed plan is fetched again.
 */
import {createRef} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {PendingView} from '../../../commonView/lists/PendingView';
import {ScrollingSheet} from '../../../commonView/sheets/ScrollingSheet';
import {SheetTitle} from '../../../commonView/sheets/SheetTitle';
import {type FundFilterPlan, obtainFundFiltrateValueDetail, queryFundFiltrateCount} from '../../../core/api/screener';
import {askFirst} from '../../../core/asking/askFirst';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import type {Id} from '../../../core/ids';
import {BaseDialog} from '../../../tessara/BaseDialog';
import {IOSBottomBarHeight, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {fourRows} from '../plans/conditions';
import {FILTRATE_CONFITION_TYPE, FILTRATE_FUND_TYPE} from '../plans/plans';
import {TabbedColumn} from '../plans/TabbedColumn';
import {chipStyles, ValueChip} from '../plans/ValueChip';
import {planSections} from './planSections';

/**
 * While `plan` is undefined the page shows `PendingView`. An undefined `count` is drawn as "--",
 * whereas a count of 0 is drawn as 0, because `??` replaces only null and undefined.
 */
type State = {
  name: string;
  plan?: FundFilterPlan;
  count?: number;
  hasFailed: boolean;
  /** What the sheet "全部" shows: all values of a part of which the screen shows only some. */
  shown: string[];
};

const Chips = ({names}: {names: string[]}) => (
  <View style={chipStyles.rows}>
    {names.map((name, i) => (
      <ValueChip key={i} name={name} />
    ))}
  </View>
);

/**
 * `planName` is just the name at the time of opening. After a renaming, `state.name` has the
 * current one.
 */
type Params = {
  planId: Id;
  planName: string;
  /** `FILTRATE_CONFITION_TYPE` or `FILTRATE_FUND_TYPE`. */
  filtrateType: number;
};

/** What a plan consists of, and the ways to change it. */
export class FundFiltrateDetailPage extends BasePage<State, Params> {
  override pageTitle = '方案详情';
  /**
   * The name is kept here and in `state.name`, so whoever changes one must change the other, as
   * `rename` does.
   */
  override pageSubTitle = this.getParam('planName', '');
  override state: State = {name: this.getParam('planName', ''), hasFailed: false, shown: []};

  private planId = this.getParam('planId');
  private kind = this.getParam('filtrateType', FILTRATE_CONFITION_TYPE);
  private sheet = createRef<BaseDialog>();

  private get isList() {
    return this.kind === FILTRATE_FUND_TYPE;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.load();
  }

  /**
   * An arrow function, since it is handed on as `onRetry` and as the callback of `modify` and must
   * keep its `this`.
   */
  private load = () => {
    const {planId} = this;
    if (!planId) {
      Toast.show('方案id不能为空');
      return;
    }
    // Removes the old plan and count, so that a reload after `modify` shows `PendingView` rather
    // than outdated conditions.
    this.setState({plan: undefined, count: undefined});
    askFirst(
      this,
      () => obtainFundFiltrateValueDetail(planId),
      ({categories}) => {
        // An answer without categories becomes an empty plan. Left undefined, it would keep the
        // page on `PendingView`.
        const plan = categories ?? {};
        // For a plan with conditions this spreads null, which adds nothing, so a total that
        // `loadCount` has already received isn't overwritten. A list with three `fund_codes` gives
        // a count of 3, one without that field gives 0.
        this.setState({plan, ...(this.isList ? {count: plan.fund_codes?.length ?? 0} : null)});
      },
    );
    // Doesn't wait for the request above, so the total may arrive before or after the plan.
    this.loadCount();
  };

  /** Asks the server how many funds meet the conditions. A plan that is a list of funds doesn't need this. */
  private loadCount = this.need(
    () => !this.isList && this.planId && queryFundFiltrateCount(this.planId),
    ({total}) => this.setState({count: total}),
  );

  private rename = () =>
    this.push('ModifyFiltrateNamePage', {
      planId: this.planId,
      planName: this.state.name,
      callback: (name: string) => {
        // Setting this field alone draws nothing anew, so it comes before the `setState` that
        // does.
        this.pageSubTitle = name;
        this.setState({name});
      },
    });

  private modify = () =>
    this.push('ModifyFiltratePage', {
      planId: this.planId,
      planName: this.state.name,
      filtrateType: this.kind,
      callback: this.load,
    });

  /**
   * The sheet draws its chips from `shown`, so one sheet serves every part of every section.
   */
  private showAll(values: string[]) {
    this.setState({shown: values});
    this.sheet.current?.show();
  }

  override renderPage() {
    const {name, plan, count, hasFailed} = this.state;
    // Must come before the test of `plan`: without an id `load` returns early, `plan` stays
    // undefined and the page would be pending for good.
    if (!this.planId) {
      return null;
    }
    if (!plan) {
      return <PendingView hasFailed={hasFailed} onRetry={this.load} />;
    }
    return (
      <View style={styles.page}>
        <View style={styles.top}>
          <Text style={styles.name} numberOfLines={1}>
            {name}
          </Text>
          <Text style={styles.count}>共{count ?? '--'}支基金</Text>
        </View>
        {this.isList ? this.renderFunds(plan) : this.renderConditions(plan)}
        <View style={styles.buttons}>
          <WideButton text="修改名称" isPlain style={styles.button} onPress={this.rename} />
          <WideButton
            text={this.isList ? '修改筛选基金' : '修改筛选条件'}
            style={styles.button}
            onPress={this.modify}
          />
        </View>
      </View>
    );
  }

  private renderFunds({fund_codes = []}: FundFilterPlan) {
    return (
      <ScrollView>
        <Text style={styles.heading}>已选基金</Text>
        {fund_codes.map(({code, name}) => (
          <View key={code} style={styles.fund}>
            <Text style={styles.fundName}>{name}</Text>
            <Text style={styles.code}>{code}</Text>
          </View>
        ))}
      </ScrollView>
    );
  }

  private renderConditions(plan: FundFilterPlan) {
    // The titles and the children of `TabbedColumn` come from the same array, so that each tab has
    // its section at the same place.
    const sections = planSections(plan);
    return (
      <TabbedColumn titles={sections.map(({title}) => title)}>
        {sections.map(({title, parts}) => (
          <View key={title}>
            <Text style={styles.title}>{title}</Text>
            {parts.map(({name, values}) => {
              // `String` serves as the function that gets the name, because the values are names
              // already. `isFull` brings the button that hands the uncut `values` to the sheet.
              const {shown, isFull} = fourRows(values, String);
              return (
                <View key={name}>
                  {name ? <Text style={styles.part}>{name}</Text> : null}
                  <Chips names={shown} />
                  {isFull ? (
                    <TouchableOpacity
                      style={chipStyles.more}
                      accessibilityRole="button"
                      onPress={() => this.showAll(values)}
                    >
                      <Text style={chipStyles.moreText}>更多</Text>
                      <Image source={Images.icon_down} />
                    </TouchableOpacity>
                  ) : null}
                </View>
              );
            })}
          </View>
        ))}
      </TabbedColumn>
    );
  }

  override renderPageDialog() {
    return (
      <BaseDialog ref={this.sheet} useModal>
        <ScrollingSheet>
          <SheetTitle title="全部" height={48} onClose={() => this.sheet.current?.hide()} />
          <ScrollView contentContainerStyle={styles.all}>
            <Chips names={this.state.shown} />
          </ScrollView>
        </ScrollingSheet>
      </BaseDialog>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  top: {
    padding: 16,
    gap: 6,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  name: {fontSize: 18, fontWeight: 'bold', color: Colors.black_262626},
  count: {fontSize: 13, color: Colors.gray_999999},
  buttons: {
    padding: 12,
    paddingBottom: 12 + IOSBottomBarHeight,
    flexDirection: 'row',
    gap: 12,
    backgroundColor: Colors.white,
  },
  button: {flex: 1},
  heading: {padding: 12, paddingLeft: 16, fontSize: 13, color: Colors.gray_999999},
  fund: {
    height: 66,
    paddingHorizontal: 16,
    justifyContent: 'center',
    gap: 4,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  fundName: {fontSize: 15, color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_9FA9BA},
  title: {paddingVertical: 8, fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  part: {paddingVertical: 10, fontSize: 13, color: Colors.gray_999999},
  all: {padding: 16},
});
