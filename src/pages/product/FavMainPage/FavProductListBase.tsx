import {createRef, type ReactNode} from 'react';
import {Image, StyleSheet, TouchableOpacity, View} from 'react-native';
import {nextOrder, SortCell} from '../../../commonView/lists/SortCell';
import {
  type Favourite,
  type FavouriteSort,
  modifyFavProductList,
  obtainFavProductList,
} from '../../../core/api/favourites';
import type {Answer} from '../../../core/api/request';
import type {RequestOutcome} from '../../../core/api/requestTypes';
import {Colors} from '../../../core/Colors';
import {isLogin} from '../../../core/GlobalData';
import {Images} from '../../../core/Images';
import {PageView} from '../../../core/PageView';
import {FavTypeIdArray} from '../../../core/products/FavTypeArray';
import {PAGE_VENTARO_ZIXUAN} from '../../../core/StatIds';
import {CommonListView, type ListRequest} from '../../../tessara/CommonListView';
import {onePx} from '../../../tessara/ScreenMetrics';
import {Text} from '../../../tessara/Text';
import {Toast} from '../../../tessara/Toast';

/** The page size. Nobody may have more favourites, so one page has them all. */
const ALL = 1000;

export type FavListProps = {
  /** What the server calls these favourites. */
  type: string;
  /** Which of the tab's two pages the list belongs to, and its place there. */
  section: number;
  index: number;
  /** The kind of product that can be added. */
  pageId?: number;
  /** Called after each answer that the list has taken. */
  refreshFinish: (section: number, index: number) => void;
};

export type SaveOrder = (codes: string[]) => Answer;

type Heading = {title: string; share: number; isLeft?: boolean};

type State = {
  /** Whether the last answer had rows. So the headings stay in sight while the rows are loaded in another order. */
  hasData: boolean;
  /** Null is the manager's own order. */
  sort: FavouriteSort | null;
};

/** The favourites of one kind, as the server has them. */
export abstract class FavProductListBase<Row extends Favourite> extends PageView<State, object, FavListProps> {
  override isPage = false;
  override state: State = {hasData: false, sort: null};

  /** The keys under which a row has its name and its code. */
  abstract itemNameKey: keyof Row;
  abstract itemCodeKey: keyof Row;
  headings: Heading[] = [];
  /** The headings by which the server can sort. */
  sorts: string[] = [];
  emptyText = '暂无自选';
  emptyBtnText = '添加自选';

  /** False from each request until its rows have come. */
  private isUpToDate = false;
  /** The management panel may have deleted some of the rows since they came. */
  private wasManaged = false;

  private list = createRef<CommonListView<Row>>();

  abstract renderRow(row: Row): ReactNode;

  /** The kind's name in the statistics. */
  get eventId() {
    return FavTypeIdArray[this.props.index] ?? '';
  }

  /** Loads the rows, unless that has been done or is being done. */
  init() {
    if (this.list.current?.isIDLE()) {
      this.list.current.refresh(true);
    }
  }

  /** Makes the next `init` load the rows again. The old ones stay until then. */
  setAllIDLE() {
    this.list.current?.setIDLE();
  }

  clearData() {
    this.list.current?.reset();
    this.setState({hasData: false});
  }

  /** Loads the rows again after the management panel was open. The list stays scrolled to its place. */
  refresh() {
    this.wasManaged = true;
    this.list.current?.refresh();
  }

  /** Loads the rows in the manager's own order, unless they have it already. The panel can change and save only this order. */
  prepareToManage() {
    if (this.state.sort) {
      this.setState({sort: null}, this.startAnew);
    } else {
      this.init();
    }
  }

  get canBeManaged() {
    return this.isUpToDate && this.state.sort === null && this.currPageHasData();
  }

  currPageHasData() {
    return this.list.current?.hasData() ?? false;
  }

  /** What the management panel arranges. */
  getManagedData() {
    const rows: Row[] = this.list.current?.getData() ?? [];
    return rows.map((row) => ({
      name: String(row[this.itemNameKey]),
      code: this.codeOf(row),
      type: this.props.type,
    }));
  }

  /**
   * Saves the manager's order. The server takes only whole lists, so the latest list is loaded first. What was added to it on
   * another screen keeps its place, and what was deleted there doesn't come back.
   */
  saveOrder: SaveOrder = async (codes) => {
    const {type} = this.props;
    const latest = await obtainFavProductList<Row>(type, null, 1, ALL);
    if (!latest.isSucc) {
      return latest;
    }
    const held = latest.data.map((row) => this.codeOf(row));
    return modifyFavProductList(type, arranged(held, codes));
  };

  codeOf(row: Row) {
    return String(row[this.itemCodeKey]);
  }

  /** Opens the search for new favourites of this kind. */
  gotoSearch() {
    const {type, pageId} = this.props;
    this.postEvent(`${this.eventId}.tianjia1`, PAGE_VENTARO_ZIXUAN);
    this.gotoPage('SearchFavProductPage', {ptype: type, pageId, hideLeftView: true}, true);
  }

  private request: ListRequest<Row> = (page, size, done) => {
    const {type, section, index, refreshFinish} = this.props;
    this.isUpToDate = false;
    const take = (...[isSucc, data]: RequestOutcome<Row[]>) => {
      if (this.isUnmount || !done(isSucc, data)) {
        return;
      }
      if (isSucc) {
        this.isUpToDate = true;
        this.wasManaged = false;
        this.setState({hasData: data.length > 0});
      } else if (this.wasManaged) {
        // The old rows may have deleted ones among them.
        this.list.current?.clearAll();
      } else if (this.currPageHasData()) {
        // The old rows stay, and are loaded again when the list is next shown.
        Toast.show(data);
        this.setAllIDLE();
      }
      refreshFinish(section, index);
    };
    if (isLogin()) {
      obtainFavProductList(type, this.state.sort, page, size, take);
    } else {
      // Without a user there is nothing to ask for. If the list ended at once, pulling it down would seem to do nothing.
      setTimeout(take, 800, true, []);
    }
  };

  private startAnew = () => {
    this.list.current?.startAnew();
  };

  private sortBy(sort_name: string) {
    this.setState(
      ({sort}) => ({sort: {sort_name, order: nextOrder(sort?.sort_name === sort_name ? sort.order : null)}}),
      this.startAnew,
    );
  }

  override render() {
    return (
      <View style={styles.page}>
        {this.state.hasData && this.headings.length ? this.renderHeadings() : null}
        <CommonListView<Row>
          ref={this.list}
          initRefresh
          request={this.request}
          pageStart={1}
          pageSize={ALL}
          enableLoadMore={false}
          renderItem={({item}) => this.renderRow(item)}
          separatorColor={Colors.gray_E9E9E9}
          emptyView={this.renderEmpty()}
          ListFooterComponent={this.renderFooter}
        />
      </View>
    );
  }

  private renderHeadings() {
    const {sort} = this.state;
    return (
      <View style={styles.headings}>
        {this.headings.map(({title, share, isLeft}, index) => {
          const place = [{flex: share}, isLeft && styles.left, index === 0 && styles.name];
          return this.sorts.includes(title) ? (
            <SortCell
              key={title}
              title={title}
              order={sort?.sort_name === title ? sort.order : null}
              style={place}
              onPress={() => this.sortBy(title)}
            />
          ) : (
            <View key={title} style={[styles.heading, place]}>
              <Text style={styles.headingText}>{title}</Text>
            </View>
          );
        })}
      </View>
    );
  }

  private renderEmpty() {
    return (
      <View style={styles.empty}>
        <Image source={Images.noData} />
        <Text style={styles.emptyText}>{this.emptyText}</Text>
        <TouchableOpacity style={styles.emptyButton} accessibilityRole="button" onPress={() => this.gotoSearch()}>
          <Text style={styles.emptyButtonText}>{this.emptyBtnText}</Text>
        </TouchableOpacity>
      </View>
    );
  }

  private renderFooter = () =>
    this.currPageHasData() ? (
      <>
        <TouchableOpacity style={styles.add} accessibilityRole="button" onPress={() => this.gotoSearch()}>
          <Image source={Images.add} />
          <Text style={styles.addText}>{this.emptyBtnText}</Text>
        </TouchableOpacity>
        <Text style={styles.end}>已显示全部内容</Text>
      </>
    ) : null;
}

/** The codes on the server, `held`, in a new order. Those that the order doesn't know keep their place. */
const arranged = (held: string[], order: string[]) => {
  const codes = order.filter((code) => held.includes(code));
  held.forEach((code, place) => {
    if (!order.includes(code)) {
      codes.splice(place, 0, code);
    }
  });
  return codes;
};

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F5},
  headings: {
    height: 44,
    marginTop: 10,
    flexDirection: 'row',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  heading: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  headingText: {fontSize: 12, color: Colors.gray_999999},
  left: {justifyContent: 'flex-start'},
  name: {paddingLeft: 16},
  empty: {marginTop: 40, alignItems: 'center'},
  emptyText: {marginTop: 12, fontSize: 14, color: Colors.gray_999999},
  emptyButton: {
    height: 40,
    marginTop: 24,
    paddingHorizontal: 32,
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: Colors.blue_3377FF,
  },
  emptyButtonText: {fontSize: 15, color: Colors.white},
  add: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    backgroundColor: Colors.white,
  },
  addText: {fontSize: 15, fontWeight: 'bold', color: Colors.blue_3377FF},
  end: {height: 142, paddingTop: 20, textAlign: 'center', fontSize: 12, color: Colors.gray_999999},
});
