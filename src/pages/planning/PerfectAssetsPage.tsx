import {createRef} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../core/Colors';
import type {PlanningClientInfo} from '../../core/people/planningClient';
import {ID_SHOURU, ID_ZHICHU, ID_ZHIYE, ID_ZICHAN, PAGE_VENTARO_SMQX_SHURU} from '../../core/StatIds';
import {deepCompare, deepCopy} from '../../core/texts/json';
import {KeyboardSpace} from '../../tessara/KeyboardSpace';
import {Text} from '../../tessara/Text';
import {ViewPager} from '../../tessara/ViewPager';
import {AssetsInfoContent} from './editors/AssetsInfoContent';
import {ExpenditureInfoContent} from './editors/ExpenditureInfoContent';
import {IncomeInfoContent} from './editors/IncomeInfoContent';
import {InvestmentInfoContent} from './editors/InvestmentInfoContent';
import type {PlanningInputViews} from './editors/PlanningInputViews';
import {HandBackPage} from './HandBackPage';
import {checkAssetsInfo, checkExpenditureInfo, checkIncomeInfo, checkInvestmentInfo} from './records/checks';
import {type PlanningParts, planningClient, planningParts, withDetails} from './records/wealthInfo';

const TABS = [
  {title: '资产', id: ID_ZICHAN},
  {title: '收入', id: ID_SHOURU},
  {title: '支出', id: ID_ZHICHU},
  {title: '置业', id: ID_ZHIYE},
];

type Params = PlanningParts & {
  clientInfo: PlanningClientInfo;
  /** The tab to begin with, as its place in `TABS`. */
  pageIndex: number;
  /** Called with all parts when the user has finished. */
  callback: (parts: PlanningParts) => void;
};

/** The details behind the basic figures of a diagnosis. */
export class PerfectAssetsPage extends HandBackPage<{tab: number}, Params> {
  override pageTitle = '完善资产信息';
  override state = {tab: this.getParam('pageIndex', 0)};

  private client = planningClient(this.getParam('clientInfo'));
  private parts =
    this.client &&
    withDetails(this.client, {
      assets: planningParts.assets(this.getParam('assets')) ?? null,
      income: planningParts.income(this.getParam('income')) ?? null,
      expenditure: planningParts.expenditure(this.getParam('expenditure')) ?? null,
      house_purchasing: planningParts.house_purchasing(this.getParam('house_purchasing')) ?? null,
    });
  private opened = this.parts && deepCopy(this.parts);
  private pager = createRef<ViewPager>();
  private editors: (PlanningInputViews | null)[] = [];

  override componentDidMount() {
    super.componentDidMount();
    this.postTab(this.state.tab);
  }

  private postTab(tab: number) {
    this.postEvent(TABS[tab]?.id ?? '', PAGE_VENTARO_SMQX_SHURU);
  }

  protected override get isEmpty() {
    return !this.client || !this.parts;
  }

  override hasUnsaved() {
    return !deepCompare(this.opened, this.parts);
  }

  protected override finish() {
    const {client, parts} = this;
    if (!client || !parts || !this.editors.every((editor) => !editor || editor.finishEditing())) {
      return;
    }
    const age = Number(client.client_age);
    const hasFault =
      checkAssetsInfo(parts.assets) ||
      checkIncomeInfo(parts.income, age) ||
      checkExpenditureInfo(parts.expenditure, age) ||
      checkInvestmentInfo(parts.house_purchasing);
    if (!hasFault) {
      this.callback(parts);
      this.closePage();
    }
  }

  private openTab(tab: number) {
    if (tab !== this.state.tab) {
      this.postTab(tab);
      this.pager.current?.setPage(tab, false);
      this.setState({tab});
    }
  }

  override renderPage() {
    const {client, parts} = this;
    if (!client || !parts) {
      return null;
    }
    const keep = (tab: number) => (editor: PlanningInputViews | null) => {
      this.editors[tab] = editor;
    };
    return (
      <View style={styles.page}>
        <View style={styles.tabs} accessibilityRole="tablist">
          {TABS.map(({title}, i) => (
            <TouchableOpacity
              key={title}
              style={[styles.tab, i === this.state.tab && styles.current]}
              accessibilityRole="tab"
              aria-selected={i === this.state.tab}
              onPress={() => this.openTab(i)}
            >
              <Text style={[styles.text, i === this.state.tab && styles.blue]}>{title}</Text>
            </TouchableOpacity>
          ))}
        </View>
        <ViewPager ref={this.pager} initialPage={this.state.tab} scrollEnabled={false}>
          {[
            <AssetsInfoContent key="assets" ref={keep(0)} data={parts.assets} client={client} />,
            <IncomeInfoContent key="income" ref={keep(1)} data={parts.income} client={client} />,
            <ExpenditureInfoContent key="expenditure" ref={keep(2)} data={parts.expenditure} client={client} />,
            <InvestmentInfoContent key="purchases" ref={keep(3)} data={parts.house_purchasing} client={client} />,
          ]}
        </ViewPager>
        <KeyboardSpace />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  tabs: {height: 42, flexDirection: 'row', backgroundColor: Colors.white},
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: Colors.gray_EBEBEB,
  },
  current: {borderBottomColor: Colors.blue_3377FF},
  text: {fontSize: 15, color: Colors.black_262626},
  blue: {color: Colors.blue_3377FF},
});
