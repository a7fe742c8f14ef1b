import {createRef, type ReactNode} from 'react';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import type {Answer} from '../../core/api/request';
import {deleting, saving} from '../../core/asking/afterLost';
import {askBlocking} from '../../core/asking/askBlocking';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {isLogin} from '../../core/GlobalData';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {ID_CRSS, ID_DELETE, ID_FOLLOW, ID_LEFT, ID_RSS, ID_UNFOLLOW} from '../../core/StatIds';
import {CommonListView, type CommonListViewProps, type ListDone, type ListRequest} from '../../tessara/CommonListView';
import {Icon} from '../../tessara/Icon';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {ActionSheetDialog} from '../sheets/ActionSheetDialog';
import {AssetsTemplateSelectAllBar} from './AssetsTemplateSelectAllBar';
import {SwipeDeleteHiddenItem} from './SwipeDeleteHiddenItem';

type EditState = {
  isSetting: boolean;
  /** The ids of the ticked rows. Some of these rows may have left the list since. */
  ticked: Id[];
};

/**
 * A list whose rows can be swiped away, or ticked and deleted together. A subclass says what the rows are, how they are
 * asked for and deleted, and what a press opens.
 */
export abstract class EditableListPage<
  Row,
  Params extends object = object,
  Props extends object = object,
> extends BasePage<EditState, Params, Props> {
  override state: EditState = {isSetting: false, ticked: []};
  override asksOnWayBack = false;

  protected list = createRef<CommonListView<Row>>();
  private sheet = createRef<ActionSheetDialog>();
  /** The user has ticked "all" while some rows weren't loaded. They are loading now. */
  private awaitsAll = false;

  /** What the user is told after a deletion, and what stands on the buttons. */
  protected abstract words: {deleted: string; failed?: string; all?: string; delete?: string};
  protected abstract request: ListRequest<Row>;
  protected abstract idOf(row: Row): Id;
  /** Deletes the rows on the server. After a failure the user sees `words.failed`, or without it the server's `message`. */
  protected abstract remove(ids: Id[]): Answer;
  protected abstract open(row: Row): void;
  protected abstract renderRow(row: Row): ReactNode;

  protected rowStyle?: StyleProp<ViewStyle>;
  /** The style of the button that deletes. */
  protected buttonStyle?: StyleProp<ViewStyle>;
  /** The opacity of the button "管理" while there are no rows. */
  protected emptyOpacity = 0.5;
  /** The servers give the rows page by page. */
  protected hasPages = false;
  /** Whether the list scrolls to its top when the user begins to tick rows. */
  protected managesFromTop = false;

  /** Runs when rows have come or gone, and when ticking begins or ends. The button "管理" must be drawn again then. */
  protected changed() {
    this.forceUpdate();
  }

  /** Runs when rows have been deleted and taken out of the list. */
  protected deleted(_ids: Id[]) {
    this.doOrCancelSet(false);
    if (!this.hasData()) {
      // The server may have new rows by now.
      this.refresh();
    }
  }

  protected listSettings(): Partial<CommonListViewProps<Row>> {
    return {};
  }

  /** Loads the rows again: they may have changed on a screen that was opened above this one. */
  override onResume(isInit: boolean) {
    const isAsked = this.list.current?.isIDLE() === false;
    if (!isInit && isAsked && isLogin()) {
      this.refresh();
    }
  }

  protected get rows(): Row[] {
    return this.list.current?.getData() ?? [];
  }

  hasData() {
    return this.rows.length > 0;
  }

  refresh() {
    this.list.current?.refreshLoaded();
  }

  /** Enters or leaves the mode in which rows are ticked. */
  doOrCancelSet(isSetting: boolean) {
    // Closes a row that was swiped open. Otherwise it would stay so.
    this.list.current?.getSubListRef()?.onRowPress?.();
    this.setState({isSetting, ticked: []}, () => this.changed());
  }

  protected manage() {
    const isSetting = !this.state.isSetting;
    this.doOrCancelSet(isSetting);
    if (isSetting && this.managesFromTop) {
      this.list.current?.getSubListRef()?.scrollToOffset({offset: 0, animated: false});
    }
  }

  /** The button "管理", with which the user begins to tick rows. While they do, its text is `end`. */
  protected renderManageButton(end: string, picture?: ImageSourcePropType) {
    const {isSetting} = this.state;
    const isEmpty = !this.hasData();
    const label = isSetting ? end : '管理';
    return (
      <TouchableOpacity
        style={[styles.manage, isEmpty && {opacity: this.emptyOpacity}]}
        disabled={isEmpty}
        accessibilityRole="button"
        accessibilityLabel={label}
        onPress={() => this.manage()}
      >
        {picture && !isSetting ? <Icon source={picture} /> : <Text style={styles.manageText}>{label}</Text>}
      </TouchableOpacity>
    );
  }

  private get tickedIds() {
    return this.rows.map((row) => this.idOf(row)).filter((id) => this.state.ticked.includes(id));
  }

  override hasUnsaved() {
    return this.tickedIds.length > 0;
  }

  /** Whether the server has more rows than are loaded. */
  private get hasMore() {
    return this.hasPages && this.list.current?.hasMore === true;
  }

  private get isAllTicked() {
    return this.hasData() && !this.hasMore && this.tickedIds.length === this.rows.length;
  }

  private clickItem(row: Row) {
    const {isSetting, ticked} = this.state;
    const id = this.idOf(row);
    if (!isSetting) {
      this.open(row);
    } else if (ticked.includes(id)) {
      this.postEvent(ID_UNFOLLOW);
      this.setState({ticked: ticked.filter((one) => one !== id)});
    } else {
      this.postEvent(ID_FOLLOW);
      this.setState({ticked: [...ticked, id]});
    }
  }

  private clickSelAll = () => {
    const {isAllTicked} = this;
    this.postEvent(isAllTicked ? ID_CRSS : ID_RSS);
    if (isAllTicked) {
      this.setState({ticked: []});
    } else {
      this.tickAll();
    }
  };

  /** Ticks all rows. If some aren't loaded, they are loaded first: nobody should delete rows that they can't see. */
  private tickAll() {
    this.awaitsAll = this.hasMore;
    if (this.awaitsAll) {
      this.showLoading();
      this.list.current?.refresh(false, true);
    } else {
      this.hideLoading();
      this.setState({ticked: this.rows.map((row) => this.idOf(row))});
    }
  }

  private takePage(isSucc: boolean) {
    // If the user has closed the loading overlay, they don't want to wait for all rows.
    this.awaitsAll &&= this.isLoading;
    if (this.awaitsAll && isSucc) {
      this.tickAll();
    } else if (this.awaitsAll) {
      this.awaitsAll = false;
      this.hideLoading();
      Toast.show('数据加载失败，请重试');
    }
  }

  private askToDelete = () => {
    if (this.isLoading) {
      // More rows may be ticked in a moment. The question wouldn't be about those.
      return;
    }
    this.postEvent(ID_DELETE);
    this.sheet.current?.showView(
      [{text: this.isAllTicked ? '确定删除全部' : '确定删除', color: Colors.red_FF3D33}],
      () => this.delete(this.tickedIds),
    );
  };

  protected onRowDelete = (row: Row) => {
    this.postEvent(ID_DELETE);
    this.delete([this.idOf(row)]);
  };

  private lookAgain = () => this.refresh();

  private delete(ids: Id[]) {
    if (ids.length === 0) {
      return;
    }
    this.awaitsAll = false;
    askBlocking(
      this,
      () => (ids.length === 1 ? deleting : saving)(this.remove(ids), this.lookAgain),
      () => {
        Toast.show(this.words.deleted);
        this.list.current?.removeIds(ids);
        this.deleted(ids);
      },
      (message) => Toast.show(this.words.failed ?? message),
    );
  }

  override renderPage(): ReactNode {
    const {isSetting} = this.state;
    return (
      <View style={styles.page}>
        {this.renderSelAll()}
        <CommonListView<Row>
          ref={this.list}
          request={(page, size, done, ...more) => {
            const take: ListDone<Row> = (isSucc, ...answer) => {
              const isTaken = done(isSucc, ...answer);
              this.changed();
              if (isTaken) {
                this.takePage(isSucc);
              }
              return isTaken;
            };
            this.request(page, size, take, ...more);
          }}
          renderItem={({item}) => this.renderItem(item)}
          keyExtractor={(row) => this.idOf(row)}
          enablePullTofresh={false}
          enableLoadMore={this.hasPages}
          separatorHeight={1}
          useSwipeList
          rightOpenValue={-75}
          disableRightSwipe
          disableLeftSwipe={isSetting}
          closeOnRowPress
          onRowOpen={() => this.postEvent(ID_LEFT)}
          renderHiddenItem={(data, rowMap) =>
            isSetting ? null : <SwipeDeleteHiddenItem data={data} rowMap={rowMap} onRowDelete={this.onRowDelete} />
          }
          {...this.listSettings()}
        />
        {isSetting && this.hasData() ? this.renderBottomBtn() : null}
        <ActionSheetDialog ref={this.sheet} useModal showCancelBtn />
      </View>
    );
  }

  private renderItem(row: Row) {
    const {isSetting, ticked} = this.state;
    const isTicked = ticked.includes(this.idOf(row));
    return (
      <TouchableOpacity
        style={[styles.row, this.rowStyle]}
        activeOpacity={1}
        accessibilityRole={isSetting ? 'checkbox' : 'link'}
        aria-checked={isSetting ? isTicked : undefined}
        onPress={() => this.clickItem(row)}
      >
        <View style={styles.content}>{this.renderRow(row)}</View>
        {isSetting ? <Icon source={isTicked ? Images.icon_kong_blue : Images.zixuan_del_uncheck} /> : null}
      </TouchableOpacity>
    );
  }

  private renderSelAll() {
    return this.state.isSetting && this.hasData() ? (
      <AssetsTemplateSelectAllBar
        title={this.words.all ?? '全部选择'}
        isSelAll={this.isAllTicked}
        onClickSelAll={this.clickSelAll}
        backgroundColor={Colors.gray_F5F5F7}
        noLine
      />
    ) : null;
  }

  private renderBottomBtn() {
    const disabled = this.tickedIds.length === 0;
    return (
      <TouchableOpacity
        style={[styles.delete, this.buttonStyle, disabled && styles.pale]}
        disabled={disabled}
        accessibilityRole="button"
        onPress={this.askToDelete}
      >
        <Text style={styles.deleteText}>{this.words.delete ?? '删除'}</Text>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Colors.gray_F5F5F7},
  row: {flexDirection: 'row', alignItems: 'center', paddingHorizontal: 15, backgroundColor: Colors.white},
  content: {flex: 1},
  delete: {
    height: 48,
    margin: 15,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: Colors.red_FF3D33,
  },
  pale: {opacity: 0.5},
  manage: {height: 44, justifyContent: 'center'},
  manageText: {fontSize: 16, color: Colors.blue_1379FF},
  deleteText: {fontSize: 16, color: Colors.white},
});
