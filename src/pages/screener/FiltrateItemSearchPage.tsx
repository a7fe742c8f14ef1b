/*
 * Lets the user tick values of one condition and returns them as a new list. The values come in as
 * a parameter, so searching is answered from memory: `request` filters the flattened options and
 * hands the result to the list. `choices` holds the current ticks, and rows, the bar at the top
 * and "全选" all replace it through `change`, which also updates the screen. Nothing reaches the
 * opener until `confirm` calls the callback; leaving by "取消" drops the ticks.
 */
import {createRef} from 'react';
import {
  Image,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  TouchableOpacity,
  View,
} from 'react-native';
import {RightViewTextButton} from '../../commonView/bars/HeaderRightView';
import {Avatar} from '../../commonView/people/Avatar';
import {SearchBasePage} from '../../commonView/search/SearchBasePage';
import {type FilterOption, type FilterOptionGroup, filterOptionGroups} from '../../core/api/screener';
import {list, record, text, textOrNumber} from '../../core/api/shapes';
import {Colors} from '../../core/Colors';
import {Images} from '../../core/Images';
import {getSearchKeyText} from '../../core/texts/getSearchKeyText';
import {deepCompare} from '../../core/texts/json';
import type {CommonListViewProps, ListRequest} from '../../tessara/CommonListView';
import {Header} from '../../tessara/Header';
import {LetterIndicateView} from '../../tessara/LetterIndicateView';
import {renderSearchEmptyComponent} from '../../tessara/renderEmptyComponent';
import {onePx} from '../../tessara/ScreenMetrics';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {FiltrateSelectedBar} from './FundFiltratePage/FiltrateSelectedBar';
import {type Choice, choiceOf, isChosen} from './plans/conditions';

/** Longer lists show neither the letters at the right edge nor "全选". */
const SHORT_LIST = 500;

type Params = {
  pageTitle: string;
  /** All values of the condition, grouped by letter. */
  allData: FilterOptionGroup[];
  choices: Choice[];
  /** How many can be chosen at most. A user who wants more is shown `toastText`. */
  maxSize: number;
  toastText: string;
  /**
   * Gets the whole new list, which may be empty, and not just what changed.
   */
  callback: (choices: Choice[]) => void;
};

/** Shows all values of a condition, grouped by letter. Only "确定" hands the choice back. */
export class FiltrateItemSearchPage extends SearchBasePage<FilterOption, Params> {
  override pageTitle = this.getParam('pageTitle', '基金公司');
  override placeholder = '搜索';
  override rightTitle = '';
  override autoFocus = false;
  override listsAll = true;
  override asksOnWayBack = false;

  /**
   * Without usable data there are no groups, and the page shows an empty list.
   */
  private groups = filterOptionGroups(this.getParam('allData')) ?? [];
  private options = this.groups.flatMap(({data}) => data);
  /**
   * The parameter is checked before use. If it doesn't have the expected shape, the page starts
   * with nothing chosen.
   */
  private choices: Choice[] = list(record({value: textOrNumber, name: text}))(this.getParam('choices')) ?? [];
  /**
   * Shares its array with `choices` at first, so `choices` must be replaced and never changed in
   * place. It must also stay below `choices`, as fields are set from top to bottom.
   */
  private opened = this.choices;
  private maxSize = this.getParam('maxSize');
  private letters = createRef<LetterIndicateView>();
  /**
   * How many options match the search word, for the bar at the top. It stays 0 while there is no
   * word.
   */
  private count = 0;

  /**
   * Compares contents, not arrays: ticking B after A and then unticking B leaves a new array [A],
   * which equals the opened one, so nothing counts as unsaved.
   */
  override hasUnsaved() {
    return !deepCompare(this.choices, this.opened);
  }

  /**
   * With 500 options this is still true, with 501 it isn't. A search word makes it false too, as
   * the results are no longer grouped by letter.
   */
  private get isShort() {
    return this.options.length <= SHORT_LIST && !this.searchedWord;
  }

  /**
   * Gives all rows at once, so the page number and size don't matter and `listSettings` turns
   * loading more off.
   */
  override request: ListRequest<FilterOption> = (_page, _size, done) => {
    const word = this.searchedWord;
    const found = this.options.filter(({name}) => name.includes(word));
    this.count = word ? found.length : 0;
    // Results of a search form one group with an empty letter, for which no heading is drawn. If
    // nothing matches there is no group at all, rather than a group without rows.
    const groups = word ? (found.length > 0 ? [{zimu: '', data: found}] : []) : this.groups;
    done(true, groups);
    // `count` is a plain field, so the bar shows its new value only after this update.
    this.update();
  };

  /**
   * Expects a new array. Changing the old one in place would change `opened` as well, and
   * `hasUnsaved` would miss it.
   */
  private change(choices: Choice[]) {
    this.choices = choices;
    this.update();
  }

  /**
   * Unticking is tried first, so it works even when the limit is reached. With a limit of 3 and 3
   * chosen, a fourth only brings the toast, while pressing one of the three leaves 2.
   */
  private toggle(option: FilterOption) {
    const {choices, maxSize} = this;
    const choice = choiceOf(option);
    if (isChosen(choices, option)) {
      this.change(choices.filter(({value}) => value !== choice.value));
    } else if (maxSize && choices.length >= maxSize) {
      Toast.show(this.getParam('toastText', ''));
    } else {
      // New choices go to the end, so the bar lists names in the order in which they were ticked.
      this.change([...choices, choice]);
    }
  }

  /**
   * The callback runs before the page closes, so the opener has the new choices by the time it is
   * in sight again.
   */
  private confirm = () => {
    this.callback(this.choices);
    this.closePage();
  };

  override renderPageTitle() {
    return (
      <Header
        title={this.pageTitle}
        leftView={<Text style={styles.cancel}>取消</Text>}
        onLeftViewPress={() => this.closePage()}
        rightView={<RightViewTextButton buttonText="确定" onButtonPress={this.confirm} />}
      />
    );
  }

  override listSettings(): Partial<CommonListViewProps<FilterOption>> {
    return {
      initRefresh: true,
      enableLoadMore: false,
      useSectionList: true,
      stickySectionHeadersEnabled: true,
      separatorHeight: 0,
      renderSectionHeader: ({section}) => (section.zimu ? <Text style={styles.letter}>{section.zimu}</Text> : null),
      onScroll: this.follow,
      emptyView: renderSearchEmptyComponent(this.searchedWord, this.pageTitle),
    };
  }

  /**
   * Marks the letter of the last group whose top has been passed. With tops at 0, 400 and 900 and
   * y = 450, two tops count, which gives place 1. A group whose top isn't known yet counts as
   * infinitely far down. The extra 1 absorbs rounding of the offset, and `Math.max` keeps the
   * first letter when the list is pulled above its start.
   */
  private follow = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {y} = nativeEvent.contentOffset;
    const list = this.lv?.getSubListRef();
    const tops = this.groups.map((_group, i) => list?.getSectionTop(i) ?? Number.POSITIVE_INFINITY);
    this.letters.current?.setSelectLetter(Math.max(0, tops.filter((top) => top <= y + 1).length - 1));
  };

  override renderContent() {
    // `every` is true for an empty list, so the length is checked first; otherwise "全选" would be
    // ticked with no options.
    const isAll = this.options.length > 0 && this.options.every((option) => isChosen(this.choices, option));
    return (
      <View style={styles.page}>
        <FiltrateSelectedBar
          names={this.choices.map(({name}) => name)}
          count={this.count}
          maxSize={this.maxSize}
          onDelete={(place) => this.change(this.choices.filter((_choice, i) => i !== place))}
        />
        {this.isShort && !this.maxSize ? (
          <TouchableOpacity
            style={styles.row}
            accessibilityRole="checkbox"
            aria-checked={isAll}
            onPress={() => this.change(isAll ? [] : this.options.map(choiceOf))}
          >
            <Text style={styles.name}>全选</Text>
            <Image source={isAll ? Images.icon_kong_blue : Images.icon_kong} />
          </TouchableOpacity>
        ) : null}
        <View style={styles.page}>
          {super.renderContent()}
          {this.isShort ? (
            <LetterIndicateView
              ref={this.letters}
              lettersData={this.groups.map(({zimu}) => zimu)}
              onClickLetter={(sectionIndex) =>
                this.lv?.scrollTo({sectionIndex, itemIndex: 0, viewOffset: LETTER_HEIGHT})
              }
            />
          ) : null}
        </View>
      </View>
    );
  }

  override renderSearchItem({item}: {item: FilterOption}) {
    const chosen = isChosen(this.choices, item);
    // A row beyond the limit is only drawn pale. It can still be pressed, so that `toggle` can
    // tell the user why nothing is added.
    const isFull = this.maxSize !== undefined && this.choices.length >= this.maxSize && !chosen;
    return (
      <TouchableOpacity
        style={[styles.row, isFull && styles.pale]}
        accessibilityRole="checkbox"
        aria-checked={chosen}
        onPress={() => this.toggle(item)}
      >
        {item.url === undefined ? null : <Avatar image={item.url} size={28} />}
        <View style={styles.name}>{getSearchKeyText(item.name, this.searchedWord, styles.text)}</View>
        <Image source={chosen ? Images.icon_kong_blue : Images.icon_kong} />
      </TouchableOpacity>
    );
  }
}

/**
 * Used both for the headings and as the offset when jumping to a letter, so that the sticky
 * heading doesn't cover the first row of the group.
 */
const LETTER_HEIGHT = 32;

const styles = StyleSheet.create({
  page: {flex: 1},
  cancel: {paddingLeft: 16, fontSize: 16, color: Colors.black_262626},
  letter: {
    height: LETTER_HEIGHT,
    lineHeight: LETTER_HEIGHT,
    paddingLeft: 16,
    fontSize: 13,
    color: Colors.gray_9FA9BA,
    backgroundColor: Colors.gray_F5F5F7,
  },
  row: {
    height: 48,
    paddingLeft: 16,
    paddingRight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  pale: {opacity: 0.5},
  name: {flex: 1, fontSize: 15, color: Colors.black_262626},
  text: {fontSize: 15, color: Colors.black_262626},
});
