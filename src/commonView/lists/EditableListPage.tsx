import {createRef, type ReactNode} from 'react';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {BasePage} from '../../core/BasePage';
import {Colors} from '../../core/Colors';
import {isLogin} from '../../core/GlobalData';
import {Images} from '../../core/Images';
import type {Id} from '../../core/ids';
import {ID_CRSS, ID_DELETE, ID_FOLLOW, ID_LEFT, ID_RSS, ID_UNFOLLOW} from '../../core/StatIds';
import {CommonListView, type CommonListViewProps, type ListRequest} from '../../tessara/CommonListView';
import {Icon} from '../../tessara/Icon';
import {Text} from '../../tessara/Text';
import {Toast} from '../../tessara/Toast';
import {ActionSheetDialog} from '../sheets/ActionSheetDialog';
import {AssetsTemplateSelectAllBar} from './AssetsTemplateSelectAllBar';
import {SwipeDeleteHiddenItem} from './SwipeDeleteHiddenItem';

type EditState = {
  isSetting: boolean;
  /** The ids of the rows that were ticked. Some may have gone since. */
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

  protected list = createRef<CommonListView<Row>>();
  private sheet = createRef<ActionSheetDialog>();
  /** All rows are to be ticked, once the last has come. */
  private awaitsAll = false;

  /** What the user is told after a deletion, and what stands on the buttons. */
  protected abstract words: {deleted: string; failed?: string; all?: string; delete?: string};
  protected abstract request: ListRequest<Row>;
  protected abstract idOf(row: Row): Id;
  /** The server's message is shown where `words` have none for a failure. */
  protected abstract remove(ids: Id[], answer: (isSucc: boolean, message?: string) => void): void;
  protected abstract open(row: Row): void;
  protected abstract renderRow(row: Row): ReactNode;

  protected rowStyle?: StyleProp<ViewStyle>;
  /** Of the button that deletes. */
  protected buttonStyle?: StyleProp<ViewStyle>;
  /** How faint the button that manages the rows is when there are none. */
  protected emptyOpacity = 0.5;
  /** The servers give the rows page by page. */
  protected hasPages = false;
  /** Whoever begins to manage the rows sees the first one. */
  protected managesFromTop = false;

  /** Rows have come or gone, or the mode is another. The button that manages them follows. */
  protected changed() {
    this.forceUpdate();
  }

  /** Some rows have been deleted, and are gone from the list. */
  protected deleted() {
    this.doOrCancelSet(false);
    if (!this.hasData()) {
      // Some may have come since the others were loaded.
      this.refresh();
    }
  }

  protected listSettings(): Partial<CommonListViewProps<Row>> {
    return {};
  }

  /** They may have changed on the screens that open from here, or on one that a message has laid above. */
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
    // A row that was swiped open would stay beside its place.
    this.list.current?.getSubListRef()?.onRowPress();
    this.setState({isSetting, ticked: []}, () => this.changed());
  }

  protected manage() {
    const isSetting = !this.state.isSetting;
    this.doOrCancelSet(isSetting);
    if (isSetting && this.managesFromTop) {
      this.list.current?.getSubListRef()?.scrollToOffset({offset: 0, animated: false});
    }
  }

  /** The button that begins and ends the ticking. `end` stands on it meanwhile. */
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

  /** Whether rows are left that nobody has scrolled to. */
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

  /** Only what can be seen is ticked, and so deleted: the rows that are missing are loaded before. */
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
    // Whoever has tapped the overlay away no longer waits.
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
      // More may be ticked in a moment than this question would be about.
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

  private delete(ids: Id[]) {
    if (ids.length === 0) {
      return;
    }
    this.awaitsAll = false;
    this.showLoading(false);
    this.remove(ids, (isSucc, message = '') => {
      this.hideLoading();
      Toast.show(isSucc ? this.words.deleted : (this.words.failed ?? message));
      if (isSucc && !this.isUnmount) {
        this.list.current?.removeIds(ids);
        this.deleted();
      }
    });
  }

  override renderPage(): ReactNode {
    const {isSetting} = this.state;
    return (
      <View style={styles.page}>
        {this.renderSelAll()}
        <CommonListView<Row>
          ref={this.list}
          request={(page, rows, done) =>
            this.request(page, rows, (isSucc, ...answer) => {
              const isTaken = done(isSucc, ...answer);
              this.changed();
              if (isTaken) {
                this.takePage(isSucc);
              }
              return isTaken;
            })
          }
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
        {isSetting ? this.renderBottomBtn() : null}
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
