/*
 * Lets the user narrow a product list by groups of options, by issuers and by the issuers' areas.
 * The product type picks a config, and that decides which sections are drawn. All edits live in
 * the page's state: a section is given its part and hands back a new value through `onChange`, and
 * the search page reports back through a callback. The caller's own callback runs only on "确定",
 * which turns the state into its arguments and closes the page. The same conversion runs once at
 * the start, so that later changes can be detected.
 */
import {Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import type {FilterType, Issuer, OnFilterTypePerform} from '../../../core/products/FilterType';
import {ID_OK, ID_RESET, ID_RETURN} from '../../../core/StatIds';
import {deepCompare} from '../../../core/texts/json';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {type Choices, choicesOf, chosenIds} from '../choices';
import {FilterTypeSection} from './FilterTypeSection';
import {buildFilterChoices, type FilterChoices, toFilterTypes} from './filterChoices';
import {getFilterPageConfig} from './getFilterPageConfig';
import {IssuerAreaFilterSection} from './IssuerAreaFilterSection';
import {IssuerFilterSection} from './IssuerFilterSection';

/**
 * `issuers` stays undefined when the page was opened without a list of them. `resets` only counts
 * up, to give the groups new keys.
 */
type State = {filter: FilterChoices; issuers?: Issuer[]; areas: Choices; resets: number};

type Params = {
  productTypeId: number;
  // What is chosen so far.
  selectedFilterTypes: FilterType[];
  selectedIssuer: Issuer[];
  selectedIssuerArea: string[] | null;
  /** Gets what is chosen in the end. */
  onFilterTypePerform: OnFilterTypePerform<any>;
  /** Set where products are chosen in place of issuers: "fund", "bond" or "stock". */
  ptype: string;
  /** The hint in the search box for issuers or products. */
  placeholder: string;
};

/** The filter of a product list. The list gets what was chosen through `onFilterTypePerform`, and keeps it. */
export class ProductFilterPage extends BasePage<State, Params> {
  override pageTitle = '筛选';

  /**
   * Undefined for a product type without a config. The page then draws no groups and neither of
   * the issuer sections.
   */
  private config = getFilterPageConfig(this.getParam('productTypeId'));
  private groups = this.config?.allFilterTypes ?? [];

  /**
   * Fields are set from top to bottom, so this must stay below `groups`, which it reads, and above
   * `opened`, which reads it through `choice`.
   */
  override state: State = {
    filter: buildFilterChoices(this.groups, this.getList('selectedFilterTypes')),
    issuers: this.getList('selectedIssuer'),
    areas: choicesOf(this.getList('selectedIssuerArea') ?? []),
    resets: 0,
  };

  /** What "确定" hands over. */
  private get choice(): Parameters<OnFilterTypePerform<any>> {
    const {filter, issuers, areas} = this.state;
    const areaIds = chosenIds(areas);
    // The order is that of the callback's parameters. Issuers are null where the screen doesn't
    // offer them, but an empty list where it does and none is left. Areas are null when none is
    // chosen: with only 广东省 chosen the third value is ['广东省'], and after turning it off it is
    // null, not [].
    return [
      toFilterTypes(filter),
      this.config?.showSearch === false ? null : issuers,
      areaIds.length > 0 ? areaIds : null,
    ];
  }

  /**
   * A snapshot of what "确定" would have handed over at the start.
   */
  private opened = this.choice;
  override asksOnWayBack = false;

  override hasUnsaved() {
    // Compares the results, not the states. Turning "不限" on or off, or a higher `resets`, is
    // therefore no change by itself, as neither reaches `choice`.
    return !deepCompare(this.choice, this.opened);
  }

  private getList<Name extends 'selectedFilterTypes' | 'selectedIssuer' | 'selectedIssuerArea'>(name: Name) {
    // The parameters can be null, as `choice` itself hands over null for issuers and areas and a
    // caller may pass that in again. Whatever isn't an array counts as not given.
    const value = this.getParam(name);
    return Array.isArray(value) ? value : undefined;
  }

  override getPageName() {
    return this.config?.pageEventId ?? '';
  }

  override pressLeftBackIcon() {
    this.postEvent(ID_RETURN);
    super.pressLeftBackIcon();
  }

  private searchIssuers = () => {
    this.postEvent(this.config?.searchEventId ?? '');
    // The search page gets a copy of the list, so changing that array there can't alter this
    // page's state. Its answer replaces the whole list and isn't added to it.
    const params = {
      selectedBanks: [...(this.state.issuers ?? [])],
      onIssuerBankPerform: (issuers: Issuer[]) => this.setState({issuers}),
      placeholder: this.getParam('placeholder'),
    };
    if (this.config?.choosesProducts) {
      this.gotoPage('FundSearchPage', {...params, ptype: this.getParam('ptype')});
    } else {
      this.gotoPage('SelectIssuerBankPage', {...params, productTypeId: this.getParam('productTypeId')});
    }
  };

  private reset = () => {
    this.postEvent(ID_RESET);
    // Leaves out the earlier selection, so groups that came in with it but aren't on this screen
    // are dropped too. Groups with "不限" go back to having it chosen. Nothing is handed to the
    // caller until "确定".
    this.setState(({resets}) => ({
      filter: buildFilterChoices(this.groups),
      issuers: [],
      areas: choicesOf([]),
      resets: resets + 1,
    }));
  };

  private confirm = () => {
    // A press while the page isn't resumed is dropped, so it neither runs the callback nor closes
    // a page.
    if (!this.isResume) {
      return;
    }
    this.postEvent(ID_OK);
    this.getParam('onFilterTypePerform')?.(...this.choice);
    this.closePage();
  };

  override renderPage() {
    // The handlers below copy the map before they set a group, because the state's map must not be
    // changed in place. Setting a group that is already there keeps its position, and so the order
    // of the groups in `choice`.
    const {filter, issuers = [], areas, resets} = this.state;
    return (
      <View style={styles.page}>
        <ScrollView style={styles.page} contentContainerStyle={styles.content}>
          {this.groups.map((group) => (
            <FilterTypeSection
              // A reset changes the key, which also folds the groups again.
              key={`${group.filterTypeId} ${resets}`}
              group={group}
              choices={filter.get(group.filterTypeId) ?? choicesOf([])}
              pageId={this.getPageName()}
              onChange={(choices) => this.setState({filter: new Map(filter).set(group.filterTypeId, choices)})}
            />
          ))}
          {this.config && this.config.showSearch !== false ? (
            <IssuerFilterSection
              title={this.config.issuerName}
              issuers={issuers}
              ptype={this.getParam('ptype')}
              onSearch={this.searchIssuers}
              onChange={(left) => this.setState({issuers: left})}
            />
          ) : null}
          {this.config?.hasIssuerAreaFilter ? (
            <IssuerAreaFilterSection areas={areas} onChange={(chosen) => this.setState({areas: chosen})} />
          ) : null}
        </ScrollView>
        <View style={styles.footer}>
          <Pressable style={styles.button} onPress={this.reset} accessibilityRole="button">
            <Text style={styles.reset}>重置</Text>
          </Pressable>
          <Pressable style={[styles.button, styles.confirm]} onPress={this.confirm} accessibilityRole="button">
            <Text style={styles.confirmText}>确定</Text>
          </Pressable>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.white},
  content: {paddingBottom: 44},
  footer: {flexDirection: 'row', borderTopWidth: onePx, borderTopColor: Colors.gray_E1E3EC},
  button: {flex: 1, height: 46, alignItems: 'center', justifyContent: 'center'},
  confirm: {backgroundColor: Colors.blue_1379FF},
  reset: {fontSize: 16, color: Colors.blue_1379FF},
  confirmText: {fontSize: 16, color: Colors.white},
});
