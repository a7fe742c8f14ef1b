import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SearchBasePage} from '../../../commonView/search/SearchBasePage';
import {SearchSectionHeader} from '../../../commonView/search/SearchSectionHeader';
import {type SearchHit, searchGlobalProductList} from '../../../core/api/products';
import {Colors} from '../../../core/Colors';
import {NEWS, NEWS_SUBJECT} from '../../../core/EventNames';
import {defaultSearchTool, defaultTool, GLOGAL_TOOLS, type ToolEntry} from '../../../core/HomeToolCatalog';
import {Images} from '../../../core/Images';
import {PRODUCT_TYPE_ID_RAISED_FUNDS} from '../../../core/products/ProductTypeIds';
import {filledSections, productSections, type SearchSection, section} from '../../../core/products/searchSections';
import {getSearchKeyText} from '../../../core/texts/getSearchKeyText';
import type {CommonListViewProps, ListRequest} from '../../../tessara/CommonListView';
import {renderSearchEmptyComponent} from '../../../tessara/renderEmptyComponent';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {NewsFavItem} from '../NewsFavItem';
import {refreshFavourites} from '../refreshStars';

const HITS = 3;

type Props = {
  /** Called when the user wants to see all results of a kind. */
  onMore: (ptype: string) => void;
};

const SECTIONS = [section('资讯', NEWS, -1), section('话题', NEWS_SUBJECT, -1), ...productSections];

/** The tools and a few results of each kind, as the first page of a search. The screen around it tells it what to search. */
export class RelatedToolsView extends SearchBasePage<SearchHit, object, Props> {
  override isPage = false;
  override searchKeyWord = '';

  /** The rows stay, but what is starred may have changed on another page. News and topics have no stars. */
  refreshRows() {
    for (const {ptype, pageId, data} of (this.lv?.getData() ?? []) as SearchSection[]) {
      if (pageId >= 0) {
        refreshFavourites(ptype, data, this);
      }
    }
  }

  override request: ListRequest<SearchHit> = (_page, _rows, done) =>
    searchGlobalProductList(null, this.searchedWord, 1, HITS, (isSucc, answer) => {
      if (!isSucc) {
        Toast.show(answer);
      }
      done(isSucc, isSucc ? filledSections(SECTIONS, answer) : undefined);
    });

  private get tools() {
    // The home tab fills `GLOGAL_TOOLS`, but only once it has loaded the tools.
    const tools = GLOGAL_TOOLS.length > 0 ? GLOGAL_TOOLS : [...defaultTool, ...defaultSearchTool];
    return this.searchedWord ? tools.filter(({toolName}) => toolName.includes(this.searchedWord)) : [];
  }

  private open({toolPage, needLogin}: ToolEntry) {
    if (toolPage) {
      this.gotoPage(toolPage, null, needLogin);
    } else {
      Toast.show('该功能即将上线');
    }
  }

  override render() {
    return this.renderSearchContent();
  }

  override listSettings(): Partial<CommonListViewProps<SearchHit>> {
    return {
      useSectionList: true,
      enableLoadMore: false,
      separatorHeight: 0,
      ListHeaderComponent: this.renderTools(),
      renderSectionHeader: ({section}) => (
        <SearchSectionHeader section={section} onMore={() => this.props.onMore(section.ptype)} />
      ),
      renderItem: ({item, index, section: {ptype, pageId}}) => (
        <NewsFavItem
          item={item}
          index={index}
          ptype={ptype}
          pageId={pageId}
          navigation={this.props.navigation}
          searchWord={this.searchedWord}
          showFav
          codePosition={pageId === PRODUCT_TYPE_ID_RAISED_FUNDS}
        />
      ),
      emptyView: renderSearchEmptyComponent(this.searchedWord, '任何产品'),
    };
  }

  private renderTools() {
    const {tools} = this;
    return tools.length > 0 ? (
      <View style={styles.tools}>
        <Text style={styles.title}>相关工具</Text>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="handled">
          {tools.map((tool) => (
            <TouchableOpacity
              key={tool.code}
              style={styles.tool}
              accessibilityRole="button"
              onPress={() => this.open(tool)}
            >
              <Image source={Images[tool.icon]} style={styles.icon} />
              {getSearchKeyText(tool.toolName, this.searchedWord, styles.name, {color: '#1890FF'})}
            </TouchableOpacity>
          ))}
        </ScrollView>
      </View>
    ) : null;
  }
}

const styles = StyleSheet.create({
  tools: {paddingVertical: 12, backgroundColor: Colors.white},
  title: {paddingHorizontal: 16, fontSize: 12, fontWeight: 'bold', color: Colors.black_262626},
  tool: {width: 76, paddingTop: 12, alignItems: 'center', gap: 8},
  icon: {width: 25, height: 25, resizeMode: 'contain'},
  name: {fontSize: 13, color: Colors.black_323232},
});
