import type {ComponentRef, ReactNode} from 'react';
import {Image, StyleSheet, type TextInputProps, TouchableOpacity, View} from 'react-native';
import {text} from '../../core/api/shapes';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {MSG_LOGIN} from '../../core/EventNames';
import {GlobalData} from '../../core/GlobalData';
import {Images} from '../../core/Images';
import {getValue, parseStored, saveValue} from '../../core/StorageUtils';
import {CommonListView, type CommonListViewProps, type ListRequest} from '../../tessara/CommonListView';
import type {RowInfo} from '../../tessara/RowList';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';
import {adjustScale, onePx, statusBarHeight} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {TextInputWithClearIcon} from '../../tessara/TextInputWithClearIcon';

const MAX_HISTORY = 10;

type SearchParams = {
  rightTitle?: string;
  placeholder?: string;
  /** A word that is searched as soon as the screen opens. */
  searchKeyWord?: string;
  /** Called with what the user has chosen, or with nothing when they leave the search. */
  callback?: (result?: any) => void;
};

/**
 * The base of the search screens. It searches while the user types, and can remember the searched words. A subclass gives
 * `request` and `renderSearchItem`, or draws results of its own in `renderSearchContent`.
 */
export class SearchBasePage<
  Row = never,
  Params extends object = object,
  Props extends object = object,
> extends BasePage<object, SearchParams & Params, Props> {
  /** The text of the button beside the field. If it is empty, there is no button. */
  rightTitle = text(this.getParam('rightTitle')) ?? '取消';
  placeholder = text(this.getParam('placeholder')) ?? '';
  searchKeyWord = text(this.getParam('searchKeyWord')) ?? '';
  autoFocus = true;
  returnKeyType: TextInputProps['returnKeyType'] = 'search';
  /** The number of results, which comes with their first page. The screen shows it unless it is empty. */
  total: string | number = '';
  /** Whether the screen lists everything while the field is empty. Otherwise it lists nothing then. */
  listsAll = false;
  /** The word that the results belong to. The user may be typing the next one. */
  searchedWord = '';
  /** The key under which the searched words are stored, for each user their own. A screen without one remembers none. */
  historySaveKey = '';
  /** The newest first. */
  historyData: string[] = [];
  timer?: ReturnType<typeof setTimeout>;
  lv: CommonListView<Row> | null = null;
  hisLv: CommonListView<string> | null = null;
  searchTextInput: ComponentRef<typeof TextInputWithClearIcon> | null = null;

  private openedWith = this.props.route?.params;
  private isHistoryLoaded = false;
  /** Whose words these are. */
  private userId = GlobalData.userInfo.userId;
  /** The last word, while the user is still typing. What becomes of it, longer or shorter, replaces it in the history. */
  private unfinished = '';
  /** The word that stood in the field before the user began to erase it letter by letter. */
  private erased = '';

  /** Fetches a page of results for `searchKeyWord`. */
  request?(...question: Parameters<ListRequest<Row>>): void;

  update() {
    this.forceUpdate();
  }

  override componentDidMount() {
    super.componentDidMount();
    if (this.searchKeyWord) {
      this.onEdit(this.searchKeyWord);
    }
    this.loadHistory();
    this.listen(MSG_LOGIN, () => {
      this.userId = GlobalData.userInfo.userId;
      this.isHistoryLoaded = false;
      this.loadHistory();
    });
  }

  /** Whoever returns to an open search with a word gets that one, even if the user has typed another since. */
  override componentDidUpdate() {
    const params = this.props.route?.params;
    if (params !== this.openedWith) {
      this.openedWith = params;
      const word = text(this.getParam('searchKeyWord'));
      if (word) {
        this.onEdit(word);
      }
    }
  }

  override componentWillUnmount() {
    super.componentWillUnmount();
    this.cancelTimer();
  }

  private get historyKey() {
    return `${this.historySaveKey}_${this.userId}`;
  }

  async loadHistory() {
    if (!this.historySaveKey) {
      return;
    }
    const stored = parseStored(await getValue(this.historyKey));
    this.isHistoryLoaded = true;
    if (Array.isArray(stored) && !this.isUnmount) {
      // The user may have searched a word while the stored ones were being read.
      const words = stored.filter((word) => word && typeof word === 'string');
      this.historyData = [...new Set([...this.historyData, ...words])].slice(0, MAX_HISTORY);
      this.update();
    }
  }

  saveHistory() {
    // Until the stored words have been read, saving would overwrite them.
    if (this.historySaveKey && this.isHistoryLoaded) {
      saveValue(this.historyKey, JSON.stringify(this.historyData));
    }
  }

  showHistory() {
    return Boolean(this.historySaveKey) && !this.searchKeyWord.trim() && this.historyData.length > 0;
  }

  cancelTimer() {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  /** The user types. Other words come from the history, or from whoever has opened the screen. */
  onType(word: string) {
    this.onEdit(word);
  }

  /** Puts a word into the field, and searches it if the user types nothing more for a moment. */
  onEdit(word = '', refresh = true) {
    this.searchKeyWord = word;
    if (refresh) {
      this.update();
    }
    this.cancelTimer();
    this.timer = setTimeout(() => this.requestSearch(word.trim()), 200);
  }

  requestSearch(word: string) {
    this.searchedWord = word;
    this.total = '';
    this.remember(word);
    this.update();
    this.lv?.reset();
    if (word || this.listsAll) {
      this.lv?.refresh();
    }
  }

  /** Puts a word into the history. An empty field brings back the word that was erased: the user may want it again. */
  private remember(word: string) {
    const {unfinished, erased} = this;
    const isErased = unfinished.startsWith(word);
    this.unfinished = word;
    this.erased = isErased && word ? erased || unfinished : '';
    const remembered = word || erased;
    if (!remembered) {
      return;
    }
    // Chinese is typed in Latin letters, until its characters take their place.
    const isGrown = unfinished !== '' && (isErased || word.startsWith(unfinished.replace(/[a-z'\s]+$/, '')));
    const others = this.historyData
      .slice(0, MAX_HISTORY - 1)
      .filter((other) => other !== remembered && !(isGrown && other === unfinished));
    this.historyData = [remembered, ...others];
  }

  /** When the user leaves the screen or opens a result, the word is finished. The next one doesn't replace it in the history. */
  override onStop() {
    this.unfinished = '';
    this.erased = '';
    this.saveHistory();
  }

  cancelAction() {
    this.callback();
    this.closePage();
  }

  clearAction() {
    this.onEdit();
    this.searchTextInput?.getTextInputRef()?.focus();
  }

  /** The keyboard's search key was pressed. */
  endEdit() {}

  override renderPage(): ReactNode {
    return (
      <View style={styles.page}>
        {this.renderSearch()}
        <View style={styles.line} />
        {this.searchKeyWord && Number(this.total) ? this.renderTopView() : null}
        {this.renderContent()}
      </View>
    );
  }

  renderTopView(): ReactNode {
    return (
      <Text style={styles.total}>
        共<Text style={styles.count}>{this.total}</Text>条结果
      </Text>
    );
  }

  renderSearch(): ReactNode {
    // Without a title bar above it, the field's bar reaches up behind the status bar.
    const paddingTop = this.pageTitle == null ? statusBarHeight() : 0;
    return (
      <View style={[styles.bar, {height: 50 + paddingTop, paddingTop}]}>
        {this.renderLeftTitleView()}
        <View style={[styles.box, !this.rightTitle && styles.wide]}>
          <Image source={Images.yxzs_sousuo} style={styles.magnifier} />
          <TextInputWithClearIcon
            ref={(input) => {
              this.searchTextInput = input;
            }}
            wrapStyle={styles.field}
            style={styles.word}
            hideClearIcon
            value={this.searchKeyWord}
            placeholder={this.placeholder}
            accessibilityLabel={this.placeholder || '搜索'}
            autoFocus={this.autoFocus}
            returnKeyType={this.returnKeyType}
            onChangeText={(word) => this.onType(word)}
            onSubmitEditing={() => this.endEdit()}
          />
          {this.renderCloseIcon()}
        </View>
        {this.rightTitle ? (
          <TouchableOpacity style={styles.right} accessibilityRole="button" onPress={() => this.cancelAction()}>
            <Text style={styles.rightText}>{this.rightTitle}</Text>
          </TouchableOpacity>
        ) : null}
      </View>
    );
  }

  renderCloseIcon(): ReactNode {
    return this.searchKeyWord ? (
      <TouchableOpacity
        style={styles.clear}
        accessibilityRole="button"
        accessibilityLabel="清空"
        onPress={() => this.clearAction()}
      >
        <Image source={Images.clear_text} />
      </TouchableOpacity>
    ) : null;
  }

  /** What stands left of the field. */
  renderLeftTitleView(): ReactNode {
    return null;
  }

  renderContent(): ReactNode {
    return this.historySaveKey && !this.searchKeyWord.trim() ? this.renderHistory() : this.renderSearchContent();
  }

  private renderHistory() {
    return (
      <View style={styles.page}>
        {this.renderHistoryTitle()}
        <CommonListView
          ref={(list) => {
            this.hisLv = list;
          }}
          data={this.historyData}
          renderItem={(info) => this.renderHistoryItem(info)}
          enableLoadMore={false}
          enablePullTofresh={false}
          enableEmptyComponent={false}
          separatorHeight={0}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
        />
      </View>
    );
  }

  renderHistoryTitle(): ReactNode {
    return this.showHistory() ? (
      <View style={styles.historyTop}>
        <Text style={styles.historyTitle}>搜索记录</Text>
        <TouchableOpacity style={styles.historyClear} accessibilityRole="button" onPress={() => this.clearHistory()}>
          <Text style={styles.historyClearText}>清空</Text>
        </TouchableOpacity>
      </View>
    ) : null;
  }

  private clearHistory() {
    this.hisLv?.clearAll();
    this.update();
  }

  renderHistoryItem({item: word, index}: {item: string; index: number}): ReactNode {
    return (
      <View style={styles.historyRow}>
        <TouchableOpacity style={styles.historyWord} accessibilityRole="button" onPress={() => this.onEdit(word)}>
          <Image source={Images.icon_history_item} />
          <Text style={styles.historyText} numberOfLines={1}>
            {word}
          </Text>
        </TouchableOpacity>
        <TouchableOpacity
          style={styles.historyDelete}
          accessibilityRole="button"
          accessibilityLabel={`删除${word}`}
          onPress={() => this.forget(index)}
        >
          <Image source={Images.icon_del_history} />
        </TouchableOpacity>
      </View>
    );
  }

  private forget(index: number) {
    // The list shows `historyData` itself, so this changes both.
    this.hisLv?.removeIndex(index);
    if (this.historyData.length === 0) {
      this.update();
    }
  }

  renderSearchContent(): ReactNode {
    return (
      <CommonListView
        ref={(list) => {
          this.lv = list;
        }}
        request={(...question) => this.request?.(...question)}
        renderItem={(info) => this.renderSearchItem(info)}
        enablePullTofresh={false}
        emptyMsg=""
        emptyView={renderSearchEmptyComponent(this.searchedWord, '內容')}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        {...this.listSettings()}
      />
    );
  }

  /** Props of the list of results that differ from those of other searches. */
  listSettings(): Partial<CommonListViewProps<Row>> {
    return {};
  }

  renderSearchItem(_info: RowInfo<Row>): ReactNode {
    return null;
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  bar: {flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.white},
  box: {
    flex: 1,
    height: 30,
    marginLeft: 16,
    paddingLeft: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 6,
    backgroundColor: Colors.gray_F5F5F7,
  },
  wide: {marginRight: 16},
  magnifier: {width: 16, height: 16},
  field: {flex: 1, height: 30},
  word: {height: 30, marginHorizontal: 6, fontSize: 16 * adjustScale},
  clear: {width: 32, height: 30, alignItems: 'center', justifyContent: 'center'},
  right: {height: 50, paddingHorizontal: 16, justifyContent: 'center'},
  rightText: {fontSize: 16, color: Colors.black_262626},
  line: {height: onePx, backgroundColor: Colors.gray_E1E3EC},
  total: {paddingHorizontal: 16, paddingVertical: 10, fontSize: 13, color: Colors.gray_999999},
  count: {color: Colors.red_FF3D33},
  historyTop: {
    height: 44,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  historyTitle: {fontSize: 15, fontWeight: 'bold', color: Colors.black_262626},
  historyClear: {height: 44, paddingHorizontal: 16, justifyContent: 'center'},
  historyClearText: {fontSize: 13, color: Colors.gray_999999},
  historyRow: {flexDirection: 'row'},
  historyWord: {flex: 1, height: 44, paddingLeft: 16, flexDirection: 'row', alignItems: 'center'},
  historyText: {flex: 1, marginLeft: 10, fontSize: 15, color: Colors.black_262626},
  historyDelete: {width: 48, height: 44, alignItems: 'center', justifyContent: 'center'},
});
