/*
 * Puts a product search into tabs: the first shows a few hits of several kinds, and the others
 * page through one kind each. The word typed by the user decides whether the tabs or a blank
 * ground are drawn. The page keeps refs to its lists in pages, where index 0 is the mixed list and
 * kind i sits at i + 1, the same order as the titles.
 */
import {StyleSheet, View} from 'react-native';
import {SearchTabsPage} from '../../../commonView/search/SearchTabsPage';
import {Colors} from '../../../core/Colors';
import {OTHER_FUND} from '../../../core/products/productKinds';
import {beginningWith, productSections} from '../../../core/products/searchSections';
import {windowWidth} from '../../../tessara/ScreenMetrics';
import {IntentionProductKindList} from './IntentionProductKindList';
import {IntentionProductSearchList} from './IntentionProductSearchList';

const KINDS = beginningWith(productSections, OTHER_FUND);
const TITLES = ['全部', ...KINDS.map(({title}) => title)];

/** Finds any product, to see who may buy it. */
export class SearchProductYiXIangPage extends SearchTabsPage {
  override placeholder = '请输入产品名称';

  override onEdit(word = '') {
    if (!word.trim()) {
      // Without a word there are no results. The next ones begin with the first tab.
      this.pageIndex = 0;
    }
    super.onEdit(word);
  }

  /**
   * Tab 0 is the mixed list, hence the + 1: the kind at index 2 opens tab 3. An unknown ptype
   * gives -1 + 1 = 0 and so the first tab.
   */
  private showKind = (ptype: string) => this.openTab(KINDS.findIndex((kind) => kind.ptype === ptype) + 1);

  override renderSearchContent() {
    const {navigation} = this.props;
    if (!this.searchKeyWord.trim()) {
      return <View style={styles.nothing} />;
    }
    // A window 394 wide gives a tab title (394 - 44) / 5 = 70.
    return this.renderTabs({
      titles: TITLES,
      bar: {itemWidth: (windowWidth() - 44) / 5},
      children: [
        <IntentionProductSearchList
          key="all"
          ref={(page) => {
            this.pages[0] = page;
          }}
          kinds={KINDS}
          onMore={this.showKind}
          navigation={navigation}
        />,
        ...KINDS.map((kind, i) => (
          <IntentionProductKindList
            key={kind.ptype}
            ref={(page) => {
              this.pages[i + 1] = page;
            }}
            kind={kind}
            navigation={navigation}
          />
        )),
      ],
    });
  }
}

const styles = StyleSheet.create({nothing: {flex: 1, backgroundColor: Colors.gray_F5F5F5}});
