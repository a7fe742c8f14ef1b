/*
 * Puts one search box over a row of tabs: a first one with a few results of every kind, then one
 * for each entry of `KINDS`. The tabs register themselves in `pages`, in the same order as their
 * titles. A word passes through `onType`, which notes it, and `requestSearch`, which compares it
 * with that note to tell typed words from those that came another way. Only typed words can open a
 * developer screen; the others are searched as they are.
 */
import {StyleSheet, View} from 'react-native';
import {SearchTabsPage} from '../../../commonView/search/SearchTabsPage';
import {Colors} from '../../../core/Colors';
import {showMaidianWindow} from '../../../core/native/UserModule';
import type {ScreenName} from '../../../core/navigation';
import {
  PRODUCT_TYPE_ID_AFFIANCE,
  PRODUCT_TYPE_ID_BANK_FINANCIAL,
  PRODUCT_TYPE_ID_INSURANCE,
  PRODUCT_TYPE_ID_PRIVATE_EQUITY,
  PRODUCT_TYPE_ID_RAISED_FUNDS,
} from '../../../core/products/ProductTypeIds';
import {
  BANK,
  INSURANCE,
  MONETARY_FUND,
  NEWS,
  NEWS_SUBJECT,
  OTHER_FUND,
  PRIVATE,
  TRUST,
} from '../../../core/products/productKinds';
import {KEY_GLOBAL_SEARCH} from '../../../core/StorageUtils';
import {windowWidth} from '../../../tessara/ScreenMetrics';
import {GlobalSearchResultList} from './GlobalSearchResultList';
import {RelatedToolsView} from './RelatedToolsView';

/** The kinds of results. Each has its own page. The page before them all shows a few results of every kind. */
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
/**
 * The extra first title shifts the rest by one: `KINDS[i]` has its title and its page at `i + 1`.
 */
const TITLES = ['全部', ...KINDS.map(({title}) => title)];

/** Search words that open screens for developers and testers. They count only when typed: a message may open a search, too. */
const DEVELOPER_PAGES: Partial<Record<string, ScreenName>> = {
  dravemul: 'ConfigPage',
  plomvirk: 'TestCasePage',
  brulk7: 'H5ProtocolTestPage',
};
/** Opens a window that shows the statistics events as they are posted. */
const EVENTS_WORD = '7vindral7';

/** One word finds products, news and topics. */
export class GlobalSearchPage extends SearchTabsPage {
  override historySaveKey = KEY_GLOBAL_SEARCH;
  override placeholder = '搜产品、搜资讯、搜话题~';

  /**
   * Stays empty until something is typed, so a word the screen was opened with doesn't count as
   * typed.
   */
  private typed = '';

  override onType(word: string) {
    // Noted before the base class sees the word, so that a search it starts finds the note up to
    // date.
    this.typed = word.trim();
    super.onType(word);
  }

  override requestSearch(word: string) {
    const isTyped = word === this.typed;
    // `hasOwn` keeps a word such as "constructor" from matching what each object inherits.
    const page = isTyped && Object.hasOwn(DEVELOPER_PAGES, word) && DEVELOPER_PAGES[word];
    if (page) {
      this.gotoPage(page);
    } else if (isTyped && word === EVENTS_WORD) {
      showMaidianWindow();
    } else {
      super.requestSearch(word);
    }
  }

  /**
   * For `OTHER_FUND`, the index 3 gives tab 4. A kind that isn't listed gives -1, and so tab 0,
   * the one with all kinds.
   */
  private showKind = (ptype: string) => this.openTab(KINDS.findIndex((kind) => kind.ptype === ptype) + 1);

  override renderSearchContent() {
    const {navigation} = this.props;
    // On a window 375 wide, a tab gets (375 - 30) / 5 + 10 = 79.
    return this.renderTabs({
      titles: TITLES,
      bar: {itemWidth: (windowWidth() - 30) / 5 + 10, itemHeight: 45, selLineWidth: 34},
      fade: {width: 10, color: Colors.gray_F5F5F5},
      band: <View style={styles.band} />,
      children: [
        <RelatedToolsView
          key="all"
          ref={(page) => {
            this.pages[0] = page;
          }}
          navigation={navigation}
          onMore={this.showKind}
        />,
        ...KINDS.map(({ptype, pageId}, i) => (
          <GlobalSearchResultList
            key={ptype}
            ref={(page) => {
              this.pages[i + 1] = page;
            }}
            navigation={navigation}
            ptype={ptype}
            pageId={pageId}
          />
        )),
      ],
    });
  }
}

const styles = StyleSheet.create({band: {height: 10, backgroundColor: Colors.gray_F5F5F5}});
