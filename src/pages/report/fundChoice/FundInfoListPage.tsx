/*
 * Shows the manager's favourite funds in two foldable sections and lets the user tick those to add
 * to a report's list. The ticks are codes in the state, while the funds already in the list come
 * from an `EditedList`, which may belong to the screen that shows this one as a tab. Taps pass
 * through `press` or `pressAll`, where funds of the list are sorted out, and end in `take`, which
 * stores the new ticks or explains the limit. `import` saves nothing itself: it opens the input
 * page for the amounts, or offers to delete other funds first.
 */
import {createRef} from 'react';
import {Keyboard, StyleSheet, TouchableOpacity, View} from 'react-native';
import {RotateArrowTitle} from '../../../commonView/bars/RotateArrowTitle';
import {AssetsTemplateSelectAllBar} from '../../../commonView/lists/AssetsTemplateSelectAllBar';
import {querySelfSelectionProduct, type SelfSelectionProduct} from '../../../core/api/reports';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {turnItem} from '../../../core/turnItem';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {isFailed} from '../../../tessara/renderEmptyComponent';
import {Toast} from '../../../tessara/Toast';
import {holds, inputTypeOf, type ListParams} from '../holdings';
import {areTicked, newFund, roomFor, tickAll, tickOne} from './choices';
import {EditedList} from './EditedList';
import {allShown, ImportButton, Tick, TickRow} from './importViews';

const HELD = '该基金已添加至推荐基金';

/** `funds` are all funds of the section, `data` those in sight. A folded section has no `data`. */
type Section = {title: string; funds: SelfSelectionProduct[]; data: SelfSelectionProduct[]};

/**
 * Puts each fund into one of two sections by its type, the money market funds last. A section
 * without funds is left out, so a manager with no money market funds sees a single header, and an
 * empty answer gives no sections.
 */
const sectionsOf = (funds: SelfSelectionProduct[]): Section[] => {
  const section = (title: string, isMoney: boolean) => {
    const its = funds.filter(({type}) => (type === '货币市场型基金') === isMoney);
    // Both names share one array at first. Folding later replaces `data` alone, so `funds` stays
    // complete.
    return {title, funds: its, data: its};
  };
  return [section('非货币型', false), section('货币型', true)].filter(({data}) => data.length > 0);
};

type Props = {
  /** Given when this is a tab of another screen: the list that the other screen edits. */
  list?: EditedList;
};

type State = {
  /**
   * Stays undefined until the funds have been loaded for the first time.
   */
  sections?: Section[];
  /** The codes of the ticked funds. Funds that are in the list already can't be ticked. */
  ticked: string[];
  /** Titles of sections that show no funds. */
  folded: string[];
  /**
   * Whether the keyboard is up, which hides the import button.
   */
  isTyping: boolean;
};

/** The manager's favourite funds, to add to a report's list. */
export class FundInfoListPage extends BasePage<State, ListParams, Props> {
  override pageTitle?: string = '选择自选基金';
  override asksOnWayBack = false;
  override state: State = {ticked: [], folded: [], isTyping: false};

  /**
   * A list that is handed in is used as it is, not copied, so the tab and its host see the same
   * `held`. Otherwise the page makes its own from its parameters.
   */
  private list = this.props.list ?? new EditedList(this, inputTypeOf(this.getParam('type')));
  private view = createRef<CommonListView<SelfSelectionProduct>>();

  override componentDidMount() {
    super.componentDidMount();
    // `follow` redraws the page that the list was made for. With a list from the props, that is
    // the page which created it.
    this.whenGone(this.list.follow());
    for (const [event, isTyping] of [
      ['keyboardDidShow', true],
      ['keyboardDidHide', false],
    ] as const) {
      // `isTyping` is a constant of its own in each round of the loop, so the two listeners keep
      // their different values.
      const subscription = Keyboard.addListener(event, () => this.setState({isTyping}));
      this.whenGone(() => subscription.remove());
    }
  }

  override hasUnsaved() {
    return this.state.ticked.length > 0;
  }

  /** Loads the funds again if that has failed. */
  refresh() {
    if (isFailed(this.view.current?.getRequestState())) {
      this.view.current?.refresh();
    }
  }

  /**
   * The favourites come in one answer, so page and size are ignored. On success the second
   * argument of the callback has the funds, on failure the message to show. `done` is called in
   * both cases, to tell the list view how its request ended.
   */
  private request: ListRequest<SelfSelectionProduct> = (_page, _size, done) =>
    querySelfSelectionProduct('fund', (isSucc, funds) => {
      if (isSucc) {
        const sections = sectionsOf(funds);
        this.setState({sections});
        done(true, sections);
      } else {
        Toast.show(funds);
        done(false);
      }
    });

  /**
   * Reads `funds` and not `data`, so that folded sections still count for ticking all and for the
   * import.
   */
  private get funds() {
    return this.state.sections?.flatMap(({funds}) => funds) ?? [];
  }

  private isHeld = ({code}: SelfSelectionProduct) => holds(this.list.held, code);

  /** The codes of the funds that can be ticked. */
  private freeOf(funds: SelfSelectionProduct[]) {
    return funds.filter((fund) => !this.isHeld(fund)).map(({code}) => code);
  }

  /**
   * Worked out anew on each use from the current `held`, so funds that were deleted or added on
   * another screen change it at once.
   */
  private get room() {
    return roomFor(this.freeOf(this.funds), this.list.held, this.list.limit);
  }

  /**
   * Without a new set of ticks, the old one stays and the user learns the limit. An empty array is
   * a valid set and clears the ticks.
   */
  private take(ticked?: string[]) {
    if (ticked) {
      this.setState({ticked});
    } else {
      Toast.show(`最多可选${this.list.limit}支基金`);
    }
  }

  private press(fund: SelfSelectionProduct) {
    // Tested first, so that a fund of the list doesn't get into `ticked`. It would otherwise be
    // handed on as new although the list has it.
    if (this.isHeld(fund)) {
      Toast.show(HELD);
    } else {
      this.take(tickOne(this.state.ticked, fund.code, this.room));
    }
  }

  /**
   * Serves both the bar for all funds and the header of one section. Funds of the list are
   * skipped: of 5 funds with 2 in the list, the other 3 are ticked or unticked. The room is that
   * of the whole page in both cases, since ticks in the other section use it up too.
   */
  private pressAll(funds: SelfSelectionProduct[]) {
    const free = this.freeOf(funds);
    if (free.length === 0) {
      Toast.show(HELD);
    } else {
      this.take(tickAll(this.state.ticked, free, this.room));
    }
  }

  /**
   * Changes what is in sight and nothing else; ticks inside a folded section remain and are
   * imported.
   */
  private fold(title: string) {
    this.setState({folded: turnItem(this.state.folded, title)});
  }

  private import = () => {
    // Picks follow the order on the page, not that of the taps. Going through `funds` also drops a
    // ticked code that a later load no longer has.
    const picks = this.funds.filter(({code}) => this.state.ticked.includes(code));
    if (picks.length > this.room) {
      // The function becomes the `callback` of the page where funds are deleted. It clears the
      // ticks and opens all sections, so the user chooses again with the new room.
      this.list.askToManage(this, () => this.setState({ticked: [], folded: []}));
    } else {
      this.list.enter(picks.map(({code, name}) => newFund(code, name)));
    }
  };

  /**
   * A folded section is passed on with empty `data`, so its header stays in the list and can
   * unfold it again.
   */
  override renderPage() {
    const {sections, ticked, folded, isTyping} = this.state;
    const {funds} = this;
    return (
      <View style={styles.page}>
        {funds.length > 0 ? (
          <AssetsTemplateSelectAllBar
            isSelAll={areTicked(ticked, this.freeOf(funds))}
            onClickSelAll={() => this.pressAll(funds)}
          />
        ) : null}
        <CommonListView<SelfSelectionProduct>
          ref={this.view}
          initRefresh
          request={this.request}
          data={sections?.map((section) => (folded.includes(section.title) ? {...section, data: []} : section))}
          useSectionList
          stickySectionHeadersEnabled
          renderSectionHeader={({section}) => this.renderHeader(section)}
          renderSectionFooter={() => <View style={styles.gap} />}
          renderItem={({item}) => this.renderFund(item)}
          separatorHeight={0}
          enablePullTofresh={false}
          enableLoadMore={false}
          emptyMsg="暂无自选基金"
          ListFooterComponent={() => allShown(funds)}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
        />
        {funds.length === 0 || isTyping ? null : <ImportButton disabled={ticked.length === 0} onPress={this.import} />}
      </View>
    );
  }

  private renderHeader({title, funds}: Section) {
    // The tick compares just the funds that can be ticked. Otherwise a section with one fund of
    // the list in it could not appear as fully ticked.
    const isTicked = areTicked(this.state.ticked, this.freeOf(funds));
    return (
      <View style={styles.header}>
        <RotateArrowTitle
          title={title}
          initRotate={this.state.folded.includes(title) ? -90 : 90}
          onPress={() => this.fold(title)}
        />
        <TouchableOpacity
          style={styles.tick}
          accessibilityRole="checkbox"
          accessibilityLabel={`全选${title}`}
          aria-checked={isTicked}
          onPress={() => this.pressAll(funds)}
        >
          <Tick isTicked={isTicked} />
        </TouchableOpacity>
      </View>
    );
  }

  /**
   * A fund of the list looks ticked but pale, though its code isn't in `ticked`. It still takes
   * taps, which `press` answers with the reason.
   */
  private renderFund(fund: SelfSelectionProduct) {
    const isHeld = this.isHeld(fund);
    return (
      <TickRow
        name={fund.name}
        height={48}
        isTicked={isHeld || this.state.ticked.includes(fund.code)}
        isPale={isHeld}
        onPress={() => this.press(fund)}
      />
    );
  }
}

/**
 * The headers stick to the top while rows scroll beneath them, so `header` needs a background that
 * covers.
 */
const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  header: {
    height: 48,
    paddingLeft: 15,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: Colors.white,
  },
  gap: {height: 10},
  tick: {height: 48, paddingHorizontal: 15, justifyContent: 'center'},
});
