import type {ReactNode} from 'react';
import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {WideButton} from '../../../commonView/bars/WideButton';
import {list, number, text} from '../../../core/api/shapes';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {deepCompare} from '../../../core/texts/json';
import {IOSBottomBarHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {chipStyles, ValueChip} from '../plans/ValueChip';
import {InvestTypes} from './InvestTypes';
import {FundTypeArr, type NewIssueFilter, NO_FILTER} from './newIssues';

const Section = ({title, children}: {title: string; children: ReactNode}) => (
  <View style={styles.section}>
    <Text style={styles.title}>{title}</Text>
    {children}
  </View>
);

type Params = NewIssueFilter & {callback: (filter: NewIssueFilter) => void};

/** The full filter for the list of new funds. */
export class NewDevelopmentFundFilterPage extends BasePage<NewIssueFilter, Params> {
  override pageTitle = '筛选';
  override state: NewIssueFilter = {
    fundState: number(this.getParam('fundState')) ?? 0,
    investType: list(text)(this.getParam('investType')) ?? [],
    companyList: list(text)(this.getParam('companyList')) ?? [],
  };
  override asksOnWayBack = false;

  private get filter(): NewIssueFilter {
    const {fundState, investType, companyList} = this.state;
    return {fundState, investType, companyList};
  }

  private opened = this.filter;

  override hasUnsaved() {
    return !deepCompare(this.filter, this.opened);
  }

  private chooseCompanies = () =>
    this.push('FundCompanyListPage', {
      companyList: this.state.companyList,
      callback: (companyList: string[]) => this.setState({companyList}),
    });

  private confirm = () => {
    this.callback(this.filter);
    this.closePage();
  };

  override renderPage() {
    const {fundState, investType, companyList} = this.state;
    return (
      <View style={styles.page}>
        <ScrollView>
          <Section title="基金状态">
            <View style={chipStyles.rows}>
              {FundTypeArr.map((title, i) => (
                <ValueChip
                  key={title}
                  name={title}
                  isChosen={i === fundState}
                  onPress={() => this.setState({fundState: i})}
                />
              ))}
            </View>
          </Section>
          <Section title="投资类型">
            <InvestTypes chosen={investType} onChange={(chosen) => this.setState({investType: chosen})} />
          </Section>
          <Section title="基金公司">
            <TouchableOpacity style={styles.search} accessibilityRole="button" onPress={this.chooseCompanies}>
              <Image source={Images.yxzs_sousuo} style={styles.magnifier} />
              <Text style={styles.hint}>搜索</Text>
            </TouchableOpacity>
            <View style={chipStyles.rows}>
              {companyList.map((name) => (
                <View key={name}>
                  <ValueChip name={name} isChosen />
                  <TouchableOpacity
                    style={styles.remove}
                    hitSlop={8}
                    accessibilityRole="button"
                    accessibilityLabel={`删除${name}`}
                    onPress={() => this.setState({companyList: companyList.filter((one) => one !== name)})}
                  >
                    <Image source={Images.sousuo_delete} />
                  </TouchableOpacity>
                </View>
              ))}
            </View>
          </Section>
        </ScrollView>
        <View style={styles.buttons}>
          <WideButton text="重置" isPlain style={styles.button} onPress={() => this.setState(NO_FILTER)} />
          <WideButton text="确定" style={styles.button} onPress={this.confirm} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  section: {padding: 16, paddingBottom: 8, gap: 12},
  title: {fontSize: 16, fontWeight: 'bold', color: Colors.black_262626},
  search: {
    height: 36,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    borderRadius: 6,
    backgroundColor: Colors.gray_F5F5F7,
  },
  magnifier: {width: 16, height: 16},
  hint: {fontSize: 14, color: Colors.gray_B3B3B3},
  remove: {position: 'absolute', top: -6, right: -4},
  buttons: {padding: 12, paddingBottom: 12 + IOSBottomBarHeight, flexDirection: 'row', gap: 12},
  button: {flex: 1},
});
