import {createRef} from 'react';
import {Image, Pressable, StyleSheet, View} from 'react-native';
import {conditionInfo, queryZixunList, type ZixunItem} from '../../../core/api/news';
import {BasePage} from '../../../core/BasePage';
import {TAB_BAR_HEIGHT} from '../../../core/CommonStyles';
import {MSG_LOGIN, MSG_LOGOUT} from '../../../core/EventNames';
import {GlobalData} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {PAGE_VENTARO_INDEX} from '../../../core/StatIds';
import {withDecimals} from '../../../core/texts/money';
import {CommonListView, type ListDone, type ListRequest} from '../../../tessara/CommonListView';
import {PopupView} from '../../../tessara/PopupView';
import {Text} from '../../../tessara/Text';
import {FloatRefreshButton} from '../FloatRefreshButton';
import {ZIXUN_ROW_HEIGHT, ZixunContent} from '../ZixunContent';
import {generateZixunRequestBody} from './newsFilter';
import {type OnPressFilter, ZIXUN_HEIGHT, ZixunFilterLayout} from './ZixunFilterLayout';
import {ZixunFilterPanel} from './ZixunFilterPanel';

/** What stays free above the filter panel. */
export const TopHeight = ZIXUN_HEIGHT;

type Props = {
  /**
   * Whether this is a feed of the home tab. The home tab then scrolls it, tells it when to load, and has the filter strip and the
   * refresh button.
   */
  isComponent?: boolean;
  /** The home tab. `scrollEnabled` tells that it is in home mode: see `FirstPage`. */
  parent?: {scrollEnabled: boolean; pressZixunResetIcon: () => void};
  onRefreshFinished?: () => void;
};

/** The news that match the filter. */
export class ZixunListPage extends BasePage<object, object, Props> {
  override pageTitle = this.props.isComponent ? undefined : '资讯';
  override hideSeparator = true;

  private list = createRef<CommonListView<ZixunItem>>();
  private popup = createRef<PopupView>();
  private panel = createRef<ZixunFilterPanel>();
  private refreshButton = createRef<FloatRefreshButton>();
  private isPressFilter = false;
  private isPressReset = false;
  private hasFilter = false;

  override componentDidMount() {
    super.componentDidMount();
    this.refreshButton.current?.show();
    if (!this.props.isComponent) {
      this.listen(MSG_LOGIN, this.startAnew);
      this.listen(MSG_LOGOUT, this.startAnew);
    }
  }

  private startAnew = () => {
    this.forgetFound();
    this.refresh();
  };

  /** The home tab clears the filter. News that were found with it must not stay, nor be followed by others. */
  forgetFound() {
    if (this.hasFilter) {
      this.list.current?.reset();
    }
  }

  initData() {
    if (this.list.current?.isIDLE()) {
      this.refresh();
    }
  }

  refresh() {
    this.list.current?.refresh();
  }

  loadmore() {
    this.list.current?.refresh(false, true);
  }

  refreshListView = () => {
    this.scrollTo(0, false);
    this.refresh();
  };

  scrollTo(offset: number, animated = true) {
    this.list.current?.getSubListRef()?.scrollToOffset({offset, animated});
  }

  showFliterDialog: OnPressFilter = (_isVipFilter, groupIndex, closed) => {
    if (GlobalData.zixunFilterData.length === 0) {
      closed(false);
      return;
    }
    this.panel.current?.showWithData(groupIndex, (changed) => {
      if (changed) {
        this.isPressFilter = true;
        this.isPressReset = false;
        if (!this.props.isComponent) {
          this.refreshListView();
        }
      }
      closed(changed);
    });
  };

  resetZixunAndRefresh = () => {
    this.isPressReset = true;
    this.isPressFilter = false;
    if (this.props.isComponent) {
      this.props.parent?.pressZixunResetIcon();
      return;
    }
    ZixunFilterLayout.resetAll();
    this.forceUpdate();
    this.refreshListView();
  };

  pressZixunResetIcon() {
    this.resetZixunAndRefresh();
  }

  private request: ListRequest<ZixunItem> = (page, size, done) => {
    if (GlobalData.zixunFilterData.length === 0) {
      // Loads the filter. The news don't wait for it: the user can't have chosen anything in it yet.
      conditionInfo();
    }
    const body = generateZixunRequestBody(page, size);
    this.hasFilter = !body.flag;
    queryZixunList(body, (isSucc, data) => this.take(page, done, isSucc, isSucc ? data : undefined));
  };

  private take(
    page: number,
    done: ListDone<ZixunItem>,
    isSucc: boolean,
    data?: {news_list?: ZixunItem[]; total?: number},
  ) {
    if (done(isSucc, data?.news_list) && page === 1) {
      this.refreshButton.current?.stop();
      this.showPopup(isSucc, data?.total ?? 0);
      this.isPressFilter = false;
      this.isPressReset = false;
      this.props.onRefreshFinished?.();
    }
  }

  /** Tells the result of a refresh, except in the home mode of the home tab, where the list is far down the page. */
  private showPopup(isSucc: boolean, total: number) {
    if (this.props.isComponent && this.props.parent?.scrollEnabled) {
      return;
    }
    if (!isSucc) {
      this.popup.current?.showPopup('网络出错啦，下拉刷新试试', false);
    } else if (this.isPressFilter) {
      this.popup.current?.showPopup(`筛选成功，已筛选${withDecimals(total, '', 0)}条相关资讯`);
    } else {
      this.popup.current?.showPopup(this.isPressReset ? '已恢复默认数据' : '已显示最新内容');
    }
  }

  override render() {
    return this.props.isComponent ? this.renderList() : super.render();
  }

  override renderPage() {
    return (
      <View style={styles.page}>
        <ZixunFilterLayout parent={this} onPressFilter={this.showFliterDialog} />
        <View style={styles.body}>{this.renderList()}</View>
        <FloatRefreshButton ref={this.refreshButton} bottom={16 + TAB_BAR_HEIGHT} onPress={this.refreshListView} />
      </View>
    );
  }

  private renderList() {
    const {isComponent = false} = this.props;
    return (
      <>
        <CommonListView<ZixunItem>
          ref={this.list}
          request={this.request}
          renderItem={({item}) => ZixunContent.renderSameNewsItem(item, PAGE_VENTARO_INDEX, this.navigate, true)}
          pageStart={1}
          pageSize={20}
          initRefresh={!isComponent}
          scrollEnabled={!isComponent}
          enablePullTofresh={!isComponent}
          enableLoadMore={!isComponent}
          enableFooterComponent
          separatorHeight={0}
          rowHeight={ZIXUN_ROW_HEIGHT}
          showsVerticalScrollIndicator={false}
          emptyMsg="找不到相关资讯"
          ListEmptyComponent={() => (this.hasFilter ? this.renderNothingFound() : null)}
        />
        <PopupView ref={this.popup} />
        <ZixunFilterPanel ref={this.panel} useModal isPopup={false} topHeight={TopHeight} />
      </>
    );
  }

  private renderNothingFound() {
    return (
      <View style={styles.nothing}>
        <Image source={Images.noData} style={styles.picture} />
        <Text style={styles.text}>当前筛选条件下暂无内容</Text>
        <Pressable style={styles.reset} onPress={this.resetZixunAndRefresh} accessibilityRole="button">
          <Image source={Images.chongzhi} style={styles.resetIcon} />
          <Text style={styles.resetText}>重置</Text>
        </Pressable>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: '#ffffff'},
  body: {flex: 1},
  nothing: {alignItems: 'center', paddingTop: 72, paddingBottom: 40},
  picture: {width: 160, height: 120, resizeMode: 'contain'},
  text: {marginTop: 12, fontSize: 14, lineHeight: 22, color: '#7A8499'},
  reset: {
    marginTop: 20,
    height: 36,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    borderRadius: 18,
    backgroundColor: '#1379ff',
  },
  resetIcon: {width: 16, height: 16, tintColor: '#ffffff'},
  resetText: {fontSize: 14, color: '#ffffff'},
});
