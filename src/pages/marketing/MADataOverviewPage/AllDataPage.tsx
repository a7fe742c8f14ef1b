import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Colors} from '../../../core/Colors';
import {Images} from '../../../core/Images';
import {PopupView} from '../../../tessara/PopupView';
import {PullScrollView} from '../../../tessara/PullScrollView';
import {statusBarHeight, windowHeight} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {MADataOverviewPage} from './MADataOverviewPage';
import type {BegunRank} from './MARankTableView';
import {COMPREHENSIVE, RANKS} from './ranks';

/** After this time the screen has slid in. */
const SETTLED_MS = 800;

type Params = {
  /** The list's place in `RANKS`. */
  pageIndex: number;
  /**
   * What the overview has already loaded of the list: the rows, the number of the last page, and the parameters of the request.
   */
  data: BegunRank['rows'];
  pageNum: number;
  params: BegunRank['params'];
  /** Where the user was reading in the overview: the row, and how far the list was scrolled. */
  startIndex: number;
  scrollX: number;
  scrollY: number;
};

/** One whole list, of which `MADataOverviewPage` shows only the beginning. It opens where the user was reading there. */
export class AllDataPage extends MADataOverviewPage<Params> {
  private rank = RANKS[this.getParam('pageIndex', -1)] ?? COMPREHENSIVE;
  private begun = this.readBegun();

  override pageTitle = this.rank.title;
  override state = {rank: this.rank, params: {[this.rank.title]: this.begun?.params}, loading: {}};

  private readBegun(): BegunRank | undefined {
    const rows = this.getParam('data');
    return Array.isArray(rows) && rows.length > 0
      ? {
          rows,
          page: this.getParam('pageNum', 1),
          params: this.getParam('params', this.rank.usual),
          readTo: this.getParam('startIndex', 0),
          scrollX: this.getParam('scrollX', 0),
        }
      : undefined;
  }

  override componentDidMount() {
    super.componentDidMount();
    // The mark below the last row that the user has read then stands in the middle of the window.
    const y = this.getParam('scrollY', 0) + 0.1 * windowHeight() + statusBarHeight();
    const timer = setTimeout(() => {
      if (this.begun && this.scrollY === 0) {
        this.scroll.current?.scrollTo({y, animated: true});
      }
    }, SETTLED_MS);
    this.whenGone(() => clearTimeout(timer));
  }

  protected override beginDay(day: string) {
    this.begun = undefined;
    super.beginDay(day);
  }

  /** Loads nothing, as only the overview shows the figures. */
  protected override loadFigures = async () => {};

  override renderRightView() {
    return this.rank.usual.interval ? (
      <TouchableOpacity style={styles.interval} accessibilityRole="button" onPress={() => this.dialog.current?.show()}>
        <Text style={styles.text}>{this.interval.date}</Text>
        <Image source={Images.yxzs_arrow_down_unselect} />
      </TouchableOpacity>
    ) : null;
  }

  override renderPage() {
    return (
      <>
        {this.renderTitles(this.rank)}
        <View style={styles.page}>
          <PullScrollView {...this.scrollProps()}>{this.renderList(this.rank, {begun: this.begun})}</PullScrollView>
          <PopupView ref={this.popup} />
        </View>
      </>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1},
  interval: {height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 4},
  text: {fontSize: 14, fontWeight: 'bold', color: Colors.black_262626},
});
