import {createRef} from 'react';
import {Animated, StyleSheet, TouchableOpacity, View} from 'react-native';
import {ActionSheetDialog} from '../../../../commonView/sheets/ActionSheetDialog';
import {removeFavProduct} from '../../../../core/api/favourites';
import {askBlocking} from '../../../../core/asking/askBlocking';
import {BasePage} from '../../../../core/BasePage';
import {Colors} from '../../../../core/Colors';
import {isLogin} from '../../../../core/GlobalData';
import {BelowStatusBar} from '../../../../tessara/BelowStatusBar';
import {onePx} from '../../../../tessara/ScreenMetrics';
import type {SwipeRow} from '../../../../tessara/SwipeRow';
import {Text} from '../../../../tessara/Text';
import {Toast} from '../../../../tessara/Toast';
import type {SaveOrder} from '../FavProductListBase';
import {DragableScrollView} from './DragableScrollView';
import {FavManageRow, MANAGE_ROW_HEIGHT} from './FavManageRow';

/** A row of the panel. `type` is the server's name for the list. */
type ManagedFavourite = {name: string; code: string; type: string};

type Props = {
  /** All favourites of the list, at least one, in the manager's own order. The panel reads them only when it opens. */
  data: ManagedFavourite[];
  title: string;
  saveOrder: SaveOrder;
  parent: {cancelManage: () => void};
};

/** Where the manager changes the order of one list of favourites, and deletes some. Only the order waits for "完成". */
export class FavManagePanel extends BasePage<object, object, Props> {
  override isPage = false;

  private type = this.props.data[0]?.type ?? '';
  private before = this.props.data.map(({code}) => code);
  private list = createRef<DragableScrollView<ManagedFavourite>>();
  private sheet = createRef<ActionSheetDialog>();
  private openRow: SwipeRow | null = null;
  /** Runs from 0 to 1 while the panel appears, and back to 0 before it closes. */
  private appearance = new Animated.Value(0);

  override componentDidMount() {
    super.componentDidMount();
    this.appear(1);
  }

  private appear(toValue: number, done?: () => void) {
    Animated.timing(this.appearance, {toValue, duration: 300, useNativeDriver: true}).start(
      // It doesn't finish if the panel was closed meanwhile by a tap on the tab. Then there is nothing left to do.
      ({finished}) => finished && done?.(),
    );
  }

  private closeOpenRow = () => {
    this.openRow?.closeRow();
    this.openRow = null;
  };

  private keepOpenRow = (row: SwipeRow | null) => {
    if (row !== this.openRow) {
      this.closeOpenRow();
      this.openRow = row;
    }
  };

  private get codes() {
    return this.list.current?.getData().map(({code}) => code) ?? [];
  }

  /** What was deleted is saved already. Only the order of the rest can be new. After a logout the panel is hidden. */
  override hasUnsaved() {
    const {codes} = this;
    const left = this.before.filter((code) => codes.includes(code));
    return isLogin() && codes.some((code, i) => code !== left[i]);
  }

  override closePage() {
    // After a late answer, another panel may be open in place of this one.
    if (!this.isUnmount) {
      this.props.parent.cancelManage();
    }
  }

  private save = () => {
    if (!this.hasUnsaved()) {
      this.closePage();
      return;
    }
    askBlocking(
      this,
      () => this.props.saveOrder(this.codes),
      () => {
        Toast.show('保存成功');
        this.appear(0, () => this.closePage());
      },
      () => Toast.show('保存失败,请重试'),
    );
  };

  private remove(item: ManagedFavourite) {
    // Without a code the server would delete all favourites of this kind.
    if (!item.code) {
      Toast.show('删除失败,请重试');
      return;
    }
    askBlocking(
      this,
      () => removeFavProduct(item.type, item.code),
      () => {
        this.closeOpenRow();
        Toast.show('删除成功');
        this.list.current?.removeItem(item);
      },
      () => {
        this.closeOpenRow();
        Toast.show('删除失败,请重试');
      },
    );
  }

  private removeAll = () => {
    if (this.list.current?.getData().length) {
      this.sheet.current?.showView([{text: '确定删除全部', color: Colors.red_FF3D33}], () =>
        askBlocking(
          this,
          () => removeFavProduct(this.type, null),
          () => {
            Toast.show('删除成功');
            this.closePage();
          },
          () => Toast.show('删除失败,请重试'),
        ),
      );
    }
  };

  override renderPage() {
    const {data, title} = this.props;
    const translateY = this.appearance.interpolate({inputRange: [0, 1], outputRange: [30, 0]});
    return (
      <View style={styles.panel}>
        <BelowStatusBar height={44} style={styles.bar}>
          <Text style={styles.title}>{title}</Text>
          <TouchableOpacity style={styles.done} accessibilityRole="button" onPress={this.save}>
            <Text style={styles.doneText}>完成</Text>
          </TouchableOpacity>
        </BelowStatusBar>
        <View style={styles.headings}>
          {this.type === 'portfolio' ? null : (
            <TouchableOpacity style={styles.removeAll} accessibilityRole="button" onPress={this.removeAll}>
              <Text style={styles.removeAllText}>全部删除</Text>
            </TouchableOpacity>
          )}
          <Text style={[styles.heading, styles.firstHeading]}>置顶</Text>
          <Text style={styles.heading}>排序</Text>
        </View>
        <Animated.View style={[styles.list, {transform: [{translateY}]}]}>
          <DragableScrollView
            ref={this.list}
            data={data}
            viewHeight={MANAGE_ROW_HEIGHT}
            interval={0.5}
            onDragStart={this.closeOpenRow}
            renderRow={(item, index, handle) => (
              <FavManageRow
                name={item.name}
                isFirst={index === 0}
                handle={handle}
                appearance={this.appearance}
                onRowOpen={this.keepOpenRow}
                onTop={() => {
                  this.closeOpenRow();
                  this.list.current?.stickyTop(item);
                }}
                onDelete={() => this.remove(item)}
              />
            )}
          />
        </Animated.View>
      </View>
    );
  }

  override renderPageDialog() {
    return <ActionSheetDialog ref={this.sheet} useModal showCancelBtn />;
  }
}

const styles = StyleSheet.create({
  panel: {flex: 1, backgroundColor: Colors.white_F5F4F9},
  bar: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
    borderBottomWidth: onePx,
    borderBottomColor: Colors.gray_E9E9E9,
  },
  title: {fontSize: 18, color: Colors.black_262626},
  done: {position: 'absolute', right: 0, bottom: 0, height: 44, paddingHorizontal: 16, justifyContent: 'center'},
  doneText: {fontSize: 16, color: Colors.blue_3377FF},
  headings: {height: 44, paddingRight: 10, flexDirection: 'row', alignItems: 'center'},
  removeAll: {height: 44, paddingHorizontal: 20, justifyContent: 'center'},
  removeAllText: {fontSize: 14, color: Colors.red_F95116},
  heading: {width: 45, textAlign: 'center', fontSize: 12, color: Colors.gray_999999},
  firstHeading: {marginLeft: 'auto'},
  list: {flex: 1},
});
