/*
 * Lists the market's themes as cards, with one panel for the sorting and one for the period. Both
 * choices are kept as places in the arrays of themes, and choosing an option reloads the list with
 * the new place. A tap on a card opens the theme with the period selected here. The version from
 * the last accepted answer goes along with the next request and to the search screen.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {RightViewWithOneButton} from '../../../commonView/bars/HeaderRightView';
import {queryThemeList, type ThemeRecord} from '../../../core/api/products';
import {Images} from '../../../core/Images';
import type {Navigate} from '../../../core/navigation';
import {ID_SOUSUO, PAGE_VENTARO_CHANPIN_ZHUTIJIJIN} from '../../../core/StatIds';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {DropdownHeading, DropdownPage, headingStyles, PanelOptions} from './DropdownPage';
import {DateTypeArr, SortTypeArr, ThemeFigures, WEEK} from './themes';

/**
 * Shared with the search screen, which is why the caller passes its own push. The keys must be the
 * ones ThemeFundDetailPage reads. It gets the figures of the theme by period, so that its card can
 * switch periods without asking the server for them again.
 */
export const openTheme = (
  push: Navigate,
  {theme_name, theme_code, theme_change, capital_inflows}: ThemeRecord,
  dateType: number,
) =>
  push('ThemeFundDetailPage', {
    title: theme_name,
    theme_code,
    dateType,
    themeChangeData: theme_change,
    capitalInflowData: capital_inflows,
  });

/** The themes of the market, sorted by their change or by the money that flows into them. */
export class ThemeFundListPage extends DropdownPage<ThemeRecord, {sort: number; date: number}> {
  override pageTitle = '主题基金';
  /**
   * Starts with the first entry of SortTypeArr and the week.
   */
  override state: {sort: number; date: number; open?: string} = {sort: 0, date: WEEK};

  private version = '';

  override getPageName() {
    return PAGE_VENTARO_CHANPIN_ZHUTIJIJIN;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.markAsOpened('is_first_open_theme_fund');
  }

  private request: ListRequest<ThemeRecord> = (page, size, done) => {
    // The sort taken from the entry is the server's name for the column, whereas the one in the
    // state is just a place. A place without an entry would give an empty name and order 1.
    const {sort = '', order = 1} = SortTypeArr[this.state.sort] ?? {};
    // The null stands where the search screen passes its word, so the themes aren't narrowed by
    // name.
    queryThemeList(null, page, size, order, sort, this.state.date, this.version, (isSucc, answer) => {
      // On failure the list gets undefined instead of rows, and an answer without themes becomes
      // an empty page. A refused or failed answer doesn't change the version.
      if (done(isSucc, isSucc ? (answer.themes ?? []) : undefined) && isSucc) {
        this.version = answer.version || this.version;
      }
    });
  };

  override renderRightView() {
    return (
      <RightViewWithOneButton
        leftIcon={Images.searchButton}
        leftLabel="搜索"
        onLeftButtonPress={() => {
          this.postEvent(ID_SOUSUO);
          // The version is read at the tap, so the search starts from the latest one the list has
          // received.
          this.gotoPage('ThemeFundSearchPage', {version: this.version});
        }}
      />
    );
  }

  override renderPage() {
    const {sort, date, open} = this.state;
    // The cards show range and capital_inflow, single figures, unlike the maps that openTheme
    // hands over. The titles are mapped in the arrays' own order, so the place an option reports
    // can go straight into the state. The sort options are passed as the panel whenever the
    // periods aren't open. No page size is set here, so the list decides it.
    return (
      <>
        <View style={headingStyles.row}>
          <DropdownHeading
            title={SortTypeArr[sort]?.title ?? ''}
            isOpen={open === 'sort'}
            onPress={() => this.toggle('sort')}
          />
          <DropdownHeading
            title={DateTypeArr[date]?.title ?? ''}
            isOpen={open === 'date'}
            onPress={() => this.toggle('date')}
          />
        </View>
        {this.renderBelow(
          <CommonListView<ThemeRecord>
            ref={this.list}
            request={this.request}
            renderItem={({item}) => (
              <Pressable style={styles.card} accessibilityRole="link" onPress={() => openTheme(this.push, item, date)}>
                <ThemeFigures name={item.theme_name} change={item.range} inflow={item.capital_inflow} />
              </Pressable>
            )}
            initRefresh
            pageStart={1}
            separatorHeight={0}
            emptyMsg="暂无相关内容"
          />,
          open === 'date' ? (
            <PanelOptions
              titles={DateTypeArr.map(({title}) => title)}
              chosen={date}
              onChoose={(place) => this.reload({date: place})}
            />
          ) : (
            <PanelOptions
              titles={SortTypeArr.map(({title}) => title)}
              chosen={sort}
              onChoose={(place) => this.reload({sort: place})}
            />
          ),
        )}
      </>
    );
  }
}

/**
 * The gap between the cards comes from their top margin, since the list's separator has no height.
 */
const styles = StyleSheet.create({card: {marginHorizontal: 16, marginTop: 12}});
