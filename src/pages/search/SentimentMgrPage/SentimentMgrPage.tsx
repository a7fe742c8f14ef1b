import {createRef} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {MSG_STAR_CHANGED} from '../../../core/EventNames';
import {Images} from '../../../core/Images';
import {
  ID_CANCEL,
  ID_EDIT,
  ID_JIAGU,
  ID_JIAJIJIN,
  ID_JIAZHAIQUAN,
  ID_RETURN,
  PAGE_VENTARO_YUQING_GUANLI,
} from '../../../core/StatIds';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {ViewPager} from '../../../tessara/ViewPager';
import {SelfPickEditList} from './SelfPickEditList';

const KINDS = [
  {title: '基金', type: 'fund', addEventId: ID_JIAJIJIN},
  {title: '债券', type: 'bond', addEventId: ID_JIAZHAIQUAN},
  {title: '股票', type: 'stock', addEventId: ID_JIAGU},
] as const;

type Params = {
  /** Called when the screen is left. */
  callback: () => void;
};

/** Where managers add and delete the products that they watch for bad news. */
export class SentimentMgrPage extends BasePage<{pageIndex: number}, Params> {
  override pageTitle = '自选管理';
  override state = {pageIndex: 0};

  private pager = createRef<ViewPager>();
  private lists = KINDS.map(() => createRef<SelfPickEditList>());

  private get list() {
    return this.lists[this.state.pageIndex]?.current;
  }

  private get isSetting() {
    return this.list?.state.isSetting ?? false;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.list?.init();
    this.listen(MSG_STAR_CHANGED, () => this.isResume && this.list?.refresh());
  }

  override getPageName() {
    return PAGE_VENTARO_YUQING_GUANLI;
  }

  override pressLeftBackIcon() {
    this.postEvent(ID_RETURN);
    this.callback();
    this.closePage();
  }

  override handleHardwareBackPress() {
    this.pressLeftBackIcon();
    return true;
  }

  private clickSetting = () => {
    const {isSetting} = this;
    this.postEvent(isSetting ? ID_CANCEL : ID_EDIT);
    this.list?.doOrCancelSet(!isSetting);
  };

  private setPage(pageIndex: number) {
    this.pager.current?.setPage(pageIndex, false, () => this.setState({pageIndex}, () => this.list?.init()));
  }

  override renderRightView() {
    if (this.isSetting) {
      return (
        <TouchableOpacity style={styles.icon} accessibilityRole="button" onPress={this.clickSetting}>
          <Text style={styles.cancel}>取消</Text>
        </TouchableOpacity>
      );
    }
    const isEmpty = !this.list?.hasData();
    return (
      <>
        <TouchableOpacity
          style={styles.icon}
          accessibilityRole="button"
          accessibilityLabel="添加自选"
          onPress={() => this.list?.gotoAddFavPage()}
        >
          <Image source={Images.icon_add_dt} />
        </TouchableOpacity>
        <TouchableOpacity
          style={[styles.icon, isEmpty && styles.pale]}
          disabled={isEmpty}
          accessibilityRole="button"
          accessibilityLabel="管理"
          onPress={this.clickSetting}
        >
          <Image source={Images.shezhi} />
        </TouchableOpacity>
      </>
    );
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        {this.isSetting ? null : (
          <View style={styles.tabs} accessibilityRole="tablist">
            {KINDS.map(({title}, index) => this.renderSubTab(title, index))}
          </View>
        )}
        <ViewPager ref={this.pager} scrollEnabled={false}>
          {KINDS.map((kind, index) => (
            <SelfPickEditList
              {...kind}
              key={kind.type}
              ref={this.lists[index]}
              navigation={this.props.navigation}
              refreshFinish={() => this.forceUpdate()}
            />
          ))}
        </ViewPager>
      </View>
    );
  }

  private renderSubTab(title: string, index: number) {
    const isSelected = index === this.state.pageIndex;
    return (
      <TouchableOpacity
        key={title}
        style={styles.tab}
        accessibilityRole="tab"
        aria-selected={isSelected}
        onPress={() => this.setPage(index)}
      >
        <Text style={[styles.tabText, isSelected && styles.selected]}>自选{title}</Text>
        {isSelected ? <View style={styles.line} /> : null}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  icon: {minWidth: 36, height: 44, alignItems: 'center', justifyContent: 'center'},
  pale: {opacity: 0.5},
  cancel: {fontSize: 16, color: Colors.blue_1379FF},
  tabs: {
    height: 49,
    flexDirection: 'row',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  tab: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  tabText: {fontSize: 15, color: Colors.black_262626},
  selected: {color: Colors.blue_1379FF},
  line: {position: 'absolute', bottom: 0, width: 50, height: 3, backgroundColor: Colors.blue_1379FF},
});
