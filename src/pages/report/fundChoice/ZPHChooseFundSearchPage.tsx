import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {BLUE_TABS, TabbedPager} from '../../../commonView/bars/TabbedPager';
import type {PortfolioSummary} from '../../../core/api/portfolios';
import {INPUT_ZPHJIANYISHU, INPUT_ZPHXJJIANYISHU, inputTypeOf} from '../holdings';
import {ChicangProductPicker} from './ChicangProductPicker';
import {EditedList} from './EditedList';
import {FundInfoListPage} from './FundInfoListPage';
import {ZPHMatchPortfolioList, ZPHPortfolioList} from './ZPHPortfolioList';

type Tab = {refresh(): void};

const TITLES = ['客户组合', '自定义组合', '炒基组合', '自选组合'];

/** The manager's favourite funds as a tab. */
class ZPHSelfFundList extends FundInfoListPage {
  override isPage = false;
  override pageTitle = undefined;
}

/** Chooses the funds of one of the two lists of a rebalance: what the client holds, or should hold. */
export class ZPHChooseFundSearchPage extends ChicangProductPicker {
  private isNew = inputTypeOf(this.getParam('type')) === INPUT_ZPHXJJIANYISHU;

  override pageTitle = this.isNew ? '选择推荐基金' : '选择原有基金';
  protected list = this.isNew
    ? new EditedList(this, INPUT_ZPHXJJIANYISHU, 'xjData', 'choosedData')
    : new EditedList(this, INPUT_ZPHJIANYISHU, 'choosedData', 'xjData');

  private portfolios?: PortfolioSummary[];
  private tabs = TITLES.map(() => createRef<Tab>());

  private keep = (portfolios: PortfolioSummary[]) => {
    this.portfolios = portfolios;
    this.update();
  };

  protected override renderOtherView() {
    const {list, portfolios, keep, tabs} = this;
    const {navigation} = this.props;
    const shared = {list, portfolios, onLoad: keep};
    return (
      <TabbedPager bar={BLUE_TABS} titles={TITLES} onSelected={(index) => tabs[index]?.current?.refresh()}>
        {[
          <View key="clients" style={styles.tab}>
            <ZPHPortfolioList ref={tabs[0] as never} type="kehu" {...shared} />
          </View>,
          <View key="own" style={styles.tab}>
            <ZPHPortfolioList ref={tabs[1] as never} type="zidingyi" {...shared} />
          </View>,
          <View key="contests" style={styles.tab}>
            <ZPHMatchPortfolioList ref={tabs[2] as never} list={list} />
          </View>,
          <ZPHSelfFundList key="favourites" ref={tabs[3] as never} navigation={navigation} list={list} />,
        ]}
      </TabbedPager>
    );
  }
}

const styles = StyleSheet.create({tab: {flex: 1, paddingTop: 12}});
