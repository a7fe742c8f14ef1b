/*
 * Shows one shared content as a card above tabs of the people who read or forwarded it. The
 * content comes from the route's data, and whether it is a morning report picks the set of tabs.
 * The page keeps its lists in an array and calls show on them: on the first one after mounting,
 * and later on the one that the pager reports as selected. A tap on the card opens the content, if
 * it can be opened.
 */
import {StyleSheet, View} from 'react-native';
import {TabbedPager} from '../../../commonView/bars/TabbedPager';
import {canOpenShared, openSharedContent} from '../../../commonView/people/openSharedContent';
import {type SharedContent, sharedContent} from '../../../core/api/marketing';
import {BasePage} from '../../../core/BasePage';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {
  ID_MOKUAI,
  ID_MOKUAIDIANJI,
  ID_ZHENGTI,
  ID_ZHENGTIDIANJI,
  ID_ZHUANFA,
  ID_ZHUANFADIANJI,
  PAGE_VENTARO_YXZS_FENXIANGXIANGQING,
} from '../../../core/StatIds';
import {Header} from '../../../tessara/Header';
import {onePx} from '../../../tessara/ScreenMetrics';
import {isMorningReport} from '../isMorningReport';
import {SharedContentCard} from '../SharedContentCard';
import {ClueNote} from './ClueNote';
import {CurrentPageListView, FORWARDED, READ, type ShareTab} from './CurrentPageListView';

/**
 * Spread into both sets of tabs, so a morning report and other contents send the same events. as
 * const keeps type a literal, as ShareTab demands; otherwise it would widen to number.
 */
const read = {type: READ, eventId: ID_ZHENGTI, visitorEventId: ID_ZHENGTIDIANJI} as const;
const forwarded = {type: FORWARDED, eventId: ID_ZHUANFA, visitorEventId: ID_ZHUANFADIANJI} as const;

const TABS: ShareTab[] = [
  {title: '浏览', ...read},
  {title: '转发', ...forwarded},
];

const REPORT_TABS: ShareTab[] = [
  {title: '整体浏览', ...read},
  {title: '模块浏览', type: READ, isByModule: true, eventId: ID_MOKUAI, visitorEventId: ID_MOKUAIDIANJI},
  {title: '转发', ...forwarded},
];

type Params = {
  data: SharedContent;
};

/** Something that the manager shared, with everybody who read or forwarded it. */
export class ShareDetailPage extends BasePage<object, Params> {
  private content = sharedContent(this.getParam('data'));
  /**
   * Field initialisers run from top to bottom, so content must stay above this line. Without
   * content the plain tabs are taken, but renderPage then draws nothing.
   */
  private tabs = this.content && isMorningReport(this.content) ? REPORT_TABS : TABS;
  private lists: (CurrentPageListView | null)[] = [];

  override getPageName() {
    return PAGE_VENTARO_YXZS_FENXIANGXIANGQING;
  }

  override componentDidMount() {
    super.componentDidMount();
    this.postEvent(ID_ZHENGTI);
    // React sets the refs of rendered children before the parent's componentDidMount, so the first
    // list can be there already. Without content the array is empty and nothing is loaded.
    this.lists[0]?.show();
  }

  /**
   * A selection that was not a tap still shows the list but sends no event for the tab.
   */
  private show = (index: number, isTapped: boolean) => {
    if (isTapped) {
      this.postEvent(this.tabs[index]?.eventId ?? '');
    }
    this.lists[index]?.show();
  };

  private open = () => {
    if (this.content) {
      this.postEvent(this.content.content_type ? ID_ZHENGTIDIANJI : '');
      openSharedContent(this.push, this.content);
    }
  };

  override renderPageTitle() {
    return (
      <Header
        title="分享详情"
        titleStyle={styles.title}
        canGoBack
        backIcon={Images.icon_back_white}
        backgroundStartColor={Colors.blue_3377FF}
        backgroundEndColor={Colors.blue_3377FF}
        onLeftViewPress={() => this.pressLeftBackIcon()}
      />
    );
  }

  override renderPage() {
    const {content, tabs} = this;
    return content ? (
      <View style={styles.page}>
        <View style={styles.ground} />
        <View style={styles.card}>
          <SharedContentCard
            content={content}
            isWhole
            clueNote={<ClueNote />}
            onPress={canOpenShared(content) ? this.open : undefined}
          />
        </View>
        <TabbedPager
          titles={tabs.map(({title}) => title)}
          style={styles.tabs}
          bar={{topBgColor: Colors.white}}
          band={<View style={styles.line} />}
          onSelected={this.show}
        >
          {tabs.map((tab, index) => (
            <CurrentPageListView
              key={tab.title}
              ref={(list) => {
                // The index has to match the one the pager reports, so titles and lists both
                // follow the order of tabs. React passes null here on unmounting, which the ?. in
                // show allows for.
                this.lists[index] = list;
              }}
              navigation={this.props.navigation}
              content={content}
              tab={tab}
            />
          ))}
        </TabbedPager>
      </View>
    ) : null;
  }
}

/**
 * The card is pulled up 65 over the blue ground of 77, so 77 - 65 = 12 of blue shows above it, the
 * same as its margin at the sides.
 */
const styles = StyleSheet.create({
  title: {color: Colors.white},
  page: {flex: 1, backgroundColor: Colors.white},
  ground: {height: 77, backgroundColor: Colors.blue_3377FF},
  card: {
    marginTop: -65,
    marginHorizontal: 12,
    marginBottom: 8,
    borderRadius: 8,
    boxShadow: '0 2px 10px #0000001F',
  },
  tabs: {backgroundColor: Colors.white},
  line: {height: onePx, backgroundColor: Colors.gray_EBEBEB},
});
