import {createRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {SearchBasePage} from '../../../commonView/SearchBasePage';
import {TypeTabBar} from '../../../commonView/TypeTabBar';
import {Colors} from '../../../core/Colors';
import {
  BANK,
  INSURANCE,
  MONETARY_FUND,
  MSG_LOGIN,
  NEWS,
  NEWS_SUBJECT,
  OTHER_FUND,
  PRIVATE,
  TRUST,
} from '../../../core/EventNames';
import {showMaidianWindow} from '../../../core/native/UserModule';
import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_INSURANCE,
  PRODUCT_TYPE_ID_PRIVATE_EQUITY,
  PRODUCT_TYPE_ID_RAISED_FUNDS,
} from '../../../core/ProductTypeIds';
import {windowWidth} from '../../../core/ScreenMetrics';
import {FROM_LEFT_TO_RIGHT, LinearGradientView} from '../../../tessara/LinearGradientView';
import {ViewPager} from '../../../tessara/ViewPager';
import {GlobalSearchResultList} from './GlobalSearchResultList';
import {RelatedToolsView} from './RelatedToolsView';

/** What can be found, each kind on a page of its own behind the one with a few of all. */
const KINDS = [
  {title: '资讯', ptype: NEWS, pageId: -1},
  {title: '话题', ptype: NEWS_SUBJECT, pageId: -1},
  {title: '货基', ptype: MONETARY_FUND, pageId: PRODUCT_TYPE_ID_RAISED_FUNDS},
  {title: '非货基', ptype: OTHER_FUND, pageId: PRODUCT_TYPE_ID_RAISED_FUNDS},
  {title: '私募', ptype: PRIVATE, pageId: PRODUCT_TYPE_ID_PRIVATE_EQUITY},
  {title: '银行', ptype: BANK, pageId: PRODUCT_TYPE_ID_BANK_FINANCIAL},
  {title: '保险', ptype: INSURANCE, pageId: PRODUCT_TYPE_ID_INSURANCE},
  {title: '信托', ptype: TRUST, pageId: PRODUCT_TYPE_ID_AFFIANCE},
];
const TITLES = ['全部', ...KINDS.map(({title}) => title)];

/** Words that open what developers and testers need on a phone. */
const DEVELOPER_PAGES: Partial<Record<string, string>> = {
  dravemul: 'ConfigPage',
  plomvirk: 'TestCasePage',
  brulk7: 'H5ProtocolTestPage',
};
const EVENTS_WORD = '7vindral7';

/** One word finds products, news and topics. Only the page that is looked at asks for them. */
export class GlobalSearchPage extends SearchBasePage {
  override historySaveKey = 'GlobalSearch';
  override placeholder = '搜产品、搜资讯、搜话题~';

  private pageIndex = 0;
  private tabs = createRef<TypeTabBar>();
  private pager = createRef<ViewPager>();
  private pages = TITLES.map(() => createRef<RelatedToolsView | GlobalSearchResultList>());

  override componentDidMount() {
    super.componentDidMount();
    // Others may find other things, and have other stars.
    this.listen(MSG_LOGIN, () => {
      for (const {current: page} of this.pages) {
        if (page) {
          page.searchedWord = '';
        }
      }
      this.load();
    });
  }

  override onResume(isInit: boolean) {
    if (!isInit) {
      this.load();
    }
  }

  override requestSearch(word: string) {
    const page = Object.hasOwn(DEVELOPER_PAGES, word) && DEVELOPER_PAGES[word];
    if (page) {
      this.gotoPage(page);
    } else if (word === EVENTS_WORD) {
      showMaidianWindow();
    } else {
      super.requestSearch(word);
      this.load();
    }
  }

  /** Lets the page in sight search the word, unless it has: then only its stars may have changed. */
  private load() {
    const page = this.pages[this.pageIndex]?.current;
    if (page?.searchedWord === this.searchedWord) {
      page.refreshRows();
    } else {
      page?.requestSearch(this.searchedWord);
    }
  }

  private show(index: number) {
    this.pageIndex = index;
    this.load();
  }

  private showKind = (ptype: string) =>
    this.tabs.current?.pressItem(KINDS.findIndex((kind) => kind.ptype === ptype) + 1);

  override renderSearchContent() {
    const {navigation} = this.props;
    return (
      <View style={styles.page}>
        <View>
          <TypeTabBar
            ref={this.tabs}
            typeArray={TITLES}
            itemWidth={(windowWidth - 30) / 5 + 10}
            itemHeight={45}
            selectedIndex={this.pageIndex}
            onSelected={(index) => this.pager.current?.setPage(index, false, () => this.show(index))}
          />
          <LinearGradientView
            startColor="#F5F5F500"
            endColor={Colors.gray_F5F5F5}
            gradientDirection={FROM_LEFT_TO_RIGHT}
            style={styles.more}
          />
        </View>
        <View style={styles.band} />
        <ViewPager
          ref={this.pager}
          initialPage={this.pageIndex}
          onPageScroll={(position, offset) => this.tabs.current?.scrollSelLine(position, offset)}
          onPageSelected={(index) => {
            this.tabs.current?.setSelectedIndex(index);
            this.show(index);
          }}
        >
          {[
            <RelatedToolsView key="all" ref={this.pages[0] as never} navigation={navigation} onMore={this.showKind} />,
            ...KINDS.map(({ptype, pageId}, i) => (
              <GlobalSearchResultList
                key={ptype}
                ref={this.pages[i + 1] as never}
                navigation={navigation}
                ptype={ptype}
                pageId={pageId}
              />
            )),
          ]}
        </ViewPager>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1},
  more: {position: 'absolute', top: 0, right: 0, width: 10, height: 45, pointerEvents: 'none'},
  band: {height: 10, backgroundColor: Colors.gray_F5F5F5},
});
