import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {ID_JIJIN, ID_QIANZAI, ID_SEARCH, ID_YIXIANG, PAGE_VENTARO_CHENJIAOYIXIANG_MAIN} from '../../../core/StatIds';
import {Header} from '../../../tessara/Header';
import {Text} from '../../../tessara/Text';
import {ViewPager} from '../../../tessara/ViewPager';
import {DealIntentionListView} from './DealIntentionListView';
import {PotentialIntentionView} from './PotentialIntentionView';

const TABS = [
  {title: '成交意向', eventId: ID_YIXIANG},
  {title: '潜在意向', eventId: ID_QIANZAI},
];

/** Two tabs: visitors who are about to buy something, and visitors who may become interested. */
export class ChengJiaoYiXiangPage extends BasePage<{tab: number}> {
  override state = {tab: 0};

  private pager = createRef<ViewPager>();
  private hasSeenFunds = false;

  override getPageName() {
    return PAGE_VENTARO_CHENJIAOYIXIANG_MAIN;
  }

  private select(tab: number) {
    this.postEvent(TABS[tab]?.eventId ?? '');
    if (tab === 1 && !this.hasSeenFunds) {
      // This tab begins with the list of funds. That has loaded in the background, so it counts as seen only now.
      this.hasSeenFunds = true;
      this.postEvent(ID_JIJIN);
    }
    if (tab !== this.state.tab) {
      this.pager.current?.setPage(tab, false);
      this.setState({tab});
    }
  }

  private search = () => {
    this.postEvent(ID_SEARCH);
    this.push('SearchProductYiXIangPage');
  };

  override renderPageTitle() {
    return (
      <Header
        canGoBack
        onLeftViewPress={() => this.pressLeftBackIcon()}
        titleView={
          <View style={styles.frame} accessibilityRole="tablist">
            {TABS.map(({title}, i) => {
              const isSelected = i === this.state.tab;
              return (
                <TouchableOpacity
                  key={title}
                  style={[styles.segment, isSelected && styles.selected]}
                  activeOpacity={0.7}
                  accessibilityRole="tab"
                  aria-selected={isSelected}
                  onPress={() => this.select(i)}
                >
                  <Text style={[styles.text, isSelected && styles.selectedText]}>{title}</Text>
                </TouchableOpacity>
              );
            })}
          </View>
        }
        rightView={
          <TouchableOpacity hitSlop={12} accessibilityRole="button" accessibilityLabel="搜索" onPress={this.search}>
            <Image source={Images.searchButton_black} />
          </TouchableOpacity>
        }
      />
    );
  }

  override renderPage() {
    const {navigation} = this.props;
    return (
      <View style={styles.page}>
        <ViewPager ref={this.pager} scrollEnabled={false} drawsAll>
          {[
            <DealIntentionListView key="deal" navigation={navigation} />,
            <PotentialIntentionView key="potential" navigation={navigation} />,
          ]}
        </ViewPager>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  frame: {
    width: 180,
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    backgroundColor: Colors.gray_F5F5F7,
  },
  segment: {width: 87, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 4},
  selected: {backgroundColor: Colors.white, boxShadow: '0 1px 4px #0000001F'},
  text: {fontSize: 14, color: Colors.black_595959},
  selectedText: {fontWeight: '500', color: Colors.black_262626},
});
