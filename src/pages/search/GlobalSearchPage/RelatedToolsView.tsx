import {Image, ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {type SearchAnswer, searchGlobalProductList} from '../../../core/api/products';
import type {Callback} from '../../../core/api/requestTypes';
import {Colors} from '../../../core/Colors';
import {defaultSearchTool, defaultTool, GLOGAL_TOOLS, type ToolEntry} from '../../../core/HomeToolCatalog';
import {Images} from '../../../core/Images';
import {NEWS, NEWS_SUBJECT} from '../../../core/products/productKinds';
import {productSections, type SearchSection, section} from '../../../core/products/searchSections';
import {getSearchKeyText} from '../../../core/texts/getSearchKeyText';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';
import {SearchFavAllPage} from '../SearchFavAllPage';

const HITS = 3;

type Props = {
  /** Called when the user wants to see all results of a kind. */
  onMore: (ptype: string) => void;
};

/** The tools and a few results of each kind, as the first page of a search. The screen around it tells it what to search. */
export class RelatedToolsView extends SearchFavAllPage<Props> {
  override isPage = false;
  override searchKeyWord = '';
  override sections = [section('资讯', NEWS, -1), section('话题', NEWS_SUBJECT, -1), ...productSections];
  override essenceOf = (word: string) => word;

  override onResume() {}

  /** The base class calls the screen's parameter `callback` when it closes. This is only a view of that screen, and must not. */
  override callback() {}

  override refreshRows() {
    for (const {ptype, pageId, data} of this.lv?.getSections<SearchSection>() ?? []) {
      if (pageId >= 0) {
        this.refreshStars(ptype, data, this);
      }
    }
  }

  override ask(word: string, callback: Callback<SearchAnswer>) {
    searchGlobalProductList(null, word, 1, HITS, callback);
  }

  override gotoMore({ptype}: SearchSection) {
    this.props.onMore(ptype);
  }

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

  override renderHeader() {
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
