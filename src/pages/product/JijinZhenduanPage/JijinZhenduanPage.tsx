import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {RightViewWithOneButton} from '../../../commonView/bars/HeaderRightView';
import {TypeTabBar} from '../../../commonView/bars/TypeTabBar';
import {SORT_TYPE_ASC, SORT_TYPE_DES, SortCell} from '../../../commonView/lists/SortCell';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import type {PageProps} from '../../../core/PageView';
import {ID_SOUSUO, ID_ZHENDUAN_TYPES, PAGE_VENTARO_ZHENDUAN} from '../../../core/StatIds';
import {modifyLocalFirstOpenTag} from '../../../core/session';
import {adjustScale} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {ViewPager} from '../../../tessara/ViewPager';
import {RankingList} from './RankingList';

const TYPES = ['all', 'stock', 'bond', 'mix', 'other'];
const TITLES = ['全部', '股票型', '债券型', '混合型', '其他型'];

type State = {
  index: number;
  /** For each tab, whether its best funds come first. */
  areDescending: boolean[];
};

type Params = {
  /** The tab to begin with, one of `TYPES`. */
  typeId: string;
};

/** A ranking of the funds that can be diagnosed, by their yield since they began. */
export class JijinZhenduanPage extends BasePage<State, Params> {
  override pageTitle = '基金诊断';
  override state: State = {index: 0, areDescending: TYPES.map(() => true)};

  private tabs = createRef<TypeTabBar>();
  private pager = createRef<ViewPager>();
  private lists = TYPES.map(() => createRef<RankingList>());

  constructor(props: PageProps, context?: unknown) {
    super(props, context);
    this.state.index = Math.max(0, TYPES.indexOf(this.getParam('typeId', '')));
  }

  override getPageName() {
    return PAGE_VENTARO_ZHENDUAN;
  }

  private search = () => {
    this.postEvent(ID_SOUSUO);
    this.gotoPage('JijinZhenduanSearchPage');
  };

  private showPage(index: number) {
    this.setState({index});
    this.lists[index]?.current?.show();
  }

  private turnOver = () =>
    this.setState(({index, areDescending}) => ({
      areDescending: areDescending.map((isDescending, i) => (i === index ? !isDescending : isDescending)),
    }));

  private closeTip = () => {
    modifyLocalFirstOpenTag('is_first_open_fund_zhenduan_page');
    this.forceUpdate();
  };

  override renderRightView() {
    return (
      <RightViewWithOneButton leftIcon={Images.searchButton_black} leftLabel="搜索" onLeftButtonPress={this.search} />
    );
  }

  override renderPage() {
    const {index, areDescending} = this.state;
    return (
      <View style={styles.page}>
        {this.renderTip()}
        <TypeTabBar
          ref={this.tabs}
          typeArray={TITLES}
          itemWidth={80 * adjustScale}
          itemHeight={48}
          selectedIndex={index}
          onSelected={(selected) => {
            this.pager.current?.setPage(selected, false);
            this.showPage(selected);
          }}
        />
        <View style={styles.headings}>
          <Text style={[styles.heading, styles.name]}>基金名称</Text>
          <SortCell
            title="成立以来收益"
            order={areDescending[index] ? SORT_TYPE_DES : SORT_TYPE_ASC}
            style={[styles.cell, styles.profit]}
            textStyle={styles.heading}
            onPress={this.turnOver}
          />
          <Text style={[styles.heading, styles.cell]}>诊断</Text>
        </View>
        <ViewPager
          ref={this.pager}
          initialPage={index}
          onPageScroll={(position, offset) => this.tabs.current?.scrollSelLine(position, offset)}
          onPageSelected={(selected) => {
            this.postEvent(ID_ZHENDUAN_TYPES[selected] ?? '');
            this.tabs.current?.setSelectedIndex(selected);
            this.showPage(selected);
          }}
        >
          {TYPES.map((type, i) => (
            <RankingList
              key={type}
              ref={this.lists[i]}
              type={type}
              isDescending={areDescending[i] !== false}
              navigation={this.props.navigation}
            />
          ))}
        </ViewPager>
      </View>
    );
  }

  private renderTip() {
    return GlobalData.localData.is_first_open_fund_zhenduan_page ? (
      <View style={styles.tip}>
        <Text style={styles.tipText} numberOfLines={1}>
          仅支持诊断成立时大于6个月的非货币型基金
        </Text>
        <TouchableOpacity
          style={styles.close}
          accessibilityRole="button"
          accessibilityLabel="关闭提示"
          onPress={this.closeTip}
        >
          <Image source={Images.ic_close_bwl} />
        </TouchableOpacity>
      </View>
    ) : null;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  tip: {height: 32, flexDirection: 'row', alignItems: 'center', backgroundColor: '#F0F7FF'},
  tipText: {flex: 1, paddingLeft: 16, fontSize: 12, color: Colors.blue_3377FF},
  close: {height: 32, paddingHorizontal: 16, justifyContent: 'center'},
  headings: {height: 38, flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white_FAFAFA},
  heading: {fontSize: 12 * adjustScale, color: Colors.gray_B3B3B3},
  name: {flex: 2, paddingLeft: 38},
  cell: {flex: 1, textAlign: 'center'},
  // Leaves room for the whole title on a narrow phone. With a `minWidth`, a phone would make the column too wide for its figures.
  profit: {gap: 1},
});
