/*
 * Shows a theme's card above its funds, which can be sorted by two columns and viewed for a chosen
 * period. The card's figures come from the parameters, the funds from the server. The card scrolls
 * away while the headings stick, so the page tracks the scroll offset and places the panel of
 * periods below wherever the headings are. Before a reload or the opening of the panel, the list
 * is scrolled until the headings are at the top.
 */
import {type NativeScrollEvent, type NativeSyntheticEvent, Pressable, StyleSheet, View} from 'react-native';
import {nextOrder, SORT_TYPE_DES, SortCell, type SortOrder} from '../../../commonView/lists/SortCell';
import {queryThemeFund, type ThemeFund} from '../../../core/api/products';
import {mapOf, number, text} from '../../../core/api/shapes';
import {Colors} from '../../../core/Colors';
import {jumpFundDetail} from '../../../core/products/productDetails';
import {gainOf, withDecimals} from '../../../core/texts/money';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {contentHeight, onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {DropdownHeading, DropdownPage, HEADINGS_HEIGHT, headingStyles, PanelOptions} from './DropdownPage';
import {DateTypeArr, ThemeFigures, WEEK} from './themes';

const TITLE_BAR_HEIGHT = 44;
/**
 * The card's style, the scrolling and the panel's position all use this height. If the card were
 * really higher or lower, the headings would stop at the wrong place.
 */
const CARD_HEIGHT = 134;

/**
 * The date is a place in DateTypeArr and is also sent to the server as the interval.
 */
type State = {date: number; sort: 'invest_ratio' | 'yield'; order: SortOrder};

/**
 * Accepts only a real place in the array. The strict comparison turns the text '1', -1, 1.5 and a
 * missing value into the week.
 */
const periodOf = (place: unknown) => (DateTypeArr.some((_period, i) => i === place) ? Number(place) : WEEK);

type Params = {
  theme_code: string;
  title: string;
  /** The place in `DateTypeArr` of the period to begin with. */
  dateType: number;
  /** How the theme has changed, in percent, by the period. */
  themeChangeData: Partial<Record<string, number>>;
  /** How much money has flowed into it, by the period. */
  capitalInflowData: Partial<Record<string, number>>;
};

/** A theme, and the funds that follow it. The theme's card scrolls away with them, the headings stay at the top. */
export class ThemeFundDetailPage extends DropdownPage<ThemeFund, State, Params> {
  override pageTitle = '主题详情';
  override pageSubTitle = text(this.getParam('title')) ?? '';
  override state: State & {open?: string} = {
    date: periodOf(this.getParam('dateType')),
    sort: 'invest_ratio',
    order: SORT_TYPE_DES,
  };

  /**
   * An empty code makes renderPage show nothing, so no list is there to send a request.
   */
  private code = text(this.getParam('theme_code')) ?? '';
  /**
   * Both maps are checked before use, since wrong values in the parameters would otherwise reach
   * the card.
   */
  private change = mapOf(number)(this.getParam('themeChangeData')) ?? {};
  private inflow = mapOf(number)(this.getParam('capitalInflowData')) ?? {};
  private version = '';
  /** How far the list is scrolled. */
  private offset = 0;

  private request: ListRequest<ThemeFund> = (page, size, done) => {
    const {date, sort, order} = this.state;
    // The server takes 1 for descending and 0 for ascending.
    const direction = order === SORT_TYPE_DES ? 1 : 0;
    queryThemeFund(this.code, page, size, direction, sort, date, this.version, (isSucc, answer) => {
      const funds = (isSucc && answer.theme_funds) || [];
      // Funds are wrapped in a section because the sticky headings are a section's header. Without
      // funds there is no section at all, rather than an empty one, and the list's own header then
      // draws the headings.
      if (done(isSucc, funds.length > 0 ? [{data: funds}] : []) && isSucc) {
        this.version = answer.version || this.version;
      }
    });
  };

  private follow = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    this.offset = nativeEvent.contentOffset.y;
    // The offset isn't in the state, so scrolling costs no render while the panel is closed. An
    // open panel must be rendered again, or it would stay behind when the headings move.
    if (this.state.open) {
      this.forceUpdate();
    }
  };

  /** Scrolls the theme's card away, so that the headings are at the top. Without any funds the card stays. */
  private raiseHeadings(animated: boolean) {
    // An offset of 134 leaves exactly the card above the visible part.
    if (this.list.current?.hasData()) {
      this.list.current.getSubListRef()?.scrollToOffset({offset: CARD_HEIGHT, animated});
    }
  }

  private togglePeriods = () => {
    // Only opening needs the jump, and only while part of the card is visible. It isn't animated,
    // so the panel doesn't have to follow a moving heading. The new offset arrives through the
    // scroll event, which moves the panel to its place.
    if (!this.state.open && this.offset < CARD_HEIGHT) {
      this.raiseHeadings(false);
    }
    this.toggle('date');
  };

  protected override reload(change: Partial<State>) {
    // The scrolling comes before the reload, because raiseHeadings needs the list to have data.
    this.raiseHeadings(true);
    super.reload(change);
  }

  private renderSort(title: string, sort: State['sort']) {
    // A column that isn't the current one counts as unsorted, so its first tap sorts downwards and
    // the next one upwards. Coming back to a column starts downwards again.
    const {sort: current, order} = this.state;
    return (
      <SortCell
        title={title}
        order={current === sort ? order : null}
        style={headingStyles.cell}
        textStyle={styles.sort}
        onPress={() => this.reload({sort, order: nextOrder(current === sort ? order : null)})}
      />
    );
  }

  private renderCard() {
    // The figures are keyed by the period's type, not by its place. A period that is missing from
    // a map gives undefined, and the card shows '--'.
    const {type = ''} = DateTypeArr[this.state.date] ?? {};
    return (
      <View style={styles.card}>
        <ThemeFigures name={this.pageSubTitle} change={this.change[type]} inflow={this.inflow[type]} />
      </View>
    );
  }

  private renderHeadings() {
    const {date, open} = this.state;
    return (
      <View style={headingStyles.row}>
        <DropdownHeading title={DateTypeArr[date]?.title ?? ''} isOpen={open === 'date'} onPress={this.togglePeriods} />
        {this.renderSort('投资比例', 'invest_ratio')}
        {this.renderSort('收益率', 'yield')}
      </View>
    );
  }

  override renderPage() {
    if (!this.code) {
      return null;
    }
    // The headings are drawn once: by the section if there are funds, otherwise below the card in
    // the list's header. The last argument is the panel's distance from the top. At offset 0 it is
    // the headings' height plus 134, at 50 plus 84, and from 134 on just the headings' height.
    return this.renderBelow(
      <CommonListView<ThemeFund>
        ref={this.list}
        request={this.request}
        useSectionList
        stickySectionHeadersEnabled
        renderSectionHeader={() => this.renderHeadings()}
        renderItem={({item}) => this.renderFund(item)}
        ListHeaderComponent={() => (
          <>
            {this.renderCard()}
            {this.list.current?.hasData() ? null : this.renderHeadings()}
          </>
        )}
        // So high that the headings can scroll to the top even above few rows, and stay there while others are loading.
        contentContainerStyle={{minHeight: contentHeight() - TITLE_BAR_HEIGHT + CARD_HEIGHT}}
        onScroll={this.follow}
        initRefresh
        pageStart={1}
        pageSize={15}
        enablePullTofresh={false}
        separatorHeight={0}
        emptyMsg="暂无相关内容"
      />,
      <PanelOptions
        titles={DateTypeArr.map(({title}) => title)}
        chosen={this.state.date}
        onChoose={(place) => this.reload({date: place})}
      />,
      HEADINGS_HEIGHT + Math.max(0, CARD_HEIGHT - this.offset),
    );
  }

  private renderFund({fund_code, fund_name, fund_ratio, yield: gain}: ThemeFund) {
    // This text hides the imported function of the same name within the method. The gain may be
    // missing, and then no number is formatted.
    const {text, color} = gainOf(gain?.toFixed(2), {neutral: Colors.black_262626});
    return (
      <Pressable
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
        accessibilityRole="link"
        onPress={() => jumpFundDetail(this.push, '非货币', fund_code, fund_name)}
      >
        <View style={styles.fund}>
          <Text style={styles.name} numberOfLines={2}>
            {fund_name}
          </Text>
          <Text style={styles.code}>{fund_code}</Text>
        </View>
        <Text style={styles.figure}>{withDecimals(fund_ratio, '%')}</Text>
        <Text style={[styles.figure, {color}]}>{text}</Text>
      </Pressable>
    );
  }
}

/**
 * The columns share the width as 1.1 to 1 to 1, so the name gets slightly more than each figure.
 */
const styles = StyleSheet.create({
  card: {height: CARD_HEIGHT, padding: 12, paddingHorizontal: 16},
  sort: {fontSize: 13, color: Colors.black_262626},
  row: {
    minHeight: 64,
    paddingVertical: 10,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_EFEFEF,
  },
  pressed: {backgroundColor: Colors.white_FAFAFA},
  fund: {flex: 1.1, gap: 4},
  name: {fontSize: 14, lineHeight: 18, color: Colors.black_262626},
  code: {fontSize: 12, color: Colors.gray_9FA9BA},
  figure: {flex: 1, fontSize: 15, textAlign: 'center', color: Colors.black_262626},
});
